#pragma once

#include "Packages/Analytics/AnalyticsEventWithStorageBase.h"

namespace Vardun
{

class IVardunConfiguration;
class InGameChestProduct;
class ShopCardOffer;
struct ChestSlotUnlockedArgs;
struct CurrencyChange;
struct EventRequestParameters;
struct RewardedEventRequestParams;
struct RewardsAcquiredArgs;

/// A chest was bought for a currency of the game.
class BuyInGameChestAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnChestBought(const InGameChestProduct& product);
};

/// Cards were bought, in the shop or in that of an event.
class BuyShopCardOfferAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnOfferBought(const ShopCardOffer& offer);
};

/// The player has paid for not having to wait for a chest.
class SpeedUpUnlockChestAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnChestUnlocked(const ChestSlotUnlockedArgs& unlock);
};

/// He has got what was in a chest, wherever it came from.
class ChestClaimAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnRewardsAcquired(RewardsAcquiredArgs acquired);

    IVardunConfiguration* m_Configuration = nullptr;
};

/// He has paid for healing.
class HealArmyForCurrencyEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnCurrencySpent(const CurrencyChange& price);
};

struct AdImpression
{
    std::string AdUnit; // the placement
    std::int32_t Count = 0;

    BOOST_DESCRIBE_CLASS(AdImpression, (), (AdUnit, Count), (), ())
};

struct AdImpressionsData
{
    std::vector<AdImpression> Data;

    BOOST_DESCRIBE_CLASS(AdImpressionsData, (), (Data), (), ())
};

/// An advertisement was asked for, whether or not one is then shown; with how often that has ever happened.
class AdImpressionAnalyticsEvent final : public Orlamet::AnalyticsEventWithStorageBase
{
public:
    using AnalyticsEventWithStorageBase::AnalyticsEventWithStorageBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnShowRewarded(const RewardedEventRequestParams& request);
    void OnShowRewardedInterest(const EventRequestParameters& request);
    void TrackRequest(const char* adType, const std::string& source);
    AdImpression& CounterOf(const std::string& source);

    AdImpressionsData m_Data;
};

}
