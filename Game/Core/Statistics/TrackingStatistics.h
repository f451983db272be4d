#pragma once

#include "Game/Core/Statistics/CountStatistics.h"

namespace Vardun
{

/// The results since the player last moved to another arena.
struct ArenaStatistics
{
    int Arena = 0;
    int BattlesWon = 0;
    int BattlesLost = 0;
    float Progress = 0.0f; // through the arena's trophies, after the last battle

    BOOST_DESCRIBE_CLASS(ArenaStatistics, (), (Arena, BattlesWon, BattlesLost, Progress), (), ())
};

/// The results since a map was last loaded.
struct MapStatistics
{
    int MapId = 0;
    int BattlesWon = 0;
    int BattlesLost = 0;
    float Progress = 0.0f;

    BOOST_DESCRIBE_CLASS(MapStatistics, (), (MapId, BattlesWon, BattlesLost, Progress), (), ())
};

/// What the player has done: since the first start, or in this session.
struct TrackingStatistics
{
    int BattlesWon = 0;
    int BattlesLost = 0;
    int UnitsUpgraded = 0;
    int SpellsUpgraded = 0;
    int ScoreEarned = 0; // trophies won less those lost; counted for the session only
    int ArenaMoved = 0;
    int UnitsKilled = 0; // whole stacks of opponents
    int HeroLevelUps = 0;
    int CumulativeScore = 0; // trophies won
    int UnitsAcquired = 0;
    int SpellsAcquired = 0;
    ArenaStatistics CurrentArenaProgress;
    MapStatistics CurrentMapStatistics;
    int DailyQuestsClaimed = 0;
    int WeeklyQuestsClaimed = 0;
    int MonthlyQuestsClaimed = 0;
    std::vector<CountStatistic> GoalsClaimed;
    std::vector<CountStatistic> CardOffersBought; // by card
    std::vector<CurrencyUsedStatistic> CurrencySpent;
    std::vector<CardUsedCountStatistic> UnitsUsed; // stacks taken into battle
    std::vector<CountStatistic> SpellsUsed;
    std::vector<HeroUsedStatistic> HerosUsed;
    std::vector<CountStatistic> SpecificUnitsKilled;
    std::vector<CountStatistic> ChestTypesOpened;

    BOOST_DESCRIBE_CLASS(TrackingStatistics, (),
                         (BattlesWon, BattlesLost, UnitsUpgraded, SpellsUpgraded, ScoreEarned, ArenaMoved, UnitsKilled,
                          HeroLevelUps, CumulativeScore, UnitsAcquired, SpellsAcquired, CurrentArenaProgress,
                          CurrentMapStatistics, DailyQuestsClaimed, WeeklyQuestsClaimed, MonthlyQuestsClaimed,
                          GoalsClaimed, CardOffersBought, CurrencySpent, UnitsUsed, SpellsUsed, HerosUsed,
                          SpecificUnitsKilled, ChestTypesOpened),
                         (), ())
};

}
