/*
 * Puts a buff made from a template on one unit. The spell type steers the rest: which side may be
 * chosen, how long the buff lasts and the sign of its value. Cast waits for the effects and adds
 * the buff unless they report a cancel.
 */
#include "Game/Battle/Spells/BuffSpell.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/Buffs/UnitBuffsCollection.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::BuffSpell);

namespace Vardun
{

std::vector<IUnit*> BuffSpell::GetTargets(const BattleContext& context, int playerNumber) const
{
    // Every type other than these two, Debuff included, is aimed at the other side.
    const bool helps = Type == Vardun::SpellType::Buff || Type == Vardun::SpellType::Heal;
    return helps ? context.UnitsOf(playerNumber) : context.UnitsAgainst(playerNumber);
}

bool BuffSpell::IsAffected(const IUnit& unit) const
{
    return unit.BuffsCollection().ContainsBuff(*Buff, true);
}

AttackPrewiev BuffSpell::CalculatePreview(const SpellTarget& target, const SpellCardStats&) const
{
    return {.AttackIcon = Icon, .Resistance = target.Resistance};
}

AttackPrewiev BuffSpell::Preview(const SpellTarget& target, const SpellCardStats& stats) const
{
    return CalculatePreview(target, stats);
}

Engine::Task<> BuffSpell::Cast(TargetedSpellContext cast, Engine::CancelToken token, bool silent) const
{
    if (co_await CastEffect(cast, token, silent))
        cast.Target.Target->AddBuff(CreateBuff(cast), CastBuffSilent);
}

std::shared_ptr<IUnitBuff> BuffSpell::CreateBuff(const SpellContext& cast) const
{
    // A heal ignores the duration of the stats and passes 0.
    const int duration = Type == Vardun::SpellType::Heal ? 0 : cast.SpellStats.Duration(&cast.BattleContext.Random);
    return Buff->CreateBuff(duration, GetBuffValue(cast.SpellStats), Icon);
}

int BuffSpell::GetBuffValue(const SpellCardStats& stats) const
{
    // Rounded before it is cut to an integer, so 2.7 becomes 3 and not 2; as a Debuff it becomes
    // -3.
    return Engine::Truncate(Engine::RoundEven(Type == Vardun::SpellType::Debuff ? -stats.Value : stats.Value));
}

}
