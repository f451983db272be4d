/*
 * Turns UTF-8 into code points and back, converts to and from UTF-16, and sorts code points into
 * kinds. NextLetter and AppendLetter are the pair underneath: text functions read through the one
 * and write through the other, so broken input becomes ReplacementLetter at the moment of decoding
 * and what is written is valid UTF-8. Questions of alphabet and case go to one shared locale, made
 * at first use; digits, spaces and punctuation are decided by the ranges written here.
 */
#include "Engine/Text/Unicode.h"

#include <clocale>
#include <cwctype>

namespace Engine
{

namespace
{

// Both ends belong to the range, so a single letter has First equal to Last.
struct Range
{
    char32_t First;
    char32_t Last;
};

/// The zeros of the scripts: nine more digits follow each.
constexpr char32_t Zeros[] = {0x30,  0x660, 0x6F0, 0x7C0, 0x966, 0x9E6, 0xA66, 0xAE6,  0xB66,  0xBE6,
                              0xC66, 0xCE6, 0xD66, 0xDE6, 0xE50, 0xED0, 0xF20, 0x1040, 0x17E0, 0xFF10};

// The gaps are deliberate borders: 0x24 ($), 0x2B (+) and 0x3C to 0x3E (< = >) lie between the
// ranges and so count as symbols. The full-width forms from 0xFF01 on leave out the same ones.
constexpr Range Punctuation[] = {
    {0x21, 0x23},     {0x25, 0x2A},     {0x2C, 0x2F},     {0x3A, 0x3B},     {0x3F, 0x40},     {0x5B, 0x5D},
    {0x5F, 0x5F},     {0x7B, 0x7B},     {0x7D, 0x7D},     {0xA1, 0xA1},     {0xA7, 0xA7},     {0xAB, 0xAB},
    {0xB6, 0xB7},     {0xBB, 0xBB},     {0xBF, 0xBF},     {0x37E, 0x37E},   {0x387, 0x387},   {0x55A, 0x55F},
    {0x589, 0x58A},   {0x5BE, 0x5BE},   {0x5F3, 0x5F4},   {0x60C, 0x60D},   {0x61B, 0x61B},   {0x61E, 0x61F},
    {0x66A, 0x66D},   {0x6D4, 0x6D4},   {0x964, 0x965},   {0x2010, 0x2027}, {0x2030, 0x2043}, {0x2045, 0x2051},
    {0x2053, 0x205E}, {0x2308, 0x230B}, {0x2E00, 0x2E5D}, {0x3001, 0x3003}, {0x3008, 0x3011}, {0x3014, 0x301F},
    {0x3030, 0x3030}, {0x30FB, 0x30FB}, {0xFF01, 0xFF03}, {0xFF05, 0xFF0A}, {0xFF0C, 0xFF0F}, {0xFF1A, 0xFF1B},
    {0xFF1F, 0xFF20}, {0xFF3B, 0xFF3D}, {0xFF3F, 0xFF3F}, {0xFF5B, 0xFF5B}, {0xFF5D, 0xFF5D}, {0xFF5F, 0xFF65}};

/// Letters and their case as Unicode has them, wherever the device stands. Part of every system, so never missing; if
/// it were, letters beyond ASCII would stay as they are.
locale_t Letters()
{
    // Made at the first call and kept until the program ends, so callers must not free it.
    static const locale_t letters = [] {
        const locale_t unicode = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
        return unicode ? unicode : newlocale(LC_CTYPE_MASK, "C", nullptr);
    }();
    return letters;
}

// Decodes a letter, changes it, encodes it again. The result may be longer or shorter than the
// text, because the changed letter can need another number of bytes; the reserve is a first guess.
template <class Change>
std::string Changed(std::string_view text, const Change& change)
{
    std::string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size();)
        AppendLetter(result, change(NextLetter(text, i)));
    return result;
}

}

