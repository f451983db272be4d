/*
 * Turns spans of time into text for timers. Seconds go through `FormatFromLargest`, which takes
 * one of four patterns; an end time is first turned into seconds from now. A `TimeSpan` is written
 * part by part instead, with weeks split off from the days.
 */
#include "Packages/Utilities/Dates/Countdowns.h"

#include "Engine/Text/Format.h"

namespace Orlamet
{

using Engine::Format;
using Engine::TimeSpan;

namespace
{

/// By the largest part that is there: days, hours, minutes or seconds alone.
std::string FormatFromLargest(float seconds, const char* const (&patterns)[4])
{
    const TimeSpan span = TimeSpan::FromSeconds(seconds);
    const int size = span.Days() >= 1 ? 0 : span.Hours() >= 1 ? 1 : span.Minutes() >= 1 ? 2 : 3;
    // Each pattern is given all four numbers and picks its own by index, so smaller parts show
    // even at 0: 3620 seconds take the second pattern and give "1h 0m 20s".
    return Format(patterns[size], span.Days(), span.Hours(), span.Minutes(), span.Seconds());
}

float SecondsUntil(Engine::DateTime time)
{
    // Falls below zero once the time has passed.
    return static_cast<float>((time - Engine::DateTime::Now()).TotalSeconds());
}

}

void WriteTimeIntervalCountdown(std::string& text, TimeSpan interval, bool withSeconds, bool hideSeconds)
{
    text.clear();
    // 10 days give 1 week here and leave 3 days for the next part.
    const int weeks = interval.Days() / 7;
    if (weeks >= 1)
        text += Format("{0}W ", weeks);
    if (interval.Days() >= 1)
        text += Format("{0}d ", interval.Days() % 7);
    if (interval.Hours() >= 1)
        text += Format("{0}h ", interval.Hours());
    if (interval.Minutes() >= 1)
        text += Format("{0}m ", interval.Minutes());
    // `hideSeconds` wins over `withSeconds`; a span below a minute then leaves the text empty.
    if (!hideSeconds && (withSeconds || interval.Seconds() >= 1))
        text += Format("{0}s", interval.Seconds());
}

std::string FormatTimeIntervalCountdown(TimeSpan interval, bool withSeconds, bool hideSeconds)
{
    std::string text;
    WriteTimeIntervalCountdown(text, interval, withSeconds, hideSeconds);
    return text;
}

std::string FormatTimeIntervalCountdown(float seconds)
{
    return FormatFromLargest(seconds, {"{0}d {1}h {2}m {3}s", "{1}h {2}m {3}s", "{2}m {3}s", "{3}s"});
}

std::string FormatTimeIntervalCountDown(Engine::DateTime endTime)
{
    return FormatTimeIntervalCountdown(SecondsUntil(endTime));
}

std::string FormatTimeIntervalDigital(float seconds)
{
    // The last pattern has a fixed 0 for the minutes: 20 seconds give "0:20", but 80 give "01:20".
    return FormatFromLargest(seconds,
                             {"{0:00}:{1:00}:{2:00}:{3:00}", "{1:00}:{2:00}:{3:00}", "{2:00}:{3:00}", "0:{3:00}"});
}

std::string FormatTimeIntervalDigital(Engine::DateTime endTime)
{
    return FormatTimeIntervalDigital(SecondsUntil(endTime));
}

std::string FormatTimeIntervalCountdownMiliseconds(double milliseconds)
{
    const TimeSpan span = TimeSpan::FromMilliseconds(milliseconds);
    // A span of 0 fails this test and gives "0s" below, not "0.0s"; 1500 milliseconds give "1.5s".
    if (span.Minutes() == 0 && (span.Seconds() >= 1 || span.Milliseconds() >= 1))
        return Format("{0:F1}s", span.TotalMilliseconds() / 1000.0);
    return Format("{0}s", span.Seconds());
}

}
