/*
 * Takes a battle from its two sides through the screens to its rewards. PrepareFight asks the
 * player and gives a setup or nothing; StartCombat plays it and builds a BattleResult;
 * ProcessBattleRewards pays that result by passing the service itself as the target. An arena
 * battle runs this whole chain in ArenaCombat and is paid before its result is shown. Other
 * battles are written down as a debt first, which ProcessBattleRewards strikes when it pays, or
 * OnStart settles at the next start. The battle's Source decides between these ways.
 */
#include "Game/Battle/Screens/Road/BattleService.h"

#include "Engine/Content/Content.h"
#include "Engine/Numbers/Saturation.h"
#include "Engine/Random/Random.h"
#include "Engine/Time/Time.h"
#include "Game/Battle/Effects/ScreenEffect.h"
#include "Game/Battle/IBattleGroundService.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Screens/Road/CombatFinishedPopup.h"
#include "Game/Battle/Screens/Road/PreFightPopup.h"
#include "Game/Battle/Setup/CardVardunPlayerSetup.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Economy/Rewards/Battle/BattleRewardConfig.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/Chests/IVardunChestSlotsService.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/PlayerSetupFactory.h"
#include "Game/Progress/Arena/ArenaObjectRepository.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Opponents/IOpponentGeneratorService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

using Orlamet::Messages;

namespace
{

// These are also the indices into PlayersSetup, so MakeSetup has to list the player before the
// opponent.
constexpr int PlayerSide = 0;
constexpr int OpponentSide = 1;

const GameCurrency& HeroExperienceCurrency()
{
    return *SettingsManager::CurrencySettings().HeroExperience;
}

/// Writes down what a battle brings.
struct BattleDebt final : ICurrencyRewardsTarget, IChestRewardsTarget, ICardRewardsTarget
{
    // The rank is needed while writing, since a later start no longer knows it. In a battle of
    // rank 4 a chest with rank -1 is recorded as 4, and one with rank 2 stays 2.
    explicit BattleDebt(int battleRank) : BattleRank(battleRank) {}

    void SetCurrencyRewards(const GameCurrencyRewards& rewards) override
    {
        // Hero experience is summed into one number, so 30 and 20 become 50. Other currencies are
        // kept by path, from which OnStart can load them again.
        for (const CurrencyChange& change : rewards.Rewards)
            if (change.Currency == &HeroExperienceCurrency())
                Owed.HeroExperience += change.Value;
            else
                Owed.Currencies.push_back({change.Currency->Path(), change.Value});
    }
    void SetCardRewards(const CardRewardAmounts& rewards) override
    {
        // Written as path and amount, since a pointer would mean nothing after a restart.
        for (const std::shared_ptr<CardRewardAmount>& reward : rewards)
            Owed.Cards.push_back({reward->Card->Path(), reward->Amount});
    }
    void SetChestReward(const VardunRewardChest& chest, int rank) override
    {
        Owed.Chests.push_back({chest.Id(), rank == -1 ? BattleRank : rank});
    }

    int BattleRank;
    OwedBattle Owed;
};

}

void BattleService::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_ScreenHolderLocator, m_PlayerSetupFactory, m_OpponentGeneratorService,
                     m_BattleProgressService, m_Configuration, m_SlotService, m_VardunRewardService, m_BattleGround,
                     m_ScreenEffects, m_Owed, m_Maps, m_Player);
}

void BattleService::OnStart()
{
    // Taken as a copy, because the record is struck before the entries are read.
    const std::optional<OwedBattle> owed = m_Owed->Owed().EventBattle;
    if (!owed)
        return;
    // Struck before anything is paid, so that a payout that breaks off is not begun again from the
    // same record.
    m_Owed->StrikeBattle();
    // Owe sets these ids only for a won battle from a map; otherwise they arrive as a fresh
    // OwedBattle has them.
    m_Maps->UseUp(owed->MapId, owed->InteractableId);
    // Amounts from the record never take anything away: -5 counts as 0. The same holds for the
    // currencies and cards below.
    HeroExperienceCurrency().Add(std::max(owed->HeroExperience, 0));
    // A path that no longer loads a currency is passed over, and the rest is still paid.
    for (const OwedAmount& entry : owed->Currencies)
        if (const auto* currency = Engine::Content::Load<GameCurrency>(entry.Of))
            currency->Add(std::max(entry.Amount, 0));
    // The cards are collected into one setup and handed over together, not one by one.
    CardRewardSetup cards;
    for (const OwedAmount& entry : owed->Cards)
        cards.CardRewards.push_back({Engine::Content::Load<ScriptableGameCard>(entry.Of), std::max(entry.Amount, 0)});
    if (!cards.CardRewards.empty())
        cards.DoSetup(*this);
    // The rank was settled when the debt was written, which matters because m_LastBattleRank is
    // still 0 at this point. A chest id without a definition is skipped.
    for (const OwedChest& entry : owed->Chests)
        if (const VardunRewardChest* chest = m_Configuration->ChestDefinitions()->GetVardunChest(entry.Id))
            SetChestReward(*chest, entry.Rank);
}

