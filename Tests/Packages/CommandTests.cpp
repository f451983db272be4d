/*
 * Checks in which order a command processor runs what is registered under a category, and how
 * conditions and the event journal answer. Commands write their letter to a shared log when they
 * run and a tilde when they are destroyed; Process and End take that log and leave it empty, so a
 * test sees what a single call caused. A test command normally stays current until Finish is
 * called, which is how the tests hold a queue in place.
 */
#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Tasks/Waits.h"
#include "Packages/Commands/CommandProcessor.h"
#include "Packages/Commands/EventJournal.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/DependencyLocator.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Orlamet;
using testing::ElementsAre;

namespace
{

class Switch : public Condition
{
public:
    explicit Switch(bool isOn) : IsOn(isOn) {}
    bool IsTrue() override
    {
        Asked++;
        return IsOn;
    }

    bool IsOn;
    int Asked = 0;
};

std::string g_Ran;

/// Runs until the test ends it.
class TestCommand : public Command
{
public:
    TestCommand(char name, int priority, std::vector<HashString> categories, bool blocking = false)
        : Command(priority, std::move(categories), false, blocking), m_Name(name)
    {
    }
    ~TestCommand() override { g_Ran += '~'; }
    std::string CMDName() const override { return {m_Name}; }
    using Command::Finish;

    // Returning from here does not finish the command; a test calls Finish or lets Work do it.
    Engine::Task<> OnExecute() override
    {
        g_Ran += m_Name;
        if (Work)
            co_await Work();
    }

    std::function<Engine::Task<>()> Work;

private:
    char m_Name;
};

class CommandTest : public testing::Test
{
protected:
    CommandTest()
    {
        // Commands destroyed at the end of an earlier test leave their tildes behind.
        g_Ran.clear();
        m_Processor.RegisterDependencyLocator(m_Locator);
    }
    ~CommandTest() override { Engine::Frames::Reset(); }

    std::shared_ptr<TestCommand> Add(char name, int priority, std::vector<HashString> categories, bool blocking = false)
    {
        auto command = std::make_shared<TestCommand>(name, priority, std::move(categories), blocking);
        m_Processor.RegisterCommand(command, true);
        return command;
    }
    std::string Process(const char* category)
    {
        m_Processor.Process(category);
        return std::exchange(g_Ran, {});
    }
    static std::string End(TestCommand& command)
    {
        command.Finish();
        return std::exchange(g_Ran, {});
    }

