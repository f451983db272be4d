/*
 * Plays several goal managers against a clock moved by hand and a counter of deeds shared by all
 * goals. A goal takes the count at its first update as its start and finishes when enough deeds
 * have been added since, so tests update once before they raise the counter. The managers differ
 * in what follows: a new period, the next goal of a chain, a replacement from a pool or a daily
 * restart. They store under the same key, which lets a test plant saved data for a manager to
 * load.
 */
#include <gmock/gmock.h>

#include "Engine/Types/Json.h"
#include "Packages/Goals/DailyGoalsManager.h"
#include "Packages/Goals/MonoGoalManager.h"
#include "Packages/Goals/MultipleGoalManager.h"
#include "Packages/Goals/TimedGoalSystem.h"
#include "Tests/Packages/TimedRun.h"
#include "Tests/TestFolder.h"

using namespace Orlamet;
using Engine::DateTime;
using Engine::TimeSpan;
using testing::ElementsAre;

namespace
{

struct DeedsCondition final : GoalCondition
{
    int GetGoalConditionValue() const override { return Count; }
    // Starts above the three deeds a goal wants. A goal that compared the total instead of the
    // increase would be finished at once.
    int Count = 10;
};

struct TimedGoals final : TimedGoalSystem<IGameContext, Goal>
{
    using TimedGoalSystem::TimedGoalSystem;
    std::string Key() const override { return "Goals"; }
};

struct RotatingGoals final : MultipleGoalManager<Goal>
{
    std::string Key() const override { return "Goals"; }
};

struct GoalsOfADay final : DailyGoalsManager<Goal>
{
    std::string Key() const override { return "Goals"; }
};

struct GoalChain final : MonoGoalManager<Goal>
{
    std::string Key() const override { return "Goals"; }
    IGameContext& GameContext() override { return *Context; }
    // Notes the ids in order of payment, so a reward paid twice or out of turn shows up.
    void ProcessGoalRewards(GoalValue<Goal>& goal) override { Paid.push_back(goal.Id()); }

    IGameContext* Context = nullptr;
    std::vector<int> Paid;
};

/// Five goals with the ids 1 to 5; each wants three deeds more.
class GoalTest : public testing::Test
{
protected:
    GoalTest()
    {
        for (int index = 0; index < std::ssize(m_Goals); index++)
        {
            Goal& goal = m_Goals[index];
            // The id is set through JSON, under the name of its stored field.
            Engine::Json::ReadInto(R"({"m_Id":)" + std::to_string(index + 1) + "}", goal);
            goal.Condition = &m_Deeds;
            goal.ValueToAchieve = 3;
            goal.IsIntervalContition = true;
        }
    }

    std::vector<const Goal*> Goals(std::initializer_list<int> ids) const
    {
        std::vector<const Goal*> goals;
        for (const int id : ids)
            goals.push_back(&m_Goals[id - 1]);
        return goals;
    }

    static std::set<int> Ids(const GoalValues<Goal>& goals)
    {
        // A set hides the order in which goals were drawn and folds duplicates, so a goal active
        // twice makes the result smaller than expected.
        std::set<int> ids;
        for (const auto& goal : goals)
            ids.insert(goal->Id());
        return ids;
    }

    void Finish(GoalValue<Goal>& goal)
    {
        // The first update fixes the starting count, say 10. Three more deeds make 13, and the
        // second update sees the wanted increase. The counter is shared, so other goals under way
        // gain from it too.
        goal.Update();
        m_Deeds.Count += 3;
        goal.Update();
    }

    void Start(RotatingGoals& manager, TimedRun& run, std::initializer_list<int> pool)
    {
        // Pool and interval are set first because the manager is initialised and started with
        // them.
        manager.Goals = Goals(pool);
        manager.RefreshQuestTimer = TimeSpan::FromHours(2);
        manager.Initialize(run);
        manager.OnStart();
    }

    Engine::TestFolder m_Folder;
    HandClock m_Clock;
    DeedsCondition m_Deeds;
    std::array<Goal, 5> m_Goals;
};

}

TEST_F(GoalTest, APeriodEndsWhenAllIsClaimedAndItsTimeIsOver)
{
    TimedGoalsSettings<Goal> settings;
    settings.GoalResetInterval = TimeSpan::FromHours(20);
    settings.Goals = Goals({1, 2});
    TimedRun run(m_Clock);
    TimedGoals system(settings);
    int resets = 0;
    system.OnGoalsReset.Add([&](auto&) { resets++; });
    system.Initialize(run);
    system.OnStart();
    const auto pass = [&](double hours) {
        m_Clock.Move(TimeSpan::FromHours(hours));
        system.OnUpdate();
    };
    const auto claimAll = [&] {
        for (const auto& goal : system.ActiveGoals())
        {
            Finish(*goal);
            EXPECT_TRUE(system.ClaimGoal(*goal));
            // A second claim of the same goal must be turned down.
            EXPECT_FALSE(system.ClaimGoal(*goal));
        }
    };

    pass(0);
    EXPECT_FALSE(system.ClaimGoal(*system.ActiveGoals()[0]));
    m_Deeds.Count += 3;
    // A thousand hours are far beyond the interval of twenty, but unclaimed goals hold the period
    // open. After both are claimed, the next update resets at once because the time is already
    // over.
    pass(1000);
    EXPECT_EQ(system.ClaimableCount(), 2) << "what is finished waits for ever";
    claimAll();
    pass(0);
    EXPECT_EQ(resets, 1);
    EXPECT_EQ(system.ActiveGoals()[0]->Value.Value, 0);
    claimAll();
    // Exactly twenty hours after the reset the period still stands; it takes a little more to end
    // it.
    pass(20);
    EXPECT_EQ(resets, 1);
    pass(0.01);
    EXPECT_EQ(resets, 2);
}

