/*
 * Checks what buffs do to a unit's statistics, health and freedom to act, and that all of it is
 * undone when they end. Buffs reach the unit in two ways: Give constructs them directly, while
 * Template reads a UnitBuffTemplate from JSON whose CreateBuff makes them. Time passes by hand:
 * UnitTurnEnded shortens durations, and OnUnitStartedPlay sets off damage, healing and changes
 * that were held back. The unit stands on a Battlefield, so those tasks are done when the next
 * line reads the result.
 */
#include <gtest/gtest.h>

#include "Engine/Types/Json.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/Buffs/FightBuffs.h"
#include "Game/Battle/Units/Buffs/StatBuffs.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/IUnitStack.h"
#include "Tests/Game/Battle/Units/Battlefield.h"

using namespace Vardun;

namespace
{

/// Remembers the tint.
struct TintView : IUnitView, IUnitEffects
{
    // One object is both the view and its effects, so a colour set through the unit's view ends up
    // in Tint.
    IUnitEffects& Effects() override { return *this; }
    void ColorizeUnit(const Engine::Colour& colour) override { Tint = colour; }
    void UnColorize() override { Tint = Engine::Colour::White; }

    Engine::Colour Tint;
};

// Takes the value before the duration, the reverse of the buffs' constructors:
// Give<AttackBuff>(unit, -5) makes AttackBuff(3, -5). Several of one class given this way add up
// instead of replacing each other.
template <class T>
std::shared_ptr<T> Give(IUnit& unit, int value, int duration = 3)
{
    const auto buff = std::make_shared<T>(duration, value);
    unit.AddBuff(buff, true);
    return buff;
}

// The kind is pasted into the JSON unescaped, so it has to be a plain name. In the texts {0}
// becomes the value and {1} the number of turns.
UnitBuffTemplate Template(const std::string& kind)
{
    UnitBuffTemplate made;
    Engine::Json::ReadInto(R"({"Color": "#FF0000", "m_BuffTypeReference": ")" + kind +
                               R"(", "m_Caption": "{0} strength", "m_Description": "{0} for {1} turns"})",
                           made);
    return made;
}

}

TEST(BuffTest, ChangeStatisticsAndTakeItBack)
{
    Battlefield field;
    IUnit& unit = field.Add(0, {1, 1}, {.Movement = 5, .Attack = 3.0f, .Defense = 8.0f, .Damage = {2.0f, 5.0f}});
    UnitStats& stats = unit.UnitStats();
    const UnitStats before = stats;

    std::vector<std::shared_ptr<IUnitBuff>> buffs{Give<AttackBuff>(unit, -5), Give<DefenseReductionDebuff>(unit, 25),
                                                  Give<DamageIncreaseBuff>(unit, 50), Give<RetaliationBuff>(unit, 2),
                                                  Give<MovementBuff>(unit, 20)};
    // Attack 3 - 5 stops at 0. Defense 8 loses a quarter. Damage 2 to 5 grows by half to 3 and
    // 7.5, which is rounded up to 8. Movement 5 + 20 stops at 14, and the steps left in this turn
    // rise with it.
    EXPECT_EQ(stats.Attack, 0.0f);
    EXPECT_EQ(stats.Defense, 6.0f);
    EXPECT_EQ(stats.Damage, glm::vec2(3.0f, 8.0f));
    EXPECT_EQ(stats.DefensePoints, 3);
    EXPECT_EQ(stats.Movement, 14);
    EXPECT_EQ(unit.MovementPoints, 14);

    // A second one outlives the first.
    buffs.push_back(Give<DamageIncreaseBuff>(unit, 100, 4));
    // Percentages are added before they are applied: 50 and 100 make 150, so 2 becomes 5 and 5
    // becomes 12.5, rounded up to 13. Applied one after the other they would give 6 for the lower
    // value.
    EXPECT_EQ(stats.Damage, glm::vec2(5.0f, 13.0f));
    for (int i = 0; i < 3; i++)
        unit.BuffsCollection().UnitTurnEnded();
    EXPECT_EQ(stats.Damage, glm::vec2(4.0f, 10.0f));
    unit.BuffsCollection().UnitTurnEnded();
    EXPECT_TRUE(unit.BuffsCollection().IsEmpty());
    // The original 3 returns although the debuff had pushed the value against its floor of 0.
    EXPECT_EQ(stats.Attack, before.Attack);
    EXPECT_EQ(stats.Defense, before.Defense);
    EXPECT_EQ(stats.Damage, before.Damage);
    EXPECT_EQ(stats.DefensePoints, before.DefensePoints);
    EXPECT_EQ(stats.Movement, before.Movement);

    // However strong the reduction, 1 step remains.
    Give<MovementBuff>(unit, -10);
    EXPECT_EQ(stats.Movement, 1);
}

