/*
 * Declares the service that callers use to prepare, play, pay and leave a battle. PrepareCombat
 * yields a setup for StartCombat, whose result then goes to ProcessBattleRewards and to one of the
 * two closing methods. ArenaCombat does all of this by itself. The class is also a target for
 * rewards, so paying a result means that the result calls back into it. Initialize has to come
 * before everything else, since the service pointers are used without a check.
 */
#pragma once

#include "Game/Battle/Screens/Road/IBattleService.h"
#include "Game/Core/IVardunGameContext.h"

namespace Orlamet
{
class IScreenHolder;
}

namespace Vardun
{

class CardVardunPlayerSetup;
class IBattleGroundService;
class IBattleProgressService;
class IMapService;
class IOpponentGeneratorService;
class IOwedRewardsService;
class IPlayerDetails;
class IPlayerSetupFactory;
class IScreenEffects;
class IScreenHolderLocator;
class IVardunChestSlotsService;
class IVardunConfiguration;
class IVardunRewardService;

/// Joins the two sides, the screens of a battle and its rewards. The battle itself runs in the combat screen.
class BattleService final : public IBattleService,
                            public IInitializableContext,
                            public Orlamet::IPrioritizedStarteable,
                            public ICurrencyRewardsTarget,
                            public IChestRewardsTarget,
                            public ICardRewardsTarget
{
public:
    void Initialize(IVardunGameContext& context) override;
    // Nothing to undo: Initialize only fills pointers and subscribes to nothing.
    void DeInitialize() override {}
    /// After all who take rewards.
    int Priority() const override { return -1; }
    /// Makes good what a battle has brought whose result was still on the screen when the game ended.
    void OnStart() override;

    Engine::Task<> ArenaCombat() override;
    // An empty answer means that the player declined; the preloaded battleground has then been
    // unloaded and StartCombat must not follow.
    Engine::Task<std::optional<CombatSetup>> PrepareCombat(const BattleSetup& setup, const HeroSetup& heroSetup,
                                                           const BattleEnvironmentSetup& battleArena,
                                                           Source source) override;
    Engine::Task<std::optional<CombatSetup>> PrepareCombat(
        const GeneratedOpponent& opponent, const BattleEnvironmentSetup& battleArena, Source source,
        std::shared_ptr<RewardsSetupCollection> possibleRewards) override;
    // Builds the setup without asking the player or loading anything, which PrepareCombat adds on
    // top.
    CombatSetup CreateCombatSetup(const BattleSetup& setup, const HeroSetup& heroSetup,
                                  const BattleEnvironmentSetup& battleArena, Source source) override;
    // Throws what showing the combat screen has thrown, after closing the popup and lifting the
    // curtain. It counts the kills but pays nothing.
    Engine::Task<BattleResult> StartCombat(CombatSetup setup) override;
    // After CloseCombatAndShowResult, not before it, for battles outside the arena: that method
    // writes the debt this one strikes. The other way round the debt would remain and be paid
    // again at the next start.
    Engine::Task<> ProcessBattleRewards(const BattleResult& result) override;
    // Use either this or the method below for a result, as each publishes it and closes the combat
    // screen.
    void CloseCombat(const BattleResult& result) override;
    Engine::Task<> CloseCombatAndShowResult(BattleResult result) override;

    // These three are called while a result is paid out, and chests also come directly from
    // OnStart.
    void SetCurrencyRewards(const GameCurrencyRewards& rewards) override;
    void SetChestReward(const VardunRewardChest& chest, int rank) override;
    void SetCardRewards(const CardRewardAmounts& cardRewards) override;

private:
    using Side = std::shared_ptr<CardVardunPlayerSetup>;
    using Rewards = std::vector<std::shared_ptr<IRewardSetup>>;

    Orlamet::IScreenHolder& Screens() const;
    /// Without a name the opponent gets that of a rival in the league.
    CombatSetup MakeSetup(Side player, const GeneratedOpponent& opponent, std::optional<std::string> opponentName,
                          const BattleEnvironmentSetup& battleArena, Source source) const;
    // Shows the popup and returns the setup unchanged if the player accepts. The rewards may be
    // null, as in ArenaCombat.
    Engine::Task<std::optional<CombatSetup>> PrepareFight(CombatSetup setup,
                                                          std::shared_ptr<RewardsSetupCollection> battleRewards,
                                                          bool showArmy);
    static bool HaveInjuredOrEmptyArmy(const CardVardunPlayerSetup& player);
    Rewards GetAfterFightRewards(const BattleStatistics& stats, bool addArenaRewards) const;
    Rewards CreateArenaBattleRewards(const BattleStatistics& stats) const;
    BattleResult ProcessResult(BattleStatistics stats, const Rewards& rewards) const;
    void Owe(const BattleResult& result);
    void LeaveBattleGround(const BattleResult& result);

    // Borrowed from the service locator and null until Initialize has run.
    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;
    IPlayerSetupFactory* m_PlayerSetupFactory = nullptr;
    IOpponentGeneratorService* m_OpponentGeneratorService = nullptr;
    IBattleProgressService* m_BattleProgressService = nullptr;
    IVardunConfiguration* m_Configuration = nullptr;
    IVardunChestSlotsService* m_SlotService = nullptr;
    IVardunRewardService* m_VardunRewardService = nullptr;
    IBattleGroundService* m_BattleGround = nullptr;
    IScreenEffects* m_ScreenEffects = nullptr;
    IOwedRewardsService* m_Owed = nullptr;
    IMapService* m_Maps = nullptr;
    const IPlayerDetails* m_Player = nullptr;
    int m_LastBattleRank = 0; // for chests that name no rank of their own
};

}
