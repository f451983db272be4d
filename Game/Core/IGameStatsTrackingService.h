#pragma once

#include <string>
#include <vector>

#include "Packages/Services/IService.h"

namespace Vardun
{

/// How often something with an id has happened.
struct CountStatistic
{
    int _id = 0;
    int _count = 0;

    int Id() const { return _id; }
    int Counter() const { return _count; }
};

struct CardUsedCountStatistic
{
    int CardId = 0;
    std::string CardName;
    int Count = 0;
};

struct HeroUsedStatistic
{
    std::string Hero; // the name of his asset
    int Count = 0;
};

/// What the player has done since the first start.
struct GameStats
{
    int BattlesWon = 0;
    int BattlesLost = 0;
    int UnitsKilled = 0; // whole stacks of opponents
    std::vector<CardUsedCountStatistic> UnitsUsed;
    std::vector<CountStatistic> SpellsUsed;
    std::vector<HeroUsedStatistic> HerosUsed;
};

class IGameStatsTrackingService : public virtual Orlamet::IService
{
public:
    virtual const Vardun::GameStats& GameStats() const = 0;
};

}
