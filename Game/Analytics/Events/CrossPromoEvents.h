#pragma once

#include "Packages/Analytics/AnalyticsEventBase.h"

namespace Vardun
{

class VardunCrossPromoItem;

/// The player was told of another game.
class CrossPromoImpressionAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnPromoImpressed(const VardunCrossPromoItem& item);
};

/// He has gone to look at it, or has not.
class CrossPromoResultAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnPromoClicked(const VardunCrossPromoItem& item) { SendResult(item, "clicked"); }
    void OnPromoClosed(const VardunCrossPromoItem& item) { SendResult(item, "closed"); }
    void SendResult(const VardunCrossPromoItem& item, const char* action);
};

/// He has installed it, and got his reward.
class CrossPromoRewardAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnPromoInstalled(const VardunCrossPromoItem& item);
};

}
