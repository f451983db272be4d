#pragma once

#include "Engine/Numbers/Colour.h"
#include "Packages/DynamicMaterials/BlendModes.h"

namespace Orlamet
{

/// What a DynamicMaterial does to a picture. 0 leaves it as it is; -1 takes all of it away, above 0 there is more of
/// it.
struct ColorEffects
{
    bool FastBlendModes = true; // which of the two modes holds
    BlendModeFast::BlendMode Mode = BlendModeFast::BlendMode::Alpha;
    BlendModeFast::BlendMode_ LayerMode = BlendModeFast::BlendMode_::Screen;
    float Saturation = 0.0f;
    float Hue = 0.0f; // 1 is half the circle
    float Contrast = 0.0f;
    float BrightnessAdd = 0.0f;
    float BrightnessMultiply = 0.0f;
    bool IsTinted = false;
    bool HasMask = false;
    bool IsShiny = false;

    bool operator==(const ColorEffects&) const = default;
    /// Whether its pixels need computing, beyond tint and blending.
    bool HasOperations() const;
};

/// Finds the cheapest material that shows some effects.
class ColorOperation
{
public:
    /// The same one for equal effects, so that a page of greyed cards is drawn in one call. It is not to be changed,
    /// but for a shiny one: that is new each time, and its owner moves the light.
    static std::shared_ptr<Engine::Material> MaterialFor(const ColorEffects& effects);
    /// Makes a material that `MaterialFor` gave for other effects show these. False when it takes another shader.
    static bool Change(Engine::Material& material, const ColorEffects& effects);
};

}
