/*
 * Decides whether a card or currency is still of use to the player and turns what is not into gold
 * of equal worth. Worth passes through money: a card's value by rarity, or a currency's exchange
 * rate, gives an amount in dollars, which InGold turns into gold. One public Fit does this for a
 * finished reward, the other for a whole chest row before it is drawn. Both ask HasUseFor, which
 * reads the player's state at each call, so Initialize must have run first.
 */
#include "Game/Economy/Rewards/PlayerNeeds.h"

#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/CardPool.h"
#include "Game/Economy/Rewards/RewardsSettings.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

// The last step of each exchange, so gold amounts are all worked out at the same rate.
int InGold(float dollars)
{
    const CurrencySettings& currencies = SettingsManager::CurrencySettings();
    return currencies.GetExchangeRate(*currencies.Gold).CalculateCurrencyAmount(dollars);
}

}

void PlayerNeeds::Initialize(const Orlamet::ILocator& services)
{
    Require(services, m_Spells, m_Heroes, m_Dungeons);
}

bool PlayerNeeds::HasUseFor(const ScriptableGameCard& card) const
{
    // A spell is useless once its id is among the maxed cards; with none maxed, every spell is of
    // use.
    if (dynamic_cast<const SpellCard*>(&card))
        return std::ranges::none_of(m_Spells->GetMaxedCards(),
                                    [&](const auto& maxed) { return maxed->Id() == card.Id(); });
    if (dynamic_cast<const Hero*>(&card))
    {
        // A hero the player does not own yet is of use, hence the null test before the question
        // about upgrades.
        const std::shared_ptr<CardsPlayerHero> own = m_Heroes->TryToGetHero(card.Id());
        return !own || !own->IsFullyUpgraded();
    }
    return true; // copies are the unit's stack
}

bool PlayerNeeds::HasUseFor(const GameCurrency& currency) const
{
    // Any currency but keys passes at once. For keys one unfinished dungeon is enough, and an
    // empty list of dungeons leaves them without use.
    return &currency != SettingsManager::CurrencySettings().Keys ||
           std::ranges::any_of(SettingsManager::Dungeons().AllDungeons(),
                               [this](const DungeonSettings* dungeon) { return !m_Dungeons->IsFinished(dungeon->Id); });
}

std::shared_ptr<IRewardAmount> PlayerNeeds::Fit(const std::shared_ptr<IRewardAmount>& reward) const
{
    const CurrencySettings& currencies = SettingsManager::CurrencySettings();
    float worth = 0.0f;
    // The value of one copy times the number of copies: 4 cards worth 0.5 each make 2.0 dollars. A
    // null reward fails both casts and comes back as it is.
    if (const auto* cards = dynamic_cast<const CardRewardAmount*>(reward.get());
        cards && cards->Card && !HasUseFor(*cards->Card))
        worth = SettingsManager::Rewards().GetCardValue(*cards->Card->Rarity()) * static_cast<float>(cards->Amount);
    else if (const auto* amount = dynamic_cast<const CurrencyRewardAmount*>(reward.get());
             amount && amount->Currency && !HasUseFor(*amount->Currency))
        worth = currencies.GetExchangeRate(*amount->Currency).CalculateMonetaryValue(amount->Amount);
    else
        return reward;
    // A new reward, not yet claimed; the one passed in is left unchanged.
    return std::make_shared<CurrencyRewardAmount>(currencies.Gold, InGold(worth));
}

RankRewardsDefinition PlayerNeeds::Fit(RankRewardsDefinition row, const CardUnlocking& unlocking, int rank) const
{
    const CurrencySettings& currencies = SettingsManager::CurrencySettings();
    for (CurrencyRewardRange& range : row.CurrencyRewards)
        if (!HasUseFor(*range.Currency))
        {
            // Taken before the range is overwritten, since both ends need the rate of the old
            // currency.
            const CurrencyExchangeRate rate = currencies.GetExchangeRate(*range.Currency);
            range = {currencies.Gold, InGold(rate.CalculateMonetaryValue(range.Min)),
                     InGold(rate.CalculateMonetaryValue(range.Max))};
        }
    for (ConditionalReward& draw : row.RewardsDefinitions)
        for (std::shared_ptr<RewardAmount>& entry : draw.Rewards)
            entry = Fit(entry, unlocking, rank);
    return row;
}

std::shared_ptr<RewardAmount> PlayerNeeds::Fit(const std::shared_ptr<RewardAmount>& entry,
                                               const CardUnlocking& unlocking, int rank) const
{
    const auto* cards = dynamic_cast<const CardRewardAmount*>(entry.get());
    if (!cards)
        return entry;
    // A named card is the only candidate; otherwise the candidates are those the pool offers for
    // this type, rarity and rank.
    const auto candidates =
        cards->Card ? std::vector{cards->Card} : CardPool(unlocking, cards->CardType, cards->Rarity, rank);
    // One useful candidate keeps the whole entry. An empty pool must be tested apart, because
    // any_of is false for it and front() below needs an element.
    if (candidates.empty() || std::ranges::any_of(candidates, [this](const auto* card) { return HasUseFor(*card); }))
        return entry;
    const float worth = SettingsManager::Rewards().GetCardValue(*candidates.front()->Rarity());
    const auto gold = std::make_shared<CurrencyRewardAmount>(SettingsManager::CurrencySettings().Gold,
                                                             InGold(worth * static_cast<float>(entry->Amount)));
    // A new reward starts at 100 percent, so without this an entry of 25 percent would become
    // certain.
    gold->Probability = entry->Probability;
    // The ends are scaled like the amount: at 0.5 dollars a card, 2 to 4 cards become the gold for
    // 1.0 to 2.0 dollars.
    gold->Min = InGold(worth * static_cast<float>(entry->Min));
    gold->Max = InGold(worth * static_cast<float>(entry->Max));
    return gold;
}

}
