#pragma once

#include <map>
#include <vector>

#include "Game/Player/Healing/UnitHealingTimer.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

/// Keeps a timer for each wounded stack. It only tells who has mended: the army changes the counts.
class IUnitsHealthManager : public virtual Orlamet::IService
{
public:
    Engine::Event<const HealthTimerUpdateParams&> OnTimerUpdate;
    Engine::Event<CardUnitStack&> OnHealed;

    /// Goes on with the stack's timer, be it running, paused or saved, or begins a new one.
    virtual std::shared_ptr<UnitHealingTimer> AddUnitToHeal(std::shared_ptr<CardUnitStack> stack, float costPerUnit,
                                                            Engine::TimeSpan timePerUnit) = 0;
    /// None when the stack is not healing. A paused one counts as healing.
    virtual std::shared_ptr<UnitHealingTimer> GetTimer(const CardUnitStack& stack) const = 0;
    /// The timer that ends last, or none.
    virtual std::shared_ptr<UnitHealingTimer> GetLatestHealingUnit(
        const std::vector<std::shared_ptr<CardUnitStack>>& stacks) const = 0;
    bool IsHealing(const CardUnitStack& stack) const { return GetTimer(stack) != nullptr; }
    bool IsHealingPaused(const CardUnitStack& stack) const { return IsHealing(stack) && GetTimer(stack)->Paused; }

    virtual void PauseTimer(const CardUnitStack& stack) = 0;
    /// All that are paused.
    virtual void Resume() = 0;
    /// Also one that was saved and has not been taken up yet.
    virtual void CancelTimer(const CardUnitStack& stack) = 0;
};

class UnitsHealthTimersSystem final : public IUnitsHealthManager, public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}

    std::shared_ptr<UnitHealingTimer> AddUnitToHeal(std::shared_ptr<CardUnitStack> stack, float costPerUnit,
                                                    Engine::TimeSpan timePerUnit) override;
    std::shared_ptr<UnitHealingTimer> GetTimer(const CardUnitStack& stack) const override;
    std::shared_ptr<UnitHealingTimer> GetLatestHealingUnit(
        const std::vector<std::shared_ptr<CardUnitStack>>& stacks) const override;
    void PauseTimer(const CardUnitStack& stack) override;
    void Resume() override;
    void CancelTimer(const CardUnitStack& stack) override;

private:
    Orlamet::ITimersManager* m_TimersManager = nullptr;
    /// The last timer of each unit, by its id. A unit that is in here, even without one, has no saved timer to take up.
    std::map<int, std::shared_ptr<UnitHealingTimer>> m_Timers;
};

}
