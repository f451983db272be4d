/*
 * Carries out the buffs that switch a unit's abilities to move and attack, cancel each other, or
 * act at the start of its turn. Several debuffs may hold the same switch off, so an Undo turns it
 * on again only when no other holder is left.
 */
#include "Game/Battle/Units/Buffs/FightBuffs.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/Buffs/UnitBuffsCollection.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/Movement/IUnitMovement.h"

ENGINE_TYPE(Vardun::MaximumDamageBuff);
ENGINE_TYPE(Vardun::MinimumDamageDebuff);
ENGINE_TYPE(Vardun::DamageReductionBuff);
ENGINE_TYPE(Vardun::EntanglementDebuff);
ENGINE_TYPE(Vardun::StunDebuff);
ENGINE_TYPE(Vardun::DamageOverTimeDebuff);
ENGINE_TYPE(Vardun::HealOverTimeBuff);

namespace Vardun
{

namespace
{

// Both buffs go, so neither effect outlives the meeting. Neither is touched after its removal,
// since the collection may have held the last pointer to it.
template <class Opposite>
void EndWithOpposite(IUnit& unit, const IUnitBuff& buff)
{
    UnitBuffsCollection& buffs = unit.BuffsCollection();
    if (const Opposite* opposite = buffs.GetBuff<Opposite>())
    {
        buffs.RemoveBuff(*opposite);
        buffs.RemoveBuff(buff);
    }
}

/// The unit carries another one of this class.
template <class T>
bool HasAnother(const IUnit& unit, const IUnitBuff& buff)
{
    // Skipping the buff itself gives the same answer whether or not the collection has already
    // dropped it.
    return std::ranges::any_of(unit.BuffsCollection(), [&](const std::shared_ptr<IUnitBuff>& other) {
        return other.get() != &buff && dynamic_cast<const T*>(other.get());
    });
}

void FreeMovement(IUnit& unit, const IUnitBuff& buff)
{
    // Both kinds block movement: a stun that ends while the unit is still entangled must leave it
    // rooted.
    if (!HasAnother<EntanglementDebuff>(unit, buff) && !HasAnother<StunDebuff>(unit, buff))
        unit.Movement().SetEnabled(true);
}

void ShowCaption(IUnit& unit, const IUnitBuff& buff)
{
    unit.OnUnitCombatEffect(buff.Caption(), buff.Template() ? buff.Template()->Color : Engine::Colour::White);
}

}

void MaximumDamageBuff::Apply(IUnit& unit)
{
    EndWithOpposite<MinimumDamageDebuff>(unit, *this);
}

void MinimumDamageDebuff::Apply(IUnit& unit)
{
    EndWithOpposite<MaximumDamageBuff>(unit, *this);
}

void EntanglementDebuff::Apply(IUnit& unit)
{
    unit.Movement().SetEnabled(false);
}

void EntanglementDebuff::Undo(IUnit& unit)
{
    FreeMovement(unit, *this);
}

void StunDebuff::Apply(IUnit& unit)
{
    unit.Attack().SetEnabled(false);
    unit.Movement().SetEnabled(false);
}

void StunDebuff::Undo(IUnit& unit)
{
    // Only stuns switch the attack off, so an entanglement does not matter here.
    if (!HasAnother<StunDebuff>(unit, *this))
        unit.Attack().SetEnabled(true);
    FreeMovement(unit, *this);
}

Engine::Task<> DamageOverTimeDebuff::OnUnitTurnStart(IUnit& unit)
{
    // The sign is ignored: -5 and 5 both hurt for 5.
    const auto damage = static_cast<float>(std::abs(BuffValue));
    AttackResult result = unit.Attack().DamageCalculator().CalcResult(unit, damage);
    ShowCaption(unit, *this);
    // There is no attacker to name, hence the null. The result lives in the coroutine's frame
    // until Defend is done.
    co_await unit.Defend(nullptr, result, {});
}

Engine::Task<> HealOverTimeBuff::OnUnitTurnStart(IUnit& unit)
{
    // Not a coroutine: the healing happens during the call itself, and the returned task carries
    // no work.
    const int healed = unit.Attack().DamageCalculator().CalculateHeal(unit, BuffValue, false).second;
    ShowCaption(unit, *this);
    unit.Heal(healed);
    return {};
}

}
