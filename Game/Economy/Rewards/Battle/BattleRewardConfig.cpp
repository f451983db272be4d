/*
 * Works out what an arena battle pays: experience from the opponent's losses and trophies from the
 * arena's rates.
 */
#include "Game/Economy/Rewards/Battle/BattleRewardConfig.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/PlayerResult.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"

namespace Vardun
{

ENGINE_TYPE(BattleRewardConfig);

CurrencyChange BattleRewardConfig::GetBattleXP(const PlayerResult&, const PlayerResult& opponent) const
{
    std::int64_t lost = 0;
    std::int64_t all = 0;
    for (const UnitCombat& stack : opponent.UnitState)
    {
        // Held between 0 and StartingCount, so the share below cannot pass 1, and a positive sum
        // means that all is positive too.
        lost += std::clamp(stack.Count, 0, stack.StartingCount);
        all += stack.StartingCount;
    }
    CurrencyChange experience{SettingsManager::CurrencySettings().HeroExperience, 0};
    if (lost > 0)
    {
        const float share = static_cast<float>(lost) / static_cast<float>(all);
        // With 30 of 40 lost, a score of 200 and a factor of 1.0, share is 0.75 and the value 150.
        // The smallest loss still gives 1.
        experience.Value = std::max(Engine::Truncate(ExperienceFactor * opponent.PlayerArmyScore * share), 1);
    }
    return experience;
}

GameCurrencyRewards BattleRewardConfig::GetRewards(const PlayerResult& player, const PlayerResult& opponent,
                                                   IBattleProgressService& battleProgress, int trophies) const
{
    const RankProgressDefinition& arena = ArenaProgressConfig->GetRange(battleProgress.ArenaRank());
    // Whatever is not a win counts as a loss. A LoseRate of 30 with 12 trophies gives -12, which
    // leaves none.
    const int change = player.Win ? arena.WinRate : -std::min(arena.LoseRate, trophies);
    return GameCurrencyRewards{{GetBattleXP(player, opponent), {SettingsManager::CurrencySettings().Score, change}}};
}

}
