#pragma once

#include <optional>

#include "Engine/Tasks/Task.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Battle/Setup/CombatSetup.h"
#include "Game/Progress/Opponents/BattleSetup.h"
#include "Game/Progress/Opponents/GeneratedOpponent.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Leads the player through every battle: in, through the fight, and out again with its result.
///     if (auto setup = co_await battles.PrepareCombat(opponent, environment, source))
///     {
///         BattleResult result = co_await battles.StartCombat(*setup);
///         co_await battles.CloseCombatAndShowResult(result);
///         co_await battles.ProcessBattleRewards(result);
///     }
class IBattleService : public virtual Orlamet::IService
{
public:
    using Source = std::shared_ptr<BattleSourceData>;

    /// One whole battle from the home screen. Its rewards come before its result is shown.
    virtual Engine::Task<> ArenaCombat() = 0;

    /// Shows both sides, and lets the player get ready. None when he backs out; else the popup stays until
    /// `StartCombat`.
    virtual Engine::Task<std::optional<CombatSetup>> PrepareCombat(const BattleSetup& setup, const HeroSetup& heroSetup,
                                                                   const BattleEnvironmentSetup& battleArena,
                                                                   Source source) = 0;
    virtual Engine::Task<std::optional<CombatSetup>> PrepareCombat(
        const GeneratedOpponent& opponent, const BattleEnvironmentSetup& battleArena, Source source,
        std::shared_ptr<RewardsSetupCollection> possibleRewards = {}) = 0;
    /// Without asking the player.
    virtual CombatSetup CreateCombatSetup(const BattleSetup& setup, const HeroSetup& heroSetup,
                                          const BattleEnvironmentSetup& battleArena, Source source) = 0;
    /// Ends with the battle; its screen is still there.
    virtual Engine::Task<BattleResult> StartCombat(CombatSetup setup) = 0;

    /// Grants what the result holds. It is over at once.
    virtual Engine::Task<> ProcessBattleRewards(const BattleResult& result) = 0;
    /// A chest for a slot goes there; any other is opened at once.
    virtual void SetChestReward(const VardunRewardChest& chest, int rank) = 0;
    /// Back to where the battle came from without showing the result; everybody hears of it at once.
    virtual void CloseCombat(const BattleResult& result) = 0;
    /// The same, but the player sees the result. Ends when he has closed it.
    virtual Engine::Task<> CloseCombatAndShowResult(BattleResult result) = 0;
};

}
