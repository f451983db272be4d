/*
 * Follows a stay in a dungeon or a timed event and reports its entry and its exit under one run
 * id. The open run lives in m_Run and in storage: Enter fills and saves it, each finished battle
 * raises its counters and saves it again, and Exit sends the totals and clears both. The derived
 * handlers turn the events of their services into these calls. A run that is still in storage at
 * OnStart is closed as one that a restart has ended.
 */
#include "Game/Analytics/Events/RunEvents.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Random/Random.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Core/ChannelId.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::RunData);
ENGINE_TYPE(Vardun::DungeonRunData);
ENGINE_TYPE(Vardun::EventRunData);

namespace Vardun
{

namespace
{

// Shared by the run and the unlock event, so that both spell the category alike.
std::string CategoryOf(const DungeonData& dungeon)
{
    return Engine::ToLower(Engine::EnumName(dungeon.DungeonClass()));
}

}

Orlamet::AnalyticsParams DungeonRunData::Describe() const
{
    return {{"dungeon_run_uid", RunId},
            {"dungeon_name", DungeonName},
            {"dungeon_category", DungeonClass},
            {"dungeon_progress", Progress}};
}

Orlamet::AnalyticsParams EventRunData::Describe() const
{
    return {{"event_run_uid", RunId}, {"event_name", EventName}, {"event_progress", Progress}};
}

// The derived handlers hide this method and must call it, or the battles of a run would not be
// counted.
template <class Run>
void RunAnalyticsHandler<Run>::Initialize(Orlamet::IGameContext&)
{
    Listen(ChannelId::Combat::BATTLE_FINISHED, this, &RunAnalyticsHandler::OnBattleFinished);
}

// Exit clears the storage, so a run found here never got that far. Its time_spent reaches up to
// this start, and includes the time for which the game was closed.
template <class Run>
void RunAnalyticsHandler<Run>::OnStart()
{
    m_Run = LoadData<Run>();
    if (m_Run)
        Exit(true);
}

template <class Run>
void RunAnalyticsHandler<Run>::Enter(Run run)
{
    // Set before Describe and the save, since both need the id. A run that is still open is
    // replaced, and sends no exit event.
    run.RunId = Engine::Random::NewUuid();
    run.RunStarted = Engine::DateTime::Now();
    m_Run = std::move(run);
    SendEvent(std::string(Run::Prefix) + "enter", m_Run->Describe());
    UpdateData(*m_Run);
}

template <class Run>
void RunAnalyticsHandler<Run>::OnBattleFinished(const CombatEndedArgs& battle)
{
    if (!m_Run)
        return;
    // Two counters rise for each battle, the total and one of the outcomes. At the largest value
    // they stay there and do not wrap to a negative number.
    for (int* count : {&m_Run->BattlesPlayed, battle.PlayerWin ? &m_Run->BattlesWon : &m_Run->BattlesLost})
        *count = Engine::SaturatedAdd(*count, 1);
    // Saved after every battle, so that a run which is cut off keeps its counts.
    UpdateData(*m_Run);
}

template <class Run>
void RunAnalyticsHandler<Run>::Exit(bool afterRestart)
{
    // Takes the run and empties m_Run in one step. An empty optional must not be dereferenced,
    // which is why each caller tests m_Run first.
    const Run run = *std::exchange(m_Run, std::nullopt);
    const std::string prefix = Run::Prefix;
    Orlamet::AnalyticsParams params = run.Describe();
    // The prefix makes the names differ by kind, as in dungeon_time_spent and event_time_spent. A
    // run entered at 12:00:00 and left at 12:05:30 gives 330.
    params.push_back({prefix + "time_spent", (Engine::DateTime::Now() - run.RunStarted).TotalSeconds()});
    params.push_back({prefix + "battles_played", run.BattlesPlayed});
    params.push_back({prefix + "battles_won", run.BattlesWon});
    params.push_back({prefix + "battles_lost", run.BattlesLost});
    params.push_back({prefix + "finished", run.IsFinished()});
    params.push_back({prefix + "exit_after_restart", afterRestart});
    SendEvent(prefix + "exit", std::move(params));
    // Without this the next start would report the same run again.
    ClearData();
}

// The template's members are defined in this file, so a further kind of run needs its own line
// here, or the linker will not find them.
template class RunAnalyticsHandler<DungeonRunData>;
template class RunAnalyticsHandler<EventRunData>;

void DungeonAnalyticsEventsHandler::Initialize(Orlamet::IGameContext& context)
{
    RunAnalyticsHandler::Initialize(context);
    auto& dungeons = Orlamet::Require<IDungeonEvents>(context.ServiceLocator());
    Listen(dungeons.OnDungeonEnter, this, &DungeonAnalyticsEventsHandler::OnDungeonEnter);
    Listen(dungeons.OnDungeonExit, this, &DungeonAnalyticsEventsHandler::OnDungeonExit);
    Listen(dungeons.OnDungeonUnlocked, this, &DungeonAnalyticsEventsHandler::OnDungeonUnlocked);
}

void DungeonAnalyticsEventsHandler::OnDungeonEnter(const DungeonData& dungeon)
{
    DungeonRunData run;
    run.DungeonName = dungeon.Settings->Name();
    run.DungeonClass = CategoryOf(dungeon);
    run.DungeonState = dungeon.State;
    run.Progress = dungeon.Progress;
    Enter(std::move(run));
}

void DungeonAnalyticsEventsHandler::OnDungeonExit(const DungeonData& dungeon)
{
    if (!m_Run)
        return;
    // The values from the entry are out of date by now. The state decides whether the run is
    // reported as finished, so it must be set before Exit.
    m_Run->DungeonState = dungeon.State;
    m_Run->Progress = dungeon.Progress;
    Exit(false);
}

void DungeonAnalyticsEventsHandler::OnDungeonUnlocked(const DungeonData& dungeon, const CurrencyChange& cost)
{
    // Needs no open run, and does not touch one.
    SendEvent("dungeon_unlock", {{"dungeon_name", dungeon.Settings->Name()},
                                 {"dungeon_category", CategoryOf(dungeon)},
                                 {"dungeon_cost_in_keys", cost.Value}});
}

void TimedEventsAnalyticsHandler::Initialize(Orlamet::IGameContext& context)
{
    RunAnalyticsHandler::Initialize(context);
    auto& events = Orlamet::Require<ITimedEventsSystem>(context.ServiceLocator());
    Listen(events.OnEventEnter, this, &TimedEventsAnalyticsHandler::OnEventEnter);
    Listen(events.OnEventExit, this, &TimedEventsAnalyticsHandler::OnEventExit);
}

void TimedEventsAnalyticsHandler::OnEventEnter(ITimedEvent& timedEvent)
{
    // A timed event that is not an IGameEvent has no name or progress to report, so it opens no
    // run.
    const auto* game = dynamic_cast<const IGameEvent*>(&timedEvent);
    if (!game)
        return;
    EventRunData run;
    run.EventName = game->EventName();
    run.Progress = game->GameProgress();
    Enter(std::move(run));
}

void TimedEventsAnalyticsHandler::OnEventExit(ITimedEvent& timedEvent)
{
    const auto* game = dynamic_cast<const IGameEvent*>(&timedEvent);
    if (!game || !m_Run)
        return;
    // Taken before Exit, since it decides the finished flag: 0.8 gives false, 1.0 gives true.
    m_Run->Progress = game->GameProgress();
    Exit(false);
}

}
