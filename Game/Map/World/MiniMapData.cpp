/*
 * Draws the land and the fog into two textures and hands out the same ones until their version
 * changes. The land brings its own version, while the fog's is a counter raised by each change of
 * the fog layer. Both public getters pass a version and a colour function to Update, which decides
 * whether to reuse, refill or create.
 */
#include "Game/Map/World/MiniMapData.h"

#include "Engine/Drawing/Window.h"
#include "Engine/Land/Land.h"
#include "Engine/Land/LandView.h"
#include "Engine/Tiles/TileLayer.h"

namespace Vardun
{

ENGINE_TYPE(MiniMapData);

void MiniMapData::Created()
{
    if (m_Fog)
        m_Fog->OnChanged.Add(this, [this](const glm::ivec2&) { m_FogVersion++; });
}

glm::ivec2 MiniMapData::Size() const
{
    return m_Land->GetLand().Bounds().Size();
}

template <class ColourOf>
const std::shared_ptr<Engine::Texture>& MiniMapData::Update(Picture& picture, unsigned version, ColourOf colourOf)
{
    // A texture made before there was a window has only a size.
    const bool hasDevice = Engine::Window::HasDevice();
    // A picture is reused only if the presence of a window is the same as when it was made.
    // Gaining a window therefore forces a rebuild at an unchanged version, and without one the
    // version does not matter.
    if (picture.HasPixels == hasDevice && picture.Texture && (picture.Version == version || !hasDevice))
        return picture.Texture;

    const Engine::CellBox& cells = m_Land->GetLand().Bounds();
    Engine::Pixels pixels{cells.Size().x, cells.Size().y, std::vector<std::uint8_t>(cells.Count() * 4)};
    for (const glm::ivec2 cell : cells)
    {
        const Engine::PackedColour colour = colourOf(cell);
        std::memcpy(&pixels.Bytes[cells.IndexOf(cell) * 4], &colour, 4);
    }
    // HasPixels still describes the previous build here. A texture with pixels is refilled in
    // place, so those who hold it see the change; otherwise a new one takes its place.
    if (picture.HasPixels)
        picture.Texture->SetPixels(pixels);
    else
        picture.Texture = Engine::Texture::FromPixels(pixels);
    picture.Version = version;
    picture.HasPixels = hasDevice;
    return picture.Texture;
}

const std::shared_ptr<Engine::Texture>& MiniMapData::TerainLayer()
{
    const Engine::Land& land = m_Land->GetLand();
    return Update(m_Terrain, land.Version(), [&](const glm::ivec2& cell) { return Pack(land.MiniColour(cell)); });
}

const std::shared_ptr<Engine::Texture>& MiniMapData::FOW()
{
    const Engine::PackedColour dark = Pack(m_FogColour);
    const Engine::PackedColour clear = Pack(Engine::Colour::Clear);
    const Engine::TileLayer* fog = m_Fog.Get();
    return Update(m_FogPicture, m_FogVersion,
                  [&](const glm::ivec2& cell) { return fog && fog->Get(cell) ? dark : clear; });
}

}
