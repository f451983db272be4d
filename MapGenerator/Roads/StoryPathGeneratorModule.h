#pragma once

#include "Engine/Content/Asset.h"
#include "MapGenerator/Pipeline/IMapGeneratorModule.h"

namespace Generator
{

/// Chooses the story path: a random walk over the roads between two cities far apart that never comes near itself.
/// When there are no two such cities, it logs an error and leaves the story path as it was.
class StoryPathGeneratorModule : public Engine::Asset, public IMapGeneratorModule
{
public:
    // Two points of the path keep apart by this share of the way between them, within the two caps.
    float m_AllowedDistanceMultiplier = 0.5f;
    float m_AllowedMinDistanceCap = 1.0f;
    float m_AllowedMaxDistanceCap = 15.0f;

    Engine::Task<> Generate(MapModulesData& data) const override;

    BOOST_DESCRIBE_CLASS(StoryPathGeneratorModule, (Engine::Asset),
                         (m_AllowedDistanceMultiplier, m_AllowedMinDistanceCap, m_AllowedMaxDistanceCap), (), ())
};

}
