/*
 * Writes numbers from their decimal digits, either in a standard form, a letter with up to two
 * digits, or by a pattern of places. AppendNumber tells the two apart and rounds for the standard
 * forms, while Pattern reads its form twice, first to count the places and then to write. Both
 * ways end in AppendDigits, which fills up with zeros and sets the culture's marks. The sign is
 * decided after rounding, so that -0.001 with two decimals becomes 0.00 without a minus.
 */
#include "Engine/Text/NumberForm.h"

#include "Engine/Text/Culture.h"

namespace Engine
{

namespace
{

constexpr int GroupSize = 3;

template <class Number>
DecimalDigits FromReal(Number number)
{
    // 1234.5 is printed as 1.2345e+03: the digits are 12345, and the power 3 becomes Point 4, as
    // the point is counted from before the first digit. Zero loses its only digit below and ends
    // with a Count of 0.
    char text[32];
    const char* const end = std::to_chars(text, text + sizeof(text), number, std::chars_format::scientific).ptr;
    const char* const power = std::find<const char*>(text, end, 'e');

    DecimalDigits result;
    result.IsNegative = std::signbit(number);
    for (const char* place = text; place != power; ++place)
        if (*place >= '0' && *place <= '9')
            result.Digits[result.Count++] = *place;
    while (result.Count > 0 && result.Digits[result.Count - 1] == '0')
        --result.Count;
    // from_chars reads a minus but refuses a plus, so the plus is stepped over.
    std::from_chars(power + (power[1] == '+' ? 2 : 1), end, result.Point);
    ++result.Point;
    return result;
}

/// Whole digits, with at least so many of them, then so many decimals. No sign.
void AppendDigits(std::string& text, const DecimalDigits& number, int leastWhole, int decimals, bool hasGroups,
                  const Culture& culture)
{
    // Places before the first and after the last digit read as 0. This does all the padding: 5
    // with a Point of -2 and three decimals gives 0.005.
    const auto digitAt = [&number](int index) {
        return index >= 0 && index < number.Count ? number.Digits[index] : '0';
    };
    const int whole = std::max(number.IsZero() ? 0 : number.Point, leastWhole);
    for (int left = whole; left > 0; --left)
    {
        text += digitAt(number.Point - left);
        // A mark follows when the digits still to come are a multiple of three: in 1234567 after
        // the 1, with 7 left, and after the 4, with 4 left.
        if (hasGroups && left > 1 && left % GroupSize == 1)
            text += culture.GroupMark;
    }
    if (decimals > 0)
        text += culture.DecimalMark;
    for (int i = 0; i < decimals; ++i)
        text += digitAt(number.Point + i);
}

void AppendShortest(std::string& text, const DecimalDigits& number, const Culture& culture)
{
    constexpr int mostZeros = 5;
    constexpr int mostWhole = 20;
    if (number.IsNegative && !number.IsZero())
        text += '-';
    // 0.00001 has Point -4 and is written out, while 0.000001 has -5 and becomes 1E-06. Twenty
    // whole digits are enough for every 64-bit integer, so those never get an exponent.
    if (number.IsZero() || (number.Point > -mostZeros && number.Point <= mostWhole))
        return AppendDigits(text, number, 1, std::max(0, number.Count - number.Point), false, culture);

    DecimalDigits factor = number;
    factor.Point = 1;
    AppendDigits(text, factor, 1, number.Count - 1, false, culture);
    const int power = number.Point - 1;
    text += power < 0 ? "E-" : "E+";
    if (std::abs(power) < 10)
        text += '0';
    text += std::to_string(std::abs(power));
}

/// A pattern of 0, # and marks, with any other text around and between them.
class Pattern
{
public:
    explicit Pattern(std::string_view form) : m_Form(form)
    {
        int commas = 0; // since the last digit: they scale when no further digit comes before the point
        ForEach([&](char letter, bool isMark) {
            if (!isMark)
                return;
            if (letter == '0' || letter == '#')
            {
                // A comma with a whole place after it asks for groups, as in "#,##0". One with
                // none after it scales: "0,.#K" writes 12345 as 12.3K.
                m_HasGroups |= commas > 0 && !m_HasPoint;
                if (!m_HasPoint)
                {
                    commas = 0;
                    ++m_Whole;
                    // From the first 0 on, every whole place must be filled, even one marked #.
                    m_LeastWhole += letter == '0' || m_LeastWhole > 0 ? 1 : 0;
                }
                else
                {
                    ++m_Decimals;
                    // The last 0 decides, so places marked # before it are filled too.
                    if (letter == '0')
                        m_LeastDecimals = m_Decimals;
                }
            }
            else if (letter == '.')
                m_HasPoint = true;
            else if (letter == ',' && !m_HasPoint && m_Whole > 0)
                ++commas;
            else if (letter == '%')
                m_Shift += 2;
        });
        m_Shift -= commas * GroupSize;
    }

