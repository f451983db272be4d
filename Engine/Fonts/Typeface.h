#pragma once

#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

#include <glm/vec2.hpp>

#include "Engine/Art/Atlas.h"

namespace Engine
{

class FontFile;

/// A letter's shape. All lengths are shares of the font size, from the pen on the baseline.
struct Glyph
{
    FontFile* File = nullptr;
    unsigned Number = 0;
    float Scale = 1.0f; // of letters that another font lends
    float Advance = 0.0f;

    /// Where its picture lies, once it was drawn; all the same when there is nothing to see.
    glm::vec2 Low{0.0f};
    glm::vec2 High{0.0f};
    glm::vec2 PictureLow{0.0f};
    glm::vec2 PictureHigh{0.0f};
    float Page = 0.0f;
    std::weak_ptr<Atlas::Room> Room;
    bool IsBlank = false; // known from the first try to draw it
};

/// All letters of one font ("title", "text") at one weight. What its own files lack comes from others: the digits of
/// the text font, and the text font's scripts for the title font.
class Typeface
{
public:
    /// Lives as long as the program. An unknown font is the text font.
    static Typeface& Of(std::string_view font, int weight);

    /// A letter by itself. One that no file has shows as a question mark; signs that only steer have no width.
    Glyph* First(char32_t letter);

    /// A letter after another one.
    struct Step
    {
        Glyph* Before = nullptr; // another shape for the former letter; none: it stays as it is
        Glyph* Shape = nullptr;  // none: both letters became one shape
        float Kerning = 0.0f;    // between both
    };
    const Step& Next(char32_t before, char32_t letter);

    /// Sees to it that the glyph has its picture in the atlas.
    static void Draw(Glyph& glyph);

    /// Height of capitals.
    float CapHeight() const { return m_CapHeight; }

private:
    struct Source
    {
        FontFile* File = nullptr;
        float Scale = 1.0f;
        bool HasOnlyDigits = false;
    };

    Typeface(std::string_view font, int weight);

    void AddFont(std::string_view package, int weight);
    const Source* SourceOf(char32_t letter) const;
    Glyph* GlyphOf(const Source& source, unsigned number);
    Glyph* MakeFirst(char32_t letter);

    Glyph m_Nothing;
    std::vector<Source> m_Sources;
    std::unordered_map<std::uint64_t, std::unique_ptr<Glyph>> m_Glyphs;
    std::unordered_map<char32_t, Glyph*> m_Firsts;
    std::unordered_map<std::uint64_t, Step> m_Steps;
    float m_CapHeight = 0.7f;
};

}
