/*
 * Steps frames by hand and checks when coroutine tasks go on, end, fail and free their memory. A
 * task runs at once up to its first wait, and Frames::Step then resumes what is due. Forget lets a
 * task run without an owner, while RunOn ties it to a component and ends it when that is switched
 * off. Frames::Reset drops objects and waiting tasks together, which the fixture relies on between
 * tests.
 */
#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Tasks/TaskScope.h"
#include "Engine/Tasks/TaskSource.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

#include <thread>

#include <gtest/gtest.h>

using namespace Engine;

namespace
{

class Walker : public Component
{
public:
    // Static, because the test reads it after the component is gone.
    static inline std::vector<std::string> Log;
    int Steps = 0;
    Routine Own;

    Task<> Rest() { co_await NextFrame(); }

    Task<> DieHalfway()
    {
        co_await NextFrame();
        Destroy(&Owner());
        // Taken after Destroy and looked at two frames later, when it must be empty. The write to
        // Steps still goes through this, so the component's memory has to last until the task
        // ends.
        const Ref<Walker> self = this;
        co_await NextFrame();
        co_await NextFrame();
        Steps = 7;
        Log.push_back(self ? "alive" : "gone, with " + std::to_string(Steps));
    }

    Task<> Walk()
    {
        while (true)
        {
            Steps++;
            co_await NextFrame();
        }
    }

private:
    BOOST_DESCRIBE_CLASS(Walker, (Component), (), (), ())
};

ENGINE_TYPE(Walker);

class TaskTest : public testing::Test
{
protected:
    void SetUp() override { Walker::Log.clear(); }
    void TearDown() override { Frames::Reset(); }

    // A frame lasts 0.1 s, which is the measure for the delays below.
    static void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
            Frames::Step(0.1);
    }
};

}

TEST_F(TaskTest, AnObjectDestroyedInItsOwnFunctionKeepsItsMemoryToTheEnd)
{
    MakeObject("Walker").Add<Walker>().DieHalfway().Forget();
    Run(4);
    EXPECT_EQ(Walker::Log, std::vector<std::string>{"gone, with 7"});
}

TEST_F(TaskTest, AComponentThatKeepsItsRoutineIsFreedAllTheSame)
{
    Walker& rested = MakeObject("Walker").Add<Walker>();
    rested.Own = RunOn(rested, rested.Rest());
    Run(2);
    EXPECT_FALSE(rested.Own.IsRunning());
    Walker& walking = MakeObject("Walker").Add<Walker>();
    // The component holds a routine that works on the component and does not end by itself. Reset
    // has to free both despite this circle.
    walking.Own = RunOn(walking, walking.Walk());
    Frames::Reset(); // the leak check at the end of the process tells
}

TEST_F(TaskTest, ARestartDropsWhatWaits)
{
    Walker& walker = MakeObject("Walker").Add<Walker>();
    for (int i = 0; i < 100; i++)
        walker.Walk().Forget();
    TaskSource<> never;
    // The captures of a coroutine lambda live in the lambda, not in the coroutine, so it needs a
    // name that outlasts its task.
    const auto wait = [&]() -> Task<> { co_await never; };
    const auto waitForTheWaiter = [&]() -> Task<> { co_await wait(); };
    waitForTheWaiter().Forget();
    Run(2);
    // Just the walkers count, as they wait for a frame. The other two tasks wait for the source
    // and for each other.
    EXPECT_EQ(Tasks::Waiting(), 100);
    Frames::Reset();
    EXPECT_EQ(Tasks::Waiting(), 0);
}

TEST_F(TaskTest, ARoutineEndsWithItsComponentSwitchedOff)
{
    Walker& walker = MakeObject("Walker").Add<Walker>();
    const auto walk = [&]() -> Task<> { co_await walker.Walk(); };
    const Routine routine = RunOn(walker, walk());
    Run(2);
    // One step at the call and one in each of the two frames.
    EXPECT_EQ(walker.Steps, 3);
    walker.SetOn(false);
    EXPECT_FALSE(routine.IsRunning());
    Run(2);
    EXPECT_EQ(walker.Steps, 3);
}

TEST_F(TaskTest, AConditionMayStopTheRoutineThatWaitsForIt)
{
    Walker& walker = MakeObject("Walker").Add<Walker>();
    const auto wait = [&]() -> Task<> {
        // The condition ends its own routine while it is being evaluated, and reads walker once
        // more after that. What it captured must therefore outlast the call to SetOn.
        co_await WaitUntil([&] {
            walker.SetOn(false);
            return walker.Steps > 0;
        });
        walker.Steps = 5;
    };
    const Routine routine = RunOn(walker, wait());
    Run(2);
    EXPECT_FALSE(routine.IsRunning());
    EXPECT_EQ(walker.Steps, 0);
    EXPECT_EQ(Tasks::Waiting(), 0);
}

