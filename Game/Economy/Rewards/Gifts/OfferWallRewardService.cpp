/*
 * Collects credits from the offerwall into one saved total that waits to be granted. Each positive
 * answer is first kept as a delivery, then added to the total and its id remembered; at the start,
 * deliveries that are reported missing are added in the same way.
 */
#include "Game/Economy/Rewards/Gifts/OfferWallRewardService.h"

#include "Engine/Random/Random.h"
#include "Engine/Types/Describe.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Game/Online/Cloud/DeliveryService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(OfferwallData);

namespace
{

constexpr std::int64_t MostCredits = std::numeric_limits<int>::max();

}

void OfferWallRewardService::Initialize(Orlamet::IGameContext& context)
{
    Require(context.ServiceLocator(), m_Ads, m_Deliveries);
    RegisterToManagerOf(context);
}

void OfferWallRewardService::OnStart()
{
    // Loading comes first, because Add builds on the saved total and a later load would overwrite
    // it.
    Load();
    for (const Delivery& delivery : m_Deliveries->Missing())
        if (delivery.Credits > 0)
            Add(delivery);
}

void OfferWallRewardService::OnLoadSuccessful(OfferwallData data)
{
    m_Data.CreditsToAdd = std::clamp<std::int64_t>(data.CreditsToAdd, 0, MostCredits);
}

void OfferWallRewardService::SetData(OfferwallData data)
{
    // Shares the clamp with loading, so no total outside the range is stored.
    OnLoadSuccessful(data);
    Save();
}

void OfferWallRewardService::CheckOfferWallCredits()
{
    m_Ads->GetOfferWallCredits([this](std::int64_t earned, std::int64_t) { return Earn(earned); }, {});
}

/// The other side forgets them when this is true.
bool OfferWallRewardService::Earn(std::int64_t credits)
{
    const Delivery earned{.Id = Engine::Random::NewUuid(), .Credits = credits};
    // When Keep refuses, false goes back before the total has changed.
    if (credits <= 0 || !m_Deliveries->Keep(earned))
        return false;
    Add(earned);
    return true;
}

void OfferWallRewardService::Add(const Delivery& earned)
{
    m_Deliveries->Remember(earned.Id);
    // Capping the delivery first keeps the sum far from overflowing 64 bits; SetData then caps the
    // sum. A total of 2147483000 plus 1000 becomes 2147483647.
    SetData({m_Data.CreditsToAdd + std::min(earned.Credits, MostCredits)});
}

}