    void Append(std::string& text, DecimalDigits number, const Culture& culture) const
    {
        // The shift comes before rounding, as the places count in the scaled number: 0.256 in "0%"
        // is first 25.6 and then 26.
        number.Point += m_Shift;
        number.Round(m_Decimals);
        if (number.IsNegative && !number.IsZero())
            text += '-';

        // All digits of a side go where its first place stands: only text inside a number could tell the difference.
        const int decimals =
            std::clamp(number.Count - number.Point, m_LeastDecimals, std::max(m_LeastDecimals, m_Decimals));
        bool isWritten = false;
        ForEach([&](char letter, bool isMark) {
            if (!isMark || letter == '%')
                text += letter;
            else if (letter != ',' && !isWritten)
            {
                isWritten = true;
                // A number rounded to zero keeps its old Point, so its count of decimals means
                // nothing. Without this case 0.001 in "0.##" would become 0.00 instead of 0.
                AppendDigits(text, number, m_LeastWhole, number.IsZero() ? m_LeastDecimals : decimals, m_HasGroups,
                             culture);
            }
        });
    }

private:
    /// Hands out the letters without quotes and backslashes, and whether each is a mark or plain text.
    template <class Visit>
    void ForEach(const Visit& visit) const
    {
        char quote = 0;
        for (std::size_t i = 0; i < m_Form.size(); ++i)
        {
            const char letter = m_Form[i];
            // Inside quotes the other kind of quote is plain text. A quote that is never closed
            // runs to the end of the form.
            if (quote != 0 || letter == '\'' || letter == '"')
            {
                if (quote == 0)
                    quote = letter;
                else if (letter == quote)
                    quote = 0;
                else
                    visit(letter, false);
            }
            else if (letter == '\\' && i + 1 < m_Form.size())
                visit(m_Form[++i], false);
            else
                visit(letter, std::string_view("0#.,%").find(letter) != std::string_view::npos);
        }
    }

    std::string_view m_Form;
    int m_Whole = 0;
    int m_LeastWhole = 0;
    int m_Decimals = 0;
    int m_LeastDecimals = 0;
    int m_Shift = 0;
    bool m_HasPoint = false;
    bool m_HasGroups = false;
};

}

DecimalDigits::DecimalDigits(std::uint64_t digits, bool isNegative, int scale) : IsNegative(isNegative)
{
    // Zero has no digit that would stop the loop below, so it keeps a Count of 0.
    if (digits == 0)
        return;
    Count = static_cast<int>(std::to_chars(Digits, Digits + sizeof(Digits), digits).ptr - Digits);
    // Taken before the zeros are cut, which leaves the value alone: 1250 with scale 2 has Point 2
    // and becomes the digits 125, which is 12.5.
    Point = Count - scale;
    while (Digits[Count - 1] == '0')
        --Count;
}

DecimalDigits::DecimalDigits(float number) : DecimalDigits(FromReal(number)) {}

DecimalDigits::DecimalDigits(double number) : DecimalDigits(FromReal(number)) {}

// Works on the shortest digits, not on the binary value: 2.675 becomes 2.68, although the nearest
// double lies a little below it.
void DecimalDigits::Round(int decimals)
{
    const int kept = Point + decimals;
    if (kept >= Count)
        return;
    // With kept at 0 the first digit still decides, so 0.5 becomes 1. Below 0 the number is less
    // than a tenth of the last place and turns to zero.
    const bool isUp = kept >= 0 && Digits[kept] >= '5';
    Count = std::max(kept, 0);
    if (isUp)
    {
        // Nines that are carried over become trailing zeros and are dropped. In 9.96 with one
        // decimal both nines go, and a single 1 with Point raised to 2 makes 10.
        while (Count > 0 && Digits[Count - 1] == '9')
            --Count;
        if (Count > 0)
            ++Digits[Count - 1];
        else
        {
            Digits[Count++] = '1';
            ++Point;
        }
    }
    while (Count > 0 && Digits[Count - 1] == '0')
        --Count;
}

bool AppendNumber(std::string& text, DecimalDigits number, std::string_view form, const Culture& culture)
{
    // A short form that starts with a letter is always taken as standard, so an unknown one such
    // as "Q5" is refused and not copied as text.
    const bool isStandard = !form.empty() && form.size() <= 3 && std::isalpha(static_cast<unsigned char>(form[0])) &&
                            std::all_of(form.begin() + 1, form.end(), [](char c) { return c >= '0' && c <= '9'; });
    if (!isStandard && !form.empty())
    {
        Pattern(form).Append(text, number, culture);
        return true;
    }

    // Stays -1 when the form gives no digits, which F, N and P then read as two decimals.
    int digits = -1;
    if (form.size() > 1)
        std::from_chars(form.data() + 1, form.data() + form.size(), digits);
    const char kind = form.empty() ? 'G' : static_cast<char>(form[0] & ~0x20);
    // No digit stands behind the point: 1200 has two digits and Point 4.
    const bool isWhole = number.Count <= number.Point || number.IsZero();

    switch (kind)
    {
    case 'G':
        if (digits > 0)
            return false;
        AppendShortest(text, number, culture);
        return true;
    case 'D':
        if (!isWhole)
            return false;
        break;
    case 'P':
        // Moved before rounding, so that P1 makes 12.3 of 0.1234.
        number.Point += 2;
        [[fallthrough]];
    case 'F':
    case 'N':
        digits = digits < 0 ? 2 : digits;
        number.Round(digits);
        break;
    default:
        return false;
    }

    // Every refusal has returned by now, so nothing is appended for a faulty form.
    if (number.IsNegative && !number.IsZero())
        text += '-';
    if (kind == 'D')
        AppendDigits(text, number, std::max(digits, 1), 0, false, culture);
    else
        AppendDigits(text, number, 1, digits, kind != 'F', culture);
    if (kind == 'P')
        text += culture.PercentSign;
    return true;
}

}
