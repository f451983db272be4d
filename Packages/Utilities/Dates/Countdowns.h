#pragma once

#include <string>

#include "Engine/Time/DateTime.h"

namespace Orlamet
{

/// "1W 1d 3h 5m 20s", without the parts that are 0; as on all timers of the game. `withSeconds` shows them also when
/// they are 0, `hideSeconds` never.
std::string FormatTimeIntervalCountdown(Engine::TimeSpan interval, bool withSeconds = true, bool hideSeconds = false);
/// The same over an earlier text, whose memory serves again.
void WriteTimeIntervalCountdown(std::string& text, Engine::TimeSpan interval, bool withSeconds, bool hideSeconds);
/// "1d 3h 0m 20s", "3h 0m 20s", "20s": everything from the largest part on.
std::string FormatTimeIntervalCountdown(float seconds);
/// The same for the time from now on.
std::string FormatTimeIntervalCountDown(Engine::DateTime endTime);

/// "01:03:00:20", "03:00:20", "00:20" below an hour, "0:20" below a minute.
std::string FormatTimeIntervalDigital(float seconds);
std::string FormatTimeIntervalDigital(Engine::DateTime endTime);

/// "1.5s" for spans below a minute, given in milliseconds.
std::string FormatTimeIntervalCountdownMiliseconds(double milliseconds);

/// By it weekly things know their week: 1 to 53.
inline int GetIso8601WeekOfYear(Engine::DateTime time)
{
    return time.IsoWeek();
}

}
