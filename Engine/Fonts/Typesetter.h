#pragma once

#include "Engine/Fonts/Markup.h"
#include "Engine/Fonts/TextLayout.h"

namespace Engine
{

class Sprite;
class Typeface;
struct Glyph;

/// Sets texts one after the other: reads the letters, breaks the lines, places the corners.
class Typesetter
{
public:
    /// At the style's own size.
    void Read(std::string_view text, const TextStyle& style, bool hasMarkup);
    /// Breaks the lines, none for a width of 0. Returns whether all words are whole.
    bool Break(float width, float lineSpacing);
    const glm::vec2& Size() const { return m_Size; }

    /// The size, as a share of the style's, at which the text fits its box. The lines are broken for it.
    float Fit(const TextBox& box);
    void Place(TextLayout& layout, const TextBox& box, float share, float scale);

private:
    struct Letter
    {
        Glyph* Shape = nullptr;
        const Sprite* Icon = nullptr;
        char32_t Code = 0;
        float Size = 0.0f;
        float Advance = 0.0f; // to the next letter
        PackedColour Face;
        size_t Place = 0; // in the text
        glm::vec2 Pen{0.0f};
    };

    struct Line
    {
        size_t Begin = 0;
        size_t End = 0;        // behind its last letter, with the spaces that follow
        float Width = 0.0f;    // without them
        float Size = 0.0f;     // of its largest letter
        float Baseline = 0.0f; // below the top
    };

    void EndLine(size_t begin, size_t end, float width);
    bool Fits(const TextBox& box, float share);
    /// In one colour, or each letter in its own.
    void AddLetters(std::vector<Vertex>& corners, float share, const glm::vec2& offset, float outline,
                    const Colour* colour) const;
    void AddIcon(std::vector<Vertex>& corners, const Letter& letter, float share, float scale) const;

    TextStyle m_Style;
    float m_CapHeight = 0.0f;
    Markup m_Markup;
    std::string m_IconName;
    size_t m_TextEnd = 0;
    std::vector<Letter> m_Letters;
    std::vector<Line> m_Lines;
    glm::vec2 m_Size{0.0f};
};

}
