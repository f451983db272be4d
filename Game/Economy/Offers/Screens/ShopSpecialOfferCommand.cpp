#include "Game/Economy/Offers/Screens/ShopSpecialOfferCommand.h"

#include "Engine/Text/Format.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/RewardAmountServiceFactory.h"
#include "Game/Economy/Rewards/Screens/ChestRewardPopup.h"
#include "Game/Economy/Shop/Products/RewardBuyActions.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Economy/Shop/Store/PurchaseTierService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

namespace
{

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
    Require(locator, m_SpecialOfferManager, m_Purchaser, m_RewardService, m_VardunConfiguration,
            m_BattleProgressService, m_PurchaseTierService, m_Claims);
}

Engine::Task<> ShopSpecialOfferCommand::ShowScreen()
{
    const bool mayRepeat = m_ShowAlreadyShowed && !m_SpecialOfferManager->HasShownAt(Placement);
    const OfferList offers = mayRepeat ? m_SpecialOfferManager->GetActive() : m_SpecialOfferManager->GetNotShown();
    if (ISpecialOffer* offer = Orlamet::SelectRandom(offers))
        co_await Present(dynamic_cast<ISpecialOfferWithPrefab&>(*offer));
    OfferCommandLog().Debug("Finishing Command");
}

Engine::Task<> ShopSpecialOfferCommand::Present(ISpecialOfferWithPrefab& offer)
{
    m_SpecialOfferManager->Show(offer, Placement);
    const auto popup = co_await Screens().Show(SpecialOfferPopup::ID, &offer).WaitForShow();
    const bool isBought = co_await DoBuyOffer(*popup, offer);
    m_PurchaseTierService->OfferImpression(isBought, &offer);
    m_SpecialOfferManager->Hide(offer, Placement);
}

Engine::Task<bool> ShopSpecialOfferCommand::DoBuyOffer(SpecialOfferPopup& popup, ISpecialOffer& offer)
{
    Engine::CancelSource timeout;
    timeout.CancelAfter(CommandCancelTimeout);
    while (co_await popup.WaitForBuyClickOrClose(timeout.Token()))
    {
        const auto* product = dynamic_cast<const ShopProduct*>(offer.GetProduct());
        if (!product)
            co_return false;
        m_SpecialOfferManager->Purchase(offer, Placement);
        if (co_await TryToPurchase(*product))
        {
            co_await ProcessOffer(*product, offer);
            co_return true;
        }
        m_SpecialOfferManager->PurchaseCompleted(offer, false, Placement);
        popup.Reset();
    }
    Screens().Close(SpecialOfferPopup::ID);
    co_return false;
}

Engine::Task<bool> ShopSpecialOfferCommand::TryToPurchase(const ShopProduct& product)
{
    if (!product.CheckOnSale(*m_Purchaser))
        co_return false;
    OfferCommandLog().Debug("Waiting for purchase ", product.ProductName());
    const bool isSold = co_await m_Purchaser->BuyProductAsync(product);
    OfferCommandLog().Debug(Engine::Format("Purchase {0} finished result={1}", product.ProductName(), isSold));
    co_return isSold;
}

Engine::Task<> ShopSpecialOfferCommand::ProcessOffer(const ShopProduct& product, ISpecialOffer& offer)
{
    const VardunRewardChest* chest = ChestOf(product);
    const ChestRewardScreenData contents = RollContents(product, chest);
    m_Claims->ClaimAll(contents.Rewards, chest);
    product.FireProductBoughtAction(); // it counts among his purchases like one in the shop
    ChooseAgain(offer, product);
    m_SpecialOfferManager->PurchaseCompleted(offer, true, Placement);

    Screens().Close(SpecialOfferPopup::ID);
    if (!contents.Rewards.empty())
        co_await Screens().Show(ChestRewardPopup::ID, contents).WaitForHide();
}

const VardunRewardChest* ShopSpecialOfferCommand::ChestOf(const ShopProduct& product) const
{
    const auto* chestProduct = dynamic_cast<const IRewardChestProduct*>(&product);
    return chestProduct ? m_VardunConfiguration->ChestDefinitions()->GetByType(chestProduct->RewardChest()) : nullptr;
}

ChestRewardScreenData ShopSpecialOfferCommand::RollContents(const ShopProduct& product,
                                                            const VardunRewardChest* chest) const
{
    RewardAmounts extras = LooseRewardsOf(product);
    std::ranges::transform(extras, extras.begin(), [this](const auto& it) { return m_RewardService->Fit(it); });
    if (!chest)
        return {.Rewards = extras};
    const RewardChestType* type = chest->Chest->Type;
    return {.Rewards = m_RewardService->GetRewards(*chest, m_BattleProgressService->MaxArenaReached(), extras),
            .RewardGraphic = type,
            .DoubleRewardsAvailable = m_VardunConfiguration->ChestDefinitions()->DoubleRewardsAvailable(type)};
}

}
