#pragma once

#include "Game/Battle/Grid/CellPaths.h"
#include "Game/Battle/Units/Attacks/BasicAttack.h"

namespace Vardun
{

/// Rushes to its target, strikes, and is back before anybody knows it.
class ReturningAttack final : public BasicAttack
{
public:
    bool NeedPositioning() const override { return false; }
    bool IsInAttackRange(const BattleContext& context, const IUnit& myself, const IUnit& target,
                         Cell& cell) const override;
    /// From where it stands, also when its play was cancelled.
    Engine::Task<std::optional<AttackResult>> CounterAttack(BattleContext& context, IUnit& myself, IUnit& target,
                                                            Engine::CancelToken token) override;

protected:
    Engine::Task<> AttackAsync(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                               Engine::CancelToken token) override;

private:
    /// It can strike without going anywhere.
    bool IsBeside(const BattleContext& context, const IUnit& myself, const IUnit& target) const;
    /// The way to the nearest place beside the target; empty when there is none.
    static CellPath FindWay(const BattleContext& context, IUnit& myself, const IUnit& target);

    BOOST_DESCRIBE_CLASS(ReturningAttack, (BasicAttack), (), (), ())
};

}
