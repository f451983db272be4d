#pragma once

#include "Game/Map/Dungeons/DungeonData.h"
#include "Packages/Analytics/AnalyticsEventWithStorageBase.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

class ITimedEvent;
struct CombatEndedArgs;
struct CurrencyChange;

/// One stay in a dungeon or a timed event.
struct RunData
{
    std::string RunId;
    Orlamet::SerializableDateTime RunStarted; // local
    std::int32_t BattlesPlayed = 0;
    std::int32_t BattlesWon = 0;
    std::int32_t BattlesLost = 0;
    float Progress = 0.0f;

    BOOST_DESCRIBE_CLASS(RunData, (), (RunId, RunStarted, BattlesPlayed, BattlesWon, BattlesLost, Progress), (), ())
};

struct DungeonRunData : RunData
{
    static constexpr const char* Prefix = "dungeon_";

    std::string DungeonName;
    Vardun::DungeonState DungeonState = Vardun::DungeonState::Inaccessible;
    std::string DungeonClass;

    Orlamet::AnalyticsParams Describe() const;
    bool IsFinished() const { return DungeonState == Vardun::DungeonState::Finished; }

    BOOST_DESCRIBE_CLASS(DungeonRunData, (RunData), (DungeonName, DungeonState, DungeonClass), (), ())
};

struct EventRunData : RunData
{
    static constexpr const char* Prefix = "event_";

    std::string EventName;

    Orlamet::AnalyticsParams Describe() const;
    bool IsFinished() const { return Progress >= 1.0f; }

    BOOST_DESCRIBE_CLASS(EventRunData, (RunData), (EventName), (), ())
};

/// Reports the beginning of a stay, and its end with the battles that were fought. The open run is kept under the
/// handler's name, so that one which the end of the game has cut off is reported at the next start.
template <class Run>
class RunAnalyticsHandler : public Orlamet::AnalyticsEventWithStorageBase, public Orlamet::IStarteable
{
public:
    using AnalyticsEventWithStorageBase::AnalyticsEventWithStorageBase;
    void Initialize(Orlamet::IGameContext& context) override;
    void OnStart() override;

protected:
    /// Gives it its id and the time.
    void Enter(Run run);
    /// Only while a run is open.
    void Exit(bool afterRestart);

    std::optional<Run> m_Run;

private:
    void OnBattleFinished(const CombatEndedArgs& battle);
};

class DungeonAnalyticsEventsHandler final : public RunAnalyticsHandler<DungeonRunData>
{
public:
    using RunAnalyticsHandler::RunAnalyticsHandler;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnDungeonEnter(const DungeonData& dungeon);
    void OnDungeonExit(const DungeonData& dungeon);
    void OnDungeonUnlocked(const DungeonData& dungeon, const CurrencyChange& cost);
};

/// Only of events that have a game.
class TimedEventsAnalyticsHandler final : public RunAnalyticsHandler<EventRunData>
{
public:
    using RunAnalyticsHandler::RunAnalyticsHandler;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnEventEnter(ITimedEvent& timedEvent);
    void OnEventExit(ITimedEvent& timedEvent);
};

}
