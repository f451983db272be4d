/*
 * Counts what the player does in battles, arenas, maps, the shop and quests, from message channels
 * and from the events of services. Initialize finds the services, OnStart loads the stored tally,
 * empties that of the session and subscribes, and DeInitialize takes the subscriptions back. Most
 * handlers add the same amount to every tally that Both() gives, while the results on the current
 * arena and map go to m_Stats alone.
 */
#include "Game/Analytics/Statistics/GameStatsTrackingService.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Cards/CardMessages.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Roster/HeroMessages.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Arena/ArenaRankConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

// Signed overflow is undefined in C++, so the sum goes through WrapAdd. The amount may be
// negative, as it is when score is lost.
void Raise(int& counter, int by = 1)
{
    counter = Engine::WrapAdd(counter, by);
}

// Works for any tally that has BattlesWon and BattlesLost: the overall one, the arena's and the
// map's.
template <class Tally>
void CountResult(Tally& tally, bool isWon)
{
    Raise(isWon ? tally.BattlesWon : tally.BattlesLost);
}

// Losses are ignored, so both counters tell only of gains. An upgrade counts once, however many
// levels it brings, but cards count by number: a level change of 2 with a count change of -10 adds
// 1 to upgraded and nothing to acquired.
void CountCardChange(const CardChangeArgs& change, int& upgraded, int& acquired)
{
    if (change.LevelChange > 0)
        Raise(upgraded);
    if (change.CountChange > 0)
        Raise(acquired, change.CountChange);
}

/// The entry of this name, a new one if need be.
template <class Entry>
Entry& EntryNamed(std::vector<Entry>& list, std::string Entry::* field, const std::string& name)
{
    if (const auto found = std::ranges::find(list, name, field); found != list.end())
        return *found;
    // The reference points into the vector and holds only until another entry is added, so callers
    // use it at once.
    list.emplace_back().*field = name;
    return list.back();
}

}

// The one list of channels, walked both to subscribe and to unsubscribe: a channel added here is
// also removed at the end. The visitor has to be generic, because the handlers differ in type.
template <class Visitor>
void GameStatsTrackingService::VisitChannels(Visitor visit)
{
    visit(ChannelId::Combat::BATTLE_STARTED, &GameStatsTrackingService::OnBattleStarted);
    visit(ChannelId::Combat::BATTLE_RESULTED, &GameStatsTrackingService::OnBattleResulted);
    visit(ChannelId::Cards::SPELL_CARD_CHANGED, &GameStatsTrackingService::OnSpellCardChanged);
    visit(ChannelId::Cards::UNIT_CARD_CHANGED, &GameStatsTrackingService::OnUnitCardChanged);
    visit(ChannelId::CHEST_OPENED, &GameStatsTrackingService::OnChestOpened);
    visit(ChannelId::CURRENCY_CHANGE, &GameStatsTrackingService::OnCurrencyChange);
    visit(ChannelId::ARENA_MOVED, &GameStatsTrackingService::OnArenaMoved);
    visit(ChannelId::Map::MAP_LOADED, &GameStatsTrackingService::OnMapLoaded);
    visit(ChannelId::HERO_LEVELED_UP, &GameStatsTrackingService::OnHeroLeveledUp);
}

template <class Visitor>
void GameStatsTrackingService::VisitEvents(Visitor visit)
{
    visit(m_CombatEvents->SpellCast, &GameStatsTrackingService::OnSpellCast);
    visit(m_Player->OnScoreChange, &GameStatsTrackingService::OnScoreChange);
    visit(m_CardOffers->OnOfferBought, &GameStatsTrackingService::OnOfferBought);
    // Walked again at the removal, so the systems must then be the same as at the start, or a
    // handler would stay behind on one that is gone from the list.
    for (IVardunQuestSystem* system : m_Quests->Systems())
        visit(system->OnGoalClaimed, &GameStatsTrackingService::OnGoalClaimed);
}

