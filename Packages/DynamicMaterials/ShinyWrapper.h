#pragma once

#include <boost/describe.hpp>

#include "Engine/Drawing/Material.h"

namespace Orlamet
{

/// What a band of light looks like; see Content/Shaders/Shine.glsl.
struct ShinySettings
{
    float LightSize = 0.25f;
    float LightOnly = 0.0f;
    float LightBump = 0.18f;
    float Intensity = 1.0f;

    BOOST_DESCRIBE_CLASS(ShinySettings, (), (LightSize, LightOnly, LightBump, Intensity), (), ())
};

/// The way that the light takes.
enum class ShinyType
{
    CLASSIC, // from corner to corner
    LEFT,
    TOP,
    CENTER,
    CUSTOM
};

BOOST_DESCRIBE_ENUM(ShinyType, CLASSIC, LEFT, TOP, CENTER, CUSTOM)

/// The pictures of these ways, by their paths.
class ShinyShared
{
public:
    /// That of CENTER for all that have none.
    static const std::string& GetTexture(ShinyType type);
    static bool IsInDatabase(const std::string& texture);
};

/// Writes a band of light to a material. Without one it does nothing.
class ShinyWrapper
{
public:
    void SetSettings(std::shared_ptr<Engine::Material> material, const ShinySettings& settings,
                     const Engine::Colour& colorShiny);
    void SetTexture(const std::string& path);
    /// How far the light has come, from 1 to 0.
    void SetDistortion(float value);
    void SetColorShiny(const Engine::Colour& color);
    const std::shared_ptr<Engine::Material>& GetMaterial() const { return m_Material; }

private:
    std::shared_ptr<Engine::Material> m_Material;
};

}