// Moves on by at least one byte whatever it finds, which is what lets the loops over a text end.
// The first byte is read without a check, so an empty rest must be ruled out by the caller.
char32_t NextLetter(std::string_view text, std::size_t& position)
{
    const auto first = static_cast<unsigned char>(text[position++]);
    if (first < 0x80)
        return first;

    // What may follow the first byte leaves out overlong forms, halves of surrogate pairs and what lies beyond Unicode.
    const int more = first >= 0xC2 && first <= 0xDF   ? 1
                     : first >= 0xE0 && first <= 0xEF ? 2
                     : first >= 0xF0 && first <= 0xF4 ? 3
                                                      : 0;
    // A stray following byte (0x80 to 0xBF), 0xC0, 0xC1 or 0xF5 and above: it is used up alone.
    if (more == 0)
        return ReplacementLetter;
    unsigned char low = first == 0xE0 ? 0xA0 : first == 0xF0 ? 0x90 : 0x80;
    unsigned char high = first == 0xED ? 0x9F : first == 0xF4 ? 0x8F : 0xBF;
    // Keeps the payload of the first byte: five bits with one byte to follow, four with two, three
    // with three. 0xC3 0xA9 gives 3, then 3 << 6 | 0x29 = 0xE9.
    char32_t letter = first & (0x3F >> more);
    for (int i = 0; i < more; ++i)
    {
        if (position == text.size())
            return ReplacementLetter;
        const auto next = static_cast<unsigned char>(text[position]);
        // The byte that does not fit is left in place and read anew as a beginning: 0xE2 0x82 0x41
        // gives one replacement and then "A".
        if (next < low || next > high)
            return ReplacementLetter;
        letter = letter << 6 | (next & 0x3F);
        ++position;
        // The narrower limits concern the second byte alone; from the third on, the whole range
        // 0x80 to 0xBF is open.
        low = 0x80;
        high = 0xBF;
    }
    return letter;
}

// Halves of surrogate pairs and numbers beyond Unicode have no UTF-8 form, so the replacement is
// written for them. 0x20AC takes the middle way with three bytes: 0xE2, 0x82, 0xAC.
void AppendLetter(std::string& text, char32_t letter)
{
    if (letter > 0x10FFFF || (letter >= 0xD800 && letter <= 0xDFFF))
        letter = ReplacementLetter;
    const auto tail = [&](int shift) { text += static_cast<char>(0x80 | (letter >> shift & 0x3F)); };
    if (letter < 0x80)
        text += static_cast<char>(letter);
    else if (letter < 0x800)
    {
        text += static_cast<char>(0xC0 | letter >> 6);
        tail(0);
    }
    else if (letter < 0x10000)
    {
        text += static_cast<char>(0xE0 | letter >> 12);
        tail(6);
        tail(0);
    }
    else
    {
        text += static_cast<char>(0xF0 | letter >> 18);
        tail(12);
        tail(6);
        tail(0);
    }
}

std::u32string ToLetters(std::string_view text)
{
    // A letter uses up at least one byte, so the reserve suffices.
    std::u32string letters;
    letters.reserve(text.size());
    for (std::size_t i = 0; i < text.size();)
        letters += NextLetter(text, i);
    return letters;
}

std::string FromLetters(std::u32string_view letters)
{
    std::string text;
    text.reserve(letters.size());
    for (const char32_t letter : letters)
        AppendLetter(text, letter);
    return text;
}

std::u16string ToUtf16(std::string_view text)
{
    std::u16string units;
    units.reserve(text.size());
    for (std::size_t i = 0; i < text.size();)
    {
        const char32_t letter = NextLetter(text, i);
        // Beyond 0xFFFF a letter takes two units: 0x1F600 becomes 0xD83D and 0xDE00. The lower
        // half needs no subtraction, since 0x10000 has no bits among the last ten.
        if (letter >= 0x10000)
            units += static_cast<char16_t>(0xD800 + ((letter - 0x10000) >> 10));
        units += static_cast<char16_t>(letter < 0x10000 ? letter : 0xDC00 + (letter & 0x3FF));
    }
    return units;
}

