#pragma once

#include <memory>

#include <boost/describe/enum.hpp>

namespace Engine
{
class Material;
}

namespace Orlamet
{

namespace BlendModeFast
{

/// How a picture is put over what lies behind it. These cost nothing, but for Overlay.
enum class BlendMode
{
    NoAlpha,
    Alpha,
    Additive,
    Multiply,
    Overlay
};
BOOST_DESCRIBE_ENUM(BlendMode, NoAlpha, Alpha, Additive, Multiply, Overlay)

/// The same as layers of a paint program do it. Each such picture reads what lies behind it: for a few large things.
enum class BlendMode_
{
    Darken,
    Multiply,
    ColorBurn,
    LinearBurn,
    DarkerColor,
    Lighten,
    Screen,
    ColorDodge,
    LinearDodge,
    LighterColor,
    Overlay,
    SoftLight,
    HardLight,
    VividLight,
    LinearLight,
    PinLight,
    HardMix,
    Difference,
    Exclusion,
    Subtract,
    Divide,
    Hue,
    Saturation,
    Color,
    Luminosity
};
BOOST_DESCRIBE_ENUM(BlendMode_, Darken, Multiply, ColorBurn, LinearBurn, DarkerColor, Lighten, Screen, ColorDodge,
                    LinearDodge, LighterColor, Overlay, SoftLight, HardLight, VividLight, LinearLight, PinLight,
                    HardMix, Difference, Exclusion, Subtract, Divide, Hue, Saturation, Color, Luminosity)

/// Sets the blend factors of a material. Overlay has none: it is logged and changes nothing.
void SetBlendMode(Engine::Material& material, BlendMode mode);

}

/// The materials of pictures without effects. Everybody uses the same, so that they are drawn together.
class SharedMaterial
{
public:
    static const std::shared_ptr<Engine::Material>& GetFast(BlendModeFast::BlendMode mode);
    static const std::shared_ptr<Engine::Material>& GetTint(BlendModeFast::BlendMode mode);
    static const std::shared_ptr<Engine::Material>& GetMaskTint(BlendModeFast::BlendMode mode);
};

}
