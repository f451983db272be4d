/*
 * Turns the settings of a band of light into properties of a material, and maps each way of the
 * light to the path of its picture. SetSettings must come first, because it stores the material
 * that the other setters write to.
 */
#include "Packages/DynamicMaterials/ShinyWrapper.h"

#include "Engine/Types/Describe.h"
#include "Packages/DynamicMaterials/ShaderPictures.h"

namespace Orlamet
{

namespace
{

// The order must match that of ShinyType, whose values serve as indices here.
const std::string ShinyWays[] = {"shaders/ShinyClassic", "shaders/ShinyLeft", "shaders/ShinyTop",
                                 "shaders/ShinyCenter"};

}

const std::string& ShinyShared::GetTexture(ShinyType type)
{
    // CUSTOM has the value 4 and is held to the last index, 3.
    return ShinyWays[std::min(static_cast<std::size_t>(type), std::size(ShinyWays) - 1)];
}

bool ShinyShared::IsInDatabase(const std::string& texture)
{
    return std::ranges::find(ShinyWays, texture) != std::end(ShinyWays);
}

void ShinyWrapper::SetSettings(std::shared_ptr<Engine::Material> material, const ShinySettings& settings,
                               const Engine::Colour& colorShiny)
{
    m_Material = std::move(material);
    // A null material is stored all the same, which turns the later setters off.
    if (!m_Material)
        return;
    m_Material->Set("_LightSize", settings.LightSize);
    m_Material->Set("_Intensity", settings.Intensity);
    m_Material->Set("_OnlyLight", settings.LightOnly);
    m_Material->Set("_LightBump", settings.LightBump);
    SetColorShiny(colorShiny);
}

void ShinyWrapper::SetTexture(const std::string& path)
{
    // When no picture is found, the material keeps the one it has.
    if (const auto way = ShaderPicture(path); way && m_Material)
        m_Material->Set("_MainTex2", way);
}

void ShinyWrapper::SetDistortion(float value)
{
    static const Engine::PropertyId distortion("_Distortion");
    if (m_Material)
        m_Material->Set(distortion, value);
}

void ShinyWrapper::SetColorShiny(const Engine::Colour& color)
{
    static const Engine::PropertyId colorShiny("_ColorShiny");
    if (m_Material)
        m_Material->Set(colorShiny, color);
}

}

ENGINE_TYPE(Orlamet::ShinySettings);
