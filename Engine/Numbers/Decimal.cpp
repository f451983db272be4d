/*
 * Calculates with whole digits and a count of decimal places. Sums, products, quotients and parsed
 * text are worked out in 128 bits and then pass through Fit, which rounds them into 64 bits or
 * reports that they are too large; Checked turns that report into an exception. Fit also strips
 * zeros at the end of the fraction, so equal numbers have equal fields, as the default == needs.
 */
#include "Engine/Numbers/Decimal.h"

#include "Engine/Text/Format.h"
#include "Engine/Text/NumberForm.h"
#include "Engine/Text/Scanner.h"

namespace Engine
{

namespace
{

__extension__ using Wide = __int128;

constexpr int MostDecimals = 18;
constexpr Wide WidestNumber = ~(Wide(1) << 127);

// The power may be 38 at most: 10^38 is the last one that 128 bits with a sign can hold.
Wide PowerOfTen(int power)
{
    Wide result = 1;
    while (power-- > 0)
        result *= 10;
    return result;
}

Wide Size(Wide number)
{
    return number < 0 ? -number : number;
}

/// Halves go to the even neighbour.
Wide Divide(Wide number, Wide divisor)
{
    const Wide whole = number / divisor;
    const Wide rest = Size(number % divisor);
    // Comparing the rest with what is missing avoids doubling it, which could overflow. 5 / 2
    // leaves 1 and misses 1, so it stays at the even 2, while 7 / 2 goes from 3 to 4.
    const Wide missing = Size(divisor) - rest;
    if (rest < missing || (rest == missing && whole % 2 == 0))
        return whole;
    // The sign comes from the operands, as `whole` may be 0: -3 / 4 must become -1.
    return (number < 0) == (divisor < 0) ? whole + 1 : whole - 1;
}

}

std::optional<Decimal> Decimal::Fit(Wide digits, int scale)
{
    constexpr Wide limit = std::numeric_limits<std::int64_t>::max();
    // A negative scale stands for zeros before the point: 15 with scale -2 becomes 1500 with scale
    // 0. The check comes before each step, so the product stays within 128 bits.
    for (; scale < 0 && digits != 0; ++scale)
    {
        if (Size(digits) > limit)
            return std::nullopt;
        digits *= 10;
    }

    int dropped = std::max(0, scale - MostDecimals);
    // With more than 38 places to drop, even the widest number is below half a unit and rounds to
    // 0.
    if (dropped > 38 || digits == 0)
        return Decimal();
    Wide unit = PowerOfTen(dropped);
    // Gives up further decimals until the digits fit. The quotient must stay below the limit, so
    // that rounding up by one still fits; when no decimals are left to drop, the number is too
    // large.
    for (; Size(digits) / unit >= limit; unit *= 10)
        if (++dropped > scale)
            return std::nullopt;

    Decimal result;
    result.m_Digits = static_cast<std::int64_t>(Divide(digits, unit));
    result.m_Scale = scale - dropped;
    for (; result.m_Scale > 0 && result.m_Digits % 10 == 0; --result.m_Scale)
        result.m_Digits /= 10;
    return result;
}

Decimal Decimal::Checked(const std::optional<Decimal>& result)
{
    if (!result)
        throw std::overflow_error("The number is too large for a decimal");
    return *result;
}

// The way through text is what makes 0.1 exactly one tenth. Infinity and NaN are not digits, so
// Parse refuses them and this throws.
Decimal::Decimal(double value) : Decimal(Checked(Parse(ExactText(value)))) {}

Decimal::Decimal(float value) : Decimal(Checked(Parse(ExactText(value)))) {}

double Decimal::ToDouble() const
{
    return static_cast<double>(m_Digits) / static_cast<double>(PowerOfTen(m_Scale));
}

std::int64_t Decimal::ToWhole() const
{
    return static_cast<std::int64_t>(m_Digits / PowerOfTen(m_Scale));
}

// 2.5 gives 2 and 3.5 gives 4. A negative count of decimals is taken as 0.
Decimal Decimal::RoundEven(int decimals) const
{
    decimals = std::max(decimals, 0);
    return m_Scale <= decimals ? *this : Checked(Fit(Divide(m_Digits, PowerOfTen(m_Scale - decimals)), decimals));
}

std::strong_ordering Decimal::operator<=>(const Decimal& other) const
{
    // Brings both to a common scale: 1.5 against 1.45 compares 15 * 100 with 145 * 10. With at
    // most 18 decimals the products fit into 128 bits.
    return m_Digits * PowerOfTen(other.m_Scale) <=> other.m_Digits * PowerOfTen(m_Scale);
}

Decimal Decimal::operator-() const
{
    // Widened first, because the lowest 64-bit number has no positive counterpart in 64 bits.
    return Checked(Fit(-Wide(m_Digits), m_Scale));
}

Decimal Decimal::operator+(const Decimal& other) const
{
    const int scale = std::max(m_Scale, other.m_Scale);
    return Checked(
        Fit(m_Digits * PowerOfTen(scale - m_Scale) + other.m_Digits * PowerOfTen(scale - other.m_Scale), scale));
}

Decimal Decimal::operator*(const Decimal& other) const
{
    return Checked(Fit(Wide(m_Digits) * other.m_Digits, m_Scale + other.m_Scale));
}

Decimal Decimal::operator/(const Decimal& other) const
{
    if (other.m_Digits == 0)
        throw std::overflow_error("A decimal was divided by zero");
    // Zero has to leave here, since the loop below would never end for it.
    if (m_Digits == 0)
        return {};
    Wide digits = m_Digits;
    int scale = m_Scale - other.m_Scale;
    // Widens the dividend as far as it goes, to keep many places of the quotient: 1 / 3 becomes
    // 10^38 / 3 with scale 38, which Fit cuts to 18 threes.
    for (; Size(digits) <= WidestNumber / 10; ++scale)
        digits *= 10;
    return Checked(Fit(Divide(digits, other.m_Digits), scale));
}

std::string Decimal::Text() const
{
    return Text({}, Culture::Invariant());
}

std::string Decimal::Text(std::string_view form, const Culture& culture) const
{
    const auto size = static_cast<std::uint64_t>(Size(m_Digits));
    std::string text;
    const DecimalDigits digits(size, m_Digits < 0, m_Scale);
    // A form that is refused falls back to the plain one.
    if (!AppendNumber(text, digits, form, culture))
        AppendNumber(text, digits, {}, culture);
    return text;
}

std::optional<Decimal> Decimal::Parse(std::string_view text)
{
    const bool isNegative = text.starts_with('-');
    if (isNegative || text.starts_with('+'))
        text.remove_prefix(1);

    Wide digits = 0;
    int scale = 0;
    bool hasDigits = false;
    bool hasPoint = false;
    std::size_t place = 0;
    for (; place < text.size() && text[place] != 'e' && text[place] != 'E'; ++place)
    {
        const char letter = text[place];
        if (letter == '.' && !hasPoint)
        {
            hasPoint = true;
            continue;
        }
        if (letter < '0' || letter > '9')
            return std::nullopt;
        hasDigits = true;
        // Digits that cannot matter any more only keep the point in its place.
        const bool fits = digits < WidestNumber / 100;
        if (fits)
            digits = digits * 10 + (letter - '0');
        // A digit left out before the point makes the number ten times larger, so the scale falls
        // by one; behind the point it changes nothing. "12.5" ends as 125 with scale 1.
        scale += (hasPoint ? 1 : 0) - (fits ? 0 : 1);
    }
    if (!hasDigits)
        return std::nullopt;

    if (place < text.size())
    {
        Scanner power(text.substr(place + 1));
        const bool isSmall = power.Take('-');
        if (!isSmall)
            power.Take('+');
        const std::optional<int> exponent = power.Digits(1, 4);
        if (!exponent || !power.IsAtEnd())
            return std::nullopt;
        // "1.5e3" is 15 with scale 1 - 3 = -2, which Fit turns into 1500.
        scale += isSmall ? *exponent : -*exponent;
    }
    return Fit(isNegative ? -digits : digits, scale);
}

}
