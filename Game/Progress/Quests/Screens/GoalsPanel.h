#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Quests/Screens/DailyGoalPrefab.h"

namespace Vardun
{

class IBattleProgressService;
class IVardunRewardService;

/// A row for each goal of a list, with the rewards of the player's present arena. Its screen initialises and starts it.
class GoalsPanel : public Engine::Component
{
public:
    Engine::Event<Quest&> OnGoalClaim;

    void Initialize(IVardunGameContext& context);
    /// Makes the rows.
    virtual void OnStart();
    virtual void Refresh();

protected:
    virtual const Orlamet::GoalValues<VardunGoal>& GetGoals() const = 0;
    virtual void CreateGoals();
    virtual void ClaimGoal(Quest& goal) { OnGoalClaim(goal); }

    void CreateGoal(const Quest& goal, Engine::SceneObject& parent);
    void AddRow(DailyGoalPrefab& row);

    std::vector<Engine::Ref<DailyGoalPrefab>> Goals; // in the order of the goals

private:
    Engine::Ref<DailyGoalPrefab> GoalPrefab;

    IVardunRewardService* m_RewardService = nullptr;
    IBattleProgressService* m_PlayerProgress = nullptr;

    BOOST_DESCRIBE_CLASS(GoalsPanel, (Engine::Component), (), (), (GoalPrefab))
};

}
