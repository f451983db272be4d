/*
 * Carries a blow on to the unit standing behind the target. The cell behind is found before the
 * main hit and a separate blow at its occupant is started there; the wait for that blow comes
 * after the main hit. The second blow repeats the stages of the first, with its own result and the
 * attack's remaining effects.
 */
#include "Game/Battle/Units/AttackEffects/TwoHexAttackEffect.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/Units/Attacks/BasicAttack.h"
#include "Game/Battle/Units/Attacks/UnitsCalculations.h"
#include "Game/Battle/Units/UnitsHelper.h"

ENGINE_TYPE(Vardun::TwoHexAttackEffectDefinition);

namespace Vardun
{

AttackEffects TwoHexAttackEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    return {std::make_shared<TwoHexAttackEffect>(*stats.Ability)};
}

const Cell& TwoHexAttackEffect::GetFrontCell(const IUnit& unit, const IUnit& other)
{
    // The sign is turned when the other unit is behind, so the cell picked is the end towards it.
    // Of cells with x 3 and 4, a facing of 1 picks 4 and a facing of -1 picks 3.
    const int facing = static_cast<int>(unit.Orientation()) * (BasicAttack::ShouldFlipUnit(unit, other) ? -1 : 1);
    return *std::ranges::max(unit.OccupiedCells(), {},
                             [facing](const Cell* cell) { return cell->OffsetCoord().x * facing; });
}

Engine::Task<> TwoHexAttackEffect::BeforeAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult&,
                                                   IUnitAttack& attack, Engine::CancelToken token)
{
    context.View.Strike(m_Ability.OnHitEffect, myself, target, false);

    const Cell& from = GetFrontCell(myself, target);
    // Doubling the step from the attacker's end to the target's end leads as far again past it:
    // one cell to the target becomes two cells from the attacker. Without a cell there, nobody
    // more is hit.
    const Cell* behind = from.GetByOffset(context.Grid.Cells(), GetFrontCell(target, myself).GetOffset(from) * 2);
    for (IUnit* unit : context.LivingUnits())
        if (behind && unit != &myself && unit != &target && UnitsHelper::IsOn(*unit, *behind))
            m_Blows.Start(context, HitTarget(context, myself, *unit, dynamic_cast<BasicAttack&>(attack), token));
    return {};
}

Engine::Task<> TwoHexAttackEffect::HitTarget(BattleContext& context, IUnit& myself, IUnit& struck, BasicAttack& attack,
                                             Engine::CancelToken token) const
{
    const float modifier = attack.GetDamageModifier(context, myself, struck, false);
    AttackResult damage = attack.BattleCalculations->CalculateAttack(context, myself, struck, modifier, true);
    damage.CannotRetaliate = true;

    AttackEffects others = attack.Effects();
    // This works on a copy of the list, so the attack keeps all its effects. If this one stayed
    // in, it would start another blow at whoever stands behind the struck unit, and so on down the
    // line.
    std::erase_if(others, [this](const auto& effect) { return effect.get() == this; });
    for (const auto& effect : others)
        co_await effect->BeforeAttackHit(context, myself, struck, damage, attack, token);
    // The defence stands between the two rounds of effects, as in BasicAttack::Blow, so that the
    // later round gets the result after the hit.
    co_await struck.Defend(&myself, damage, token);
    for (const auto& effect : others)
        co_await effect->AfterAttackHit(context, myself, struck, damage, attack, token);
}

Engine::Task<> TwoHexAttackEffect::AfterAttackHit(BattleContext&, IUnit&, IUnit&, AttackResult&, IUnitAttack&,
                                                  Engine::CancelToken)
{
    return m_Blows.WaitForAll();
}

}
