/*
 * Copies the terrain layers into a preview material as parallel lists, in which entry i of each
 * belongs to layer i, and hands on the range of heights. The range sits in mutable members that
 * both public methods share. UpdateMeshHeights stores what it passes on, and ApplyToMaterial
 * passes the stored pair on again, so a new material gets the last range, or 0 to 0 before one was
 * given.
 */
#include "MapGenerator/Terrain/TerrainTextureSettings.h"

#include "Engine/Storage/Files.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/Reports.h"

ENGINE_TYPE(Generator::TerrainTextureSettings::Layer);
ENGINE_TYPE(Generator::TerrainTextureSettings);

namespace Generator
{

void TerrainTextureSettings::ApplyToMaterial(PreviewMaterial& material) const
{
    const auto each = [&]<class T>(T Layer::* field) {
        std::vector<T> values;
        for (const Layer& layer : layers)
            values.push_back(layer.*field);
        return values;
    };
    material.baseTextures = GenerateTextureArray();
    material.layerCount = static_cast<int>(layers.size());
    material.baseColours = each(&Layer::tint);
    material.baseStartHeights = each(&Layer::startHeight);
    material.baseBlends = each(&Layer::blendStrength);
    material.baseColourStrength = each(&Layer::tintStrength);
    material.baseTextureScales = each(&Layer::textureScale);
    UpdateMeshHeights(material, m_SavedMinHeight, m_SavedMaxHeight);
}

void TerrainTextureSettings::UpdateMeshHeights(PreviewMaterial& material, float minHeight, float maxHeight) const
{
    material.minHeight = m_SavedMinHeight = minHeight;
    material.maxHeight = m_SavedMaxHeight = maxHeight;
}

std::vector<Engine::Pixels> TerrainTextureSettings::GenerateTextureArray() const
{
    std::vector<Engine::Pixels> textures;
    for (const Layer& layer : layers)
    {
        // The entry is added before the layer is looked at: one without a texture keeps its place,
        // and the indices stay in step with the other lists.
        Engine::Pixels& texture = textures.emplace_back();
        if (layer.texture.empty())
            continue;
        if (const auto bytes = Engine::ContentFolder().ReadBytes(layer.texture))
            texture = Engine::DecodePicture(*bytes);
        // A file that could not be read leaves the entry as it was made, and it meets this check
        // as well.
        if (texture.Width != textureSize || texture.Height != textureSize)
            throw SetupError(*this, layer.texture + " is no picture of 512 by 512 pixels");
    }
    return textures;
}

}
