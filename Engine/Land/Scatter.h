#pragma once

#include <vector>

#include "Engine/Drawing/Texture.h"
#include "Engine/Land/Land.h"
#include "Engine/Land/Pieces.h"

namespace Engine
{

/// Says where trees, mountains, flowers and bridges stand. Every choice comes from a hash of the cell, so a map always
/// looks the same, in whatever parts it is asked for.
class Scatter
{
public:
    /// The noise gives woods their warm and cool parts.
    Scatter(const Land& land, Pixels noise) : m_Land(land), m_Noise(std::move(noise)) {}

    /// Each adds what belongs to these cells.
    void AddStanding(const CellBox& cells, std::vector<Stamp>& stamps);
    void AddDecoration(const CellBox& cells, std::vector<Stamp>& stamps) const;
    void AddBridges(const CellBox& cells, std::vector<Stamp>& stamps) const;

private:
    class Dice;

    void AddTrees(const glm::ivec2& cell, const StampTile& wood, std::vector<Stamp>& stamps) const;
    void AddWall(const glm::ivec2& cell, const StampTile& rock, std::vector<Stamp>& stamps) const;
    void AddDecorationOfOpen(const glm::ivec2& cell, std::vector<Stamp>& stamps) const;

    /// Which cells a mass covers depends on all before it, so they are placed for the whole map at once.
    void PlaceMasses();
    void PlaceMass(const glm::ivec2& cell, const StampTile& tile);
    std::optional<CellBox> RoomFor(const glm::ivec2& cell, const glm::ivec2& size) const;

    /// Takes one of the kinds, and a variant with this footprint. `What` is none if the kind has no such variant.
    static Stamp Pick(const KindWeights& kinds, Dice& dice, const glm::ivec2& footprint = {1, 1});
    void Stand(Stamp& stamp, const glm::vec2& foot, float size, Dice& dice) const;

    const Land& m_Land;
    Pixels m_Noise;
    std::vector<Stamp> m_Masses;
    std::vector<bool> m_IsCovered;
    unsigned m_MassesVersion = 0; // of the land
};

}
