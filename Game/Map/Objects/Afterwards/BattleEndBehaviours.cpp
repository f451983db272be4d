/*
 * Ends a battle on the map: closes it, shows its result or completes a finale, and then hands out
 * the rewards. The shared flow is in BattleEndAfterBehaviour, which asks its subclasses through
 * IsFinale and FinaleWon. The dungeon and promotion variants answer from their services, so they
 * look up their own service after the base has found the battle service.
 */
#include "Game/Map/Objects/Afterwards/BattleEndBehaviours.h"

#include "Game/Battle/Screens/Road/IBattleService.h"
#include "Game/Economy/Rewards/Battle/RewardSetups.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(BattleEndAfterBehaviour);
ENGINE_TYPE(ShowBattleResultFinishedBehaviour);
ENGINE_TYPE(DungeonRewardForBattleFinished);
ENGINE_TYPE(UnitPromotionRewardForBattleFinished);

void BattleEndAfterBehaviour::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_BattleService);
}

Engine::Task<> BattleEndAfterBehaviour::OnInteractionFinished(const InteractionResultsCollection& results,
                                                              IInteractable&)
{
    const auto* battle = results.Get<BattleInteractionResult>();
    // The object was used without a fight, so there is nothing to close or give.
    if (!battle)
        co_return;
    // A lost finale takes the other branch and shows the usual result. IsFinale is asked before
    // FinaleWon, which may change its answer.
    if (battle->BattleWon() && IsFinale())
    {
        m_BattleService->CloseCombat(*battle->Result);
        FinaleWon();
    }
    else
        co_await m_BattleService->CloseCombatAndShowResult(*battle->Result);
    // Runs for both branches, and only after the result screen's task has ended, if there was one.
    co_await m_BattleService->ProcessBattleRewards(*battle->Result);
}

void DungeonRewardsSetup::DoSetup(IRewardsTarget& target) const
{
    ChestRewardsSetup(m_Settings.RewardChest).DoSetup(target);
    // A dungeon may have only a chest. Leaving here keeps an empty promotion reward from reaching
    // the target.
    if (!m_Settings.UpgradeCard || m_Settings.UpgradeCard->Rewards.empty())
        return;
    // Gathers all the cards first, so the target is set up once: three definitions make one setup
    // with three cards.
    UpgradeCardRewardSetup promotions;
    for (const UpgradeCardRewardDefinition& reward : m_Settings.UpgradeCard->Rewards)
        promotions.UpgradeCards.push_back(reward.UpgradeCard);
    promotions.DoSetup(target);
}

void DungeonRewardForBattleFinished::Initialize(IVardunGameContext& context)
{
    BattleEndAfterBehaviour::Initialize(context);
    Orlamet::Require(context.ServiceLocator(), m_DungeonService);
}

void DungeonRewardForBattleFinished::DoSetup(IRewardsTarget& target) const
{
    // Adds nothing when no dungeon is at stake, which also guards the dereference below.
    if (IsFinale())
        DungeonRewardsSetup(*m_DungeonService->DungeonAtStake()->Settings).DoSetup(target);
}

bool DungeonRewardForBattleFinished::IsFinale() const
{
    return m_DungeonService->DungeonAtStake() != nullptr;
}

void DungeonRewardForBattleFinished::FinaleWon()
{
    m_DungeonService->DungeonFinished(m_DungeonService->DungeonAtStake()->ID);
}

void UnitPromotionRewardForBattleFinished::Initialize(IVardunGameContext& context)
{
    BattleEndAfterBehaviour::Initialize(context);
    Orlamet::Require(context.ServiceLocator(), m_MapPromotionService);
}

bool UnitPromotionRewardForBattleFinished::IsFinale() const
{
    const MapPromotionData* promotion = m_MapPromotionService->GetMapPromotion(m_MapPromotionId);
    // An unknown id or a promotion already finished is no finale, so winning again shows the usual
    // battle result and doesn't finish it twice.
    return promotion && promotion->State != DungeonState::Finished;
}

void UnitPromotionRewardForBattleFinished::FinaleWon()
{
    m_MapPromotionService->MapPromotionFinished(m_MapPromotionId);
}

}
