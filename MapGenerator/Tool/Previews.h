#pragma once

#include <string_view>

#include "Engine/Drawing/Texture.h"

namespace Generator
{

class MapGenerator;
class MapModulesSetup;

inline constexpr std::string_view PreviewKinds = "graph, net, story, heights, cells, noise, falloff, chunk, terrain";

/// A picture of an early step, through the previews of the scenes "MapPreview" and "TerrainPreview". A setup that
/// fails in a later step still has one. Throws std::invalid_argument for a kind that is not among `PreviewKinds`, and
/// no number of a step.
Engine::Pixels PreviewOf(std::string_view kind, const MapModulesSetup& setup);

}
