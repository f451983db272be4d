/*
 * Turns messages, events and frame times into counts, and the counts into analytics parameters.
 * Each tracker subscribes in its constructor, writes to the part of the session record it was
 * given, and reads that part back in AppendParams. Most counting happens when a battle's result
 * arrives, and the result's source decides whether it belongs to the arena or the map. Time on
 * screens, in events and in dungeons is added up frame by frame instead. The helpers at the top
 * are shared by several trackers.
 */
#include "Game/Analytics/Statistics/StatisticsTrackers.h"

#include "Engine/Text/Format.h"
#include "Engine/Time/Time.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Spells/SpellCard.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Game/Progress/Quests/IVardunQuestSystemService.h"
#include "Game/Progress/Quests/Screens/QuestsPopup.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

using Engine::Format;
using Orlamet::AnalyticsEvent;
using Orlamet::ILocator;

namespace
{

// Takes the base struct, so the arena and map records can both be passed. The prefix keeps their
// parameters apart: "arena_battle_" gives "arena_battle_won", "map_battle_" gives
// "map_battle_won".
void AppendBattles(AnalyticsEvent& event, const std::string& prefix, const BattleSessionStatistics& battles)
{
    event.AddParam(prefix + "loss_streak_current", battles.BattleLossStreakCurrent())
        .AddParam(prefix + "loss_streak_max", battles.BattleLossStreakMax)
        .AddParam(prefix + "lost", battles.BattlesLost)
        .AddParam(prefix + "played", battles.BattlesPlayed())
        .AddParam(prefix + "win_rate", battles.WinRate())
        .AddParam(prefix + "win_streak_current", battles.BattleWinStreakCurrent())
        .AddParam(prefix + "win_streak_max", battles.BattleWinStreakMax)
        .AddParam(prefix + "won", battles.BattlesWon);
}

void AppendAmounts(AnalyticsEvent& event, const std::vector<NamedCountStatistic>& amounts, std::string_view what)
{
    for (const NamedCountStatistic& amount : amounts)
    {
        // Spaces become underscores to keep the parameter name in one piece: an amount named "Red
        // Gem" with "earned" gives "currency_Red_Gem_earned". The copy leaves the record's own
        // name as it is.
        std::string currency = amount.Name();
        std::ranges::replace(currency, ' ', '_');
        event.AddParam(Format("currency_{0}_{1}", currency, what), amount.Counter());
    }
}

void CountUse(std::vector<CardUsedCountStatistic>& uses, int id, const std::string& name)
{
    // Entries are found by id. The name is only passed along for the helper to write into an
    // entry.
    CountStatisticsHelper::Add(uses, id, 1, [&name](CardUsedCountStatistic& entry) { entry.CardName = name; });
}

// Takes its list by value, so that sorting and cutting leave the record untouched. Counts of 4, 1,
// 3, 1, 9 and 2 come back as 1, 1, 2, 3 and 4; the stable sort keeps equal counts in their
// recorded order.
std::vector<CardUsedCountStatistic> LeastUsed(std::vector<CardUsedCountStatistic> uses)
{
    constexpr std::size_t Reported = 5;
    std::ranges::stable_sort(uses, {}, &CardUsedCountStatistic::Count);
    // Without the minimum, resize would fill a list of fewer than five with blank entries.
    uses.resize(std::min(uses.size(), Reported));
    return uses;
}

void AddTime(Orlamet::SerializableTimeSpan& total, Engine::TimeSpan time)
{
    total = total.Value() + time;
}

}

// Ends the subscriptions in the order in which they were made, so no listener is left pointing to
// a tracker that is gone.
StatisticsTrackerBase::~StatisticsTrackerBase()
{
    for (const std::function<void()>& farewell : m_Farewells)
        farewell();
}

// The arena.

ArenaStatisticsTracker::ArenaStatisticsTracker(ArenaSessionStatistics& record, const ILocator& services)
    : m_Record(record), m_Player(Orlamet::Require<IPlayerDetails>(services))
{
    Listen(ChannelId::Combat::BATTLE_RESULTED, {this, &ArenaStatisticsTracker::OnBattleResulted});
}

