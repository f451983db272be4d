#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Scenes.h"
#include "Packages/Goals/GoalValue.h"
#include "Packages/Persistence/PersistentMonoBase.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Orlamet
{

class GoalManagerBase : public PersistentMonoBase
{
    BOOST_DESCRIBE_CLASS(GoalManagerBase, (PersistentMonoBase), (), (), ())
};

/// A chain of goals, of which one is on offer at a time. There is one for each kind of goal, and it outlives scenes.
/// It must be registered with the persistence manager before its first frame.
template <class T>
class MonoGoalManager : public GoalManagerBase, public PersistentObjectBase<GoalSystem>
{
public:
    using Offer = std::shared_ptr<GoalValue<T>>;
    static constexpr int NoGoal = -1;

    static inline Engine::Ref<MonoGoalManager> Instance;

    bool Active = true;
    std::vector<const T*> Goals;
    Engine::Event<MonoGoalManager&, GoalValue<T>&> OnGoalCompelted;

    static bool IsActive() { return Instance && Instance->Active; }
    static void SetActive(bool active) { Instance->Active = active; }

    /// The goal on offer, brought up to date; none when the chain has ended.
    static Offer GetActiveGoal()
    {
        Instance->Init();
        Instance->UpdateGoals();
        return Instance->GetActive();
    }

    static std::string GetGoalCaption(const T& goal)
    {
        return std::ranges::count(Instance->Goals, &goal) ? Instance->GetCaption(goal) : goal.Name();
    }

    /// Pays the goal on offer, if it is finished, and offers the next.
    static void ProcessNextGoal(GoalValue<T>& active)
    {
        MonoGoalManager& chain = *Instance;
        if (!active.Value.IsFinished || active.Id() != chain.ActiveGoal)
            return;
        chain.ProcessGoalRewards(active);
        chain.ActiveGoal = chain.MoveOn(active);
        chain.OnGoalCompelted(chain, active);
        chain.Save();
    }

    /// Back to the first goal.
    static void Reset()
    {
        for (const Offer& goal : Instance->ActiveGoals)
            goal->Reset();
        if (!Instance->ActiveGoals.empty())
            Instance->ActiveGoal = Instance->ActiveGoals.front()->Id();
    }

    /// The same, and its record is deleted.
    static void Clear()
    {
        Instance->Service().Delete(Instance->Key());
        Reset();
    }

    Offer GetActive() const { return FindGoal(ActiveGoals, ActiveGoal); }

    void UpdateGoals()
    {
        if (const Offer goal = GetActive(); goal && Active)
            goal->Update();
    }

    void Created() override
    {
        if (Instance)
            Engine::Destroy(&Instance->Owner());
        Instance = this;
        Engine::Scenes::SurviveScenes(Owner());
    }
    void FirstFrame() override { Init(); }
    void ApplicationPaused(bool paused) override
    {
        if (paused)
            ApplicationQuit();
    }
    void ApplicationQuit() override
    {
        if (loaded)
            Save();
    }

    void OnLoadSuccessful(GoalSystem record) override
    {
        ActiveGoal = record.ActiveGoalId;
        ActiveGoals = RestoreGoals(Goals, record.Data);
    }
    void OnLoadUnSuccessful() override
    {
        if (!Active)
            return;
        ActiveGoals = ResumeGoals(Goals);
        ActiveGoal = ActiveGoals.empty() ? NoGoal : ActiveGoals.front()->Id();
    }
    std::optional<GoalSystem> OnSave() override
    {
        if (!loaded)
            return {};
        return GoalSystem{ActiveGoal, GoalDataOf(ActiveGoals)};
    }

protected:
    virtual void ProcessGoalRewards(GoalValue<T>& goal) = 0;
    virtual std::string GetCaption(const T& goal) const { return goal.Name(); }

private:
    void Init()
    {
        if (loaded)
            return;
        ActiveGoals = ResumeGoals(Goals);
        Active = Active && !ActiveGoals.empty();
        Load();
        loaded = true;
    }

    /// The id of what follows: the next in the chain, else a recurring one, else none.
    int MoveOn(GoalValue<T>& finished)
    {
        const auto place = std::ranges::find(ActiveGoals, finished.Id(), &GoalValue<T>::Id);
        const auto next = place == ActiveGoals.end() ? ActiveGoals.begin() : std::next(place);
        if (next != ActiveGoals.end() && !(*next)->Value.IsFinished)
            return (*next)->Id();

        GoalValues<T> others = ActiveGoals;
        std::erase_if(others, [&](const Offer& goal) { return !goal->Goal->IsRecuring || goal.get() == &finished; });
        if (others.empty() && !finished.Goal->IsRecuring)
            return NoGoal;
        finished.Reset();
        return others.empty() ? finished.Id() : SelectRandom(others)->Id();
    }

    GoalValues<T> ActiveGoals;
    int ActiveGoal = NoGoal;
    bool loaded = false;

    BOOST_DESCRIBE_CLASS(MonoGoalManager, (GoalManagerBase), (Active, Goals), (), ())
};

}