Orlamet::IScreenHolder& BattleService::Screens() const
{
    return *m_ScreenHolderLocator->GetScreenHolder();
}

Engine::Task<> BattleService::ArenaCombat()
{
    const int rank = m_BattleProgressService->ArenaRank();
    const BattleEnvironmentSetup& arena = *m_Configuration->BattleArenas()->GetObject(rank);
    const Side player = m_PlayerSetupFactory->ConstructDefaultPlayer(PlayerSide);
    std::optional<CombatSetup> setup = MakeSetup(player, m_OpponentGeneratorService->GetMeOpponent(), std::nullopt,
                                                 arena, std::make_shared<ArenaSourceData>(rank));
    // Only a weakened army brings up the popup. PrepareFight preloads the battleground itself, so
    // the other branch has to do it here.
    if (HaveInjuredOrEmptyArmy(*player))
        setup = co_await PrepareFight(*setup, nullptr, false);
    else
        m_BattleGround->PreLoadBattleGround(arena);
    // Empty when the player has turned the fight down in the popup.
    if (!setup)
        co_return;
    const BattleResult result = co_await StartCombat(std::move(*setup));
    // Pays before the result is shown: CloseCombatAndShowResult writes no debt for an arena battle
    // and counts on this.
    co_await ProcessBattleRewards(result);
    co_await CloseCombatAndShowResult(result);
}

bool BattleService::HaveInjuredOrEmptyArmy(const CardVardunPlayerSetup& player)
{
    // Up to two missing units are overlooked: 2 missing of 40 is fine, 3 is not. An army with
    // nobody present counts as weakened even when nothing is missing.
    constexpr int Bearable = 2;
    std::int64_t missing = 0;
    std::int64_t present = 0;
    for (const std::shared_ptr<CardUnitStack>& stack : *player.Units)
    {
        missing += stack->Missing();
        present += stack->Count;
    }
    return present == 0 || missing > Bearable;
}

// Into the battle. The player's side is made first: his spell book decides how strong the opponent's spells are.

Engine::Task<std::optional<CombatSetup>> BattleService::PrepareCombat(const BattleSetup& setup,
                                                                      const HeroSetup& heroSetup,
                                                                      const BattleEnvironmentSetup& battleArena,
                                                                      Source source)
{
    return PrepareFight(CreateCombatSetup(setup, heroSetup, battleArena, std::move(source)), setup.PossibleRewards,
                        true);
}

Engine::Task<std::optional<CombatSetup>> BattleService::PrepareCombat(
    const GeneratedOpponent& opponent, const BattleEnvironmentSetup& battleArena, Source source,
    std::shared_ptr<RewardsSetupCollection> possibleRewards)
{
    const Side player = m_PlayerSetupFactory->ConstructDefaultPlayer(PlayerSide);
    return PrepareFight(MakeSetup(player, opponent, std::nullopt, battleArena, std::move(source)),
                        std::move(possibleRewards), true);
}

CombatSetup BattleService::CreateCombatSetup(const BattleSetup& setup, const HeroSetup& heroSetup,
                                             const BattleEnvironmentSetup& battleArena, Source source)
{
    const Side player = m_PlayerSetupFactory->ConstructDefaultPlayer(PlayerSide);
    return MakeSetup(player, m_OpponentGeneratorService->CreateArmyOpponent(setup, heroSetup), "", battleArena,
                     std::move(source));
}

// The seed mixes in the frame number because the shared random source is copied and not advanced.
// Two battles set up without a roll between them would otherwise get the same seed.
// EnvironmentSetup keeps only the address of the arena, which therefore has to outlive the setup.
CombatSetup BattleService::MakeSetup(Side player, const GeneratedOpponent& opponent,
                                     std::optional<std::string> opponentName, const BattleEnvironmentSetup& battleArena,
                                     Source source) const
{
    const Side foe = m_PlayerSetupFactory->ConstructDefaultOpponent(OpponentSide, opponent, std::move(opponentName));
    CombatSetup setup{
        .PlayersSetup = {std::move(player), foe}, .EnvironmentSetup = &battleArena, .Source = std::move(source)};
    // The game's own chances decide the battle's, so that one seed repeats a whole game. The copy leaves them as they
    // are.
    setup.Seed = static_cast<int>(Engine::RandomSource(Engine::Random::Shared()).Bits() ^ Engine::Time::Frame());
    return setup;
}

