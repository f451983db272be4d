/*
 * Shows the roster's heroes as cards and passes on a click on one whom the battle admits. Filling
 * a card and judging a click read the same stored rules, so look and choice agree. Initialize has
 * to come first, as it finds the roster.
 */
#include "Game/Battle/Screens/Road/HeroSelector.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Screens/Road/HeroFactionRules.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/DynamicMaterials/DynamicMaterial.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(HeroSelector);

void HeroSelector::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_PlayerVardun);
}

void HeroSelector::ShowSelector(const HeroFactionModifiers& modifiers)
{
    // Set before Create, so that the cards are marked by the rules of this battle.
    m_HeroFactionModifiers = modifiers;
    Create(m_PlayerVardun->PlayerVardun());
    Owner().SetActive(true);
}

void HeroSelector::SetupPrefab(const std::shared_ptr<CardsPlayerHero>& hero, HeroCardPrefab& view)
{
    // Subscribed here and not in UpdatePrefab, so that refilling a card adds no second listener.
    view.OnCardClick.Add(this, &HeroSelector::CardClick);
    UpdatePrefab(hero, view);
}

void HeroSelector::UpdatePrefab(const std::shared_ptr<CardsPlayerHero>& hero, HeroCardPrefab& view)
{
    view.SetHeroCard(hero);
    ShowHeroFactionRules(*hero, m_HeroFactionModifiers, view.Owner().GetBelow<CombatModifiersPanel>(),
                         view.Owner().GetBelow<Orlamet::DynamicMaterial>());
}

void HeroSelector::CardClick(HeroCardPrefab& view)
{
    // A click on a barred hero ends here.
    if (!IsRestricted(*view.HeroCard(), m_HeroFactionModifiers))
        OnCardClick(*view.HeroCard());
}

}
