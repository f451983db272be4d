#pragma once

#include "Game/Battle/Screens/BattleStatistics.h"
#include "Game/Battle/Setup/CombatSetup.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Button;
class Image;
class Label;
class Toggle;
}

namespace Vardun
{

class HeroAvatarHeader;
class ICameraEffectService;
class ICombatController;
class ICombatEvents;
class IPlayerSettingsService;
class IUnit;
class UnitTargettingPanel;
class UnitTurnOrderPanel;
struct AttackEventArgs;
struct CombatEndedArgs;
struct EnableInputArgs;
struct UnitPassedParams;

/// A battle as the player sees and leads it: who plays when, what a blow does, and his orders. The field itself lies
/// behind the screen.
class CombatScreen final : public Orlamet::ScreenView<CombatScreen, CombatSetup>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    /// Ends when one side has won or the player has left.
    Engine::Task<BattleStatistics> WaitToFinish();

    // The player's orders.
    void PassUnit();
    void SkipUnit();
    void ToggleSpeed();
    void OnPlayer1AI(bool isAi);
    /// Asks first.
    void Leave();

private:
    Engine::Task<> OnSetupBeforeShow(CombatSetup combatSetup) override;
    Engine::Task<> OnFadeIn() override;
    void OnShow(bool isOnTop) override;
    void OnHide(bool stayOnStack, bool isOnTop) override;
    void OnCleanUp() override;
    bool OnCanHideScreen(bool isTopScreen) override;

    void StartBattle(CombatSetup setup);
    void LeaveBattle();
    void EndBattle();
    void UIInteraction();
    void SetSpeed(int level);

    void OnBattleStarted(BattleContext& context);
    void OnBattleFinished(const CombatEndedArgs& args);
    void OnEnableInput(const EnableInputArgs& args);
    void OnDisableInput();
    void OnTurnStarted();
    void OnUnitChanged(IUnit& unit);
    void OnUnitDied(IUnit& unit);
    void OnUnitSummoned(IUnit& unit);
    void OnUnitAttacked(const AttackEventArgs& args);
    void OnUnitPassed(const UnitPassedParams& args);
    void RefreshOrder();

    Engine::Ref<UnitTurnOrderPanel> UnitOrderPanel;
    std::vector<Engine::Ref<HeroAvatarHeader>> PlayersPanels; // by side
    Engine::Ref<UnitTargettingPanel> TargettingPanel;
    Engine::Ref<Engine::Label> RoundText;
    Engine::Ref<Engine::Button> Pass;
    Engine::Ref<Engine::Button> Skip;
    Engine::Ref<Engine::Toggle> Auto;
    Engine::Ref<Engine::Label> SpeedText;
    Engine::Ref<Engine::Image> Curtain; // over the field until the screen before has gone
    float CriticalShakePower = 4.0f;
    float MiniShakePower = 0.7f;

    ICombatEvents* m_CombatEvents = nullptr;
    ICombatController* m_CombatController = nullptr;
    ICameraEffectService* m_CameraEffectService = nullptr; // may be missing
    IPlayerSettingsService* m_PlayerSettings = nullptr;    // may be missing

    std::optional<CombatSetup> m_CombatSetup; // of a battle that has not begun
    BattleStatistics m_BattleStats;
    bool m_Opened = false;        // the battle is neither decided nor left
    bool m_CombatRunning = false; // it has begun
    int m_Speed = 1;              // 1 to 3

    BOOST_DESCRIBE_CLASS(CombatScreen, (View), (PassUnit, SkipUnit, ToggleSpeed, OnPlayer1AI, Leave), (),
                         (UnitOrderPanel, PlayersPanels, TargettingPanel, RoundText, Pass, Skip, Auto, SpeedText,
                          Curtain, CriticalShakePower, MiniShakePower))
};

}
