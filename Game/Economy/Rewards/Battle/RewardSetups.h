/*
 * Defines the kinds of battle rewards as plain data that can be handed to a target. Currencies and
 * cards are lists that can be merged into one setup; a chest or a group of promotions stays a
 * setup of its own. Cards and chests are borrowed pointers, so what they point to must outlive the
 * setups.
 */
#pragma once

#include "Game/Economy/Rewards/Battle/RewardTargets.h"

namespace Vardun
{

/// One that can take in another of its own class.
class IMergeableRewardsSetup : public IRewardSetup
{
public:
    // Compares the exact run-time classes, which keeps the cast in Merge from throwing.
    bool CanMerge(const IRewardSetup& other) const { return typeid(other) == typeid(*this); }
    /// Appends the other's entries.
    virtual void Merge(const IRewardSetup& other) = 0;
};

class CurrencyRewardSetup final : public IMergeableRewardsSetup
{
public:
    CurrencyRewardSetup() = default;
    // Copies the list, so later changes to the given rewards do not reach this setup.
    explicit CurrencyRewardSetup(const GameCurrencyRewards& rewards) : Rewards(rewards.Rewards) {}

    std::vector<CurrencyChange> Rewards;

    void DoSetup(IRewardsTarget& target) const override;
    void Merge(const IRewardSetup& other) override;

private:
    BOOST_DESCRIBE_CLASS(CurrencyRewardSetup, (), (Rewards), (), ())
};

struct ConcreteCardReward
{
    const ScriptableGameCard* Card = nullptr;
    int Count = 0;

    BOOST_DESCRIBE_CLASS(ConcreteCardReward, (), (Card, Count), (), ())
};

class CardRewardSetup final : public IMergeableRewardsSetup
{
public:
    // A card may stand in several entries, since merging appends and does not add up counts.
    std::vector<ConcreteCardReward> CardRewards;

    /// New ones, one an entry.
    CardRewardAmounts CreateConcreteCardRewards() const;
    void DoSetup(IRewardsTarget& target) const override;
    void Merge(const IRewardSetup& other) override;

private:
    BOOST_DESCRIBE_CLASS(CardRewardSetup, (), (CardRewards), (), ())
};

/// Without a chest it hands over nothing.
class ChestRewardsSetup final : public IRewardSetup
{
public:
    ChestRewardsSetup() = default;
    explicit ChestRewardsSetup(const VardunRewardChest* chestReward, int rank = -1)
        : ChestReward(chestReward), Rank(rank)
    {
    }

    const VardunRewardChest* ChestReward = nullptr;
    int Rank = -1; // the battle's

    void DoSetup(IRewardsTarget& target) const override;

private:
    BOOST_DESCRIBE_CLASS(ChestRewardsSetup, (), (ChestReward, Rank), (), ())
};

/// Promotions of units.
class UpgradeCardRewardSetup final : public IRewardSetup
{
public:
    // A card listed twice gives two amounts, as DoSetup makes one for each entry.
    std::vector<const UnitCard*> UpgradeCards;

    void DoSetup(IRewardsTarget& target) const override;
};

}
