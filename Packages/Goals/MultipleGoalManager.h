/*
 * Draws goals at random from a pool, keeps them active side by side and swaps claimed ones by a
 * timer. OnStart restores the record, fills free places, watches each goal and starts the timer if
 * claims are waiting. From then on OnUpdate measures progress, a claim saves and sets a resting
 * timer going, and its expiry sends claimed goals through ChangeGoal.
 */
#pragma once

#include "Packages/Goals/GoalSetManager.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Orlamet
{

/// Keeps a few goals of a pool active. With each refresh interval one claimed goal makes room for another.
template <class T>
class MultipleGoalManager : public GoalSetManager<T, GoalSystem>
{
public:
    bool Active = true;
    int ActiveGoalsNumber = 3;
    SerializableTimeSpan RefreshQuestTimer;
    std::vector<const T*> Goals; // the pool; what is drawn at the start leaves it

    void OnStart() override
    {
        // Must come before drawing: saved ids are looked up in Goals, and drawing takes goals out
        // of it.
        this->Load();
        DrawMissingGoals();
        Active = Active && !this->activeGoals.empty();
        for (const auto& goal : this->activeGoals)
            this->Watch(*goal);
        // Claims carried over in the record never pass through OnClaimed, so their timer is
        // started here.
        if (!ClaimedGoals().empty())
            this->GetTimer().Start();
    }

    void OnUpdate() override
    {
        if (Active)
            this->UpdateGoals();
    }

    /// None when there is none at this place.
    GoalValue<T>* GetActive(int index) const
    {
        return index >= 0 && index < std::ssize(this->activeGoals) ? this->activeGoals[index].get() : nullptr;
    }

    /// For another of the pool; it begins anew itself when there is none.
    void ChangeGoal(const GoalValue<T>& active)
    {
        const auto place = std::ranges::find(this->activeGoals, active.Id(), &GoalValue<T>::Id);
        if (place == this->activeGoals.end())
            return;
        const auto old = *place;
        // Active goals are no candidates, the one to be replaced included, so the pick has another
        // id.
        const T* picked = SelectRandom(Candidates());
        if (!picked)
        {
            old->Reset();
            return this->OnGoalReset(*this, *old);
        }
        this->OnGoalDropped(*this, *old);
        // Takes over the same place, so the other goals keep their index for GetActive.
        const auto added = *place = std::make_shared<GoalValue<T>>(*picked);
        // Watched before the first update, because a goal whose condition is already met finishes
        // right there. OnGoalFinished is then raised before OnGoalAdded.
        this->Watch(*added);
        added->Update();
        this->OnGoalAdded(*this, *added);
    }

    std::string GetGoalCaption(const T& goal) const
    {
        return std::ranges::count(Goals, &goal) ? GetCaption(goal) : goal.Name();
    }

    void OnLoadSuccessful(GoalSystem record) override { this->activeGoals = RestoreGoals(Goals, record.Data); }
    void OnLoadUnSuccessful() override { DrawMissingGoals(); }
    // ActiveGoalId stays 0; loading here does not read it.
    std::optional<GoalSystem> OnSave() override { return GoalSystem{.Data = GoalDataOf(this->activeGoals)}; }

protected:
    virtual std::string GetCaption(const T& goal) const { return goal.Name(); }

private:
    std::shared_ptr<ITimer> CreateTimer(ITimersManager& timers) override
    {
        return timers.CreateTimer("MultipleGoalSystem" + this->Key(), RefreshQuestTimer);
    }

    void OnClaimed() override
    {
        // A running timer is left alone, so a second claim does not put off the replacement of the
        // first.
        if (!this->GetTimer().Running())
            this->GetTimer().Restart(RefreshQuestTimer);
        this->Save();
    }

    /// One goal for this end, and one more for each whole interval that has passed since.
    void TimerExpired(ITimer& timer, Engine::TimeSpan overdue) override
    {
        // With an interval of 4 hours and 9 overdue, the credit is 13. Three goals are changed,
        // leaving 9, 5 and 1; a fourth claimed goal restarts the timer with the remaining 3 hours.
        Engine::TimeSpan credit = overdue + RefreshQuestTimer;
        // Walks a copy, since ChangeGoal replaces entries of activeGoals meanwhile.
        for (const auto& goal : ClaimedGoals())
        {
            if (credit < RefreshQuestTimer)
                return timer.Restart(RefreshQuestTimer - credit);
            ChangeGoal(*goal);
            credit -= RefreshQuestTimer;
        }
    }

    void DrawMissingGoals()
    {
        const int missing = ActiveGoalsNumber - static_cast<int>(this->activeGoals.size());
        std::vector<const T*> candidates = Candidates();
        for (const T* goal : PickRandom(candidates, missing))
        {
            std::erase(Goals, goal);
            this->activeGoals.push_back(std::make_shared<GoalValue<T>>(*goal));
        }
    }

    std::vector<const T*> Candidates() const
    {
        std::vector<const T*> candidates = Goals;
        // Null entries go too, so callers may dereference what is left.
        std::erase_if(candidates, [this](const T* goal) { return !goal || FindGoal(this->activeGoals, goal->Id()); });
        return candidates;
    }

    GoalValues<T> ClaimedGoals() const
    {
        GoalValues<T> claimed = this->activeGoals;
        std::erase_if(claimed, [](const auto& goal) { return !goal->Value.IsClaimed; });
        return claimed;
    }

    BOOST_DESCRIBE_CLASS(MultipleGoalManager, (Engine::Component),
                         (Active, ActiveGoalsNumber, RefreshQuestTimer, Goals), (), ())
};

}
