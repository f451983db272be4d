/*
 * Runs the end of a won dungeon or promotion fight. Each ShowScreen looks at the record first and
 * stops when there is none or its reward was claimed, so a command that runs again after the claim
 * pays nothing. The steps both share lie in Claim, which calls back into RollRewards, Chest and
 * MarkClaimed of the derived command. The service pointers are filled in OnSetContexts, which must
 * therefore run before ShowScreen.
 */
#include "Game/Map/Dungeons/FinishCommands.h"

#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/RewardAmountServiceFactory.h"
#include "Game/Economy/Rewards/Screens/ChestRewardPopup.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

void ClaimFinishCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    ShowScreenCommand::OnSetContexts(locator);
    Orlamet::Require(locator, m_Claims);
}

Engine::Task<> ClaimFinishCommand::Claim(UnitPromotionScreenData finished)
{
    const auto screen = co_await Screens().Show(DungeonFinishClaimScreen::ID, finished).WaitForShow();
    co_await screen->WaitForClaim();

    // Rolled once and kept, so that the popup shows the very amounts that were paid.
    const ChestRewardScreenData rewards = RollRewards();
    // Nothing is awaited between paying and marking, so the coroutine cannot be suspended with the
    // rewards given and the record still open.
    m_Claims->ClaimAll(rewards.Rewards, Chest());
    MarkClaimed();

    const auto popup = Screens().Show(ChestRewardPopup::ID, rewards);
    Screens().Close(DungeonFinishClaimScreen::ID);
    co_await popup.WaitForHide();
}

void ShowDungeonBossFinish::OnSetContexts(Orlamet::ILocator& locator)
{
    ClaimFinishCommand::OnSetContexts(locator);
    Orlamet::Require(locator, m_VardunConfiguration, m_DungeonService);
}

Engine::Task<> ShowDungeonBossFinish::ShowScreen()
{
    const DungeonData* dungeon = m_DungeonService->GetDungeon(m_DungeonId);
    if (!dungeon || dungeon->RawardWasClaimed)
        co_return;
    co_await Claim({.DungeonID = m_DungeonId});
    // The reward is also offered at a start of the game, when no map need be on the stack; then
    // there is nothing to leave.
    if (auto* map = Screens().GetOnStack<MapScreen>(false))
        map->Leave();
}

ChestRewardScreenData ShowDungeonBossFinish::RollRewards() const
{
    ChestRewardScreenData rolled{.Rewards = m_DungeonService->GetRewards(m_DungeonId)};
    // Without a chest the graphic and the doubling keep their defaults, and only the amounts are
    // filled in.
    if (const VardunRewardChest* chest = Chest())
    {
        rolled.RewardGraphic = chest->Chest->Type;
        rolled.DoubleRewardsAvailable =
            m_VardunConfiguration->ChestDefinitions()->DoubleRewardsAvailable(chest->Chest->Type);
    }
    return rolled;
}

const VardunRewardChest* ShowDungeonBossFinish::Chest() const
{
    return m_DungeonService->TryGetRewardChest(m_DungeonId);
}

void ShowDungeonBossFinish::MarkClaimed() const
{
    m_DungeonService->RewardWasClaimed(m_DungeonId);
}

void UnitPromotionCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    ClaimFinishCommand::OnSetContexts(locator);
    Orlamet::Require(locator, m_MapPromotionService);
}

Engine::Task<> UnitPromotionCommand::ShowScreen()
{
    const MapPromotionData* promotion = m_MapPromotionService->GetMapPromotion(m_MapPromotionID);
    if (!promotion || promotion->RewardWasClaimed)
        co_return;
    // RollRewards takes the first reward without asking whether there is one, so a promotion
    // without a card must not get as far as Claim. Marking it as claimed keeps the service from
    // offering it again at the next start.
    if (m_MapPromotionService->GetRewardPreview(m_MapPromotionID).empty())
    {
        Orlamet::LogOf<UnitPromotionCommand>().Error("Map promotion ", m_MapPromotionID, " promotes no card");
        co_return MarkClaimed();
    }
    co_await Claim({.DungeonID = m_MapPromotionID, .IsMapPromotion = true});
}

/// Only the first card.
ChestRewardScreenData UnitPromotionCommand::RollRewards() const
{
    return {.Rewards = {m_MapPromotionService->GetRewards(m_MapPromotionID).front()}};
}

void UnitPromotionCommand::MarkClaimed() const
{
    m_MapPromotionService->RewardWasClaimed(m_MapPromotionID);
}

}
