#pragma once

#include "Game/Battle/Spells/SingleTargetSpell.h"

namespace Vardun
{

class SpellsCalculation;

/// Deals its value to one enemy, less what that one resists.
class AttackSpell : public SingleTargetSpell, public ICanPreview
{
public:
    const SpellsCalculation* DamageCalcualtaions = nullptr;

    std::vector<IUnit*> GetTargets(const BattleContext& context, int playerNumber) const override;
    AttackPrewiev CalculatePreview(const SpellTarget& target, const SpellCardStats& stats) const final;

    /// Deals a share of its damage in the name of a spell: this one, or one that spreads it.
    Engine::Task<> Hit(const HeroSpell& spell, TargetedSpellContext cast, float share, Engine::CancelToken token) const;

protected:
    AttackPrewiev Preview(const SpellTarget& target, const SpellCardStats& stats) const final;
    Engine::Task<> Cast(TargetedSpellContext cast, Engine::CancelToken token, bool silent) const override;

private:
    /// What the target's resistances against magic leave of the damage, then what its resistance to the spell does.
    static float GetDamageModificator(const SpellTarget& target, bool preview);

    BOOST_DESCRIBE_CLASS(AttackSpell, (SingleTargetSpell), (DamageCalcualtaions), (), ())
};

/// Jumps on from its target to those nearest to it, with half the damage at every jump.
class BouncingAttackSpell final : public AttackSpell
{
public:
    bool FriendlyFire = false; // it jumps to units of both sides

protected:
    /// Its flight is seen also when it is silent; once it flies, nothing stops it.
    Engine::Task<> Cast(TargetedSpellContext cast, Engine::CancelToken token, bool silent) const override;

private:
    /// In the order in which they are hit, the target first.
    std::vector<SpellTarget> GetBounceTargets(const TargetedSpellContext& cast) const;

    BOOST_DESCRIBE_CLASS(BouncingAttackSpell, (AttackSpell), (FriendlyFire), (), ())
};

}
