/*
 * Picks targets in two steps: GetTargets asks the spell for its units and strikes out those not
 * worth it, then SelectTarget takes the best of that list by a score. One selector scores by
 * power, another by lost health, and the third passes both steps to one of these two according to
 * the spell's type. SelectTarget does not filter again, so it should be given what GetTargets
 * returned for the same spell.
 */
#include "Game/Battle/Spells/SpellTargetSelectors.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/Spells/BuffSpell.h"
#include "Game/Battle/Units/Buffs/FightBuffs.h"
#include "Game/Battle/Units/Buffs/StatBuffs.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"

ENGINE_TYPE(Vardun::ISpellTargetSelector);
ENGINE_TYPE(Vardun::MostPowerfullUnitSpellTargetSelector);
ENGINE_TYPE(Vardun::MostWoundedUnitSpellSelector);
ENGINE_TYPE(Vardun::SpellTypeSpellTargetSelector);

namespace Vardun
{

namespace
{

// An empty filter lets everyone through, so that only CanBeTragetted decides. Erasing keeps the
// order of the rest, on which ties depend.
std::vector<SpellTarget> Choosable(std::vector<SpellTarget> targets, const ISpellTargetSelector::Filter& filter)
{
    std::erase_if(targets, [&filter](const SpellTarget& target) {
        return !target.CanBeTragetted || (filter && !filter(*target.Target));
    });
    return targets;
}

template <class Score>
std::optional<SpellTarget> Best(const std::vector<SpellTarget>& targets, Score score)
{
    // Taking the maximum of an empty range is undefined, so this case must leave first.
    if (targets.empty())
        return std::nullopt;
    // Of equal scores the first in the list wins.
    return std::ranges::max(targets, {}, [&score](const SpellTarget& target) { return score(*target.Target); });
}

// The fallen count with their full health, the wounded one with what it lacks. With 5 units at the
// start, 3 left, a maximum of 10 and 4 left on the wounded one, that is 10 * 2 + (10 - 4) = 26.
std::int64_t LostHealth(const IUnit& unit)
{
    const std::int64_t fallen = unit.Stack().StartingCount - unit.Stack().Count;
    return unit.MaxHealth() * fallen + (unit.MaxHealth() - unit.CurrentHealth());
}

bool ChangesMovement(const ITargetedSpell& spell)
{
    // A spell of another class yields null and the answer is false. Buff is looked at only once
    // the type is Buff or Debuff.
    const auto* buffSpell = dynamic_cast<const BuffSpell*>(&spell);
    return buffSpell && (buffSpell->Type == SpellType::Buff || buffSpell->Type == SpellType::Debuff) &&
           (buffSpell->Buff->Is<MovementBuff>() || buffSpell->Buff->Is<EntanglementDebuff>());
}

}

std::vector<SpellTarget> MostPowerfullUnitSpellTargetSelector::GetTargets(BattleContext& context,
                                                                          const ITargetedSpell& spell, int playerNumber,
                                                                          const Filter& filter) const
{
    const BattleLog log = BattleLog::Of<MostPowerfullUnitSpellTargetSelector>();
    std::vector<SpellTarget> targets = spell.GetAvailableTargets(context, playerNumber);
    log.Debug("Targets found ", targets.size());
    targets = Choosable(std::move(targets), filter);
    // The cast goes sideways, from one interface of the spell to another, and gives null for
    // spells that leave nothing behind; those keep all their targets.
    if (const auto* lasting = dynamic_cast<const ILastingSpellEffect*>(&spell))
        std::erase_if(targets, [lasting](const SpellTarget& target) { return lasting->IsAffected(*target.Target); });
    log.Debug("Filtered targets ", targets.size(), " additional filter ", static_cast<bool>(filter));
    return targets;
}

std::optional<SpellTarget> MostPowerfullUnitSpellTargetSelector::SelectTarget(const std::vector<SpellTarget>& targets,
                                                                              BattleContext& context,
                                                                              const ITargetedSpell&) const
{
    const auto* calculator = context.CombatLocator->Get<IPowerCalculatorService>();
    // Without a calculator, 20 units of 15 health (300) go before 3 of 90 (270). The count is
    // widened first, so that the product is reckoned in 64 bits.
    if (!calculator)
        return Best(targets, [](const IUnit& unit) { return std::int64_t{unit.Stack().Count} * unit.MaxHealth(); });
    return Best(targets, [calculator](const IUnit& unit) { return calculator->ComputeUnitScore(unit.Stack(), 1); });
}

std::vector<SpellTarget> MostWoundedUnitSpellSelector::GetTargets(BattleContext& context, const ITargetedSpell& spell,
                                                                  int playerNumber, const Filter& filter) const
{
    std::vector<SpellTarget> targets = Choosable(spell.GetAvailableTargets(context, playerNumber), filter);
    // Unhurt stacks score 0 and drop out. A stack that has grown beyond its starting count can
    // even score below 0, hence the comparison with <=. When nobody is hurt the list is empty and
    // SelectTarget chooses none.
    std::erase_if(targets, [](const SpellTarget& target) { return LostHealth(*target.Target) <= 0; });
    return targets;
}

std::optional<SpellTarget> MostWoundedUnitSpellSelector::SelectTarget(const std::vector<SpellTarget>& targets,
                                                                      BattleContext&, const ITargetedSpell&) const
{
    return Best(targets, LostHealth);
}

// Both steps go through here, so one spell is filtered and scored by the same selector. The spell
// must be an ISpell too: the cast to a reference throws std::bad_cast otherwise.
const ISpellTargetSelector& SpellTypeSpellTargetSelector::SelectorFor(const ITargetedSpell& spell) const
{
    if (dynamic_cast<const ISpell&>(spell).SpellType() == SpellType::Heal)
        return m_MostWoundedSelector;
    return m_MostPowerfullSpellSelector;
}

std::vector<SpellTarget> SpellTypeSpellTargetSelector::GetTargets(BattleContext& context, const ITargetedSpell& spell,
                                                                  int playerNumber, const Filter& filter) const
{
    std::vector<SpellTarget> targets = SelectorFor(spell).GetTargets(context, spell, playerNumber, filter);
    // Holds for help and harm alike: neither a movement buff nor an entanglement is aimed at
    // shooters. A unit without a type stays in the list.
    if (ChangesMovement(spell))
        std::erase_if(targets, [](const SpellTarget& target) {
            return target.Target->UnitType() && target.Target->UnitType()->Ranged;
        });
    return targets;
}

std::optional<SpellTarget> SpellTypeSpellTargetSelector::SelectTarget(const std::vector<SpellTarget>& targets,
                                                                      BattleContext& context,
                                                                      const ITargetedSpell& spell) const
{
    return SelectorFor(spell).SelectTarget(targets, context, spell);
}

}
