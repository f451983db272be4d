/*
 * Sets up battles without a screen for the unit tests. The constructor prepares the context, and
 * Add turns a Recruits into a template, a stack and an armed unit, puts it on its cells, enters it
 * in the context and starts its turn. The field owns templates and units, so references from Add
 * are good only as long as it lives.
 */
#include "Tests/Game/Battle/Units/Battlefield.h"

#include "Game/Battle/Units/Attacks/BasicAttack.h"
#include "Game/Battle/Units/Attacks/UnitsCalculations.h"
#include "Game/Battle/Units/Defenses/BasicDefense.h"
#include "Game/Battle/Units/Movement/BasicMovement.h"
#include "Game/Cards/Units/UnitTemplate.h"

namespace Vardun
{

namespace
{

struct RecruitKind : UnitTemplate
{
    int Size = 1;
    int UnitSize() const override { return Size; }
};

// Attacks are given the address of Calculations, so it has to outlive every one of them.
const UnitsCalculations Calculations;
const BasicMovement Walking;

}

void Arm(IUnit& unit, const UnitMovementType* movement)
{
    BasicAttack attack;
    attack.BattleCalculations = &Calculations;
    unit.SetAttack(attack.Create());
    unit.SetDefense(BasicDefense().Create());
    unit.SetMovement((movement ? *movement : Walking).Create());
}

Battlefield::Battlefield(int width, int height) : Grid(width, height), Context({.Seed = 1}, Grid)
{
    Context.SkipsWaits = true;
    // One entry for each side. Add uses the player number as index, so only 0 and 1 are valid.
    Context.Result.Result.resize(2);
}

VardunUnitBase& Battlefield::Add(int playerNumber, const glm::ivec2& at, const Recruits& recruits)
{
    const auto kind = std::make_shared<RecruitKind>();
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

    m_Kinds.push_back(kind);
    // A deque does not move its elements when it grows at the end, so units handed out earlier
    // stay valid.
    VardunUnitBase& unit = m_Units.emplace_back();
    unit.SetUnit(std::make_shared<UnitStack>(*kind, recruits.Count), static_cast<int>(m_Units.size()));
    unit.SetPlayerNumber(playerNumber);
    Arm(unit, recruits.MovementType);
    unit.SetUnitOrientation(playerNumber == 0 ? UnitOrientation::Left : UnitOrientation::Right);
    unit.SetFrontCell(Grid.Cells(), At(at.x, at.y));
    // Wide units take more than their front: size 2 at (2, 1) for player 0 also covers (1, 1).
    for (Cell* cell : unit.OccupiedCells())
        cell->IsTaken = true;
    unit.View().PlaceOn(*unit.FrontCell());
    Context.Units.Add(unit);
    Context.Result.Result[static_cast<std::size_t>(playerNumber)].UnitState.push_back(UnitCombat::Create(unit));
    unit.Initialize(Context);
    unit.OnTurnStart(false);
    return unit;
}

}
