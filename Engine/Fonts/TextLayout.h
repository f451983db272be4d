#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Drawing/Painter.h"
#include "Engine/Fonts/TextStyle.h"

namespace Engine
{

class Sprite;

enum class TextAlign
{
    Left,
    Centre,
    Right
};

enum class TextAnchor
{
    Top,
    Middle,
    Bottom
};

struct TextBox
{
    glm::vec2 Size{0.0f}; // room for the text
    TextAlign Align = TextAlign::Left;
    TextAnchor Anchor = TextAnchor::Top;
    bool Wraps = true;
    bool HasMarkup = false;    // off wherever a player's own words appear
    float SmallestSize = 0.0f; // above 0: shrinks down to this size until the text fits
    float LineSpacing = 1.0f;
};

/// A text set in lines: corners ready for the painter, relative to the lower left of its box. Keeps its memory when it
/// is set again, so that a counter that ticks allocates nothing.
class TextLayout
{
public:
    /// `scale` is screen pixels a layout unit: it sharpens edges, places stay in layout units.
    void Set(std::string_view text, const TextStyle& style, const TextBox& box, float scale);

    /// Shadows first, then faces; icons between the letters lie in the same run.
    const std::vector<Vertex>& Corners() const { return m_Corners; }
    /// What the text takes of its box.
    const glm::vec2& Size() const { return m_Size; }
    /// The size it was shrunk to.
    float FontSize() const { return m_FontSize; }
    int Lines() const { return m_Lines; }

    /// Size of the text in an endless line, or in lines of the given width.
    static glm::vec2 Measure(std::string_view text, const TextStyle& style, bool hasMarkup = false, float width = 0.0f);
    /// What is left when the markup is taken out: what a player reads.
    static std::string Plain(std::string_view text);

private:
    std::vector<Vertex> m_Corners;
    glm::vec2 m_Size{0.0f};
    float m_FontSize = 0.0f;
    int m_Lines = 0;
};

}
