#pragma once

#include <span>
#include <vector>

#include <boost/describe/enum.hpp>

#include "Packages/Messages/HashString.h"

namespace Vardun
{

/// The moments at which commands run.
enum class CommandCategories
{
    PreApplicationStart, // the first screen is shown
    ApplicationStarted,  // right after that
    BattleStarted,
    EnterMainScreen, // it has come on top, also from below others
    EnterMapScreen,
    EnterCardScreen,
    NewSpecialOffer,
    LeagueFinished,
    ArenaChanged,
    RewardAcquired,
    CurrencyRequested,
    MapTriggerEntered,
    MapObjectExhausted,
    EventGameFinished,
    DungeonBossFinished,
    DungeonDiscovered,
    BattleFinished,
    PlatinumDungeonFinished,
    NoMovementPoints,
    OtherGameFound
};
BOOST_DESCRIBE_ENUM(CommandCategories, PreApplicationStart, ApplicationStarted, BattleStarted, EnterMainScreen,
                    EnterMapScreen, EnterCardScreen, NewSpecialOffer, LeagueFinished, ArenaChanged, RewardAcquired,
                    CurrencyRequested, MapTriggerEntered, MapObjectExhausted, EventGameFinished, DungeonBossFinished,
                    DungeonDiscovered, BattleFinished, PlatinumDungeonFinished, NoMovementPoints, OtherGameFound)

/// The names that the command processor knows them by.
std::vector<Orlamet::HashString> CategoryNames(std::span<const CommandCategories> categories);

}
