/*
 * Finds tile assets by the short names that maps use, and tells the short name of a tile, by
 * adding or removing one common folder.
 */
#include "Engine/Tiles/Tile.h"

#include "Engine/Content/Content.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{
constexpr std::string_view TileFolder = "Settings/Tiles/";
}

const Tile* Tile::Named(std::string_view name)
{
    if (name.empty())
        return nullptr;
    const Tile* tile = Content::Load<Tile>(std::string(TileFolder).append(name));
    if (!tile)
        throw std::invalid_argument("There is no tile \"" + std::string(name) + "\"");
    return tile;
}

std::string Tile::LegendName() const
{
    // A tile from elsewhere has just its plain name.
    return Path().starts_with(TileFolder) ? Path().substr(TileFolder.size()) : Name();
}

}

ENGINE_TYPE(Engine::Tile);
