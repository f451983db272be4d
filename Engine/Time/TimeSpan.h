/*
 * Wraps one signed count of ticks, from which parts and totals are worked out on demand. Parts
 * come from division and remainder and are cut to whole numbers; totals give the entire span in
 * one unit. Operators return new spans, and the compound ones assign such a result back.
 */
#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine
{

/// A length of time in steps of 100 nanoseconds, negative ones included. Results that do not fit throw
/// std::overflow_error.
class TimeSpan
{
public:
    // Each unit builds on the one before in 64 bits; from the hour on, the values no longer fit
    // into 32.
    static constexpr std::int64_t TicksPerMillisecond = 10'000;
    static constexpr std::int64_t TicksPerSecond = 1000 * TicksPerMillisecond;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr TimeSpan() = default;
    // Explicit, so that a bare number is not silently taken for a span.
    constexpr explicit TimeSpan(std::int64_t ticks) : m_Ticks(ticks) {}
    // Three numbers begin with hours, four or five with days: (1, 2, 3) is 1:02:03, but (1, 2, 3,
    // 4) is 1 day and 2:03:04.
    TimeSpan(int hours, int minutes, int seconds) : TimeSpan(0, hours, minutes, seconds) {}
    TimeSpan(int days, int hours, int minutes, int seconds, int milliseconds = 0);

    static TimeSpan FromDays(double days);
    static TimeSpan FromHours(double hours);
    static TimeSpan FromMinutes(double minutes);
    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromMilliseconds(double milliseconds);

    constexpr std::int64_t Ticks() const { return m_Ticks; }

    // The parts carry the span's sign: minus one and a half hours has -1 hours and -30 minutes.
    constexpr int Days() const { return static_cast<int>(m_Ticks / TicksPerDay); }
    // What is left after whole days: 26 hours give Days 1 and Hours 2.
    constexpr int Hours() const { return static_cast<int>(m_Ticks / TicksPerHour % 24); }
    constexpr int Minutes() const { return static_cast<int>(m_Ticks / TicksPerMinute % 60); }
    constexpr int Seconds() const { return static_cast<int>(m_Ticks / TicksPerSecond % 60); }
    constexpr int Milliseconds() const { return static_cast<int>(m_Ticks / TicksPerMillisecond % 1000); }

    constexpr double TotalDays() const { return static_cast<double>(m_Ticks) / TicksPerDay; }
    // For 90 minutes this is 1.5, while Hours is 1.
    constexpr double TotalHours() const { return static_cast<double>(m_Ticks) / TicksPerHour; }
    constexpr double TotalMinutes() const { return static_cast<double>(m_Ticks) / TicksPerMinute; }
    constexpr double TotalSeconds() const { return static_cast<double>(m_Ticks) / TicksPerSecond; }
    constexpr double TotalMilliseconds() const { return static_cast<double>(m_Ticks) / TicksPerMillisecond; }

    constexpr auto operator<=>(const TimeSpan&) const = default;

    TimeSpan operator-() const;
    TimeSpan operator+(TimeSpan other) const;
    TimeSpan operator-(TimeSpan other) const;
    TimeSpan operator*(double factor) const;
    // A divisor of zero ends in infinity or NaN, which the multiplication refuses by throwing.
    TimeSpan operator/(double divisor) const { return *this * (1.0 / divisor); }
    // How many times the other fits: 90 minutes by 60 is 1.5. A zero span gives infinity or NaN,
    // without a throw.
    double operator/(TimeSpan other) const { return static_cast<double>(m_Ticks) / static_cast<double>(other.m_Ticks); }
    // If the sum throws, the assignment is not reached and the span keeps its value.
    TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }

    /// "-1.02:03:04.5000000": days and fraction only where there are any.
    std::string Text() const;
    /// What `Text` writes, also without the seconds.
    static std::optional<TimeSpan> Parse(std::string_view text);

private:
    std::int64_t m_Ticks = 0;
};

}
