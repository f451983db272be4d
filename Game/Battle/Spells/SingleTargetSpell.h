#pragma once

#include "Game/Battle/Spells/HeroSpell.h"

namespace Vardun
{

/// What the spells share that are cast on one unit: they leave the caster, arrive, and do their work.
class SingleTargetSpell : public HeroSpell, public ITargetedSpell
{
public:
    /// The units that it is meant for when this side casts it.
    virtual std::vector<IUnit*> GetTargets(const BattleContext& context, int playerNumber) const = 0;
    std::vector<SpellTarget> GetAvailableTargets(BattleContext& context, int playerNumber) const final;
    Engine::Task<> CastAsync(const SpellContext& castContext, Engine::CancelToken token, bool silent) const final;

    /// Shows on every target what the spell would do to it, and takes that away again.
    void MarkAvailableTargets(BattleContext& context, int playerNumber, const SpellCardStats& stats) const;
    void UnMarkAvailableTargets(BattleContext& context, int playerNumber) const;

protected:
    virtual AttackPrewiev Preview(const SpellTarget& target, const SpellCardStats& stats) const = 0;
    /// The target was alive when the cast began.
    virtual Engine::Task<> Cast(TargetedSpellContext cast, Engine::CancelToken token, bool silent) const = 0;
    /// All that is seen before the spell works. False when it was cancelled, or the target has fallen meanwhile.
    Engine::Task<bool> CastEffect(const TargetedSpellContext& cast, Engine::CancelToken token, bool silent) const;

private:
    BOOST_DESCRIBE_CLASS(SingleTargetSpell, (HeroSpell), (), (), ())
};

}
