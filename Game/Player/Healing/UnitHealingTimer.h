#pragma once

#include <memory>

#include "Packages/Timers/BasicManagedTimer.h"

namespace Vardun
{

class CardUnitStack;
class IUnitsHealthManager;

/// How far a stack's healing has come.
struct HealthTimerUpdateParams
{
    CardUnitStack* Stack = nullptr;
    int HealAmount = 0;                // units that have mended since the last refresh
    float OneCountTimerPortion = 0.0f; // of the unit that is mending now, 0 to 1
    float FullyHealedPortion = 0.0f;   // of the whole stack
    Engine::TimeSpan RemainingToNextHeal;
    Engine::TimeSpan Reaminig; // until it is whole
};

/// Counts down until a stack is whole, one unit after the other. Its end is the truth: those are missing for whom
/// there is still time left, also after a restart. Its start is that of the unit that is mending now.
class UnitHealingTimer final : public Orlamet::BasicManagedTimer
{
public:
    UnitHealingTimer(std::string_view name, Orlamet::ITimersManager& timers, IUnitsHealthManager& health,
                     std::shared_ptr<CardUnitStack> stack, float costPerUnit, Engine::TimeSpan timePerUnit);

    /// At each refresh, when the stack has its new count.
    Engine::Event<const HealthTimerUpdateParams&> OnTimerUpdate;
    /// Once, however the stack became whole.
    Engine::Event<CardUnitStack&> OnHealed;

    /// Gold for all that are missing.
    int HealCost() const;
    /// For all that are missing, from the beginning.
    Engine::TimeSpan WholeTime() const;
    /// How the stack stands with so much time left.
    HealthTimerUpdateParams Progress(Engine::TimeSpan remaining) const;
    /// It has neither ended nor been cancelled.
    bool IsHealing() const { return !m_IsOver; }

    /// The stack has changed by other means. The unit that is mending keeps its time.
    void UnitCountChanged();
    void Cancel() override;

private:
    void UpdateRemainingTime(Engine::TimeSpan remaining) override;
    void OnExpired(Engine::TimeSpan timeFromExpired) override;

    Engine::TimeSpan TimeFor(int units) const;
    void Finish();

    IUnitsHealthManager& m_Health;
    std::shared_ptr<CardUnitStack> m_Stack;
    float m_CostPerUnit;
    Engine::TimeSpan m_TimePerUnit;
    bool m_IsOver = false; // the timers' manager lets go of it only at its next refresh
};

}
