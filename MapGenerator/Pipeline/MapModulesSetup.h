#pragma once

#include "Engine/Content/Asset.h"

namespace Generator
{

class HeightMapSettings;
class MapContentSetup;
class RegionsSetup;
class TilemapSetup;
class TilingSetup;

/// The inputs of a run.
class MapModulesSetup : public Engine::Asset
{
public:
    // Trying other seeds is the tool's daily work: a seed that was tried stays for the next run.
    mutable int Seed = 0;
    mutable int StoryPathSeed = 0;
    int MapSize = 200;
    const Generator::HeightMapSettings* HeightMapSettings = nullptr;
    float TilingSample = 0.0f; // world units a tile
    const Generator::TilingSetup* TilingSetup = nullptr;
    const Generator::RegionsSetup* RegionsSetup = nullptr;
    int OuterBounds = 4; // cells painted around the grid
    bool FillOuterLocations = false;
    bool DebugPaint = false;
    const Generator::TilemapSetup* TilemapSetup = nullptr;
    const MapContentSetup* ContentSetup = nullptr;

    /// `MapSize`, or a SetupError when no map can have it.
    int CheckedSize() const;

    BOOST_DESCRIBE_CLASS(MapModulesSetup, (Engine::Asset),
                         (Seed, StoryPathSeed, MapSize, HeightMapSettings, TilingSample, TilingSetup, RegionsSetup,
                          OuterBounds, FillOuterLocations, DebugPaint, TilemapSetup, ContentSetup),
                         (), ())
};

}
