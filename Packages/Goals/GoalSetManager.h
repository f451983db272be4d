#pragma once

#include "Engine/Objects/Component.h"
#include "Packages/Goals/GoalValue.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/IService.h"
#include "Packages/Services/Lifecycle.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimersManager.h"

namespace Orlamet
{

/// What the multiple and the daily goal manager share: goals that are active side by side, a record, and a saved timer
/// by which they are renewed.
template <class T, class TRecord>
class GoalSetManager : public Engine::Component,
                       public virtual IService,
                       public IInitializable<IGameContext>,
                       public virtual IStarteable,
                       public IUpdateable,
                       public PersistentObjectBase<TRecord>
{
public:
    using GoalEvent = Engine::Event<GoalSetManager&, GoalValue<T>&>;

    GoalEvent OnGoalClaimed;
    GoalEvent OnGoalDropped;
    GoalEvent OnGoalAdded;
    GoalEvent OnGoalFinished;
    GoalEvent OnGoalReset;

    void Initialize(IGameContext& context) override
    {
        this->RegisterToManagerOf(context);
        myTimer = CreateTimer(Require<ITimersManager>(context.ServiceLocator()));
        myTimer->OnTimerExpired.Add(this, &GoalSetManager::TimerExpired);
    }
    void DeInitialize() override
    {
        if (!activeGoals.empty()) // none: it was never started, and knows nothing of its record
            this->Save();
    }
    void Load() override
    {
        if (!this->Manager().IsLoaded(*this))
            this->Manager().Load(*this);
    }

    const GoalValues<T>& ActiveGoals() const { return activeGoals; }
    ITimer& GetTimer() const { return *myTimer; }
    bool IsClaimed(const GoalValue<T>& goal) const { return goal.Value.IsClaimed; }

    /// False, and nothing changes, when it is unfinished or claimed.
    bool ClaimGoal(GoalValue<T>& goal)
    {
        if (!goal.Value.IsClaimable())
            return false;
        goal.Value.IsClaimed = true;
        OnClaimed();
        OnGoalClaimed(*this, goal);
        return true;
    }

    /// Every active goal begins anew.
    void Reset()
    {
        for (const auto& goal : activeGoals)
            goal->Reset();
        for (const auto& goal : activeGoals)
            OnGoalReset(*this, *goal);
    }

protected:
    virtual std::shared_ptr<ITimer> CreateTimer(ITimersManager& timers) = 0;
    virtual void TimerExpired(ITimer& timer, Engine::TimeSpan overdue) = 0;
    virtual void OnClaimed() {}

    void Watch(GoalValue<T>& goal) { goal.OnFinished.Add(this, &GoalSetManager::GoalFinished); }
    void UpdateGoals()
    {
        for (const auto& goal : activeGoals)
            goal->Update();
    }

    GoalValues<T> activeGoals;

private:
    void GoalFinished(GoalValue<T>& goal) { OnGoalFinished(*this, goal); }

    std::shared_ptr<ITimer> myTimer;
};

}
