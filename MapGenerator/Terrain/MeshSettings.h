#pragma once

#include "Engine/Content/Asset.h"

namespace Generator
{

/// How fine and how large a chunk of the terrain preview is.
class MeshSettings : public Engine::Asset
{
public:
    static constexpr int numSupportedLODs = 5;
    static constexpr int numSupportedChunkSizes = 9;
    static constexpr int numSupportedFlatshadedChunkSizes = 3;
    /// Multiples of 24, so that every level of detail divides them.
    static constexpr int supportedChunkSizes[numSupportedChunkSizes] = {48, 72, 96, 120, 144, 168, 192, 216, 240};

    float meshScale = 2.5f; // world units a sample
    bool useFlatShading = false;
    int chunkSizeIndex = 0;
    int flatshadedChunkSizeIndex = 0;

    /// With the ring outside of the chunk. A SetupError when the index names no size.
    int numVertsPerLine() const;
    float meshWorldSize() const { return static_cast<float>(numVertsPerLine() - 3) * meshScale; }

    BOOST_DESCRIBE_CLASS(MeshSettings, (Engine::Asset),
                         (meshScale, useFlatShading, chunkSizeIndex, flatshadedChunkSizeIndex), (), ())
};

}
