/*
 * Decides whether a battle bars a hero's faction, and shows it. ShowHeroFactionRules asks the same
 * IsRestricted as the hero selector and the popup before the fight, so the grey picture and the
 * refusal rest on one test.
 */
#include "Game/Battle/Screens/Road/HeroFactionRules.h"

#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/Buffs/UnitBuffCombatModificator.h"
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"
#include "Packages/DynamicMaterials/DynamicMaterial.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

bool IsRestricted(const IPlayerHero& hero, const HeroFactionModifiers& modifiers)
{
    return Orlamet::Contains(modifiers.RestrictedFractions(), hero.Hero()->Fraction);
}

void ShowHeroFactionRules(const IPlayerHero& hero, const HeroFactionModifiers& modifiers, CombatModifiersPanel* panel,
                          Orlamet::DynamicMaterial* picture)
{
    const bool isRestricted = IsRestricted(hero, modifiers);
    // Stands before the early return, so a picture without a panel is coloured too; 0 gives a
    // picture its colours back.
    if (picture)
        picture->SetSaturation(isRestricted ? -1.0f : 0.0f);
    if (!panel)
        return;
    // Otherwise a second call would add to the rules of the first.
    panel->Clear();
    if (Orlamet::Contains(modifiers.BonusFractions, hero.Hero()->Fraction))
        for (const auto& buff : modifiers.FactionBuffs)
            if (buff)
                panel->Add(*buff);
    // The first constraint speaks for the ban, however many there are.
    if (isRestricted)
        panel->Add(*modifiers.FactionConstraints.front());
}

}
