/*
 * Turns purchases, chest unlocks and claims, paid healing and advertisement requests into
 * analytics events. Most handlers are stateless: one channel calls one method, which flattens its
 * argument into parameters. Two need more: the chest claim looks its chest up in the
 * configuration, and the advertisement event keeps counters in storage, which it loads before
 * listening and saves after each request.
 */
#include "Game/Analytics/Events/EconomyEvents.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Types/Describe.h"
#include "Game/Analytics/Events/AssetName.h"
#include "Game/Cards/Spells/VardunSpellCard.h"
#include "Game/Cards/Units/VardunUnitCard.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::AdImpression);
ENGINE_TYPE(Vardun::AdImpressionsData);

namespace Vardun
{

namespace
{

// The casts find the concrete kind of card, and the qualified call takes the Name of Asset even
// where the card class has a Name of its own. A card of neither kind falls back to its own Name,
// so a new kind still gets reported.
std::string GetCardName(const IConcreteCard& card)
{
    if (const auto* unit = dynamic_cast<const VardunUnitCard*>(&card))
        return unit->Card().Asset::Name();
    if (const auto* spell = dynamic_cast<const VardunSpellCard*>(&card))
        return spell->Card().Asset::Name();
    return card.Name();
}

}

void BuyInGameChestAnalyticsEvent::Initialize(Orlamet::IGameContext&)
{
    Listen(ChannelId::CHEST_BOUGHT, this, &BuyInGameChestAnalyticsEvent::OnChestBought);
}

void BuyInGameChestAnalyticsEvent::OnChestBought(const InGameChestProduct& product)
{
    // The product is an asset itself and gives the chest name, while the tier is the asset name of
    // the chest inside it.
    SendEvent({{"tier", AssetNameOf(product.Chest)},
               {"chest_name", AssetNameOf(&product)},
               {"currency_type", AssetNameOf(product.BuyingCurrency())},
               {"cost", product.Price()}});
}

void BuyShopCardOfferAnalyticsEvent::Initialize(Orlamet::IGameContext&)
{
    Listen(ChannelId::Shop::CARD_OFFER_BOUGHT, this, &BuyShopCardOfferAnalyticsEvent::OnOfferBought);
}

void BuyShopCardOfferAnalyticsEvent::OnOfferBought(const ShopCardOffer& offer)
{
    // The card is dereferenced for three of the parameters, so an offer without one throws here
    // before anything is sent.
    Orlamet::Guard::ThrowIfNull(offer.Card.get());
    SendEvent({{"item_type", AssetNameOf(offer.Card->Type())},
               {"tier", AssetNameOf(offer.Card->Rarity())},
               {"item_name", GetCardName(*offer.Card)},
               {"count", offer.Count},
               {"currency_type", AssetNameOf(offer.Cost.Currency)},
               {"cost", offer.Cost.Value}});
}

void SpeedUpUnlockChestAnalyticsEvent::Initialize(Orlamet::IGameContext&)
{
    Listen(ChannelId::CHEST_UNLOCKED, this, &SpeedUpUnlockChestAnalyticsEvent::OnChestUnlocked);
}

void SpeedUpUnlockChestAnalyticsEvent::OnChestUnlocked(const ChestSlotUnlockedArgs& unlock)
{
    SendEvent({{"speed_up_type", AssetNameOf(unlock.Chest->Type)},
               {"currency_type", AssetNameOf(unlock.Cost.Currency)},
               {"cost", unlock.Cost.Value}});
}

void ChestClaimAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_Configuration);
    Listen(ChannelId::REWARDS_ACQUIRED, this, &ChestClaimAnalyticsEvent::OnRewardsAcquired);
}

void ChestClaimAnalyticsEvent::OnRewardsAcquired(RewardsAcquiredArgs acquired)
{
    // Rewards of other sources come through the same channel, and only for a chest can SourceId be
    // looked up among the chest definitions.
    if (acquired.Source != RewardSource::Chest)
        return;
    // An id without a definition gives null. The claim is still sent then, with the name made from
    // a null type, so the place is not lost.
    const VardunRewardChest* chest = m_Configuration->ChestDefinitions()->GetVardunChest(acquired.SourceId);
    SendEvent({{"chest_type", AssetNameOf(chest ? chest->Chest->Type : nullptr)}, {"place", acquired.SourceName}});
}

void HealArmyForCurrencyEvent::Initialize(Orlamet::IGameContext&)
{
    Listen(ChannelId::CURRENCY_SPENT_ON_HEAL, this, &HealArmyForCurrencyEvent::OnCurrencySpent);
}

void HealArmyForCurrencyEvent::OnCurrencySpent(const CurrencyChange& price)
{
    // Only the amount is sent; the currency is not part of this event.
    SendEvent({{"amount", price.Value}});
}

void AdImpressionAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    // Without saved data the counters start empty. Loading comes before listening so that a
    // request cannot be counted on top of nothing and then overwrite the saved counts.
    m_Data = LoadData<AdImpressionsData>().value_or(AdImpressionsData());
    auto& requests = Orlamet::Require<IAdEventRequest>(context.ServiceLocator());
    Listen(requests.ShowReardedVideoEventHandler, this, &AdImpressionAnalyticsEvent::OnShowRewarded);
    Listen(requests.ShowInterestHadnler, this, &AdImpressionAnalyticsEvent::OnShowRewardedInterest);
}

void AdImpressionAnalyticsEvent::OnShowRewarded(const RewardedEventRequestParams& request)
{
    TrackRequest("rewarded_video", request.Source);
}

void AdImpressionAnalyticsEvent::OnShowRewardedInterest(const EventRequestParameters& request)
{
    TrackRequest("interstitial", request.Source);
}

// Counts are kept by source alone, so a rewarded video and an interstitial of the same source
// share one counter. With counts of 2 for one source and 3 for another, a request from the first
// sends count 3 and count_global 6. Both additions saturate, so a full counter stays at its
// maximum instead of wrapping to a negative number.
void AdImpressionAnalyticsEvent::TrackRequest(const char* adType, const std::string& source)
{
    // This refers into the vector, so no counter may be added while it is in use. It is raised
    // before the sum, which therefore includes the present request.
    std::int32_t& count = CounterOf(source).Count;
    count = Engine::SaturatedAdd(count, 1);
    std::int32_t countGlobal = 0;
    for (const AdImpression& counter : m_Data.Data)
        countGlobal = Engine::SaturatedAdd(countGlobal, counter.Count);
    SendEvent({{"ad_type", adType}, {"placement", source}, {"count", count}, {"count_global", countGlobal}});
    UpdateData(m_Data);
}

// A source seen for the first time gets a counter at zero, so its first request is reported as 1.
// The returned reference lasts only until the next counter is added, as that may move the vector.
AdImpression& AdImpressionAnalyticsEvent::CounterOf(const std::string& source)
{
    const auto counter = std::ranges::find(m_Data.Data, source, &AdImpression::AdUnit);
    return counter != m_Data.Data.end() ? *counter : m_Data.Data.emplace_back(AdImpression{.AdUnit = source});
}

}
