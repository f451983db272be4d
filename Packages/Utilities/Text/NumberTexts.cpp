/*
 * Turns numbers into display texts and reads numbers, prices and currency marks back out of texts.
 * `FormatNumberToShortString` and `ToLargeNumberString` choose a scale by size and leave the
 * writing to `Engine::NumberText`; the readers filter characters through `IsPlainDigit` or
 * `Without`. Nothing is kept between calls, so their order is free.
 */
#include "Packages/Utilities/Text/NumberTexts.h"

#include "Engine/Text/Format.h"
#include "Engine/Text/Unicode.h"

namespace Orlamet
{

namespace
{

bool IsPlainDigit(char letter)
{
    return letter >= '0' && letter <= '9';
}

template <class Number>
Number NumberIn(std::string_view text)
{
    std::string digits;
    // Signs and points go as well, so "-5" gives 5.
    std::ranges::copy_if(text, std::back_inserter(digits), IsPlainDigit);
    Number number = 0;
    const auto result = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    // Without digits, or with a value too large for the type, `from_chars` reports an error and
    // the result is 0.
    return result.ec == std::errc() ? number : 0;
}

std::string Without(std::string_view letters, std::string_view text)
{
    std::string rest(text);
    std::erase_if(rest, [letters](char letter) { return letters.find(letter) != letters.npos; });
    return rest;
}

}

std::string AddOrdinal(int number)
{
    const std::string text = std::to_string(number);
    if (number < 1)
        return text;
    // 11 to 13 take "th" in every hundred: 112 leaves 12, so `last` becomes 0, while 122 leaves 22
    // and ends in "nd".
    const int teens = number % 100;
    const int last = teens >= 11 && teens <= 13 ? 0 : number % 10;
    return text + (last == 1 ? "st" : last == 2 ? "nd" : last == 3 ? "rd" : "th");
}

std::string FormatNumberToShortString(double value)
{
    // The largest limit is tested first. Negative values pass none of them and are written in full
    // with groups.
    const char* form = value >= 1e9 ? "0,,,.#B" : value >= 1e6 ? "0,,.#M" : value >= 1e3 ? "0,.#K" : "#,##0";
    return Engine::NumberText(value, form, Engine::Culture::Invariant());
}

std::string ToLargeNumberString(double number, int decimalSize)
{
    // NaN and infinity must leave here, since their logarithm has no int to be cast to.
    if (std::abs(number) < 10'000.0 || !std::isfinite(number))
        return Engine::NumberText(number, "F0", Engine::Culture::Invariant());
    // 12,345 has a logarithm of about 4.09, so 4 / 3 picks mark 1, "k", and the division leaves
    // 12.345.
    const int thousands = static_cast<int>(std::log10(std::abs(number))) / 3;
    constexpr std::string_view Marks[] = {"", "k", "M", "B", "T"};
    const std::string_view mark = thousands < 5 ? Marks[thousands] : "";
    return Engine::NumberText(number / std::pow(1000.0, thousands), "N" + std::to_string(decimalSize)).append(mark);
}

std::string WhiteSpaceFormat(double number)
{
    // The invariant culture groups with commas, which the replacement below relies on.
    std::string text = Engine::NumberText(number, "#,##0", Engine::Culture::Invariant());
    std::ranges::replace(text, ',', ' ');
    return text;
}

std::string AsText(const glm::ivec2& range, std::string_view separator)
{
    // The pattern brings the spaces, so the separator comes without them.
    return range.x == range.y ? std::to_string(range.x) : Engine::Format("{0} {1} {2}", range.x, separator, range.y);
}

int ExtractNumber(std::string_view text)
{
    return NumberIn<int>(text);
}

std::int64_t ExtractBigNumber(std::string_view text)
{
    return NumberIn<std::int64_t>(text);
}

float ExtractDecimalNumber(std::string_view text)
{
    return NumberIn<float>(text);
}

std::string GetPriceStringFromMarketPriceAndCurrency(std::string_view text)
{
    std::string price(text);
    std::erase_if(price, [](char letter) { return !IsPlainDigit(letter) && letter != ',' && letter != '.'; });
    return price;
}

std::string GetCurrencySymbol(std::string_view text)
{
    // The removed characters are all ASCII, so a symbol of several UTF-8 bytes stays whole.
    return Without(" ,.0123456789", text);
}

bool IsCurrencyLeading(std::string_view text)
{
    // Digits stay in, so the first letter left tells the side: "$ 4.99" becomes "$499", "4,99 €"
    // becomes "499€".
    const std::string rest = Without(" ,.", text);
    std::size_t position = 0;
    return !rest.empty() && !Engine::IsDigit(Engine::NextLetter(rest, position));
}

}
