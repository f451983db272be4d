/*
 * Fills the detail panels for a card, a chest and a currency offer. Each setter keeps the product
 * it was given, since the later press on buy reports that same product, and then writes price,
 * name and amounts. The currency panel also keeps a multiplier, and whenever it changes both the
 * price and the rewards are written anew.
 */
#include "Game/Economy/Shop/Screens/ShopItemDetails.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/Details/CardInfoPopup.h"
#include "Game/Cards/Screens/Faces/UnitLevelPanel.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"
#include "Game/Economy/Shop/ShopTerms.h"
#include "Game/Economy/Shop/Widgets/CardPurchaseSlot.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(CardOfferDetail);
ENGINE_TYPE(ShopChestOfferDetail);
ENGINE_TYPE(CurrencyOfferDetail);

void CardOfferDetail::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_ScreenHolderLocator, m_CardService, m_SpellService);
}

void CardOfferDetail::SetOffer(std::shared_ptr<ShopCardOffer> offer)
{
    m_Offer = std::move(offer);
    SetPrice(m_Offer->Cost, m_Offer->Card->Name());
    CardSlot->SetCard(m_Offer);
    CardCountText->SetText(std::to_string(m_Offer->Count) + "x");
    OwnedText->SetText(OwnedWords());
    // Comes after SetPrice, so that the words take the place of the price for an offer already
    // bought.
    if (m_Offer->Purchased)
        Cost->ShowWords(LocalizedTerms::Info::Bought);
}

std::string CardOfferDetail::OwnedWords() const
{
    const int id = m_Offer->Card->Id();
    // Units and spells are kept by different services, so the kind of offer decides which one is
    // asked.
    if (!(m_Offer->IsSpell() ? m_SpellService->IsOwned(id) : m_CardService->IsOwned(id)))
        return LocalizedTerms::Shop::Not_owned;

    // The offer's own card is as old as the offer.
    std::shared_ptr<IConcreteCard> card;
    if (m_Offer->IsSpell())
        card = m_SpellService->GetVardunCard(id);
    else
        card = m_CardService->GetVardunCard(id);
    const GameCardDynamicStats owned = card->CurrentState();
    // There is no next level to name, so the count stands alone.
    if (card->IsFullyUpgraded())
        return Engine::Format(LocalizedTerms::Shop::Owned, owned.Count);
    // With a visual level of 4 the text names level 5 as the one the cards are needed for.
    return Engine::Format(LocalizedTerms::Shop::Owned_of, owned.Count, card->UpgradeDetails().CardsNeededForNextLevel,
                          UnitLevelPanel::GetVisualLevel(*card) + 1);
}

void CardOfferDetail::OnCardClick()
{
    const int id = m_Offer->Card->Id();
    CardInfoScreenData data;
    // A unit gives both its template and its card, owned or not; a spell gives the player's own
    // card if he has it, else the plain one.
    if (!m_Offer->IsSpell())
    {
        data.UnitTemplate = m_CardService->GetPlayerUnitTemplate(id);
        data.HeroUnitCard = m_CardService->GetVardunCard(id);
    }
    else if (m_SpellService->IsOwned(id))
        data.VardunSpellCard = m_SpellService->GetVardunCard(id);
    else
        data.SpellCard = m_SpellService->FindCard(id);
    CardInfoPopup::Open(*m_ScreenHolderLocator->GetScreenHolder(), data);
}

void ShopChestOfferDetail::SetChestOffer(const InGameChestProduct& product)
{
    // Just the address is kept, so the product must outlive its stay in this panel.
    m_Product = &product;
    ChestOfferDetail::SetChestOffer(*product.Chest, product.Cost(), product.ProductName());
}

void CurrencyOfferDetail::SetProduct(const InGameExchangeProduct& product, bool useMultiplication)
{
    m_Product = &product;
    // Each product starts at one, whatever was chosen for the last.
    m_MultiplyBy = 1;
    CurrencyImage->SetPicture(product.Graphic());
    if (MultiplyPanel)
        MultiplyPanel->SetActive(useMultiplication);
    ShowAmounts();
}

void CurrencyOfferDetail::AddMultiply(int count)
{
    // Never falls below 1: from 3, adding -10 gives -7, which becomes 1. The addition saturates
    // rather than overflow.
    m_MultiplyBy = std::max(Engine::SaturatedAdd(m_MultiplyBy, count), 1);
    ShowAmounts();
}

void CurrencyOfferDetail::ShowAmounts()
{
    // Multiplied in 64 bits before it is brought back to an int: 50,000 times 50,000 is
    // 2,500,000,000, more than a 32-bit int holds.
    const auto times = [this](int amount) { return Engine::Saturated(std::int64_t{amount} * m_MultiplyBy); };
    SetPrice({m_Product->BuyingCurrency(), times(m_Product->Price())}, m_Product->ProductName());
    std::string amounts;
    // Rewards of 100 and 5 taken three times read "x 300  x 15"; the first has no space before it.
    for (const CurrencyChange& reward : m_Product->Rewards().Rewards)
        amounts += (amounts.empty() ? "x " : "  x ") + Orlamet::WhiteSpaceFormat(times(reward.Value));
    CurrencyCountText->SetText(amounts);
    if (MultiplyByText)
        MultiplyByText->SetText(Engine::Format("x{0}", m_MultiplyBy));
}

}
