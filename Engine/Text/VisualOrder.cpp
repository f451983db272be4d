/*
 * Reorders text so that a renderer drawing from left to right shows right-to-left scripts
 * correctly. A line is cut at its markup, and a stretch between is split into pieces, given levels
 * and reversed level by level before it joins the result. The direction of the line, found from
 * its first letter, is handed down as the base: 1 from right to left, 0 otherwise.
 */
#include "Engine/Text/VisualOrder.h"

#include "Engine/Text/Unicode.h"

namespace Engine
{

namespace
{

/// What is moved as a whole: a letter with the marks upon it, or a place for a value.
struct Piece
{
    // Holds at least one letter; FindLevels reads the first to judge the whole piece.
    std::u32string Letters;
    int Level = 0; // odd: from right to left; even within odd: from left to right again
};

bool IsRightToLeft(char32_t letter)
{
    return (letter >= 0x590 && letter < 0x900) || (letter >= 0xFB1D && letter < 0xFE00) ||
           (letter >= 0xFE70 && letter < 0xFEFF);
}

bool IsMark(char32_t letter)
{
    return (letter >= 0x591 && letter <= 0x5C7 && letter != 0x5BE) || (letter >= 0x64B && letter <= 0x65F);
}

// The partners stand side by side, so flipping the last bit of the place swaps them: "(" at 0
// gives ")" at 1, and the reverse.
char32_t Mirrored(char32_t letter)
{
    constexpr std::u32string_view pairs = U"()[]{}<>«»";
    const std::size_t place = pairs.find(letter);
    return place == std::u32string_view::npos ? letter : pairs[place ^ 1];
}

// "a{0}b" gives three pieces. A brace that is not closed is a piece by itself, and so is a mark
// with nothing before it.
std::vector<Piece> Split(std::u32string_view text)
{
    std::vector<Piece> pieces;
    for (std::size_t i = 0; i < text.size(); ++i)
    {
        const std::size_t close = text[i] == '{' ? text.find('}', i) : std::u32string_view::npos;
        if (IsMark(text[i]) && !pieces.empty())
            pieces.back().Letters += text[i];
        else if (close == std::u32string_view::npos)
            pieces.push_back({std::u32string(1, text[i])});
        else
        {
            pieces.push_back({std::u32string(text.substr(i, close - i + 1))});
            i = close;
        }
    }
    return pieces;
}

// Digits and places take level 2 after a right-to-left letter, so that they keep their own order
// within it. Left-to-right letters get base * 2: 0 in a left-to-right line, 2 within a
// right-to-left one.
void FindLevels(std::vector<Piece>& pieces, int base)
{
    constexpr int undecided = -1;
    bool isAmongRight = base == 1;
    for (Piece& piece : pieces)
    {
        const char32_t letter = piece.Letters.front();
        if (IsDigit(letter) || letter == '{')
            piece.Level = isAmongRight ? 2 : base * 2;
        else if (IsRightToLeft(letter) || IsLetter(letter))
        {
            isAmongRight = IsRightToLeft(letter);
            piece.Level = isAmongRight ? 1 : base * 2;
        }
        else
            piece.Level = undecided;
    }

    // Spaces and signs go with what stands around them.
    for (std::size_t i = 0; i < pieces.size(); ++i)
        if (pieces[i].Level == undecided)
        {
            // The piece before is already decided, as the walk goes forward. The lower neighbour
            // wins: a space between two Hebrew words gets 1, one between a Hebrew and a Latin word
            // in a left-to-right line gets 0.
            const auto next = std::find_if(pieces.begin() + static_cast<std::ptrdiff_t>(i), pieces.end(),
                                           [](const Piece& piece) { return piece.Level != undecided; });
            pieces[i].Level = std::min(i == 0 ? base : pieces[i - 1].Level, next == pieces.end() ? base : next->Level);
        }
}

void AppendOrdered(std::u32string& result, std::u32string_view text, int base)
{
    std::vector<Piece> pieces = Split(text);
    FindLevels(pieces, base);
    // The higher level must come first, for the second pass turns those runs round again. With X
    // and Y as right-to-left letters, "XY 12" becomes "XY 21" and then "12 YX".
    for (const int level : {2, 1})
    {
        const auto isBelow = [level](const Piece& piece) { return piece.Level < level; };
        for (auto begin = pieces.begin(); begin != pieces.end();)
        {
            begin = std::find_if_not(begin, pieces.end(), isBelow);
            const auto end = std::find_if(begin, pieces.end(), isBelow);
            std::reverse(begin, end);
            begin = end;
        }
    }
    // Brackets within a reversed run must open to the other side. Longer pieces, such as places
    // for values, keep their letters as they are.
    for (const Piece& piece : pieces)
        if (piece.Level == 1 && piece.Letters.size() == 1)
            result += Mirrored(piece.Letters.front());
        else
            result += piece.Letters;
}

}

std::string InVisualOrder(std::string_view text)
{
    const std::u32string letters = ToLetters(text);
    if (std::none_of(letters.begin(), letters.end(), IsRightToLeft))
        return std::string(text);

    std::u32string result;
    // The start may equal the size: a text that ends with a line break has one more, empty line.
    // The step past the end then stops the loop.
    for (std::size_t start = 0; start <= letters.size();)
    {
        const std::size_t end = std::min(letters.find(U'\n', start), letters.size());
        const std::u32string_view line = std::u32string_view(letters).substr(start, end - start);
        const auto first = std::find_if(line.begin(), line.end(), IsLetter);
        const int base = first != line.end() && IsRightToLeft(*first) ? 1 : 0;
        for (std::size_t i = 0; i < line.size();)
        {
            // In "ab<b>cd" the stretch "ab" is ordered, "<b>" is copied untouched and "cd" is
            // ordered next. A "<" without a ">" after it is plain text up to the end of the line.
            const std::size_t open = std::min(line.find(U'<', i), line.size());
            const std::size_t close = line.find(U'>', open);
            const std::size_t stop = close == std::u32string_view::npos ? line.size() : open;
            AppendOrdered(result, line.substr(i, stop - i), base);
            i = stop == line.size() ? stop : close + 1;
            result += line.substr(stop, i - stop);
        }
        if (end < letters.size())
            result += U'\n';
        start = end + 1;
    }
    return FromLetters(result);
}

}