std::string FromUtf16(std::u16string_view units)
{
    std::string text;
    text.reserve(units.size());
    for (std::size_t i = 0; i < units.size(); ++i)
    {
        // A half without its partner stays as it is here, and AppendLetter then writes the
        // replacement for it. With a partner, the index moves on once more inside the sum.
        char32_t letter = units[i];
        if (letter >= 0xD800 && letter < 0xDC00 && i + 1 < units.size() && units[i + 1] >= 0xDC00 &&
            units[i + 1] < 0xE000)
            letter = 0x10000 + ((letter - 0xD800) << 10) + (units[++i] - 0xDC00);
        AppendLetter(text, letter);
    }
    return text;
}

std::string RepairUtf8(std::string_view text)
{
    // Changes no letter: decoding and encoding again is the whole repair.
    return Changed(text, [](char32_t letter) { return letter; });
}

bool IsDigit(char32_t letter)
{
    return std::any_of(std::begin(Zeros), std::end(Zeros),
                       [letter](char32_t zero) { return letter >= zero && letter < zero + 10; });
}

bool IsLetter(char32_t letter)
{
    // The locale may count digits of other scripts among the letters; taking them out keeps the
    // two kinds apart.
    return iswalpha_l(static_cast<wint_t>(letter), Letters()) && !IsDigit(letter);
}

bool IsSpace(char32_t letter)
{
    return (letter >= 0x09 && letter <= 0x0D) || letter == 0x20 || letter == 0x85 || letter == 0xA0 ||
           letter == 0x1680 || (letter >= 0x2000 && letter <= 0x200A) || letter == 0x2028 || letter == 0x2029 ||
           letter == 0x202F || letter == 0x205F || letter == 0x3000;
}

bool IsPunctuation(char32_t letter)
{
    return std::any_of(std::begin(Punctuation), std::end(Punctuation),
                       [letter](const Range& range) { return letter >= range.First && letter <= range.Last; });
}

char32_t ToUpper(char32_t letter)
{
    return static_cast<char32_t>(towupper_l(static_cast<wint_t>(letter), Letters()));
}

char32_t ToLower(char32_t letter)
{
    return static_cast<char32_t>(towlower_l(static_cast<wint_t>(letter), Letters()));
}

std::string ToUpper(std::string_view text)
{
    return Changed(text, [](char32_t letter) { return ToUpper(letter); });
}

std::string ToLower(std::string_view text)
{
    return Changed(text, [](char32_t letter) { return ToLower(letter); });
}

// Needs no copies. The two positions run separately, because the same letter can take more bytes
// in one case than in the other. Both texts must be used up at the end, or a mere beginning would
// count as equal.
bool EqualIgnoringCase(std::string_view left, std::string_view right)
{
    std::size_t i = 0;
    std::size_t k = 0;
    while (i < left.size() && k < right.size())
        if (ToUpper(NextLetter(left, i)) != ToUpper(NextLetter(right, k)))
            return false;
    return i == left.size() && k == right.size();
}

// Walks forward through whole letters, since white space may take several bytes. The result is a
// view into the given text. "  a b " gives begin 2 and end 5, thus "a b"; with nothing but white
// space both stay at the text's end and the view is empty.
std::string_view Trim(std::string_view text)
{
    std::size_t begin = text.size();
    std::size_t end = text.size();
    for (std::size_t i = 0; i < text.size();)
    {
        const std::size_t start = i;
        if (IsSpace(NextLetter(text, i)))
            continue;
        begin = std::min(begin, start);
        end = i;
    }
    return text.substr(begin, end - begin);
}

std::int32_t StableHash(std::string_view text)
{
    // Units go to the two lanes in turn: the first, third and fifth to one, the others to the
    // second. The unsigned numbers are meant to wrap around. Start, factors and the counting in
    // UTF-16 units are all part of the stored hashes, so none of them may change.
    constexpr std::uint32_t start = (5381u << 16) + 5381u;
    std::uint32_t lanes[2] = {start, start};
    std::size_t index = 0;
    for (const char16_t unit : ToUtf16(text))
    {
        std::uint32_t& lane = lanes[index++ % 2];
        lane = lane * 33u ^ unit;
    }
    return static_cast<std::int32_t>(lanes[0] + lanes[1] * 1566083941u);
}

}
