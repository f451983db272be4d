#pragma once

#include <span>

#include "Game/Battle/Screens/Road/IBattleService.h"

namespace Orlamet
{
class ILocator;
class IRandom;
}

namespace Vardun
{

class IBattleProgressService;
class ICombatModification;
class IOpponentGeneratorService;
class UnitBuffCombatModificator;
class UnitTemplateConstrain;
class VardunRewardChest;
struct OpponentGenerationSetup;
struct PlayerStanding;

/// A chest for reaching a count: of battles won, of intervals completed, of floors climbed.
struct RankReachedRewards
{
    int Rank = 0;
    const VardunRewardChest* Chest = nullptr;
};
BOOST_DESCRIBE_STRUCT(RankReachedRewards, (), (Rank, Chest))

/// The first for exactly this rank, or none.
const VardunRewardChest* ChestForRank(std::span<const RankReachedRewards> rewards, int rank);

/// Where the battles of an event take place, and what holds in them.
class EventBattleSettings : public Engine::Asset
{
public:
    const BattleEnvironmentSetup* EnvironmentTempalte = nullptr;
    std::vector<std::shared_ptr<UnitBuffCombatModificator>> UnitBuffs;
    std::vector<const UnitTemplateConstrain*> UnitConstrains; // one is drawn for each occurrence

    /// A copy of the template with the drawn constraint; its buffs are still the template's.
    std::shared_ptr<BattleEnvironmentSetup> DrawEnvironment(Orlamet::IRandom& random) const;
    std::vector<std::shared_ptr<const ICombatModification>> Modifications() const;

private:
    BOOST_DESCRIBE_CLASS(EventBattleSettings, (Engine::Asset), (EnvironmentTempalte, UnitBuffs, UnitConstrains), (), ())
};

/// The steps of an event's battle, for the games that have their own opponents.
class EventBattles
{
public:
    void Initialize(const Orlamet::ILocator& services);

    /// Measures the player for a record that has no standing yet, or one that he never had.
    void EnsureStanding(PlayerStanding& player) const;
    std::vector<GeneratedOpponent> MakeOpponents(std::span<const OpponentGenerationSetup> setups,
                                                 const PlayerStanding& player, Orlamet::IRandom& random,
                                                 const BattleEnvironmentSetup& environment) const;

    /// Shows him the chest that a win would bring, if there is one. None when he backs out.
    Engine::Task<std::optional<CombatSetup>> Prepare(const GeneratedOpponent& opponent,
                                                     const BattleEnvironmentSetup& environment, int eventId,
                                                     const VardunRewardChest* chest) const;
    Engine::Task<BattleResult> Fight(CombatSetup setup) const;
    /// The result, then its rewards, among them the chest if there is one. They are owed from this call on, so the game
    /// notes the win just before it, without a wait between.
    Engine::Task<> Conclude(BattleResult result, const VardunRewardChest* chest) const;

    /// Outside a battle.
    void Give(const VardunRewardChest& chest) const;

private:
    IBattleService* m_BattleService = nullptr;
    IBattleProgressService* m_BattleProgress = nullptr;
    IOpponentGeneratorService* m_OpponentGeneratorService = nullptr;
};

}
