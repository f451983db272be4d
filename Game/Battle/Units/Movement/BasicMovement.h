#pragma once

#include "Game/Battle/Units/Movement/UnitMovementType.h"

namespace Vardun
{

/// Walks from cell to cell, around whatever stands in the way.
class BasicMovement : public UnitMovementType
{
public:
    bool CanMove(const BattleContext& context, const IUnit& unit) const override;
    bool IsCellMovableTo(const BattleContext& context, const IUnit& unit, Cell& cell) const override;
    /// A cancelled walk ends on its destination.
    Engine::Task<> MoveAnimation(BattleContext& context, IUnit& unit, CellPath path, Engine::CancelToken token,
                                 bool triggerFinish) override;
    /// The unit owns its destination before it sets out. Nothing happens when it lacks the points or is on its way
    /// already. Throws std::runtime_error when no way leads there.
    Engine::Task<> MoveAsync(BattleContext& context, IUnit& unit, Cell& destination, CellPath path,
                             Engine::CancelToken token) override;

protected:
    bool IsCellTraversable(const BattleContext& context, const IUnit& unit, Cell& cell) const override;
    /// Marks the unit as moving and turns the path around: the first step comes first. Throws std::invalid_argument for
    /// an empty one.
    static void BeginMove(IUnit& unit, CellPath& path);
    static void FinishedMove(IUnit& unit, const CellPath& path, bool notify);

private:
    BOOST_DESCRIBE_CLASS(BasicMovement, (UnitMovementType), (), (), ())
};

/// Walks, but has no hand free to shoot afterwards.
class RangedMovement final : public BasicMovement
{
public:
    Engine::Task<> MoveAsync(BattleContext& context, IUnit& unit, Cell& destination, CellPath path,
                             Engine::CancelToken token) override;

private:
    BOOST_DESCRIBE_CLASS(RangedMovement, (BasicMovement), (), (), ())
};

/// Nothing stands in its way.
class UnhinderedMovement : public BasicMovement
{
public:
    bool HasWayTo(const BattleContext& context, const IUnit& unit, Cell& cell) final { return true; }

private:
    bool IsCellTraversable(const BattleContext& context, const IUnit& unit, Cell& cell) const final { return true; }

    BOOST_DESCRIBE_CLASS(UnhinderedMovement, (BasicMovement), (), (), ())
};

/// Is there at once.
class TeleportMovement final : public UnhinderedMovement
{
public:
    Engine::Task<> MoveAnimation(BattleContext& context, IUnit& unit, CellPath path, Engine::CancelToken token,
                                 bool triggerFinish) override;

private:
    BOOST_DESCRIBE_CLASS(TeleportMovement, (UnhinderedMovement), (), (), ())
};

/// Flies straight to its destination.
class FlyingMovement final : public UnhinderedMovement
{
public:
    Engine::Task<> MoveAnimation(BattleContext& context, IUnit& unit, CellPath path, Engine::CancelToken token,
                                 bool triggerFinish) override;

private:
    BOOST_DESCRIBE_CLASS(FlyingMovement, (UnhinderedMovement), (), (), ())
};

}
