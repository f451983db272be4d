/*
 * Checks attacks and defences on a small battlefield, with the real calculations but without the
 * state machine. Arena builds units whose attack and defence come from design objects, Strike runs
 * an attack to its end and returns its result, and Lost turns a stack's state into health lost. A
 * Witness hung into a unit's effects writes down the order in which they are called. The tests go
 * from plain blows and their answers over shooting, double and returning attacks to class bonuses
 * and resistance to spells.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Objects/Frames.h"
#include "Game/Battle/Spells/HeroSpell.h"
#include "Game/Battle/Units/Attacks/DoubleAttacks.h"
#include "Game/Battle/Units/Attacks/ReturningAttack.h"
#include "Game/Battle/Units/Attacks/UnitClassDamageBonus.h"
#include "Game/Battle/Units/Attacks/UnitsCalculations.h"
#include "Game/Battle/Units/Defenses/SpellDefenses.h"
#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Battle/Units/Movement/BasicMovement.h"
#include "Game/Battle/Units/UnitsHelper.h"
#include "Tests/Game/Battle/CellNames.h"
#include "Tests/Game/Battle/Units/Battlefield.h"

using namespace Vardun;

namespace
{

// The attacks get the address of this one object, so it has to outlive every arena.
const UnitsCalculations Calculations;

/// Writes down what it is called for.
class Witness final : public IUnitAttackEffect, public IUnitDefenseEffect
{
public:
    std::string Seen;

    Engine::Task<> OnUnitEnteredBattle(BattleContext&, IUnit&) override { return {}; }
    Engine::Task<> BeforeAttackHit(BattleContext&, IUnit&, IUnit&, AttackResult&, IUnitAttack&,
                                   Engine::CancelToken) override
    {
        return Note("before ");
    }
    Engine::Task<> AfterAttackHit(BattleContext&, IUnit&, IUnit&, AttackResult&, IUnitAttack&,
                                  Engine::CancelToken) override
    {
        return Note("after ");
    }
    Engine::Task<> GetHit(BattleContext&, IUnit&, IUnit*, AttackResult&, Engine::CancelToken) override
    {
        return Note("hit ");
    }
    Engine::Task<> Die(BattleContext&, IUnit&, IUnit*, AttackResult&, Engine::CancelToken) override
    {
        return Note("death ");
    }

private:
    // Not a coroutine: the text is added at the call itself, so Seen has the order of the calls
    // even if a task is awaited later.
    Engine::Task<> Note(const char* text)
    {
        Seen += text;
        return {};
    }
};

class Spell final : public HeroSpell
{
public:
    // The tests need spells just to tell one from another, so casting does nothing.
    Engine::Task<> CastAsync(const SpellContext&, Engine::CancelToken, bool) const override { return {}; }
};

/// Units that really fight, ten in a stack, each with 10 health and blows of 1.
struct Arena : Battlefield
{
    // The attack is a design from which Create makes the unit's own, so adjust has to run before
    // that. Because adjust is a std::function of Attack, a caller with a special attack names the
    // type explicitly.
    template <class Attack = BasicAttack>
    IUnit& Add(int playerNumber, const glm::ivec2& at, const Recruits& recruits = {.Count = 10},
               const std::function<void(Attack&)>& adjust = {})
    {
        Attack attack;
        attack.BattleCalculations = &Calculations;
        if (adjust)
            adjust(attack);
        IUnit& unit = Battlefield::Add(playerNumber, at, recruits);
        unit.SetAttack(attack.Create());
        unit.SetDefense(RetaliationDefense().Create());
        // The dead leave the list of the battle, but the tests go on reading them through the
        // returned reference.
        unit.UnitDestroyed.Add([this](IUnit& dead, const UnitDiedEventArgs&) { Context.Units.Remove(dead); });
        return unit;
    }
};

// Works when the attack finishes within the call, as it does while the battle skips waits: the
// coroutine writes to a local that is returned right away. An attack that is not allowed gives a
// FullDamage of 0.
AttackResult Strike(IUnit& attacker, IUnit& target)
{
    AttackResult result;
    [](IUnit& attacker, IUnit& target, AttackResult& result)
        -> Engine::Task<> { result = co_await attacker.DealDamage(target, {}); }(attacker, target, result).Forget();
    return result;
}

// One witness serves both lists, so the blows that a unit deals and takes stand in one string in
// their true order. The casts throw if the attack or defence keeps no effects.
std::shared_ptr<Witness> Watch(IUnit& unit)
{
    auto witness = std::make_shared<Witness>();
    dynamic_cast<IHaveAttackEffects&>(unit.Attack()).Effects().push_back(witness);
    dynamic_cast<IHaveDefenseEffects&>(unit.Defense()).Effects().push_back(witness);
    return witness;
}

// Holds for living stacks that began with ten units of 10 health. Nine whole units give 10 * 1 +
// 10 - 10 = 10; ten with the front one at 1 give 0 + 10 - 1 = 9.
int Lost(const IUnit& unit)
{
    return 10 * (10 - unit.Stack().Count) + 10 - unit.CurrentHealth();
}

}

TEST(AttackTest, StrikesAndIsAnsweredOnce)
{
    Arena arena;
    IUnit& attacker = arena.Add(0, {3, 3});
    IUnit& target = arena.Add(1, {4, 3});
    const auto mine = Watch(attacker);
    const auto theirs = Watch(target);
    EXPECT_EQ(Strike(attacker, target).FullDamage, 10.0f);
    EXPECT_EQ(Lost(target), 10);
    EXPECT_EQ(Lost(attacker), 9); // so many are left to strike back
    EXPECT_EQ(attacker.ActionPoints, 0);
    EXPECT_EQ(attacker.DefensePoints, 1);
    EXPECT_EQ(target.DefensePoints, 0);
    // The answer falls between the attacker's two calls: it is hit before its own attack counts as
    // over.
    EXPECT_EQ(mine->Seen, "before hit after ");
    EXPECT_EQ(theirs->Seen, "hit before after ");

    // Without an action point nothing is struck. With a new point the blow lands, but the target
    // has used up its defence point, so the attacker's loss stays at 9.
    EXPECT_EQ(Strike(attacker, target).FullDamage, 0.0f);
    attacker.ActionPoints = 1;
    EXPECT_EQ(Strike(attacker, target).FullDamage, 10.0f);
    EXPECT_EQ(Lost(attacker), 9);
}

TEST(AttackTest, IsAnsweredByThoseWhoCan)
{
    // An answer costs the target its one defence point, and a target that does not answer keeps
    // it. A disabled attack does not prevent the answer.
    struct
    {
        const char* Case;
        std::function<void(IUnit& attacker, IUnit& target)> Arrange;
        bool IsAnswered;
        int DefensePointsLeft;
    } const cases[] = {
        {"stunned", [](IUnit&, IUnit& target) { target.Attack().SetEnabled(false); }, true, 0},
        {"no defender", [](IUnit&, IUnit& target) { target.SetDefense(BasicDefense().Create()); }, false, 1},
        {"out of reach", [](IUnit&, IUnit& target) { target.UnitStats().AttackRange = 0; }, false, 1},
        {"dead", [](IUnit&, IUnit& target) { target.Stack().Count = 1; }, false, 1},
        {"overwhelmed",
         [](IUnit& attacker, IUnit&) { dynamic_cast<BasicAttack&>(attacker.Attack()).NoRetaliation = true; }, false, 1},
    };
    for (const auto& [name, arrange, isAnswered, pointsLeft] : cases)
    {
        SCOPED_TRACE(name);
        Arena arena;
        IUnit& attacker = arena.Add(0, {3, 3});
        IUnit& target = arena.Add(1, {4, 3});
        // Some cases replace or change parts of the finished units, so both have to be on the
        // field.
        arrange(attacker, target);
        Strike(attacker, target);
        EXPECT_EQ(Lost(attacker) > 0, isAnswered);
        EXPECT_EQ(target.DefensePoints, pointsLeft);
    }
}

TEST(AttackTest, EndsWithTheAttackersDeath)
{
    Arena arena;
    IUnit& attacker = arena.Add(0, {3, 3}, {.Count = 1});
    IUnit& target = arena.Add(1, {4, 3}, {.Count = 10, .Damage = glm::vec2(5.0f)});
    const auto witness = Watch(attacker);
    Strike(attacker, target);
    EXPECT_FALSE(attacker.Alive());
    // The answer of 10 * 5 = 50 kills the single unit of 10 health. Its attack stops there,
    // without the call after the hit, and the killing hit is noted as a death alone.
    EXPECT_EQ(witness->Seen, "before death ");
    EXPECT_FALSE(arena.At(3, 3).IsTaken);
}

TEST(AttackTest, DiesOfOneOfSeveralHits)
{
    Arena arena;
    // With waits on, both hits are under way at the same time when the frames are stepped.
    arena.Context.SkipsWaits = false;
    IUnit& unit = arena.Add(0, {3, 3}, {.Count = 1});
    const auto witness = Watch(unit);
    AttackResult hits[2];
    // 4 of 10 health is not deadly, so the death comes from the second hit alone and must be
    // counted once.
    hits[0].Damage = 4.0f;
    hits[1].StackDead = 1;
    for (AttackResult& hit : hits)
        unit.Defend(nullptr, hit, {}).Forget();
    Engine::Frames::Step(1.0);
    EXPECT_EQ(witness->Seen, "hit death ");
    // Defend writes into the result it was given, so the array has to live until the hits are
    // through.
    EXPECT_TRUE(hits[1].TargetKilled);
}

TEST(AttackTest, FindsPlacesToStrikeFrom)
{
    Arena arena;
    IUnit& attacker = arena.Add(0, {1, 1}, {.Count = 10, .Movement = 3});
    IUnit& near = arena.Add(1, {3, 1});
    IUnit& far = arena.Add(1, {8, 6});
    const CellSet& reachable = attacker.GetAvailableDestinations(arena.Context);
    // The sixth neighbour, [4, 1], is missing: it lies behind the target, and the way round takes
    // 4 steps where the attacker has 3.
    EXPECT_THAT(Names(attacker.GetAttackPositions(near, reachable)),
                testing::UnorderedElementsAre("[2, 1]", "[2, 0]", "[3, 0]", "[2, 2]", "[3, 2]"));
    EXPECT_TRUE(attacker.IsUnitReachableForAttack(near, reachable));
    EXPECT_FALSE(attacker.IsUnitReachableForAttack(far, reachable));
    EXPECT_FALSE(attacker.CanAttackTargetFrom(near, *far.FrontCell()));
}

TEST(RangedAttackTest, ShootsUntilItIsBlocked)
{
    Arena arena;
    IUnit& archer = arena.Add<RangedAttack>(0, {3, 1}, {.Count = 10, .AttackRange = 3});
    IUnit& near = arena.Add(1, {6, 1});
    IUnit& far = arena.Add(1, {9, 1});
    const auto damageTo = [&](IUnit& target) {
        return archer.Attack().GetAttackPreview(arena.Context, archer, target).Maximum.FullDamage;
    };
    EXPECT_EQ(damageTo(near), 10.0f);
    // The target is 6 cells away with a range of 3. Beyond its range the archer still shoots, for
    // half the damage.
    EXPECT_EQ(damageTo(far), 5.0f);
    EXPECT_TRUE(archer.CanAttackTarget(far));
    Strike(archer, near);
    EXPECT_EQ(Lost(near), 10);
    EXPECT_EQ(Lost(archer), 0);
    EXPECT_EQ(archer.MovementPoints, 0);

    // Somebody large stands behind it, with only its tail beside the archer.
    archer.OnTurnStart(false);
    // The front is on [1, 1] and the tail on [2, 1], next to the archer on [3, 1]. An enemy that
    // close leaves the archer no other target and halves its damage.
    IUnit& wyrm = arena.Add(1, {1, 1}, {.Count = 10, .Size = 2});
    EXPECT_FALSE(archer.CanAttackTarget(far));
    EXPECT_TRUE(archer.CanAttackTarget(wyrm));
    EXPECT_EQ(damageTo(wyrm), 5.0f);
    // Now it strikes back.
    Strike(wyrm, archer);
    EXPECT_EQ(archer.DefensePoints, 0);
    EXPECT_GT(Lost(wyrm), 0);
}

TEST(RangedAttackTest, DoesNotAnswerFromAfar)
{
    Arena arena;
    IUnit& archer = arena.Add<RangedAttack>(0, {1, 1});
    IUnit& pikeman = arena.Add(1, {3, 1}, {.Count = 10, .AttackRange = 2});
    Strike(pikeman, archer);
    EXPECT_EQ(Lost(archer), 10);
    EXPECT_EQ(Lost(pikeman), 0);
    // The pikeman strikes from two cells away. The archer neither answers nor spends its defence
    // point.
    EXPECT_EQ(archer.DefensePoints, 1);
    // Having moved, the archer may no longer attack in this turn, although it has not shot yet.
    archer.Move(arena.At(0, 1), {}, {}).Forget();
    EXPECT_FALSE(archer.CanAttack());
}

TEST(DoubleAttackTest, StrikesTwiceByChance)
{
    for (const float chance : {0.0f, 100.0f})
    {
        SCOPED_TRACE(chance);
        const UnitAbilityStats ability{.Chance = chance};
        const int strikes = chance > 0.0f ? 2 : 1;
        Arena arena;
        IUnit& attacker = arena.Add<DoubleMeleeAttack>(
            0, {3, 3}, {.Count = 10}, [&](DoubleMeleeAttack& attack) { attack.SetAsAbility(&ability); });
        IUnit& archer =
            arena.Add<DoubleRangedAttack>(0, {0, 6}, {.Count = 10, .AttackRange = 9},
                                          [&](DoubleRangedAttack& attack) { attack.SetAsAbility(&ability); });
        IUnit& target = arena.Add(1, {4, 3});
        IUnit& aim = arena.Add(1, {7, 6});
        Strike(attacker, target);
        // The second blow is dealt by the attackers still standing. The answer takes at most 9
        // health, less than one unit has, so ten remain and the sum is 10 + 10 = 20.
        EXPECT_EQ(Lost(target), strikes == 1 ? 10 : 10 + attacker.Stack().Count);
        Strike(archer, aim);
        EXPECT_EQ(Lost(aim), 10 * strikes);
        // Both shots together cost one action point.
        EXPECT_EQ(archer.ActionPoints, 0);
    }
}

TEST(DoubleAttackTest, AShooterHandToHandNeitherStrikesTwiceNorSeemsTo)
{
    const UnitAbilityStats ability{.Chance = 100.0f};
    Arena arena;
    IUnit& archer = arena.Add<DoubleRangedAttack>(0, {3, 3}, {.Count = 10},
                                                  [&](DoubleRangedAttack& attack) { attack.SetAsAbility(&ability); });
    IUnit& target = arena.Add(1, {4, 3});
    int shown = 0;
    DoubleStrike::OnUnitAbilityTriggered().Add([&](IUnit&, const UnitAbilityStats&) { shown++; });
    Strike(archer, target);
    // A single blow at half damage, in spite of the chance of 100.
    EXPECT_EQ(Lost(target), 5);
    EXPECT_EQ(shown, 0);
    // The event is static and outlives the test, while its handler refers to the local counter, so
    // it must be emptied here.
    DoubleStrike::OnUnitAbilityTriggered().Clear();
}

TEST(ReturningAttackTest, ComesBack)
{
    static const BasicMovement walking;
    static const FlyingMovement flying;
    for (const UnitMovementType* movement : std::initializer_list<const UnitMovementType*>{&walking, &flying})
    {
        Arena arena;
        IUnit& harpy = arena.Add<ReturningAttack>(0, {2, 3}, {.Count = 10, .Size = 2, .MovementType = movement});
        IUnit& target = arena.Add(1, {5, 3});
        // The front cell and the tail, in this order; after the strike the harpy must stand on
        // exactly these again.
        const std::vector<Cell*> home = harpy.OccupiedCells();
        EXPECT_TRUE(harpy.CanAttackTarget(target));
        Strike(harpy, target);
        EXPECT_EQ(Lost(target), 10);
        EXPECT_EQ(Lost(harpy), 9);
        EXPECT_EQ(harpy.OccupiedCells(), home);
        EXPECT_TRUE(home[0]->IsTaken && home[1]->IsTaken);
        EXPECT_FALSE(harpy.IsMoving);
        // Two cells of the harpy and one of the target: nothing stays taken along the way.
        EXPECT_EQ(std::ranges::count_if(arena.Grid.Cells(), &Cell::IsTaken), 3);
    }
}

TEST(ReturningAttackTest, LeavesNothingBehindWhenItFalls)
{
    Arena arena;
    IUnit& harpy = arena.Add<ReturningAttack>(0, {2, 3}, {.Count = 1, .Size = 2});
    // A second unit keeps side 0 in the battle when the harpy dies.
    arena.Add(0, {0, 0});
    Strike(harpy, arena.Add(1, {5, 3}, {.Count = 10, .Damage = glm::vec2(9.0f)}));
    EXPECT_FALSE(harpy.Alive());
    // Just the two other units hold a cell. The fallen harpy keeps neither its home nor the cells
    // it struck from.
    EXPECT_EQ(std::ranges::count_if(arena.Grid.Cells(), &Cell::IsTaken), 2);
}

TEST(ReturningAttackTest, StrikesFromWhereItStandsWhenThereIsNoOtherPlace)
{
    Arena arena;
    IUnit& harpy = arena.Add<ReturningAttack>(0, {1, 1});
    IUnit& target = arena.Add(1, {0, 0});
    // Every cell beside the corner is taken, and then the harpy is put on one of them, so there is
    // no free cell to run to.
    for (Cell* cell : target.FrontCell()->GetNeighbours(arena.Grid.Cells()))
        cell->IsTaken = true;
    harpy.SetFrontCell(arena.Grid.Cells(), *target.FrontCell()->GetNeighbours(arena.Grid.Cells()).back());
    Strike(harpy, target);
    EXPECT_EQ(Lost(target), 10);

    // Nobody gets in to one behind walls.
    IUnit& walled = arena.Add(1, {5, 5});
    // Walks the neighbours of the neighbours. Those at distance 1 from the unit become free, the
    // unit's own cell and the ring at distance 2 become taken: there are places to strike from,
    // but no way to them.
    for (const Cell* beside : walled.FrontCell()->GetNeighbours(arena.Grid.Cells()))
        for (Cell* wall : beside->GetNeighbours(arena.Grid.Cells()))
            wall->IsTaken = wall->GetDistance(walled.FrontCell()) != 1;
    harpy.OnTurnStart(false);
    // With so many points it is the wall and not the distance that stops the harpy.
    harpy.MovementPoints = 9;
    EXPECT_FALSE(harpy.CanAttackTarget(walled));
    Strike(harpy, walled);
    // An attack that finds no way costs no action point.
    EXPECT_EQ(harpy.ActionPoints, 1);
}

TEST(ReturningAttackTest, TakesARunAtALargeUnitWhoseTailIsBesideIt)
{
    Arena arena;
    IUnit& harpy = arena.Add<ReturningAttack>(0, {7, 3}, {.Count = 10});
    // The tail is on [6, 3], right beside the harpy. An answer of about 10 * 0.1 = 1 cannot kill.
    IUnit& giant = arena.Add(1, {5, 3}, {.Count = 10, .Size = 2, .Damage = glm::vec2(0.1f)});
    const auto witness = std::make_shared<Witness>();
    dynamic_cast<IHaveAttackEffects&>(harpy.Attack()).Effects().push_back(witness);
    Strike(harpy, giant);
    // The witness hangs in the attack effects alone, so an answer would not show here; the text
    // proves that there was one strike.
    EXPECT_EQ(witness->Seen, "before after ");
    EXPECT_EQ(harpy.FrontCell(), &arena.At(7, 3));
}

TEST(ReturningAttackTest, StrikesAllWhomItCanReach)
{
    static const FlyingMovement flying;
    int reached = 0;
    // Tries the harpy on every cell of the field, in both sizes. The column starts at size - 1
    // because the tail lies one column to the left and needs a cell too.
    for (const int size : {1, 2})
        for (int column = size - 1; column < 10; column++)
            for (int row = 0; row < 8; row++)
            {
                // Leaves out the places where the two would overlap. The giant covers columns 5
                // and 6, so a harpy of size 2 with its front on 7 would have its tail on 6.
                if (row == 3 && column >= 5 && column <= 5 + size)
                    continue;
                Arena arena;
                IUnit& harpy = arena.Add<ReturningAttack>(
                    0, {column, row}, {.Count = 10, .Size = size, .Movement = 2, .MovementType = &flying});
                IUnit& giant = arena.Add(1, {5, 3}, {.Count = 10, .Size = 2});
                const CellSet& reachable = harpy.GetAvailableDestinations(arena.Context);
                // Whatever is reported as reachable must then really be struck for the full 10.
                if (!harpy.IsUnitReachableForAttack(giant, reachable, harpy.FrontCell()))
                    continue;
                SCOPED_TRACE(harpy.FrontCell()->ToString());
                Strike(harpy, giant);
                EXPECT_EQ(Lost(giant), 10);
                reached++;
            }
    // Keeps the test from passing when hardly any place counts as reachable.
    EXPECT_GT(reached, 60);
}

TEST(ReturningAttackTest, OwnsTheCellOnWhichItHasFelledTheLastOne)
{
    Arena arena;
    IUnit& harpy = arena.Add<ReturningAttack>(0, {2, 3}, {.Count = 10});
    Strike(harpy, arena.Add(1, {5, 3}, {.Count = 1}));
    // With the last enemy dead the battle is over and the harpy does not fly back, so the cell it
    // struck from has to be marked as its own.
    ASSERT_TRUE(arena.Context.GameFinished());
    EXPECT_NE(harpy.FrontCell(), &arena.At(2, 3));
    EXPECT_TRUE(harpy.FrontCell()->IsTaken);
    EXPECT_EQ(std::ranges::count_if(arena.Grid.Cells(), &Cell::IsTaken), 1);
}

TEST(UnitClassDamageBonusTest, StrikesOneClassHarder)
{
    static const UnitType riders;
    // The cast gives both elements the same pointer type, without which the list has no common
    // type to deduce.
    for (const UnitType* type : {&riders, static_cast<const UnitType*>(nullptr)})
    {
        Arena arena;
        IUnit& pikeman = arena.Add<UnitClassDamageBonus>(0, {3, 3}, {.Count = 10}, [&](UnitClassDamageBonus& attack) {
            const UnitAbilityStats ability{.Value = 50.9f};
            attack.SetAsAbility(&ability);
            attack.Type = &riders;
        });
        IUnit& target = arena.Add(1, {4, 3}, {.Count = 10, .Type = type});
        // The fraction of 50.9 is dropped: 10 * 1.5 = 15. A target without a type gets the plain
        // 10.
        EXPECT_EQ(Strike(pikeman, target).FullDamage, type ? 15.0f : 10.0f);
    }
}

TEST(DefenseTest, ResistsSpells)
{
    const SpellCard card;
    Spell fire;
    Spell ice;
    // Both spells share one card, so an immunity to fire alone must go by the spell itself.
    fire.Card = ice.Card = &card;

    struct Half final : ISpellResistance
    {
        float GetResistance(const ISpell&) const override { return 20.0f; }
    };
    SpellImunityDefense immunity;
    // With an empty list the immunity covers every spell; once spells are named, it covers just
    // those.
    EXPECT_EQ(immunity.GetMagicResistance(ice), 100.0f);
    immunity.ImuneSpells = {&fire};
    immunity.SpellResistance() = {std::make_shared<Half>(), std::make_shared<Half>()};
    EXPECT_EQ(immunity.GetMagicResistance(fire), 100.0f);
    // Resistances are added up: 20 + 20 = 40.
    EXPECT_EQ(immunity.GetMagicResistance(ice), 40.0f);

    SpellResistanceDefense resistance;
    const UnitAbilityStats ability{.Value = 50.0f};
    resistance.SetAsAbility(&ability);
    EXPECT_EQ(resistance.GetMagicResistance(ice), 50.0f);
    // The text is filled twice.
    resistance.Description = Orlamet::TextReference::Create("{{0}} % against {0}");
    // The first filling turns {0} into All and {{0}} into {0}, the second puts 50 into what is
    // left.
    EXPECT_EQ(resistance.GetDescription(), "50 % against All");
}
