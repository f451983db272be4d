/*
 * Turns arena moves, finished quests, tutorial steps and screen changes into analytics events.
 * Each class subscribes in Initialize, and its handler builds the parameters from what it is
 * given. The arena event alone needs more than one message: it keeps a stored tally of arena
 * battles, and a move to a new arena only raises a flag, on which the next battle result acts.
 */
#include "Game/Analytics/Events/ProgressEvents.h"

#include "Engine/Types/Type.h"
#include "Game/Analytics/Events/AssetName.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Battle/Setup/BattleSourceData.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Core/Screens/IScreenChange.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Quests/QuestMessages.h"
#include "Game/Tutorials/Runner/Tutorial.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

// A change may have no screen on one side. The parameter is then still listed, with a default
// value, and the null is not dereferenced.
Orlamet::AnalyticsValue ScreenName(const Engine::Type* screen)
{
    return screen ? Orlamet::AnalyticsValue(std::string(screen->Name())) : Orlamet::AnalyticsValue();
}

}

void ArenaUnlockAnalyticEvent::Initialize(Orlamet::IGameContext&)
{
    // Without stored data the tally starts from zero. It is loaded before the listening begins, so
    // that no result is counted into a tally which the load would then replace.
    m_LastArena = LoadData<BattleSessionStatistics>().value_or(BattleSessionStatistics());
    Listen(ChannelId::ARENA_MOVED, this, &ArenaUnlockAnalyticEvent::OnArenaChange);
    Listen(ChannelId::Combat::BATTLE_RESULTED, this, &ArenaUnlockAnalyticEvent::OnBattleResult);
}

void ArenaUnlockAnalyticEvent::OnArenaChange(const PlayerMovedArenaArgs& move)
{
    // A move to an arena that is not new leaves a flag that is already waiting as it is.
    if (move.IsNewArena)
        m_IsNewArenaWaiting = true;
}

void ArenaUnlockAnalyticEvent::OnBattleResult(const BattleResult& result)
{
    // Only arena battles are counted, but a result from another source also releases the waiting
    // event below.
    if (IsArena(result.Source.get()))
    {
        m_LastArena.LogBattleResult(result.Won());
        UpdateData(m_LastArena);
    }
    // The flag is lowered as it is read, so one result sends at most one event, even after two
    // moves.
    if (!std::exchange(m_IsNewArenaWaiting, false))
        return;
    SendEvent({{"last_arena_battle_lost", m_LastArena.BattlesLost},
               {"last_arena_battle_played", m_LastArena.BattlesPlayed()},
               {"last_arena_battle_winrate", m_LastArena.WinRate()},
               {"last_arena_battle_won", m_LastArena.BattlesWon}});
    // Emptied only after the sending, which reads it. With 3 won and 1 lost the event says 4
    // played and a rate of 0.75, and the next arena starts from zero, after a restart too.
    m_LastArena = {};
    UpdateData(m_LastArena);
}

void QuestCompletedAnalyticsEvent::Initialize(Orlamet::IGameContext&)
{
    Listen(ChannelId::QUEST_FINISHED, this, &QuestCompletedAnalyticsEvent::OnQuestFinished);
}

void QuestCompletedAnalyticsEvent::OnQuestFinished(const QuestFinishedArgs& finished)
{
    // The id comes from the quest's goal, so quests that share a goal share the id.
    SendEvent({{"quest_type", finished.QuestType}, {"quest_ID", AssetNameOf(finished.Quest->Goal)}});
}

void TutorialStepCompletedAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    auto& tutorials = Orlamet::Require<ITutorialManager>(context.ServiceLocator());
    Listen(tutorials.OnTutorialStepCompleted, this, &TutorialStepCompletedAnalyticsEvent::OnTutorialStepCompleted);
}

void TutorialStepCompletedAnalyticsEvent::OnTutorialStepCompleted(const ITutorialStep& step)
{
    SendEvent({{"step_number", step.Index}, {"step_id", step.GetTutorial().Name()}});
}

void ScreenTransitionAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    auto& screens = Orlamet::Require<IScreenChange>(context.ServiceLocator());
    Listen(screens.OnScreenChange, this, &ScreenTransitionAnalyticsEvent::OnScreenChange);
}

void ScreenTransitionAnalyticsEvent::OnScreenChange(const Engine::Type* from, const Engine::Type* to)
{
    SendEvent({{"from_screen", ScreenName(from)}, {"to_screen", ScreenName(to)}});
}

}
