/*
 * Adds what cards and chests show beyond picture and number. The base view calls these hooks after
 * writing the amount, so the text written here replaces it. The reference casts throw
 * std::bad_cast for a reward class that the view doesn't handle, so the prefab lists must pair
 * each view with fitting classes.
 */
#include "Game/Economy/Rewards/Views/RewardPrefabKinds.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/Faces/GameCardHeader.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/RewardTerms.h"

namespace Vardun
{

ENGINE_TYPE(CardRewardPrefab);
ENGINE_TYPE(ChestRewardPrefab);

void CardRewardPrefab::SetupDetails(const IRewardAmount& rewardAmount)
{
    // Promotions are tested with a pointer cast because they are only one of two possible classes;
    // whatever is left must be a card reward.
    if (const auto* promotion = dynamic_cast<const UpgradeCardRewardAmount*>(&rewardAmount))
        ShowPromotion(*promotion->UpgradeCard);
    else
        m_Header->Show(*dynamic_cast<const CardRewardAmount&>(rewardAmount).Card);
}

void CardRewardPrefab::SetupDetails(const IRewardPreview& rewardPreview)
{
    ShowPromotion(*dynamic_cast<const UpgradeCardRewardPreview&>(rewardPreview).UpgradeCard);
}

void CardRewardPrefab::ShowPromotion(const UnitCard& card)
{
    // Shows the card as it will be after the promotion, or as it is when there is no such variant.
    const UnitCard* promoted = card.TryGetVariant(1);
    m_Header->Show(promoted ? *promoted : card);
    Write(LocalizedTerms::Rewards::Promoted);
}

void ChestRewardPrefab::SetupDetails(const IRewardPreview& rewardPreview)
{
    Write(dynamic_cast<const ChestRewardPreview&>(rewardPreview).Chest->Chest->Type->Name());
}

}
