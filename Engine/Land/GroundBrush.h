#pragma once

#include <deque>

#include "Engine/Drawing/Material.h"
#include "Engine/Land/Mask.h"
#include "Engine/Land/Paintings.h"
#include "Engine/Land/Scatter.h"

namespace Engine
{

/// Paints a few cells of ground: the biome's own, a coat for each other kind that is there, shade, decoration. Too dear
/// for every frame: see GroundChunks.
class GroundBrush
{
public:
    GroundBrush(const Land& land, const Scatter& scatter, Paintings& paintings, float pixelsPerTile);

    /// A changed cell shows so many cells far.
    static constexpr int Reach = 2;

    /// Orders the pictures that these cells need.
    void Order(const CellBox& cells);
    /// What was ordered has come. The area may be a little larger than the cells.
    void Paint(Painter& painter, const CellBox& cells, const Area& area, const Texture& target);

private:
    struct Coat
    {
        Material Look;
        std::shared_ptr<Texture> Mask;
    };

    Material MakeLook(std::string_view shader) const;
    void MakeCoats();
    void Decorate(const CellBox& cells);
    void FindGrounds(const CellBox& cells);
    void MaskGround(const CellBox& cells, std::size_t ground);
    void MaskRoad(const CellBox& cells, std::size_t ground);
    bool MaskShade(const CellBox& cells);
    void Apply(Painter& painter, Coat& coat, const Area& area);

    const Land& m_Land;
    const Scatter& m_Scatter;
    Paintings& m_Paintings;
    float m_PixelsPerTile;

    Material m_Base;
    std::deque<Coat> m_Coats; // as the land's grounds
    Coat m_Shade;
    std::shared_ptr<Texture> m_Dry;

    Mask m_Mask;
    std::vector<std::size_t> m_Grounds;
    std::vector<Stamp> m_Decoration;
    std::vector<Vertex> m_Corners;
};

}
