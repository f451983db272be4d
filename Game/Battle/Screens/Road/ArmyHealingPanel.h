#pragma once

#include "Engine/Events/Event.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Engine
{
class Bar;
class Button;
class Label;
}

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class IAdEventRequest;
class IArmyAutoHeal;
class IGameSessionService;
class IPlayerArmy;
class IPlayerVardun;
class IScreenHolderLocator;
class UnitHealingTimer;
struct GameProductEventArgs;
struct HealthTimerUpdateParams;

/// How long the hero's army still needs to mend, and the ways not to wait: gold, a video, auto-heal, or a fight as it
/// is. It follows the army while the player changes it.
class ArmyHealingPanel final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    Engine::Ref<Engine::Bar> FulleHealedFill;

    /// By a video or by auto-heal; of the other way the stacks' own timers tell.
    Engine::Event<> OnArmyHealed;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    void HealAllClick();
    void ReviveClick();
    Engine::Task<> HandleAutoHealBuy();

private:
    Engine::Task<> OnSetupBeforeShow() override;
    void OnUpdate(float time, bool isTopScreen) override { UpdateHealing(); }
    void OnHide(bool stayOnStack, bool isOnTop) override { Follow(nullptr); }

    void UpdateHealing();
    void Follow(std::shared_ptr<UnitHealingTimer> timer);
    void UpdateFullyHealed(const HealthTimerUpdateParams& update);
    void ShowChoices(bool isHealing);
    void ShowCost();
    void ShowOffer(bool isOffered);

    /// 0 when nothing heals.
    double SecondsToHeal() const;
    bool HealingLowerThan(int seconds) const { return latestHealedUnit && SecondsToHeal() < seconds; }
    void HealAll();
    void HandleAutoHealFail(const GameProductEventArgs& failure);

    Engine::Ref<Engine::Button> FightButton;
    Engine::Ref<Engine::Button> FightAnywayButton;
    Engine::Ref<Engine::Button> GoldHealButton;
    Engine::Ref<Engine::Button> VideoHealButton;
    Engine::Ref<Engine::Button> AutoHealOfferButton;
    Engine::Ref<Engine::SceneObject> HealPanel;
    Engine::Ref<Engine::Label> FullyHealedTimer;
    Engine::Ref<Engine::Label> TimerLabel;
    Engine::Ref<Engine::SceneObject> AutoHealActiveObject;
    Engine::Ref<Engine::Label> AutoHealActiveTimer;
    Engine::Ref<Engine::Label> AutoHealProductCost;
    Engine::Ref<Engine::Label> HealAllButtonCost;
    int freeHealTime = 0; // seconds; what ends within them costs nothing

    IPlayerArmy* m_PlayerArmy = nullptr;
    IPlayerVardun* m_PlayerVardun = nullptr;
    IGameSessionService* m_GameSessionService = nullptr;
    IAdEventRequest* m_AdRequestorService = nullptr;
    IArmyAutoHeal* m_AutoHealService = nullptr;
    Orlamet::ITimeService* m_TimeService = nullptr;
    IScreenHolderLocator* m_Screens = nullptr;
    std::shared_ptr<UnitHealingTimer> latestHealedUnit; // of the stack that will be whole last

    BOOST_DESCRIBE_CLASS(ArmyHealingPanel, (Orlamet::ScreenWidget), (FulleHealedFill), (),
                         (FightButton, FightAnywayButton, GoldHealButton, VideoHealButton, AutoHealOfferButton,
                          HealPanel, FullyHealedTimer, TimerLabel, AutoHealActiveObject, AutoHealActiveTimer,
                          AutoHealProductCost, HealAllButtonCost, freeHealTime))
};

}
