#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Home/Navigation/NavigationPanel.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Bar;
class Button;
class Label;
}

namespace Orlamet
{
class NestedButton;
}

namespace Vardun
{

class ArenaHeader;
class ChestSlotPrefabPanel;
class FillerChest;
class IBattleProgressService;
class IBattleService;
class IChallengesService;
class IGameplayRewardService;
class IPlayerDetails;
class IPlayerSettingsService;
class ITutorialDataStorage;
class IVardunConfiguration;

/// The developers' screen on which any two armies meet. A shipped game has none.
class IBattleSetupTool : public virtual Orlamet::IService
{
public:
    virtual void Show() = 0;
};

/// The home screen, from where the player goes into battle and everywhere else. It stays below all other screens.
class BattleScreen final : public Orlamet::ScreenView<BattleScreen>,
                           public IInitializableContext,
                           public INavigationScreenView
{
public:
    // What tutorials point at.
    Engine::Ref<Engine::Button> BattleButton;
    Engine::Ref<ChestSlotPrefabPanel> ChestSlots;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    Vardun::NavigationPanel& Navigation() const override { return *NavigationPanel; }

    // Its buttons. None of them does anything from Fight until the battle's result has gone.
    void FightClick();
    void QuestClick();
    void DailyRewardClick();
    void TimeRewardClick();
    void ChallengesClick();
    void ExploreClick();
    void SettingsClick();
    /// Without asking.
    void ExitClick();
    /// For developers: a chain of quests, where the game has one, begins anew.
    void ClearClick();
    /// For developers, too.
    void VersusClick();

private:
    Engine::Task<> OnSetupBeforeShow() override;
    void OnShow(bool isOnTop) override;
    void OnStackChange(bool visible, int stackPositionFromTop) override;
    void OnUpdate(float time, bool isTopScreen) override;

    template <class TScreenId, class... TData>
    void Open(TScreenId id, TData... data);
    Engine::Task<> StartFight();

    void OnArenaChange();
    void OnLanguageChanged();
    void RefreshArena();
    void RefreshArenaProgress();
    void RefreshEntries();
    void RefreshDebugPanel();
    void SetupKillChests();

    Engine::Ref<ArenaHeader> m_Arena;
    Engine::Ref<Engine::Label> ArenaRemainingScore;
    Engine::Ref<Engine::Bar> NextArenaFill;
    Engine::Ref<FillerChest> KillerChest;
    Engine::Ref<FillerChest> SlayerChest;
    Engine::Ref<Vardun::NavigationPanel> NavigationPanel;
    Engine::Ref<Engine::SceneObject> QuestButton;
    Engine::Ref<Engine::SceneObject> DailyRewards;
    Engine::Ref<Engine::SceneObject> TimeRewards;
    Engine::Ref<Orlamet::NestedButton> Challenges;
    Engine::Ref<Engine::Label> DebugPanel; // for developers only

    IVardunGameContext* m_GameContex = nullptr;
    IPlayerDetails* m_player = nullptr;
    IBattleProgressService* m_BattleProgressService = nullptr;
    IVardunConfiguration* m_configuration = nullptr;
    IPlayerSettingsService* m_PlayerSettings = nullptr;
    ITutorialDataStorage* m_Tutorials = nullptr;
    IBattleService* m_BattleService = nullptr;
    IChallengesService* m_ChallengesService = nullptr;
    IGameplayRewardService* m_GameplayRewardService = nullptr;
    bool m_DisableInput = false;
    bool m_InitInShow = true; // the chests have not been started

    BOOST_DESCRIBE_CLASS(BattleScreen, (View),
                         (BattleButton, ChestSlots, FightClick, QuestClick, ClearClick, DailyRewardClick,
                          TimeRewardClick, SettingsClick, ChallengesClick, ExploreClick, ExitClick, VersusClick),
                         (),
                         (m_Arena, QuestButton, ArenaRemainingScore, NextArenaFill, KillerChest, SlayerChest,
                          NavigationPanel, DailyRewards, TimeRewards, Challenges, DebugPanel))
};

}
