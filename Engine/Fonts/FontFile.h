#pragma once

#include <memory>
#include <string>

#include "Engine/Fonts/LetterField.h"

namespace Engine
{

/// One font file. It is opened when something is first asked of it; a missing or broken one has no letters. All lengths
/// are shares of the font size.
class FontFile
{
public:
    explicit FontFile(std::string path);
    ~FontFile();

    FontFile(const FontFile&) = delete;
    FontFile& operator=(const FontFile&) = delete;

    const std::string& Path() const { return m_Path; }
    /// Tells this file from others and from other versions of itself.
    const std::string& Name() const { return m_Name; }
    bool IsUsable() { return Open() != nullptr; }

    /// Number of a character's glyph, 0 when the file has none.
    unsigned Glyph(char32_t character);
    float Advance(unsigned glyph);
    Outline OutlineOf(unsigned glyph);

    /// Height of capitals.
    float CapHeight();

    /// How two characters stand beside each other.
    struct Pair
    {
        unsigned Left = 0;
        unsigned Right = 0; // 0 when both became one glyph
        float Kerning = 0.0f;
    };
    Pair Join(char32_t left, char32_t right);

private:
    struct Face;

    Face* Open();

    std::string m_Path;
    std::string m_Name;
    std::unique_ptr<Face> m_Face;
    bool m_IsTried = false;
};

}
