/*
 * Picks the contents of store products by the highest arena the player has reached. Each request
 * reads the arena anew, so the same product can hold more after progress. One class matches its
 * row by exact rank with a fallback of its own, and the others leave the choice to `GetForRank`.
 * `Initialize` must run before any row is asked for, since `Arena` throws without the progress
 * service.
 */
#include "Game/Economy/Shop/Products/RankedShopProducts.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/RewardAmount.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Guard.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/Ranks.h"

namespace Vardun
{

ENGINE_TYPE(UnitCardReward);
ENGINE_TYPE(RankGameCurrencyRewards);
ENGINE_TYPE(RankCardGameCurrencyRewards);
ENGINE_TYPE(CurrencyRankedShopProduct);
ENGINE_TYPE(CardsAndCurrencyRankedShopProduct);
ENGINE_TYPE(ChestAndCardAndCurrencyRankedShopProduct);
ENGINE_TYPE(ChestAndCurrencyRankedShopProduct);

std::vector<std::shared_ptr<CardRewardAmount>> RankCardGameCurrencyRewards::CreateCardRewards() const
{
    std::vector<std::shared_ptr<CardRewardAmount>> rewards;
    for (const auto& [card, amount] : CardRewards)
        if (auto reward = CardRewardAmount::CreateCardRewardAmount(card, amount))
            rewards.push_back(std::move(reward));
    return rewards;
}

void RankedProduct::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_BattleProgress);
}

int RankedProduct::Arena() const
{
    Orlamet::Guard::ThrowIfNull(m_BattleProgress);
    return m_BattleProgress->MaxArenaReached();
}

std::shared_ptr<CardRewardAmount> RankedCardProduct::RewardUnitCard() const
{
    // The whole list is built anew for this one card, so two calls return different reward
    // objects.
    const auto cards = RewardCards();
    return cards.empty() ? nullptr : cards.front();
}

const GameCurrencyRewards& CurrencyRankedShopProduct::Rewards() const
{
    // `front` and `back` below need at least one row.
    if (RankRewards.empty())
        throw std::invalid_argument(Name() + " has no rewards");
    const auto row = std::ranges::find(RankRewards, Arena(), &RankGameCurrencyRewards::Rank);
    if (row != RankRewards.end())
        return *row;
    // With ranks 1, 2 and 5, arena 2 finds its own row, arena 0 gets rank 1, and arena 4 gets rank
    // 5.
    return Arena() < 3 ? RankRewards.front() : RankRewards.back();
}

const RankCardGameCurrencyRewards& CardsAndCurrencyRankedShopProduct::Row() const
{
    return Orlamet::GetForRank(RankRewards, Arena(), Name());
}

const RankCardGameCurrencyRewards& ChestAndCardAndCurrencyRankedShopProduct::Row() const
{
    return Orlamet::GetForRank(RankRewards, Arena(), Name());
}

const GameCurrencyRewards& ChestAndCurrencyRankedShopProduct::Rewards() const
{
    return Orlamet::GetForRank(RankRewards, Arena(), Name());
}

}
