/*
 * Checks which points and shapes a collider covers, which collider FrontAt picks, and when a
 * trigger reports a visitor. MakeBox builds an object with a square collider, and the tests then
 * move, turn or destroy it through its owner. Trap writes down the names it hears, which the
 * trigger test reads after stepping the frames.
 */
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics2D/Collider.h"
#include "Engine/Types/Describe.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace
{

class Trap : public Component, public IHearsTrigger
{
public:
    std::string Log;

    void TriggerEntered(Collider& entered) override { Log += entered.Owner().Name + ' '; }

private:
    BOOST_DESCRIBE_CLASS(Trap, (Component, IHearsTrigger), (), (), ())
};

ENGINE_TYPE(Trap);

class ColliderTest : public testing::Test
{
protected:
    void TearDown() override { Frames::Reset(); }

    static BoxCollider& MakeBox(const std::string& name, const glm::vec2& at, float size)
    {
        SceneObject& object = MakeObject(name);
        object.GetPlace().SetLocalPosition({at, 0.0f});
        auto& box = object.Add<BoxCollider>();
        box.SetSize(glm::vec2(size));
        return box;
    }
};

}

TEST_F(ColliderTest, ShapesHoldPointsWhereverTheyStand)
{
    BoxCollider& box = MakeBox("box", {10.0f, 0.0f}, 2.0f);
    // The box spans 9 to 11. Turned by 45 degrees, its corner reaches 10 + 1.41, so 11.3 comes in,
    // while the old corner point lies 1.27 from the centre, beyond the half side of 1.
    EXPECT_TRUE(box.Holds({10.9f, 0.9f}));
    EXPECT_FALSE(box.Holds({11.3f, 0.0f}));
    box.Owner().GetPlace().SetLocalTurn(45.0f);
    EXPECT_FALSE(box.Holds({10.9f, 0.9f}));
    EXPECT_TRUE(box.Holds({11.3f, 0.0f}));

    auto& corner = MakeObject("corner").Add<PolygonCollider>();
    corner.SetPoints({{0.0f, 0.0f}, {4.0f, 0.0f}, {4.0f, 1.0f}, {1.0f, 1.0f}, {1.0f, 4.0f}, {0.0f, 4.0f}});
    EXPECT_TRUE(corner.Holds({0.5f, 3.0f}));
    EXPECT_FALSE(corner.Holds({2.0f, 2.0f}));
    EXPECT_FALSE(corner.Touches(MakeBox("inside the bend", {2.5f, 2.5f}, 2.0f)));
    EXPECT_TRUE(corner.Touches(MakeBox("across", {3.0f, 0.5f}, 2.0f)));
    // This box spans -8 to 12 and holds the whole polygon, so they touch although no edges cross.
    EXPECT_TRUE(corner.Touches(MakeBox("around", {2.0f, 2.0f}, 20.0f)));
}

TEST_F(ColliderTest, TheNearestIsInFrontThenTheLastDrawn)
{
    BoxCollider& first = MakeBox("first", {0.0f, 0.0f}, 2.0f);
    BoxCollider& second = MakeBox("second", {0.0f, 0.0f}, 2.0f);
    EXPECT_EQ(Collider::FrontAt({0.0f, 0.0f}), &second);
    first.Owner().GetPlace().SetLocalPosition({0.0f, 0.0f, -1.0f});
    EXPECT_EQ(Collider::FrontAt({0.0f, 0.0f}), &first);
    first.Owner().Layer = 3;
    // The mask passes over the first box, now on layer 3, though it is nearer.
    EXPECT_EQ(Collider::FrontAt({0.0f, 0.0f}, 1u), &second);
    Destroy(&second.Owner());
    EXPECT_EQ(Collider::FrontAt({0.0f, 0.0f}, 1u), nullptr);
}

TEST_F(ColliderTest, ATriggerTellsOnceWhatEntersIt)
{
    BoxCollider& ground = MakeBox("trap", {0.0f, 0.0f}, 4.0f);
    ground.SetTrigger(true);
    Trap& trap = ground.Owner().Add<Trap>();
    Place& hero = MakeBox("hero", {9.0f, 0.0f}, 1.0f).Owner().GetPlace();
    const auto walkTo = [&](float x) {
        hero.SetLocalPosition({x, 0.0f, 0.0f});
        Frames::Step(0.1);
        Frames::Step(0.1);
        // Empties the log as it is read, so each call returns just what its own move has caused.
        return std::exchange(trap.Log, {});
    };
    EXPECT_EQ(walkTo(9.0f), "");
    EXPECT_EQ(walkTo(2.0f), "hero ");
    EXPECT_EQ(walkTo(1.0f), "");
    // Leaving is silent, but it lets the next visit count as a new one.
    EXPECT_EQ(walkTo(9.0f), "");
    EXPECT_EQ(walkTo(0.0f), "hero ");
}
