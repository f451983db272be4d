#include "Game/Economy/Rewards/RewardRoll.h"

#include "Engine/Numbers/Saturation.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Economy/Rewards/CardPool.h"
#include "Packages/Utilities/Collections/RandomPicks.h"
#include "Packages/Utilities/Collections/Searches.h"
#include "Packages/Utilities/Random/ProbabilityItemSelector.h"

namespace Vardun
{

namespace
{

using Orlamet::ProbabilityItemSelector;

constexpr float Certain = 100.0f;

/// What a reward is an amount of. None for a promotion, and for a card that is still to be drawn.
const void* SubjectOf(const IRewardAmount& reward)
{
    if (const auto* currency = dynamic_cast<const CurrencyRewardAmount*>(&reward))
        return currency->Currency;
    const auto* card = dynamic_cast<const CardRewardAmount*>(&reward);
    return card ? card->Card : nullptr;
}

class Roller
{
public:
    Roller(const RankRewardsDefinition& row, const CardUnlocking& unlocking, int rank, Orlamet::IRandom& random,
           const CardFilter& isPreferred)
        : m_Row(row), m_Unlocking(unlocking), m_Rank(rank), m_Random(random), m_IsPreferred(isPreferred)
    {
    }

    RewardAmounts Roll()
    {
        for (const CurrencyRewardRange& range : m_Row.CurrencyRewards)
            Add(std::make_shared<CurrencyRewardAmount>(range.Currency, Between(range.Min, range.Max)));
        for (const ConditionalReward& draw : m_Row.RewardsDefinitions)
            for (int i = 0; i < draw.Draws; i++)
                draw.ConditionType == ConditionType::And ? DrawEach(draw) : DrawOne(draw);

        std::erase_if(m_Rewards, [](const auto& reward) { return SubjectOf(*reward) && reward->Amount <= 0; });
        return std::move(m_Rewards);
    }

private:
    int Between(int least, int most) { return m_Random.Range(least, Engine::SaturatedAdd(most, 1)); }

    void DrawEach(const ConditionalReward& draw)
    {
        for (const auto& entry : draw.Rewards)
        {
            const float drawn = Certain * m_Random.Value();
            if (entry->Probability >= Certain || entry->Probability > drawn)
                Take(*entry);
        }
    }

    void DrawOne(const ConditionalReward& draw)
    {
        std::vector<Orlamet::ProbabilityItem<const RewardAmount*>> entries;
        for (const auto& entry : draw.Rewards)
            entries.push_back({entry.get(), entry->Probability / Certain});
        Take(*ProbabilityItemSelector::Select(entries).Value);
    }

    void Take(const RewardAmount& entry)
    {
        const std::shared_ptr<IRewardAmount> reward = entry.Clone();
        if (auto* card = dynamic_cast<CardRewardAmount*>(reward.get()))
        {
            if (!card->Card)
                card->Card = DrawCard(*card);
            if (!card->Card)
                return;
            card->Rarity = card->Card->Rarity();
        }
        if (entry.Max != 0)
            reward->Amount = Between(entry.Min, entry.Max);
        Add(reward);
    }

    const ScriptableGameCard* DrawCard(const CardRewardAmount& entry)
    {
        const GameCardRarity* rarity = entry.Rarity ? entry.Rarity : DrawRarity(entry.CardType);
        const auto all = CardPool(m_Unlocking, entry.CardType, rarity, m_Rank);
        auto preferred = all;
        std::erase_if(preferred, [this](const ScriptableGameCard* card) { return !m_IsPreferred(*card); });
        return Orlamet::SelectRandom(preferred.empty() ? all : preferred, &m_Random);
    }

    /// None, which is any, when the row has no chances for this kind.
    const GameCardRarity* DrawRarity(CardRewardType kind) const
    {
        std::vector<Orlamet::ProbabilityItem<const GameCardRarity*>> rarities;
        for (const CardRarityReward& chance : m_Row.CardRarityRewards)
            if (chance.CardType == kind)
                rarities.push_back({chance.Rarity, chance.Chance / Certain});
        return rarities.empty() ? nullptr : ProbabilityItemSelector::Select(rarities).Value;
    }

    void Add(std::shared_ptr<IRewardAmount> reward)
    {
        if (!AddToEqual(m_Rewards, *reward))
            m_Rewards.push_back(std::move(reward));
    }

