#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>

#include "Engine/Drawing/Painter.h"
#include "Engine/Drawing/Texture.h"

namespace Engine
{

/// The paintings of `Content/Art` as textures that repeat, each ordered from the studio when it is first wanted.
class Paintings
{
public:
    /// Numbers, not colours: the shaders of the land take all their unevenness from it.
    static inline const std::string Noise = "map/ground/noise";

    /// At once. Throws when it is missing or damaged.
    static Pixels Read(const std::string& path);
    const std::shared_ptr<Texture>& Get(const std::string& path);

private:
    std::map<std::string, std::shared_ptr<Texture>> m_Textures;
};

/// A rectangle of the world, and the part of a texture that it shows.
std::array<Vertex, 4> QuadOver(const Area& area, const Area& picture);
/// For the shaders of the land, which take the place in the world where others take that in the picture.
inline std::array<Vertex, 4> QuadOver(const Area& area)
{
    return QuadOver(area, area);
}

}
