/*
 * Moves the shine across the owner's DynamicMaterial as progress goes on. SwitchedOn finds the
 * material and settles type and texture before it calls the base, because the base's start already
 * calls UpdateProgress.
 */
#include "Packages/Animators/ShinyAnimator.h"

#include "Engine/Numbers/Interpolation.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void ShinyAnimator::SwitchedOn()
{
    m_DynamicMaterial = Owner().Get<DynamicMaterial>();
    SetAllValues();
    TimeAnimatorEngine::SwitchedOn();
}

void ShinyAnimator::SetAllValues()
{
    // Comparing with m_CustomTexture lets a change from CUSTOM to another type go through, instead
    // of being turned back by the old texture still in the field.
    if (!ShinyShared::IsInDatabase(ShinyTexture) && ShinyTexture != m_CustomTexture)
    {
        ShinyType = ShinyType::CUSTOM;
        m_CustomTexture = ShinyTexture;
    }
    ShinyTexture = ShinyType == ShinyType::CUSTOM ? m_CustomTexture : ShinyShared::GetTexture(ShinyType);
    m_ShinyWrapper = {}; // the next update writes all anew
}

void ShinyAnimator::UpdateProgress(float progressValue, bool turnOff)
{
    if (!m_DynamicMaterial)
        return;
    m_DynamicMaterial->SetShiny(!turnOff);
    if (turnOff)
        return;
    const Engine::Colour colour = ShinyColor.At(progressValue);
    if (auto material = m_DynamicMaterial->GetMaterial(); material != m_ShinyWrapper.GetMaterial())
    {
        m_ShinyWrapper.SetSettings(std::move(material), Settings, colour);
        m_ShinyWrapper.SetTexture(ShinyTexture);
    }
    m_ShinyWrapper.SetColorShiny(colour);
    // By default this runs from 1.18 down to 0, so it is 0.59 at half progress.
    m_ShinyWrapper.SetDistortion(Engine::Lerp(ShinyMove.x, ShinyMove.y, progressValue));
}

}

ENGINE_TYPE(Orlamet::ShinyAnimator);
