/*
 * Declares the rewards that an object on the map holds for a won battle. The base joins the
 * after-behaviour, which reacts to the end of the fight, with the reward setup, which describes
 * what is given. Each subclass keeps one setup and can have it filled from the settings of its
 * object. The chest also needs services, because its rank is worked out when the interaction
 * finishes.
 */
#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Rewards/Battle/RewardSetups.h"
#include "Game/Map/Objects/InteractionBehaviours.h"
#include "Game/Map/Objects/RankRewardSource.h"

namespace Vardun
{

struct ChestInteractableSettings;
struct ResourceInteractableSettings;

/// The base of what a fight is for. It is shown before the battle, and a copy of it joins the rewards of a won one.
class BattleRewardAfterBehaviour : public Engine::Component, public IInteractionFinishedBehaviour, public IRewardSetup
{
public:
    int Priority() const override { return m_Priority; }
    // Virtual so that a subclass can complete its rewards first and then call this one, as the
    // chest does.
    Engine::Task<> OnInteractionFinished(const InteractionResultsCollection& results,
                                         IInteractable& interactable) override;

private:
    int m_Priority = 2; // before the result is shown

    BOOST_DESCRIBE_CLASS(BattleRewardAfterBehaviour, (Engine::Component), (), (), (m_Priority))
};

// Shares its settings type with the currency behaviour below. Both may get the same settings, and
// the type of the item decides which of them takes the value.
class CardRewardAfterBattleWon final : public BattleRewardAfterBehaviour,
                                       public ISettingsTarget<ResourceInteractableSettings>
{
public:
    void DoSetup(IRewardsTarget& target) const override;
    /// Only cards.
    void LoadFrom(const ResourceInteractableSettings& settings) override;

private:
    // May also be filled through the description below, without LoadFrom. While its list is empty,
    // DoSetup leaves the target alone.
    CardRewardSetup m_Rewards;

    BOOST_DESCRIBE_CLASS(CardRewardAfterBattleWon, (BattleRewardAfterBehaviour), (), (), (m_Rewards))
};

// Keeps currency and amount together as one entry, the counterpart of the card behaviour for piles
// of currency.
class CurrencyRewardsForBattleFinishedBehaviour final : public BattleRewardAfterBehaviour,
                                                        public ISettingsTarget<ResourceInteractableSettings>
{
public:
    void DoSetup(IRewardsTarget& target) const override;
    /// Only currencies.
    void LoadFrom(const ResourceInteractableSettings& settings) override;

private:
    CurrencyRewardSetup m_Rewards;

    BOOST_DESCRIBE_CLASS(CurrencyRewardsForBattleFinishedBehaviour, (BattleRewardAfterBehaviour), (), (), (m_Rewards))
};

class ChestRewardForBattleWon final : public BattleRewardAfterBehaviour,
                                      public IInitializableContext,
                                      public ISettingsTarget<ChestInteractableSettings>
{
public:
    // Has to run before an interaction finishes, since working out the rank dereferences both
    // services.
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    Engine::Task<> OnInteractionFinished(const InteractionResultsCollection& results,
                                         IInteractable& interactable) override;
    void DoSetup(IRewardsTarget& target) const override { m_Rewards.DoSetup(target); }
    void LoadFrom(const ChestInteractableSettings& settings) override;

private:
    ChestRewardsSetup m_Rewards;
    // Chooses where the rank comes from. It is part of the description, so it can differ from
    // object to object.
    RankRewardSource m_RewardRankSource = RankRewardSource::MapRank;

    IMapService* m_MapService = nullptr;
    IBattleProgressService* m_BattleProgresService = nullptr;

    BOOST_DESCRIBE_CLASS(ChestRewardForBattleWon, (BattleRewardAfterBehaviour), (), (), (m_Rewards, m_RewardRankSource))
};

}
