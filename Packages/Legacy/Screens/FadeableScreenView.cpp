/*
 * Brings a full screen in or takes it out in the way its manager chooses: the opacity of a
 * coloured image over it changes, or the whole screen slides along X. Cover centres the screen and
 * switches the image on before the movement; Uncover switches it off and records whether the
 * screen has gone. The events are shared by all these screens and are raised before anything
 * moves.
 */
#include "Packages/Legacy/Screens/FadeableScreenView.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"

namespace Orlamet::Legacy
{

namespace
{

Engine::Event<FadeableScreenView&> g_FadeIn;
Engine::Event<FadeableScreenView&> g_FadeOut;

const Engine::RestartStep g_ForgetFadeListeners([] {
    g_FadeIn.Clear();
    g_FadeOut.Clear();
});

}

Engine::Event<FadeableScreenView&>& FadeableScreenView::OnFadeIn()
{
    return g_FadeIn;
}

Engine::Event<FadeableScreenView&>& FadeableScreenView::OnFadeOut()
{
    return g_FadeOut;
}

Engine::Task<> FadeableScreenView::FadeIn(bool directionForward)
{
    g_FadeIn(*this);
    Owner().SetActive(true);
    if (Manager().FadeType() == FadeType::MoveScreen)
    {
        SlideIn(directionForward).Forget();
        co_return;
    }
    Cover(1.0f);
    // With a FadeTime of 0.4 the cover stays opaque for 0.3 s, then clears in 0.2 s.
    co_await Engine::FadeTo(*m_FadeInBlack, 0.0f, FadeTime * 0.5f)
        .SetEase(Engine::Ease::OutSine)
        .After(FadeTime - 0.1f);
    Uncover(false);
}

Engine::Task<> FadeableScreenView::SlideIn(bool directionForward)
{
    Cover(0.0f);
    co_await Engine::MoveLocalTo(Owner().GetPlace(), Engine::Axis::X, 0.0f, FadeTime)
        .From(BesideCanvas(directionForward))
        .SetEase(Engine::Ease::OutSine);
    Uncover(false);
}

Engine::Task<> FadeableScreenView::FadeOut(bool directionForward)
{
    g_FadeOut(*this);
    Cover(0.0f);
    // The minus sign sends the old screen to the side opposite the new one: on a canvas 1080 wide,
    // going forward, it leaves to -1080 while the next comes from 1080.
    Engine::Tween going =
        Manager().FadeType() == FadeType::ImageFade
            ? Engine::FadeTo(*m_FadeInBlack, 1.0f, FadeTime)
            : Engine::MoveLocalTo(Owner().GetPlace(), Engine::Axis::X, -BesideCanvas(directionForward), FadeTime);
    co_await going.SetEase(Engine::Ease::OutSine);
    Uncover(true);
    // The owner may have been destroyed during the wait.
    if (HasOwner())
        Owner().SetActive(false);
}

void FadeableScreenView::Cover(float alpha)
{
    Owner().GetPlace().SetLocalPosition(glm::vec3(0.0f));
    m_FadeInBlack->SetOn(true);
    m_FadeInBlack->SetTint(Manager().GetFadeColor(alpha));
}

void FadeableScreenView::Uncover(bool isFaded)
{
    m_Faded = isFaded;
    if (m_FadeInBlack)
        m_FadeInBlack->SetOn(false);
}

float FadeableScreenView::BesideCanvas(bool directionForward) const
{
    const float width = Manager().Canvas().Owner().Get<Engine::UIPlace>()->Size().x;
    return directionForward ? width : -width;
}

}

ENGINE_TYPE(Orlamet::Legacy::FadeableScreenView);
