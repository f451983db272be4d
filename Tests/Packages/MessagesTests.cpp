/*
 * Tests the signal with its lasting and its one-time listeners, the message bus with its named
 * channels, and the string hash. Small listeners append their name and the value to a log, so that
 * the order of calls can be compared as text, such as "a1 b1 ". Several cases change the lists, or
 * throw, in the middle of a dispatch.
 */
#include "Engine/Objects/Frames.h"
#include "Packages/Messages/Messages.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Orlamet;

namespace
{

/// Writes down what reaches it, and may do something in the middle of a dispatch.
class Listener
{
public:
    Listener(std::string& log, char name) : m_Log(log), m_Name(name) {}

    void Hear(int value)
    {
        m_Log += m_Name + std::to_string(value) + ' ';
        // The action is taken out before it runs, so it happens once even if it throws or leads
        // back here.
        if (const auto action = std::exchange(Action, {}))
            action();
    }

    std::function<void()> Action;

private:
    std::string& m_Log;
    char m_Name;
};

class SignalTest : public testing::Test
{
protected:
    std::string Dispatched()
    {
        m_Log.clear();
        m_Signal.Dispatch(1);
        return m_Log;
    }

    std::string m_Log;
    Signal<int> m_Signal;
    Listener m_A{m_Log, 'a'}, m_B{m_Log, 'b'}, m_C{m_Log, 'c'};
};

TEST_F(SignalTest, CallsThoseThatStayThenThoseOfOnce)
{
    EXPECT_EQ(Dispatched(), "");
    m_Signal.AddOnce(&m_B, &Listener::Hear);
    m_Signal.AddOnce(&m_B, &Listener::Hear);
    m_Signal.AddListener(&m_A, &Listener::Hear);
    m_Signal.AddListener(&m_A, &Listener::Hear);
    m_Signal.AddListener(&m_B, &Listener::Hear);
    // Removing the lasting entry of b leaves its entry for once, which still gives the b1 below.
    m_Signal.RemoveListener(&m_B, &Listener::Hear);
    EXPECT_EQ(Dispatched(), "a1 b1 ");
    EXPECT_EQ(Dispatched(), "a1 ");
    m_Signal.DispatchRemoveAll(2);
    EXPECT_EQ(Dispatched(), "");
}

TEST_F(SignalTest, ListenersMayChangeTheListsWhileTheyAreCalled)
{
    m_Signal.AddListener(&m_A, &Listener::Hear);
    m_Signal.AddListener(&m_B, &Listener::Hear);
    // Lasting listeners are called from the list as it was at the start: b is still heard although
    // a removed it, and c is not heard among them. Those for once are gathered afterwards, so c1
    // comes from AddOnce.
    m_A.Action = [this] {
        m_Signal.RemoveListener(&m_B, &Listener::Hear);
        m_Signal.AddListener(&m_C, &Listener::Hear);
        m_Signal.AddOnce(&m_C, &Listener::Hear);
    };
    m_C.Action = [this] { m_Signal.AddOnce(&m_A, &Listener::Hear); };
    EXPECT_EQ(Dispatched(), "a1 b1 c1 ") << "c was added for once before those of once were called";
    // In the first round c added a for once while those of once were already being called, too
    // late to be heard; that call closes this round.
    EXPECT_EQ(Dispatched(), "a1 c1 a1 ");
    EXPECT_EQ(Dispatched(), "a1 c1 ");
}

TEST_F(SignalTest, AnErrorReachesThePublisher)
{
    m_Signal.AddListener(&m_A, &Listener::Hear);
    m_Signal.AddListener(&m_B, &Listener::Hear);
    m_Signal.AddOnce(&m_C, &Listener::Hear);
    m_A.Action = [] { throw std::runtime_error("on purpose"); };
    EXPECT_THROW(m_Signal.Dispatch(1), std::runtime_error);
    EXPECT_EQ(m_Log, "a1 ");
    // The error ended the first dispatch before c's turn, so its single call is still due.
    EXPECT_EQ(Dispatched(), "a1 b1 c1 ");
}

TEST(MessagesTest, OneNameIsOneChannel)
{
    std::string log;
    Listener listener(log, 'a');
    const MessageChannel<int> channel("CHANNEL"), same("CHANNEL");
    const MessageChannel<> plain("CHANNEL");
    EXPECT_EQ(channel, plain);

    Messages::Publish(channel, 1);
    Messages::Subscribe(channel, &listener, &Listener::Hear);
    // The name already belongs to listeners of an int, so this one without a value is not heard,
    // not even by Publish(plain).
    Messages::Subscribe(plain, [&] { log += "wrong kind "; });
    Messages::Publish(same, 2);
    Messages::Publish(plain);
    EXPECT_EQ(log, "a2 ");

    Messages::Unsubscribe(plain, [] {});
    Messages::Unsubscribe(same, &listener, &Listener::Hear);
    Messages::Publish(channel, 3);
    EXPECT_EQ(log, "a2 ");
}

TEST(MessagesTest, ARestartEmptiesTheBus)
{
    std::string log;
    Listener listener(log, 'a');
    // The channel object outlives the restart, but its subscriptions must not: 1 goes unheard, and
    // a new subscription works.
    static const MessageChannel<int> Channel("RESTARTED");
    Messages::Subscribe(Channel, &listener, &Listener::Hear);
    Engine::Frames::Reset();
    Messages::Publish(Channel, 1);
    Messages::Subscribe(Channel, &listener, &Listener::Hear);
    Messages::Publish(Channel, 2);
    EXPECT_EQ(log, "a2 ");
    // The listener is local, so the bus must not keep it after the test.
    Messages::ClearAll();
}

TEST(HashStringTest, NeverChanges)
{
    EXPECT_EQ(HashString("").GetHashCode(), 757602046);
    EXPECT_EQ(HashString("a").GetHashCode(), -842352707);
    EXPECT_EQ(HashString("abc").GetHashCode(), -320589142);
    EXPECT_EQ(HashString("abc"), HashString("abc"));
}

}
