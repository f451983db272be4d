#pragma once

#include <memory>
#include <vector>

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class GameCardRarity;
class GameCurrency;
class ScriptableGameCard;
class UnitCard;
struct GameCurrencyRewards;

/// So much of something for the player. Its class says of what.
class IRewardAmount
{
public:
    virtual ~IRewardAmount() = default;

    int Amount = 0;
    bool Claimed = false; // the player has got it; to claim it again does nothing
    bool IsNew = false;   // he had no such card before

    virtual const Engine::Sprite* Icon() const = 0;
    /// A copy that is not claimed.
    virtual std::shared_ptr<IRewardAmount> Clone() const = 0;

private:
    BOOST_DESCRIBE_CLASS(IRewardAmount, (), (Amount), (), ())
};

using RewardAmounts = std::vector<std::shared_ptr<IRewardAmount>>;

/// One that designers can write into the table of a chest. There it is a pattern: copied, never claimed.
class RewardAmount : public IRewardAmount
{
public:
    float Probability = 100.0f; // percent
    int Min = 0;
    int Max = 0; // 0: `Amount` holds

protected:
    template <class T>
    static std::shared_ptr<T> Unclaimed(const T& reward)
    {
        const auto copy = std::make_shared<T>(reward);
        copy->Claimed = false;
        copy->IsNew = false;
        return copy;
    }

private:
    BOOST_DESCRIBE_CLASS(RewardAmount, (IRewardAmount), (Probability, Min, Max), (), ())
};

class CurrencyRewardAmount final : public RewardAmount
{
public:
    CurrencyRewardAmount() = default;
    CurrencyRewardAmount(const GameCurrency* currency, int amount) : Currency(currency) { Amount = amount; }

    /// One for each entry, in order.
    static RewardAmounts Of(const GameCurrencyRewards& rewards);

    const GameCurrency* Currency = nullptr;

    const Engine::Sprite* Icon() const override;
    std::shared_ptr<IRewardAmount> Clone() const override { return Unclaimed(*this); }

private:
    BOOST_DESCRIBE_CLASS(CurrencyRewardAmount, (RewardAmount), (Currency), (), ())
};

enum class CardRewardType
{
    Unit = 2,
    Spell = 3,
    Hero = 4
};
BOOST_DESCRIBE_ENUM(CardRewardType, Unit, Spell, Hero)

/// Copies of a card. A pattern without a card draws one, of its rarity if it names one.
class CardRewardAmount : public RewardAmount
{
public:
    /// Of the card's kind. None for no card, and for one that is no unit, spell or hero.
    static std::shared_ptr<CardRewardAmount> CreateCardRewardAmount(const ScriptableGameCard* card, int amount);

    const ScriptableGameCard* Card = nullptr;
    const GameCardRarity* Rarity = nullptr;
    CardRewardType CardType;

    const Engine::Sprite* Icon() const override;

protected:
    explicit CardRewardAmount(CardRewardType cardType) : CardType(cardType) {}

private:
    BOOST_DESCRIBE_CLASS(CardRewardAmount, (RewardAmount), (Card, Rarity), (), ())
};

class UnitCardRewardAmount final : public CardRewardAmount
{
public:
    UnitCardRewardAmount() : CardRewardAmount(CardRewardType::Unit) {}

    std::shared_ptr<IRewardAmount> Clone() const override { return Unclaimed(*this); }

private:
    BOOST_DESCRIBE_CLASS(UnitCardRewardAmount, (CardRewardAmount), (), (), ())
};

class SpellCardRewardAmount final : public CardRewardAmount
{
public:
    SpellCardRewardAmount() : CardRewardAmount(CardRewardType::Spell) {}

    std::shared_ptr<IRewardAmount> Clone() const override { return Unclaimed(*this); }

private:
    BOOST_DESCRIBE_CLASS(SpellCardRewardAmount, (CardRewardAmount), (), (), ())
};

class HeroCardRewardAmount final : public CardRewardAmount
{
public:
    HeroCardRewardAmount() : CardRewardAmount(CardRewardType::Hero) {}

    std::shared_ptr<IRewardAmount> Clone() const override { return Unclaimed(*this); }

private:
    BOOST_DESCRIBE_CLASS(HeroCardRewardAmount, (CardRewardAmount), (), (), ())
};

/// The promotion of a unit, whatever its amount. Who lacks the card gets one first.
class UpgradeCardRewardAmount final : public RewardAmount
{
public:
    explicit UpgradeCardRewardAmount(const UnitCard* upgradeCard = nullptr) : UpgradeCard(upgradeCard) {}

    const UnitCard* UpgradeCard;

    const Engine::Sprite* Icon() const override;
    std::shared_ptr<IRewardAmount> Clone() const override { return Unclaimed(*this); }

private:
    BOOST_DESCRIBE_CLASS(UpgradeCardRewardAmount, (RewardAmount), (UpgradeCard), (), ())
};

}
