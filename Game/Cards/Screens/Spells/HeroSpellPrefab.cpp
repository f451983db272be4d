/*
 * Shows a hero's spell with its cost and greys it when mana runs short. SetSpell stores the spell
 * and restores full colour; SetRemainingMana can only take it away.
 */
#include "Game/Cards/Screens/Spells/HeroSpellPrefab.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/Faces/GameCardHeader.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Spells/SpellCard.h"
#include "Packages/DynamicMaterials/DynamicMaterial.h"

ENGINE_TYPE(Vardun::HeroSpellPrefab);
ENGINE_TYPE(Vardun::HeroSpellSlot);

namespace Vardun
{

void HeroSpellPrefab::SetSpell(const DynamicHeroSpell& spell)
{
    m_Spell = spell;
    CardDetails->Show(*spell.Card);
    WriteOn(Cost, spell.ManaCost);
    ShowAvailable(true);
}

void HeroSpellPrefab::SetRemainingMana(int mana)
{
    // A cost of 4 greys at 3 mana but not at 4. Spell() throws if no spell has been set.
    if (mana < Spell().ManaCost)
        ShowAvailable(false);
}

void HeroSpellPrefab::ShowAvailable(bool isAvailable)
{
    ShowIf(UnavailablePanel, !isAvailable);
    for (const Engine::Ref<Orlamet::DynamicMaterial>& material : DesaturateOnUnactive)
        if (material)
        {
            material->SetSaturation(isAvailable ? 0.0f : -1.0f);
            material->SetBrightnessAddictive(isAvailable ? 0.0f : DeactivatedBrightness);
        }
}

}
