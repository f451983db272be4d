/*
 * Reads paintings from the content folder, either at once or through the studio, and builds the
 * quads that show them. Get hands out a texture immediately and lets the picture follow.
 */
#include "Engine/Land/Paintings.h"

#include "Engine/Art/Studio.h"
#include "Engine/Storage/Files.h"

namespace Engine
{

Pixels Paintings::Read(const std::string& path)
{
    const auto file = ContentFolder().ReadBytes("Art/" + path + ".png");
    Pixels pixels = file ? DecodePicture(*file) : Pixels();
    if (pixels.Bytes.empty())
        throw std::runtime_error("There is no painting " + path);
    return pixels;
}

const std::shared_ptr<Texture>& Paintings::Get(const std::string& path)
{
    std::shared_ptr<Texture>& texture = m_Textures[path];
    if (texture)
        return texture;
    texture = Texture::Awaited({1, 1}, TextureWrap::Repeat);
    // The path is copied, since the work may run after this call has returned.
    const auto make = [path] {
        Pixels pixels = Read(path);
        Premultiply(pixels);
        return pixels;
    };
    Studio::Order(texture, make, [into = texture.get()](const Pixels& pixels) { into->SetMultiplied(pixels); });
    return texture;
}

std::array<Vertex, 4> QuadOver(const Area& area, const Area& picture)
{
    // Round the rectangle from the lower left corner, by way of the upper left.
    constexpr glm::vec2 places[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    std::array<Vertex, 4> corners;
    for (std::size_t i = 0; i < corners.size(); i++)
    {
        corners[i].Position = glm::mix(area.Low, area.High, places[i]);
        corners[i].Picture = glm::mix(picture.Low, picture.High, places[i]);
        corners[i].Local = places[i];
    }
    return corners;
}

}
