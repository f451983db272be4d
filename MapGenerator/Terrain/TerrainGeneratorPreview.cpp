/*
 * Draws a single chunk of terrain outside of the endless one, as a picture of its noise or falloff
 * or as a mesh. DrawMapInEditor computes what the draw mode asks for and passes it to DrawTexture
 * or DrawMesh. Each of these switches its own object on and the other's off, so just one result is
 * seen.
 */
#include "MapGenerator/Terrain/TerrainGeneratorPreview.h"

#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Heights/HeightMapGenerator.h"
#include "MapGenerator/Preview/MapPictures.h"
#include "MapGenerator/Terrain/MeshGenerator.h"

ENGINE_TYPE(Generator::TerrainGeneratorPreview);
ENGINE_TYPE(Generator::HideOnPlay);

namespace Generator
{

// With autoUpdate on and a setting missing, the exception of DrawMapInEditor leaves through here.
void TerrainGeneratorPreview::Created()
{
    if (autoUpdate)
        DrawMapInEditor();
}

void TerrainGeneratorPreview::DrawMapInEditor()
{
    if (!meshSettings || !heightMapSettings || !textureData)
        throw std::runtime_error(Owner().Path() + " needs meshSettings, heightMapSettings and textureData");
    const HeightMapSettings& land = *heightMapSettings;
    const int size = meshSettings->numVertsPerLine();
    // The falloff needs neither heights nor the terrain's material, so it is drawn before
    // meshRenderer is touched. Its values are given with the range 0 to 1.
    if (drawMode == DrawMode::FalloffMap)
        return DrawTexture(TextureGenerator::TextureFromHeightMap(
            {FalloffGenerator::GenerateFalloffMap(size, land.falloffType, land.falloffCurve), 0.0f, 1.0f}));

    PreviewMaterial& terrainMaterial = *meshRenderer->Material;
    textureData->ApplyToMaterial(terrainMaterial);
    textureData->UpdateMeshHeights(terrainMaterial, land.minHeight(), land.maxHeight());
    // The same heights serve the picture and the mesh, so the picture also shows the outer ring
    // that the mesh leaves out.
    const HeightMap heights = HeightMapGenerator::GenerateHeightMap(size, size, land, glm::vec2(0.0f));
    if (drawMode == DrawMode::NoiseMap)
        DrawTexture(TextureGenerator::TextureFromHeightMap(heights));
    else
        DrawMesh(MeshGenerator::GenerateTerrainMesh(heights.values, *meshSettings, editorPreviewLOD));
}

void TerrainGeneratorPreview::DrawTexture(Engine::Pixels texture)
{
    // A tenth of a unit of scale for each pixel: a picture 53 wide gets 5.3. The size is read
    // before the texture is moved away.
    textureRender->Owner().GetPlace().SetLocalScale(glm::vec3(texture.Width, 1, texture.Height) / 10.0f);
    textureRender->Material->mainTexture = std::move(texture);
    textureRender->Owner().SetActive(true);
    meshFilter->Owner().SetActive(false);
}

void TerrainGeneratorPreview::DrawMesh(const TerrainMeshData& meshData)
{
    meshFilter->Mesh = meshData.CreateMesh();
    textureRender->Owner().SetActive(false);
    meshFilter->Owner().SetActive(true);
}

void HideOnPlay::FirstFrame()
{
    Owner().SetActive(false);
}

}
