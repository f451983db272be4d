#pragma once

#include "Packages/Legacy/Materials/SharedMSTOld.h"

namespace Orlamet
{

/// The older effects of one picture.
struct OldEffects
{
    BLEND_MODE BlendMode = BLEND_MODE::NORMAL;
    Engine::Colour Color;
    float Grey = 0.0f;
    float Hue = 0.0f; // 1 is half the circle
    float Brightness = 0.0f;
    float BrightnessM = 0.0f;
    float Contrast = 1.0f;
    float Clip = 1.0f;
    bool Shiny = false;
    bool Mask = false;
    bool NeedColorizeShader = false;      // also for white
    bool OnlyDynamicShaderVertex = false; // a material of its own, whatever the rest says

    bool operator==(const OldEffects&) const = default;
};

/// Chooses the material for a picture's effects: a shared one where that will do, else its own.
class DynamicShaderCoreOld
{
public:
    enum class ShaderType
    {
        Dynamic,
        Fast,
        Colorize
    };

    const OldEffects& Effects() const { return m_Effects; }
    /// Does nothing when they are as before.
    void Set(const OldEffects& effects);
    template <class T>
    void Set(T OldEffects::* effect, const T& value)
    {
        OldEffects effects = m_Effects;
        effects.*effect = value;
        Set(effects);
    }

    ShaderType GetShaderType() const;
    const std::shared_ptr<Engine::Material>& GetMaterial() const;

private:
    void Refresh();

    OldEffects m_Effects;
    std::shared_ptr<Engine::Material> m_MaterialDynamic; // made when it is first needed
};

}
