/*
 * Folds the land layers of a grid into one record for each cell. The constructor reads all cells,
 * takes the biome that lies on the most of them as the main one, and then listens to the layers;
 * from there on, a change reads its cell again and is passed on through OnChanged. The list of
 * grounds only grows, so the bit of a ground holds as long as the land does, and the main biome is
 * not chosen again.
 */
#include "Engine/Land/Land.h"

#include "Engine/Tiles/TileCells.h"
#include "Engine/Tiles/TileLayer.h"

namespace Engine
{

Land::Land(const TileCells& grid) : m_Bounds(grid.Bounds())
{
    for (TileLayer* layer : grid.LandLayers())
        m_Layers.emplace_back(layer);
    m_Cells.reserve(m_Bounds.Count());
    for (const glm::ivec2 cell : m_Bounds)
        m_Cells.push_back(Read(cell));
    m_Biome = &CommonestBiome();
    for (const Ref<TileLayer>& layer : m_Layers)
        layer->OnChanged.Add(this, &Land::Update);
}

Land::~Land()
{
    // A layer may be gone before the land is.
    for (const Ref<TileLayer>& layer : m_Layers)
        if (layer)
            layer->OnChanged.Remove(this, &Land::Update);
}

Land::Cell Land::Read(const glm::ivec2& at)
{
    Cell cell;
    // Grounds add up over the layers, while a later stamp or bridge replaces an earlier one. An
    // empty place fails all three casts.
    for (const Ref<TileLayer>& layer : m_Layers)
    {
        const Tile* tile = layer->Get(at);
        if (const auto* ground = dynamic_cast<const GroundTile*>(tile))
            Lay(*ground, cell);
        else if (const auto* stamp = dynamic_cast<const StampTile*>(tile))
            cell.Stamp = stamp;
        else if (const auto* bridge = dynamic_cast<const BridgeTile*>(tile))
            cell.Bridge = bridge;
    }
    // Laid last, so that the stamp's ground comes out on top of others of the same order,
    // whichever layer they are on.
    if (cell.Stamp && cell.Stamp->Ground)
        Lay(*cell.Stamp->Ground, cell);
    return cell;
}

void Land::Lay(const GroundTile& ground, Cell& cell)
{
    const auto index = static_cast<std::size_t>(std::ranges::find(m_Grounds, &ground) - m_Grounds.begin());
    // Checked before the ground is stored: 31 is the last index with a bit, and a shift by 32
    // would be undefined.
    if (index >= std::numeric_limits<decltype(cell.Grounds)>::digits)
        throw std::length_error("A map has at most 32 kinds of ground");
    if (index == m_Grounds.size())
        m_Grounds.push_back(&ground);
    cell.Grounds |= 1u << index;
    if (!cell.Top || ground.Order >= cell.Top->Order)
        cell.Top = &ground;
    cell.IsLiquid |= ground.Edge == GroundEdge::Shore;
    cell.IsWay |= ground.IsWay();
}

const Biome& Land::CommonestBiome() const
{
    const Biome* commonest = nullptr;
    // Only a higher count wins, so a tie goes to the biome met first, and one without cells is not
    // taken.
    std::ptrdiff_t most = 0;
    for (std::size_t i = 0; i < m_Grounds.size(); i++)
        if (const auto* biome = dynamic_cast<const Biome*>(m_Grounds[i]))
            if (const auto count = std::ranges::count_if(m_Cells, [i](const Cell& cell) { return cell.Has(i); });
                count > most)
            {
                most = count;
                commonest = biome;
            }
    if (!commonest)
        throw std::invalid_argument("No cell of the map has the ground of a biome");
    return *commonest;
}

void Land::Update(const glm::ivec2& cell)
{
    if (!m_Bounds.Holds(cell))
        return;
    // Stored before the event, so that listeners already find the new cell and version.
    m_Cells[m_Bounds.IndexOf(cell)] = Read(cell);
    m_Version++;
    OnChanged(cell);
}

Colour Land::MiniColour(const glm::ivec2& at) const
{
    const Cell& cell = At(at);
    if (cell.Bridge)
        return cell.Bridge->Mini;
    const Colour& ground = cell.Top ? cell.Top->Mini : m_Biome->Mini;
    if (!cell.Stamp || cell.Stamp->Ground)
        return ground;
    // Keeps a shade of 0 at a quarter of the ground's brightness; a shade of 1 gives 0.85.
    const auto darken = [](float shade) { return 0.25f + 0.6f * shade; };
    const Colour& shade = m_Biome->Shade;
    return ground * Colour{darken(shade.R), darken(shade.G), darken(shade.B)};
}

}
