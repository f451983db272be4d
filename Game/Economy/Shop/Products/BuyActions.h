#pragma once

#include <functional>

#include "Game/Economy/Shop/Products/GameProduct.h"

namespace Vardun
{

// Buy actions that find out what a product holds, and leave it to a derived class to hand that over.

class ProcessRewardsBuyAction : public BuyAction
{
public:
    bool ProcessPurchase(const GameProduct& product) const override;

protected:
    virtual bool ProcessRewards(const GameProduct& product, const GameCurrencyRewards& rewards) const = 0;

private:
    BOOST_DESCRIBE_CLASS(ProcessRewardsBuyAction, (BuyAction), (), (), ())
};

class ProcessRewardChestAction : public BuyAction
{
public:
    bool ProcessPurchase(const GameProduct& product) const override;

protected:
    virtual bool ProcessRewards(const GameProduct& product, const RewardChestType* chest) const = 0;

private:
    BOOST_DESCRIBE_CLASS(ProcessRewardChestAction, (BuyAction), (), (), ())
};

class ProcessRewardChestAndCurrencyAction : public BuyAction
{
public:
    bool ProcessPurchase(const GameProduct& product) const override;

protected:
    virtual bool ProcessRewards(const GameProduct& product, const RewardChestType* chest,
                                const GameCurrencyRewards& rewards) const = 0;

private:
    BOOST_DESCRIBE_CLASS(ProcessRewardChestAndCurrencyAction, (BuyAction), (), (), ())
};

class UnlockEntityBuyAction : public BuyAction
{
public:
    bool ProcessPurchase(const GameProduct& product) const override;

protected:
    virtual bool UnlockEntity(const GameProduct& product, int entityId) const = 0;

private:
    BOOST_DESCRIBE_CLASS(UnlockEntityBuyAction, (BuyAction), (), (), ())
};

/// Shows the video of an `InGameVideoProduct`.
class RewardedVideoAction : public BuyAction
{
public:
    bool ProcessPurchase(const GameProduct&) const override { return false; }
    /// False when none begins. The call back says whether it was seen to its end.
    virtual bool RunVideo(std::function<void(bool)> videoFinished) const = 0;

private:
    BOOST_DESCRIBE_CLASS(RewardedVideoAction, (BuyAction), (), (), ())
};

}
