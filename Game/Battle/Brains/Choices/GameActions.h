#pragma once

#include <optional>

#include "Engine/Tasks/Cancel.h"
#include "Engine/Tasks/Task.h"
#include "Game/Battle/Brains/Choices/CellSelectors.h"
#include "Game/Battle/Brains/Choices/SpellSelectors.h"
#include "Game/Battle/Spells/SpellTargetSelectors.h"

namespace Vardun
{

/// Something that the unit which plays now, or its hero, does. Selectors say where and to whom.
class IGameAction
{
public:
    virtual ~IGameAction() = default;
    /// False when there was nothing to do; then nothing has changed.
    virtual Engine::Task<bool> Action(BattleContext& context, Engine::CancelToken token) const = 0;
};

/// From where it stands.
class AttackNearbyTarget : public IGameAction
{
public:
    std::shared_ptr<ITargetUnitSelector> TargetSelector;

    explicit AttackNearbyTarget(
        std::shared_ptr<ITargetUnitSelector> targets = std::make_shared<RandomEnemyTargetUnitSelector>())
        : TargetSelector(std::move(targets))
    {
    }
    Engine::Task<bool> Action(BattleContext& context, Engine::CancelToken token) const override;

private:
    BOOST_DESCRIBE_CLASS(AttackNearbyTarget, (), (TargetSelector), (), ())
};

class MoveToCellInRange : public IGameAction
{
public:
    std::shared_ptr<ICellSelector> CellSelector;

    explicit MoveToCellInRange(std::shared_ptr<ICellSelector> cells = std::make_shared<RandomCellSelector>())
        : CellSelector(std::move(cells))
    {
    }
    Engine::Task<bool> Action(BattleContext& context, Engine::CancelToken token) const override;

private:
    BOOST_DESCRIBE_CLASS(MoveToCellInRange, (), (CellSelector), (), ())
};

/// To a cell from which it can attack; there is nothing to do when it stands on it.
class MoveToTargetInRange : public IGameAction
{
public:
    std::shared_ptr<ITargetUnitSelector> TargetSelector;
    std::shared_ptr<ICellSelector> AttackPositionSelector;

    explicit MoveToTargetInRange(
        std::shared_ptr<ITargetUnitSelector> targets = std::make_shared<RandomEnemyTargetUnitSelector>(),
        std::shared_ptr<ICellSelector> positions = CarefulPositions())
        : TargetSelector(std::move(targets)), AttackPositionSelector(std::move(positions))
    {
    }
    Engine::Task<bool> Action(BattleContext& context, Engine::CancelToken token) const override;

    /// Beside archers if it can, then out of the reach of others, then near.
    static std::shared_ptr<ICellSelector> CarefulPositions();

private:
    BOOST_DESCRIBE_CLASS(MoveToTargetInRange, (), (TargetSelector, AttackPositionSelector), (), ())
};

/// It plays again at the end of the turn.
class WaitAction final : public IGameAction
{
public:
    Engine::Task<bool> Action(BattleContext& context, Engine::CancelToken token) const override;
};

/// Whether the hero has cast in this turn is not its business.
class SpellCastAction : public IGameAction
{
public:
    std::shared_ptr<ISpellSelector> SpellSelector;
    std::shared_ptr<ISpellTargetSelector> SpellTargetSelector;

    explicit SpellCastAction(
        std::shared_ptr<ISpellSelector> spells = std::make_shared<RandomSpellSelector>(),
        std::shared_ptr<ISpellTargetSelector> targets = std::make_shared<SpellTypeSpellTargetSelector>())
        : SpellSelector(std::move(spells)), SpellTargetSelector(std::move(targets))
    {
    }
    /// A spell for an area is aimed at any enemy. It is paid when it has been cast.
    Engine::Task<bool> Action(BattleContext& context, Engine::CancelToken token) const override;

private:
    /// None when there is nobody to aim at, or for whom a spell for all would do anything.
    std::unique_ptr<SpellContext> Aim(BattleContext& context, const DynamicHeroSpell& spell) const;

    BOOST_DESCRIBE_CLASS(SpellCastAction, (), (SpellSelector, SpellTargetSelector), (), ())
};

}
