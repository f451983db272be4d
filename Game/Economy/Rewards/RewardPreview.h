#pragma once

#include <glm/vec2.hpp>

#include "Game/Economy/Rewards/RewardAmount.h"

namespace Vardun
{

class VardunRewardChest;

/// What the player may get, shown before he has got it.
class IRewardPreview
{
public:
    virtual ~IRewardPreview() = default;

    glm::ivec2 PossibleAmounts{1, 1}; // at least, at most

    virtual const Engine::Sprite* Icon() const = 0;

private:
    BOOST_DESCRIBE_CLASS(IRewardPreview, (), (), (), ())
};

using RewardPreviews = std::vector<std::shared_ptr<IRewardPreview>>;

class CurrencyRewardPreview final : public IRewardPreview
{
public:
    explicit CurrencyRewardPreview(const GameCurrency* currency) : Currency(currency) {}

    const GameCurrency* Currency;

    const Engine::Sprite* Icon() const override;

private:
    BOOST_DESCRIBE_CLASS(CurrencyRewardPreview, (IRewardPreview), (), (), ())
};

/// Any cards of one kind.
class CardRewardPreview final : public IRewardPreview
{
public:
    explicit CardRewardPreview(CardRewardType cardType) : CardType(cardType) {}

    CardRewardType CardType;

    const Engine::Sprite* Icon() const override;

private:
    BOOST_DESCRIBE_CLASS(CardRewardPreview, (IRewardPreview), (), (), ())
};

class UpgradeCardRewardPreview final : public IRewardPreview
{
public:
    explicit UpgradeCardRewardPreview(const UnitCard* upgradeCard) : UpgradeCard(upgradeCard) {}

    const UnitCard* UpgradeCard;

    const Engine::Sprite* Icon() const override;

private:
    BOOST_DESCRIBE_CLASS(UpgradeCardRewardPreview, (IRewardPreview), (), (), ())
};

/// A whole chest, closed.
class ChestRewardPreview final : public IRewardPreview
{
public:
    explicit ChestRewardPreview(const VardunRewardChest& chest) : Chest(&chest) {}

    const VardunRewardChest* Chest;

    const Engine::Sprite* Icon() const override;

private:
    BOOST_DESCRIBE_CLASS(ChestRewardPreview, (IRewardPreview), (), (), ())
};

}
