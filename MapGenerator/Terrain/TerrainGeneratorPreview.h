#pragma once

#include "MapGenerator/Heights/HeightMapSettings.h"
#include "MapGenerator/Terrain/MeshSettings.h"
#include "MapGenerator/Terrain/TerrainMeshData.h"
#include "MapGenerator/Terrain/TerrainTextureSettings.h"

namespace Generator
{

/// One chunk of the terrain: its heights or its falloff as a picture, or its mesh.
class TerrainGeneratorPreview : public Engine::Component
{
public:
    enum class DrawMode
    {
        NoiseMap,
        Mesh,
        FalloffMap
    };
    BOOST_DESCRIBE_NESTED_ENUM(DrawMode, NoiseMap, Mesh, FalloffMap)

    Engine::Ref<MeshView> textureRender;
    Engine::Ref<MeshHolder> meshFilter;
    Engine::Ref<MeshView> meshRenderer; // its material is the terrain's
    DrawMode drawMode = DrawMode::NoiseMap;
    const MeshSettings* meshSettings = nullptr;
    const HeightMapSettings* heightMapSettings = nullptr;
    const TerrainTextureSettings* textureData = nullptr;
    int editorPreviewLOD = 0;
    bool autoUpdate = false; // it draws as soon as it is made

    void DrawMapInEditor();
    void DrawTexture(Engine::Pixels texture);
    void DrawMesh(const TerrainMeshData& meshData);

    void Created() override;

    BOOST_DESCRIBE_CLASS(TerrainGeneratorPreview, (Engine::Component),
                         (textureRender, meshFilter, meshRenderer, drawMode, meshSettings, heightMapSettings,
                          textureData, editorPreviewLOD, autoUpdate),
                         (), ())
};

/// Switches its object off when frames begin to run.
class HideOnPlay : public Engine::Component
{
public:
    void FirstFrame() override;

    BOOST_DESCRIBE_CLASS(HideOnPlay, (Engine::Component), (), (), ())
};

}
