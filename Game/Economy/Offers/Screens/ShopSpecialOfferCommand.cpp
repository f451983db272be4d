/*
 * Shows a random offer in a popup and handles its sale. ShowScreen picks the offer, Present opens
 * the popup and reports what came of it, DoBuyOffer waits for clicks, and TryToPurchase deals with
 * the store. The last of these runs beside the popup's loop and may outlive it, so closing the
 * popup does not break off a purchase.
 */
#include "Game/Economy/Offers/Screens/ShopSpecialOfferCommand.h"

#include "Engine/Tasks/TaskSource.h"
#include "Engine/Text/Format.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Economy/Shop/Store/PurchaseTierService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

namespace
{

using ProductListener = Engine::Event<const GameProductEventArgs&>::Listener;

const Engine::Logger& OfferCommandLog()
{
    return Orlamet::LogOf<ShopSpecialOfferCommand>();
}

}

ShopSpecialOfferCommand::ShopSpecialOfferCommand(int priority, const std::vector<CommandCategories>& categories,
                                                 std::shared_ptr<Orlamet::Condition> condition, bool showAlreadyShowed,
                                                 bool repeatable)
    : ShowScreenCommand(priority, categories, std::move(condition), repeatable), m_ShowAlreadyShowed(showAlreadyShowed)
{
}

void ShopSpecialOfferCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    ShowScreenCommand::OnSetContexts(locator);
    Require(locator, m_SpecialOfferManager, m_Purchaser, m_PurchaseTierService);
}

Engine::Task<> ShopSpecialOfferCommand::ShowScreen()
{
    // Offers already seen are allowed only while nothing has been shown at this placement; after
    // that the choice is limited to unseen ones, even with the flag set.
    const bool mayRepeat = m_ShowAlreadyShowed && !m_SpecialOfferManager->HasShownAt(Placement);
    const OfferList offers = mayRepeat ? m_SpecialOfferManager->GetActive() : m_SpecialOfferManager->GetNotShown();
    // With no offer to pick, the command ends without opening a popup.
    if (ISpecialOffer* offer = Orlamet::SelectRandom(offers))
        co_await Present(dynamic_cast<ISpecialOfferWithPrefab&>(*offer));
    OfferCommandLog().Debug("Finishing Command");
}

Engine::Task<> ShopSpecialOfferCommand::Present(ISpecialOfferWithPrefab& offer)
{
    Engine::CancelSource end;
    const ProductListener finish = [end](const GameProductEventArgs&) mutable { end.Cancel(); };
    // Kept as a list so that the listeners come off the same products they were put on, even if
    // the offer's choice changes after a sale.
    const std::vector<const IGameProduct*> products = ProductsOf(offer);
    // Added before the popup opens, so that a purchase made meanwhile also ends the wait.
    for (const IGameProduct* product : products)
        product->OnProductBought.Add(finish);

    m_SpecialOfferManager->Show(offer, Placement);
    const auto popup = co_await Screens().Show(SpecialOfferPopup::ID, &offer).WaitForShow();
    // Counted from when the popup is up, so a slow opening does not use up the 45 seconds.
    end.CancelAfter(CommandCancelTimeout);
    const bool isBought = co_await DoBuyOffer(*popup, offer, end.Token());
    m_PurchaseTierService->OfferImpression(isBought, &offer);
    m_SpecialOfferManager->Hide(offer, Placement);

    for (const IGameProduct* product : products)
        product->OnProductBought.Remove(finish);
}

Engine::Task<bool> ShopSpecialOfferCommand::DoBuyOffer(SpecialOfferPopup& popup, ISpecialOffer& offer,
                                                       Engine::CancelToken end)
{
    Engine::Task<bool> sale;
    while (co_await popup.WaitForBuyClickOrClose(end))
    {
        const auto* product = dynamic_cast<const ShopProduct*>(offer.GetProduct());
        if (!product)
            co_return false;
        popup.Reset();
        // The sale is not awaited here, so the popup still reacts while the store is busy. A click
        // during a purchase starts nothing, which keeps a running sale from being replaced; after
        // a failure the next click tries again.
        if (!m_Purchaser->IsPurchaseInProgress())
            sale = TryToPurchase(*product, offer);
    }
    // Needed when the wait was cancelled by a purchase or the timeout, as the player has then not
    // closed the popup himself.
    Screens().Close(SpecialOfferPopup::ID);
    // A sale still under way counts as bought; a finished one gives its own result.
    co_return !sale.IsDone() || co_await sale;
}

Engine::Task<bool> ShopSpecialOfferCommand::TryToPurchase(const ShopProduct& product, ISpecialOffer& offer)
{
    // Keeps the command alive until the store answers, which may be after the popup and the
    // command's own run have ended.
    const auto self = shared_from_this();
    Engine::TaskSource<bool> answer;
    const ProductListener bought = [answer](const GameProductEventArgs&) mutable { answer.Complete(true); };
    const ProductListener failed = [answer](const GameProductEventArgs&) mutable { answer.Complete(false); };
    // Both listeners are in place before the purchase starts, or an answer given within that call
    // would be missed.
    product.OnProductBought.Add(bought);
    product.OnProductBuyFailed.Add(failed);
    m_SpecialOfferManager->Purchase(offer, Placement);
    OfferCommandLog().Debug("Waiting for purchase ", product.ProductName());
    product.TryToPurchase(*m_Purchaser);

    const bool isBought = co_await answer;
    OfferCommandLog().Debug(Engine::Format("Purchase {0} finished result={1}", product.ProductName(), isBought));
    // Taken off after either answer, so that a second try does not also report to this one.
    product.OnProductBought.Remove(bought);
    product.OnProductBuyFailed.Remove(failed);
    if (isBought)
        ChooseAgain(offer, product);
    m_SpecialOfferManager->PurchaseCompleted(offer, isBought, Placement);
    co_return isBought;
}

}
