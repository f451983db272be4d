#pragma once

#include <compare>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "Engine/Time/TimeSpan.h"

namespace Engine
{

struct Culture;

enum class DayOfWeek
{
    Sunday,
    Monday,
    Tuesday,
    Wednesday,
    Thursday,
    Friday,
    Saturday
};

/// A date with its time of day, in steps of 100 nanoseconds since 0001-01-01. Whether it is local or universal time is
/// known to whoever holds it. What would lie outside the years 1 to 9999 throws std::out_of_range.
class DateTime
{
public:
    static constexpr std::int64_t LastTick = 3'155'378'975'999'999'999;

    constexpr DateTime() = default;
    explicit DateTime(std::int64_t ticks);
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0);

    /// The device's clock in its own time zone.
    static DateTime Now() { return UtcNow().ToLocal(); }
    static DateTime UtcNow();
    /// Replaces the device's clock by one that tells universal time; an empty function gives the device's back.
    static void SetClock(std::function<DateTime()> clock);

    static DateTime FromUnixSeconds(double seconds);
    double UnixSeconds() const;

    /// Between universal time and the device's time zone.
    DateTime ToLocal() const;
    /// An hour over which the clocks leap counts as the one after it.
    DateTime ToUniversal() const;

    constexpr std::int64_t Ticks() const { return m_Ticks; }

    int Year() const;
    int Month() const;
    int Day() const;
    constexpr int Hour() const { return TimeOfDay().Hours(); }
    constexpr int Minute() const { return TimeOfDay().Minutes(); }
    constexpr int Second() const { return TimeOfDay().Seconds(); }
    constexpr int Millisecond() const { return TimeOfDay().Milliseconds(); }
    constexpr Engine::DayOfWeek DayOfWeek() const
    {
        return static_cast<Engine::DayOfWeek>((m_Ticks / TimeSpan::TicksPerDay + 1) % 7);
    }
    int DayOfYear() const;
    /// The week by ISO 8601: weeks begin on Monday, the first one holds the year's first Thursday.
    int IsoWeek() const;

    /// The same day at midnight.
    DateTime Date() const { return DateTime(m_Ticks - m_Ticks % TimeSpan::TicksPerDay); }
    constexpr TimeSpan TimeOfDay() const { return TimeSpan(m_Ticks % TimeSpan::TicksPerDay); }

    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
    DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    DateTime AddMilliseconds(double milliseconds) const { return *this + TimeSpan::FromMilliseconds(milliseconds); }
    /// A day that the month does not have becomes its last one.
    DateTime AddMonths(int months) const;
    DateTime AddYears(int years) const;

    static int DaysInMonth(int year, int month);

    constexpr auto operator<=>(const DateTime&) const = default;

    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const;
    TimeSpan operator-(DateTime other) const { return TimeSpan(m_Ticks - other.m_Ticks); }
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    DateTime& operator-=(TimeSpan span) { return *this = *this - span; }

    /// "2024-02-29T13:05:00", with a fraction where there is one: for data.
    std::string Text() const;
    /// For people. One letter: d and D short and long date, t and T short and long time, g and G both with the short
    /// date, U universal and long. Else a pattern of d, M, y, h, H, m, s, f and t: "dddd", "yyyy-MM-dd HH:mm". Empty is
    /// G.
    std::string Text(std::string_view form, const Culture& culture) const;
    std::string Text(std::string_view form) const;

    /// Reads what `Text()` writes, also without seconds, time or with a space for the T; a zone ("Z", "+02:00") is
    /// turned into universal time.
    static std::optional<DateTime> Parse(std::string_view text);
    /// Reads the culture's short date as well, with or without its short or long time.
    static std::optional<DateTime> Parse(std::string_view text, const Culture& culture);

private:
    std::int64_t m_Ticks = 0;
};

}
