/*
 * Fills the detail view of a chest on offer: price and caption, picture, and the rewards to
 * expect. Two of the three SetChestOffer overloads only look the chest up in the catalogue, by
 * type or by id, and pass the entry to the first, which does the drawing. Initialize has to run
 * before any of them, because they all use the services it fetches.
 */
#include "Game/Economy/Shop/Screens/ChestOfferDetail.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/Views/RewardPanels.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(ChestOfferDetail);

namespace
{

// Turns a failed lookup into an exception before the drawing overload is entered, so an unknown
// chest leaves the view as it was.
const VardunRewardChest& InCatalogue(const VardunRewardChest* chest)
{
    if (!chest)
        throw std::invalid_argument("The chest on offer is not in the catalogue");
    return *chest;
}

}

void ChestOfferDetail::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_BattleProgressService, m_RewardService, m_VardunConfiguration);
}

void ChestOfferDetail::SetChestOffer(const VardunRewardChest& chest, const CurrencyChange& price,
                                     const std::string& offerName)
{
    SetPrice(price, offerName);
    ChestImage->SetPicture(chest.Chest->Type->Icon);
    // Chests are opened for the highest arena, wherever the player stands now.
    const RankRewardsDefinition& row = chest.RankRewards->GetRankRewards(m_BattleProgressService->MaxArenaReached());
    RewardInfo->Create(m_RewardService->GetRewardTypeCount(row));
}

void ChestOfferDetail::SetChestOffer(const RewardChestType& type, const CurrencyChange& price,
                                     const std::string& offerName)
{
    SetChestOffer(InCatalogue(m_VardunConfiguration->ChestDefinitions()->GetByType(&type)), price, offerName);
}

void ChestOfferDetail::SetChestOffer(const RewardChest& chest, const CurrencyChange& price,
                                     const std::string& offerName)
{
    SetChestOffer(InCatalogue(m_VardunConfiguration->ChestDefinitions()->GetVardunChest(chest.Id)), price, offerName);
}

}
