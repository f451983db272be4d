/*
 * Turns the buffs and constraints of a battle's environment into one list of rules for screens.
 * Both getters end in CreateModifications, which drops empty entries and puts buffs before
 * constraints; the hero faction getter first makes its own copies of the buffs.
 */
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Grid/ObstaclesSetup.h"
#include "Game/Battle/Setup/ArenaObject.h"
#include "Game/Battle/Units/Buffs/UnitBuffCombatModificator.h"
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"
#include "Game/Cards/Fraction.h"

ENGINE_TYPE(Vardun::ArenaObject);
ENGINE_TYPE(Vardun::HeroFactionModifiers);
ENGINE_TYPE(Vardun::FactionBonuses);
ENGINE_TYPE(Vardun::BattleEnvironmentSetup);

namespace Vardun
{

std::vector<const Fraction*> HeroFactionModifiers::RestrictedFractions() const
{
    std::vector<const Fraction*> restricted;
    // A null entry fails the cast and is skipped like any other kind of constraint. A faction
    // named by two constraints appears twice.
    for (const UnitTemplateConstrain* constrain : FactionConstraints)
        if (const auto* byFraction = dynamic_cast<const FractionUnitTemplateConstrain*>(constrain))
            restricted.insert(restricted.end(), byFraction->Fractions.begin(), byFraction->Fractions.end());
    return restricted;
}

using Modifications = std::vector<std::shared_ptr<const ICombatModification>>;

Modifications BattleEnvironmentSetup::CreateModifications(
    const std::vector<std::shared_ptr<UnitBuffCombatModificator>>& buffs,
    const std::vector<const UnitTemplateConstrain*>& constrains)
{
    Modifications modifications;
    std::ranges::copy_if(buffs, std::back_inserter(modifications), [](const auto& buff) { return buff != nullptr; });
    // The shared pointer made here has no owner: it counts nothing and deletes nothing, so it must
    // not outlive the constraint itself.
    for (const UnitTemplateConstrain* constrain : constrains)
        if (constrain) // the content store keeps it
            modifications.emplace_back(std::shared_ptr<void>(), constrain);
    return modifications;
}

Modifications BattleEnvironmentSetup::GetModificators() const
{
    return CreateModifications(Unitbuffs, {UnitConstrain});
}

Modifications BattleEnvironmentSetup::GetHeroFactionModificators() const
{
    if (!HeroFactionModifiers)
        return {};
    std::vector<std::shared_ptr<UnitBuffCombatModificator>> buffs;
    for (const Fraction* fraction : HeroFactionModifiers->BonusFractions)
        for (const std::shared_ptr<UnitBuffCombatModificator>& buff : HeroFactionModifiers->FactionBuffs)
        {
            if (!buff)
                continue;
            // Each faction gets its own copy, because the icon is written into the buff; a shared
            // one would show the last faction's icon everywhere and alter the asset. Two factions
            // with three buffs give six entries, grouped by faction.
            buffs.push_back(std::make_shared<UnitBuffCombatModificator>(*buff));
            buffs.back()->OverrideGraphics({fraction->Icon});
            buffs.back()->SetUseTextReplacementGraphics(true);
        }
    return CreateModifications(buffs, HeroFactionModifiers->FactionConstraints);
}

}
