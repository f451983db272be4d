/*
 * Draws the tiles of a map in passes, between which the caller puts its objects. Prepare stores
 * the seen area, readies ground and fog and places the stamps, and the passes work from what it
 * left. DrawGround sets the count of drawn stamps back to zero, and each DrawStampsDownTo goes on
 * from that count, so its lines have to fall from call to call. The corners of stamps, bridges and
 * lights are kept until the cells, the land or the atlas change.
 */
#include "Engine/Land/LandPainter.h"

#include "Engine/Art/Atlas.h"

namespace Engine
{

namespace
{

/// So many tiles from its foot the largest stamp still shows.
constexpr int StampReach = 2;

const Pixels& NoisePixels()
{
    static const Pixels s_Noise = Paintings::Read(Paintings::Noise);
    return s_Noise;
}

}

LandPainter::LandPainter(Land& land, TileLayer* fog, int pixelsPerTile)
    : m_Land(land), m_PixelsPerTile(static_cast<float>(pixelsPerTile)), m_Scatter(land, NoisePixels()),
      m_Ground(land, m_Scatter, m_Paintings, pixelsPerTile), m_Edge("Land/Edge")
{
    if (fog)
        m_Fog.emplace(*fog, m_Paintings);
    m_Edge.Set("Noise", m_Paintings.Get(Paintings::Noise));
    m_Edge.Set("Parchment", m_Paintings.Get("textures/parchment"));
    m_Edge.Set("Sheet", glm::vec4(land.Bounds().Low, land.Bounds().High));
}

void LandPainter::Order(const Area& seen)
{
    const CellBox cells = CellBox::Covering(seen.Low, seen.High);
    m_Ground.Order(cells);
    PlaceStamps(cells);
}

void LandPainter::Prepare(Painter& painter, const Area& seen, const glm::ivec2& screen)
{
    m_Seen = seen;
    const CellBox cells = CellBox::Covering(seen.Low, seen.High);
    m_Ground.Prepare(painter, cells);
    if (m_Fog)
        m_Fog->Prepare(painter, seen, screen);
    PlaceStamps(cells);
}

void LandPainter::PlaceStamps(const CellBox& seen)
{
    // Rounded out to whole chunks, so that a small move of the view gives the same box and the
    // early return holds. Cells 3 to 9 grow to 1 to 11, and then to 0 to 11.
    const CellBox cells = GroundChunks::CellsOf(GroundChunks::ChunksOver(seen.Grown(StampReach)));
    if (cells == m_Placed && m_LandVersion == m_Land.Version() && m_AtlasVersion == Atlas::Version())
        return;
    m_Placed = cells;
    m_LandVersion = m_Land.Version();
    m_AtlasVersion = Atlas::Version();

    // The list of stamps is borrowed for the bridges, then cleared: afterwards it has to match the
    // corners one to four.
    m_Stamps.clear();
    m_Bridges.clear();
    m_Scatter.AddBridges(cells.Grown(1), m_Stamps);
    for (const Stamp& bridge : m_Stamps)
        AddStamp(m_Bridges, bridge, m_PixelsPerTile);

    m_Stamps.clear();
    m_Corners.clear();
    m_Lights.clear();
    m_Scatter.AddStanding(cells, m_Stamps);
    // From the highest foot down, so that nearer stamps cover those behind. DrawStampsDownTo stops
    // at the first one that is too low and relies on this order.
    std::ranges::sort(m_Stamps, [](const Stamp& a, const Stamp& b) {
        return a.Foot.y != b.Foot.y ? a.Foot.y > b.Foot.y : a.Foot.x < b.Foot.x;
    });
    for (const Stamp& stamp : m_Stamps)
    {
        AddStamp(m_Corners, stamp, m_PixelsPerTile);
        if (stamp.Light)
            AddLight(m_Lights, stamp.Foot + glm::vec2(0.0f, 0.3f), *stamp.Light);
    }
}

void LandPainter::DrawGround(Painter& painter)
{
    Atlas::NoteDrawn(m_Corners, nullptr); // they come later, and must not make way for the objects between them
    m_Ground.Draw(painter, CellBox::Covering(m_Seen.Low, m_Seen.High));
    m_DrawnStamps = 0;
}

void LandPainter::DrawStampsDownTo(Painter& painter, float y)
{
    const std::size_t first = m_DrawnStamps;
    // A stamp right on the line waits for a later call.
    while (m_DrawnStamps < m_Stamps.size() && m_Stamps[m_DrawnStamps].Foot.y > y)
        m_DrawnStamps++;
    // After 3 stamps drawn before and 2 new ones, corners 12 to 19 are added.
    painter.Add({std::span(m_Corners).subspan(first * 4, (m_DrawnStamps - first) * 4)});
}

void LandPainter::DrawFog(Painter& painter) const
{
    if (m_Fog)
        m_Fog->Draw(painter);
}

void LandPainter::DrawEdge(Painter& painter)
{
    const CellBox cells = CellBox::Covering(m_Seen.Low, m_Seen.High);
    // Cutting changes nothing when the whole view lies on the land, and then there is no edge to
    // see.
    if (cells.CutTo(m_Land.Bounds()) == cells)
        return;
    static const Sprite* const s_Table = Sprite::Load("textures/table");
    static const PropertyId s_TableId("Table");
    m_Edge.Set(s_TableId, s_Table->Frame(1.0f).Own);
    // The land's borders are held within the view. Where the view goes from 0 to 10 and the land
    // from 2 to 20, they become 2 and 10, and the strip from 10 to 10 is skipped below.
    const glm::vec2 low = glm::clamp(glm::vec2(m_Land.Bounds().Low), m_Seen.Low, m_Seen.High);
    const glm::vec2 high = glm::clamp(glm::vec2(m_Land.Bounds().High), m_Seen.Low, m_Seen.High);
    // The first two take the full width, the others only the height left between them, so no two
    // overlap.
    const Area strips[] = {{m_Seen.Low, {m_Seen.High.x, low.y}},
                           {{m_Seen.Low.x, high.y}, m_Seen.High},
                           {{m_Seen.Low.x, low.y}, {low.x, high.y}},
                           {{high.x, low.y}, {m_Seen.High.x, high.y}}};
    for (const Area& strip : strips)
        if (strip.Low.x < strip.High.x && strip.Low.y < strip.High.y)
            painter.Add({QuadOver(strip), &m_Edge});
}

}
