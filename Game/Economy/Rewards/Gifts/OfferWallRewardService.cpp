#include "Game/Economy/Rewards/Gifts/OfferWallRewardService.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Saving/ISavePoint.h"
#include "Game/Online/Ads/AdEventRequest.h"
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
    Require(context.ServiceLocator(), m_Ads, m_SavePoint);
    RegisterToManagerOf(context);
}

void OfferWallRewardService::OnLoadSuccessful(OfferwallData data)
{
    m_Data.CreditsToAdd = std::clamp<std::int64_t>(data.CreditsToAdd, 0, MostCredits);
}

void OfferWallRewardService::SetData(OfferwallData data)
{
    OnLoadSuccessful(data);
    Save();
}

void OfferWallRewardService::CheckOfferWallCredits()
{
    m_Ads->GetOfferWallCredits([this](std::int64_t earned, std::int64_t) { AddCredits(earned); }, {});
}

void OfferWallRewardService::AddCredits(std::int64_t earned)
{
    if (earned <= 0)
        return;
    SetData({m_Data.CreditsToAdd + std::min(earned, MostCredits)});
    m_SavePoint->SaveNow(); // the other side has forgotten them already
}

}
