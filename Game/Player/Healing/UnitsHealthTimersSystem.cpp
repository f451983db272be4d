/*
 * Maps unit ids to healing timers and leaves loading, running and pausing them to the timers
 * manager. AddUnitToHeal fills the map, and GetTimer is the filter that the other lookups pass
 * through: it hides entries that are empty or no longer healing. Whether an id is in the map at
 * all decides if a saved timer may still be loaded, so entries stay after the healing ends.
 * Initialize must run first.
 */
#include "Game/Player/Healing/UnitsHealthTimersSystem.h"

#include "Game/Cards/Units/UnitCard.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

namespace
{

/// By the id, which neither a language nor a promotion changes.
std::string HealingTimerName(const CardUnitStack& stack)
{
    // AddUnitToHeal names the timer with this and CancelTimer finds it by the same name, so both
    // must keep to this one function.
    return "Stack_healing" + std::to_string(stack.CardTemplate().Id());
}

}

void UnitsHealthTimersSystem::Initialize(Orlamet::IGameContext& context)
{
    context.ServiceLocator().Get(m_TimersManager);
    Orlamet::Guard::ThrowIfNull(m_TimersManager);
}

std::shared_ptr<UnitHealingTimer> UnitsHealthTimersSystem::AddUnitToHeal(std::shared_ptr<CardUnitStack> stack,
                                                                         float costPerUnit,
                                                                         Engine::TimeSpan timePerUnit)
{
    // A second call for a healing stack keeps its timer, and the new cost and time per unit are
    // ignored.
    if (const std::shared_ptr<UnitHealingTimer> present = GetTimer(*stack))
    {
        m_TimersManager->ResumeTimer(*present);
        present->UnitCountChanged();
        return present;
    }
    const auto timer = std::make_shared<UnitHealingTimer>(HealingTimerName(*stack), *m_TimersManager, *this, stack,
                                                          costPerUnit, timePerUnit);
    // True only for an id that was not in the map, so loading is tried once per unit; after that a
    // fresh timer is added for its whole time.
    const bool isFirst = m_Timers.insert_or_assign(stack->CardTemplate().Id(), timer).second;
    if (isFirst && m_TimersManager->LoadCustomTimer(timer))
        m_TimersManager->ResumeTimer(*timer); // the game may have ended in a battle
    else
        m_TimersManager->AddCustomTimer(timer, timer->WholeTime());
    timer->Start();
    return timer;
}

std::shared_ptr<UnitHealingTimer> UnitsHealthTimersSystem::GetTimer(const CardUnitStack& stack) const
{
    const auto found = m_Timers.find(stack.CardTemplate().Id());
    return found != m_Timers.end() && found->second && found->second->IsHealing() ? found->second : nullptr;
}

std::shared_ptr<UnitHealingTimer> UnitsHealthTimersSystem::GetLatestHealingUnit(
    const std::vector<std::shared_ptr<CardUnitStack>>& stacks) const
{
    std::shared_ptr<UnitHealingTimer> latest;
    // When two timers end at the same time, the stack that comes first in the list wins.
    for (const std::shared_ptr<CardUnitStack>& stack : stacks)
        if (const auto timer = GetTimer(*stack); timer && (!latest || timer->ExpireIn > latest->ExpireIn))
            latest = timer;
    return latest;
}

void UnitsHealthTimersSystem::PauseTimer(const CardUnitStack& stack)
{
    if (const std::shared_ptr<UnitHealingTimer> timer = GetTimer(stack); timer && !timer->Paused)
        m_TimersManager->PauseTimer(*timer);
}

void UnitsHealthTimersSystem::Resume()
{
    for (const auto& [id, timer] : m_Timers)
        if (timer && timer->IsHealing() && m_TimersManager->ResumeTimer(*timer))
            timer->UnitCountChanged();
}

void UnitsHealthTimersSystem::CancelTimer(const CardUnitStack& stack)
{
    // An empty entry is enough to make the next AddUnitToHeal skip loading; a timer that is
    // already there stays.
    m_Timers.try_emplace(stack.CardTemplate().Id());
    if (const std::shared_ptr<Orlamet::ITimer> timer = m_TimersManager->GetTimer(HealingTimerName(stack)))
        timer->Cancel();
}

}
