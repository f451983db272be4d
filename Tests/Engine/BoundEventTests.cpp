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
        Sum += amount;
        if (amount < 0)
            throw std::runtime_error("negative");
    }
    int Sum = 0;

private:
    BOOST_DESCRIBE_CLASS(Counter, (Component), (Add), (), ())
};
ENGINE_TYPE(Counter);

class Control : public Component
{
public:
    BoundEvent<int> OnChange;

private:
    BOOST_DESCRIBE_CLASS(Control, (Component), (OnChange), (), ())
};
ENGINE_TYPE(Control);

}

TEST(BoundEvent, CopiesCallTheirOwnTargets)
{
    SceneObject& panel = MakeObject("Panel");
    Counter& counter = panel.Add<Counter>();
    Control& control = MakeObject("Control", &panel).Add<Control>();
    const Operation* add = TypeOf<Counter>().FindOperation("Add");
    control.OnChange.SetCalls({{&counter, add, nullptr}, {&counter, add, std::make_shared<int>(100)}});
    int heard = 0;
    control.OnChange.Add([&](int amount) { heard += amount + counter.Sum; });
    control.OnChange(3);
    EXPECT_EQ(counter.Sum, 103);
    EXPECT_EQ(heard, 106);

    SceneObject& copy = MakeCopy(panel);
    copy.SetActive(false);
    copy.GetBelow<Control>(Search::All)->OnChange(-4);
    EXPECT_EQ(copy.Get<Counter>()->Sum, -4 + 100);
    EXPECT_EQ(counter.Sum, 103);
    EXPECT_EQ(heard, 106);

    control.OnChange.Clear();
    Destroy(&counter);
    Frames::Step(0.0);
    control.OnChange(1);
    EXPECT_EQ(heard, 106);
    Frames::Reset();
}
