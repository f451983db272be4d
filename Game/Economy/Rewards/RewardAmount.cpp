/*
 * Builds rewards from currencies and cards and finds the icon each one shows. The concrete class
 * of a card reward follows from the class of its card, so callers need not know the kind. Icons
 * come from the currency or card itself, and a reward that names none has no icon.
 */
#include "Game/Economy/Rewards/RewardAmount.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Spells/SpellCard.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

ENGINE_TYPE(IRewardAmount);
ENGINE_TYPE(RewardAmount);
ENGINE_TYPE(CurrencyRewardAmount);
ENGINE_TYPE(CardRewardAmount);
ENGINE_TYPE(UnitCardRewardAmount);
ENGINE_TYPE(SpellCardRewardAmount);
ENGINE_TYPE(HeroCardRewardAmount);
ENGINE_TYPE(UpgradeCardRewardAmount);

RewardAmounts CurrencyRewardAmount::Of(const GameCurrencyRewards& rewards)
{
    RewardAmounts amounts;
    for (const CurrencyChange& change : rewards.Rewards)
        amounts.push_back(std::make_shared<CurrencyRewardAmount>(change.Currency, change.Value));
    return amounts;
}

const Engine::Sprite* CurrencyRewardAmount::Icon() const
{
    return Currency ? Currency->Icon : nullptr;
}

std::shared_ptr<CardRewardAmount> CardRewardAmount::CreateCardRewardAmount(const ScriptableGameCard* card, int amount)
{
    std::shared_ptr<CardRewardAmount> reward;
    // A null card fails all three casts and ends in the null return, so the card can be used
    // without a test further down.
    if (dynamic_cast<const UnitCard*>(card))
        reward = std::make_shared<UnitCardRewardAmount>();
    else if (dynamic_cast<const SpellCard*>(card))
        reward = std::make_shared<SpellCardRewardAmount>();
    else if (dynamic_cast<const Hero*>(card))
        reward = std::make_shared<HeroCardRewardAmount>();
    else
        return nullptr;
    reward->Card = card;
    // Copied from the card, so that a reward made here names the rarity its card really has.
    reward->Rarity = card->Rarity();
    reward->Amount = amount;
    return reward;
}

const Engine::Sprite* CardRewardAmount::Icon() const
{
    return Card ? Card->Icon() : nullptr;
}

// A promotion is no CardRewardAmount and keeps its unit in a field of its own, so it needs its own
// lookup.
const Engine::Sprite* UpgradeCardRewardAmount::Icon() const
{
    return UpgradeCard ? UpgradeCard->Icon() : nullptr;
}

}
