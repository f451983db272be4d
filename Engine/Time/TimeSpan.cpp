/*
 * Builds, combines, prints and reads spans held as one signed 64-bit count of ticks. Whole-number
 * results arrive with their overflow flag and real ones pass a range test, and both end in the
 * same check, which throws when the count does not fit. Reading text answers with nothing instead,
 * so it tests its ranges before it builds the span.
 */
#include "Engine/Time/TimeSpan.h"

#include "Engine/Text/Format.h"
#include "Engine/Text/Scanner.h"

namespace Engine
{

namespace
{

TimeSpan Checked(bool isTooLong, std::int64_t ticks)
{
    if (isTooLong)
        throw std::overflow_error("The time span is too long");
    return TimeSpan(ticks);
}

TimeSpan FromReal(double ticks)
{
    constexpr double limit = 9223372036854775808.0; // the first that does not fit
    // NaN fails both comparisons and so counts as too long. The test must come before the cast,
    // because casting a double that is out of range is undefined.
    const bool fits = ticks >= -limit && ticks < limit;
    return Checked(!fits, fits ? static_cast<std::int64_t>(std::round(ticks)) : 0);
}

}

// Parts may be negative or exceed their unit, as they are simply summed: 1 hour and -30 minutes
// make 30 minutes.
TimeSpan::TimeSpan(int days, int hours, int minutes, int seconds, int milliseconds)
{
    // In milliseconds all of it fits into 64 bits.
    const std::int64_t total =
        (((days * std::int64_t(24) + hours) * 60 + minutes) * 60 + seconds) * 1000 + milliseconds;
    std::int64_t ticks = 0;
    *this = Checked(__builtin_mul_overflow(total, TicksPerMillisecond, &ticks), ticks);
}

TimeSpan TimeSpan::FromDays(double days)
{
    return FromReal(days * TicksPerDay);
}

TimeSpan TimeSpan::FromHours(double hours)
{
    return FromReal(hours * TicksPerHour);
}

TimeSpan TimeSpan::FromMinutes(double minutes)
{
    return FromReal(minutes * TicksPerMinute);
}

TimeSpan TimeSpan::FromSeconds(double seconds)
{
    return FromReal(seconds * TicksPerSecond);
}

TimeSpan TimeSpan::FromMilliseconds(double milliseconds)
{
    return FromReal(milliseconds * TicksPerMillisecond);
}

// Goes through the checked subtraction, so the longest negative span throws instead of wrapping.
TimeSpan TimeSpan::operator-() const
{
    return TimeSpan() - *this;
}

TimeSpan TimeSpan::operator+(TimeSpan other) const
{
    std::int64_t ticks = 0;
    return Checked(__builtin_add_overflow(m_Ticks, other.m_Ticks, &ticks), ticks);
}

TimeSpan TimeSpan::operator-(TimeSpan other) const
{
    std::int64_t ticks = 0;
    return Checked(__builtin_sub_overflow(m_Ticks, other.m_Ticks, &ticks), ticks);
}

TimeSpan TimeSpan::operator*(double factor) const
{
    // A double holds whole numbers exactly up to 2^53, about 28 years in ticks; longer spans can
    // lose their last ticks here, even with a factor of 1.
    return FromReal(static_cast<double>(m_Ticks) * factor);
}

std::string TimeSpan::Text() const
{
    // As an unsigned number, because the longest negative span has no positive one.
    const auto size = m_Ticks < 0 ? 0 - static_cast<std::uint64_t>(m_Ticks) : static_cast<std::uint64_t>(m_Ticks);
    const std::uint64_t days = size / TicksPerDay;
    const std::uint64_t fraction = size % TicksPerSecond;
    std::string text = m_Ticks < 0 ? "-" : "";
    if (days != 0)
        text += Format("{0}.", days);
    text += Format("{0:00}:{1:00}:{2:00}", size / TicksPerHour % 24, size / TicksPerMinute % 60,
                   size / TicksPerSecond % 60);
    if (fraction != 0)
        text += Format(".{0:D7}", fraction);
    return text;
}

std::optional<TimeSpan> TimeSpan::Parse(std::string_view text)
{
    Scanner scanner(text);
    const bool isNegative = scanner.Take('-');
    int days = 0;
    std::optional<int> hours = scanner.Digits(1, 8);
    // The first number counts as hours until a dot shows that it was days: "1.02:03" is 1 day, 2
    // hours and 3 minutes.
    if (hours && scanner.Take('.'))
    {
        days = *hours;
        hours = scanner.Digits(1, 2);
    }
    if (!hours || *hours > 23 || !scanner.Take(':'))
        return std::nullopt;
    const std::optional<int> minutes = scanner.Digits(1, 2);
    const std::optional<int> seconds = scanner.Take(':') ? scanner.Digits(1, 2) : 0;
    if (!minutes || !seconds || *minutes > 59 || *seconds > 59)
        return std::nullopt;

    int fraction = 0;
    if (scanner.Take('.'))
    {
        const std::size_t before = scanner.Rest().size();
        const std::optional<int> digits = scanner.Digits(1, 7);
        if (!digits)
            return std::nullopt;
        fraction = *digits;
        // Fills up to seven digits, one per tick: ".5" reads as 5 with one digit and becomes
        // 5'000'000.
        for (std::size_t count = before - scanner.Rest().size(); count < 7; ++count)
            fraction *= 10;
    }

    constexpr std::int64_t longest = std::numeric_limits<std::int64_t>::max();
    // At most 10'675'199 days pass, which keeps the unsigned sum below from wrapping.
    if (!scanner.IsAtEnd() || days > longest / TicksPerDay)
        return std::nullopt;
    const std::int64_t sinceMidnight = TimeSpan(*hours, *minutes, *seconds).Ticks() + fraction;
    const std::uint64_t size =
        static_cast<std::uint64_t>(days) * TicksPerDay + static_cast<std::uint64_t>(sinceMidnight);
    if (size > static_cast<std::uint64_t>(longest) + (isNegative ? 1 : 0))
        return std::nullopt;
    // Negated while unsigned, since a size of 2^63 has no positive signed form.
    return TimeSpan(static_cast<std::int64_t>(isNegative ? 0 - size : size));
}

}
