/*
 * Drives the home screen: it keeps the arena display, the chests and the entry buttons in step
 * with the services and leads to the other screens. Initialize fetches the services and subscribes
 * to arena and language changes; after that, showing the screen, a change in the screen stack or
 * one of those messages each refresh the parts they concern. Most buttons go through Open, which
 * shares the flag m_DisableInput with StartFight, so that a running battle holds them back. The
 * chests are started once, on the first show, and are updated from OnUpdate.
 */
#include "Game/Home/BattleScreen.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Bar.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/Sheet.h"
#include "Game/Battle/Screens/Road/IBattleService.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Gifts/IGameplayRewardService.h"
#include "Game/Economy/Rewards/Screens/ChestSlotPrefabPanel.h"
#include "Game/Economy/Rewards/Screens/FillerChest.h"
#include "Game/Economy/Rewards/Screens/RewardLadderPopups.h"
#include "Game/Home/Settings/LeaveQuestion.h"
#include "Game/Home/Settings/SettingsPopup.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Arena/ArenaRankConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Arena/Screens/ArenaHeader.h"
#include "Game/Progress/Challenges/IChallengesService.h"
#include "Game/Progress/Challenges/Screens/ChallengesScreen.h"
#include "Game/Progress/Quests/Screens/QuestsPopup.h"
#include "Game/Progress/Quests/VardunGoalSystem.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Components/NestedComponent.h"

