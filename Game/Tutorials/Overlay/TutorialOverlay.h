#pragma once

#include <vector>

#include "Engine/Tasks/Task.h"
#include "Game/Home/Navigation/NavigationPanel.h"
#include "Game/Tutorials/Overlay/AvatarTutorialHint.h"
#include "Game/Tutorials/Overlay/TutorialClickGuide.h"
#include "Game/Tutorials/Overlay/TutorialHelper.h"
#include "Game/Tutorials/Overlay/TutorialNavigation.h"

namespace Vardun
{

/// What the window was put on has gone, or is shown no more.
class TargetLost : public std::exception
{
public:
    const char* what() const noexcept override { return "The target of a tutorial is lost"; }
};

/// What lies over the game while a tutorial runs: the dark with its window, the hint, the hand and the Next button. No
/// tap gets through it; it tells the step whether the window was hit. Its rectangles are counted from the middle of the
/// screen.
class TutorialOverlay : public Engine::Component
{
public:
    /// With the point of the screen. Without a target every tap is outside; one on the Next button is neither.
    Engine::Event<const glm::vec3&> OnClickEvent;
    Engine::Event<const glm::vec3&> OnClickOutsideEvent;

    AvatarTutorialHint& WithHint() const { return *HintHolder; }
    TutorialClickGuide& WithClickGuide() const { return *ClickGuideHolder; }
    TutorialNavigation& WithNavigation() const { return *NavigationHolder; }

    /// Nothing but the dark, which stays as it is.
    void Default();
    float Alpha() const { return m_FocusView->Alpha; }
    void SetAlpha(float alpha);
    /// With false, taps reach the game.
    void SetBlockRaycasts(bool blocking);
    /// The hint says that any tap will do, as soon as it can be read.
    void SetAsksForTap(bool asks);

    /// The words leave a navigation bar free. None when the screen has none.
    void KeepAbove(const NavigationPanel* bar) { m_Bar = bar; }

    /// The window follows it. A scale that is not zero counts in place of its own.
    void SetTarget(const Engine::UIPlace& target, const glm::vec3& overridenScale = {});
    void SetTarget(const Orlamet::FocusRect& rect);
    Orlamet::FocusRect TargetRect() const;
    virtual void Refresh();

    /// The window's shape; none is a plain one.
    void SetMask(const Engine::Sprite* sprite);
    /// In its place, the shapes of these pictures.
    void SetupMasking(std::vector<ImageMask> masks);
    void ClearMasking();
    const std::vector<Engine::Ref<Engine::Image>>& Masking() const { return m_Masking; }

    /// For whoever waits for a tap: cancelled when the overlay has gone, TargetLost when its target has.
    void ThrowIfGone() const;

    // Taps are remembered until `Default` or `InvalidateLastClick`.
    /// Whether the window was hit.
    Engine::Task<bool> WaitForAnyClick();
    Engine::Task<> WaitForTargetClick();
    /// Ends a wait for any tap, as one beside the window would, but tells nobody.
    void CountAsClick() { m_Clicked = true; }
    void InvalidateLastClick() { m_Clicked = m_ClickedInsideArea = false; }
    bool CanBeRead() const { return HintHolder->CanBeRead(); }
    /// By a message that has come by itself, and is answered first.
    bool IsCovered() const;

protected:
    virtual void HandleClick(const glm::vec3& position);
    virtual void HandleOutsideClick(const glm::vec3& position);

private:
    void Created() override;
    void Destroyed() override { m_IsGone = true; }
    void AfterFrame() override;
    void OfferTaps();
    void FollowTarget();
    Orlamet::FocusRect WindowAndHand() const;
    Orlamet::FocusRect Room() const;
    void Arrange();
    bool Takes(const glm::vec3& tap) const;
    void AnswerTap() const;

    Engine::Ref<Orlamet::FocusedRectView> m_FocusView;
    Engine::Ref<AvatarTutorialHint> HintHolder;
    Engine::Ref<TutorialClickGuide> ClickGuideHolder;
    Engine::Ref<TutorialNavigation> NavigationHolder;
    Engine::Ref<Engine::UIPlace> m_Frame;
    const Engine::Sprite* m_PlainMask = nullptr;
    float m_WindowMargin = 0.0f; // around the target
    float m_FrameMargin = 0.0f;  // around the window

    Engine::Ref<const NavigationPanel> m_Bar;
    Engine::Ref<const Engine::UIPlace> m_Target;
    Orlamet::FocusRect m_TargetRect; // used without a target
    glm::vec3 m_OverridenScale{0.0f};
    std::vector<ImageMask> m_Masked;
    std::vector<Engine::Ref<Engine::Image>> m_Masking; // one for each of them
    bool m_HasTarget = false;
    bool m_AsksForTap = false;
    bool m_Clicked = false;
    bool m_ClickedInsideArea = false;
    bool m_IsGone = false;

    BOOST_DESCRIBE_CLASS(TutorialOverlay, (Engine::Component), (), (),
                         (m_FocusView, HintHolder, ClickGuideHolder, NavigationHolder, m_Frame, m_PlainMask,
                          m_WindowMargin, m_FrameMargin))
};

}
