#pragma once

#include "MapGenerator/Pipeline/Array2D.h"
#include "MapGenerator/Terrain/MeshSettings.h"
#include "MapGenerator/Terrain/TerrainMeshData.h"

namespace Generator::MeshGenerator
{

/// A chunk around its origin. The higher the level, from 0 to 4, the more inner vertices are left out; its edge keeps
/// all, so that chunks of any levels fit together. Safe on a worker.
TerrainMeshData GenerateTerrainMesh(const Array2D<float>& heightMap, const MeshSettings& meshSettings,
                                    int levelOfDetail);

}