void ArenaStatisticsTracker::OnBattleResulted(const BattleResult& result)
{
    // Battles from elsewhere change neither the counts nor the progress.
    if (!IsArena(result.Source.get()))
        return;
    m_Record.LogBattleResult(result.Won());
    const auto rank = static_cast<float>(m_Player.CurrentArenaRank());
    // Rank and progress share one number: rank 3 with a progress of 0.25 is stored as 3.25. It is
    // overwritten after each arena battle, so it shows the latest standing and not a sum.
    m_Record.Progress = Engine::RoundEven(rank + m_Player.CurrentArenaProgress(), 2);
}

void ArenaStatisticsTracker::AppendParams(AnalyticsEvent& event) const
{
    AppendBattles(event, "arena_battle_", m_Record);
    event.AddParam("arena_progress", m_Record.Progress);
}

// Currencies.

CurrencyStatisticsTracker::CurrencyStatisticsTracker(CurrencySessionStatistics& record) : m_Record(record)
{
    Listen(ChannelId::CURRENCY_CHANGE, {this, &CurrencyStatisticsTracker::OnChange});
    Listen(ChannelId::CURRENCY_SPENT_ON_HEAL, {this, &CurrencyStatisticsTracker::OnHealed});
}

void CurrencyStatisticsTracker::OnChange(const CurrencyChange& change)
{
    // The sign chooses the list and the amount is stored without it: +50 adds 50 to Earned, -30
    // adds 30 to Spent. Zero is left out, or it would be entered as spending.
    if (change.Value != 0)
        CountStatisticsHelper::Add(change.Value > 0 ? m_Record.Earned : m_Record.Spent, change.Currency->Name(),
                                   std::abs(change.Value));
}

void CurrencyStatisticsTracker::OnHealed(const CurrencyChange& price)
{
    // The price is added as it comes, without the sign handling of OnChange.
    CountStatisticsHelper::Add(m_Record.SpentToHeal, price.Currency->Name(), price.Value);
}

void CurrencyStatisticsTracker::AppendParams(AnalyticsEvent& event) const
{
    AppendAmounts(event, m_Record.Earned, "earned");
    AppendAmounts(event, m_Record.Spent, "spent");
    AppendAmounts(event, m_Record.SpentToHeal, "spent_to_heal");
}

// Quests.

QuestStatisticsTracker::QuestStatisticsTracker(QuestSessionStatistics& record, const ILocator& services)
    : m_Record(record)
{
    auto& quests = Orlamet::Require<IVardunQuestSystemService>(services);
    // The listeners write straight to the record, so it must outlive this tracker. Which goal was
    // claimed does not matter; each claim counts as one.
    Listen(quests.DailyQuests().OnGoalClaimed, [&record](auto&, auto&) { record.DailyClaimed++; });
    Listen(quests.WeeklyQuests().OnGoalClaimed, [&record](auto&, auto&) { record.WeeklyClaimed++; });
    Listen(quests.MonthlyQuest().OnGoalClaimed, [&record](auto&, auto&) { record.MonthlyClaimed++; });
}

void QuestStatisticsTracker::AppendParams(AnalyticsEvent& event) const
{
    event.AddParam("daily_quest_claim_total", m_Record.DailyClaimed)
        .AddParam("weekly_quest_claim_total", m_Record.WeeklyClaimed)
        .AddParam("monthly_quest_claim_total", m_Record.MonthlyClaimed);
}

// Maps.

MapsStatisticsTracker::MapsStatisticsTracker(MapSessionStatistics& record, const ILocator& services)
    : m_Record(record), m_MapService(Orlamet::Require<IMapService>(services))
{
    Listen(ChannelId::Combat::BATTLE_RESULTED, {this, &MapsStatisticsTracker::OnBattleResulted});
    Listen(ChannelId::Map::EXHAUST_INTERACTABLE, {this, &MapsStatisticsTracker::RefreshMaps});
    // Fills the list at once, so that a report sent right after construction shows the maps as
    // they are now and not as they were saved.
    RefreshMaps();
}

void MapsStatisticsTracker::OnBattleResulted(const BattleResult& result)
{
    if (IsMap(result.Source.get()))
        m_Record.LogBattleResult(result.Won());
}

