#pragma once

#include "Packages/Goals/GoalValue.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/Lifecycle.h"
#include "Packages/Timers/ITimeService.h"

namespace Orlamet
{

template <class G>
class TimedGoalsSettings : public Engine::Asset
{
public:
    SerializableTimeSpan GoalUpdateInterval; // of game time, between two looks at the conditions
    SerializableTimeSpan GoalResetInterval;  // how long a period lasts at least
    std::vector<const G*> Goals;

private:
    BOOST_DESCRIBE_CLASS(TimedGoalsSettings, (Engine::Asset), (GoalUpdateInterval, GoalResetInterval, Goals), (), ())
};

/// A set of goals that begins anew when all of them are claimed and its period is over.
template <class TContext, class G>
class ITimedGoalSystem : public IInitializable<TContext>, public virtual IStarteable, public IUpdateable
{
public:
    using GoalEvent = Engine::Event<ITimedGoalSystem&, GoalValue<G>&>;

    GoalEvent OnGoalClaimed;
    GoalEvent OnGoalFinished;
    Engine::Event<ITimedGoalSystem&> OnGoalsReset;

    /// In the order of the settings; none before the start.
    virtual const GoalValues<G>& ActiveGoals() const = 0;
    /// Negative once the period has lasted its time.
    virtual Engine::TimeSpan TimeToRefresh() const = 0;
    /// Marks it, and gives nothing. False, and nothing changes, when it is unfinished or claimed.
    virtual bool ClaimGoal(GoalValue<G>& goal) = 0;

    /// Some goal is not claimed yet.
    bool Active() const
    {
        return std::ranges::any_of(ActiveGoals(), [](const auto& goal) { return !goal->Value.IsClaimed; });
    }
    int ClaimableCount() const
    {
        return static_cast<int>(
            std::ranges::count_if(ActiveGoals(), [](const auto& goal) { return goal->Value.IsClaimable(); }));
    }
};

/// Who derives from it names the key of its record.
template <class TContext, class G>
class TimedGoalSystem : public ITimedGoalSystem<TContext, G>, public PersistentObjectBase<TimedGoalData>
{
public:
    explicit TimedGoalSystem(const TimedGoalsSettings<G>& settings) : m_Settings(settings) {}

    void Initialize(TContext& context) override
    {
        RegisterToManagerOf(context);
        context.ServiceLocator().Get(m_TimeService);
        Guard::ThrowIfNull(m_TimeService);
    }
    void DeInitialize() override {}

    void OnStart() override
    {
        Load();
        StartSetup();
    }

    void OnUpdate() override
    {
        if (m_LastRefreshed && m_TimeService->Time() - *m_LastRefreshed < UpdateSeconds())
            return;
        m_LastRefreshed = m_TimeService->Time();
        DoUpdate();
    }

    const GoalValues<G>& ActiveGoals() const override { return m_ActiveGoals; }

    Engine::TimeSpan TimeToRefresh() const override
    {
        return m_Settings.GoalResetInterval - (m_TimeService->Now() - m_LastCompleted);
    }

    bool ClaimGoal(GoalValue<G>& goal) override
    {
        if (!goal.Value.IsClaimable())
            return false;
        goal.Value.IsClaimed = true;
        Save();
        this->OnGoalClaimed(*this, goal);
        return true;
    }

    void Load() override
    {
        if (!Manager().IsLoaded(*this))
            Manager().Load(*this);
    }
    void OnLoadSuccessful(TimedGoalData record) override { CreateGoals(&record); }
    void OnLoadUnSuccessful() override { CreateGoals(nullptr); }

    std::optional<TimedGoalData> OnSave() override
    {
        TimedGoalData record{m_LastCompleted, m_CreationState, {}};
        for (const auto& goal : m_ActiveGoals)
            record.GoalValues.push_back(goal->Value);
        return record;
    }

protected:
    const TimedGoalsSettings<G>& m_Settings;

private:
    float UpdateSeconds() const { return static_cast<float>(m_Settings.GoalUpdateInterval.Value().TotalSeconds()); }

    void CreateGoals(const TimedGoalData* record)
    {
        m_CreationState = GoalCreationState::Created;
        const bool goesOn = record && record->CreationState != GoalCreationState::NotCreated;
        m_LastCompleted = goesOn ? record->LastCompleted.Value() : m_TimeService->Now();
        m_ActiveGoals = goesOn ? ResumeGoals(m_Settings.Goals, record->GoalValues) : ResumeGoals(m_Settings.Goals);
    }

    void StartSetup()
    {
        SetupHandlers();
        m_LastRefreshed.reset();
    }

    void SetupHandlers()
    {
        for (const auto& goal : m_ActiveGoals)
            goal->OnFinished.Add(this, &TimedGoalSystem::GoalFinished);
    }

    void GoalFinished(GoalValue<G>& goal) { this->OnGoalFinished(*this, goal); }

    void DoUpdate()
    {
        // A clock that was set back never makes the wait longer than a whole period.
        m_LastCompleted = std::min(m_LastCompleted, m_TimeService->Now());
        CheckActive();
        UpdateGoals();
    }

    void CheckActive()
    {
        if (this->Active() || TimeToRefresh() >= Engine::TimeSpan())
            return;
        ResetGoals();
        this->OnGoalsReset(*this);
    }

    void ResetGoals()
    {
        m_LastCompleted = m_TimeService->Now();
        for (const auto& goal : m_ActiveGoals)
            goal->Reset();
        UpdateGoals();
    }

    void UpdateGoals()
    {
        for (const auto& goal : m_ActiveGoals)
            if (!goal->Value.IsFinished && !goal->Value.IsClaimed)
                goal->Update();
    }

    GoalValues<G> m_ActiveGoals;
    Engine::DateTime m_LastCompleted;
    ITimeService* m_TimeService = nullptr;
    std::optional<float> m_LastRefreshed; // none: an update is due
    GoalCreationState m_CreationState = GoalCreationState::NotCreated;
};

}
