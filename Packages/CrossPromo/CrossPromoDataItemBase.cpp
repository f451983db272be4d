/*
 * Keeps the record of one promoted application: how often it was seen, until when it counts, and
 * whether it was rewarded.
 */
#include "Packages/CrossPromo/CrossPromoDataItemBase.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

ENGINE_TYPE(CrossPromoDataItemBase);

void CrossPromoDataItemBase::RecordImpression(Engine::DateTime expireUtc)
{
    Impressions = Engine::SaturatedAdd(Impressions, 1);
    // Later impressions raise the count but leave the date alone.
    if (!HasExpiry())
        ExpireAt = expireUtc;
}

std::string CrossPromoDataItemBase::ToString() const
{
    return Engine::Format("### [CrossPromoItem] Id={0}, Impressions={1}, Rewarded={2}, ExpireAt={3}", Id, Impressions,
                          Rewarded, ExpireAt.Text());
}

}
