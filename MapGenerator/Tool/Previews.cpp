#include "MapGenerator/Tool/Previews.h"

#include "Engine/Content/Content.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Preview/MapGeneratorPreview.h"
#include "MapGenerator/Terrain/TerrainGenerator.h"
#include "MapGenerator/Terrain/TerrainGeneratorPreview.h"
#include "MapGenerator/Terrain/ThreadedDataRequester.h"

namespace Generator
{

namespace
{

constexpr int PhotographSize = 1200;

Engine::SceneObject& OpenScene(const std::string& name)
{
    const Engine::SceneObject* scene = Engine::Content::SceneTemplate(name);
    if (!scene)
        throw std::runtime_error("The scene " + name + " cannot be read");
    Engine::Scenes::ReplaceByEmpty(name);
    return Engine::MakeCopy(*scene);
}

Engine::Pixels GraphPreview(std::string_view kind, const MapModulesSetup& setup)
{
    MapGeneratorPreview& preview = *OpenScene("MapPreview").GetBelow<MapGeneratorPreview>();
    preview.generationSetup = &setup;
    RunToEnd(preview.AsyncBuild());
    if (kind == "heights")
        preview.DrawHeightTexture();
    if (kind != "cells")
        return preview.meshRenderer->Material->mainTexture;
    preview.UpdateMesh(MapMeshGenerator::GenerateMesh(*preview.Generator->MapData()->Graph, setup.MapSize));
    return PhotographMeshes(preview.Owner(), PhotographSize);
}

Engine::Pixels ChunkPreview(TerrainGeneratorPreview::DrawMode mode, const HeightMapSettings& heights)
{
    TerrainGeneratorPreview& preview = *OpenScene("TerrainPreview").GetBelow<TerrainGeneratorPreview>();
    preview.heightMapSettings = &heights;
    preview.drawMode = mode;
    preview.DrawMapInEditor();
    return mode == TerrainGeneratorPreview::DrawMode::Mesh ? PhotographMeshes(preview.Owner(), PhotographSize)
                                                           : preview.textureRender->Material->mainTexture;
}

Engine::Pixels EndlessPreview(HeightMapSettings& heights)
{
    // So that the chunks fit together.
    heights.noiseSettings.normalizeMode = Noise::NormalizeMode::Global;
    heights.useFalloff = false;
    Engine::SceneObject& scene = OpenScene("TerrainPreview");
    scene.GetBelow<TerrainGenerator>()->heightMapSettings = &heights;
    ThreadedDataRequester& requester = *scene.GetBelow<ThreadedDataRequester>();
    do
    {
        requester.JoinAll();
        Engine::Frames::Step(0.0);
    } while (requester.Unanswered() > 0);
    return PhotographMeshes(scene, PhotographSize);
}

}

Engine::Pixels PreviewOf(std::string_view kind, const MapModulesSetup& setup)
{
    if (kind == "graph" || kind == "heights" || kind == "cells")
        return GraphPreview(kind, setup);

    HeightMapSettings& heights = *Engine::Content::MakeAsset<HeightMapSettings>("Heights");
    heights = Required(setup.HeightMapSettings, setup, "HeightMapSettings");
    heights.noiseSettings.seed = setup.Seed;
    using enum TerrainGeneratorPreview::DrawMode;
    if (kind == "noise" || kind == "falloff" || kind == "chunk")
        return ChunkPreview(kind == "noise" ? NoiseMap : kind == "falloff" ? FalloffMap : Mesh, heights);
    if (kind == "terrain")
        return EndlessPreview(heights);
    throw std::invalid_argument("There is no preview \"" + std::string(kind) + "\"");
}

}
