/*
 * Turns the time left into units still missing and reports those that have mended. The timer does
 * not change the stack: it tells the health manager, whose listeners raise the count, and then
 * reads the stack again. Expiry, a full stack and outside healing all end in Finish, which acts
 * once.
 */
#include "Game/Player/Healing/UnitHealingTimer.h"

#include "Engine/Numbers/Rounding.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Player/Healing/UnitsHealthTimersSystem.h"

namespace Vardun
{

using Engine::TimeSpan;

UnitHealingTimer::UnitHealingTimer(std::string_view name, Orlamet::ITimersManager& timers, IUnitsHealthManager& health,
                                   std::shared_ptr<CardUnitStack> stack, float costPerUnit, TimeSpan timePerUnit)
    : BasicManagedTimer(name, timers), m_Health(health), m_Stack(std::move(stack)), m_CostPerUnit(costPerUnit),
      m_TimePerUnit(timePerUnit)
{
}

int UnitHealingTimer::HealCost() const
{
    return Engine::Truncate(m_CostPerUnit * static_cast<float>(m_Stack->Missing()));
}

TimeSpan UnitHealingTimer::TimeFor(int units) const
{
    return TimeSpan(m_TimePerUnit.Ticks() * units);
}

TimeSpan UnitHealingTimer::WholeTime() const
{
    return TimeFor(m_Stack->Missing());
}

void UnitHealingTimer::UnitCountChanged()
{
    // Counted from the start of the unit now mending: at 10 s each, begun 6 s ago and with 3
    // missing, the end is 24 s away.
    ExpireIn = StartedTime + WholeTime();
    if (m_Stack->Missing() == 0)
        Finish();
    else if (!m_IsOver)
        Start(); // tells the new times at once
}

void UnitHealingTimer::Cancel()
{
    // The flag is set before the base is called, so a second Cancel does nothing.
    if (!std::exchange(m_IsOver, true))
        BasicManagedTimer::Cancel();
}

void UnitHealingTimer::UpdateRemainingTime(TimeSpan remaining)
{
    if (m_IsOver)
        return;
    remaining = std::clamp(remaining, TimeSpan(), WholeTime()); // more is left when the clock was set back
    const HealthTimerUpdateParams progress = Progress(remaining);
    // When the clock was set back, the end is drawn in; it is never put later.
    ExpireIn = std::min(ExpireIn, LastRefreshed + remaining);
    // The count has not been raised yet, so the mended are taken off here.
    StartedTime = ExpireIn - TimeFor(m_Stack->Missing() - progress.HealAmount);

    BasicManagedTimer::UpdateRemainingTime(remaining);
    // The manager goes first, so the timer's own listeners see the new count.
    m_Health.OnTimerUpdate(progress);
    OnTimerUpdate(progress);
    if (m_Stack->Missing() == 0)
        Finish();
}

HealthTimerUpdateParams UnitHealingTimer::Progress(TimeSpan remaining) const
{
    HealthTimerUpdateParams progress{.Stack = m_Stack.get(), .HealAmount = m_Stack->Missing(), .Reaminig = remaining};
    if (remaining <= TimeSpan())
    {
        progress.FullyHealedPortion = 1.0f;
        return progress;
    }
    const std::int64_t perUnit = m_TimePerUnit.Ticks();
    // Rounded up, as a unit partly mended is still missing. At 10 s each, with 3 of 5 missing and
    // 14 s left, 2 are still missing and 1 has mended; the next needs 4 s, its portion is 0.6, and
    // the stack stands at 3.6 / 5 = 0.72.
    const auto stillMissing = static_cast<int>((remaining.Ticks() + perUnit - 1) / perUnit);
    progress.HealAmount -= stillMissing;
    progress.RemainingToNextHeal = remaining - TimeFor(stillMissing - 1);
    progress.OneCountTimerPortion =
        1.0f - static_cast<float>(progress.RemainingToNextHeal.Ticks()) / static_cast<float>(perUnit);
    const float well = static_cast<float>(m_Stack->MaxCount - stillMissing) + progress.OneCountTimerPortion;
    progress.FullyHealedPortion = well / static_cast<float>(m_Stack->MaxCount);
    return progress;
}

void UnitHealingTimer::OnExpired(TimeSpan timeFromExpired)
{
    BasicManagedTimer::OnExpired(timeFromExpired);
    Finish();
}

void UnitHealingTimer::Finish()
{
    if (m_IsOver)
        return;
    // Cancelled before the events, so a listener that reports a changed count cannot finish it
    // again.
    Cancel();
    m_Health.OnHealed(*m_Stack);
    OnHealed(*m_Stack);
}

}
