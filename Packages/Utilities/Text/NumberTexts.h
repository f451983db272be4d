#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include <glm/vec2.hpp>

namespace Orlamet
{

/// "1st", "2nd", "11th"; numbers below 1 stand alone.
std::string AddOrdinal(int number);

/// "999", "1.5K", "2M", "3.1B", the same in every culture.
std::string FormatNumberToShortString(double value);
/// "9999", "12.3k", "2.5M", "1.0B", "7.2T" as the device's culture writes it.
std::string ToLargeNumberString(double number, int decimalSize = 1);
/// Groups of three digits with spaces between: "1 234 567".
std::string WhiteSpaceFormat(double number);

/// "3 - 7", or "3" when both ends are equal.
std::string AsText(const glm::ivec2& range, std::string_view separator);

// All digits of a text as one number: "lvl12a3" gives 123. 0 when there are none or the number is too large.
int ExtractNumber(std::string_view text);
std::int64_t ExtractBigNumber(std::string_view text);
/// A point is no digit: "2.5" gives 25.
float ExtractDecimalNumber(std::string_view text);

// What a store's price text is made of.

/// Digits, commas and points.
std::string GetPriceStringFromMarketPriceAndCurrency(std::string_view text);
/// What is left without digits, commas, points and spaces.
std::string GetCurrencySymbol(std::string_view text);
/// Whether the text begins with something other than the number.
bool IsCurrencyLeading(std::string_view text);

}