void GameStatsTrackingService::Initialize(IVardunGameContext& context)
{
    // VisitEvents dereferences these services, so this has to run before OnStart.
    Orlamet::Require(context.ServiceLocator(), m_Quests, m_CombatEvents, m_Roster, m_Player, m_CardOffers,
                     m_BattleProgress, m_Configuration);
    RegisterToManagerOf(context);
}

void GameStatsTrackingService::OnStart()
{
    // Loaded before anything is subscribed, so that no event is counted into data which the load
    // would replace.
    Load();
    m_CurrentSessionStats = {};
    VisitChannels([this](const auto& channel, auto handler) { Orlamet::Messages::Subscribe(channel, this, handler); });
    VisitEvents([this](auto& event, auto handler) { event.Add(this, handler); });
    m_IsListening = true;
}

void GameStatsTrackingService::DeInitialize()
{
    // Without a start, or at a second call, there is nothing to take back, and the services, which
    // might not be set, are not touched.
    if (!std::exchange(m_IsListening, false))
        return;
    VisitChannels(
        [this](const auto& channel, auto handler) { Orlamet::Messages::Unsubscribe(channel, this, handler); });
    VisitEvents([this](auto& event, auto handler) { event.Remove(this, handler); });
}

// Battles.

void GameStatsTrackingService::OnBattleStarted()
{
    const std::vector<ArmyStackCard> army = m_Roster->GetHeroCardArmy();
    const std::string& hero = m_Roster->PlayerHero()->Hero()->AssetName();
    for (TrackingStatistics* stats : Both())
    {
        // Each stack adds one, whatever its size, so a card that fills two stacks is counted
        // twice.
        for (const ArmyStackCard& stack : army)
            CountStatisticsHelper::Add(stats->UnitsUsed, stack.Id, 1);
        Raise(EntryNamed(stats->HerosUsed, &HeroUsedStatistic::Hero, hero).Count);
    }
}

void GameStatsTrackingService::OnSpellCast(const HeroSpellCastArgs& cast)
{
    // Only the hero with player number 0 is counted; the spells of others are passed over.
    if (cast.Hero->PlayerNumber != 0)
        return;
    for (TrackingStatistics* stats : Both())
        CountStatisticsHelper::Add(stats->SpellsUsed, cast.Spell->Card->Id(), 1);
}

void GameStatsTrackingService::OnBattleResulted(const BattleResult& result)
{
    const PlayerResult& opponent = result.BattleStats.PlayerTwoResult;
    for (TrackingStatistics* stats : Both())
    {
        CountResult(*stats, result.Won());
        // The total comes from GetUnitsKilled, but the tally by unit adds one for each dead stack,
        // so the two need not agree.
        Raise(stats->UnitsKilled, opponent.GetUnitsKilled());
        for (const UnitCombat& stack : opponent.UnitState)
            if (stack.Dead())
                CountStatisticsHelper::Add(stats->SpecificUnitsKilled, stack.UnitTemplate()->Id(), 1);
    }
    // A battle that is neither of the arena nor of a map is counted in the overall totals only.
    // The arena's progress is worked out anew after each of its battles.
    if (IsArena(result.Source.get()))
    {
        CountResult(m_Stats.CurrentArenaProgress, result.Won());
        m_Stats.CurrentArenaProgress.Progress = ArenaProgress();
    }
    else if (IsMap(result.Source.get()))
        CountResult(m_Stats.CurrentMapStatistics, result.Won());
}

// How far the score has come through the trophy range of the current rank. With a range from 400
// to 600, a score of 450 gives 50 / 200 = 0.25. A range without width gives 0 instead of dividing
// by zero. The result is not clamped, so a score outside the range gives less than 0 or more than
// 1.
float GameStatsTrackingService::ArenaProgress() const
{
    const RankProgressDefinition& arena =
        m_Configuration->ArenaConfig()->RankConfiguration->GetRange(m_BattleProgress->ArenaRank());
    const int width = arena.TrophiesTo - arena.TrophiesFrom;
    return width == 0 ? 0.0f : static_cast<float>(m_Player->Score() - arena.TrophiesFrom) / static_cast<float>(width);
}

// Where the player is.

