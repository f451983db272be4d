#pragma once

#include "Game/Battle/Spells/SingleTargetSpell.h"

namespace Vardun
{

class IUnitBuff;
class UnitBuffTemplate;

/// Leaves a buff with its own icon on a unit. Of the type `Debuff` it turns the sign of its value; of the type `Heal`
/// it lasts for the whole battle.
class BuffSpell final : public SingleTargetSpell, public ILastingSpellEffect, public ICanPreview
{
public:
    const UnitBuffTemplate* Buff = nullptr;
    bool CastBuffSilent = false; // no words rise over the unit

    std::vector<IUnit*> GetTargets(const BattleContext& context, int playerNumber) const override;
    bool IsAffected(const IUnit& unit) const override;
    AttackPrewiev CalculatePreview(const SpellTarget& target, const SpellCardStats& stats) const override;

private:
    AttackPrewiev Preview(const SpellTarget& target, const SpellCardStats& stats) const override;
    Engine::Task<> Cast(TargetedSpellContext cast, Engine::CancelToken token, bool silent) const override;
    std::shared_ptr<IUnitBuff> CreateBuff(const SpellContext& cast) const;
    int GetBuffValue(const SpellCardStats& stats) const;

    BOOST_DESCRIBE_CLASS(BuffSpell, (SingleTargetSpell), (Buff, CastBuffSilent), (), ())
};

}
