/*
 * Lets a melee or ranged attack land a second blow by chance. AttackAsync asks Happens once,
 * before anything is awaited, and then starts either the ordinary attack or the double one. The
 * double one defends the target with the result it was given, checks that both sides are still
 * there, and works out a fresh result for the second blow. The two events are shared by all units,
 * so listeners tell them apart by the unit they are given.
 */
#include "Game/Battle/Units/Attacks/DoubleAttacks.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/UnitAbilityEffect.h"

ENGINE_TYPE(Vardun::DoubleStrike);
ENGINE_TYPE(Vardun::DoubleMeleeAttack);
ENGINE_TYPE(Vardun::DoubleRangedAttack);

namespace Vardun
{

namespace
{

Engine::Event<IUnit&, const UnitAbilityStats&> g_TriggerCheck;
Engine::Event<IUnit&, const UnitAbilityStats&> g_Triggered;
// Both events outlive a battle, so this step empties them; otherwise listeners from before would
// still be called.
const Engine::RestartStep g_Restart([] {
    g_TriggerCheck.Clear();
    g_Triggered.Clear();
});

/// Both are there to go on.
bool CanGoOn(const IUnit& myself, const IUnit& target, const Engine::CancelToken& token)
{
    return myself.Alive() && target.Alive() && !token.IsCancelled();
}

}

Engine::Event<IUnit&, const UnitAbilityStats&>& DoubleStrike::OnUnitAbilityTriggerCheck()
{
    return g_TriggerCheck;
}

Engine::Event<IUnit&, const UnitAbilityStats&>& DoubleStrike::OnUnitAbilityTriggered()
{
    return g_Triggered;
}

void DoubleStrike::SetStats(const UnitAbilityStats* stats)
{
    // Without stats the defaults apply, so nothing is left over from an earlier ability.
    m_Stats = stats ? *stats : UnitAbilityStats();
    // The stats hold percent: 25 becomes 0.25.
    Chance = m_Stats.Chance / 100.0f;
}

bool DoubleStrike::Happens(BattleContext& context, IUnit& myself, const AttackResult& result) const
{
    // Comes first, so an answer raises no event and uses up no random number.
    if (result.IsCounter)
        return false;
    // Raised before the draw, so listeners also hear of the tries that fail.
    g_TriggerCheck(myself, m_Stats);
    // With a chance of 0.25 a draw of 0.25 still succeeds and 0.26 does not. The second test is
    // for a chance of 0, which a draw of exactly 0 would otherwise pass.
    if (context.Random.Value() > Chance || Chance <= 0.0f)
        return false;
    g_Triggered(myself, m_Stats);
    ShowAbility(context, myself, m_Stats.Ability);
    return true;
}

void DoubleMeleeAttack::SetAsAbility(const UnitAbilityStats* abilityValues)
{
    BasicAttack::SetAsAbility(abilityValues);
    SetStats(abilityValues);
}

Engine::Task<> DoubleMeleeAttack::AttackAsync(BattleContext& context, IUnit& myself, IUnit& target,
                                              AttackResult& result, Engine::CancelToken token)
{
    return Happens(context, myself, result) ? StrikeTwice(context, myself, target, result, token)
                                            : BasicAttack::AttackAsync(context, myself, target, result, token);
}

Engine::Task<> DoubleMeleeAttack::StrikeTwice(BattleContext& context, IUnit& myself, IUnit& target,
                                              AttackResult& result, Engine::CancelToken token)
{
    co_await BeforeAttack(context, myself, target, result);
    Engine::Tween animation = co_await AnimateAttack(context, myself, target);
    co_await target.Defend(&myself, result, token);
    // The first blow may have felled the target, or its answer the attacker. Cancelling also stops
    // the second blow, but the steps that end the attack still run.
    if (CanGoOn(myself, target, token))
    {
        animation = co_await AnimateAttack(context, myself, target);
        // What the answer has cost the attacker counts.
        AttackResult second = GetAttackResult(context, myself, target, false);
        co_await target.Defend(&myself, second, token);
    }
    // Runs once for the whole attack, with the result of the first blow.
    co_await AfterAttackHit(context, myself, target, result, token);
    co_await animation;
    myself.OnUnitAttackFinished(target);
}

void DoubleRangedAttack::SetAsAbility(const UnitAbilityStats* abilityValues)
{
    RangedAttack::SetAsAbility(abilityValues);
    SetStats(abilityValues);
}

Engine::Task<> DoubleRangedAttack::AttackAsync(BattleContext& context, IUnit& myself, IUnit& target,
                                               AttackResult& result, Engine::CancelToken token)
{
    // Being blocked is tested first, so a blocked shooter raises no event and draws no chance.
    if (IsBlocked(context, myself) || !Happens(context, myself, result))
        return RangedAttack::AttackAsync(context, myself, target, result, token);
    return ShootTwice(context, myself, target, result, token);
}

Engine::Task<> DoubleRangedAttack::ShootTwice(BattleContext& context, IUnit& myself, IUnit& target,
                                              AttackResult& result, Engine::CancelToken token)
{
    co_await BeforeAttack(context, myself, target, result);
    // Needs no test for an answer as in RangedAttack, because Happens has refused those.
    myself.MovementPoints = 0;
    co_await Shoot(context, myself, target);
    co_await target.Defend(&myself, result, token);
    if (CanGoOn(myself, target, token))
    {
        co_await Shoot(context, myself, target);
        // Worked out only now, so that it starts from what the first shot and its answer have
        // left.
        AttackResult second = GetAttackResult(context, myself, target, false);
        co_await target.Defend(&myself, second, token);
    }
    co_await AfterAttackHit(context, myself, target, result, token);
    myself.OnUnitAttackFinished(target);
}

}
