#pragma once

#include <string>
#include <vector>

#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

/// A running event, as it is saved.
struct TimedEventData
{
    int Id = 0;
    Orlamet::SerializableDateTime ScheduledIn;
    float Progress = 0.0f;
    std::string EventData; // the record of its game, as JSON
};
BOOST_DESCRIBE_STRUCT(TimedEventData, (), (Id, ScheduledIn, Progress, EventData))

struct TimedEventsData
{
    std::vector<TimedEventData> Events;
};
BOOST_DESCRIBE_STRUCT(TimedEventsData, (), (Events))

}
