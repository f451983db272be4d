#include "MapGenerator/Preview/MapGeneratorPreview.h"

#include <filesystem>

#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Roads/StoryPathGeneratorModule.h"

ENGINE_TYPE(Generator::MapNodeTypeColor);
ENGINE_TYPE(Generator::MapGeneratorPreview);

namespace Generator
{

Engine::Task<> MapGeneratorPreview::AsyncBuild()
{
    const MapModulesSetup& setup = Required(generationSetup, TheGenerator(), "the preview's generationSetup");
    if (RandomSeed)
        setup.Seed = setup.StoryPathSeed =
            m_Random.Range(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
    co_await TheGenerator().GenerateData(setup);
    co_await GenerateTexture();
}

Engine::Task<> MapGeneratorPreview::RebuildStoryPath()
{
    co_await TheGenerator().RecalculateModule<StoryPathGeneratorModule>({}, m_Random.Next());
    co_await GenerateTexture();
}

Engine::Task<> MapGeneratorPreview::RebuildFromModule(int index)
{
    co_await TheGenerator().RecalculateFrom(index);
    co_await GenerateTexture();
}

void MapGeneratorPreview::DrawMapTexture()
{
    UpdateTexture(GenerateTexture(LastRun()));
}

void MapGeneratorPreview::DrawHeightTexture()
{
    UpdateTexture(TextureGenerator::TextureFromHeightMap(MadeBefore(LastRun().HeightMap, *Generator, "height map")));
}

void MapGeneratorPreview::UpdateMesh(const MeshData& meshData)
{
    const auto mesh = std::make_shared<Mesh>(Mesh{meshData.vertices, meshData.indices, meshData.uvs});
    mesh->RecalculateNormals();
    meshFilter->Mesh = mesh;
    meshCollider->Mesh = mesh;
}

Engine::Task<> MapGeneratorPreview::GenerateTexture()
{
    co_await Engine::NextFrame();
    Engine::Pixels texture = GenerateTexture(LastRun());
    co_await Engine::NextFrame();
    UpdateTexture(std::move(texture));
}

Engine::Pixels MapGeneratorPreview::GenerateTexture(const MapModulesData& mapData) const
{
    const Stopwatch watch;
    Engine::Pixels texture = MapTextureGenerator::GenerateTexture(
        MadeBefore(mapData.Graph, *Generator, "map graph"), mapData.GenerationSetup->MapSize,
        std::clamp(textureSize, 1, Engine::Texture::LargestSide), colours, drawNodeBoundries, drawDelauneyTriangles,
        drawNodeCenters);
    watch.Report("Texture Generated");
    return texture;
}

void MapGeneratorPreview::UpdateTexture(Engine::Pixels texture)
{
    meshRenderer->Material->mainTexture = std::move(texture);
    SaveTexture(meshRenderer->Material->mainTexture);
}

void MapGeneratorPreview::SaveTexture(const Engine::Pixels& texture)
{
    const Engine::Files project(std::filesystem::path(Engine::ContentFolder().Root()).parent_path(), false);
    if (!project.Write("SaveImages/Image.png", Engine::EncodePng(texture)))
        throw std::runtime_error("SaveImages/Image.png cannot be written");
}

const MapGenerator& MapGeneratorPreview::TheGenerator() const
{
    if (!Generator)
        throw std::runtime_error("The preview has no Generator");
    return *Generator;
}

const MapModulesData& MapGeneratorPreview::LastRun() const
{
    if (!TheGenerator().MapData())
        throw SetupError(*Generator, "it has not generated a map yet");
    return *Generator->MapData();
}

}
