/*
 * Turns a set of effects into a material. Plain pictures get one of the ready shared materials;
 * for others a shader is chosen, and the material is filled with blend mode, switches and values.
 * Equal effects share one made material for as long as somebody holds it, while a shiny one is
 * made anew for each call. Changing a material runs the same filling over it, so each step must
 * overwrite what the former effects left.
 */
#include "Packages/DynamicMaterials/ColorOperation.h"

#include <vector>

#include "Engine/Drawing/Material.h"
#include "Engine/Types/ValueType.h"

namespace Orlamet
{

namespace
{

using BlendModeFast::BlendMode;
using BlendModeFast::BlendMode_;
using Engine::Material;
using Engine::PropertyId;

struct Kind
{
    std::string_view Shader;
    bool MergesSwitches = false; // fewer programs to compile, at the price of a little more work for each pixel
};

// NoAlpha, Alpha and Additive share a shader and differ only in their blend factors; Multiply and
// Overlay each have their own. The layer modes share one shader, shiny or not.
Kind KindOf(const ColorEffects& effects)
{
    if (!effects.FastBlendModes)
        return {"DynamicMaterial/PhotoshopBlendModes", true};
    const bool isShiny = effects.IsShiny;
    if (effects.Mode == BlendMode::Multiply)
        return isShiny ? Kind{"DynamicMaterial/ColorOperation/MaskShiny/Multiply", true}
                       : Kind{"DynamicMaterial/ColorOperation/Multiply"};
    if (effects.Mode == BlendMode::Overlay)
        return isShiny ? Kind{"DynamicMaterial/ColorOperation/MaskShiny/Overlay", true}
                       : Kind{"DynamicMaterial/ColorOperation/Overlay"};
    return isShiny ? Kind{"DynamicMaterial/ColorOperation/MaskShiny/NoAlphaAdditive"}
                   : Kind{"DynamicMaterial/ColorOperation/NoAlphaAdditive"};
}

// With merging, a saturation of -1 turns ADVANCED on and leaves SATURATION, CONTRAST and HUE off.
// Without it, SATURATION alone is on.
void SetSwitches(Material& material, const ColorEffects& effects, bool merges)
{
    const auto set = [&](bool areMerged, std::string_view merged,
                         std::initializer_list<std::pair<std::string_view, bool>> switches) {
        bool isAny = false;
        for (const auto& [name, isOn] : switches)
        {
            // Switches are also turned off explicitly, because a material that is changed may
            // still have them on.
            material.Switch(name, isOn && !areMerged);
            isAny |= isOn;
        }
        material.Switch(merged, isAny && areMerged);
    };
    set(merges, "ADVANCED",
        {{"SATURATION", effects.Saturation != 0.0f},
         {"CONTRAST", effects.Contrast != 0.0f},
         {"HUE", effects.Hue != 0.0f}});
    set(merges, "BASIC",
        {{"BRIGHTNESS_ADDITIVE", effects.BrightnessAdd != 0.0f},
         {"BRIGHTNESS_MULTIPLY", effects.BrightnessMultiply != 0.0f}});
    material.Switch("SHINY", effects.IsShiny);
}

void SetLayerMode(Material& material, BlendMode_ mode)
{
    // Goes through all modes so that just one switch stays on. ColorBurn becomes
    // "BLENDMODES_MODE_COLORBURN".
    for (const BlendMode_ other : Engine::EnumValues<BlendMode_>())
    {
        std::string name = "BLENDMODES_MODE_";
        for (const char letter : Engine::EnumName(other))
            name += letter >= 'a' && letter <= 'z' ? static_cast<char>(letter - 'a' + 'A') : letter;
        material.Switch(name, other == mode);
    }
}

// All five values are written even when they are 0, so that nothing of earlier effects remains.
void SetValues(Material& material, const ColorEffects& effects)
{
    static const PropertyId s_Saturation("_Saturation");
    static const PropertyId s_Contrast("_Contrast");
    static const PropertyId s_Hue("_Hue");
    static const PropertyId s_BrightnessAdditive("_BrightnessAdditive");
    static const PropertyId s_BrightnessMultiply("_BrightnessMultiply");
    const float saturation = effects.Saturation;
    const float contrast = effects.Contrast;
    const float multiply = effects.BrightnessMultiply;
    // The sign picks the direction: -1 gives 1, while 0.5 gives -1.5.
    material.Set(s_Saturation, saturation < 0.0f ? -saturation : -3.0f * saturation);
    // 1 is neutral here: -1 gives 0, 0 gives 1 and 0.5 gives 6. Both branches meet at 1, so an
    // animation through 0 does not jump.
    material.Set(s_Contrast, contrast > 0.0f ? 10.0f * contrast + 1.0f : contrast + 1.0f);
    material.Set(s_Hue, effects.Hue * 3.14159f);
    material.Set(s_BrightnessAdditive, effects.BrightnessAdd);
    // Built like contrast but half as steep above 0: 0.2 gives 2, -1 gives 0.
    material.Set(s_BrightnessMultiply, multiply > 0.0f ? 5.0f * multiply + 1.0f : multiply + 1.0f);
}

void Fill(Material& material, const ColorEffects& effects)
{
    const Kind kind = KindOf(effects);
    if (!effects.FastBlendModes)
        SetLayerMode(material, effects.LayerMode);
    else if (effects.Mode != BlendMode::Multiply && effects.Mode != BlendMode::Overlay)
        BlendModeFast::SetBlendMode(material, effects.Mode);
    SetSwitches(material, effects, kind.MergesSwitches);
    SetValues(material, effects);
}

std::shared_ptr<Material> Make(const ColorEffects& effects)
{
    auto material = std::make_shared<Material>(KindOf(effects).Shader);
    Fill(*material, effects);
    return material;
}

}

bool ColorEffects::HasOperations() const
{
    return Saturation != 0.0f || Hue != 0.0f || Contrast != 0.0f || BrightnessAdd != 0.0f || BrightnessMultiply != 0.0f;
}

std::shared_ptr<Material> ColorOperation::MaterialFor(const ColorEffects& effects)
{
    // This has to come before any sharing: the owner moves the light on the material, which would
    // show on every picture using the same one.
    if (effects.IsShiny)
        return Make(effects);
    // Layer modes go on even without operations, since the ready materials exist only for the fast
    // modes.
    if (effects.FastBlendModes && !effects.HasOperations())
        return effects.HasMask    ? SharedMaterial::GetMaskTint(effects.Mode)
               : effects.IsTinted ? SharedMaterial::GetTint(effects.Mode)
                                  : SharedMaterial::GetFast(effects.Mode);

    struct Known
    {
        ColorEffects Effects;
        // Weak, so that this list does not keep a material alive after its last user is gone.
        std::weak_ptr<Material> Shown;
    };
    static std::vector<Known> s_Known;
    // Expired entries go first; otherwise the search could find one whose lock gives null.
    std::erase_if(s_Known, [](const Known& known) { return known.Shown.expired(); });
    ColorEffects key = effects;
    key.IsTinted = key.HasMask = false; // tint and clipping come with the corners
    const auto known = std::ranges::find(s_Known, key, &Known::Effects);
    if (known != s_Known.end())
        return known->Shown.lock();
    const std::shared_ptr<Material> made = Make(key);
    s_Known.push_back({key, made});
    return made;
}

bool ColorOperation::Change(Material& material, const ColorEffects& effects)
{
    // Going from Alpha to Additive keeps the shader and succeeds. Going from Alpha to Multiply
    // needs another, and the material is left untouched.
    if (material.Name() != KindOf(effects).Shader)
        return false;
    Fill(material, effects);
    return true;
}

}
