#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine
{

struct Culture;

/// A number as its decimal digits, the form in which it is rounded and written: 0.d1d2d3… times ten to `Point`.
struct DecimalDigits
{
    DecimalDigits() = default;
    /// The digits with the last `scale` of them behind the point.
    DecimalDigits(std::uint64_t digits, bool isNegative, int scale = 0);
    /// The shortest digits that read back as the number, which is finite.
    explicit DecimalDigits(float number);
    explicit DecimalDigits(double number);

    bool IsZero() const { return Count == 0; }
    /// Halves go away from zero.
    void Round(int decimals);

    char Digits[20] = {}; // the first and last are not 0
    int Count = 0;
    int Point = 0;
    bool IsNegative = false;
};

/// Appends the number in a form that `NumberText` knows; an empty form writes all digits. False, and nothing appended,
/// when the form is faulty.
bool AppendNumber(std::string& text, DecimalDigits number, std::string_view form, const Culture& culture);

}
