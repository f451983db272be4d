/*
 * Paints a few cells of ground into a texture, layer by layer: the main biome's picture over the
 * whole area, a coat for each other ground found there, the shade of stamps, and decoration on
 * top. One mask is refilled for every coat and sent to that coat's own texture at once, so masks
 * are made and applied one at a time. Order has to run before Paint when the land has got new
 * grounds, since Paint looks up coats by ground index and makes none itself.
 */
#include "Engine/Land/GroundBrush.h"

namespace Engine
{

GroundBrush::GroundBrush(const Land& land, const Scatter& scatter, Paintings& paintings, float pixelsPerTile)
    : m_Land(land), m_Scatter(scatter), m_Paintings(paintings), m_PixelsPerTile(pixelsPerTile),
      m_Base(MakeLook("Land/Base")), m_Shade{MakeLook("Land/Shade")}, m_Dry(Texture::FromPixels({1, 1, {0, 0, 0, 255}}))
{
    const Biome& biome = land.MainBiome();
    m_Base.Set("Second", paintings.Get(biome.Second ? biome.Second->Picture : biome.Picture));
    paintings.Get(biome.Picture);
    MakeCoats();
}

Material GroundBrush::MakeLook(std::string_view shader) const
{
    const Biome& biome = m_Land.MainBiome();
    Material look(shader);
    look.Set("Noise", m_Paintings.Get(Paintings::Noise));
    look.Set("Shade", biome.Shade);
    look.Set("WayTint", biome.WayTint);
    look.Set("LiquidTint", biome.LiquidTint);
    look.Set("Beach", biome.Beach);
    look.Set("Bank", biome.Bank);
    return look;
}

void GroundBrush::MakeCoats()
{
    // Coats share their index with the land's grounds, which are only ever appended. With three
    // coats and five grounds, 3 and 4 are added and the first three stay as they are.
    while (m_Coats.size() < m_Land.Grounds().size())
    {
        const GroundTile& ground = *m_Land.Grounds()[m_Coats.size()];
        const bool isShore = ground.Edge == GroundEdge::Shore;
        Material look = MakeLook(isShore ? "Land/Shore" : ground.IsWay() ? "Land/Way" : "Land/Soft");
        look.Set("Paint", m_Paintings.Get(ground.Picture));
        look.Set("Level", ground.Level);
        look.Set("Shallow", ground.Shallow);
        look.Set("Foam", ground.Foam);
        look.Set("Ink", ground.Ink);
        look.Set("Glow", ground.Glow);
        m_Coats.push_back({std::move(look)});
    }
}

void GroundBrush::Order(const CellBox& cells)
{
    MakeCoats(); // the land may have got new grounds
    Decorate(cells);
}

void GroundBrush::Paint(Painter& painter, const CellBox& cells, const Area& area, const Texture& target)
{
    static const PropertyId s_Liquid("Liquid");
    // The masks are filled two cells wider than what is painted, so that the blur near the border
    // takes in the cells beyond it.
    const CellBox around = cells.Grown(Reach);
    painter.Begin(&target, ViewOf(area));
    painter.Add({QuadOver(area), &m_Base, m_Paintings.Get(m_Land.MainBiome().Picture).get()});

    // The shade's look outlives the call. Until a shore has been laid it reads one black pixel,
    // not the liquid of the cells painted before.
    m_Shade.Look.Set(s_Liquid, m_Dry);
    FindGrounds(cells.Grown(1));
    for (const std::size_t ground : m_Grounds)
    {
        const GroundEdge edge = m_Land.Grounds()[ground]->Edge;
        if (edge == GroundEdge::Road)
            MaskRoad(around, ground);
        else
            MaskGround(around, ground);
        Apply(painter, m_Coats[ground], area);
        // After Apply, which sends the mask to the coat. With several shores, the last in painting
        // order stays.
        if (edge == GroundEdge::Shore)
            m_Shade.Look.Set(s_Liquid, m_Coats[ground].Mask);
    }
    if (MaskShade(around))
        Apply(painter, m_Shade, area);

    // Needed again although Order did it: Order may have run for other chunks since, and the
    // corners left here would be theirs.
    Decorate(cells);
    painter.Add({m_Corners});
    painter.End();
}

void GroundBrush::Decorate(const CellBox& cells)
{
    m_Decoration.clear();
    m_Corners.clear();
    m_Scatter.AddDecoration(cells.Grown(1), m_Decoration);
    for (const Stamp& piece : m_Decoration)
        AddStamp(m_Corners, piece, m_PixelsPerTile);
}

/// In the order of painting, and without the biome's own.
void GroundBrush::FindGrounds(const CellBox& cells)
{
    // The bits of all cells are merged first, so a ground is listed once however many cells have
    // it.
    Land::Cell all;
    for (const glm::ivec2 cell : cells)
        all.Grounds |= m_Land.At(cell).Grounds;
    const std::vector<const GroundTile*>& grounds = m_Land.Grounds();
    m_Grounds.clear();
    for (std::size_t i = 0; i < grounds.size(); i++)
        if (all.Has(i) && grounds[i] != &m_Land.MainBiome())
            m_Grounds.push_back(i);
    // The index breaks ties, so the order is the same in every chunk. Grounds 0, 2 and 3 with
    // orders 5, 1 and 5 are painted as 2, 0, 3.
    std::ranges::sort(m_Grounds, {}, [&](std::size_t i) { return std::pair(grounds[i]->Order, i); });
}

void GroundBrush::MaskGround(const CellBox& cells, std::size_t ground)
{
    // A way takes the cells of bridges for its own, so that it runs on beneath them.
    const bool crossesBridges = m_Land.Grounds()[ground]->IsWay();
    m_Mask.Fill(cells, [&](const glm::ivec2& at) {
        const Land::Cell& cell = m_Land.At(at);
        return cell.Has(ground) || (crossesBridges && cell.Bridge);
    });
    m_Mask.Blur();
    m_Mask.HoldMiddles();
}

/// Lines between the cells that touch. Each cell's point leans toward its neighbours, which rounds the corners.
void GroundBrush::MaskRoad(const CellBox& cells, std::size_t ground)
{
    const auto isRoad = [&](const glm::ivec2& at) { return m_Land.At(at).Has(ground) || m_Land.At(at).Bridge; };
    const auto pointOf = [&](const glm::ivec2& cell) {
        glm::vec2 pull(0.0f);
        float neighbours = 0.0f;
        for (const glm::ivec2& side : Sides)
            if (isRoad(cell + side))
            {
                pull += side;
                neighbours++;
            }
        // Neighbours at (1, 0) and (0, 1) pull by (1, 1) * 0.5 / 2, a quarter of a tile each way.
        // Opposite ones cancel out, and the end of a road stays at its centre.
        return CentreOf(cell) + (neighbours >= 2.0f ? pull * (0.5f / neighbours) : glm::vec2(0.0f));
    };

    // Half of the eight directions will do, as the cells on the other side draw the lines back to
    // this one. The first entry gives a cell without neighbours a line of no length.
    constexpr glm::ivec2 onward[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}, {-1, 1}};
    m_Mask.Fill(cells, [](const glm::ivec2&) { return 0; });
    for (const glm::ivec2 cell : cells)
        if (isRoad(cell))
            for (const glm::ivec2& way : onward)
                if (isRoad(cell + way))
                    m_Mask.AddLine(pointOf(cell), pointOf(cell + way));
}

/// False when there is none.
bool GroundBrush::MaskShade(const CellBox& cells)
{
    bool isAny = false;
    m_Mask.Fill(cells, [&](const glm::ivec2& cell) {
        const StampTile* stamp = m_Land.At(cell).Stamp;
        isAny |= stamp != nullptr;
        return stamp ? stamp->Shade : 0.0f;
    });
    m_Mask.Blur();
    return isAny;
}

void GroundBrush::Apply(Painter& painter, Coat& coat, const Area& area)
{
    static const PropertyId s_Frame("MaskFrame");
    // The coat keeps its own copy, so the next fill of the shared mask leaves it alone.
    m_Mask.SendTo(coat.Mask);
    coat.Look.Set(s_Frame, m_Mask.Frame());
    painter.Add({QuadOver(area), &coat.Look, coat.Mask.get()});
}

}
