#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine
{

struct Culture;

/// A number with exact decimal fractions, for prices and rates: 18 digits, all of which may stand behind the point.
/// Further ones are rounded, halves to even. What is too large and a division by zero throw std::overflow_error.
class Decimal
{
public:
    constexpr Decimal() = default;
    constexpr Decimal(int value) : m_Digits(value) {}
    constexpr Decimal(std::int64_t value) : m_Digits(value) {}
    /// The decimal that the number is written as: 0.1 gives one tenth.
    explicit Decimal(double value);
    explicit Decimal(float value);

    double ToDouble() const;
    /// Toward zero.
    std::int64_t ToWhole() const;
    /// Halves go to the even neighbour.
    Decimal RoundEven(int decimals = 0) const;

    bool operator==(const Decimal&) const = default;
    std::strong_ordering operator<=>(const Decimal& other) const;

    Decimal operator-() const;
    Decimal operator+(const Decimal& other) const;
    Decimal operator-(const Decimal& other) const { return *this + -other; }
    Decimal operator*(const Decimal& other) const;
    Decimal operator/(const Decimal& other) const;
    Decimal& operator+=(const Decimal& other) { return *this = *this + other; }
    Decimal& operator-=(const Decimal& other) { return *this = *this - other; }

    /// "-1234.5": for data.
    std::string Text() const;
    /// In a form that `NumberText` knows.
    std::string Text(std::string_view form, const Culture& culture) const;
    /// Digits with an optional sign, point and exponent.
    static std::optional<Decimal> Parse(std::string_view text);

private:
    __extension__ using Wide = __int128;

    /// None when the number is too large.
    static std::optional<Decimal> Fit(Wide digits, int scale);
    static Decimal Checked(const std::optional<Decimal>& result);

    std::int64_t m_Digits = 0;
    int m_Scale = 0; // digits behind the point; the last one is not 0
};

}
