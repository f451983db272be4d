/*
 * Gives cards or a chest in the same steps: refuse while guarded, show the treasure as taken, wait
 * a quarter of a second, and give only if the component still exists. Cards go out as a message,
 * chests through the reward service. What is given can come from the scene or be replaced by
 * LoadFrom.
 */
#include "Game/Map/Objects/Behaviours/TreasureBehaviours.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/Settings/PickableItemTypes.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(CardPickupBehaviour);
ENGINE_TYPE(OpenChestBehaviour);

namespace
{

/// False when the treasure has gone with its map meanwhile: it would be given, and still lie there.
Engine::Task<bool> LetItBeSeen(Engine::Ref<Engine::Component> treasure)
{
    // The reference is a parameter by value, so it lives in the coroutine across the wait and can
    // tell afterwards whether its component was destroyed.
    co_await Engine::WaitReal(0.25f);
    co_return static_cast<bool>(treasure);
}

}

Interaction CardPickupBehaviour::OnInteraction(IInteractable& interactable)
{
    if (IsGuarded())
        co_return InteractionResult::Empty(false);
    if (m_PickableItemType)
        ShowPickup(interactable);
    if (!co_await LetItBeSeen(this))
        co_return InteractionResult::Empty(true);

    const CardRewardAmounts cards = m_Rewards.CreateConcreteCardRewards();
    Orlamet::Messages::Publish(
        ChannelId::REWARDS_ACQUIRED,
        RewardsAcquiredArgs::Create({cards.begin(), cards.end()}, RewardSource::Battle, -1, "Map_Pickup"));
    co_return std::make_shared<PickupResult>();
}

void CardPickupBehaviour::ShowPickup(const IInteractable& interactable) const
{
    int count = 0;
    // The counts of all rewards make one number for the display, so 3 and 4 show as 7. A sum too
    // large for an int stops at its limit instead of overflowing.
    for (const ConcreteCardReward& reward : m_Rewards.CardRewards)
        count = Engine::SaturatedAdd(count, reward.Count);
    const PickableItem item(*m_PickableItemType, count);
    const IPickupItem* const items[] = {&item};
    Orlamet::Messages::Publish(ChannelId::Map::PICKUP_OBJECT,
                               ObjectPickupArgs::Create(interactable.WorldPosition(), items));
    Orlamet::LogOf<CardPickupBehaviour>().Info(m_PickableItemType->Name(), " picked up");
}

void CardPickupBehaviour::LoadFrom(const ResourceInteractableSettings& settings)
{
    // Settings without a type leave the one from the scene in place.
    if (settings.Type)
        m_PickableItemType = settings.Type;
    // With ResourceId 12 and Value 3, card 12 is looked up and 3 stands beside it. A ResourceId of
    // 0 or less makes Value the id.
    const int cardId = settings.ResourceId > 0 ? settings.ResourceId : settings.Value;
    // A missing type, or one that isn't for cards, fails the cast and leaves the rewards as they
    // were; otherwise the whole list is replaced by one entry.
    if (const auto* cards = dynamic_cast<const CardPickableItemType*>(settings.Type))
        m_Rewards.CardRewards = {{&cards->GetCard(cardId), settings.Value}};
}

void OpenChestBehaviour::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_MapService, m_RewardService, m_BattleProgressService);
}

Interaction OpenChestBehaviour::OnInteraction(IInteractable& interactable)
{
    if (IsGuarded())
        co_return InteractionResult::Empty(false);
    // A missing chest throws before anything is shown or given, while ShowChest would just skip
    // it.
    Orlamet::Guard::ThrowIfNull(PickupChest);
    ShowChest(interactable, true);
    // Worked out before the wait, so that it can't be taken from a map that was loaded meanwhile.
    const int rank = RewardRankOf(m_RewardRankSource, *m_MapService, *m_BattleProgressService);
    if (!co_await LetItBeSeen(this))
        co_return InteractionResult::Empty(true);
    m_RewardService->OpenChest(*PickupChest, rank, "Map_Chest");
    co_return std::make_shared<PickupResult>();
}

void OpenChestBehaviour::LoadFrom(const ChestInteractableSettings& settings)
{
    PickupChest = settings.Chest;
}

void OpenChestBehaviour::LoadProgress(IInteractableProgressData& progress, IInteractable& target)
{
    // Progress that is no longer active opens the chest in picture only; nothing is given again.
    // An active one keeps the closed picture from Setup.
    if (!progress.Active())
        ShowChest(target, true);
}

void OpenChestBehaviour::ShowChest(IInteractable& interactable, bool isOpen) const
{
    auto* graphic = dynamic_cast<IOverridableGraphic*>(&interactable);
    if (!graphic || !PickupChest)
        return;
    // A chest that is set must also have its inner chest and type, as neither is checked here.
    const RewardChestType& type = *PickupChest->Chest->Type;
    graphic->SetGraphic(isOpen ? type.OpenedGraphic : type.Icon);
}

}
