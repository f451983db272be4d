#pragma once

#include "Game/Battle/Spells/SingleTargetSpell.h"

namespace Vardun
{

/// Gives a stack of the caster's side so much health.
class HealSpell final : public SingleTargetSpell
{
public:
    /// What the top unit does not need brings back those who fell in this battle.
    bool CanResurectCasualties = false;

    std::vector<IUnit*> GetTargets(const BattleContext& context, int playerNumber) const override;

private:
    /// Those who come back count as its dead, the health as its damage.
    AttackPrewiev Preview(const SpellTarget& target, const SpellCardStats& stats) const override;
    Engine::Task<> Cast(TargetedSpellContext cast, Engine::CancelToken token, bool silent) const override;
    void ApplyHeal(IUnit& target, const SpellCardStats& stats) const;

    BOOST_DESCRIBE_CLASS(HealSpell, (SingleTargetSpell), (CanResurectCasualties), (), ())
};

}
