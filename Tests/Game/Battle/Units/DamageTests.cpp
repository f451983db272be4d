/*
 * Pins down the arithmetic of a fight: attack against defense, damage spread over a stack,
 * healing, random rolls and a hero's luck. UnitsCalculations works out a result and the unit then
 * applies it through Hit, so several tests check both halves. The expected numbers lean on the
 * defaults of the Battlefield helper, where a unit has 10 health and deals 1 damage unless told
 * otherwise.
 */
#include <gtest/gtest.h>

#include "Game/Battle/Heroes/BattleHero.h"
#include "Game/Battle/Units/Attacks/UnitsCalculations.h"
#include "Game/Battle/Units/Buffs/FightBuffs.h"
#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Battle/VardunPlayer.h"
#include "Tests/Game/Battle/Units/Battlefield.h"

using namespace Vardun;

TEST(DamageTest, BetterFightersDealMore)
{
    // Each point of attack above defense adds 0.5%, each point below takes 0.25%: 10 against 4
    // gives 1 + 6 * 0.005 = 1.03, and 4 against 10 gives 1 - 6 * 0.0025 = 0.985. The last two rows
    // meet the limits, 4 and 0.3.
    const struct
    {
        float Attack;
        float Defense;
        float Coefficient;
    } cases[] = {{10, 4, 1.03f}, {4, 10, 0.985f}, {7, 7, 1.0f}, {1000, 0, 4.0f}, {0, 1000, 0.3f}};
    for (const auto& [attack, defense, coefficient] : cases)
    {
        UnitStats attacker, defender;
        attacker.Attack = attack;
        defender.Defense = defense;
        EXPECT_FLOAT_EQ(UnitsCalculations::CalcDamageCoefficient(attacker, defender), coefficient);
    }
}

TEST(DamageTest, CountsWholeStacks)
{
    // The stack holds 3 + 4 * 10 = 43 health. Damage of 25 kills the top unit with 3 and two more
    // with 20, and the last 2 come off the next, which keeps 8. Damage of 0.4 counts as 1, and 100
    // is cut to the 43 that are there.
    const struct
    {
        float Damage;
        int Dead;
        float Off;
        float Full;
        int Left; // of the top unit
    } cases[] = {{25, 3, 2, 25, 8},  {23, 3, 0, 23, 10}, {3, 1, 0, 3, 10},  {2, 0, 2, 2, 1},
                 {0.4f, 0, 1, 1, 2}, {43, 5, 3, 43, 7},  {100, 5, 3, 43, 7}};
    for (const auto& [damage, dead, off, full, left] : cases)
    {
        Battlefield field;
        IUnit& unit = field.Add(0, {1, 1}, {.Count = 5});
        unit.SetHealth(3);
        const AttackResult result = UnitsCalculations().CalcResult(unit, damage);
        EXPECT_EQ(result.StackDead, dead) << damage;
        // Damage is what comes off the unit left on top, while FullDamage is what the whole stack
        // lost.
        EXPECT_FLOAT_EQ(result.Damage, off) << damage;
        EXPECT_FLOAT_EQ(result.FullDamage, full) << damage;
        unit.Hit(nullptr, result);
        EXPECT_EQ(unit.CurrentHealth(), left) << damage;
    }
}

TEST(DamageTest, WhoLivesHasHealthLeft)
{
    Battlefield field;
    IUnit& unit = field.Add(0, {1, 1}, {.Count = 3, .Health = 10.5f});
    unit.Hit(nullptr, UnitsCalculations().CalcResult(unit, 20.3f)); // 0.2 are left of the second one
    EXPECT_EQ(unit.Stack().Count, 2);
    // Rounded down, the fraction would leave a unit that still counts as alive without health, so
    // it has to show 1.
    EXPECT_EQ(unit.CurrentHealth(), 1);
}

TEST(DamageTest, HealingRaisesTheLost)
{
    Battlefield field;
    IUnit& unit = field.Add(0, {1, 1}, {.Count = 5});
    unit.SetHealth(3);
    unit.GetCasualties()->Count = 4;
    // Result holds the units raised and then health: what the top unit gains if none is raised,
    // else what the last raised one has. Of 20, 7 fill the top unit, 10 raise one and 3 begin
    // another: {2, 3}. Without raising, the healing stops at the missing 7, and 100 cannot raise
    // more than the 4 lost.
    const struct
    {
        int Amount;
        bool CanRaise;
        std::pair<int, int> Result;
    } cases[] = {{5, false, {0, 5}},  {20, false, {0, 7}},  {20, true, {2, 3}},
                 {27, true, {2, 10}}, {100, true, {4, 10}}, {6, true, {0, 6}}};
    for (const auto& [amount, canRaise, result] : cases)
        EXPECT_EQ(UnitsCalculations().CalculateHeal(unit, amount, canRaise), result) << amount;
    // With the record of the fallen gone there is no one to raise, so 20 heals just the missing 7.
    field.Context.Result.Result.clear();
    EXPECT_EQ(UnitsCalculations().CalculateHeal(unit, 20, true), std::pair(0, 7));
}

