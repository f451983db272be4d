#pragma once

#include "Engine/Numbers/Colour.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Packages/Services/IService.h"

namespace Engine
{
class Image;
}

namespace Vardun
{

/// The curtain between the table and a battle.
class IScreenEffects : public virtual Orlamet::IService
{
public:
    /// It covers everything, and stays until it is faded out.
    virtual Engine::Task<> BattleFadeInAsync() = 0;
    virtual Engine::Task<> BattleFadeOutAsync() = 0;
    void BattleFadeIn() { BattleFadeInAsync().Forget(); }
    void BattleFadeOut() { BattleFadeOutAsync().Forget(); }
};

/// How long a way of the curtain takes, in seconds.
struct CurtainMove
{
    float FirstDelay = 0.0f;
    float Duration = 0.3f;
};

BOOST_DESCRIBE_STRUCT(CurtainMove, (), (FirstDelay, Duration))

/// What lies over all screens for a moment: the curtain, and the flash of a great spell.
class ScreenEffect final : public Engine::Component, public IScreenEffects
{
public:
    /// The one that was created last; empty where there are no screens.
    static inline Engine::Ref<ScreenEffect> Instance;

    Engine::Task<> BattleFadeInAsync() override;
    Engine::Task<> BattleFadeOutAsync() override;
    /// Up to this colour and back, in so many seconds.
    void DoFade(float length, const Engine::Colour& color);

private:
    void Created() override;
    Engine::Task<> MoveCurtain(float cover, CurtainMove move);

    Engine::Ref<Engine::Image> Image;
    Engine::Ref<Engine::Image> m_Curtain;
    CurtainMove BattleFadeInEffect;
    CurtainMove BattleFadeOutEffect;
    float MaxAlpha = 0.4f;

    float m_Cover = 0.0f; // 1 when the curtain is closed

    BOOST_DESCRIBE_CLASS(ScreenEffect, (Engine::Component), (), (),
                         (Image, m_Curtain, BattleFadeInEffect, BattleFadeOutEffect, MaxAlpha))
};

}
