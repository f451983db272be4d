/*
 * Shows a single card in detail and lets the player page to others, heal a stack or upgrade a
 * card. SetCard and HandleNavigation both end in the WithParams overload for the kind of card at
 * hand, which fills the panel. Heals and upgrades are first tried through the player's services,
 * and the display changes only if they succeed.
 */
#include "Game/Cards/Screens/Details/CardInfoPopup.h"

#include "Engine/Sound/Sounds.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Game/Cards/Screens/Details/CardDetail.h"
#include "Game/Cards/Screens/Details/CardDetailPanel.h"
#include "Game/Cards/Screens/Details/CardNavigationPanel.h"
#include "Game/Cards/Screens/Details/GoToShop.h"
#include "Game/Cards/Screens/Details/HeroArmyUnitInfoPanel.h"
#include "Game/Cards/Screens/Spells/SpellCardInfoPanel.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::CardInfoPopup);

namespace Vardun
{

void CardInfoPopup::Open(Orlamet::IScreenHolder& screens, const CardInfoScreenData& data)
{
    // A popup already on the stack takes the new card itself, instead of a second one being shown.
    if (auto* open = screens.GetOnStack<CardInfoPopup>(true))
        open->SetCard(data);
    else
        screens.Show(ID, data);
}

void CardInfoPopup::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_PlayerArmy, m_UnitCards, m_SpellCards);

    CardDetailPanel->Initialize(context);
    Navigation->OnNavigation.Add(this, &CardInfoPopup::HandleNavigation);
    CardDetailPanel->UnitDetails->OnUpgradeClick.Add(this, &CardInfoPopup::UpgradeUnitClik);
    CardDetailPanel->UnitDetails->OnHealClick.Add(this, &CardInfoPopup::UnitHealClick);
    CardDetailPanel->SpellDetails->OnUpgradeClick.Add(this, &CardInfoPopup::UpgradeSpellClik);
}

Engine::Task<> CardInfoPopup::OnSetupBeforeShow(CardInfoScreenData data)
{
    SetCard(data);
    co_return;
}

bool CardInfoPopup::OnCanHideScreen(bool isTopScreen)
{
    // Being asked whether it may hide serves as the sign that the player leaves, so listeners are
    // told on each such call, and hiding is not refused.
    OnBackClick(*this);
    return true;
}

void CardInfoPopup::SetCard(const CardInfoScreenData& data)
{
    // The four kinds are tested one by one, not as alternatives, so the data should carry just one
    // card; with two, the later would be filled in over the earlier.
    if (data.ArmyStackCard)
        WithParams(*data.ArmyStackCard);
    // HeroUnitCard has to come along with UnitTemplate, as it is dereferenced without a test.
    if (data.UnitTemplate)
        WithParams(*data.UnitTemplate, *data.HeroUnitCard);
    if (data.VardunSpellCard)
        WithParams(data.VardunSpellCard);
    if (data.SpellCard)
        WithParams(*data.SpellCard);

    // Without navigation the listener is dropped, so a popup that is used again does not ask the
    // list it was opened from before.
    m_NavigationListener = data.SetNavigation ? data.NavigationListener : nullptr;
    const bool isSpell = data.VardunSpellCard || data.SpellCard;
    if (data.SetNavigation)
        Navigation->SetNavigation(data.CardIndex, data.CardsCount,
                                  isSpell ? CardDetailType::Spell : CardDetailType::Unit);
    else
        Navigation->DisableNavigation();
}

CardInfoPopup& CardInfoPopup::WithParams(const ArmyStackCard& stack)
{
    // The timer is asked for at every call, so a stack shown again after healing comes with its
    // present one.
    CardDetailPanel->SetUnitCard(stack, m_PlayerArmy->GetUnitHealing(*stack.Stack));
    return *this;
}

CardInfoPopup& CardInfoPopup::WithParams(const IUnitTemplate& unitTemplate, const VardunUnitCard& card)
{
    CardDetailPanel->SetUnitCard(unitTemplate, card);
    return *this;
}

CardInfoPopup& CardInfoPopup::WithParams(const std::shared_ptr<VardunSpellCard>& spell)
{
    CardDetailPanel->SetSpellCard(spell);
    return *this;
}

CardInfoPopup& CardInfoPopup::WithParams(const SpellCard& spell)
{
    CardDetailPanel->SetSpellCard(spell);
    return *this;
}

void CardInfoPopup::HandleNavigation(const NavigateParams& step)
{
    if (!m_NavigationListener)
        return;
    // The listener turns the index into a card of its list: a stack, an owned spell or one that is
    // not owned. WithParams is called directly, which leaves the listener and the navigation as
    // they are.
    const ListedCard card = m_NavigationListener->OnIndexChanged(step.DetailIndex);
    if (const auto* stack = std::get_if<ArmyStackCard>(&card))
        WithParams(*stack);
    else if (const auto* owned = std::get_if<std::shared_ptr<VardunSpellCard>>(&card))
        WithParams(*owned);
    else if (const auto* spell = std::get_if<const SpellCard*>(&card))
        WithParams(**spell);
}

void CardInfoPopup::UnitHealClick(const ArmyStackCard& stack)
{
    const bool isHealed = m_PlayerArmy->TryToHealUnit(stack.Stack, "Card_Managment_Heal_Unit");
    Engine::Sounds::Play(isHealed ? "SpellCast" : "Denied");
    if (isHealed)
        WithParams(stack);
    // Raised after a refused heal too, so listeners can't take it as a sign of success.
    OnHealClick(stack);
}

void CardInfoPopup::UpgradeUnitClik(const ArmyStackCard& stack)
{
    // Anything but success ends here, before the stack is healed or a listener told.
    if (!Follow(m_UnitCards->TryToUpgrade(*stack.Card), *stack.Card, "Unit_Card_upgrade"))
        return;
    // An upgrade also mends the stack: with 3 missing, 3 are healed. This comes before the effect
    // and the event, so both see the stack as it is afterwards.
    m_PlayerArmy->HealUnit(*stack.Stack, stack.Stack->Missing());
    CardDetailPanel->CardDetails->SetCard(*stack.Card);
    CardDetailPanel->CardDetails->Celebrate();
    CardDetailPanel->UnitDetails->UpgradeEffect(stack);
    OnUpgradeUnitClick(stack);
}

void CardInfoPopup::UpgradeSpellClik(const std::shared_ptr<VardunSpellCard>& spell)
{
    if (!Follow(m_SpellCards->TryToUpgrade(*spell), *spell, "Spell_Card_upgrade"))
        return;
    // The face is redrawn by itself, without setting up the spell's details anew as SetSpellCard
    // would.
    CardDetailPanel->ShowSpellFace(*spell);
    CardDetailPanel->CardDetails->Celebrate();
    CardDetailPanel->SpellDetails->UpgradeEffect();
    OnUpgradeSpellClick(spell);
}

// Tells whether the upgrade went through. Too little currency also leads to the shop, with the
// shortfall worked out from the card's upgrade cost; other failures just give false.
bool CardInfoPopup::Follow(UpgradeResult result, const IConcreteCard& card, std::string_view source)
{
    if (result == UpgradeResult::NotEnoughCurrency)
        GoToShop(*this, FindShortfall(card.UpgradeDetails().Resources, source));
    return result == UpgradeResult::Success;
}

}
