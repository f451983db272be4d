/*
 * Keeps a picture's tint and material in step with the component's fields. Values and offsets are
 * summed into one set of effects, for which ColorOperation finds a material, and the renderer
 * wrapper puts it on the picture. This happens when the component is switched on and after each
 * frame, and at once when a colour is set or the material is asked for while it is working. The
 * last colour seen on the picture tells a tint set from outside from one set here.
 */
#include "Packages/DynamicMaterials/DynamicMaterial.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Text.h"

namespace Orlamet
{

using Engine::Colour;
using Engine::FromText;
using Engine::ToText;

namespace
{

const Engine::Logger& DynamicMaterialLog = Engine::Logger::For("DynamicMaterial");

std::string SwitchText(bool isOn)
{
    return isOn ? "On" : "Off";
}

// Leaves the value as it was when the text cannot be read.
template <class T>
bool ReadInto(T& value, const std::string& text)
{
    const std::optional<T> read = FromText<T>(text);
    if (read)
        value = *read;
    return read.has_value();
}

}

void DynamicMaterial::SetColor(const Colour& color)
{
    Color = color;
    if (IsWorking())
        Update();
}

// The overload called decides which of the two modes holds; the other keeps its value but is not
// used.
void DynamicMaterial::SetBlendMode(BlendModeFast::BlendMode mode)
{
    BlendMode = mode;
    FastBlendModes = true;
}

void DynamicMaterial::SetBlendMode(BlendModeFast::BlendMode_ mode)
{
    BlendMode_ = mode;
    FastBlendModes = false;
}

Engine::Tween DynamicMaterial::DoColor(const Colour& color, float duration, float delay)
{
    Engine::Tween::KillAll(*this);
    const auto present = [](const DynamicMaterial& material) { return material.Color; };
    return Engine::TweenTo(*this, present, &DynamicMaterial::SetColor, color, duration).After(delay);
}

Engine::Tween DynamicMaterial::DoAlpha(float alpha, float duration, float delay)
{
    // Red, green and blue are taken as they are now, so a colour tween still running stops where
    // it has got to.
    return DoColor(Color.WithAlpha(alpha), duration, delay);
}

std::shared_ptr<Engine::Material> DynamicMaterial::GetMaterial()
{
    // While switched off, only the first call makes a material; later ones give the last one
    // without an update.
    if (IsWorking() || !m_Material)
        Update();
    return m_Material;
}

IRendererWrapper& DynamicMaterial::GetRendererWrapper()
{
    // Made at first use rather than in the constructor, where the override of a derived class
    // would not be called.
    if (!m_RendererWrapper)
    {
        m_RendererWrapper = MakeWrapper();
        m_RendererWrapper->SetGameObject(Owner());
    }
    return *m_RendererWrapper;
}

void DynamicMaterial::SwitchedOn()
{
    m_RendererWrapper.reset(); // what it shows may have changed
    const Colour present = GetRendererWrapper().GetColor();
    const bool wasOn = m_Material != nullptr;
    // Before there is a material, a colour set here wins over the picture's unless it is white.
    // Later, a picture whose colour has changed since it was last seen wins.
    if (present != m_LastColor && (wasOn || Color == Colour::White))
        Color = present;
    // After this Update sees no change from outside, and writes Color to the picture if the two
    // differ.
    m_LastColor = present;
    Update();
}

void DynamicMaterial::SwitchedOff()
{
    GetRendererWrapper().SetMaterialDefault();
    m_LastColor = GetRendererWrapper().GetColor(); // a group has given back what it had changed
}

ColorEffects DynamicMaterial::Effects() const
{
    // Only the mode that holds is copied. The other stays at its default, so that a setting
    // without effect does not keep two equal pictures from sharing a material.
    ColorEffects effects;
    effects.FastBlendModes = FastBlendModes;
    if (FastBlendModes)
        effects.Mode = BlendMode;
    else
        effects.LayerMode = BlendMode_;
    // The sum is not limited: -1 with an offset of 0.5 gives -0.5.
    effects.Saturation = Saturation + m_Offset.Saturation;
    effects.Hue = Hue + m_Offset.Hue;
    effects.Contrast = Contrast + m_Offset.Contrast;
    effects.BrightnessAdd = BrightnessAddictive + m_Offset.BrightnessAdd;
    effects.BrightnessMultiply = BrightnessMultiply + m_Offset.BrightnessMultiply;
    effects.IsTinted = Color != Colour::White;
    effects.HasMask = MaskEnabled;
    effects.IsShiny = m_Offset.IsShiny;
    return effects;
}

// The picture is read before it is written, so when both colours have changed since the last
// update, the picture's wins.
void DynamicMaterial::Update()
{
    IRendererWrapper& wrapper = GetRendererWrapper();
    const Colour present = wrapper.GetColor();
    if (present != m_LastColor)
        Color = present; // somebody else has tinted it
    if (Color != m_LastColor)
        wrapper.SetColor(Color);
    m_LastColor = Color;

    const ColorEffects effects = Effects();
    // The search for a material is skipped while the effects stay the same, which matters as this
    // runs after each frame.
    if (!m_Material || effects != m_Shown)
    {
        // Only a shiny material is this one's own.
        const bool isKept = m_Material && m_Shown.IsShiny && effects.IsShiny;
        // A shiny material is changed in place where its shader allows, so it stays the same
        // object for whoever moves its light.
        if (!isKept || !ColorOperation::Change(*m_Material, effects))
            m_Material = ColorOperation::MaterialFor(effects);
        m_Shown = effects;
    }
    // Checked even when the effects are unchanged, so a material that somebody else has put on the
    // picture is replaced.
    if (wrapper.GetMaterial() != m_Material)
        wrapper.SetMaterial(m_Material);
}

std::string DynamicMaterial::GetColorCode() const
{
    std::string code = SwitchText(FastBlendModes) + "|" + (FastBlendModes ? ToText(BlendMode) : ToText(BlendMode_));
    // The first character of the hex text is dropped; the code holds the bare digits, as in
    // "FFFFFFFF".
    code += "|" + ToText(Saturation) + "|" + Color.ToHexWithAlpha().substr(1);
    for (const float value : {Hue, BrightnessAddictive, BrightnessMultiply, Contrast})
        code += "|" + ToText(value);
    return code + "|" + SwitchText(MaskEnabled);
}

void DynamicMaterial::SetColorCode(const std::string& code)
{
    ColorCode = code;
    if (!ReadColorCode(code))
    {
        DynamicMaterialLog.Warn("DYNAMIC MATERIAL INVALID COLOR CODE: ", ColorCode);
        ColorCode = GetColorCode();
    }
}

// Parts are written to the fields as they are read. If only the hue is faulty, mode, saturation,
// tint and mask have already been taken over, and the replacement code contains them.
bool DynamicMaterial::ReadColorCode(const std::string& code)
{
    // Begins with one empty part and adds one at each bar, so the nine parts need exactly eight
    // bars. Empty parts count too.
    std::vector<std::string> parts(1);
    for (const char letter : code)
        if (letter == '|')
            parts.emplace_back();
        else
            parts.back() += letter;
    if (parts.size() != 9)
        return false;

    FastBlendModes = parts[0] == "On";
    const std::optional<Colour> colour = Colour::FromHex(parts[3]);
    if (!(FastBlendModes ? ReadInto(BlendMode, parts[1]) : ReadInto(BlendMode_, parts[1])) ||
        !ReadInto(Saturation, parts[2]) || !colour)
        return false;
    Color = *colour;
    MaskEnabled = parts[8] == "On";
    return ReadInto(Hue, parts[4]) && ReadInto(BrightnessAddictive, parts[5]) &&
           ReadInto(BrightnessMultiply, parts[6]) && ReadInto(Contrast, parts[7]);
}

// An empty code leaves the separate fields as they are; any other overrides them.
void DynamicMaterial::CheckFields()
{
    if (!ColorCode.empty())
        SetColorCode(ColorCode);
}

std::unique_ptr<IRendererWrapper> DynamicMaterialGroup::MakeWrapper() const
{
    auto wrapper = std::make_unique<RendererWrapperGroup>();
    wrapper->SetIgnoreListGameObjects(m_IgnoreGameObjects);
    return wrapper;
}

}

ENGINE_TYPE(Orlamet::DynamicMaterial);
ENGINE_TYPE(Orlamet::DynamicMaterialGroup);
