/*
 * Holds one picture's effects and decides which material can draw them: a shared plain one, a
 * shared colorize one or a dynamic one of its own. Set stores the effects and writes them to the
 * dynamic material only when that is the one in use. GetMaterial makes the choice anew at each
 * call, so callers have to ask again after a Set.
 */
#include "Packages/Legacy/Materials/DynamicShaderCoreOld.h"

namespace Orlamet
{

void DynamicShaderCoreOld::Set(const OldEffects& effects)
{
    // The new effects are stored before GetShaderType looks at them. Changes made while a shared
    // material serves are not lost, as the change that leads back to Dynamic writes the full set.
    if (std::exchange(m_Effects, effects) != effects && GetShaderType() == ShaderType::Dynamic)
        Refresh();
}

DynamicShaderCoreOld::ShaderType DynamicShaderCoreOld::GetShaderType() const
{
    // Keeps what shared materials can cope with and leaves the rest at its defaults. Grey at 0.5,
    // or OnlyDynamicShaderVertex alone, makes the sets differ and so asks for Dynamic.
    const OldEffects onlyTinted{.BlendMode = m_Effects.BlendMode,
                                .Color = m_Effects.Color,
                                .Mask = m_Effects.Mask,
                                .NeedColorizeShader = m_Effects.NeedColorizeShader};
    if (m_Effects != onlyTinted)
        return ShaderType::Dynamic;
    return m_Effects.Color != Engine::Colour::White || m_Effects.NeedColorizeShader ? ShaderType::Colorize
                                                                                    : ShaderType::Fast;
}

const std::shared_ptr<Engine::Material>& DynamicShaderCoreOld::GetMaterial() const
{
    const ShaderType type = GetShaderType();
    if (type == ShaderType::Dynamic)
        return m_MaterialDynamic;
    const SharedMSTOld& shared = SharedMSTOld::Instance();
    if (type == ShaderType::Colorize)
        return shared.MATERIAL_DEFAULT_COLORIZE[m_Effects.BlendMode];
    return (m_Effects.Mask ? shared.MATERIAL_BASIC_MASK : shared.MATERIAL_DEFAULT)[m_Effects.BlendMode];
}

void DynamicShaderCoreOld::Refresh()
{
    if (!m_MaterialDynamic)
        m_MaterialDynamic = std::make_shared<Engine::Material>(SharedMSTOld::SHADER_DYNAMIC);
    Engine::Material& material = *m_MaterialDynamic;
    const OldEffects& effects = m_Effects;
    // When an effect is off, only its keyword changes; the property keeps its last value.
    const auto write = [&](std::string_view keyword, bool isOn, const char* property, const auto& value) {
        material.Switch(keyword, isOn);
        if (isOn)
            material.Set(property, value);
    };
    material.Switch("SHINY", effects.Shiny);
    material.Switch("MASK", effects.Mask);
    material.Switch("MASK_ADV", effects.Mask && effects.BlendMode == BLEND_MODE::NONE);
    SharedMSTOld::SetBlendMode(material, effects.BlendMode);
    write("GREY", effects.Grey != 0.0f, "_Grey", effects.Grey);
    write("HUE", effects.Hue != 0.0f, "_Hue", effects.Hue * 3.1415f);
    write("BRIGHTNESS", effects.Brightness != 0.0f, "_Brightness", effects.Brightness);
    // Maps 0 to a factor of 1, 0.5 to 2 and -0.5 to 0.
    write("BRIGHTNESS_MULTUPLY", effects.BrightnessM != 0.0f, "_BrightnessM", effects.BrightnessM * 2.0f + 1.0f);
    write("CONTRAST", effects.Contrast != 1.0f, "_Contrast", effects.Contrast);
    write("CLIP", effects.Clip != 1.0f, "_Clip", effects.Clip);
    write("COLORE", effects.Color != Engine::Colour::White, "_Color", effects.Color);
}

}
