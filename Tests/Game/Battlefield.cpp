/*
 * Sets up small battles for tests: Battlefield holds a grid and a context, and Add turns a few
 * numbers into a unit that stands on the grid, is entered in the context and has started its turn.
 * Arm gives a unit a plain attack and defense, without counterattack or resistance. A blow goes
 * from RecruitAttack::Attack to the target's defense, which applies the hit, pauses and lets the
 * unit die if it is no longer alive.
 */
#include "Tests/Game/Battlefield.h"

#include "Game/Units/Attacks/IUnitDefense.h"
#include "Game/Units/Attacks/UnitsCalculations.h"
#include "Game/Units/Movement/BasicMovement.h"
#include "Game/Units/UnitTemplate.h"

namespace Vardun
{

namespace
{

struct RecruitKind : UnitTemplate
{
    int Size = 1;
    int UnitSize() const override { return Size; }
};

struct RecruitAttack : IUnitAttack
{
    UnitsCalculations Calculations;
    bool IsEnabled = true;

    bool NeedPositioning() const override { return true; }
    const IDamageCalculator& DamageCalculator() const override { return Calculations; }
    bool Ranged() const override { return false; }
    Engine::Task<> OnUnitEnteredBattle(BattleContext&, IUnit&) override { return {}; }
    bool CanAttack(const BattleContext&, const IUnit& myself) const override
    {
        return IsEnabled && myself.ActionPoints > 0;
    }
    // Measured from the given cell, not from where myself stands, so a position can be judged
    // before moving there. Of the target just the front cell counts; with an AttackRange of 1,
    // that cell and its neighbours qualify.
    bool IsInAttackRange(const BattleContext&, const IUnit& myself, const IUnit& target, Cell& cell) const override
    {
        return cell.GetDistance(target.FrontCell()) <= myself.UnitStats().AttackRange;
    }
    // Reach is not judged here: both overloads accept any target, and GetAttackPositions offers no
    // cells.
    bool IsUnitReachableForAttack(const BattleContext&, const IUnit&, const IUnit&, const CellSet&) const override
    {
        return true;
    }
    bool IsUnitReachableForAttack(const BattleContext&, const IUnit&, const IUnit&, Cell&, Cell&,
                                  const CellSet&) const override
    {
        return true;
    }
    std::vector<Cell*> GetAttackPositions(const BattleContext&, const IUnit&, const IUnit&, const CellSet&,
                                          Cell*) const override
    {
        return {};
    }
    bool CanAttackTargetFrom(const BattleContext& context, const IUnit& myself, const IUnit& target,
                             Cell& fromCell) const override
    {
        return CanAttack(context, myself) && IsInAttackRange(context, myself, target, fromCell);
    }
    AttackPrewiev GetAttackPreview(BattleContext&, IUnit& myself, IUnit& target) override
    {
        // Uses the same calculator and the same 1.0f as Attack; if one of them changes alone, the
        // preview no longer describes the blow.
        return Calculations.CalculateAttackPreview(myself, target, 1.0f);
    }
    // Neither asks CanAttack nor lowers ActionPoints, so a caller that needs those rules has to
    // apply them itself.
    Engine::Task<AttackResult> Attack(BattleContext& context, IUnit& myself, IUnit& target,
                                      Engine::CancelToken token) override
    {
        AttackResult result = Calculations.CalculateAttack(context, myself, target, 1.0f, false);
        co_await target.Defend(&myself, result, token);
        co_return result;
    }
    Engine::Task<std::optional<AttackResult>> CounterAttack(BattleContext&, IUnit&, IUnit&,
                                                            Engine::CancelToken) override
    {
        co_return std::nullopt;
    }
    void UnitMoved(BattleContext&, IUnit&, const std::vector<Cell*>&) override {}
    void SetEnabled(bool attackEnabled) override { IsEnabled = attackEnabled; }
};

struct RecruitDefense : IUnitDefense
{
    Engine::Task<> OnUnitEnteredBattle(BattleContext&, IUnit&) override { return {}; }
    Engine::Task<> OnUnitStartToPlay(BattleContext&, IUnit&, Engine::CancelToken) override { return {}; }
    Engine::Task<> OnUnitFinished(BattleContext&, IUnit&, Engine::CancelToken) override { return {}; }
    Engine::Task<> Defend(BattleContext& context, AttackResult& result, IUnit& myself, IUnit* attacker,
                          Engine::CancelToken) override
    {
        // The hit comes first because Alive depends on it. Death is awaited, so this task ends
        // after the unit has finished dying.
        myself.Hit(attacker, result);
        co_await context.Delay(0.3f);
        if (!myself.Alive())
            co_await myself.Die(result);
    }
    float GetMagicResistance(const ISpell&) const override { return 0.0f; }
    std::vector<IDamageResistance*> GetDamageResistance(DamageSource) const override { return {}; }
};

const BasicMovement Walking;

}

// A null movement means Walking. Either way the given object is just a pattern, and Create makes
// the one that the unit owns.
void Arm(IUnit& unit, const UnitMovementType* movement)
{
    unit.SetAttack(std::make_unique<RecruitAttack>());
    unit.SetDefense(std::make_unique<RecruitDefense>());
    unit.SetMovement((movement ? *movement : Walking).Create());
}

Battlefield::Battlefield(int width, int height) : Grid(width, height), Context({.Seed = 1}, Grid)
{
    Context.SkipsWaits = true;
    // Add indexes this list by player number, so both entries must exist before the first unit
    // comes, and 0 and 1 are the valid numbers.
    Context.Result.Result.resize(2);
}

VardunUnitBase& Battlefield::Add(int playerNumber, const glm::ivec2& at, const Recruits& recruits)
{
    const auto kind = std::make_shared<RecruitKind>();
    // Counted before the unit is added, while its id is counted afterwards: the first one is
    // Recruit 0 with id 1.
    kind->SetName("Recruit " + std::to_string(m_Units.size()));
    kind->Size = recruits.Size;
    kind->Type = recruits.Type;
    UnitStats& stats = kind->Stats;
    stats.Health = recruits.Health;
    stats.Movement = recruits.Movement;
    stats.Attack = recruits.Attack;
    stats.Defense = recruits.Defense;
    stats.Damage = recruits.Damage;
    stats.AttackRange = recruits.AttackRange;

    // Keeps the template alive along with the field, since the stack below is made from a
    // reference to it.
    m_Kinds.push_back(kind);
    VardunUnitBase& unit = m_Units.emplace_back();
    unit.SetUnit(std::make_shared<UnitStack>(*kind, recruits.Count), static_cast<int>(m_Units.size()));
    unit.SetPlayerNumber(playerNumber);
    Arm(unit, recruits.MovementType);
    // Set before the front cell, because the orientation decides on which side the rear of a
    // larger unit lies and so which cells get marked as taken.
    unit.SetUnitOrientation(playerNumber == 0 ? UnitOrientation::Left : UnitOrientation::Right);
    unit.SetFrontCell(Grid.Cells(), At(at.x, at.y));
    for (Cell* cell : unit.OccupiedCells())
        cell->IsTaken = true;
    unit.View().PlaceOn(*unit.FrontCell());
    Context.Units.Add(unit);
    Context.Result.Result[static_cast<std::size_t>(playerNumber)].UnitState.push_back(UnitCombat::Create(unit));
    // Comes once the unit has its cells, its place in Context.Units and its entry in the result,
    // so that nothing is missing when it enters the battle.
    unit.Initialize(Context);
    unit.OnTurnStart(false);
    return unit;
}

}
