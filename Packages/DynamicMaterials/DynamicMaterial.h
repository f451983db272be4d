#pragma once

#include "Engine/Animation/Tween.h"
#include "Packages/DynamicMaterials/ColorOperation.h"
#include "Packages/DynamicMaterials/RendererWrapper.h"

namespace Orlamet
{

/// Gives the picture beside it colour effects: grey for what is locked, brighter for a flash, another blend mode. Its
/// fields may be written by anybody, clips included, and show in the same frame.
///
/// The tint is the picture's own: what changes one changes the other.
class DynamicMaterial : public Engine::Component
{
public:
    bool FastBlendModes = true; // which of the two modes holds
    BlendModeFast::BlendMode BlendMode = BlendModeFast::BlendMode::Alpha;
    BlendModeFast::BlendMode_ BlendMode_ = BlendModeFast::BlendMode_::Screen;
    float Saturation = 0.0f; // -1 is grey
    Engine::Colour Color;    // white takes that of the picture
    float Hue = 0.0f;
    float BrightnessAddictive = 0.0f;
    float BrightnessMultiply = 0.0f;
    float Contrast = 0.0f;
    bool MaskEnabled = false;
    /// All of the above in a line, to be handed from one template to another; see GetColorCode.
    std::string ColorCode;

    // An offset comes on top of the value. Animators write it, so that the game's own value is back when they end.
    void SetSaturation(float value, bool offset = false) { (offset ? m_Offset.Saturation : Saturation) = value; }
    void SetHue(float value, bool offset = false) { (offset ? m_Offset.Hue : Hue) = value; }
    void SetContrast(float value, bool offset = false) { (offset ? m_Offset.Contrast : Contrast) = value; }
    void SetBrightnessAddictive(float value, bool offset = false)
    {
        (offset ? m_Offset.BrightnessAdd : BrightnessAddictive) = value;
    }
    void SetBrightnessMultiply(float value, bool offset = false)
    {
        (offset ? m_Offset.BrightnessMultiply : BrightnessMultiply) = value;
    }

    void SetColor(const Engine::Colour& color);
    void SetAlpha(float alpha) { SetColor(Color.WithAlpha(alpha)); }
    void SetMaskGui(bool mask) { MaskEnabled = mask; }
    /// Whether a light may cross the picture: who asks for it sets the light's properties on the material.
    void SetShiny(bool shiny) { m_Offset.IsShiny = shiny; }
    void SetBlendMode(BlendModeFast::BlendMode mode);
    void SetBlendMode(BlendModeFast::BlendMode_ mode);

    /// Ends the one before.
    Engine::Tween DoColor(const Engine::Colour& color, float duration, float delay = 0.0f);
    Engine::Tween DoAlpha(float alpha, float duration, float delay = 0.0f);

    /// What the picture is drawn with, up to date.
    std::shared_ptr<Engine::Material> GetMaterial();
    IRendererWrapper& GetRendererWrapper();

    /// Such as "On|Alpha|0|FFFFFFFF|0|0|0|0|Off": fast modes, mode, saturation, tint, hue, both brightnesses, contrast,
    /// mask.
    std::string GetColorCode() const;
    /// A faulty code is logged and replaced by that of the present values.
    void SetColorCode(const std::string& code);

    void CheckFields() override;
    void SwitchedOn() override;
    void SwitchedOff() override;
    void AfterFrame() override { Update(); }

protected:
    virtual std::unique_ptr<IRendererWrapper> MakeWrapper() const { return std::make_unique<RendererWrapper>(); }

private:
    ColorEffects Effects() const;
    void Update();
    bool ReadColorCode(const std::string& code);

    ColorEffects m_Offset;
    ColorEffects m_Shown;
    Engine::Colour m_LastColor; // of the picture
    std::shared_ptr<Engine::Material> m_Material;
    std::unique_ptr<IRendererWrapper> m_RendererWrapper;

    BOOST_DESCRIBE_CLASS(DynamicMaterial, (Engine::Component),
                         (FastBlendModes, BlendMode, BlendMode_, Saturation, Color, Hue, BrightnessAddictive,
                          BrightnessMultiply, Contrast, MaskEnabled, ColorCode),
                         (), ())
};

/// The same for everything on its object and below: a whole card turns grey.
class DynamicMaterialGroup : public DynamicMaterial
{
protected:
    std::unique_ptr<IRendererWrapper> MakeWrapper() const override;

private:
    std::vector<Engine::Ref<Engine::SceneObject>> m_IgnoreGameObjects;

    BOOST_DESCRIBE_CLASS(DynamicMaterialGroup, (DynamicMaterial), (), (), (m_IgnoreGameObjects))
};

}