Engine::Task<std::optional<CombatSetup>> BattleService::PrepareFight(
    CombatSetup setup, std::shared_ptr<RewardsSetupCollection> battleRewards, bool showArmy)
{
    // Only copies of the shared pointers go to the popup, so the setup stays whole and can be
    // returned afterwards.
    PreFightScreenData data{.Player = setup.PlayersSetup[PlayerSide],
                            .Opponent = setup.PlayersSetup[OpponentSide],
                            .Caption = LocalizedTerms::Captions::Prepare_for_Battle,
                            .BattleSetup = setup.EnvironmentSetup,
                            .Rewards = std::move(battleRewards),
                            .ShowArmy = showArmy};
    const auto popup = co_await Screens().Show(PreFightPopup::ID, std::move(data)).WaitForShow();
    // Loading begins while the player is still deciding, which shortens the wait after he accepts.
    m_BattleGround->PreLoadBattleGround(*setup.EnvironmentSetup);
    // The popup is left open on acceptance; StartCombat closes it once the combat screen is up.
    if (co_await popup->WaitForFinished())
        co_return setup;
    // Undoes the preload, as no battle will use it.
    m_BattleGround->Unload();
    co_return std::nullopt;
}

Engine::Task<BattleResult> BattleService::StartCombat(CombatSetup setup)
{
    // Copied now, because the setup is moved into the combat screen below while the result still
    // needs its source.
    const Source source = setup.Source;
    const bool isArena = IsArena(source.get());
    // Read before the fight, so the rank in the statistics is the one the player entered with.
    const int rank = m_BattleProgressService->MaxArenaReached();
    if (isArena)
        co_await m_ScreenEffects->BattleFadeInAsync();
    Engine::Ref<CombatScreen> screen;
    std::exception_ptr failure;
    try
    {
        // Has to precede the next line, which moves the setup away.
        m_BattleGround->ShowBattleGround(setup);
        screen = co_await Screens().Show(CombatScreen::ID, std::move(setup)).WaitForShow();
    }
    catch (const std::exception&) // the player must not be left behind the curtain
    {
        // Kept instead of rethrown on the spot, since the popup must close and the curtain lift on
        // both paths.
        failure = std::current_exception();
        m_BattleGround->Hide();
    }
    // Also reached when ArenaCombat has skipped the popup.
    Screens().Close(PreFightPopup::ID);
    if (isArena)
        m_ScreenEffects->BattleFadeOut();
    // Leaves before screen is used, which is still unset if showing it has failed.
    if (failure)
        std::rethrow_exception(failure);

    BattleStatistics stats = co_await screen->WaitToFinish();
    stats.Rank = rank;
    // Worked out in a statement of its own, because the next one moves the statistics away.
    const Rewards rewards = GetAfterFightRewards(stats, isArena);
    BattleResult result = ProcessResult(std::move(stats), rewards);
    // The constructor leaves the source null, yet the payment and the way out are chosen by it.
    result.Source = source;
    co_return result;
}

// What it brings.

BattleService::Rewards BattleService::GetAfterFightRewards(const BattleStatistics& stats, bool addArenaRewards) const
{
    if (addArenaRewards)
        return CreateArenaBattleRewards(stats);
    // Outside the arena the fight itself yields only experience; whatever else is promised has to
    // be added by the caller.
    GameCurrencyRewards experience;
    experience.Rewards = {
        m_Configuration->BattleRewardsConfig()->GetBattleXP(stats.PlayerOneResult, stats.PlayerTwoResult)};
    return {std::make_shared<CurrencyRewardSetup>(experience)};
}

BattleService::Rewards BattleService::CreateArenaBattleRewards(const BattleStatistics& stats) const
{
    Rewards rewards;
    // A chest needs both a win and an empty slot. The currency below is given after a defeat too,
    // in the amount the configuration works out.
    if (stats.PlayerOneResult.Win && m_SlotService->HaveEmptySlot())
        rewards.push_back(std::make_shared<ChestRewardsSetup>(
            &m_Configuration->ChestDefinitions()->GetBattleChest(*m_BattleProgressService)));
    rewards.push_back(std::make_shared<CurrencyRewardSetup>(m_Configuration->BattleRewardsConfig()->GetRewards(
        stats.PlayerOneResult, stats.PlayerTwoResult, *m_BattleProgressService, m_Player->Score())));
    return rewards;
}

