#pragma once

#include "Engine/Drawing/Screening.h"
#include "Engine/Fonts/TextLayout.h"

namespace Engine
{

/// A text in the world, set about its place.
class WorldLabel : public WorldDrawable
{
public:
    const std::string& Text() const { return m_Text; }
    void SetText(std::string text);
    void SetSize(float size);

protected:
    void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) override;

private:
    std::string m_Text;
    std::string m_Look = "number"; // the named style
    float m_FontSize = 0.0f;       // above 0: instead of the style's
    float m_Width = 0.0f;          // above 0: breaks into lines so wide
    TextAlign m_Align = TextAlign::Centre;
    TextAnchor m_Anchor = TextAnchor::Middle;
    bool m_HasMarkup = false;

    TextLayout m_Layout;

    BOOST_DESCRIBE_CLASS(WorldLabel, (WorldDrawable), (SetText), (),
                         (m_Text, m_Look, m_FontSize, m_Width, m_Align, m_Anchor, m_HasMarkup))
};

}
