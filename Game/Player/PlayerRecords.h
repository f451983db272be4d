#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Game/Cards/Heroes/HeroStats.h"

namespace Vardun
{

struct PlayerAccountDetailsData
{
    int Level = 0;
    int Experience = 0;
    std::string Username;
    int Score = 0; // trophies

    BOOST_DESCRIBE_CLASS(PlayerAccountDetailsData, (), (Level, Experience, Username, Score), (), ())
};

struct CardStack
{
    int CardId = 0;
    int Count = 0; // those who are well; the whole stack is as large as the card has copies

    BOOST_DESCRIBE_CLASS(CardStack, (), (CardId, Count), (), ())
};

struct PlayerArmyData
{
    std::vector<CardStack> PlayerArmy;

    BOOST_DESCRIBE_CLASS(PlayerArmyData, (), (PlayerArmy), (), ())
};

/// The slot of a stack in a hero's army.
struct CardPosition
{
    int CardId = 0;
    int Index = 0;

    BOOST_DESCRIBE_CLASS(CardPosition, (), (CardId, Index), (), ())
};

struct AbilityData
{
    int AbilityId = 0;
    int AbilityLevel = 1;

    BOOST_DESCRIBE_CLASS(AbilityData, (), (AbilityId, AbilityLevel), (), ())
};

struct HeroCardDetails
{
    int Id = 0;
    int Count = 0;
    int Rank = 0; // 0 stands for his starting rank
    int Level = 1;
    std::int64_t Experience = 0;
    HeroStats Stats;
    int StatsToDistribute = 0;
    int CurrentMana = 0;
    std::vector<CardPosition> Units;
    std::vector<AbilityData> Abilites;

    BOOST_DESCRIBE_CLASS(HeroCardDetails, (),
                         (Id, Count, Rank, Level, Experience, Stats, StatsToDistribute, CurrentMana, Units, Abilites),
                         (), ())
};

struct HeroCardsData
{
    int SelectedHero = 0;
    std::vector<HeroCardDetails> Vardun;

    BOOST_DESCRIBE_CLASS(HeroCardsData, (), (SelectedHero, Vardun), (), ())
};

/// A hero as the first version saved him: by name, without ranks, cards and abilities.
struct HeroDetails
{
    std::string HeroName;
    int Level = 1;
    std::int64_t Experience = 0;
    HeroStats Stats;
    int StatsToDistribute = 0;
    int CurrentMana = 0;
    std::vector<CardPosition> Units;

    BOOST_DESCRIBE_CLASS(HeroDetails, (), (HeroName, Level, Experience, Stats, StatsToDistribute, CurrentMana, Units),
                         (), ())
};

/// The first version's one record of account, heroes and army.
struct PlayerDetailsDataV1
{
    int Level = 1;
    std::string HeroName; // the chosen one
    int Experience = 0;
    std::string Username;
    int Score = 0;
    std::vector<HeroDetails> Vardun;
    std::vector<CardStack> PlayerArmy;

    BOOST_DESCRIBE_CLASS(PlayerDetailsDataV1, (), (Level, HeroName, Experience, Username, Score, Vardun, PlayerArmy),
                         (), ())
};

}
