#pragma once

#include <string_view>

#include "Engine/Drawing/Texture.h"

namespace Generator
{

class MapGenerator;
class MapModulesSetup;

inline constexpr std::string_view PreviewKinds = "graph, net, story, heights, cells, noise, falloff, chunk, terrain";

/// A picture of an early step, through the previews of the scenes "MapPreview" and "TerrainPreview". A setup that
/// fails in a later step still has one. The kind is one of `PreviewKinds` or the number of a step; any other throws
/// std::invalid_argument.
Engine::Pixels PreviewOf(std::string_view kind, const MapModulesSetup& setup);

}
