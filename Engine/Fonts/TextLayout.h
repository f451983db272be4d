#pragma once

#include <string>
#include <string_view>
#include <vector>

#include <boost/describe/enum.hpp>

#include "Engine/Drawing/Painter.h"
#include "Engine/Fonts/TextStyle.h"

namespace Engine
{

enum class TextAlign
{
    Left,
    Centre,
    Right
};

BOOST_DESCRIBE_ENUM(TextAlign, Left, Centre, Right)

enum class TextAnchor
{
    Top,
    Middle, // capitals of a single line stand exactly in the middle
    Bottom
};

BOOST_DESCRIBE_ENUM(TextAnchor, Top, Middle, Bottom)

struct TextBox
{
    glm::vec2 Size{0.0f}; // room for the text
    TextAlign Align = TextAlign::Left;
    TextAnchor Anchor = TextAnchor::Top;
    bool Wraps = true;         // between words; a word that is too long for a line is cut
    bool HasMarkup = false;    // see Markup; off wherever a player's own words appear
    float SmallestSize = 0.0f; // above 0: shrinks down to this size until the text fits
    float LineSpacing = 1.0f;
};

/// A text set in lines: corners ready for the painter, relative to the lower left of its box. Keeps its memory when it
/// is set again, so that a counter that ticks allocates nothing.
class TextLayout
{
public:
    /// `scale` is screen pixels a layout unit: lines stand on whole pixels and icons get as many as they cover. Letters
    /// are sharp at any scale. Corners are valid until `Atlas::Version` changes.
    void Set(std::string_view text, const TextStyle& style, const TextBox& box, float scale);

    /// Outlines and shadows first, then faces; icons between the letters lie in the same run.
    const std::vector<Vertex>& Corners() const { return m_Corners; }
    /// What the text takes of its box.
    const glm::vec2& Size() const { return m_Size; }
    /// The size it was shrunk to.
    float FontSize() const { return m_FontSize; }
    int Lines() const { return m_Lines; }

    /// Where a letter stands, from its lower left on, as high as its line.
    struct Spot
    {
        size_t Place = 0; // in the text that was set
        Area Room;
    };
    /// One for each letter, then one without width at the end: a caret goes to their left sides.
    const std::vector<Spot>& Spots() const { return m_Spots; }
    /// The word under a point of the box, none beside the words. `text` is the one that was set.
    std::string_view WordAt(std::string_view text, const glm::vec2& point) const;

    /// Size of the text in an endless line, or in lines of the given width.
    static glm::vec2 Measure(std::string_view text, const TextStyle& style, bool hasMarkup = false, float width = 0.0f);
    /// What is left when the markup is taken out: what a player reads.
    static std::string Plain(std::string_view text);

private:
    friend class Typesetter;

    std::vector<Vertex> m_Corners;
    std::vector<Spot> m_Spots;
    glm::vec2 m_Size{0.0f};
    float m_FontSize = 0.0f;
    int m_Lines = 0;
};

}
