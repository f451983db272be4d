/*
 * Plain records that the timers manager fills from its timers when it saves and copies back into
 * them when it loads.
 */
#pragma once

#include <string>
#include <vector>

#include "Packages/Persistence/SerializableTime.h"

namespace Orlamet
{

struct TimeComponentData
{
    std::string Id; // the timer's name
    // Saved along with the name, but loading computes the key from Id again and doesn't read this.
    std::int32_t UniqueId = 0;
    SerializableDateTime ExpireIn;
    SerializableDateTime LastRefreshed;
    SerializableDateTime StartedTime;
    SerializableDateTime PausedTime;
    bool Paused = false;

    BOOST_DESCRIBE_CLASS(TimeComponentData, (),
                         (Id, UniqueId, ExpireIn, LastRefreshed, StartedTime, PausedTime, Paused), (), ())
};

/// The saved record of all timers.
struct TimeComponentsCollection
{
    std::vector<TimeComponentData> TimeComponents;

    BOOST_DESCRIBE_CLASS(TimeComponentsCollection, (), (TimeComponents), (), ())
};

}
