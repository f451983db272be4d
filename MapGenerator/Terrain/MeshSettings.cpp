/*
 * Turns the chosen chunk size index into the number of samples along a chunk, with a shorter range
 * of indices for flat shading.
 */
#include "MapGenerator/Terrain/MeshSettings.h"

#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/Reports.h"

ENGINE_TYPE(Generator::MeshSettings);

namespace Generator
{

int MeshSettings::numVertsPerLine() const
{
    const int index = useFlatShading ? flatshadedChunkSizeIndex : chunkSizeIndex;
    if (index < 0 || index >= (useFlatShading ? numSupportedFlatshadedChunkSizes : numSupportedChunkSizes))
        throw SetupError(*this, "there is no chunk size " + std::to_string(index));
    // 48 steps need 49 vertices, and two further rings add 2 at each end: 53.
    return supportedChunkSizes[index] + 5;
}

}