    // Declared before the processor, so that it outlives the processor that was given it.
    DependencyLocator m_Locator{false};
    CommandProcessor m_Processor;
};

TEST_F(CommandTest, RunsOneAtATimeByPriority)
{
    const auto low = Add('l', 5, {"X"});
    const auto high = Add('h', 10, {"X", "Y"});
    const auto other = Add('o', 20, {"Y"});
    EXPECT_EQ(Process("X"), "h");
    // Priority orders what one Process call adds; o matters more than l but was queued later. h
    // belongs to Y too, yet it is running and is not queued again.
    EXPECT_EQ(Process("Y"), "") << "o waits behind l";
    EXPECT_EQ(End(*high), "l");
    EXPECT_EQ(End(*high), "") << "a second end is nobody's";
    EXPECT_EQ(End(*low), "o");
    EXPECT_EQ(End(*other), "");
    EXPECT_EQ(Process("X") + Process("Y"), "") << "none was repeatable";
}

TEST_F(CommandTest, ABlockingOneDropsWhatWaits)
{
    const auto blocking = Add('b', 10, {"X"}, true);
    const auto waiting = Add('w', 5, {"X"});
    EXPECT_EQ(Process("X"), "b");
    EXPECT_EQ(End(*blocking), "");
    // Dropped means out of the queue, not out of the registry: w can be called up again, while b
    // has finished and is gone.
    EXPECT_EQ(Process("X"), "w");
    EXPECT_EQ(End(*waiting), "");
}

TEST_F(CommandTest, WhoeverHearsOfADroppedQueueCanFillItAnew)
{
    const auto first = Add('f', 10, {"X"}, true);
    const auto last = Add('l', 5, {"X"});
    EXPECT_EQ(Process("X"), "f");
    const auto late = Add('m', 7, {"X"});
    // The handler calls Process from inside Finish, so the queue has to be ready for new entries
    // by the time the signal goes out.
    m_Processor.OnQueueDropped.Add([this] { m_Processor.Process("X"); });
    EXPECT_EQ(End(*first), "m") << "it matters more than what came before";
    EXPECT_EQ(End(*late), "l");
}

TEST_F(CommandTest, ARepeatableOneIsNeverQueuedTwice)
{
    const auto repeated = Add('r', 1, {"X"});
    repeated->WithIsRepeatable(true);
    EXPECT_EQ(Process("X") + Process("X"), "r");
    EXPECT_EQ(End(*repeated), "");
    EXPECT_EQ(Process("X"), "r");
}

TEST_F(CommandTest, ConditionsDecideWhenItsTurnComes)
{
    const auto condition = std::make_shared<Switch>(true);
    const auto disposed = std::make_shared<Switch>(true);
    // No pointer to d is kept here, so the processor's letting go of it destroys it and writes the
    // tilde.
    Add('d', 9, {"X"})->WithDisposeCondition(disposed);
    const auto first = Add('f', 5, {"X"});
    const auto second = Add('s', 1, {"X"});
    second->WithCondition(condition);

    EXPECT_EQ(Process("X"), "~f") << "d is gone without having run";
    // The condition was true when s was queued; what counts is its state when f ends. A refused s
    // stays registered.
    condition->IsOn = false;
    EXPECT_EQ(End(*first), "");
    condition->IsOn = true;
    EXPECT_EQ(Process("X"), "s");
}

TEST_F(CommandTest, WhoFailsKeepsNobodyWaiting)
{
    const auto faulty = Add('f', 5, {"X"}, true);
    const auto next = Add('n', 1, {"X"});
    const int errors = Engine::Logger::Errors();
    // Throws a frame later, when Process has already returned. Although f is blocking, its failure
    // does not drop the queue, and n follows.
    faulty->Work = []() -> Engine::Task<> {
        co_await Engine::NextFrame();
        throw std::runtime_error("on purpose");
    };
    EXPECT_EQ(Process("X"), "f");
    Engine::Frames::Step(0.1);
    Engine::Frames::Step(0.1);
    EXPECT_EQ(std::exchange(g_Ran, {}), "n");
    EXPECT_EQ(Engine::Logger::Errors(), errors + 1);
    EXPECT_EQ(End(*next), "");
    faulty->Work = nullptr;
    EXPECT_EQ(Process("X"), "f") << "it stayed registered";
}

TEST_F(CommandTest, ItMayFinishInsideItsWork)
{
    const auto first = Add('f', 5, {"X"});
    const auto second = Add('s', 1, {"X"});
    first->Work = [&]() -> Engine::Task<> {
        first->Finish();
        co_return;
    };
    EXPECT_EQ(Process("X"), "fs");
    m_Processor.Clear();
    EXPECT_EQ(End(*second), "") << "nobody waits for it any more";
}

TEST_F(CommandTest, TellsWhatItIs)
{
    const TestCommand command('t', 20, {"EnterMainScreen", "EnterMapScreen"}, true);
    // The text uses the name of the type, not CMDName, which would be t.
    EXPECT_EQ(command.ToString(), "TestCommand_P20_CEnterMainScreen,EnterMapScreen_RFalse_BTrue");
}

TEST(ConditionTest, JoinsOthers)
{
    const auto on = std::make_shared<Switch>(true), off = std::make_shared<Switch>(false);
    EXPECT_TRUE(ANDCondition().IsTrue());
    EXPECT_FALSE(ORCondition().IsTrue());
    EXPECT_FALSE(ANDCondition(off, on).IsTrue());
    EXPECT_TRUE(ORCondition(off, on).IsTrue());
    // AND stopped at off without asking on, so the single question came from OR.
    EXPECT_EQ(on->Asked, 1);

    std::vector<ConditionInfo> status;
    ANDCondition(on, off).GetStatus(status);
    ASSERT_EQ(status.size(), 1u);
    EXPECT_EQ(status[0].Name, "ANDCondition");
    ASSERT_EQ(status[0].Childs.size(), 2u);
    EXPECT_TRUE(status[0].Childs[0].Name == "Switch" && status[0].Childs[0].Status && !status[0].Childs[1].Status);
}

TEST(EventJournalTest, FindsTheConsole)
{
    std::vector<EventJournal*> known;
    Messages::Subscribe(EventJournal::CHANNEL_JOURNAL_CONNECT,
                        [&](EventJournal& journal) { known.push_back(&journal); });
    {
        EventJournal journal;
        Messages::Publish(EventJournal::CHANNEL_JOURNAL_REQUEST_CONNECT);
        // The journal announces itself when it is made and again when asked, hence twice.
        EXPECT_THAT(known, ElementsAre(&journal, &journal));
    }
    // The journal is gone and must no longer answer. The subscription refers to a local list, so
    // it is cleared before that list goes.
    Messages::Publish(EventJournal::CHANNEL_JOURNAL_REQUEST_CONNECT);
    EXPECT_EQ(known.size(), 2u);
    Messages::ClearAll();
}

}