TEST(BuffTest, KeepTheWoundedAlive)
{
    const struct
    {
        int Percent;
        int Health;
        int Reduced;
        int Maximum;
    } cases[] = {{20, 10, 8, 8}, {20, 5, 4, 8}, {90, 2, 1, 1}, {100, 10, 1, 1}};
    for (const auto& [percent, health, reduced, maximum] : cases)
    {
        Battlefield field;
        IUnit& unit = field.Add(0, {1, 1});
        unit.SetHealth(health);
        Give<HealthReductionDebuff>(unit, percent, 1);
        EXPECT_EQ(unit.CurrentHealth(), reduced) << percent;
        EXPECT_EQ(unit.MaxHealth(), maximum);
        unit.BuffsCollection().UnitTurnEnded();
        EXPECT_EQ(unit.MaxHealth(), 10);
        // Not an exact match: 2 of 10 was raised to 1 of 1 by the lower limit, and such rounding
        // may give back more than there was.
        EXPECT_GE(unit.CurrentHealth(), health);
    }
}

TEST(BuffTest, BlockAsLongAsAnyOfThemStays)
{
    Battlefield field;
    IUnit& unit = field.Add(0, {1, 1});
    Give<StunDebuff>(unit, 0, 1);
    Give<StunDebuff>(unit, 0, 2);
    Give<EntanglementDebuff>(unit, 0, 3);
    // After the first turn the longer stun still blocks attacks. After the second only the
    // entanglement is left, which forbids moving but not attacking.
    for (const bool canAttack : {false, true})
    {
        unit.BuffsCollection().UnitTurnEnded();
        EXPECT_EQ(unit.CanAttack(), canAttack);
        EXPECT_FALSE(unit.CanMove());
    }

    // Nothing waits in a battle; with the rule, who cannot move gets faster afterwards.
    Give<MovementBuff>(unit, 1, 5);
    const int movement = unit.UnitStats().Movement;
    EXPECT_EQ(movement, 4);
    const MovementBuffConflictCondition rule;
    unit.BuffsCollection().WithConflictingConditions({&rule});
    // With the rule set, this one is held back while the entanglement lasts. The turn's end frees
    // the unit, yet movement stays 4 until its next play starts, when it becomes 6.
    Give<MovementBuff>(unit, 2, 5);
    unit.BuffsCollection().UnitTurnEnded();
    EXPECT_TRUE(unit.CanMove());
    EXPECT_EQ(unit.UnitStats().Movement, movement);
    unit.OnUnitStartedPlay({}).Forget();
    EXPECT_EQ(unit.UnitStats().Movement, movement + 2);
}

TEST(BuffTest, HurtAndHealWhenTheirUnitPlays)
{
    Battlefield field;
    IUnit& unit = field.Add(0, {1, 1}, {.Count = 2});
    // The sign does not matter: -4 hurts for 4, so 10 becomes 6.
    Give<DamageOverTimeDebuff>(unit, -4, -1);
    unit.OnUnitStartedPlay({}).Forget();
    EXPECT_EQ(unit.CurrentHealth(), 6);
    // It has waited, and been healed meanwhile.
    Give<HealOverTimeBuff>(unit, 3, -1);
    unit.OnUnitStartedPlay({}).Forget();
    // Playing again in the same turn does not repeat the poison; only the new healing works, 6 +
    // 3. In the next turn both do: 9 - 4 + 3 = 8.
    EXPECT_EQ(unit.CurrentHealth(), 9);
    unit.BuffsCollection().UnitTurnEnded();
    unit.OnUnitStartedPlay({}).Forget();
    EXPECT_EQ(unit.CurrentHealth(), 8);
    unit.BuffsCollection().UnitTurnEnded();
    // An extra play within the turn sets off neither of them, so health stays at 8.
    unit.OnTurnStart(true);
    unit.OnUnitStartedPlay({}).Forget();
    EXPECT_EQ(unit.CurrentHealth(), 8);

    // Two poisons kill it once.
    int deaths = 0, hits = 0;
    unit.UnitDestroyed.Add([&](IUnit&, const UnitDiedEventArgs&) { deaths++; });
    unit.UnitHit.Add([&](IUnit&, const AttackEventArgs&) { hits++; });
    Give<DamageOverTimeDebuff>(unit, 20, -1);
    Give<DamageOverTimeDebuff>(unit, 20, -1);
    unit.OnTurnStart(false);
    unit.OnUnitStartedPlay({}).Forget();
    EXPECT_FALSE(unit.Alive());
    EXPECT_EQ(deaths, 1);
    // The old poison of 4 and the first 20 are the two hits; the second 20 finds the stack already
    // dead.
    EXPECT_EQ(hits, 2);
}

