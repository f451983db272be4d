#pragma once

#include <array>

#include <boost/describe/enum.hpp>

#include "Engine/Drawing/Material.h"

namespace Orlamet
{

enum class BLEND_MODE
{
    NONE,
    NORMAL,
    ADD
};

BOOST_DESCRIBE_ENUM(BLEND_MODE, NONE, NORMAL, ADD)

/// The shaders, materials and pictures that all older effects share. What is missing is logged once and drawn plain.
class SharedMSTOld
{
public:
    using Shared = std::shared_ptr<Engine::Material>;

    /// One material for each blend mode.
    class Family
    {
    public:
        Family();
        const Shared& operator[](BLEND_MODE mode) const { return m_Materials.at(static_cast<std::size_t>(mode)); }

    private:
        std::array<Shared, 3> m_Materials;
    };

    static constexpr std::string_view SHADER_DYNAMIC = "Legacy/Dynamic";
    // See ShaderPicture.
    static constexpr std::array SHINY_GRADIENT = {"shaders/ShinyClassic", "shaders/ShinyLeft", "shaders/ShinyTop",
                                                  "shaders/ShinyCenter"};
    static constexpr const char* DISSOLVE_EDGE_SCHEMA = "shaders/DissolveSchema";
    static constexpr const char* DISSOLVE_EDGE_GRADIENT = "shaders/DissolveGradient";

    static const SharedMSTOld& Instance();
    static void SetBlendMode(Engine::Material& material, BLEND_MODE mode);

    Family MATERIAL_DEFAULT;
    Family MATERIAL_DEFAULT_COLORIZE;
    Family MATERIAL_BASIC_MASK;
    Shared MATERIAL_DEFAULT_SPRITE;
    Shared MATERIAL_BASIC_TINT;
    Shared MATERIAL_NON_RENDER;

private:
    SharedMSTOld();
};

}