namespace Vardun
{

ENGINE_TYPE(BattleScreen);

using Orlamet::Messages;

void BattleScreen::Initialize(IVardunGameContext& context)
{
    m_GameContex = &context;
    Orlamet::Require(context.ServiceLocator(), m_player, m_BattleProgressService, m_configuration, m_PlayerSettings,
                     m_Tutorials, m_BattleService, m_ChallengesService, m_GameplayRewardService);
    // These widgets are initialised by hand with the same context, and DeInitialize has to release
    // each of them in turn.
    ChestSlots->Initialize(context);
    KillerChest->Initialize(context);
    SlayerChest->Initialize(context);
    m_PlayerSettings->OnLanguageChanged.Add(this, &BattleScreen::OnLanguageChanged);
    // Both messages lead to the same handler, so moving between arenas and unlocking one refresh
    // the same things.
    Messages::Subscribe(ChannelId::ARENA_MOVED, this, &BattleScreen::OnArenaChange);
    Messages::Subscribe(ChannelId::ARENA_UNLOCKED, this, &BattleScreen::OnArenaChange);
}

void BattleScreen::DeInitialize()
{
    ChestSlots->DeInitialize();
    KillerChest->DeInitialize();
    SlayerChest->DeInitialize();
    Messages::Unsubscribe(ChannelId::ARENA_MOVED, this, &BattleScreen::OnArenaChange);
    Messages::Unsubscribe(ChannelId::ARENA_UNLOCKED, this, &BattleScreen::OnArenaChange);
}

Engine::Task<> BattleScreen::OnSetupBeforeShow()
{
    // Clears a lock that may be left from before, so the screen comes up with its buttons working.
    m_DisableInput = false;
    // The starter is optional; a screen object without one simply skips this.
    if (auto* starter = Owner().Get<Orlamet::IStarteable>())
        starter->OnStart();
    // Nothing is awaited, so this is an ordinary function that returns an empty task, not a
    // coroutine.
    return {};
}

void BattleScreen::OnShow(bool)
{
    Engine::Sounds::PlayMusic("Default");
    // True only on the first show, as the exchange clears the flag at once. Later shows leave the
    // chests running as they are.
    if (std::exchange(m_InitInShow, false))
    {
        ChestSlots->OnStart();
        SetupKillChests();
    }
    // The entry buttons are not refreshed here; OnStackChange and OnArenaChange see to them.
    RefreshArena();
    RefreshArenaProgress();
    RefreshDebugPanel();
    NavigationPanel->Show(true);
}

/// A popup above may have given out the last gift.
void BattleScreen::OnStackChange(bool visible, int)
{
    if (visible)
        RefreshEntries();
}

void BattleScreen::OnUpdate(float, bool isTopScreen)
{
    // Stands before the checks below, so the chests are updated also while another screen is on
    // top or a battle is under way.
    ChestSlots->OnUpdate();
    const bool isCovered = !Engine::Sheet::All().empty(); // the back key puts that away first
    // The question about leaving comes only when this screen is on top, no battle holds the input,
    // no sheet is open and no tutorial is running.
    if (isTopScreen && !m_DisableInput && Engine::Input::BackWentDown() && !isCovered &&
        !m_Tutorials->IsTutorialRunning())
        AskToLeave(*m_ScreenHolder, *m_PlayerSettings);
}

// What it shows.

void BattleScreen::OnArenaChange()
{
    RefreshArena();
    RefreshArenaProgress();
    RefreshEntries();
    // An arena can change whether the kill chests are enabled, so they are set up again and not
    // only on the first show.
    SetupKillChests();
    NavigationPanel->RefreshNavigators();
}

void BattleScreen::OnLanguageChanged()
{
    RefreshArena();
    ChestSlots->Refresh();
}

void BattleScreen::RefreshArena()
{
    m_Arena->SetArena(m_BattleProgressService->ArenaRank());
}

void BattleScreen::RefreshArenaProgress()
{
    constexpr float NearlyEmpty = 0.05f;
    constexpr float FillTime = 0.55f;
    const float progress = std::clamp(m_player->CurrentArenaProgress(), 0.0f, 1.0f);
    // A fill still under way has to end before the value is read and a new one begins, or two of
    // them would write to the same bar.
    Engine::Tween::KillAll(*NextArenaFill);
    // A bar that is nearly empty jumps, and any other glides. With progress 0.4, a bar at 0.03 is
    // set to 0.4 at once, while one at 0.3 moves there over FillTime.
    if (NextArenaFill->Value() <= NearlyEmpty)
        NextArenaFill->SetValue(progress);
    else
        Engine::TweenTo(*NextArenaFill, &Engine::Bar::Value, &Engine::Bar::SetValue, progress, FillTime);
    // A rank below 1 is looked up as 1, so rank 0 gets the range of the first arena.
    const int rank = std::max(m_BattleProgressService->ArenaRank(), 1);
    const RankProgressDefinition& arena = m_configuration->ArenaConfig()->RankConfiguration->GetRange(rank);
    const int score = m_player->Score();
    // At the upper bound the bound itself is dropped. With TrophiesTo at 400, a score of 250 reads
    // "250/400", and a score of 400 reads just "400".
    const bool isBeyondAll = score >= arena.TrophiesTo;
    ArenaRemainingScore->SetText(isBeyondAll ? std::to_string(score)
                                             : Engine::Format("{0}/{1}", score, arena.TrophiesTo));
}

void BattleScreen::RefreshEntries()
{
    QuestButton->SetActive(m_GameContex->GameState().QuestsEnabled());
    TimeRewards->SetActive(m_GameplayRewardService->ShowGameplayRewardButton());
    DailyRewards->SetActive(m_GameplayRewardService->ShowDailyRewardButton());
    Challenges->Root().SetActive(m_ChallengesService->Active());
}

void BattleScreen::RefreshDebugPanel()
{
    const BattleProgressState& progress = m_BattleProgressService->Progress();
    // Debug decides only whether the panel is seen; its text is written either way.
    DebugPanel->Owner().SetActive(m_GameContex->GameState().Debug());
    DebugPanel->SetText(Engine::Format("Battles fought :{0}\nBattles won :{1}\nChest Progress :{2}\n",
                                       progress.BattlesFought, progress.BattlesWon,
                                       progress.ChestProgress.ChestProgress));
}

void BattleScreen::SetupKillChests()
{
    const IVardunGameState& state = m_GameContex->GameState();
    // Goes over both chests with the same rule: an enabled one is started, the other hidden. As
    // this runs again on each arena change, OnStart may reach the same chest more than once.
    for (const auto& [chest, isEnabled] :
         {std::pair(KillerChest, state.KillerChestEnabled()), std::pair(SlayerChest, state.SlayerChestEnabled())})
        if (isEnabled)
            chest->OnStart();
        else
            chest->Owner().SetActive(false);
}

// Where it leads.

template <class TScreenId, class... TData>
void BattleScreen::Open(TScreenId id, TData... data)
{
    if (!m_DisableInput)
        m_ScreenHolder->Show(id, std::move(data)...);
}

void BattleScreen::FightClick()
{
    if (!m_DisableInput)
        StartFight().Forget();
}

Engine::Task<> BattleScreen::StartFight()
{
    // Set before the first suspension, so a second press finds the input locked and cannot start
    // another battle.
    m_DisableInput = true;
    try
    {
        co_await m_BattleService->ArenaCombat();
    }
    catch (const std::exception& error)
    {
        // The error is logged and goes no further, so the line after it still runs and the buttons
        // come back after a failed battle.
        Orlamet::LogOf<BattleScreen>().Error("The arena battle has to be broken off: ", error.what());
    }
    m_DisableInput = false;
}

void BattleScreen::QuestClick()
{
    Open(QuestsPopup::ID);
}

void BattleScreen::DailyRewardClick()
{
    Open(DailyRewardPopup::ID);
}

void BattleScreen::TimeRewardClick()
{
    Open(GameplayRewardPopup::ID);
}

void BattleScreen::ChallengesClick()
{
    Open(ChallengesScreen::ID);
}

void BattleScreen::ExploreClick()
{
    Open(MapScreen::ID, MapScreenData{.MapSetup = MapLoadSetup(), .BackButton = false});
}

void BattleScreen::SettingsClick()
{
    Open(SettingsPopup::ID);
}

void BattleScreen::ExitClick()
{
    m_PlayerSettings->QuitApplication();
}

void BattleScreen::VersusClick()
{
    auto* tool = m_GameContex->ServiceLocator().Get<IBattleSetupTool>();
    // The tool is looked up at each press and may be missing, in which case nothing happens. Even
    // where it exists, it opens only in debug and while no battle is under way.
    if (tool && m_GameContex->GameState().Debug() && !m_DisableInput)
        tool->Show();
}

void BattleScreen::ClearClick()
{
    // Clear is static, so the test of Instance is what keeps it from being called when no goal
    // system exists.
    if (m_GameContex->GameState().Debug() && VardunGoalSystem::Instance)
        VardunGoalSystem::Clear();
}

}
