#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Types/Json.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Events/ITimedEvent.h"
#include "Game/Progress/Events/TimedEventData.h"

namespace Orlamet
{
class IRandom;
class ITimeService;
}

namespace Vardun
{

class BattleEnvironmentSetup;
class IPlayerArmy;

/// What all games of events share. Each lives as long as its event, and makes its visual in `Initialize`.
class EventGameBase : public IEventGame, public IInitializableContext
{
public:
    Engine::Event<> OnGameStarted;
    Engine::Event<> OnGameFinished;

    /// Who overrides it calls this one, too.
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    ITimedEventVisual& EventVisual() const override { return *m_EventVisual; }
    /// Who overrides it calls this one first.
    void EventStart(ITimedEvent& timedEvent, const TimedEventData& eventData) override;
    void OnUpdate() override {}
    void EventFinish() override {}

protected:
    virtual void GameStarted() { OnGameStarted(); }
    virtual void GameFinished() { OnGameFinished(); }

    /// None when nothing is saved yet, or nothing that can be read.
    template <class TRecord>
    static std::optional<TRecord> ReadRecord(const TimedEventData& data)
    {
        try
        {
            return Engine::Json::Read<TRecord>(data.EventData);
        }
        catch (const Engine::JsonError& error)
        {
            TellOfDamage(data, error);
            return std::nullopt;
        }
    }

    int NewSeed() const;
    /// Of the player's stacks that may fight there.
    float ArmyScoreIn(const BattleEnvironmentSetup& environment) const;
    /// Measures the score of a record that has none yet, or one that his army never had.
    void EnsureScore(float& score, const BattleEnvironmentSetup& environment) const;

    std::unique_ptr<ITimedEventVisual> m_EventVisual;
    ITimedEvent* m_Event = nullptr;
    Orlamet::ITimeService* m_TimeService = nullptr;

private:
    static void TellOfDamage(const TimedEventData& data, const std::exception& error);

    IPlayerArmy* m_PlayerArmy = nullptr;
    Orlamet::IRandom* m_Random = nullptr; // none: the engine's
};

/// For developers, who do not want to wait.
class IIntervalEventMode
{
public:
    virtual ~IIntervalEventMode() = default;

    virtual void CompleteInterval() = 0;
};

/// A game whose event is cut into intervals of equal length. The clock tells which is the current one.
class IntervalBasedGameMode : public EventGameBase, public IIntervalEventMode
{
public:
    Engine::TimeSpan IntervalRemaining; // of the current one

    static Engine::TimeSpan GetInterval(const ITimedEvent& timedEvent, int intervalCount);

    int CurrentInterval() const { return m_CurrentInterval; }
    virtual int IntervalCount() const = 0;

    void OnUpdate() override;
    void CompleteInterval() override;

protected:
    /// The first before the event, the last after it. `EventStart` calls it as soon as the intervals can be counted.
    void FollowClock();

private:
    int m_CurrentInterval = 0;
    int m_Skipped = 0; // by a developer
};

}