TEST(BuffTest, StrongerOnesReplaceTheirKind)
{
    const UnitBuffTemplate strength = Template("AttackBuff");
    Battlefield field;
    TintView view;
    VardunUnitBase& unit = field.Add(0, {1, 1});
    unit.SetView(&view);
    std::vector<std::string> captions;
    unit.CombatEffectTriggered.Add(
        [&](IUnit&, const UnitCombatEffectEventArgs& args) { captions.push_back(args.Caption); });

    EXPECT_TRUE(unit.AddBuff(strength.CreateBuff(1, 3), false));
    EXPECT_EQ(view.Tint, strength.Color);
    // Refused as weaker, but its five turns still count: the 3 was made for one turn and yet is
    // there after the turn's end.
    EXPECT_FALSE(unit.AddBuff(strength.CreateBuff(5, -2), false));
    unit.BuffsCollection().UnitTurnEnded();
    EXPECT_EQ(unit.UnitStats().Attack, 3.0f);
    // The stronger one takes the place of the 3, so attack is 4 and not 7. It brings its own
    // length and ends with the next turn.
    EXPECT_TRUE(unit.AddBuff(strength.CreateBuff(1, 4), false));
    EXPECT_EQ(unit.UnitStats().Attack, 4.0f);
    EXPECT_TRUE(unit.BuffsCollection().ContainsBuff(strength, true));
    unit.BuffsCollection().UnitTurnEnded();
    EXPECT_EQ(view.Tint, Engine::Colour::White);
    // Only buffs that were accepted announce themselves; the refused one leaves no caption.
    EXPECT_EQ(captions,
              (std::vector<std::string>{"<color=#FF0000>3 strength</color>", "<color=#FF0000>4 strength</color>"}));

    // Opposites end each other, and their tint with them.
    const UnitBuffTemplate blessing = Template("MaximumDamageBuff"), curse = Template("MinimumDamageDebuff");
    unit.AddBuff(blessing.CreateBuff(3, 0), true);
    unit.AddBuff(curse.CreateBuff(3, 0), true);
    EXPECT_TRUE(unit.BuffsCollection().IsEmpty());
    EXPECT_EQ(view.Tint, Engine::Colour::White);

    // So do the steps of this turn.
    const UnitBuffTemplate boots = Template("MovementBuff");
    const int steps = unit.MovementPoints;
    for (const int more : {1, 2})
        unit.AddBuff(boots.CreateBuff(1, more), true);
    // The second pair replaces the first, whose step is taken back: 2 more in all, not 3.
    EXPECT_EQ(unit.MovementPoints, steps + 2);
}

TEST(BuffTest, TemplatesMakeAndDescribeThem)
{
    const UnitBuffTemplate strength = Template("AttackBuff");
    EXPECT_TRUE(strength.Is<AttackBuff>());
    EXPECT_FALSE(strength.Is<DefenseBuff>());
    EXPECT_EQ(strength.CreateBuff(2, 7)->Description(), "7 for 2 turns");
    // A value of 0 leaves the placeholder in the caption, while the colour is already applied.
    EXPECT_EQ(strength.GetCaption(0.0f), "<color=#FF0000>{0} strength</color>");
    Battlefield field;
    // Add does not ask whether a cell is free, so all these units can stand on the same one. What
    // CreateBuff returns for such kinds is turned down by AddBuff.
    for (const char* kind : {"", "UnitBuffTemplate", "BuffBase", "Nonsense"})
        EXPECT_FALSE(field.Add(0, {1, 1}).AddBuff(Template(kind).CreateBuff(1, 1), false)) << kind;
}