    const RankRewardsDefinition& m_Row;
    const CardUnlocking& m_Unlocking;
    const int m_Rank;
    Orlamet::IRandom& m_Random;
    const CardFilter& m_IsPreferred;
    RewardAmounts m_Rewards;
};

/// The least and the most that a row gives of one thing, which the entries that count are known by.
template <class Condition>
glm::ivec2 RangeInDraws(const RankRewardsDefinition& row, Condition counts)
{
    glm::ivec2 total(0);
    for (const ConditionalReward& draw : row.RewardsDefinitions)
    {
        std::optional<glm::ivec2> range;
        for (const auto& entry : draw.Rewards)
        {
            if (entry->Probability <= 0.0f)
                continue;
            glm::ivec2 own(0);
            if (counts(*entry))
                own = entry->Max == 0 ? glm::ivec2(entry->Amount) : glm::ivec2(entry->Min, entry->Max);
            if (draw.ConditionType == ConditionType::And)
                range = range.value_or(glm::ivec2(0)) + glm::ivec2(entry->Probability >= Certain ? own.x : 0, own.y);
            else
                range = range ? glm::ivec2(std::min(range->x, own.x), std::max(range->y, own.y)) : own;
        }
        total += range.value_or(glm::ivec2(0)) * draw.Draws;
    }
    return total;
}

template <class T>
std::vector<const T*> EntriesOf(const RankRewardsDefinition& row)
{
    std::vector<const T*> entries;
    for (const ConditionalReward& draw : row.RewardsDefinitions)
        for (const auto& entry : draw.Rewards)
            if (const auto* wanted = dynamic_cast<const T*>(entry.get()))
                entries.push_back(wanted);
    return entries;
}

/// In the order of their first mention.
std::vector<const GameCurrency*> CurrenciesOf(const RankRewardsDefinition& row)
{
    std::vector<const GameCurrency*> currencies;
    for (const CurrencyRewardRange& range : row.CurrencyRewards)
        currencies.push_back(range.Currency);
    for (const CurrencyRewardAmount* entry : EntriesOf<CurrencyRewardAmount>(row))
        currencies.push_back(entry->Currency);
    return Orlamet::DistinctBy(currencies, std::identity());
}

}

RewardAmounts RollRewards(const RankRewardsDefinition& row, const CardUnlocking& unlocking, int rank,
                          Orlamet::IRandom& random, const CardFilter& isPreferred)
{
    return Roller(row, unlocking, rank, random, isPreferred).Roll();
}

RewardPreviews PreviewRewards(const RankRewardsDefinition& row)
{
    RewardPreviews previews;
    const auto add = [&](std::shared_ptr<IRewardPreview> preview, const glm::ivec2& range) {
        preview->PossibleAmounts = range;
        if (range.y > 0)
            previews.push_back(std::move(preview));
    };

    for (const GameCurrency* currency : CurrenciesOf(row))
    {
        glm::ivec2 range = RangeInDraws(row, [&](const RewardAmount& entry) { return SubjectOf(entry) == currency; });
        for (const CurrencyRewardRange& fixed : row.CurrencyRewards)
            if (fixed.Currency == currency)
                range += glm::ivec2(fixed.Min, fixed.Max);
        add(std::make_shared<CurrencyRewardPreview>(currency), range);
    }
    for (const CardRewardType kind : {CardRewardType::Unit, CardRewardType::Spell, CardRewardType::Hero})
    {
        const auto isOfKind = [&](const RewardAmount& entry) {
            const auto* card = dynamic_cast<const CardRewardAmount*>(&entry);
            return card && card->CardType == kind;
        };
        add(std::make_shared<CardRewardPreview>(kind), RangeInDraws(row, isOfKind));
    }
    for (const UpgradeCardRewardAmount* promotion : EntriesOf<UpgradeCardRewardAmount>(row))
        add(std::make_shared<UpgradeCardRewardPreview>(promotion->UpgradeCard),
            {promotion->Probability >= Certain ? 1 : 0, 1});
    return previews;
}

bool AddToEqual(const RewardAmounts& rewards, const IRewardAmount& reward)
{
    const void* subject = SubjectOf(reward);
    const auto equal = std::ranges::find(rewards, subject, [](const auto& other) { return SubjectOf(*other); });
    if (!subject || equal == rewards.end())
        return false;
    (*equal)->Amount = Engine::SaturatedAdd((*equal)->Amount, reward.Amount);
    return true;
}

}
