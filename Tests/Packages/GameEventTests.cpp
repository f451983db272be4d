/*
 * Checks who hears an event and in which order, that a runtime set keeps its changes apart from
 * its authored list, and how a singleton component is found, kept and replaced. The singleton test
 * relies on global frame state and resets it at the end for the tests that follow.
 */
#include <gmock/gmock.h>

#include "Engine/Types/Describe.h"
#include "Packages/GameEvents/GameEvent.h"
#include "Packages/GameEvents/RuntimeSet.h"
#include "Packages/Services/Singleton.h"

using namespace Engine;
using namespace Orlamet;

namespace
{

struct Alarm : GameEvent<Alarm, int>
{
};

struct Sentry
{
    std::string Name;
    std::string& Heard;
    const Alarm* Leaves = nullptr;

    void Hear(const int&)
    {
        Heard += Name;
        // Unsubscribes from within its own call, so the event's list changes while it is being
        // walked.
        if (Leaves)
            *Leaves -= {this, &Sentry::Hear};
    }
};

class Bell : public SingletonMono<Bell>
{
    BOOST_DESCRIBE_CLASS(Bell, (Component), (), (), ())
};
ENGINE_TYPE(Bell);

}

TEST(GameEventTest, CallsTheLatestFirstAndEachOnce)
{
    const Alarm alarm;
    std::string heard;
    Sentry a{"a", heard}, b{"b", heard, &alarm}, c{"c", heard};
    for (Sentry* guard : {&a, &b, &c, &a})
        alarm += {guard, &Sentry::Hear};
    alarm.Invoke(1);
    alarm.Invoke(2);
    // The first call gives "cba" and the second "ca", as b has left. Adding a again neither
    // doubles it nor moves it to the front, and b's leaving does not make the event skip a.
    EXPECT_EQ(heard, "cbaca");
}

TEST(RuntimeSetTest, LeavesWhatDesignersWrote)
{
    RuntimeSet<int> set;
    set.Objects = {1, 2};
    set.Add(3);
    set.Add(3);
    // The second 3 is ignored, and removing 1 affects the working copy alone.
    set.Remove(1);
    EXPECT_THAT(set.Get(), testing::ElementsAre(2, 3));
    EXPECT_THAT(set.Objects, testing::ElementsAre(1, 2));
}

TEST(SingletonTest, FindsItsComponentAndMakesNoneWhileEnding)
{
    const Ref<Bell> bell = &MakeObject("Tower").Add<Bell>();
    EXPECT_EQ(Bell::Instance(), bell.Get());
    Scenes::ReplaceByEmpty("Next");
    Frames::Step(0.1);
    EXPECT_TRUE(Bell::IsInstanceValid());
    Destroy(&bell->Owner());
    Frames::Step(0.1);
    // Once the instance has been destroyed, asking for it does not create another. After the
    // reset, the same call makes a new one.
    EXPECT_EQ(Bell::Instance(), nullptr);
    Frames::Reset();
    EXPECT_THAT(Bell::Instance()->Owner().Name, testing::EndsWith("Bell (Singleton)"));
    Frames::Reset();
}
