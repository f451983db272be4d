/*
 * Checks the sums made for armies outside a battle: how added stacks join and are capped, what an
 * army is worth by its unit costs, and how the healing time and cost of a unit shrink in large
 * stacks. Cards, templates and rarities are plain locals, and the cost and healing tables refer to
 * them by pointer.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Types/Json.h"
#include "Game/Battle/Units/Armies.h"
#include "Game/Cards/Units/UnitConfigurations.h"

using testing::ElementsAre;

namespace Vardun
{

namespace
{

template <class Army>
std::vector<int> Counts(const Army& army)
{
    std::vector<int> counts;
    for (const auto& stack : army)
        counts.push_back(stack->Count);
    return counts;
}

}

TEST(Armies, StacksOfOneKindJoin)
{
    UnitDefinition definition;
    UnitCard card;
    // Another Id makes the archers a kind of their own. Pikemen and veterans share one card, so
    // they join in spite of their levels 1 and 5.
    struct : UnitCard
    {
        int Id() const override { return 2; }
    } otherCard;
    const auto pikemen = std::make_shared<VardunUnitTemplate>(definition, card, 1);
    const auto veterans = std::make_shared<VardunUnitTemplate>(definition, card, 5);
    const auto archers = std::make_shared<VardunUnitTemplate>(definition, otherCard, 1);
    const auto stackOf = [](const auto& kind, int count, int most) {
        auto stack = std::make_shared<CardUnitStack>(kind, count);
        stack->MaxCount = most;
        return stack;
    };
    UnitCardArmy army;
    army.AddStack(stackOf(pikemen, 5, 20));
    army.AddStack(stackOf(veterans, 3, 6));
    army.AddStack(stackOf(archers, 2, 6));
    // 5 + 3 = 8 is cut to 6, the limit of the stack just added, although the first one allowed 20.
    EXPECT_THAT(Counts(army), ElementsAre(6, 2));
    // 6 - 10 stops at 0, and the empty stack keeps its place until RemoveDead.
    army.AddStack(stackOf(pikemen, -10, 6));
    EXPECT_THAT(Counts(army), ElementsAre(0, 2));

    const UnitCardArmy copy = army.Clone();
    army.RemoveDead();
    EXPECT_THAT(Counts(army), ElementsAre(2));
    army.Remove(*archers);
    // Removing a kind that is no longer there changes nothing.
    army.Remove(*archers);
    EXPECT_THAT(Counts(army), ElementsAre());
    EXPECT_THAT(Counts(copy), ElementsAre(0, 2));
}

TEST(Armies, ArePricedByTheUnit)
{
    UnitTemplate pikeman;
    UnitTemplate griffin;
    UnitTemplate stranger;
    pikeman.SetName("Pikeman");
    griffin.SetName("Griffin");
    UnitCosts costs;
    costs.Costs = {{&pikeman, 2.5f}, {&griffin, 40.0f}};
    UnitArmy army;
    army.AddStack(std::make_shared<UnitStack>(pikeman, 10));
    army.AddStack(std::make_shared<UnitStack>(griffin, 2));
    army.AddStack(std::make_shared<UnitStack>(stranger, 99));
    army.AddStack(std::make_shared<UnitStack>(pikeman, 2));
    // 12 * 2.5 + 2 * 40 = 110; the 99 units without a cost add nothing.
    EXPECT_EQ(army.GetArmyPower(costs), 110.0f);
}

TEST(Armies, HealByRarity)
{
    GameCardRarity common;
    common.Value = 1;
    UnitConfigurations configurations;
    configurations.HealingTimes = {{&common, Engine::TimeSpan::FromSeconds(90.9)}};
    configurations.HealingCosts = {{&common, 1.5f}};
    UnitTemplate pikeman;
    pikeman.Tier = 1;
    // The fraction of the 90.9 seconds is dropped.
    EXPECT_EQ(configurations.GetHealTime(pikeman), 90);
    EXPECT_EQ(configurations.GetHealCost(pikeman), 1.5f);
    configurations.LongestStackHealing = Engine::TimeSpan(0, 30, 0);
    configurations.HighestStackCost = 60.0f;
    // The result is still the time for one unit, cut so that the whole stack stays within 30
    // minutes: 20 * 90 s = 1800 s just fits, while 18,000 units get 1800 / 18,000 = 0.1 s each.
    EXPECT_EQ(configurations.GetHealTime(pikeman, 20), Engine::TimeSpan(0, 0, 90));
    EXPECT_EQ(configurations.GetHealTime(pikeman, 18'000), Engine::TimeSpan::FromSeconds(0.1));
    EXPECT_EQ(configurations.GetHealCost(pikeman, 40), 1.5f);
    // 120 * 1.5 = 180 would exceed 60, so a unit costs 60 / 120 = 0.5.
    EXPECT_EQ(configurations.GetHealCost(pikeman, 120), 0.5f);
    pikeman.Tier = 2;
    EXPECT_THROW(configurations.GetHealTime(pikeman), std::out_of_range);
}

}
