/*
 * Keeps the effect fields of a single picture and brings them to the screen through a shader core
 * and a renderer wrapper. A setter changes one effect in the core and hands the wrapper the
 * material anew, since the core may move between shared and own ones. Refresh rebuilds the whole
 * set from the fields and lets the derived class add its own.
 */
#include "Packages/Legacy/Materials/DynamicMaterialOld.h"

#include <ranges>

#include "Engine/Types/Describe.h"
#include "Engine/Types/Text.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Orlamet
{

RendererWrapper& DynamicMaterialOldBase::Wrapper()
{
    // Bound at first use; without an owner the wrapper is returned still empty.
    if (m_RendererWrapper.IsEmpty() && HasOwner())
        m_RendererWrapper.SetGameObject(Owner());
    return m_RendererWrapper;
}

void DynamicMaterialOldBase::SetColor(const Engine::Colour& color)
{
    Show(&OldEffects::Color, Color = color);
    Wrapper().SetColor(color);
}

void DynamicMaterialOldBase::SetBrightness(float brightness, bool setVariable)
{
    // Without setVariable the value lasts only until the next Refresh, which shows the field
    // again.
    if (setVariable)
        Brightness = brightness;
    Show(&OldEffects::Brightness, brightness);
}

void DynamicMaterialOldBase::SetBrightnessMultiply(float brightnessM, bool setVariable)
{
    if (setVariable)
        BrightnessM = brightnessM;
    Show(&OldEffects::BrightnessM, brightnessM);
}

void DynamicMaterialOldBase::Refresh()
{
    const OldEffects& shown = m_DynamicShader.Effects();
    // Filled by position, so the order must match OldEffects. Clip and Shiny carry over from what
    // is shown, because DynamicMaterial2Old has no fields for them.
    OldEffects effects{BlendMode,   Color,    Grey,       Hue,         Brightness,
                       BrightnessM, Contrast, shown.Clip, shown.Shiny, MaskGuiMode};
    AddOwnEffects(effects);
    m_DynamicShader.Set(effects);
    // Also hands the wrapper the material, which setting the core alone does not do.
    SetColor(Color);
}

void DynamicMaterialOldBase::EachFrame()
{
    if (RefreshPropertyInUpdate)
        Refresh();
}

void DynamicMaterialOld::AddOwnEffects(OldEffects& effects) const
{
    effects.Clip = Clip;
    effects.Shiny = Shiny;
    effects.NeedColorizeShader = ForceColor;
}

Engine::Tween DynamicMaterial2Old::DoColor(const Engine::Colour& color, float duration, float delay)
{
    Engine::Tween::KillAll(*this);
    return Engine::TweenTo(*this, &DynamicMaterial2Old::Color, &DynamicMaterial2Old::SetColor, color, duration)
        .After(delay);
}

Engine::Tween DynamicMaterial2Old::DoAlpha(float alpha, float duration, float delay)
{
    // Ends a running colour tween too, so red, green and blue stay where it had brought them.
    return DoColor(Color.WithAlpha(alpha), duration, delay);
}

std::string DynamicMaterial2Old::GetColorCode() const
{
    using Engine::ToText;
    std::string code = ToText(BlendMode) + "#" + ToText(Grey) + Color.ToHexWithAlpha();
    for (const float value : {Hue, Brightness, BrightnessM, Contrast})
        code += "#" + ToText(value);
    return code + "#" + ToText(MaskGuiMode) + "#" + ToText(RefreshPropertyInUpdate);
}

void DynamicMaterial2Old::SetColorCode(const std::string& data)
{
    // Starts with one empty part, so eight separators give nine parts.
    std::vector<std::string> parts(1);
    for (const char letter : data)
        if (letter == '#')
            parts.emplace_back();
        else
            parts.back() += letter;

    // A faulty value leaves its field alone and ends the chain below; fields read before it keep
    // their new values.
    const auto read = [&]<class T>(std::size_t part, T& field) {
        const std::optional<T> value = Engine::FromText<T>(parts[part]);
        field = value.value_or(field);
        return value.has_value();
    };
    // A faulty colour keeps the old one but lets the reading go on.
    const auto readColour = [&] {
        Color = Engine::Colour::FromHex(parts[2]).value_or(Color);
        return true;
    };
    if (parts.size() == 9 &&
        !(read(0, BlendMode) && read(1, Grey) && readColour() && read(3, Hue) && read(4, Brightness) &&
          read(5, BrightnessM) && read(6, Contrast) && read(7, MaskGuiMode) && read(8, RefreshPropertyInUpdate)))
        LogOf<DynamicMaterial2Old>().Warn("DYNAMIC MATERIAL INVALID COLOR CODE");
    // Written anew from the fields, so it matches what is in force even after a faulty or partly
    // read text.
    ColorCode = GetColorCode();
    Refresh();
}

}

ENGINE_TYPE(Orlamet::DynamicMaterialOldBase);
ENGINE_TYPE(Orlamet::DynamicMaterialOld);
ENGINE_TYPE(Orlamet::DynamicMaterial2Old);
