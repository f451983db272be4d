#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Rewards/RewardAmount.h"
#include "Game/Economy/Shop/Products/BuyActions.h"

namespace Vardun
{

class IBattleProgressService;
class IVardunConfiguration;
class IVardunRewardService;

// The buy actions of the game. They announce what a product holds, so that it is given and shown as every reward is.

/// What a product holds beside a chest, new and not claimed: its currencies above 0, then its cards.
RewardAmounts LooseRewardsOf(const GameProduct& product);
/// Whether they were given. What a listener throws after that is logged, and takes nothing back.
bool AnnounceShopRewards(RewardAmounts rewards);

/// Every currency, also one of 0.
class ProcessCurrencyBuyAction final : public ProcessRewardsBuyAction
{
    bool ProcessRewards(const GameProduct& product, const GameCurrencyRewards& rewards) const override;

    BOOST_DESCRIBE_CLASS(ProcessCurrencyBuyAction, (ProcessRewardsBuyAction), (), (), ())
};

class ProcessCardsAndCurrencyBuyAction final : public BuyAction
{
public:
    bool ProcessPurchase(const GameProduct& product) const override;

private:
    BOOST_DESCRIBE_CLASS(ProcessCardsAndCurrencyBuyAction, (BuyAction), (), (), ())
};

/// Opens chests for a buy action, which must be among the `PurchaseActions` of the shop's installer.
class ShopChestOpener : public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

protected:
    /// For the highest arena reached. False when the catalogue has no such chest.
    bool Open(const RewardChestType* type, const RewardAmounts& additionalRewards) const;

private:
    IVardunRewardService* m_RewardService = nullptr;
    IVardunConfiguration* m_Configuration = nullptr;
    IBattleProgressService* m_BattleProgress = nullptr;
};

class ProcessCurrencyAndChestBuyAction final : public ProcessRewardChestAndCurrencyAction, public ShopChestOpener
{
    bool ProcessRewards(const GameProduct& product, const RewardChestType* chest,
                        const GameCurrencyRewards&) const override
    {
        return Open(chest, LooseRewardsOf(product));
    }

    BOOST_DESCRIBE_CLASS(ProcessCurrencyAndChestBuyAction, (ProcessRewardChestAndCurrencyAction), (), (), ())
};

class RewardChestBuyAction final : public ProcessRewardChestAction, public ShopChestOpener
{
    bool ProcessRewards(const GameProduct&, const RewardChestType* chest) const override { return Open(chest, {}); }

    BOOST_DESCRIBE_CLASS(RewardChestBuyAction, (ProcessRewardChestAction), (), (), ())
};

}
