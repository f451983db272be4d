/*
 * Answers two opposite questions about the active promotion item: whether to offer it while its
 * app is absent, and whether its app has since been installed.
 */
#include "Game/Online/Promotion/PromotionConditions.h"

namespace Vardun
{

bool IsCrossPromoAvailable::IsTrue()
{
    const VardunCrossPromoItem* item = Service().TryGetActivePromoItem();
    if (!item || item->Impressions() >= item->Config.MaxImpressions)
        return false;
    return item->SpriteStatus() == Orlamet::RemoteSpriteStatus::Loaded &&
           !Service().IsApplicationInstalled(item->TargetAppId());
}

bool IsCrossPromoInstalled::IsTrue()
{
    const VardunCrossPromoItem* item = Service().TryGetActivePromoItem();
    // Without the impression check, an app installed before the offer was shown would count.
    if (!item || item->Rewarded() || item->Impressions() < 1)
        return false;
    return Service().IsApplicationInstalled(item->TargetAppId());
}

}