BattleResult BattleService::ProcessResult(BattleStatistics stats, const Rewards& rewards) const
{
    // A reference into the saved progress, so the assignment below changes it although the method
    // is const. The sum stops at the largest int: 2147483640 plus 20 gives 2147483647 and does not
    // turn negative.
    int& killed = m_BattleProgressService->Progress().UnitsKilled;
    killed = Engine::SaturatedAdd(killed, stats.PlayerOneResult.GetUnitsKilled());
    return {std::move(stats), rewards};
}

Engine::Task<> BattleService::ProcessBattleRewards(const BattleResult& result)
{
    // Set before the rewards are handed out, because SetChestReward falls back on it.
    m_LastBattleRank = result.BattleStats.Rank;
    // Strikes the debt that Owe may have written, or OnStart would pay the same battle again.
    m_Owed->StrikeBattle();
    result.RewardsObtained.FillRewardsTarget(*this);
    return {};
}

void BattleService::SetCurrencyRewards(const GameCurrencyRewards& rewards)
{
    for (const CurrencyChange& change : rewards.Rewards)
        change.Currency->Add(change.Value);
}

void BattleService::SetChestReward(const VardunRewardChest& chest, int rank)
{
    // A slot chest is only announced, while others are opened at once. Rank -1 stands for the last
    // battle's: after a battle of rank 3 it opens as 3, whereas rank 0 stays 0.
    if (m_Configuration->ChestDefinitions()->IsSLotChest(chest))
        Messages::Publish(ChannelId::CHEST_ACQUIRED, *chest.Chest);
    else
        m_VardunRewardService->OpenChest(chest, rank == -1 ? m_LastBattleRank : rank, "");
}

// Adds no card itself but publishes them, so the receivers must already be listening. That is why
// OnStart runs late, by Priority.
void BattleService::SetCardRewards(const CardRewardAmounts& cardRewards)
{
    Messages::Publish(ChannelId::REWARDS_ACQUIRED, RewardsAcquiredArgs::Create({cardRewards.begin(), cardRewards.end()},
                                                                               RewardSource::Battle, -1, ""));
}

// Out again.

void BattleService::CloseCombat(const BattleResult& result)
{
    // Here the screen is left first and the result published after; CloseCombatAndShowResult does
    // it the other way round. This way writes no debt and shows no popup.
    LeaveBattleGround(result);
    Messages::Publish(ChannelId::Combat::BATTLE_RESULTED, result);
}

void BattleService::LeaveBattleGround(const BattleResult& result)
{
    // The map is asked for before the combat screen is closed, so that it can take its place.
    if (IsMap(result.Source.get()))
        Screens().Show(MapScreen::ID, MapScreenData(), false);
    Screens().Close(CombatScreen::ID);
}

void BattleService::Owe(const BattleResult& result)
{
    // The debt is filled by the same call that pays the service, so both receive the same rewards.
    BattleDebt debt(result.BattleStats.Rank);
    result.RewardsObtained.FillRewardsTarget(debt);
    // The cast gives null for another kind of source and for none at all. After a defeat the ids
    // stay unset, so OnStart does not use up a place that was not won.
    if (const auto* camp = dynamic_cast<const MapSourceData*>(result.Source.get()); camp && result.Won())
    {
        debt.Owed.MapId = camp->MapId;
        debt.Owed.InteractableId = camp->InteractableId;
    }
    m_Owed->Owe(debt.Owed);
}

// The result is taken by value because the coroutine still reads it after waiting, when a caller's
// object might be gone.
Engine::Task<> BattleService::CloseCombatAndShowResult(BattleResult result)
{
    // Written before the popup opens, so that the rewards survive if the game ends while it is
    // showing.
    if (!IsArena(result.Source.get())) // it has paid
        Owe(result);
    Messages::Publish(ChannelId::Combat::BATTLE_RESULTED, result);
    const auto popup = co_await Screens().Show(CombatFinishedPopup::ID, result).WaitForShow();
    Orlamet::LogOf<BattleService>().Debug("Player win : ", result.Won(), " Units killed ",
                                          result.BattleStats.PlayerOneResult.GetUnitsKilled());
    // The screen changes beneath the open popup; the caller goes on only after the popup is
    // hidden.
    LeaveBattleGround(result);
    co_await popup->WaitForHide();
}

}
