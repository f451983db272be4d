/*
 * Reads and changes colour and alpha through one wrapper, which is bound to the owner on first
 * use, so no set-up call has to come before the tweens.
 */
#include "Packages/Visuals/MonoGraphic.h"

#include "Engine/Types/Describe.h"

namespace Orlamet
{

RendererWrapper& MonoGraphic::Wrapper()
{
    // Asked at every call: while the wrapper stays empty, the next call binds it again.
    if (m_Wrapper.IsEmpty())
        m_Wrapper.SetGameObject(Owner());
    return m_Wrapper;
}

Engine::Tween MonoGraphic::DOColor(const Engine::Colour& color, float animationTime)
{
    return Engine::TweenTo(*this, &MonoGraphic::GetColor, &MonoGraphic::SetColor, color, animationTime);
}

Engine::Tween MonoGraphic::DOFade(float value, float animationTime)
{
    const auto get = [](MonoGraphic& graphic) { return graphic.Wrapper().GetAlpha(); };
    const auto set = [](MonoGraphic& graphic, float alpha) { graphic.Wrapper().SetAlpha(alpha); };
    return Engine::TweenTo(*this, get, set, value, animationTime);
}

}

ENGINE_TYPE(Orlamet::MonoGraphic);