// Runs at construction and whenever EXHAUST_INTERACTABLE is sent. Battle results do not refresh
// the list.
void MapsStatisticsTracker::RefreshMaps()
{
    // The list is built anew each time; without clearing it, each refresh would enter all maps
    // once more.
    m_Record.Maps.clear();
    for (const MapInstance& map : m_MapService.GetMaps())
    {
        // A negative id means that the map has no such barrier, and VipUnlocked is then false.
        // With an id of 0 or more it becomes true once the map's data exists and reports the
        // barrier as inactive.
        const int barrier = map.Settings->AdditionalSettings.VIP_Id;
        m_Record.Maps.push_back({.MapId = map.MapId,
                                 .Map = map.Settings->SceneName,
                                 .Progress = Engine::RoundEven(map.Progress(), 2),
                                 .VipUnlocked = barrier >= 0 && map.Data && !map.Data->IsActive(barrier)});
    }
}

void MapsStatisticsTracker::AppendParams(AnalyticsEvent& event) const
{
    AppendBattles(event, "map_battle_", m_Record);
    for (const MapProgressStatistic& map : m_Record.Maps)
    {
        // The id keeps two maps with the same scene apart. Scene "Forest" with id 3 gives
        // "map_Forest_Id_3" for the progress and "map_VIP_Forest_Id_3" for the barrier.
        const std::string key = Format("{0}_Id_{1}", map.Map, map.MapId);
        event.AddParam("map_" + key, map.Progress).AddParam("map_VIP_" + key, map.VipUnlocked);
    }
}

// Cards.

CardsUsedStatisticsTracker::CardsUsedStatisticsTracker(CardsUsedSessionStatistics& record, const ILocator& services)
    : m_Record(record), m_Roster(Orlamet::Require<IPlayerVardun>(services))
{
    // Units and heroes are counted at the start and spells at the result, so a battle that never
    // reports a result still counts for the first two.
    Listen(ChannelId::Combat::BATTLE_STARTED, {this, &CardsUsedStatisticsTracker::OnBattleStarted});
    Listen(ChannelId::Combat::BATTLE_RESULTED, {this, &CardsUsedStatisticsTracker::OnBattleResulted});
}

void CardsUsedStatisticsTracker::OnBattleStarted()
{
    // Needs a chosen hero, and each stack of the army must be found among his units, because both
    // are used without a test.
    const CardsPlayerHero& hero = *m_Roster.PlayerHero();
    // Counts one use for each stack, however many units stand in it.
    for (const ArmyStackCard& stack : m_Roster.GetHeroCardArmy())
        CountUse(m_Record.Units, stack.Id, hero.Units->Find(stack.Id)->UnitTemplate()->Name());
    CountUse(m_Record.Heroes, hero.Id(), hero.Name());
}

void CardsUsedStatisticsTracker::OnBattleResulted(const BattleResult& result)
{
    // Counts one use for each entry, so a spell listed twice adds two.
    for (const SpellCard* spell : result.BattleStats.SpellsUsed)
        CountUse(m_Record.Spells, spell->Id(), spell->Name());
}

void CardsUsedStatisticsTracker::AppendParams(AnalyticsEvent& event) const
{
    // Places are numbered from 1, and a list with fewer than five cards simply gives fewer
    // parameters.
    for (int place = 1; const CardUsedCountStatistic& unit : LeastUsed(m_Record.Units))
        event.AddParam(Format("top_{0}_unit_played", place++), unit.CardName);
    for (int place = 1; const CardUsedCountStatistic& spell : LeastUsed(m_Record.Spells))
        event.AddParam(Format("top_{0}_spell_played", place++), spell.CardName);
    for (int place = 1; const CardUsedCountStatistic& hero : LeastUsed(m_Record.Heroes))
    {
        event.AddParam(Format("top_{0}_hero_played", place), hero.CardName);
        // The place goes up only here, after its last use, so that the name above and the hero's
        // details carry the same number.
        AppendHero(event, place++, hero.CardId);
    }
}