TEST(DamageTest, RollsAndPreviewsAgreeWithBuffs)
{
    Battlefield field;
    IUnit& attacker = field.Add(0, {1, 1}, {.Count = 10, .Attack = 10, .Damage = {2, 4}});
    // A hundred units are far more than any blow here can kill, so FullDamage is never cut short
    // by the health of the stack.
    IUnit& defender = field.Add(1, {2, 1}, {.Count = 100, .Defense = 4});
    const UnitsCalculations calculations;
    // The rolls have a highest value of their own, because a buff can hold them down while the
    // preview still shows the wider range.
    const auto expectRange = [&](float minimum, float maximum, float highestRoll) {
        const AttackPrewiev preview = calculations.CalculateAttackPreview(attacker, defender, 2.0f);
        EXPECT_FLOAT_EQ(preview.Minimum.FullDamage, minimum);
        EXPECT_FLOAT_EQ(preview.Maximum.FullDamage, maximum);
        float least = 1000.0f, most = 0.0f;
        for (int i = 0; i < 200; i++)
        {
            const float damage =
                calculations.CalculateAttack(field.Context, attacker, defender, 2.0f, false).FullDamage;
            least = std::min(least, damage);
            most = std::max(most, damage);
        }
        // Random rolls need not touch the ends of the range, so 200 of them are only asked to come
        // within 2.
        EXPECT_NEAR(least, minimum, 2.0f);
        EXPECT_NEAR(most, highestRoll, 2.0f);
    };
    // Ten units with 2 to 4 damage, times 1.03 for 6 more attack than defense, times the 2.0
    // passed in: 41.2 to 82.4.
    expectRange(41.2f, 82.4f, 82.4f);
    defender.AddBuff(std::make_shared<DamageReductionBuff>(1, 50), true);
    expectRange(20.6f, 41.2f, 41.2f);
    attacker.AddBuff(std::make_shared<MaximumDamageBuff>(1, 0), true);
    expectRange(41.2f, 41.2f, 41.2f);
    attacker.AddBuff(std::make_shared<MinimumDamageDebuff>(1, 0), true); // ends both
    attacker.AddBuff(std::make_shared<MinimumDamageDebuff>(1, 0), true);
    // The first debuff was spent on the maximum buff, the second one acts: the rolls stay at 20.6,
    // while the preview still reaches 41.2.
    expectRange(20.6f, 41.2f, 20.6f);
}

TEST(DamageTest, HeroesAreLuckyOrNot)
{
    Battlefield field;
    IUnit& attacker = field.Add(0, {1, 1}, {.Count = 10});
    IUnit& defender = field.Add(1, {2, 1}, {.Count = 100});
    const auto hero = std::make_shared<BattleHero>();
    VardunPlayer player(0, "Aldren", hero, nullptr);
    // Luck is read from the hero of the playing player, so without this line the rows below would
    // have no effect.
    field.Context.CurrentPlayingPlayer = &player;
    // Ten units deal 10. Luck of 100 or -100 makes the outcome certain, so one blow for each row
    // is enough: a critical hit doubles the damage, a miss divides it by 1.5, and noCritical holds
    // back the hit.
    const struct
    {
        int Luck;
        bool NoCritical;
        float Damage;
    } cases[] = {{100, false, 20.0f}, {100, true, 10.0f}, {0, false, 10.0f}, {-100, false, 10.0f / 1.5f}};
    for (const auto& [luck, noCritical, damage] : cases)
    {
        hero->Stats().Luck = luck;
        const AttackResult result =
            UnitsCalculations().CalculateAttack(field.Context, attacker, defender, 1.0f, noCritical);
        EXPECT_FLOAT_EQ(result.FullDamage, damage) << luck;
        EXPECT_EQ(result.IsCriticalHit, luck > 0 && !noCritical);
        EXPECT_EQ(result.IsCriticalMiss, luck < 0);
    }
}
