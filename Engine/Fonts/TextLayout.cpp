/*
 * Turns a text into corners and letter spots by running one shared Typesetter through its steps:
 * Read takes in the letters, Fit or Break makes the lines, and Place writes the result into the
 * layout. Set and Measure both begin with Read, which replaces what the former text left in the
 * setter, so two threads must not lay out texts at once.
 */
#include "Engine/Fonts/TextLayout.h"

#include "Engine/Fonts/Markup.h"
#include "Engine/Fonts/Typesetter.h"
#include "Engine/Text/Unicode.h"

namespace Engine
{

namespace
{

/// Shared by all texts, so that it keeps its memory.
Typesetter& Setter()
{
    static Typesetter s_Setter;
    return s_Setter;
}

}

void TextLayout::Set(std::string_view text, const TextStyle& style, const TextBox& box, float scale)
{
    Typesetter& setter = Setter();
    setter.Read(text, style, box.HasMarkup);
    setter.Place(*this, box, setter.Fit(box), scale);
}

std::string_view TextLayout::WordAt(std::string_view text, const glm::vec2& point) const
{
    const auto isHit = [&](const Spot& spot) {
        return point.x >= spot.Room.Low.x && point.x < spot.Room.High.x && point.y >= spot.Room.Low.y &&
               point.y < spot.Room.High.y;
    };
    const auto hit = std::ranges::find_if(m_Spots, isHit);
    if (hit == m_Spots.end())
        return {};
    // Works on a copy of the place, as NextLetter moves it on. The spot at the text's end belongs
    // to no word.
    const auto isInWord = [&](const Spot& spot) {
        size_t place = spot.Place;
        return place < text.size() && !IsSpace(NextLetter(text, place));
    };
    auto begin = hit;
    while (begin != m_Spots.begin() && isInWord(*std::prev(begin)))
        --begin;
    // Starts at the hit itself, so a hit on a space ends at once and gives no word.
    const auto end = std::find_if_not(hit, m_Spots.end(), isInWord);
    if (end == hit)
        return {};
    return text.substr(begin->Place, (end == m_Spots.end() ? text.size() : end->Place) - begin->Place);
}

glm::vec2 TextLayout::Measure(std::string_view text, const TextStyle& style, bool hasMarkup, float width)
{
    Typesetter& setter = Setter();
    setter.Read(text, style, hasMarkup);
    setter.Break(width, 1.0f);
    return setter.Size();
}

std::string TextLayout::Plain(std::string_view text)
{
    std::string plain;
    static Markup s_Markup;
    s_Markup.Begin(text, true, Colour::White);
    while (s_Markup.Next())
        if (s_Markup.Letter() != 0)
            AppendLetter(plain, s_Markup.Letter());
    return plain;
}

}
