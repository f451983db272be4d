#pragma once

#include "Engine/Land/FogVeil.h"
#include "Engine/Land/GroundChunks.h"

namespace Engine
{

/// Draws all of a map that comes from its tiles, a part at a time: LandView puts the objects in between.
class LandPainter
{
public:
    /// Without a fog layer the whole land lies open.
    LandPainter(Land& land, TileLayer* fog, int pixelsPerTile);

    float PixelsPerTile() const { return m_PixelsPerTile; }

    /// Asks for the pictures that it will need there.
    void Order(const Area& seen);
    /// Outside of the painter's `Begin` and `End`.
    void Prepare(Painter& painter, const Area& seen, const glm::ivec2& screen);

    /// Frees what a map that nobody looks at can do without.
    void Rest() { m_Ground.KeepOnly(CellBox::Covering(m_Seen.Low, m_Seen.High)); }

    // In this order:
    void DrawGround(Painter& painter);
    void DrawBridges(Painter& painter) const { painter.Add({m_Bridges}); }
    /// Those that are not drawn yet and stand above this line.
    void DrawStampsDownTo(Painter& painter, float y);
    void DrawLights(Painter& painter) const { painter.Add({m_Lights}); }
    void DrawFog(Painter& painter) const;
    /// The rim of the sheet, and the table on which it lies.
    void DrawEdge(Painter& painter);

private:
    void PlaceStamps(const CellBox& seen);

    Land& m_Land;
    float m_PixelsPerTile;
    Paintings m_Paintings;
    Scatter m_Scatter;
    GroundChunks m_Ground;
    std::optional<FogVeil> m_Fog;
    Material m_Edge;
    Area m_Seen{};

    CellBox m_Placed;
    unsigned m_LandVersion = 0;
    unsigned m_AtlasVersion = 0;
    std::vector<Stamp> m_Stamps; // from the back
    std::size_t m_DrawnStamps = 0;
    std::vector<Vertex> m_Corners; // four of each
    std::vector<Vertex> m_Bridges;
    std::vector<Vertex> m_Lights;
};

}
