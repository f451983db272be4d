/*
 * Makes one concrete reward from a designer's description. It first builds the full list of
 * candidates, each with its amount already worked out from the worth, then draws from that list
 * until the filter accepts one or the builds run out. Since saved seeds must give the same reward
 * again, the content and order of the candidates matter as much as the number of draws.
 */
#include "Game/Economy/Rewards/Worth/SerializedRewardFactory.h"

#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/CardPool.h"
#include "Game/Economy/Rewards/Worth/DollarConversionService.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

ENGINE_TYPE(SerializedReward);

namespace
{

constexpr int MostBuilds = 16;

std::vector<const GameCurrency*> CurrenciesFor(const SerializedReward& reward)
{
    if (reward.Currency)
        return {reward.Currency};
    // A copy, so the erasing below leaves the settings' own list whole.
    std::vector<const GameCurrency*> currencies = SettingsManager::CurrencySettings().GameCurrenciesDefinition;
    // Also drops currencies that are not a VardunCurrency, as they have no type to compare.
    std::erase_if(currencies, [&](const GameCurrency* currency) {
        const auto* typed = dynamic_cast<const VardunCurrency*>(currency);
        return !typed || typed->Type != reward.CurrencyType;
    });
    return currencies;
}

}

void SerializedRewardFactoryService::Initialize(Orlamet::IGameContext& context)
{
    Require(context.ServiceLocator(), m_Conversion, m_Configuration);
}

std::shared_ptr<IRewardAmount> SerializedRewardFactoryService::Create(const SerializedReward& reward,
                                                                      Orlamet::IRandom& random, int arenaRank,
                                                                      const ISerializedRewardFilter* filter,
                                                                      const std::string& source) const
{
    const RewardAmounts candidates = Candidates(reward, arenaRank);
    // Checked before the first draw, so a failing reward takes nothing from the random source.
    if (candidates.empty())
        throw std::invalid_argument("Could not generate reward " + Engine::Json::Write(reward) + " from " + source);
    for (int build = 1;; build++)
    {
        // Draws with replacement: a refused candidate stays in the list and may come up again.
        const std::shared_ptr<IRewardAmount> built = Orlamet::SelectRandom(candidates, &random);
        // The order of the tests matters: the last build is returned without asking the filter,
        // which ends the loop even if it refuses everything.
        if (!filter || build == MostBuilds || filter->IsValid(*built))
            return built;
    }
}

RewardAmounts SerializedRewardFactoryService::Candidates(const SerializedReward& reward, int arenaRank) const
{
    RewardAmounts candidates;
    // A set currency or currency type rules out cards altogether. If no currency has that type,
    // the list stays empty and Create throws instead of falling back to a card.
    if (reward.Currency || reward.CurrencyType)
        for (const GameCurrency* currency : CurrenciesFor(reward))
            candidates.push_back(std::make_shared<CurrencyRewardAmount>(
                currency, m_Conversion->GetCurrencyAmount(reward.Value, *currency, arenaRank)));
    else
        for (const ScriptableGameCard* card : CardsFor(reward, arenaRank))
            candidates.push_back(CardRewardAmount::CreateCardRewardAmount(
                card, m_Conversion->GetCardCount(reward.Value, *card->Rarity(), arenaRank)));
    // Removes null entries so that the draw can't land on one; if nothing else is left, Create
    // treats the list as empty.
    std::erase(candidates, nullptr);
    return candidates;
}

std::vector<const ScriptableGameCard*> SerializedRewardFactoryService::CardsFor(const SerializedReward& reward,
                                                                                int arenaRank) const
{
    // A named card is taken as it is, whatever the arena; only the pool below depends on the rank.
    if (reward.Card)
        return {reward.Card};
    if (!reward.CardType)
        return {};
    return CardPool(*m_Configuration->ArenaConfig()->UnlockConfig, *reward.CardType, reward.Rarity, arenaRank);
}

}
