/*
 * Gives event games their shared services, seeds and score checks, and the interval games their
 * clock. Initialize fetches the services, and EventStart then stores the event that the interval
 * code reads. The current interval is derived from the time passed since the scheduled start plus
 * the skipped intervals, so it follows the clock rather than a saved value.
 */
#include "Game/Progress/Events/Modes/EventGameBase.h"

#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"
#include "Packages/Utilities/Random/EngineRandom.h"

namespace Vardun
{

void EventGameBase::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_TimeService, m_PlayerArmy);
    // May be missing, unlike the two services above; NewSeed then falls back to the engine's
    // generator.
    m_Random = context.ServiceLocator().Get<Orlamet::IRandomService>();
}

void EventGameBase::EventStart(ITimedEvent& timedEvent, const TimedEventData& eventData)
{
    m_Event = &timedEvent;
    timedEvent.SetProgress(eventData.Progress);
}

int EventGameBase::NewSeed() const
{
    return m_Random ? m_Random->Next() : Orlamet::EngineRandom().Next();
}

float EventGameBase::ArmyScoreIn(const BattleEnvironmentSetup& environment) const
{
    const IUnitTemplateCondition* const barred[] = {environment.UnitConstrain};
    return m_PlayerArmy->GetArmyScore(barred);
}

void EventGameBase::EnsureScore(float& score, const BattleEnvironmentSetup& environment) const
{
    const float present = ArmyScoreIn(environment);
    // A saved 500 stays when the army now scores 800, but 900 becomes 800. A negative score or NaN
    // fails the test as well.
    const bool isBelievable = score >= 0.0f && score <= present; // an army only grows
    if (!isBelievable)
        score = present;
}

// Called by ReadRecord, which then returns nothing, so the game starts with a fresh record.
void EventGameBase::TellOfDamage(const TimedEventData& data, const std::exception& error)
{
    Orlamet::LogOf<EventGameBase>().Warn("The game of event ", data.Id, " begins anew: ", error.what());
}

Engine::TimeSpan IntervalBasedGameMode::GetInterval(const ITimedEvent& timedEvent, int intervalCount)
{
    // Whole ticks, so a remainder is dropped. The count must not be zero.
    return Engine::TimeSpan(timedEvent.Lenght().Ticks() / intervalCount);
}

void IntervalBasedGameMode::FollowClock()
{
    const Engine::TimeSpan passed = m_TimeService->Now() - m_Event->ScheduledIn();
    const double intervals = passed / GetInterval(*m_Event, IntervalCount()) + m_Skipped;
    // With 12-hour intervals, 30 hours give 2.5 and so index 2; one skip makes it 3. The clamp
    // needs at least one interval.
    m_CurrentInterval = static_cast<int>(std::clamp(intervals, 0.0, IntervalCount() - 1.0));
}

void IntervalBasedGameMode::OnUpdate()
{
    if (!m_Event->Finished())
        FollowClock();
    // Counted from the scheduled start, so a skip lengthens the remaining time: at 30 hours, index
    // 3 ends at 48 and leaves 18.
    const Engine::DateTime end =
        m_Event->ScheduledIn() + GetInterval(*m_Event, IntervalCount()) * (CurrentInterval() + 1);
    IntervalRemaining = end - m_TimeService->Now();
}

void IntervalBasedGameMode::CompleteInterval()
{
    m_Skipped++;
    FollowClock();
}

}