TEST_F(TaskTest, DelaysFollowTheirClocks)
{
    std::string order;
    // Takes a function instead of a finished wait, so that the wait begins inside the coroutine.
    const auto after = [&](auto wait, char name) -> Task<> {
        co_await wait();
        order += name;
    };
    Time::SetScale(2.0f);
    after([] { return WaitGame(1.0f); }, 'g').Forget(); // 0.5 s at double speed
    after([] { return WaitReal(0.3f); }, 'r').Forget();
    after([] { return WaitScaled(0.8f); }, 's').Forget(); // 0.4 s, whatever happens to the speed
    after([] { return WaitReal(0.0f); }, '0').Forget();
    EXPECT_EQ(order, "0");
    Run(3);
    // After 0.3 s real time, game time stands at 0.6 of 1.0. It halts at speed 0 while s reaches
    // its 0.4 s, and two more frames at double speed bring it to 1.0.
    EXPECT_EQ(order, "0r");
    Time::SetScale(0.0f);
    Run(3);
    EXPECT_EQ(order, "0rs");
    Time::SetScale(2.0f);
    Run(3);
    EXPECT_EQ(order, "0rsg");
}

TEST_F(TaskTest, CancellingEndsADelayInsideTheCall)
{
    CancelSource parent;
    CancelSource source(parent.Token());
    bool isOver = false;
    const auto wait = [&](CancelToken token) -> Task<> {
        // A cancelled delay returns normally, so isOver is set, and it is ThrowIfCancelled that
        // makes the task fail.
        co_await WaitGame(100.0f, token);
        isOver = true;
        token.ThrowIfCancelled();
    };
    Task<> task = wait(source.Token());
    // The source was made from the parent's token, so this cancels it too, and no frame is needed.
    parent.Cancel();
    EXPECT_TRUE(isOver);
    EXPECT_TRUE(task.HasFailed());
    const auto pass = [](Task<> inner) -> Task<> { co_await inner; };
    EXPECT_TRUE(pass(std::move(task)).HasFailed());
}

TEST_F(TaskTest, AllWaitsForEveryoneAndPassesTheFirstFailureOn)
{
    std::string order;
    const auto end = [&](int frames, bool fails) -> Task<> {
        for (int i = 0; i < frames; i++)
            co_await NextFrame();
        order += std::to_string(frames);
        if (fails)
            throw std::runtime_error("no");
    };
    const auto all = [&]() -> Task<> {
        std::vector<Task<>> tasks;
        // Fails two frames before the other task ends. The 3 must still come before the "no",
        // which shows that All waits for both before it throws.
        tasks.push_back(end(1, true));
        tasks.push_back(end(3, false));
        try
        {
            co_await All(std::move(tasks));
        }
        catch (const std::runtime_error& error)
        {
            order += error.what();
        }
    };
    all().Forget();
    Run(4);
    EXPECT_EQ(order, "13no");
}

TEST_F(TaskTest, AWaiterHearsOfATaskThatItsOwnerLetGo)
{
    // The use count tells whether the coroutine still exists, since its frame holds a copy of the
    // pointer.
    const auto kept = std::make_shared<int>(7);
    const auto read = [](std::shared_ptr<int> number) -> Task<int> {
        co_await NextFrame();
        co_return *number;
    };
    Task<int> task = read(kept);
    int heard = 0;
    const auto wait = [&]() -> Task<> { heard = co_await task; };
    wait().Forget();
    // Lets go of the task while wait is suspended on it. The coroutine has to live on until it has
    // handed over the 7.
    task = {};
    Run(2);
    EXPECT_EQ(heard, 7);
    EXPECT_EQ(kept.use_count(), 1) << "its memory is free again";
}

TEST_F(TaskTest, AWorkersResultArrivesOnTheMainThread)
{
    int result = 0;
    const auto compute = [&]() -> Task<> {
        const auto here = std::this_thread::get_id();
        // Gives 2 on another thread, and the 40 is added only if the coroutine goes on where it
        // began. The sum 42 therefore proves both.
        result = co_await OnWorkerFor([here] { return std::this_thread::get_id() == here ? 1 : 2; });
        result += std::this_thread::get_id() == here ? 40 : 0;
    };
    compute().Forget();
    Run(1);
    EXPECT_EQ(result, 42);
}

TEST(TaskScopeTest, AFailureIsLoggedThoughNobodyAsksTheScope)
{
    const auto fail = []() -> Task<> {
        // Puts the failure off until Run has returned.
        co_await NextFrame();
        throw std::runtime_error("too late");
    };
    // The count belongs to the whole process, so only its growth is compared.
    const int errors = Logger::Errors();
    TaskScope scope;
    scope.Run(fail());
    Frames::Step(0.1);
    Frames::Step(0.1);
    EXPECT_EQ(Logger::Errors(), errors + 1);
}
