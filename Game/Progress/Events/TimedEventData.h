#pragma once

#include <string>
#include <vector>

#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

/// An event as it is saved: one that runs, or the last occurrence of one that does not.
struct TimedEventData
{
    int Id = 0;
    Orlamet::SerializableDateTime ScheduledIn;
    float Progress = 0.0f;
    std::string EventData; // the record of its game, as JSON
    bool IsOver = false;
    bool IsUnseen = false; // the player has not entered it yet
};
BOOST_DESCRIBE_STRUCT(TimedEventData, (), (Id, ScheduledIn, Progress, EventData, IsOver, IsUnseen))

struct TimedEventsData
{
    std::vector<TimedEventData> Events;
};
BOOST_DESCRIBE_STRUCT(TimedEventsData, (), (Events))

}
