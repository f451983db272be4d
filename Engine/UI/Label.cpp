#include "Engine/UI/Label.h"

#include "Engine/Types/Describe.h"

namespace Engine
{

void Label::SetText(std::string text)
{
    if (m_Text == text)
        return;
    m_Text = std::move(text);
    ContentChanged();
}

void Label::SetStyle(const TextStyle& style)
{
    if (m_HasStyle && m_Style == style)
        return;
    m_Style = style;
    m_HasStyle = true;
    ContentChanged();
}

void Label::SetStyleName(const std::string& name)
{
    m_Look = name;
    SetStyle(TextStyle::Named(name));
}

void Label::SetSize(float size)
{
    TextStyle style = m_Style;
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

void Label::Build(std::vector<Vertex>& corners, const Colour& tint, float scale)
{
    m_Scale = scale;
    Placement place = PlaceInWorld();
    place[2] = place * glm::vec3(Rect().Rectangle().Low, 1.0f);
    AddCorners(corners, place, Layout().Corners(), Pack(tint));
}

}

ENGINE_TYPE(Engine::Label);
