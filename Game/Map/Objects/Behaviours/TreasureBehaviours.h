/*
 * Declares the two treasures that an object on the map can hold, both refusing to give while
 * guarded. Each takes its content from the scene or from map settings through LoadFrom, and gives
 * it in OnInteraction. The cards can also serve as the reward of a battle at the same object,
 * while the chest ties its picture to the saved progress.
 */
#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Rewards/Battle/RewardSetups.h"
#include "Game/Map/Objects/Behaviours/GuardableBaseInteractionBehaviour.h"
#include "Game/Map/Objects/InteractionBehaviours.h"
#include "Game/Map/Objects/RankRewardSource.h"

namespace Vardun
{

class IVardunRewardService;
class PickableItemType;
struct ChestInteractableSettings;
struct ResourceInteractableSettings;

// Both give a moment after they were touched, and only when their map is still there to remember it.

/// Cards that lie about.
class CardPickupBehaviour final : public GuardableBaseInteractionBehaviour,
                                  public IInteractionBehaviour,
                                  public IRewardSetup,
                                  public ISettingsTarget<ResourceInteractableSettings>
{
public:
    Interaction OnInteraction(IInteractable& interactable) override;
    // A StartBattleBehaviour on the same object gathers the reward setups beside it, and this one
    // hands it the same cards that a pickup would give.
    void DoSetup(IRewardsTarget& target) const override { m_Rewards.DoSetup(target); }
    void LoadFrom(const ResourceInteractableSettings& settings) override;

private:
    void ShowPickup(const IInteractable& interactable) const;

    // When null, no pickup is shown, but the cards are given all the same.
    const PickableItemType* m_PickableItemType = nullptr; // what is shown as picked up
    // Read by both the pickup and DoSetup, so a change in LoadFrom reaches both.
    CardRewardSetup m_Rewards;

    BOOST_DESCRIBE_CLASS(CardPickupBehaviour, (GuardableBaseInteractionBehaviour), (), (),
                         (m_PickableItemType, m_Rewards))
};

/// A chest, which looks like its kind and stays open once it is used up.
class OpenChestBehaviour final : public GuardableBaseInteractionBehaviour,
                                 public IInteractionBehaviour,
                                 public IInitializableContext,
                                 public ISettingsTarget<ChestInteractableSettings>,
                                 public IInteractableProgressTarget
{
public:
    // Not owned. Null is tolerated while drawing, but using the chest then throws.
    const VardunRewardChest* PickupChest = nullptr;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    // Map objects call this before Initialize, so drawing the chest must not need the services.
    void Setup(IInteractable& interactable) override { ShowChest(interactable, false); }
    Interaction OnInteraction(IInteractable& interactable) override;
    void LoadFrom(const ChestInteractableSettings& settings) override;

    bool IsPartOfTotalProgress() const override { return m_IsPartOfTotalProgress; }
    int ProcessPriority() const override { return 1; }
    void LoadProgress(IInteractableProgressData& progress, IInteractable& target) override;

private:
    void ShowChest(IInteractable& interactable, bool isOpen) const;

    bool m_IsPartOfTotalProgress = true;
    // Chooses where the rank comes from that OpenChest is given.
    RankRewardSource m_RewardRankSource = RankRewardSource::MapRank;

    // This and the next two are null until Initialize, and OnInteraction uses them unchecked.
    IMapService* m_MapService = nullptr;
    IVardunRewardService* m_RewardService = nullptr;
    IBattleProgressService* m_BattleProgressService = nullptr;

    BOOST_DESCRIBE_CLASS(OpenChestBehaviour, (GuardableBaseInteractionBehaviour), (PickupChest), (),
                         (m_IsPartOfTotalProgress, m_RewardRankSource))
};

}
