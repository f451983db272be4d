#pragma once

#include "Engine/Trees/BehaviourTree.h"
#include "Game/Battle/Brains/Choices/GameActions.h"

namespace Vardun
{

/// A leaf of a tree that lets the unit which plays now do something. It fails when there is nothing to do, or when
/// doing it goes wrong. Once the play is over (cancelled, won, the unit dead) it does nothing and succeeds, so that the
/// tree comes to its end.
class BattleBaseTask : public Engine::TreeNode
{
public:
    Engine::Task<bool> Run(const Engine::Blackboard& board) const final;

protected:
    virtual Engine::Task<bool> Execute(BattleContext& context, Engine::CancelToken token) const = 0;

private:
    BOOST_DESCRIBE_CLASS(BattleBaseTask, (Engine::TreeNode), (), (), ())
};

/// One of the game actions as such a leaf; its selectors are the leaf's fields.
template <class TAction>
class ActionTask : public BattleBaseTask, public TAction
{
    Engine::Task<bool> Execute(BattleContext& context, Engine::CancelToken token) const final
    {
        return TAction::Action(context, std::move(token));
    }
};

class AttackTask final : public ActionTask<AttackNearbyTarget>
{
    BOOST_DESCRIBE_CLASS(AttackTask, (BattleBaseTask, AttackNearbyTarget), (), (), ())
};

/// Put a CanCastCondition before it.
class CastTask final : public ActionTask<SpellCastAction>
{
    BOOST_DESCRIBE_CLASS(CastTask, (BattleBaseTask, SpellCastAction), (), (), ())
};

class MoveTask final : public ActionTask<MoveToCellInRange>
{
    BOOST_DESCRIBE_CLASS(MoveTask, (BattleBaseTask, MoveToCellInRange), (), (), ())
};

class MoveToTargetTask final : public ActionTask<MoveToTargetInRange>
{
    BOOST_DESCRIBE_CLASS(MoveToTargetTask, (BattleBaseTask, MoveToTargetInRange), (), (), ())
};

/// As far as it gets; it succeeds without a step when it can attack its target already.
class MoveTowardsTargetTask final : public BattleBaseTask
{
public:
    std::shared_ptr<ITargetUnitSelector> TargetSelector = std::make_shared<ClosestEnemyTargetSelector>();

private:
    Engine::Task<bool> Execute(BattleContext& context, Engine::CancelToken token) const override;

    BOOST_DESCRIBE_CLASS(MoveTowardsTargetTask, (BattleBaseTask), (TargetSelector), (), ())
};

/// The unit holds its ground for this turn.
class SkipTask final : public BattleBaseTask
{
    Engine::Task<bool> Execute(BattleContext& context, Engine::CancelToken token) const override;

    BOOST_DESCRIBE_CLASS(SkipTask, (BattleBaseTask), (), (), ())
};

}
