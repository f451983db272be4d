/*
 * Keeps a moment as ticks since the start of year 1 and converts it to calendar parts, time zones
 * and text. The constructors guard the range, so arithmetic that leaves the years 1 to 9999
 * throws, while parsing checks first and returns nothing. Writing and reading by form share
 * ForEachMark, which splits a form into marks and plain letters. Whether a value is local or
 * universal is not stored; the caller must know.
 */
#include "Engine/Time/DateTime.h"

#include <ctime>

#include "Engine/Text/Culture.h"
#include "Engine/Text/Scanner.h"
#include "Engine/Text/Unicode.h"

namespace Engine
{

namespace
{

using std::chrono::year_month_day;

constexpr std::int64_t UnixStart = 719'162 * TimeSpan::TicksPerDay; // 1970-01-01

// Empty as long as nobody has set a clock; UtcNow then asks the system.
std::function<DateTime()>& Clock()
{
    static std::function<DateTime()> clock;
    return clock;
}

year_month_day CalendarDay(std::int64_t ticks)
{
    // The time of day is taken off before dividing, because division rounds toward zero. Noon of
    // 1969-12-31 is half a day before the start and would otherwise give day 0 instead of -1.
    const auto days = static_cast<int>((ticks - UnixStart - ticks % TimeSpan::TicksPerDay) / TimeSpan::TicksPerDay);
    return std::chrono::sys_days(std::chrono::days(days));
}

std::int64_t TicksOf(const year_month_day& day)
{
    return UnixStart + std::chrono::sys_days(day).time_since_epoch().count() * TimeSpan::TicksPerDay;
}

bool IsDate(int year, int month, int day)
{
    // The month is checked before DaysInMonth is asked about it.
    return year >= 1 && year <= 9999 && month >= 1 && month <= 12 && day >= 1 &&
           day <= DateTime::DaysInMonth(year, month);
}

bool IsTime(int hour, int minute, int second)
{
    const auto isWithin = [](int part, int limit) { return part >= 0 && part < limit; };
    return isWithin(hour, 24) && isWithin(minute, 60) && isWithin(second, 60);
}

/// At the ends of the calendar a time zone must not lead out of it.
DateTime Moved(DateTime time, long seconds)
{
    return DateTime(std::clamp<std::int64_t>(time.Ticks() + seconds * TimeSpan::TicksPerSecond, 0, DateTime::LastTick));
}

/// Hands out a form's marks with the number of their letters, and the plain letters between with 0.
template <class Visit>
void ForEachMark(std::string_view form, const Visit& visit)
{
    constexpr std::string_view marks = "dMyhHmsft";
    char quote = 0;
    for (std::size_t i = 0; i < form.size(); ++i)
    {
        const char letter = form[i];
        // Within quotes the other kind of quote is a plain letter, and so is a backslash. The
        // quotes themselves are not handed out.
        if (quote != 0 ? letter == quote : letter == '\'' || letter == '"')
            quote = quote != 0 ? 0 : letter;
        else if (quote == 0 && letter == '\\' && i + 1 < form.size())
            visit(form[++i], 0);
        else if (quote != 0 || marks.find(letter) == std::string_view::npos)
            visit(letter, 0);
        else
        {
            // A run of the same mark is handed out once: "h 'h' tt" gives h with 1, a space, a
            // plain h, a space, and t with 2. The index stops one short because the loop adds one.
            const std::size_t end = std::min(form.find_first_not_of(letter, i), form.size());
            visit(letter, static_cast<int>(end - i));
            i = end - 1;
        }
    }
}

void AppendPadded(std::string& text, int number, int digits)
{
    const std::string plain = std::to_string(number);
    // A number longer than asked for is not cut; the maximum keeps the subtraction from going
    // below zero. 5 with two digits gives "05", 2024 with three gives "2024".
    text.append(std::max<std::size_t>(static_cast<std::size_t>(digits), plain.size()) - plain.size(), '0');
    text += plain;
}

void AppendName(std::string& text, std::string_view name, int letters)
{
    // Cuts after three letters, not bytes, so that no letter is torn apart.
    text += letters > 3 ? std::string(name) : FromLetters(ToLetters(name).substr(0, 3));
}

std::string ShortDateTime(const Culture& culture, std::string_view time)
{
    return std::string(culture.ShortDate) + " " + std::string(time);
}

// The text must fit the form from beginning to end. Parts that the form does not name keep their
// first values, so a form of a date alone gives midnight. After a misfit the walk goes on, but the
// result stays empty.
std::optional<DateTime> ParseForm(std::string_view text, std::string_view form)
{
    Scanner scanner(text);
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    bool isRight = true;
    bool isAfternoon = false;
    bool isHalfDay = false;
    const auto read = [&](int& number, std::size_t least, std::size_t most) {
        const std::optional<int> digits = scanner.Digits(least, most);
        isRight &= digits.has_value();
        number = digits.value_or(number);
    };
    ForEachMark(form, [&](char mark, int count) {
        if (count == 0)
            isRight &= scanner.Take(mark);
        else if (mark == 'y')
            read(year, 4, 4);
        else if (mark == 'M')
            read(month, 1, 2);
        else if (mark == 'd')
            read(day, 1, 2);
        else if (mark == 'h' || mark == 'H')
            read(hour, 1, 2);
        else if (mark == 'm')
            read(minute, 1, 2);
        else if (mark == 's')
            read(second, 1, 2);
        else if (mark == 't')
        {
            isHalfDay = true;
            isAfternoon = scanner.Take("PM");
            isRight &= isAfternoon || scanner.Take("AM");
        }
    });
    if (isHalfDay)
    {
        // 12 AM becomes 0, 12 PM stays 12 and 3 PM becomes 15. The check must come first, since
        // the remainder would hide an hour such as 13.
        isRight &= hour >= 1 && hour <= 12;
        hour = hour % 12 + (isAfternoon ? 12 : 0);
    }
    // The constructor throws on the same values, so they are sorted out before it is called.
    if (!isRight || !scanner.IsAtEnd() || !IsDate(year, month, day) || !IsTime(hour, minute, second))
        return std::nullopt;
    return DateTime(year, month, day, hour, minute, second);
}

}

DateTime::DateTime(std::int64_t ticks) : m_Ticks(ticks)
{
    if (ticks < 0 || ticks > LastTick)
        throw std::out_of_range("The date leaves the years 1 to 9999");
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, int millisecond)
{
    if (!IsDate(year, month, day) || !IsTime(hour, minute, second) || millisecond < 0 || millisecond > 999)
        throw std::out_of_range("There is no such date or time of day");
    m_Ticks = TicksOf(std::chrono::year(year) / month / day) + TimeSpan(0, hour, minute, second, millisecond).Ticks();
}

DateTime DateTime::UtcNow()
{
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;
    // A wrong clock leaves room for all that was and is still to come.
    static const DateTime s_First(1900, 1, 1);
    static const DateTime s_Last(9000, 1, 1);
    const auto sinceUnixStart = std::chrono::system_clock::now().time_since_epoch();
    const auto& clock = Clock();
    // A clock given to SetClock is held to the same limits as the system's.
    return std::clamp(clock ? clock() : DateTime(UnixStart + std::chrono::duration_cast<Ticks>(sinceUnixStart).count()),
                      s_First, s_Last);
}

void DateTime::SetClock(std::function<DateTime()> clock)
{
    Clock() = std::move(clock);
}

DateTime DateTime::FromUnixSeconds(double seconds)
{
    return DateTime(UnixStart) + TimeSpan::FromSeconds(seconds);
}

double DateTime::UnixSeconds() const
{
    return TimeSpan(m_Ticks - UnixStart).TotalSeconds();
}

DateTime DateTime::ToLocal() const
{
    // Rounds down also before 1970: half a second before the start belongs to second -1, not 0.
    // The fraction is not lost, as the offset is added to the original ticks.
    const auto seconds = static_cast<std::time_t>(std::floor(UnixSeconds()));
    std::tm local = {};
    localtime_r(&seconds, &local);
    return Moved(*this, local.tm_gmtoff);
}

DateTime DateTime::ToUniversal() const
{
    std::tm local = {};
    // The C structure counts years from 1900 and months from 0.
    local.tm_year = Year() - 1900;
    local.tm_mon = Month() - 1;
    local.tm_mday = Day();
    local.tm_hour = Hour();
    local.tm_min = Minute();
    local.tm_sec = Second();
    local.tm_isdst = -1; // the zone knows
    const std::int64_t found = std::mktime(&local);
    // How far local time is ahead, found by reading the local clock as if it were universal. If
    // clocks leap from 2:00 (one hour ahead) to 3:00 (two hours ahead), 2:30 does not exist;
    // taking the smaller offset gives 1:30 universal, which is 3:30 local.
    const std::int64_t ahead = m_Ticks / TimeSpan::TicksPerSecond - UnixStart / TimeSpan::TicksPerSecond - found;
    // Where the clocks leap over this time, the two lead to either side of the leap. The later one counts.
    return Moved(*this, -std::min(ahead, std::int64_t{local.tm_gmtoff}));
}

int DateTime::Year() const
{
    return static_cast<int>(CalendarDay(m_Ticks).year());
}

int DateTime::Month() const
{
    return static_cast<int>(static_cast<unsigned>(CalendarDay(m_Ticks).month()));
}

int DateTime::Day() const
{
    return static_cast<int>(static_cast<unsigned>(CalendarDay(m_Ticks).day()));
}

int DateTime::DayOfYear() const
{
    // 1 January is day 1.
    return (*this - DateTime(Year(), 1, 1)).Days() + 1;
}

int DateTime::IsoWeek() const
{
    // A week belongs to the year of its Thursday. Friday 2021-01-01 is four days after Monday, so
    // its Thursday is 2020-12-31, day 366, and the week is 365 / 7 + 1 = 53.
    const int sinceMonday = (static_cast<int>(DayOfWeek()) + 6) % 7;
    const DateTime thursday = *this + TimeSpan((3 - sinceMonday) * TimeSpan::TicksPerDay);
    return (thursday.DayOfYear() - 1) / 7 + 1;
}

DateTime DateTime::AddMonths(int months) const
{
    constexpr int enoughToLeave = 9999 * 12;
    year_month_day day = CalendarDay(m_Ticks);
    // The limit keeps the year within what the calendar types can count, yet still lets a huge
    // step leave the range and throw.
    day += std::chrono::months(std::clamp(months, -enoughToLeave, enoughToLeave));
    // The day is kept even if the new month is too short for it: 31 January plus one month falls
    // on the last of February.
    if (!day.ok())
        day = day.year() / day.month() / std::chrono::last;
    return DateTime(TicksOf(day) + TimeOfDay().Ticks());
}

DateTime DateTime::AddYears(int years) const
{
    // Limited before multiplying, which could overflow otherwise.
    return AddMonths(std::clamp(years, -9999, 9999) * 12);
}

int DateTime::DaysInMonth(int year, int month)
{
    const auto last = std::chrono::year(year) / month / std::chrono::last;
    return static_cast<int>(static_cast<unsigned>(last.day()));
}

DateTime DateTime::operator+(TimeSpan span) const
{
    std::int64_t ticks = 0;
    // An overflow is passed on as -1, which the constructor refuses like other values out of
    // range.
    return DateTime(__builtin_add_overflow(m_Ticks, span.Ticks(), &ticks) ? -1 : ticks);
}

DateTime DateTime::operator-(TimeSpan span) const
{
    std::int64_t ticks = 0;
    // Refuses an overflow in the same way as the sum.
    return DateTime(__builtin_sub_overflow(m_Ticks, span.Ticks(), &ticks) ? -1 : ticks);
}

std::string DateTime::Text() const
{
    // The fraction is written just when there is one.
    const bool isWholeSecond = m_Ticks % TimeSpan::TicksPerSecond == 0;
    return Text(isWholeSecond ? "yyyy-MM-ddTHH:mm:ss" : "yyyy-MM-ddTHH:mm:ss.fffffff", Culture::Invariant());
}

std::string DateTime::Text(std::string_view form) const
{
    return Text(form, Culture::Device());
}

std::string DateTime::Text(std::string_view form, const Culture& culture) const
{
    // One letter can name a whole form of the culture, and an empty form means "G". A single
    // letter without a case here goes on as an ordinary form.
    if (form.size() < 2)
        switch (form.empty() ? 'G' : form[0])
        {
        case 'd':
            return Text(culture.ShortDate, culture);
        case 'D':
            return Text(culture.LongDate, culture);
        case 't':
            return Text(culture.ShortTime, culture);
        case 'T':
            return Text(culture.LongTime, culture);
        case 'g':
            return Text(ShortDateTime(culture, culture.ShortTime), culture);
        case 'G':
            return Text(ShortDateTime(culture, culture.LongTime), culture);
        case 'U':
            return ToUniversal().Text(std::string(culture.LongDate) + " " + std::string(culture.LongTime), culture);
        }

    std::string text;
    ForEachMark(form, [&](char mark, int count) {
        // More than two letters do not widen a number; three or more ask for the name of a day or
        // month, or the full year. For the twelve-hour clock, hour 0 gives 12 and hour 13 gives 1.
        const int digits = std::min(count, 2);
        if (count == 0)
            text += mark;
        else if (mark == 'd' && count > 2)
            AppendName(text, culture.Days[static_cast<std::size_t>(DayOfWeek())], count);
        else if (mark == 'd')
            AppendPadded(text, Day(), digits);
        else if (mark == 'M' && count > 2)
            AppendName(text, culture.Months[static_cast<std::size_t>(Month() - 1)], count);
        else if (mark == 'M')
            AppendPadded(text, Month(), digits);
        else if (mark == 'y')
            AppendPadded(text, count > 2 ? Year() : Year() % 100, count);
        else if (mark == 'h')
            AppendPadded(text, (Hour() + 11) % 12 + 1, digits);
        else if (mark == 'H')
            AppendPadded(text, Hour(), digits);
        else if (mark == 'm')
            AppendPadded(text, Minute(), digits);
        else if (mark == 's')
            AppendPadded(text, Second(), digits);
        else if (mark == 't')
            text += std::string_view(Hour() < 12 ? "AM" : "PM").substr(0, static_cast<std::size_t>(digits));
        else
        {
            std::string fraction;
            // Padded to seven digits first, so that leading zeros survive; then cut, not rounded:
            // "fff" makes 123 of .1239999.
            AppendPadded(fraction, static_cast<int>(m_Ticks % TimeSpan::TicksPerSecond), 7);
            text += fraction.substr(0, static_cast<std::size_t>(count));
        }
    });
    return text;
}

std::optional<DateTime> DateTime::Parse(std::string_view text)
{
    // Without "T" or a space the whole text is the date.
    const std::string_view day = text.substr(0, text.find_first_of("T "));
    const std::optional<DateTime> date = ParseForm(day, "yyyy-MM-dd");
    if (!date || day.size() == text.size())
        return date;

    std::string_view time = text.substr(day.size() + 1);
    // In "2024-05-01T12:30+02:00" the time is "12:30" and the zone "+02:00", which gives 10:30
    // universal. Without a zone the time is taken as it stands.
    std::string_view zone = time.substr(std::min(time.find_first_of("Z+-"), time.size()));
    time.remove_suffix(zone.size());
    const std::optional<TimeSpan> sinceMidnight = TimeSpan::Parse(time);
    // A time without a colon is refused too, as the place of what is not found is larger than 2.
    if (!sinceMidnight || time.find(':') > 2) // days are no part of a time of day
        return std::nullopt;
    if (zone.empty() || zone == "Z")
        return *date + *sinceMidnight;

    const std::optional<TimeSpan> ahead = TimeSpan::Parse(zone.substr(1));
    if (!ahead || ahead->Days() > 0)
        return std::nullopt;
    // Reckoned in plain ticks, because a zone can push a time at the edge of the calendar outside,
    // and that must give nothing instead of an exception.
    const std::int64_t ticks = (*date + *sinceMidnight).Ticks() - (zone[0] == '+' ? *ahead : -*ahead).Ticks();
    return ticks < 0 || ticks > LastTick ? std::nullopt : std::optional(DateTime(ticks));
}

std::optional<DateTime> DateTime::Parse(std::string_view text, const Culture& culture)
{
    // The form that is the same everywhere goes first; then the culture's short date, alone or
    // with a time, and the first full match wins.
    if (const std::optional<DateTime> plain = Parse(text))
        return plain;
    for (const std::string& form : {std::string(culture.ShortDate), ShortDateTime(culture, culture.ShortTime),
                                    ShortDateTime(culture, culture.LongTime)})
        if (const std::optional<DateTime> time = ParseForm(text, form))
            return time;
    return std::nullopt;
}

}
