/*
 * Carries out the steps of an event's battle on behalf of a game that keeps its own opponents and
 * record. The services come from Initialize, which has to run first. A game draws an environment
 * and makes its opponents once, then for a battle goes through Prepare, Fight and Conclude in that
 * order. No progress is held here: wins, seeds and standings stay with the calling game.
 */
#include "Game/Progress/Events/Modes/EventBattles.h"

#include "Engine/Types/Clone.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/Buffs/UnitBuffCombatModificator.h"
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Economy/Rewards/Battle/RewardSetups.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Opponents/IOpponentGeneratorService.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

ENGINE_TYPE(RankReachedRewards);
ENGINE_TYPE(EventBattleSettings);

const VardunRewardChest* ChestForRank(std::span<const RankReachedRewards> rewards, int rank)
{
    const auto found = std::ranges::find(rewards, rank, &RankReachedRewards::Rank);
    // Null also comes from an entry that has no chest, and callers treat both cases alike. Ranks
    // match exactly: with chests at 2 and 4, rank 3 brings none.
    return found == rewards.end() ? nullptr : found->Chest;
}

std::shared_ptr<BattleEnvironmentSetup> EventBattleSettings::DrawEnvironment(Orlamet::IRandom& random) const
{
    // The constraint is written into a clone, because the template is a shared asset. With an
    // empty list nothing is drawn from the generator and the template's own constraint stays.
    std::shared_ptr<BattleEnvironmentSetup> environment = Engine::CloneAsset(*EnvironmentTempalte);
    if (!UnitConstrains.empty())
        environment->UnitConstrain = Orlamet::SelectRandom(UnitConstrains, &random);
    return environment;
}

std::vector<std::shared_ptr<const ICombatModification>> EventBattleSettings::Modifications() const
{
    // Covers the whole pool of constraints, not just the one drawn for this occurrence.
    return BattleEnvironmentSetup::CreateModifications(UnitBuffs, UnitConstrains);
}

void EventBattles::Initialize(const Orlamet::ILocator& services)
{
    Orlamet::Require(services, m_BattleService, m_BattleProgress, m_OpponentGeneratorService);
}

void EventBattles::EnsureStanding(PlayerStanding& player) const
{
    const PlayerStanding present = m_OpponentGeneratorService->GetPlayerStanding();
    // A player who has dropped in rank keeps his older record. With a present rank of 4 and a
    // highest of 7, a recorded 6 stays, while 8 or a negative rank is replaced by the whole
    // present standing.
    const int highestArena = std::max(present.ArenaRank, m_BattleProgress->MaxArenaReached());
    if (player.ArenaRank < 0 || player.ArenaRank > highestArena)
        player = present;
}

std::vector<GeneratedOpponent> EventBattles::MakeOpponents(std::span<const OpponentGenerationSetup> setups,
                                                           const PlayerStanding& player, Orlamet::IRandom& random,
                                                           const BattleEnvironmentSetup& environment) const
{
    std::vector<GeneratedOpponent> opponents;
    // Opponents keep the order of the setups, so a battle's index finds its opponent. They share
    // one generator, so reordering the setups can change what a saved seed yields.
    for (const OpponentGenerationSetup& setup : setups)
        opponents.push_back(m_OpponentGeneratorService->GetMeOpponent(setup, &random, &environment, &player));
    return opponents;
}

Engine::Task<std::optional<CombatSetup>> EventBattles::Prepare(const GeneratedOpponent& opponent,
                                                               const BattleEnvironmentSetup& environment, int eventId,
                                                               const VardunRewardChest* chest) const
{
    GeneratedOpponent fighter = opponent; // his losses must not reach the next try
    // Copying the struct copies just the pointer to the hero, so both hero and army need copies of
    // their own.
    fighter.OpponentHero = CardsPlayerHero::Create(*opponent.OpponentHero);
    fighter.OpponentHero->Units = std::make_shared<UnitCardArmy>(opponent.OpponentHero->Units->Clone());

    const auto prize = std::make_shared<RewardsSetupCollection>();
    if (chest)
        prize->AddRewards(ChestRewardsSetup(chest));
    return m_BattleService->PrepareCombat(fighter, environment, std::make_shared<EventSourceData>(eventId), prize);
}

Engine::Task<BattleResult> EventBattles::Fight(CombatSetup setup) const
{
    return m_BattleService->StartCombat(std::move(setup));
}

Engine::Task<> EventBattles::Conclude(BattleResult result, const VardunRewardChest* chest) const
{
    // The chest joins the result before the screen opens, so that the same result is shown and
    // then processed. The caller passes null for a lost battle.
    if (chest)
        result.RewardsObtained.AddRewards(ChestRewardsSetup(chest, m_BattleProgress->MaxArenaReached()));
    co_await m_BattleService->CloseCombatAndShowResult(result);
    co_await m_BattleService->ProcessBattleRewards(result);
}

void EventBattles::Give(const VardunRewardChest& chest) const
{
    m_BattleService->SetChestReward(chest, m_BattleProgress->MaxArenaReached());
}

}
