/*
 * Fills shop widgets with the name, description, price and picture of a product, and has them
 * listen to it while they are switched on. SetProduct moves the subscriptions from the old product
 * to the new one and then calls FillDetails, which derived templates extend with counts and
 * availability. Whatever an override of SwitchedOn adds, its SwitchedOff has to remove. Both allow
 * for a missing product, but FillDetails needs one.
 */
#include "Game/Economy/Shop/Widgets/ProductTemplates.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(ProductMonoTemplateBase);
ENGINE_TYPE(InGameChestProductMonoTemplate);
ENGINE_TYPE(InGameExchangeProductMonoTemplate);
ENGINE_TYPE(VardunExchangeProductTemplate);
ENGINE_TYPE(ShopProductMonoTemplate);
ENGINE_TYPE(VardunShopProductTemplate);
ENGINE_TYPE(VideoProductMonoTemplate);

void ProductMonoTemplateBase::SetProduct(const GameProduct& product)
{
    // Only a visible widget moves its subscriptions here: SwitchedOff must run while m_Product is
    // still the old product, SwitchedOn once it is the new one.
    const bool isSeen = IsOn() && Owner().IsActiveInScene();
    if (isSeen)
        SwitchedOff();
    m_Product = &product;
    if (isSeen)
        SwitchedOn();
    if (m_ItemButton)
    {
        // Removed first, so that a widget given several products in turn still has one handler and
        // a click runs ItemClick once.
        m_ItemButton->OnClick.Remove(this, &ProductMonoTemplateBase::ItemClick);
        m_ItemButton->OnClick.Add(this, &ProductMonoTemplateBase::ItemClick);
    }
    FillDetails();
}

void ProductMonoTemplateBase::SwitchedOn()
{
    if (!m_Product)
        return;
    m_Product->OnProductBought.Add(this, &ProductMonoTemplateBase::HandleBought);
    m_Product->OnProductBuyFailed.Add(this, &ProductMonoTemplateBase::HandleFailed);
}

void ProductMonoTemplateBase::SwitchedOff()
{
    if (!m_Product)
        return;
    m_Product->OnProductBought.Remove(this, &ProductMonoTemplateBase::HandleBought);
    m_Product->OnProductBuyFailed.Remove(this, &ProductMonoTemplateBase::HandleFailed);
}

void ProductMonoTemplateBase::ShowText(const Engine::Ref<Engine::Label>& label, const std::string& text)
{
    if (!label)
        return;
    // An empty text hides the label's whole object, which is how callers leave a detail out.
    label->Owner().SetActive(!text.empty());
    label->SetText(text);
}

void ProductMonoTemplateBase::FillDetails()
{
    ShowText(m_ProductName, m_Product->ProductName());
    ShowText(m_ProductDescription, m_Product->Description());
    ShowText(m_ProductPrice, m_Product->PriceString());
    if (!m_ProductIcon)
        return;
    // A product without a picture hides the icon.
    m_ProductIcon->Owner().SetActive(m_Product->Graphic() != nullptr);
    m_ProductIcon->SetPicture(m_Product->Graphic());
}

void VardunExchangeProductTemplate::FillDetails()
{
    InGameExchangeProductMonoTemplate::FillDetails();
    const std::vector<CurrencyChange>& rewards = Product().Rewards().Rewards;
    // Only the first reward is shown: of 500 and 20 the label says 500.
    ShowText(CountText, rewards.empty() ? "" : Orlamet::WhiteSpaceFormat(rewards.front().Value));
}

void ShopProductMonoTemplate::SwitchedOn()
{
    ProductMonoTemplateBase::SwitchedOn();
    // SetProduct calls this override too, so a change of product moves this subscription along
    // with those of the base.
    if (m_Product)
        Product().OnProductDetailsRefreshed.Add(this, &ShopProductMonoTemplate::FillDetails);
}

void ShopProductMonoTemplate::SwitchedOff()
{
    ProductMonoTemplateBase::SwitchedOff();
    if (m_Product)
        Product().OnProductDetailsRefreshed.Remove(this, &ShopProductMonoTemplate::FillDetails);
}

void VardunShopProductTemplate::FillDetails()
{
    // The base writes the price first; for an unavailable product the words then replace it. In
    // the other order the price would come back.
    ShopProductMonoTemplate::FillDetails();
    if (!Product().Available())
        ShowText(m_ProductPrice, LocalizedTerms::Button::Not_available);

    // Not all products give currencies; for the others the empty text hides the count.
    const auto* currencies = dynamic_cast<const IGameRewardsProduct*>(m_Product);
    if (!currencies)
        return ShowText(CountText, {});
    // Unlike the exchange template, this one adds up all rewards: 500 and 20 are shown as 520.
    double sum = 0.0;
    for (const CurrencyChange& reward : currencies->Rewards().Rewards)
        sum += reward.Value;
    ShowText(CountText, Orlamet::WhiteSpaceFormat(sum));
}

void VideoProductMonoTemplate::ItemClick()
{
    // Only a refused attempt is reported from here; after a successful one this method does
    // nothing more.
    if (!Product().TryToPurchase())
        ProductBuyFailed("Video not avaliable");
}

}
