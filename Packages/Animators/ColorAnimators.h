#pragma once

#include "Engine/Numbers/Gradient.h"
#include "Packages/Animators/TimeAnimatorEngine.h"
#include "Packages/DynamicMaterials/DynamicMaterial.h"

namespace Orlamet
{

/// Gives one alpha to all that its object and those below it showed when it was made.
class AlphaGroup : public UpdateInEditorCore
{
public:
    float Alpha = 1.0f;

    void SetAlpha(float alpha) { Alpha = alpha; }

    void Created() override { m_RenrerWrapper.SetGameObject(Owner()); }
    void OnUpdate() override;

private:
    RendererWrapperGroup m_RenrerWrapper;
    float m_LastAlphaValue = -1.0f;

    BOOST_DESCRIBE_CLASS(AlphaGroup, (UpdateInEditorCore), (Alpha, SetAlpha), (), ())
};

/// Animates the alpha or the colour of the picture beside it.
class ColorBasicAnimator : public TimeAnimatorEngine
{
public:
    enum class Transitions
    {
        Alpha = 1, // 0 while it rests
        Color
    };
    BOOST_DESCRIBE_NESTED_ENUM(Transitions, Alpha, Color)

    Transitions Transition = Transitions::Alpha;
    glm::vec2 FromTo{0.0f, 1.0f};
    Engine::Gradient Color;

    void Created() override { m_RendererWrapper.SetGameObject(Owner()); }

protected:
    void UpdateProgress(float progressValue, bool turnOff) override;

private:
    RendererWrapper m_RendererWrapper;

    BOOST_DESCRIBE_CLASS(ColorBasicAnimator, (TimeAnimatorEngine), (Transition, FromTo, Color), (), ())
};

/// Animates one effect of the DynamicMaterial beside it, on top of what the game has set there.
class DynamicMaterialAnimator : public TimeAnimatorEngine
{
public:
    enum class Transitions
    {
        BrightnessMultiply,
        BrightnessAdditive,
        Alpha,
        Color,
        Saturation,
        Contrast,
        Hue
    };
    BOOST_DESCRIBE_NESTED_ENUM(Transitions, BrightnessMultiply, BrightnessAdditive, Alpha, Color, Saturation, Contrast,
                               Hue)

    Transitions Transition = Transitions::BrightnessMultiply;
    glm::vec2 FromTo{0.0f, 0.75f};
    Engine::Gradient Color;

    void Created() override { m_DynamicMaterial = Owner().Get<DynamicMaterial>(); }

protected:
    void UpdateProgress(float progressValue, bool turnOff) override;

private:
    Engine::Ref<DynamicMaterial> m_DynamicMaterial;

    BOOST_DESCRIBE_CLASS(DynamicMaterialAnimator, (TimeAnimatorEngine), (Transition, FromTo, Color), (), ())
};

}
