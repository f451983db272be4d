#pragma once

#include <string_view>
#include <vector>

#include "Engine/Numbers/Colour.h"

namespace Engine
{

/// Reads a text letter by letter, each with the look that the tags around it give:
///     <b>  <uppercase>  <size=65>  <color=good>  <color=#f00>  <icon=currency/gems>
/// A tag ends with its closing tag or with the text. What is no tag, or closes nothing, is read as text.
class Markup
{
public:
    /// `own` is the text's colour: on parchment, where it is dark, named colours are dark too. The text must live as
    /// long as it is read.
    void Begin(std::string_view text, bool hasTags, const Colour& own);
    /// False at the end.
    bool Next();

    /// The letter, or a line break; 0 for an icon.
    char32_t Letter() const { return m_Letter; }
    std::string_view Icon() const { return m_Icon; }
    /// Where it stands in the text.
    size_t Place() const { return m_Place; }

    bool IsBold() const { return m_Bold > 0; }
    PackedColour Face() const { return m_Colours.back(); }
    /// 0: the text's own.
    float Size() const { return m_Sizes.back(); }

private:
    bool ReadTag();
    bool Open(std::string_view name, std::string_view value);
    bool Close(std::string_view name);
    std::optional<Colour> ColourOf(std::string_view name) const;

    std::string_view m_Text;
    bool m_HasTags = false;
    Colour m_Own;
    size_t m_Position = 0;

    char32_t m_Letter = 0;
    std::string_view m_Icon;
    size_t m_Place = 0;

    int m_Bold = 0;
    int m_Upper = 0;
    std::vector<PackedColour> m_Colours;
    std::vector<float> m_Sizes;
};

}
