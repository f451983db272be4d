#pragma once

#include <boost/describe/enum.hpp>

namespace Vardun
{

/// When a part of a map's story is told.
enum class StoryMoment
{
    Arrival,    // the player comes to the map
    HeroMet,    // before the map's hero is fought
    HeroBeaten, // after that
    Promotion,  // at its gate
    Dungeon,    // at its door
    LastDoor
};
BOOST_DESCRIBE_ENUM(StoryMoment, Arrival, HeroMet, HeroBeaten, Promotion, Dungeon, LastDoor)

}
