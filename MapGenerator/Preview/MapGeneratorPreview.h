#pragma once

#include "MapGenerator/Pipeline/MapGenerator.h"
#include "MapGenerator/Pipeline/MapModulesSetup.h"
#include "MapGenerator/Preview/MapPictures.h"
#include "MapGenerator/Preview/Mesh.h"
#include "Packages/Utilities/Random/SeedRandom.h"

namespace Generator
{

/// Runs a generator, or a part of it, and shows the result: on its mesh, and in the file "SaveImages/Image.png" beside
/// the content folder.
class MapGeneratorPreview : public Engine::Component
{
public:
    const MapGenerator* Generator = nullptr;
    int SeedOverride = 1;
    int StorySeedOverride = 1;
    bool RandomSeed = false; // a full build draws a new seed first
    Engine::Ref<MeshHolder> meshFilter;
    Engine::Ref<MeshView> meshRenderer;
    Engine::Ref<MeshGround> meshCollider;
    int textureSize = 2048;
    bool drawNodeBoundries = false;
    bool drawDelauneyTriangles = false;
    bool drawNodeCenters = false;
    std::vector<MapNodeTypeColor> colours;
    const MapModulesSetup* generationSetup = nullptr;

    Engine::Task<> AsyncBuild();
    /// With a new story seed.
    Engine::Task<> RebuildStoryPath();
    Engine::Task<> RebuildFromModule(int index);

    void DrawMapTexture();
    void DrawHeightTexture();
    void UpdateMesh(const MeshData& meshData);

    /// Writes "SaveImages/Image.png"; throws when it cannot.
    static void SaveTexture(const Engine::Pixels& texture);

private:
    Engine::Task<> GenerateTexture();
    Engine::Pixels GenerateTexture(const MapModulesData& mapData) const;
    void UpdateTexture(Engine::Pixels texture);
    const MapGenerator& TheGenerator() const;
    const MapModulesData& LastRun() const;

    Orlamet::SeedRandom m_Random;

    BOOST_DESCRIBE_CLASS(MapGeneratorPreview, (Engine::Component),
                         (Generator, SeedOverride, StorySeedOverride, RandomSeed, meshFilter, meshRenderer,
                          meshCollider, textureSize, drawNodeBoundries, drawDelauneyTriangles, drawNodeCenters, colours,
                          generationSetup),
                         (), ())
};

}
