#pragma once

#include <string>

#include "Engine/Content/Asset.h"
#include "MapGenerator/Preview/Mesh.h"

namespace Generator
{

/// The layers of the terrain's material, from the lowest up.
class TerrainTextureSettings : public Engine::Asset
{
public:
    static constexpr int textureSize = 512;

    struct Layer
    {
        std::string texture; // a picture's file in the content folder; none is white
        Engine::Colour tint;
        float tintStrength = 0.0f;
        float startHeight = 0.0f;
        float blendStrength = 0.0f;
        float textureScale = 0.0f;

        BOOST_DESCRIBE_CLASS(Layer, (), (texture, tint, tintStrength, startHeight, blendStrength, textureScale), (), ())
    };

    std::vector<Layer> layers;

    /// With the heights that were given last.
    void ApplyToMaterial(PreviewMaterial& material) const;
    void UpdateMeshHeights(PreviewMaterial& material, float minHeight, float maxHeight) const;

private:
    std::vector<Engine::Pixels> GenerateTextureArray() const;

    mutable float m_SavedMinHeight = 0.0f;
    mutable float m_SavedMaxHeight = 0.0f;

    BOOST_DESCRIBE_CLASS(TerrainTextureSettings, (Engine::Asset), (layers), (), ())
};

}
