/*
 * Holds the record that the session trackers fill: plain structs for arena battles, currencies,
 * quests, maps, cards and times, gathered in one struct that is saved as a whole. Each tracker
 * writes to its own part. The describe macros list the bases and fields for code that walks them
 * by reflection, so a new field must be added to its macro as well, or such code will not see it.
 */
#pragma once

#include "Game/Analytics/Statistics/BattleSessionStatistics.h"
#include "Game/Core/Statistics/CountStatistics.h"
#include "Packages/Persistence/IPersistentService.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

struct ArenaSessionStatistics : BattleSessionStatistics
{
    float Progress = 0.0f; // the arena's rank, and how far he is through it

    BOOST_DESCRIBE_CLASS(ArenaSessionStatistics, (BattleSessionStatistics), (Progress), (), ())
};

struct CurrencySessionStatistics
{
    std::vector<NamedCountStatistic> Earned;
    std::vector<NamedCountStatistic> Spent;
    // Filled from a message of its own, apart from Spent.
    std::vector<NamedCountStatistic> SpentToHeal;

    BOOST_DESCRIBE_CLASS(CurrencySessionStatistics, (), (Earned, Spent, SpentToHeal), (), ())
};

struct QuestSessionStatistics
{
    int DailyClaimed = 0;
    int WeeklyClaimed = 0;
    int MonthlyClaimed = 0;

    BOOST_DESCRIBE_CLASS(QuestSessionStatistics, (), (DailyClaimed, WeeklyClaimed, MonthlyClaimed), (), ())
};

struct MapProgressStatistic
{
    int MapId = 0;
    std::string Map; // its scene
    // Rounded to two decimals when the list is built.
    float Progress = 0.0f;
    // True only if the map has a barrier and state data, and that barrier is no longer active.
    bool VipUnlocked = false;

    BOOST_DESCRIBE_CLASS(MapProgressStatistic, (), (MapId, Map, Progress, VipUnlocked), (), ())
};

struct MapSessionStatistics : BattleSessionStatistics
{
    // Rebuilt from the map service at each refresh, while the battle counts of the base go on
    // growing.
    std::vector<MapProgressStatistic> Maps;

    BOOST_DESCRIBE_CLASS(MapSessionStatistics, (BattleSessionStatistics), (Maps), (), ())
};

struct CardsUsedSessionStatistics
{
    std::vector<CardUsedCountStatistic> Units;
    std::vector<CardUsedCountStatistic> Spells;
    std::vector<CardUsedCountStatistic> Heroes;

    BOOST_DESCRIBE_CLASS(CardsUsedSessionStatistics, (), (Units, Spells, Heroes), (), ())
};

/// They overlap: a battle in a dungeon counts for the map, the battles and the dungeons.
struct TimeSessionStatistics
{
    // Grows by the length of arena battles only. Map grows by map battles and also by frames with
    // the map screen up.
    Orlamet::SerializableTimeSpan Arenas;
    Orlamet::SerializableTimeSpan Map;
    Orlamet::SerializableTimeSpan Quests;
    Orlamet::SerializableTimeSpan Shop;
    Orlamet::SerializableTimeSpan Battles;
    Orlamet::SerializableTimeSpan Events;
    Orlamet::SerializableTimeSpan Dungeons;

    BOOST_DESCRIBE_CLASS(TimeSessionStatistics, (), (Arenas, Map, Quests, Shop, Battles, Events, Dungeons), (), ())
};

/// What the session trackers have counted on this device.
struct SessionStatistics
{
    // The record belongs to the device and not to a profile, so its card ids may be unknown to the
    // present player.
    static constexpr auto PreferredDestination = Orlamet::PersistentDataDestination::Local;

    ArenaSessionStatistics Arena;
    CurrencySessionStatistics Currency;
    QuestSessionStatistics Quests;
    MapSessionStatistics Maps;
    CardsUsedSessionStatistics CardUsed;
    TimeSessionStatistics Times;

    BOOST_DESCRIBE_CLASS(SessionStatistics, (), (Arena, Currency, Quests, Maps, CardUsed, Times), (), ())
};

}
