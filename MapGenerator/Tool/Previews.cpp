/*
 * Opens one of two scene templates, hands its preview component the setup and returns either the
 * texture that it has drawn or a photograph of its meshes. PreviewOf sends graph kinds and step
 * numbers to GraphPreview; the terrain kinds share a settings asset of their own, copied from the
 * setup and given its seed. Each picture replaces the current scene, so nothing from an earlier
 * scene may be used afterwards.
 */
#include "MapGenerator/Tool/Previews.h"

#include "Engine/Content/Content.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Text/Format.h"
#include "MapGenerator/Pipeline/MapGenerator.h"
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

// Looks the template up before the current scene is emptied, so a name that cannot be read throws
// and leaves that scene in place.
Engine::SceneObject& OpenScene(const std::string& name)
{
    const Engine::SceneObject* scene = Engine::Content::SceneTemplate(name);
    if (!scene)
        throw std::runtime_error("The scene " + name + " cannot be read");
    Engine::Scenes::ReplaceByEmpty(name);
    return Engine::MakeCopy(*scene);
}

// The whole text must be a number: "3" gives 3, while "3a" stops before the letter and gives
// nothing. "-1" does parse, and GraphPreview then refuses it.
std::optional<int> StepIn(std::string_view kind)
{
    int step = 0;
    const auto [end, error] = std::from_chars(kind.data(), kind.data() + kind.size(), step);
    return error == std::errc() && end == kind.data() + kind.size() ? std::optional(step) : std::nullopt;
}

Engine::Pixels GraphPreview(std::string_view kind, const MapModulesSetup& setup)
{
    MapGeneratorPreview& preview = *OpenScene("MapPreview").GetBelow<MapGeneratorPreview>();
    const std::optional<int> step = StepIn(kind);
    const auto steps = static_cast<int>(preview.Generator->MapGeneratorModules.size());
    if (step && (*step < 0 || *step >= steps))
        throw std::invalid_argument(Engine::Format("The steps go from 0 to {0}", steps - 1));
    preview.generationSetup = &setup;
    // The branches below draw or rebuild from what this build leaves, so it has to run to its end
    // first. "graph" has no branch: it returns the texture as the build left it.
    RunToEnd(preview.AsyncBuild());
    if (kind == "heights")
        preview.DrawHeightTexture();
    if (kind == "net")
    {
        preview.drawNodeBoundries = preview.drawDelauneyTriangles = preview.drawNodeCenters = true;
        preview.DrawMapTexture();
    }
    if (kind == "story")
        RunToEnd(preview.RebuildStoryPath());
    if (step)
        RunToEnd(preview.RebuildFromModule(*step));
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
    // The frame comes before the test, because a count of zero in a scene that has not yet run a
    // frame need not mean that the work is done. The loop goes on until a frame ends with nothing
    // unanswered.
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
    constexpr std::string_view ofGraph[] = {"graph", "net", "story", "heights", "cells"};
    if (std::ranges::count(ofGraph, kind) > 0 || StepIn(kind))
        return GraphPreview(kind, setup);

    HeightMapSettings& heights = *Engine::Content::MakeAsset<HeightMapSettings>("Heights");
    // This copies the values into the new asset. The seed, and the changes that EndlessPreview
    // makes, therefore do not reach the setup's own settings.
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
