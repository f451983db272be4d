#pragma once

#include <vector>

#include <boost/describe/enum.hpp>
#include <glm/vec2.hpp>

#include "Engine/Content/Asset.h"
#include "MapGenerator/Pipeline/IMapGeneratorModule.h"

namespace Generator
{

/// Scatters sites over the map and makes their Voronoi diagram.
class VoronoiMapModule : public Engine::Asset, public IMapGeneratorModule
{
public:
    enum class PointGeneration
    {
        Random,
        PoissonDisc,
        OffsetGrid,
        Grid
    };
    BOOST_DESCRIBE_NESTED_ENUM(PointGeneration, Random, PoissonDisc, OffsetGrid, Grid)

    PointGeneration pointGeneration = PointGeneration::PoissonDisc;
    int pointSpacing = 2;
    int relaxationIterations = 1;

    Engine::Task<> Generate(MapModulesData& data) const override;

private:
    std::vector<glm::vec2> GetPoints(const MapModulesData& data) const;
    /// Every other point of a column, from the first, is moved left by `shift`.
    std::vector<glm::vec2> GridPoints(int size, float shift) const;

    BOOST_DESCRIBE_CLASS(VoronoiMapModule, (Engine::Asset), (pointGeneration, pointSpacing, relaxationIterations), (),
                         ())
};

namespace VoronoiGenerator
{

/// So many points of whole coordinates below `max`; equal ones may occur.
std::vector<glm::vec2> GetVector2Points(int seed, int number, int max);

}

}
