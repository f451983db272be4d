#pragma once

#include <deque>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/Units/VardunUnitBase.h"

namespace Vardun
{

class UnitMovementType;
class UnitTemplate;
class UnitType;

/// A stack for a test, with the values that matter there.
struct Recruits
{
    int Count = 1;
    int Size = 1;
    float Health = 10.0f;
    int Movement = 3;
    float Attack = 0.0f;
    float Defense = 0.0f;
    glm::vec2 Damage{1.0f};
    int AttackRange = 1;
    const UnitMovementType* MovementType = nullptr; // none: walks
    const UnitType* Type = nullptr;
};

/// Makes a unit strike, take hits and move in the plainest ways. Without a kind of movement it walks.
void Arm(IUnit& unit, const UnitMovementType* movement = nullptr);

/// Armies on a grid that nobody sees, in the middle of a turn. They strike, but not back:
///     Battlefield field;
///     IUnit& archers = field.Add(0, {2, 3}, {.Count = 5, .AttackRange = 4});
///     field.Context …
class Battlefield
{
public:
    explicit Battlefield(int width = 10, int height = 8);

    /// With its front on the cell. It has entered the battle and may move and strike.
    VardunUnitBase& Add(int playerNumber, const glm::ivec2& at, const Recruits& recruits = {});
    Cell& At(int column, int row) { return *Grid.GetByOffset(column, row); }

    HeadlessCellGrid Grid;
    BattleContext Context;

private:
    std::vector<std::shared_ptr<UnitTemplate>> m_Kinds;
    std::deque<VardunUnitBase> m_Units;
};

}
