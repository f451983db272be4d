/*
 * Listens to the cross promotion service and sends one analytics event for each impression, click,
 * close and claimed installation. All of them start from the same parameter list, built from the
 * promoted item at the moment of the signal, so the events of one impression can be joined by its
 * guid. Only the result event adds to that list, with the action that tells a click from a close.
 */
#include "Game/Analytics/Events/CrossPromoEvents.h"

#include <filesystem>

#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

/// "banner" of "https://host/pictures/banner.png?v=1.2".
std::string PictureNameOf(const std::string& address)
{
    // The query goes first, because a dot or slash in it would mislead the path parsing. Without
    // one the search gives npos and substr keeps the whole address. Only the last extension is
    // dropped: "a.b.png" gives "a.b".
    return std::filesystem::path(address.substr(0, address.find_first_of("?#"))).stem();
}

Orlamet::AnalyticsParams PromoParams(const VardunCrossPromoItem& item)
{
    // The reward name is fixed because the amount is read from GemsReward; another kind of reward
    // would need both changed together.
    return {{"impression_guid", item.PersistentData.ImpressionGuid},
            {"promo_id", item.Id()},
            {"placement", item.PersistentData.Placement},
            {"package_name", item.TargetAppId()},
            {"reward_amount", item.Config.GemsReward},
            {"reward_name", "gems"},
            {"graphic", PictureNameOf(item.Config.ImageUrl)},
            {"priority", item.Priority()},
            {"max_impressions", item.Config.MaxImpressions},
            {"impressions_count", item.Impressions()}};
}

IVardunCrossPromoService& PromotionsOf(Orlamet::IGameContext& context)
{
    return Orlamet::Require<IVardunCrossPromoService>(context.ServiceLocator());
}

}

void CrossPromoImpressionAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    Listen(PromotionsOf(context).ImpressionShown, this, &CrossPromoImpressionAnalyticsEvent::OnPromoImpressed);
}

void CrossPromoImpressionAnalyticsEvent::OnPromoImpressed(const VardunCrossPromoItem& item)
{
    SendEvent(PromoParams(item));
}

void CrossPromoResultAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    Listen(PromotionsOf(context).ImpressionClicked, this, &CrossPromoResultAnalyticsEvent::OnPromoClicked);
    Listen(PromotionsOf(context).ImpressionClosed, this, &CrossPromoResultAnalyticsEvent::OnPromoClosed);
}

void CrossPromoResultAnalyticsEvent::SendResult(const VardunCrossPromoItem& item, const char* action)
{
    // The list is a fresh one for each call, so the added action does not reach the other events.
    Orlamet::AnalyticsParams params = PromoParams(item);
    params.push_back({"action", action});
    SendEvent(std::move(params));
}

void CrossPromoRewardAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    Listen(PromotionsOf(context).InstallationClaimed, this, &CrossPromoRewardAnalyticsEvent::OnPromoInstalled);
}

void CrossPromoRewardAnalyticsEvent::OnPromoInstalled(const VardunCrossPromoItem& item)
{
    SendEvent(PromoParams(item));
}

}
