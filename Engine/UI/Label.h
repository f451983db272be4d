#pragma once

#include "Engine/Fonts/TextLayout.h"
#include "Engine/UI/Graphic.h"

namespace Engine
{

/// A text in its rectangle.
class Label : public Graphic
{
public:
    const std::string& Text() const { return m_Text; }
    /// Into the memory that it has: a clock that writes each second takes none.
    void SetText(const std::string& text);
    /// The text of a term ("Button/Close") in the player's language, also when he changes it.
    void SetTerm(std::string term);
    /// What a player reads: without markup.
    std::string PlainText() const { return m_HasMarkup ? TextLayout::Plain(m_Text) : m_Text; }

    const TextStyle& Style();
    void SetStyle(const TextStyle& style);
    void SetSize(float size);

    void SetAlign(TextAlign align);
    void SetAnchor(TextAnchor anchor);
    void SetMarkup(bool on);
    void SetWraps(bool on);
    /// Takes over how another label writes, not what.
    void TakeSettings(const Label& other);

    void SwitchedOn() override { Translate(); }

    /// Size of the whole text, in lines as wide as the rectangle if it wraps.
    glm::vec2 WishedSize() override;
    /// The text as it is set in its rectangle now.
    const TextLayout& Layout();
    /// The word under a point of the screen (see UIPlace), none beside the words.
    std::string_view WordAt(const glm::vec2& screen, const Camera* camera);

protected:
    void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) override;

private:
    friend struct LabelSteps;

    void Translate();

    std::string m_Text;
    std::string m_Term;
    std::string m_Look = "body"; // the named style that was asked for
    float m_FontSize = 0.0f;     // above 0: instead of the style's
    float m_SmallestSize = 0.0f; // above 0: shrinks down to this size until the text fits
    TextAlign m_Align = TextAlign::Centre;
    TextAnchor m_Anchor = TextAnchor::Middle;
    bool m_Wraps = true;
    bool m_HasMarkup = false;
    float m_LineSpacing = 1.0f;

    TextStyle m_Style;
    TextLayout m_Layout;
    float m_Scale = 1.0f;
    bool m_HasStyle = false;

    BOOST_DESCRIBE_CLASS(Label, (Graphic), (SetText), (),
                         (m_Text, m_Term, m_Look, m_FontSize, m_SmallestSize, m_Align, m_Anchor, m_Wraps, m_HasMarkup,
                          m_LineSpacing))
};

}
