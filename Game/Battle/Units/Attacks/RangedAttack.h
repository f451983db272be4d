#pragma once

#include "Game/Battle/Units/Attacks/BasicAttack.h"

namespace Vardun
{

class ProjectilePrefabService;

/// Shoots at anyone on the field, unless an enemy stands beside the shooter: then it has to defend its skin hand to
/// hand. Who has moved cannot shoot, and who has shot cannot move.
class RangedAttack : public BasicAttack
{
public:
    const ProjectilePrefabService* ProjectileService = nullptr;
    const Engine::Sprite* HalfAttackIcon = nullptr; // in previews of shots beyond the range

    bool NeedPositioning() const override { return false; }
    bool Ranged() const override { return true; }
    using BasicAttack::IsUnitReachableForAttack;
    bool IsInAttackRange(const BattleContext& context, const IUnit& myself, const IUnit& target,
                         Cell& cell) const override;
    bool IsUnitReachableForAttack(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                  Cell& attackerPosition, Cell& defenderPosition,
                                  const CellSet& reachable) const override;
    std::vector<Cell*> GetAttackPositions(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                          const CellSet& reachable, Cell* targetPosition = nullptr) const override;
    AttackPrewiev GetAttackPreview(BattleContext& context, IUnit& myself, IUnit& target) override;
    /// Only a blocked shooter strikes back.
    Engine::Task<std::optional<AttackResult>> CounterAttack(BattleContext& context, IUnit& myself, IUnit& target,
                                                            Engine::CancelToken token) override;
    void UnitMoved(BattleContext& context, IUnit& myself, const std::vector<Cell*>& path) override;

protected:
    void OnCreate() override;
    DamageSource DamageType() const override { return DamageSource::Ranged; }
    Engine::Task<> AttackAsync(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                               Engine::CancelToken token) override;
    static bool IsBlocked(const BattleContext& context, const IUnit& myself);
    /// Up to the hit.
    Engine::Task<> Shoot(BattleContext& context, IUnit& fromUnit, IUnit& to) const;

private:
    BOOST_DESCRIBE_CLASS(RangedAttack, (BasicAttack), (ProjectileService, HalfAttackIcon), (), ())
};

/// Half the damage beyond the range, and half the damage hand to hand.
class RangedAttackDamageModifier final : public IUnitAttackEffect
{
public:
    float AdjustDamageModificator(BattleContext& context, IUnit& myself, IUnit& target, float modificator,
                                  bool preview) override;
};

/// Shows when the ability behind it works.
class AbilityTrigerringRangedAttack : public RangedAttack
{
public:
    const CombatEffectPrefabService* AbilityEffectService = nullptr;

protected:
    /// Gives the seconds to wait for it.
    float TriggeredAbility(BattleContext& context, IUnit& myself) const;

private:
    BOOST_DESCRIBE_CLASS(AbilityTrigerringRangedAttack, (RangedAttack), (AbilityEffectService), (), ())
};

}
