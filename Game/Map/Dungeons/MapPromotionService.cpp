/*
 * Moves the promotion gates through their states: from Inaccessible to Locked when one is found,
 * to Unlocked when its price is taken, and to Finished when its fight is won. The settings give
 * prices, cards and names, while the user data holds the records, which are changed in place
 * through RecordOf and then saved. Initialize creates that user data and OnStart loads it, so both
 * must run before the records mean anything. A reward that was won but not claimed goes to the
 * command service at the win and again at each start.
 */
#include "Game/Map/Dungeons/MapPromotionService.h"

#include "Game/Cards/Units/UnitCard.h"
#include "Game/Core/ICommandService.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

// Looks only at the first card of the definition and compares by id; a missing or empty definition
// promotes nothing.
bool Promotes(const UpgradeCardRewardsDefinition* rewards, const UnitCard& unit)
{
    const UnitCard* first = rewards && !rewards->Rewards.empty() ? rewards->Rewards.front().UpgradeCard : nullptr;
    return first && first->Id() == unit.Id();
}

}

void MapPromotionService::Initialize(Orlamet::IGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_CommandService);
    m_MapPromotionUserData = std::make_unique<MapPromotionUserData>(
        Orlamet::Require<Orlamet::IPersistenceManager>(context.ServiceLocator()), m_Promotions);
}

void MapPromotionService::OnStart()
{
    m_MapPromotionUserData->Load();
    for (const MapPromotionData& promotion : GetAllMapPromotions())
        if (promotion.State == DungeonState::Finished && !promotion.RewardWasClaimed)
            m_CommandService->ClaimUnitPromotionReward(promotion.ID, false);
}

std::string MapPromotionService::GetPromotionLocation(const UnitCard& unit) const
{
    // Promotions on maps are searched before dungeons, so a unit that both promote is reported at
    // the map.
    for (const MapPromotionData& promotion : GetAllMapPromotions())
        if (Promotes(promotion.Settings->UpgradeCard, unit))
            return GetPromotionLocation(promotion.ID);
    for (const DungeonSettings* dungeon : m_Dungeons.AllDungeons())
        if (Promotes(dungeon->UpgradeCard, unit))
            return Engine::Format(m_UnitDungeonLocationCaption.GetTranslation(), dungeon->NameId);
    return {};
}

std::string MapPromotionService::GetPromotionLocation(int mapPromotionID) const
{
    return CaptionOf(mapPromotionID, m_UnitMapLocationCaption);
}

std::string MapPromotionService::GetDungeonEnterScreenCaption(int mapPromotionID) const
{
    return CaptionOf(mapPromotionID, m_UnitDungeonEnterScreenLocationCaption);
}

std::string MapPromotionService::GetDungeonLocationCaption(int mapPromotionID) const
{
    return CaptionOf(mapPromotionID, m_UnitDungeonSelectLocationCaption);
}

// Uses GetMapPromotion and not RecordOf, because a caption for an unknown id is to be empty and
// not an exception.
std::string MapPromotionService::CaptionOf(int mapPromotionId, const Orlamet::LocalizedTermId& pattern) const
{
    const MapPromotionData* promotion = GetMapPromotion(mapPromotionId);
    return promotion ? Engine::Format(pattern.GetTranslation(), promotion->Settings->MapNameTerm) : std::string();
}

const std::vector<MapPromotionData>& MapPromotionService::GetAllMapPromotions() const
{
    return m_MapPromotionUserData->GetAllMapPromotions();
}

const MapPromotionData* MapPromotionService::GetMapPromotion(int mapPromotionId) const
{
    return m_MapPromotionUserData->GetMapPromotionData(mapPromotionId);
}

// Const, yet the record it gives can be changed: the constness of the service does not reach
// through the pointer to the user data.
MapPromotionData& MapPromotionService::RecordOf(int mapPromotionId) const
{
    MapPromotionData* promotion = m_MapPromotionUserData->GetMapPromotionData(mapPromotionId);
    if (!promotion)
        throw std::out_of_range(Engine::Format("There is no map promotion {0}", mapPromotionId));
    return *promotion;
}

void MapPromotionService::SetMapPromotionMet(int mapPromotionId)
{
    MapPromotionData& promotion = RecordOf(mapPromotionId);
    // Without this check, meeting an open or finished gate again would lock it and ask for its
    // price a second time.
    if (promotion.State != DungeonState::Inaccessible)
        return;
    promotion.State = DungeonState::Locked;
    m_MapPromotionUserData->Save();
}

bool MapPromotionService::UnlockMapPromotionGate(int mapPromotionId)
{
    MapPromotionData& promotion = RecordOf(mapPromotionId);
    // No price is taken here: an Unlocked or Finished gate answers true, one that was not found
    // yet answers false.
    if (promotion.State != DungeonState::Locked)
        return promotion.State != DungeonState::Inaccessible;
    // The state changes only after the price was taken, so a player who cannot pay leaves the gate
    // Locked and nothing is saved.
    if (!promotion.Settings->UnlockCost.ConsumeCurrency())
        return false;
    promotion.State = DungeonState::Unlocked;
    m_MapPromotionUserData->Save();
    return true;
}

void MapPromotionService::MapPromotionFinished(int mapPromotionId)
{
    // Writes the new state and tests the old one in one step: a second win finds Finished and
    // queues no second claim.
    if (std::exchange(RecordOf(mapPromotionId).State, DungeonState::Finished) == DungeonState::Finished)
        return;
    m_MapPromotionUserData->Save();
    m_CommandService->ClaimUnitPromotionReward(mapPromotionId, true);
}

RewardPreviews MapPromotionService::GetRewardPreview(int mapPromotionId) const
{
    // A promotion without a definition gives an empty preview, which UnitPromotionCommand takes as
    // nothing to claim.
    const UpgradeCardRewardsDefinition* rewards = RecordOf(mapPromotionId).Settings->UpgradeCard;
    return rewards ? rewards->Preview() : RewardPreviews();
}

RewardAmounts MapPromotionService::GetRewards(int mapPromotionId) const
{
    const UpgradeCardRewardsDefinition* rewards = RecordOf(mapPromotionId).Settings->UpgradeCard;
    return rewards ? rewards->Generate() : RewardAmounts();
}

void MapPromotionService::RewardWasClaimed(int mapPromotionId)
{
    RecordOf(mapPromotionId).RewardWasClaimed = true;
    m_MapPromotionUserData->Save();
}

}
