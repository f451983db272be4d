/*
 * Lays the text out in its named style and hands its corners over at a place in the world; the
 * setters do no layout, they just report a change.
 */
#include "Engine/Drawing/WorldLabel.h"

#include "Engine/Types/Describe.h"

namespace Engine
{

void WorldLabel::SetText(std::string text)
{
    if (m_Text == text)
        return;
    m_Text = std::move(text);
    Changed();
}

void WorldLabel::SetSize(float size)
{
    m_FontSize = size;
    Changed();
}

void WorldLabel::Build(std::vector<Vertex>& corners, const Colour& tint, float scale)
{
    if (m_Text.empty())
        return;
    TextStyle style = TextStyle::Named(m_Look);
    if (m_FontSize > 0.0f)
        style.Size = m_FontSize;
    Placement place = PlaceInWorld();
    // Moves the origin back by half the width, so a block 4 wide runs from -2 to 2.
    place[2] -= place[0] * (m_Width * 0.5f);
    m_Layout.Set(m_Text, style, {{m_Width, 0.0f}, m_Align, m_Anchor, m_Width > 0.0f, m_HasMarkup}, scale);
    AddCorners(corners, place, m_Layout.Corners(), Pack(tint));
}

}

ENGINE_TYPE(Engine::WorldLabel);