void GameStatsTrackingService::OnScoreChange(const IntChangeArgs& change)
{
    const int gain = change.To - change.From;
    // Takes losses too, while CumulativeScore below takes only gains. After +30 and -10, this step
    // has added 20 and the one below 30.
    Raise(m_CurrentSessionStats.ScoreEarned, gain);
    if (gain < 1)
        return;
    for (TrackingStatistics* stats : Both())
        Raise(stats->CumulativeScore, gain);
    // Sent once for each gain, after the loop, so that the total is already raised when listeners
    // read it.
    Orlamet::Messages::Publish(ChannelId::SCORE_EARNED, m_Stats.CumulativeScore);
}

void GameStatsTrackingService::OnArenaMoved(const PlayerMovedArenaArgs& move)
{
    for (TrackingStatistics* stats : Both())
    {
        // Adds the distance and not the number of moves: from 3 to 5 adds 2, and back to 4 takes 1
        // away.
        Raise(stats->ArenaMoved, move.MovedTo - move.Current);
        // The fields that are not named get their defaults, so wins, losses and progress begin
        // again with the arena.
        stats->CurrentArenaProgress = {.Arena = move.MovedTo};
    }
}

void GameStatsTrackingService::OnMapLoaded(int mapId, bool)
{
    // Loading the same map again also starts its count afresh.
    m_Stats.CurrentMapStatistics = {.MapId = mapId};
}

// What he gets and gives.

void GameStatsTrackingService::OnSpellCardChanged(const CardChangeArgs& change)
{
    for (TrackingStatistics* stats : Both())
        CountCardChange(change, stats->SpellsUpgraded, stats->SpellsAcquired);
}

void GameStatsTrackingService::OnUnitCardChanged(const CardChangeArgs& change)
{
    for (TrackingStatistics* stats : Both())
        CountCardChange(change, stats->UnitsUpgraded, stats->UnitsAcquired);
}

void GameStatsTrackingService::OnHeroLeveledUp()
{
    // The message does not say how many levels were gained, so each one counts as one.
    for (TrackingStatistics* stats : Both())
        Raise(stats->HeroLevelUps);
}

void GameStatsTrackingService::OnChestOpened(const RewardChest& chest)
{
    for (TrackingStatistics* stats : Both())
        CountStatisticsHelper::Add(stats->ChestTypesOpened, chest.Type->Value, 1);
}

void GameStatsTrackingService::OnCurrencyChange(const CurrencyChange& change)
{
    // Only spending is counted; income and a change of zero end here.
    if (change.Value >= 0)
        return;
    for (TrackingStatistics* stats : Both())
    {
        int& spent =
            EntryNamed(stats->CurrencySpent, &CurrencyUsedStatistic::Currency, change.Currency->Name()).ValueSpent;
        // The change is negative, so subtracting it raises the sum: 100 - (-30) = 130. Negating it
        // first would overflow for the lowest int.
        spent = Engine::WrapSubtract(spent, change.Value);
    }
}

void GameStatsTrackingService::OnOfferBought(const ShopCardOffer& offer)
{
    // Counts purchases under the card's id, and not the cards in the offer.
    for (TrackingStatistics* stats : Both())
        CountStatisticsHelper::Add(stats->CardOffersBought, offer.Card->Id(), 1);
}

void GameStatsTrackingService::OnGoalClaimed(IVardunQuestSystem& system, Quest& quest)
{
    // The system is recognised by its address, and a member pointer then names the counter to
    // raise in each tally. A system that is neither the daily nor the weekly one counts as
    // monthly, so a fourth kind would need its own case.
    const auto claims = &system == &m_Quests->DailyQuests()    ? &TrackingStatistics::DailyQuestsClaimed
                        : &system == &m_Quests->WeeklyQuests() ? &TrackingStatistics::WeeklyQuestsClaimed
                                                               : &TrackingStatistics::MonthlyQuestsClaimed;
    for (TrackingStatistics* stats : Both())
    {
        CountStatisticsHelper::Add(stats->GoalsClaimed, quest.Id(), 1);
        Raise(stats->*claims);
    }
}

}
