/*
 * Asks conditions about a map before the player has been there, once he stands on it, and after he
 * has used up an object.
 */
#include "Game/Map/State/MapConditions.h"
#include "Tests/Game/Map/YardTest.h"

using namespace Vardun;

namespace
{

using MapRoadTest = YardTest;

bool Holds(Orlamet::Condition&& condition)
{
    condition.SetContexts(Playing::Services());
    return condition.IsTrue();
}

}

// On an unseen map "used up" and "not used up" are both false, so neither may be written as the
// negation of the other.
TEST_F(MapRoadTest, ConditionsKnowOnlyMapsThatThePlayerHasSeen)
{
    constexpr int Woodpile = 1;
    const auto isUsedUp = [](bool expected) { return Holds(MapObjectExhaustedCondition(1, Woodpile, expected)); };
    const auto hasBeenOn = [](int map) { return Holds(MapRankReached(Settings(map).MapRank)); };
    EXPECT_FALSE(isUsedUp(true) || isUsedUp(false) || hasBeenOn(1));

    Game.Tap("Right/Explore");
    Game.WaitFor("MapScreen");
    Game.Pass(1.0);
    EXPECT_TRUE(hasBeenOn(1) && isUsedUp(false));
    EXPECT_FALSE(hasBeenOn(2) || isUsedUp(true) || Holds(MapRankReached(99)));

    Use(Woodpile);
    EXPECT_TRUE(isUsedUp(true));
    EXPECT_FALSE(isUsedUp(false));
}