TEST_F(GoalTest, AChainOffersOneAfterTheOtherAndThenWhatRecurs)
{
    for (const bool recurs : {false, true})
    {
        m_Goals[2].IsRecuring = recurs;
        GoalChain chain;
        TimedRun run(m_Clock);
        chain.Goals = Goals({1, 2, 3});
        chain.Context = &run;
        chain.RegisterToManager(run.Manager);
        // The static calls below work on this pointer. It is cleared at the end of the round
        // because the chain is a local object.
        GoalChain::Instance = &chain;

        // The goal is not finished yet, so nothing may be paid and the chain stays where it is.
        GoalChain::ProcessNextGoal(*GoalChain::GetActiveGoal());
        EXPECT_THAT(chain.Paid, ElementsAre());
        for (int step = 0; step < 3; step++)
        {
            const auto goal = GoalChain::GetActiveGoal();
            Finish(*goal);
            GoalChain::ProcessNextGoal(*goal);
            // Handing in the same goal twice must neither pay again nor skip the next one.
            GoalChain::ProcessNextGoal(*goal);
        }
        EXPECT_THAT(chain.Paid, ElementsAre(1, 2, 3));
        const auto next = GoalChain::GetActiveGoal();
        // After the last goal a chain with a recurring one offers it afresh, here goal 3 with its
        // progress cleared; without one it offers nothing.
        EXPECT_EQ(next && next->Id() == 3 && !next->Value.IsFinished, recurs);
        EXPECT_EQ(!next, !recurs);

        GoalChain::Clear();
        EXPECT_EQ(GoalChain::GetActiveGoal()->Id(), 1);
        GoalChain::Instance = nullptr;
    }
}

TEST_F(GoalTest, OneClaimedGoalIsReplacedInEachInterval)
{
    RotatingGoals manager;
    TimedRun run(m_Clock);
    Start(manager, run, {1, 2, 3, 4, 5});
    int added = 0;
    manager.OnGoalAdded.Add([&](auto&, auto&) { added++; });
    for (const auto& goal : manager.ActiveGoals())
    {
        Finish(*goal);
        EXPECT_TRUE(manager.ClaimGoal(*goal));
    }
    // Three hours hold one full interval of two, so one claimed goal is replaced although all
    // three are claimed. The next refresh uses the last spare of the five, after which the timer
    // has nothing left to do and stops.
    run.Refresh(m_Clock, TimeSpan::FromHours(3));
    EXPECT_EQ(added, 1);
    run.Refresh(m_Clock, TimeSpan::FromHours(3.5));
    EXPECT_EQ(added, 2) << "the pool has no third";
    EXPECT_EQ(Ids(manager.ActiveGoals()).size(), 3u);
    EXPECT_FALSE(manager.IsClaimed(*manager.GetActive(2)));
    EXPECT_FALSE(manager.GetTimer().Running());
}

TEST_F(GoalTest, GoalsThatAreMissingAfterALoadAreOthersAndGoOn)
{
    // The first save lacks one goal of the pool, and the second names one that the pool does not
    // hold. Both must end with goals 1, 2 and 3. Ten rounds make it likelier to notice a pick that
    // goes wrong only now and then.
    for (const std::vector<GoalData>& saved : {std::vector<GoalData>{{.Id = 1}, {.Id = 2}}, {{.Id = 5}}})
        for (int draw = 0; draw < 10; draw++)
        {
            PlayerPrefsPersistenceService::Shared().SaveData("Goals", GoalSystem{.Data = saved});
            RotatingGoals manager;
            TimedRun run(m_Clock);
            Start(manager, run, {1, 2, 3});
            EXPECT_THAT(Ids(manager.ActiveGoals()), ElementsAre(1, 2, 3));
            // This update sets the starting count, so the single deed after it must show as a
            // progress of 1.
            manager.OnUpdate();
            m_Deeds.Count++;
            manager.OnUpdate();
            EXPECT_EQ(manager.GetActive(2)->Value.Value, 1);
        }
}

TEST_F(GoalTest, DailyGoalsBeginAnewAtTheirHour)
{
    GoalsOfADay manager;
    TimedRun run(m_Clock);
    manager.DailyGoals = Goals({1, 2});
    // The hour of reset passed an hour ago, so the next one is 24 - 1 = 23 hours away.
    manager.ResetTime = DateTime::Now() - TimeSpan::FromHours(1);
    manager.Initialize(run);
    manager.OnStart();
    EXPECT_NEAR(manager.GetReamining().TotalHours(), 23.0, 0.1);
    GoalValue<Goal>& goal = *manager.ActiveGoals()[0];
    Finish(goal);
    // After 22 hours one hour is left and the goal keeps its state. Two more pass the reset, which
    // clears it although it was never claimed, and the reference still leads to the same goal.
    run.Refresh(m_Clock, TimeSpan::FromHours(22));
    EXPECT_TRUE(goal.Value.IsFinished);
    run.Refresh(m_Clock, TimeSpan::FromHours(2));
    EXPECT_FALSE(goal.Value.IsFinished);
    EXPECT_TRUE(manager.GetTimer().Running());
}
