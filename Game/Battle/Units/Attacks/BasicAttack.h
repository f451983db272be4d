#pragma once

#include "Engine/Animation/Tween.h"
#include "Game/Battle/Units/Attacks/UnitAttack.h"

namespace Vardun
{

class AttackEffectPrefabService;
class CombatEffectPrefabService;

/// A blow with whatever one has in one's hands, and the base of every other way to attack: those change whom it
/// reaches and how it is done.
class BasicAttack : public UnitAttack, public IHaveAttackEffects
{
public:
    bool NoRetaliation = false; // never answered
    const AttackEffectPrefabService* AttackEffectService = nullptr;

    std::vector<std::shared_ptr<IUnitAttackEffect>>& Effects() override { return m_AttackEffects; }

    bool NeedPositioning() const override { return true; }
    const IDamageCalculator& DamageCalculator() const override;
    bool Ranged() const override { return false; }
    Engine::Task<> OnUnitEnteredBattle(BattleContext& context, IUnit& unit) override;
    bool CanAttack(const BattleContext& context, const IUnit& myself) const override;
    bool IsInAttackRange(const BattleContext& context, const IUnit& myself, const IUnit& target,
                         Cell& cell) const override;
    bool IsUnitReachableForAttack(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                  const CellSet& reachable) const final;
    bool IsUnitReachableForAttack(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                  Cell& attackerPosition, Cell& defenderPosition,
                                  const CellSet& reachable) const override;
    std::vector<Cell*> GetAttackPositions(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                          const CellSet& reachable, Cell* targetPosition = nullptr) const override;
    bool CanAttackTargetFrom(const BattleContext& context, const IUnit& myself, const IUnit& target,
                             Cell& fromCell) const override;
    AttackPrewiev GetAttackPreview(BattleContext& context, IUnit& myself, IUnit& target) override;
    /// Nothing happens, and no action point is spent, when the target is out of reach.
    Engine::Task<AttackResult> Attack(BattleContext& context, IUnit& myself, IUnit& target,
                                      Engine::CancelToken token) override;
    Engine::Task<std::optional<AttackResult>> CounterAttack(BattleContext& context, IUnit& myself, IUnit& target,
                                                            Engine::CancelToken token) override;
    void UnitMoved(BattleContext& context, IUnit& myself, const std::vector<Cell*>& path) override {}

    /// What the attacker's effects make of the damage, then what the target's resistances leave of that.
    virtual float GetDamageModifier(BattleContext& context, IUnit& myself, IUnit& target, bool preview) const;
    /// The other one stands behind all that the unit covers.
    static bool ShouldFlipUnit(const IUnit& myself, const IUnit& other);

protected:
    void OnCreate() override {}
    virtual DamageSource DamageType() const { return DamageSource::Melee; }
    AttackResult GetAttackResult(BattleContext& context, IUnit& myself, IUnit& target, bool noCritical) const;

    /// One whole attack with its result known: all that the player sees, the target's defence, perhaps its answer.
    virtual Engine::Task<> AttackAsync(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                       Engine::CancelToken token);
    /// Strikes back at a target in range, whether the play goes on or not.
    Engine::Task<AttackResult> Retaliate(BattleContext& context, IUnit& myself, IUnit& target,
                                         Engine::CancelToken token);

    // What attacks are made of.
    static Engine::Task<> BeforeAttack(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result);
    /// From where the unit stands, with all that its effects do.
    Engine::Task<> Blow(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                        Engine::CancelToken token);
    /// Up to the hit; gives the rest of the animation.
    Engine::Task<Engine::Tween> AnimateAttack(BattleContext& context, IUnit& myself, IUnit& other) const;
    Engine::Task<> BeforeAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                   Engine::CancelToken token);
    /// The effects of a dead attacker are over.
    Engine::Task<> AfterAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                  Engine::CancelToken token);

    /// The free cells around the other unit that can be reached, and where the unit stands if it can strike from there.
    static std::vector<Cell*> AttackPositions(const BattleContext& context, const IUnit& myself, const IUnit& other,
                                              const CellSet& reachable, Cell* otherPosition, int range);

    const Engine::Sprite* m_AttackIcon = nullptr; // for previews

private:
    std::vector<std::shared_ptr<IUnitAttackEffect>> m_AttackEffects;

    BOOST_DESCRIBE_CLASS(BasicAttack, (UnitAttack), (NoRetaliation, AttackEffectService), (m_AttackIcon), ())
};

/// Shows when the ability behind it works.
class AbilityTrigerringBasicAttack : public BasicAttack
{
public:
    const CombatEffectPrefabService* AbilityEffectService = nullptr;

protected:
    /// Gives the seconds to wait for it.
    float TriggeredAbility(BattleContext& context, IUnit& myself) const;

private:
    BOOST_DESCRIBE_CLASS(AbilityTrigerringBasicAttack, (BasicAttack), (AbilityEffectService), (), ())
};

}
