/*
 * Holds one shared moment, set 20 ms ahead when a frame begins; while it is empty, nothing counts
 * as late.
 */
#include "Engine/Time/Deadline.h"

namespace Engine
{

namespace
{

constexpr std::chrono::milliseconds Patience(20);

std::optional<Deadline::Clock::time_point> s_Moment;

}

void Deadline::Begin()
{
    s_Moment = Clock::now() + Patience;
}

void Deadline::Lift()
{
    s_Moment.reset();
}

const std::optional<Deadline::Clock::time_point>& Deadline::Moment()
{
    return s_Moment;
}

bool Deadline::HasPassed()
{
    return s_Moment && Clock::now() >= *s_Moment;
}

}
