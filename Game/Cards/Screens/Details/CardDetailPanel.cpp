/*
 * Fills the card popup's body with a unit or a spell, owned or not. Each setter first picks the
 * half to show, then fills the large card and the details. While the panel is switched on, a tap
 * on a unit's ability brings up its description as a tooltip.
 */
#include "Game/Cards/Screens/Details/CardDetailPanel.h"

#include "Engine/Objects/Place.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/Details/AbilitiesPanel.h"
#include "Game/Cards/Screens/Details/CardDetail.h"
#include "Game/Cards/Screens/Details/HeroArmyUnitInfoPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Screens/Spells/SpellCardInfoPanel.h"
#include "Game/Cards/Spells/VardunSpellCard.h"
#include "Game/Core/Widgets/ITooltipService.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::CardDetailPanel);

namespace Vardun
{

void CardDetailPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_TooltipService);
    UnitDetails->Initialize(context);
}

// The timer is handed on to the unit's details; Refresh comes this way with none.
void CardDetailPanel::SetUnitCard(const ArmyStackCard& card, std::shared_ptr<UnitHealingTimer> healingTimer)
{
    ShowHalf(true, true);
    UnitDetails->SetCard(card, std::move(healingTimer));
    CardDetails->SetCard(*card.Card);
}

void CardDetailPanel::SetUnitCard(const IUnitTemplate& unitTemplate, const VardunUnitCard& card)
{
    ShowHalf(true, false);
    UnitDetails->SetCard(unitTemplate, card);
    CardDetails->SetCard(card);
}

void CardDetailPanel::SetSpellCard(const std::shared_ptr<VardunSpellCard>& spell)
{
    ShowHalf(false, true);
    ShowSpellFace(*spell);
    SpellDetails->SetSpell(spell);
}

void CardDetailPanel::SetSpellCard(const SpellCard& spell)
{
    ShowHalf(false, false);
    CardDetails->SetCard(spell);
    // Has to follow SetCard, which writes the card's general description to the same label. A
    // spell that is not owned has no level yet, so the numbers are those of level 1.
    WriteOn(CardDetails->Description, spell.GetDescription(spell.GetCardAttributes(1)));
    SpellDetails->SetSpell(spell);
}

void CardDetailPanel::ShowSpellFace(const VardunSpellCard& spell)
{
    CardDetails->SetCard(spell);
    // Replaces the text that SetCard has just written, with the attributes as they are now; after
    // an upgrade another call brings the new numbers.
    WriteOn(CardDetails->Description, spell.Card().GetDescription(spell.CurrentAtributes()));
}

// One flag drives both halves, so showing the one hides the other.
void CardDetailPanel::ShowHalf(bool isUnit, bool isOwned)
{
    ShowIf(CardDetails, true);
    ShowIf(UnitDetails, isUnit);
    ShowIf(SpellDetails, !isUnit);
    ShowIf(m_NotOwnedNote, !isOwned);
}

void CardDetailPanel::SwitchedOn()
{
    // Added here and removed in SwitchedOff, so that switching the panel off and on does not leave
    // two handlers for one tap.
    UnitDetails->AbilitiesPanel->OnAbilityClick.Add(this, &CardDetailPanel::ExplainAbility);
}

void CardDetailPanel::SwitchedOff()
{
    UnitDetails->AbilitiesPanel->OnAbilityClick.Remove(this, &CardDetailPanel::ExplainAbility);
}

void CardDetailPanel::ExplainAbility(AbilityPrefab& ability)
{
    m_TooltipService->Show(ability.Ability().Description, ability.Owner().GetPlace(), true, false);
}

}
