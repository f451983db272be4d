#pragma once

#include "Packages/Legacy/Screens/ScreenView.h"

namespace Orlamet::Legacy
{

/// A full screen that comes and goes through a colour, or by sliding, as its manager says.
class FadeableScreenView : public ScreenView
{
public:
    static constexpr float FadeTime = 0.4f;
    static Engine::Event<FadeableScreenView&>& OnFadeIn();
    static Engine::Event<FadeableScreenView&>& OnFadeOut();

    /// A slide counts as done when it begins.
    Engine::Task<> FadeIn(bool directionForward);
    Engine::Task<> FadeOut(bool directionForward);
    bool IsFaded() const { return m_Faded; }

private:
    Engine::Task<> SlideIn(bool directionForward);
    void Cover(float alpha);
    void Uncover(bool isFaded);
    /// Where a screen waits that comes next.
    float BesideCanvas(bool directionForward) const;

    Engine::Ref<Engine::Image> m_FadeInBlack;
    bool m_Faded = false;

    BOOST_DESCRIBE_CLASS(FadeableScreenView, (ScreenView), (), (), (m_FadeInBlack))
};

}
