/*
 * Fills the layers of a map from a picture of characters. CheckFields refuses a legend, rows or
 * copies that do not fit together; Created counts on that and fills the written layers first, then
 * the copies and the layers of a single tile. The order of the child objects decides which place
 * in the legend belongs to which layer.
 */
#include "Engine/Tiles/TileCells.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Text/Format.h"
#include "Engine/Tiles/Tile.h"
#include "Engine/Tiles/TileLayer.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

CellBox TileCells::Bounds() const
{
    if (!m_Rows.empty())
        return {{0, 0}, {m_Rows.front().size(), m_Rows.size()}};
    CellBox bounds;
    for (const TileLayer* layer : AllLayers())
        bounds = bounds.With(layer->Bounds());
    return bounds;
}

// Looks at direct children alone and passes over those without a layer.
std::vector<TileLayer*> TileCells::AllLayers() const
{
    std::vector<TileLayer*> layers;
    for (const SceneObject* child : Owner().Children())
        if (auto* layer = child->Get<TileLayer>())
            layers.push_back(layer);
    return layers;
}

std::vector<TileLayer*> TileCells::WrittenLayers() const
{
    std::vector<TileLayer*> layers = AllLayers();
    std::erase_if(layers, [](const TileLayer* layer) { return !layer->IsWritten(); });
    return layers;
}

// Copies belong to the land, though they have no place in the legend.
std::vector<TileLayer*> TileCells::LandLayers() const
{
    std::vector<TileLayer*> layers = AllLayers();
    std::erase_if(layers, [](const TileLayer* layer) { return !layer->Owner().IsActive() || !layer->m_Fill.empty(); });
    return layers;
}

void TileCells::CheckFields()
{
    const std::size_t written = WrittenLayers().size();
    // The space is known from the start and needs no entry.
    std::string known = " ";
    for (const auto& [character, tiles] : m_Legend)
    {
        if (character.size() != 1)
            throw std::invalid_argument(Format("\"{0}\" of the legend is not one character", character));
        if (tiles.size() > written)
            throw std::invalid_argument(Format("\"{0}\" has more tiles than there are layers", character));
        // Called for its exception on an unknown name; an empty name passes and stands for no
        // tile.
        std::ranges::for_each(tiles, &Tile::Named);
        known += character;
    }
    for (std::size_t i = 0; i < m_Rows.size(); i++)
    {
        // Messages count y from the bottom: of three rows, the first is y = 2.
        const std::size_t y = m_Rows.size() - 1 - i;
        if (m_Rows[i].size() != m_Rows.front().size())
            throw std::invalid_argument(Format("The row of y = {0} is not as long as the first", y));
        if (const std::size_t x = m_Rows[i].find_first_not_of(known); x != std::string::npos)
            throw std::invalid_argument(Format("The character at {0}, {1} is not in the legend", x, y));
    }
    for (const TileLayer* layer : AllLayers())
        if (layer->m_CopyOf >= static_cast<int>(written))
            throw std::invalid_argument(Format("{0} is the copy of a layer that is not there", layer->Owner().Name));
}

void TileCells::Created()
{
    if (m_Rows.empty())
        return;
    const std::vector<TileLayer*> written = WrittenLayers();
    for (std::size_t place = 0; place < written.size(); place++)
        Write(*written[place], place);
    // Copies come after the written layers, whose finished cells and palettes they take over.
    for (TileLayer* layer : AllLayers())
        if (layer->m_CopyOf >= 0)
            layer->TakeCopy(*written.at(static_cast<std::size_t>(layer->m_CopyOf)));
        else if (!layer->m_Fill.empty())
        {
            // Must precede NumberOf, because it clears the palette that the number points into.
            layer->Reset(Bounds());
            std::ranges::fill(layer->m_Cells, layer->NumberOf(Tile::Named(layer->m_Fill)));
        }
}

void TileCells::Write(TileLayer& layer, std::size_t place) const
{
    layer.Reset(Bounds());
    // Translates a character into its palette number for this layer. What stays 0 is no tile: the
    // space, and characters whose list ends before this place.
    std::array<std::uint8_t, 256> numbers{};
    for (const auto& [character, tiles] : m_Legend)
        if (place < tiles.size())
            numbers[static_cast<std::uint8_t>(character[0])] = layer.NumberOf(Tile::Named(tiles[place]));

    const std::size_t width = m_Rows.front().size();
    for (std::size_t y = 0; y < m_Rows.size(); y++)
    {
        // Turns the picture over, since the cells begin with the lowest row.
        const std::string& row = m_Rows[m_Rows.size() - 1 - y];
        for (std::size_t x = 0; x < std::min(width, row.size()); x++)
            layer.m_Cells[y * width + x] = numbers[static_cast<std::uint8_t>(row[x])];
    }
}

}

ENGINE_TYPE(Engine::TileCells);
