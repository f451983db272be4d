/*
 * Turns progress into a look: the two animators map it to a colour or to a value between the ends
 * of FromTo, while AlphaGroup passes on one field.
 */
#include "Packages/Animators/ColorAnimators.h"

#include "Engine/Numbers/Interpolation.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void AlphaGroup::OnUpdate()
{
    // The last value starts at -1, so the first update writes any alpha from 0 to 1; later ones
    // write only a change.
    if (std::exchange(m_LastAlphaValue, Alpha) != Alpha)
        m_RenrerWrapper.SetAlpha(Alpha);
}

void ColorBasicAnimator::UpdateProgress(float progressValue, bool turnOff)
{
    // turnOff matters only for alpha, which goes to 0 whatever FromTo says.
    if (Transition == Transitions::Color)
        m_RendererWrapper.SetColor(Color.At(progressValue));
    else
        m_RendererWrapper.SetAlpha(turnOff ? 0.0f : Engine::Lerp(FromTo.x, FromTo.y, progressValue));
}

void DynamicMaterialAnimator::UpdateProgress(float progressValue, bool turnOff)
{
    if (!m_DynamicMaterial)
        return;
    const float value = Engine::Lerp(FromTo.x, FromTo.y, progressValue);
    const auto offset = [&](Transitions effect, void (DynamicMaterial::*set)(float, bool)) {
        // Turning off zeroes all five effects set this way, not just the chosen one, so one chosen
        // before Transition changed does not linger.
        if (turnOff || Transition == effect)
            (*m_DynamicMaterial.*set)(turnOff ? 0.0f : value, true);
    };
    offset(Transitions::BrightnessMultiply, &DynamicMaterial::SetBrightnessMultiply);
    offset(Transitions::BrightnessAdditive, &DynamicMaterial::SetBrightnessAddictive);
    offset(Transitions::Saturation, &DynamicMaterial::SetSaturation);
    offset(Transitions::Hue, &DynamicMaterial::SetHue);
    offset(Transitions::Contrast, &DynamicMaterial::SetContrast);
    // Alpha and colour have no zeroing of their own: they keep what was last written.
    if (!turnOff && Transition == Transitions::Alpha)
        m_DynamicMaterial->SetAlpha(value);
    if (!turnOff && Transition == Transitions::Color)
        m_DynamicMaterial->SetColor(Color.At(progressValue));
}

}

ENGINE_TYPE(Orlamet::AlphaGroup);
ENGINE_TYPE(Orlamet::ColorBasicAnimator);
ENGINE_TYPE(Orlamet::DynamicMaterialAnimator);
