/*
 * Drives the curtain around a battle and the short flash of a spell, each on its own image. The
 * curtain's state is m_Cover, and each move starts from its present value, so a fade-out that
 * interrupts a fade-in goes on without a jump.
 */
#include "Game/Battle/Effects/ScreenEffect.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Animation/TweenChain.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"

namespace Vardun
{

ENGINE_TYPE(CurtainMove);
ENGINE_TYPE(ScreenEffect);

void ScreenEffect::Created()
{
    Instance = this;
    // A material of its own, so that changing _Progress touches no other image.
    m_Curtain->SetLook(std::make_shared<Engine::Material>("Transition"));
}

Engine::Task<> ScreenEffect::BattleFadeInAsync()
{
    m_Curtain->Owner().SetActive(true);
    return MoveCurtain(1.0f, BattleFadeInEffect);
}

Engine::Task<> ScreenEffect::BattleFadeOutAsync()
{
    co_await MoveCurtain(0.0f, BattleFadeOutEffect);
    // If a fade-in has taken over meanwhile, the cover is above 0 and the curtain has to stay
    // active.
    if (m_Cover <= 0.0f)
        m_Curtain->Owner().SetActive(false);
}

Engine::Task<> ScreenEffect::MoveCurtain(float cover, CurtainMove move)
{
    const auto show = [this](float value) {
        m_Cover = value;
        m_Curtain->Look()->Set("_Progress", value);
    };
    // Two moves at once would both write m_Cover.
    Engine::Tween::KillAll(*m_Curtain);
    co_await Engine::TweenValue(m_Cover, cover, move.Duration, show)
        .After(move.FirstDelay)
        .SetEase(Engine::Ease::InOutSine)
        .OwnedBy(*m_Curtain);
    if (!m_Curtain) // the game begins anew: whoever waits for this has gone, too
        co_await std::suspend_always();
}

void ScreenEffect::DoFade(float length, const Engine::Colour& color)
{
    // The last step of an older flash would hide the image in the middle of the new one.
    Engine::Tween::KillAll(*Image);
    Image->Owner().SetActive(true);
    Engine::TweenChain flash;
    // MaxAlpha replaces the colour's own alpha. A length of 1 peaks after half a second.
    flash.Append(Engine::ColourTo(*Image, color.WithAlpha(MaxAlpha), length / 2.0f))
        .Append(Engine::ColourTo(*Image, {0.0f, 0.0f, 0.0f, 0.0f}, length / 2.0f))
        .Call({this, [this] { Image->Owner().SetActive(false); }})
        .OwnedBy(*Image);
}

}
