#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Objects/Component.h"
#include "Engine/Types/Type.h"
#include "Packages/DynamicMaterials/RendererWrapper.h"
#include "Packages/Legacy/Materials/DynamicShaderCoreOld.h"

namespace Orlamet
{

/// What the two older components for a single picture share. A setter shows at once; a field that is written shows at
/// the next `Refresh`.
class DynamicMaterialOldBase : public Engine::Component
{
public:
    BLEND_MODE BlendMode = BLEND_MODE::NORMAL;
    float Grey = 0.0f;
    Engine::Colour Color;
    float Hue = 0.0f;
    float Brightness = 0.0f;
    float BrightnessM = 0.0f;
    float Contrast = 1.0f;
    bool MaskGuiMode = false;
    bool RefreshPropertyInUpdate = false;

    void SetBlendMode(BLEND_MODE type) { Show(&OldEffects::BlendMode, BlendMode = type); }
    void SetGrey(float grey) { Show(&OldEffects::Grey, Grey = grey); }
    void SetColor(const Engine::Colour& color);
    void SetAlpha(float alpha) { SetColor(Color.WithAlpha(alpha)); }
    void SetHue(float hue) { Show(&OldEffects::Hue, Hue = hue); }
    /// Animators leave the field alone.
    void SetBrightness(float brightness, bool setVariable = true);
    void SetBrightnessMultiply(float brightnessM, bool setVariable = true);
    void SetContrast(float contrast) { Show(&OldEffects::Contrast, Contrast = contrast); }
    void SetMaskGui(bool mask) { Show(&OldEffects::Mask, MaskGuiMode = mask); }

    void Refresh();
    const std::shared_ptr<Engine::Material>& GetMaterial() const { return m_DynamicShader.GetMaterial(); }

    void SwitchedOn() override { Refresh(); }
    void SwitchedOff() override { Wrapper().SetMaterialDefault(); }
    void EachFrame() override;

protected:
    /// The effects that only one of the two has fields for.
    virtual void AddOwnEffects(OldEffects& effects) const {}

    template <class T>
    void Show(T OldEffects::* effect, const T& value)
    {
        m_DynamicShader.Set(effect, value);
        Wrapper().SetMaterial(GetMaterial());
    }

private:
    RendererWrapper& Wrapper();

    DynamicShaderCoreOld m_DynamicShader;
    RendererWrapper m_RendererWrapper;

    BOOST_DESCRIBE_CLASS(DynamicMaterialOldBase, (Engine::Component),
                         (BlendMode, Grey, Color, Hue, Brightness, BrightnessM, Contrast, MaskGuiMode,
                          RefreshPropertyInUpdate),
                         (), ())
};

/// The older colour effects for the picture beside it. New templates take DynamicMaterial.
class DynamicMaterialOld : public DynamicMaterialOldBase
{
public:
    float Clip = 1.0f;
    bool Shiny = false;
    bool ForceColor = false;

    void SetClip(float clip) { Show(&OldEffects::Clip, Clip = clip); }
    void SetShiny(bool shiny) { Show(&OldEffects::Shiny, Shiny = shiny); }

protected:
    void AddOwnEffects(OldEffects& effects) const override;

private:
    BOOST_DESCRIBE_CLASS(DynamicMaterialOld, (DynamicMaterialOldBase), (Clip, Shiny, ForceColor), (), ())
};

/// An earlier form, with a colour tween and all its values in a line.
class DynamicMaterial2Old : public DynamicMaterialOldBase
{
public:
    std::string ColorCode;

    static constexpr Engine::StoredName FormerNames[] = {{"Brightness", "BrightnessAdd"},
                                                         {"BrightnessM", "BrightnessMultiply"},
                                                         {"MaskGuiMode", "MaskEnabled"},
                                                         {"RefreshPropertyInUpdate", "AnimationMode"}};

    void SetClip(float clipX) { Show(&OldEffects::Clip, clipX); }
    void SetShiny(bool shiny) { Show(&OldEffects::Shiny, shiny); }
    /// Ends the one before.
    Engine::Tween DoColor(const Engine::Colour& color, float duration, float delay = 0.0f);
    Engine::Tween DoAlpha(float alpha, float duration, float delay = 0.0f);

    /// Such as "NORMAL#0#FFFFFFFF#0#0#0#1#False#False": mode, grey, tint, hue, both brightnesses, contrast, mask, and
    /// whether it refreshes in each frame.
    std::string GetColorCode() const;
    /// Reads up to the first faulty value; nothing when there are not nine.
    void SetColorCode(const std::string& data);

private:
    BOOST_DESCRIBE_CLASS(DynamicMaterial2Old, (DynamicMaterialOldBase), (ColorCode), (), ())
};

}
