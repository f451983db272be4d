/*
 * Sells products for the game's own currencies or for watching a video. A currency purchase spends
 * first, then hands the contents over, and adds the price back if that fails. Video products take
 * no currency and run their buy action from the callback.
 */
#include "Game/Economy/Shop/Products/InGameProducts.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Shop/Products/RewardBuyActions.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(InGameProduct);
ENGINE_TYPE(InGameChestProduct);
ENGINE_TYPE(InGameExchangeProduct);
ENGINE_TYPE(InGameUnlockProduct);
ENGINE_TYPE(InGameVideoProduct);

void InGameProduct::CheckFields()
{
    Orlamet::Guard::ThrowIfNull(m_BuyingCurrency);
}

std::string InGameProduct::PriceString() const
{
    return Engine::Format("{0} {1}", m_Price, m_BuyingCurrency->GetCaption());
}

bool InGameProduct::TryToPay(int price) const
{
    // `ProductName` is virtual, so a chest without its own name is booked under that of its chest
    // type.
    return m_BuyingCurrency->TryToSpend(price, "Buy_" + ProductName());
}

bool InGameProduct::TryToPurchase() const
{
    if (!TryToPay(m_Price))
        return false;
    if (ProcessPurchase())
        return true;
    m_BuyingCurrency->Add(m_Price);
    return false;
}

std::string InGameChestProduct::ProductName() const
{
    const std::string name = InGameProduct::ProductName();
    return name.empty() && Chest ? Chest->Name() : name;
}

bool InGameExchangeProduct::TryToPurchaseMany(int multiplier) const
{
    // The product is worked out in 64 bits. With a price of 1,000,000,000 and a multiplier of 3,
    // the 3,000,000,000 does not fit an int, and the purchase is refused before anything is spent.
    const std::int64_t price = std::int64_t{multiplier} * Price();
    if (multiplier < 1 || price != Engine::Saturated(price) || !TryToPay(static_cast<int>(price)))
        return false;
    const RewardAmounts rewards = CurrencyRewardAmount::Of(m_GameRewards);
    for (const auto& reward : rewards)
        reward->Amount = Engine::Saturated(std::int64_t{multiplier} * reward->Amount);
    if (AnnounceShopRewards(rewards))
        return true;
    BuyingCurrency()->Add(static_cast<int>(price));
    return false;
}

bool InGameVideoProduct::TryToPurchase() const
{
    // The callback keeps a bare `this`, so the product must outlive the video.
    return m_VideoRunner && m_VideoRunner->RunVideo([this](bool isFinished) {
        if (isFinished && m_BuyAction)
            m_BuyAction->ProcessPurchase(*this);
    });
}

}
