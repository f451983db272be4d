/*
 * Adds cards, currencies or a chest to the rewards of a won battle. LoadFrom turns an object's
 * settings into a stored setup, DoSetup passes that on to a target, and OnInteractionFinished
 * hands the behaviour itself to the battle's result. These behaviours only collect; they give
 * nothing to the player themselves.
 */
#include "Game/Map/Objects/Afterwards/BattleRewardBehaviours.h"

#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/Settings/PickableItemTypes.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(BattleRewardAfterBehaviour);
ENGINE_TYPE(CardRewardAfterBattleWon);
ENGINE_TYPE(CurrencyRewardsForBattleFinishedBehaviour);
ENGINE_TYPE(ChestRewardForBattleWon);

Engine::Task<> BattleRewardAfterBehaviour::OnInteractionFinished(const InteractionResultsCollection& results,
                                                                 IInteractable&)
{
    // A lost battle, or a use without one, adds nothing. The rewards go into the shared battle
    // result, where later steps can find them.
    if (const auto* battle = results.Get<BattleInteractionResult>(); battle && battle->BattleWon())
        battle->Result->RewardsObtained.AddRewards(*this);
    // Nothing is awaited here, so this is a plain function that returns an empty task.
    return {};
}

void CardRewardAfterBattleWon::DoSetup(IRewardsTarget& target) const
{
    if (!m_Rewards.CardRewards.empty())
        m_Rewards.DoSetup(target);
}

void CardRewardAfterBattleWon::LoadFrom(const ResourceInteractableSettings& settings)
{
    // Settings of another type, or with none, leave the stored list as it is. With a currency type
    // and a value of 50, this list stays unchanged while the currency behaviour stores one entry
    // of 50.
    if (const auto* cards = dynamic_cast<const CardPickableItemType*>(settings.Type))
        m_Rewards.CardRewards = {{&cards->GetCard(settings.ResourceId), settings.Value}};
}

void CurrencyRewardsForBattleFinishedBehaviour::DoSetup(IRewardsTarget& target) const
{
    if (!m_Rewards.Rewards.empty())
        m_Rewards.DoSetup(target);
}

void CurrencyRewardsForBattleFinishedBehaviour::LoadFrom(const ResourceInteractableSettings& settings)
{
    // Assigns instead of appending, so loading twice doesn't double the reward.
    if (const auto* pile = dynamic_cast<const CurrencyPickableItemType*>(settings.Type))
        m_Rewards.Rewards = {{pile->Currency, settings.Value}};
}

void ChestRewardForBattleWon::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_MapService, m_BattleProgresService);
}

Engine::Task<> ChestRewardForBattleWon::OnInteractionFinished(const InteractionResultsCollection& results,
                                                              IInteractable& interactable)
{
    // Has to come before the base call, which adds the rewards to the result; a rank set later
    // would miss them.
    m_Rewards.Rank = RewardRankOf(m_RewardRankSource, *m_MapService, *m_BattleProgresService);
    return BattleRewardAfterBehaviour::OnInteractionFinished(results, interactable);
}

void ChestRewardForBattleWon::LoadFrom(const ChestInteractableSettings& settings)
{
    m_Rewards.ChestReward = settings.Chest;
}

}
