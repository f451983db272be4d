/*
 * Checks that the event of a copied object calls the copy's own component, while a listener added
 * in code stays with the first event.
 */
#include "Engine/Events/BoundEvent.h"

#include <gtest/gtest.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

using namespace Engine;

namespace
{

class Counter : public Component
{
public:
    void Add(int amount)
    {
        // Added before the throw, so a negative amount counts although the call fails.
        Sum += amount;
        if (amount < 0)
            throw std::runtime_error("negative");
    }
    int Sum = 0;

private:
    BOOST_DESCRIBE_CLASS(Counter, (Component), (Add), (), ())
};
ENGINE_TYPE(Counter);

class Dial : public Component
{
public:
    BoundEvent<int> OnChange;

private:
    BOOST_DESCRIBE_CLASS(Dial, (Component), (OnChange), (), ())
};
ENGINE_TYPE(Dial);

}

TEST(BoundEvent, CopiesCallTheirOwnTargets)
{
    SceneObject& panel = MakeObject("Panel");
    Counter& counter = panel.Add<Counter>();
    Dial& dial = MakeObject("Dial", &panel).Add<Dial>();
    const Operation* add = TypeOf<Counter>().FindOperation("Add");
    // The null argument passes on the event's value, the other is fixed: 3 + 100 = 103. The
    // listener hears 3 + 103, so it runs after both calls.
    dial.OnChange.SetCalls({{&counter, add, nullptr}, {&counter, add, std::make_shared<int>(100)}});
    int heard = 0;
    dial.OnChange.Add([&](int amount) { heard += amount + counter.Sum; });
    dial.OnChange(3);
    EXPECT_EQ(counter.Sum, 103);
    EXPECT_EQ(heard, 106);

    SceneObject& copy = MakeCopy(panel);
    copy.SetActive(false);
    // The first call throws, yet the second must still add its 100.
    copy.GetBelow<Dial>(Search::All)->OnChange(-4);
    EXPECT_EQ(copy.Get<Counter>()->Sum, -4 + 100);
    EXPECT_EQ(counter.Sum, 103);
    EXPECT_EQ(heard, 106);

    // The listener reads `counter`, so it has to go before the counter does.
    dial.OnChange.Clear();
    Destroy(&counter);
    Frames::Step(0.0);
    dial.OnChange(1);
    EXPECT_EQ(heard, 106);
    Frames::Reset();
}
