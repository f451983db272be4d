/*
 * Holds a label's text and writing settings and turns them into glyph corners when it is drawn.
 * Setters store a value and report ContentChanged; nothing is set in lines until Layout() hands
 * text, style, box and scale to m_Layout, which Build and WordAt then read. A label with a term
 * gets its text through Translate, run again in the input stage when the version of the
 * translations changes.
 */
#include "Engine/UI/Label.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Text/Translations.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

/// Fixed texts follow the language.
struct LabelSteps
{
    static void FollowLanguage()
    {
        static unsigned s_Seen = 0;
        // The exchange stores the current version and yields that of the last call: 3 against 4
        // walks the labels, the next frame finds 4 and 4 and returns.
        if (std::exchange(s_Seen, Translations::Version()) == Translations::Version())
            return;
        for (Label* label : Scenes::AllOf<Label>())
            label->Translate();
    }

    FrameStep Step{Frames::Stage::Input, &FollowLanguage};
};

namespace
{
const LabelSteps g_Steps;
}

void Label::SetText(const std::string& text)
{
    // Dropped even if the text is equal, or the next change of language would overwrite it.
    m_Term.clear();
    if (m_Text == text)
        return;
    m_Text = text;
    ContentChanged();
}

void Label::SetTerm(std::string term)
{
    m_Term = std::move(term);
    Translate();
}

void Label::Translate()
{
    if (m_Term.empty())
        return;
    const std::string* text = Translations::Text(m_Term);
    // A term without a translation is shown itself.
    const std::string& shown = text ? *text : m_Term;
    if (m_Text == shown)
        return;
    m_Text = shown;
    ContentChanged();
}

void Label::SetStyle(const TextStyle& style)
{
    // Until m_HasStyle is set, m_Style is no resolved style, so being equal to it means nothing.
    if (m_HasStyle && m_Style == style)
        return;
    m_Style = style;
    m_HasStyle = true;
    ContentChanged();
}

void Label::SetSize(float size)
{
    TextStyle style = Style();
    style.Size = m_FontSize = size;
    SetStyle(style);
}

void Label::SetAlign(TextAlign align)
{
    m_Align = align;
    ContentChanged();
}

void Label::SetAnchor(TextAnchor anchor)
{
    m_Anchor = anchor;
    ContentChanged();
}

void Label::SetMarkup(bool on)
{
    m_HasMarkup = on;
    ContentChanged();
}

void Label::SetWraps(bool on)
{
    m_Wraps = on;
    ContentChanged();
}

void Label::TakeSettings(const Label& other)
{
    // An unresolved style is copied as unresolved; Style() then looks it up here from m_Look and
    // m_FontSize.
    m_Look = other.m_Look;
    m_Style = other.m_Style;
    m_HasStyle = other.m_HasStyle;
    m_FontSize = other.m_FontSize;
    m_SmallestSize = other.m_SmallestSize;
    m_Align = other.m_Align;
    m_Anchor = other.m_Anchor;
    m_Wraps = other.m_Wraps;
    m_HasMarkup = other.m_HasMarkup;
    m_LineSpacing = other.m_LineSpacing;
    SetTint(other.Tint());
    ContentChanged();
}

const TextStyle& Label::Style()
{
    if (!m_HasStyle)
    {
        m_Style = TextStyle::Named(m_Look);
        if (m_FontSize > 0.0f)
            m_Style.Size = m_FontSize;
        m_HasStyle = true;
    }
    return m_Style;
}

glm::vec2 Label::WishedSize()
{
    return TextLayout::Measure(m_Text, Style(), m_HasMarkup, m_Wraps ? Rect().Size().x : 0.0f);
}

const TextLayout& Label::Layout()
{
    const TextBox box{Rect().Size(), m_Align, m_Anchor, m_Wraps, m_HasMarkup, m_SmallestSize, m_LineSpacing};
    m_Layout.Set(m_Text, Style(), box, m_Scale);
    return m_Layout;
}

std::string_view Label::WordAt(const glm::vec2& screen, const Camera* camera)
{
    // Words are measured from the rectangle's low corner: with Low (-50, -20), the local point
    // (-40, 0) becomes (10, 20).
    return Layout().WordAt(m_Text, Rect().ScreenToLocal(screen, camera) - Rect().Rectangle().Low);
}

void Label::Build(std::vector<Vertex>& corners, const Colour& tint, float scale)
{
    // Must precede Layout(), which reads it.
    m_Scale = scale;
    Placement place = PlaceInWorld();
    place[2] = place * glm::vec3(Rect().Rectangle().Low, 1.0f);
    AddCorners(corners, place, Layout().Corners(), Pack(tint));
}

}

ENGINE_TYPE(Engine::Label);
