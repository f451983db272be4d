#pragma once

#include "Engine/Drawing/Texture.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class LandView;
class TileLayer;
}

namespace Vardun
{

/// Pictures of a map's land and of its fog, a pixel a tile. Each is made anew when it is asked for after a change.
class MiniMapData final : public Engine::Component
{
public:
    /// False for a map that has no mini map.
    bool Active() const { return m_Resolution > 0 && m_Land; }
    glm::ivec2 Size() const;

    const std::shared_ptr<Engine::Texture>& TerainLayer();
    /// Clear where the land is known.
    const std::shared_ptr<Engine::Texture>& FOW();

private:
    struct Picture
    {
        std::shared_ptr<Engine::Texture> Texture;
        std::optional<unsigned> Version;
        bool HasPixels = false;
    };

    void Created() override;
    template <class ColourOf>
    const std::shared_ptr<Engine::Texture>& Update(Picture& picture, unsigned version, ColourOf colourOf);

    int m_Resolution = 1;
    Engine::Ref<Engine::LandView> m_Land;
    Engine::Ref<Engine::TileLayer> m_Fog;
    Engine::Colour m_FogColour;

    Picture m_Terrain;
    Picture m_FogPicture;
    unsigned m_FogVersion = 0;

    BOOST_DESCRIBE_CLASS(MiniMapData, (Engine::Component), (), (), (m_Resolution, m_Land, m_Fog, m_FogColour))
};

}
