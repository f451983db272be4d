/*
 * Fills the places of a pattern by letting each value append itself to the text. FormatList reads
 * the pattern once and passes the form of each place to FormatArgument::Write, which goes by the
 * kind of the value: text is copied, numbers become DecimalDigits for AppendNumber, hex is made
 * here, and objects use their stored function. A refused form comes back as false with nothing
 * appended. The callers build on that: FormatList then copies the place as it is written, and
 * NumberText tries again without a form.
 */
#include "Engine/Text/Format.h"

#include "Engine/Text/NumberForm.h"

namespace Engine
{

namespace
{

bool AppendHex(std::string& text, std::uint64_t number, std::string_view form)
{
    std::size_t least = 1;
    const char* const end = form.data() + form.size();
    // After the letter come at most two digits, and they must be read to the very end. A bare X
    // leaves the least width at 1; X4 writes 255 as 00FF.
    if (form.size() > 3 || (form.size() > 1 && std::from_chars(form.data() + 1, end, least).ptr != end))
        return false;
    char digits[16];
    const char* const last = std::to_chars(digits, digits + sizeof(digits), number, 16).ptr;
    const auto count = static_cast<std::size_t>(last - digits);
    text.append(least > count ? least - count : 0, '0');
    for (const char* digit = digits; digit != last; ++digit)
        text += form[0] == 'X' && *digit >= 'a' ? static_cast<char>(*digit - 'a' + 'A') : *digit;
    return true;
}

template <class Number>
bool AppendReal(std::string& text, Number number, std::string_view form, const Culture& culture)
{
    // Infinities and NaN have no digits, so they get fixed words, whatever the form and the
    // culture.
    if (std::isfinite(number))
        return AppendNumber(text, DecimalDigits(number), form, culture);
    text += std::isnan(number) ? "NaN" : number < 0 ? "-Infinity" : "Infinity";
    return true;
}

template <class Number>
std::string Exact(Number number)
{
    // AppendNumber writes no minus before a zero. It is added here so that -0.0 reads back with
    // its sign.
    std::string text(number == 0 && std::signbit(number) ? "-" : "");
    AppendReal(text, number, {}, Culture::Invariant());
    return text;
}

}

void FormatArgument::SetName(std::string_view name)
{
    if (name.ends_with('_')) // a word that C++ has taken
        name.remove_suffix(1);
    m_Text = name;
}

bool FormatArgument::Write(std::string& text, std::string_view form, const Culture& culture) const
{
    switch (m_Kind)
    {
    case Kind::Text:
        text += m_Text;
        return true;
    case Kind::Enumeration:
        // With a form, or when no name is known, the value is written as a whole number instead.
        if (form.empty() && !m_Text.empty())
        {
            text += m_Text;
            return true;
        }
        [[fallthrough]];
    case Kind::Signed:
    case Kind::Unsigned: {
        const auto bits = static_cast<std::uint64_t>(m_Whole);
        // The mask keeps only the bytes of the value's own type. An 8-bit -1 is stored as 64 set
        // bits; shifting the mask by 56 leaves FF.
        if (form.starts_with('X') || form.starts_with('x'))
            return AppendHex(text, bits & (~std::uint64_t(0) >> (64 - 8 * m_Size)), form);
        const bool isNegative = m_Kind != Kind::Unsigned && m_Whole < 0;
        // Negated as unsigned, because the lowest 64-bit number has no positive counterpart in the
        // signed type.
        return AppendNumber(text, DecimalDigits(isNegative ? 0 - bits : bits, isNegative), form, culture);
    }
    case Kind::Float:
        // Back to float first, so that 0.1f gives the digits 0.1 and not the longer ones of its
        // double value.
        return AppendReal(text, static_cast<float>(m_Real), form, culture);
    case Kind::Double:
        return AppendReal(text, m_Real, form, culture);
    case Kind::Object:
        return m_Write(m_Object, text, form, culture);
    }
    return false;
}

std::string FormatList(const Culture& culture, std::string_view pattern, std::span<const FormatArgument> values)
{
    std::string text;
    const char* const end = pattern.data() + pattern.size();
    for (std::size_t i = 0; i < pattern.size(); ++i)
    {
        const char letter = pattern[i];
        if ((letter == '{' || letter == '}') && i + 1 < pattern.size() && pattern[i + 1] == letter)
            ++i;
        else if (letter == '{')
        {
            std::size_t index = 0;
            const auto [after, error] = std::from_chars(pattern.data() + i + 1, end, index);
            const auto place = static_cast<std::size_t>(after - pattern.data());
            const std::size_t close = pattern.find('}', place);
            // In "{0}" the closing brace follows the index at once; otherwise a colon must. If a
            // check fails, only the opening brace is copied below and the rest follows as plain
            // text, so "{9}" with two values stays "{9}".
            if (error == std::errc() && index < values.size() && close != std::string_view::npos &&
                (close == place || pattern[place] == ':'))
            {
                const std::string_view form = pattern.substr(place, close - place);
                if (values[index].Write(text, form.empty() ? form : form.substr(1), culture))
                {
                    i = close;
                    continue;
                }
            }
        }
        text += letter;
    }
    return text;
}

std::string NumberText(const FormatArgument& number, std::string_view form, const Culture& culture)
{
    std::string text;
    if (!number.Write(text, form, culture))
        number.Write(text, {}, culture);
    return text;
}

std::string ExactText(float number)
{
    return Exact(number);
}

std::string ExactText(double number)
{
    return Exact(number);
}

}