void CardsUsedStatisticsTracker::AppendHero(AnalyticsEvent& event, int place, int heroId) const
{
    const std::shared_ptr<CardsPlayerHero> hero = m_Roster.TryToGetHero(heroId);
    if (!hero)
        return; // the record is the device's, and the profile may be another by now
    event.AddParam(Format("top_{0}_hero_played_rank", place), hero->Rank());
    // The first hero reports each ability by itself, the others only their sum. Levels 2, 3 and 1
    // give three parameters with these values at place 1, but a single 6 at place 2.
    int levels = 0;
    for (int number = 1; const HeroAbility& ability : hero->Abilities)
    {
        levels += ability.AbilityLevel;
        if (place == 1)
            event.AddParam(Format("top_{0}_hero_played_skill{1}_level", place, number++), ability.AbilityLevel);
    }
    if (place > 1)
        event.AddParam(Format("top_{0}_hero_played_skill_level_sum", place), levels);
}

// Time.

TimeSpentStatisticsTracker::TimeSpentStatisticsTracker(TimeSessionStatistics& record, const ILocator& services)
    : m_Record(record), m_Screens(Orlamet::Require<IScreenHolderLocator>(services)),
      m_Dungeons(Orlamet::Require<IDungeonService>(services))
{
    auto& events = Orlamet::Require<ITimedEventsSystem>(services);
    // Events are told by entering and leaving, so the flag is kept for OnUpdate to read. It starts
    // as false.
    Listen(events.OnEventEnter, [this](ITimedEvent&) { m_IsInEvent = true; });
    Listen(events.OnEventExit, [this](ITimedEvent&) { m_IsInEvent = false; });
    Listen(ChannelId::Combat::BATTLE_RESULTED, {this, &TimeSpentStatisticsTracker::OnBattleResulted});
}

void TimeSpentStatisticsTracker::OnBattleResulted(const BattleResult& result)
{
    // Every result counts for Battles, and then for the arena or the map, but never for both. A
    // battle of 90 seconds in the arena adds 90 to Battles and 90 to Arenas.
    AddTime(m_Record.Battles, result.BattleStats.Duration);
    if (IsArena(result.Source.get()))
        AddTime(m_Record.Arenas, result.BattleStats.Duration);
    else if (IsMap(result.Source.get()))
        AddTime(m_Record.Map, result.BattleStats.Duration);
}

void TimeSpentStatisticsTracker::OnUpdate()
{
    const Engine::TimeSpan frame = Engine::TimeSpan::FromSeconds(Engine::Time::FrameReal());
    // Events and dungeons are counted before the screens are looked at, so they go on when there
    // is no screen holder. One frame can count for both.
    if (m_IsInEvent)
        AddTime(m_Record.Events, frame);
    // Dungeon 0 is a dungeon like the others; only a negative number means none.
    if (m_Dungeons.CurrentDungeon() >= 0)
        AddTime(m_Record.Dungeons, frame);

    const Engine::Ref<Orlamet::IScreenHolder> screens = m_Screens.GetScreenHolder();
    if (!screens)
        return;
    // At most one of the three gets the frame. The map is asked first, then the quests, so a shop
    // found together with the map adds nothing to Shop.
    if (screens->GetOnStack<MapScreen>(true))
        AddTime(m_Record.Map, frame);
    else if (screens->GetOnStack<QuestsPopup>(true))
        AddTime(m_Record.Quests, frame);
    else if (screens->GetOnStack<ShopScreen>(true))
        AddTime(m_Record.Shop, frame);
}

void TimeSpentStatisticsTracker::AppendParams(AnalyticsEvent& event) const
{
    // Fractions are cut and not rounded: 89.9 seconds are reported as 89. The record keeps its
    // full precision, so nothing is lost from one report to the next.
    const auto seconds = [](Engine::TimeSpan time) { return static_cast<std::int64_t>(time.TotalSeconds()); };
    event.AddParam("total_time_spent_in_arenas", seconds(m_Record.Arenas))
        .AddParam("total_time_spent_in_map", seconds(m_Record.Map))
        .AddParam("total_time_spent_in_questscreen", seconds(m_Record.Quests))
        .AddParam("total_time_spent_in_shop", seconds(m_Record.Shop))
        .AddParam("total_total_time_spent_in_battles", seconds(m_Record.Battles))
        .AddParam("total_time_spent_in_events", seconds(m_Record.Events))
        .AddParam("total_time_spent_in_dungeons", seconds(m_Record.Dungeons));
}

}
