/*
 * Leaves a window open around a target, keeps hint, hand and buttons arranged around it, and turns
 * taps into answers for a waiting step. SetTarget opens the window and drops old masks. After each
 * frame a live target is followed first, then the hint and buttons are arranged, then it is
 * decided whether taps are offered. A tap must pass Takes before it sets a flag and raises an
 * event; the two waits look at those flags once a frame.
 */
#include "Game/Tutorials/Overlay/TutorialOverlay.h"

#include <glm/common.hpp>

#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"

namespace Vardun
{

ENGINE_TYPE(TutorialOverlay);

void TutorialOverlay::Created()
{
    m_FocusView->OnClickEvent.Add(this, &TutorialOverlay::HandleClick);
    m_FocusView->OnClickOutsideEvent.Add(this, &TutorialOverlay::HandleOutsideClick);
}

void TutorialOverlay::Default()
{
    InvalidateLastClick();
    SetAsksForTap(false);
    NavigationHolder->Reset();
    ClickGuideHolder->Hide();
    HintHolder->Hide();
    // An empty rectangle closes the window, hides the frame and removes the masks of the last
    // step.
    SetTarget(Orlamet::FocusRect());
}

void TutorialOverlay::SetAlpha(float alpha)
{
    m_FocusView->Alpha = alpha;
    m_FocusView->RefershAlpha();
}

void TutorialOverlay::SetBlockRaycasts(bool blocking)
{
    m_FocusView->MouseBlock = blocking;
    // Blocking and handing taps on exclude each other, so both follow from one flag.
    m_FocusView->PropagateClickOnArea = !blocking;
    m_FocusView->RedrawBackground();
}

void TutorialOverlay::SetAsksForTap(bool asks)
{
    m_AsksForTap = asks;
    OfferTaps();
}

/// A tap in haste would end what nobody has read yet.
void TutorialOverlay::OfferTaps()
{
    HintHolder->SetAsksForTap(m_AsksForTap && CanBeRead());
    NavigationHolder->AllowNext(CanBeRead());
}

void TutorialOverlay::SetTarget(const Engine::UIPlace& target, const glm::vec3& overridenScale)
{
    m_Target = &target;
    // Stays true when m_Target itself becomes empty, so that ThrowIfGone can tell a lost target
    // from a plain rectangle that never had one.
    m_HasTarget = true;
    m_TargetRect = {};
    m_OverridenScale = overridenScale;
    Refresh();
    ClearMasking();
}

void TutorialOverlay::SetTarget(const Orlamet::FocusRect& rect)
{
    m_Target = nullptr;
    m_HasTarget = false;
    m_TargetRect = rect;
    Refresh();
    ClearMasking();
}

Orlamet::FocusRect TutorialOverlay::TargetRect() const
{
    return m_Target ? TutorialHelper::TargetRect(m_FocusView->Owner().GetPlace(), *m_Target, m_OverridenScale)
                    : m_TargetRect;
}

void TutorialOverlay::Refresh()
{
    if (!m_FocusView->ClickAbleArea())
    {
        m_FocusView->CreateClickAbleArea();
        m_FocusView->CreateBackground();
    }
    const Orlamet::FocusRect target = TargetRect();
    // An empty target must stay empty: grown by the margin, it would open a small window around
    // nothing.
    const Orlamet::FocusRect window = target.IsEmpty() ? Orlamet::FocusRect() : target.Grown(m_WindowMargin);
    // This runs every frame while a target is followed, so an unchanged window is not laid out
    // again.
    if (window != m_FocusView->VisibleRect())
    {
        m_FocusView->SetRectangle(window);
        m_Frame->Resize(window.Grown(m_FrameMargin).Size);
        m_Frame->SetLocalPosition({window.Centre, 0.0f});
    }
    m_Frame->Owner().SetActive(!window.IsEmpty());
}

void TutorialOverlay::SetMask(const Engine::Sprite* sprite)
{
    if (Engine::Image* mask = m_FocusView->ClickAbleAreaMask())
        mask->SetPicture(sprite ? sprite : m_PlainMask);
}

// To be called after SetTarget, which clears all masks.
void TutorialOverlay::SetupMasking(std::vector<ImageMask> masks)
{
    // Makes sure that the area and its mask exist, since both are used untested below.
    Refresh();
    m_FocusView->ClickAbleAreaMask()->Owner().SetActive(false);
    for (ImageMask& mask : masks)
    {
        // Both lists must keep the same order, as FollowTarget pairs them by index. The copy is
        // made before the mask is moved away.
        m_Masking.emplace_back(&TutorialHelper::CreateImageMask(mask, m_FocusView->ClickAbleArea()->Owner()));
        m_Masked.push_back(std::move(mask));
    }
}

void TutorialOverlay::ClearMasking()
{
    if (Engine::Image* mask = m_FocusView->ClickAbleAreaMask())
        mask->Owner().SetActive(true);
    SetMask(nullptr);
    for (const auto& image : std::exchange(m_Masking, {}))
        Engine::Destroy(&image->Owner());
    m_Masked.clear();
}

void TutorialOverlay::AfterFrame()
{
    // A plain rectangle does not move, so there is nothing to follow. Following goes before
    // Arrange, which reads the new window and hand.
    if (m_Target)
        FollowTarget();
    Arrange();
    OfferTaps();
}

void TutorialOverlay::FollowTarget()
{
    Refresh();
    // A picture that is gone is skipped, and its copy stays where it was.
    for (std::size_t i = 0; i < m_Masked.size(); i++)
        if (m_Masked[i].Image)
            TutorialHelper::PlaceImageMask(m_Masked[i], *m_Masking[i]);
    if (ClickGuideHolder->Visible() && ClickGuideHolder->IsFollowing)
        ClickGuideHolder->WithLoacaPosition({m_FocusView->VisibleRect().Centre, 0.0f});
}

Orlamet::FocusRect TutorialOverlay::WindowAndHand() const
{
    const Orlamet::FocusRect& window = m_FocusView->VisibleRect();
    if (window.IsEmpty() || !ClickGuideHolder->Visible())
        return window;
    constexpr float Share = 0.75f; // its cuff may lie on the parchment
    const glm::vec2 tip = ClickGuideHolder->Owner().GetPlace().LocalPosition();
    // For a window from (0, 0) to (100, 100) and a tip at (50, 50), a reach of (160, -160) puts
    // the wrist at (170, -70). The result then spans (0, -70) to (170, 100).
    const glm::vec2 wrist = tip + Share * ClickGuideHolder->ReachFrom(tip);
    const glm::vec2 low = glm::min(window.Low(), wrist);
    const glm::vec2 high = glm::max(window.High(), wrist);
    return {0.5f * (low + high), high - low};
}

Orlamet::FocusRect TutorialOverlay::Room() const
{
    const glm::vec2 screen = Owner().Get<Engine::UIPlace>()->Size();
    const glm::vec2 bar(0.0f, m_Bar ? m_Bar->Height() : 0.0f);
    // The bar takes its height from the bottom: a screen 1000 high with a bar of 100 leaves 900
    // around y = 50, from -400 to 500.
    return {0.5f * bar, screen - bar};
}

/// The hint keeps clear of both, and the buttons hang at its lower right corner.
void TutorialOverlay::Arrange()
{
    constexpr float ScreenMargin = 80.0f;
    const Orlamet::FocusRect room = Room();
    Orlamet::FocusRect hint = HintHolder->KeepClearOf(WindowAndHand(), room);
    // With no hint to hang from, the buttons go near the room's own lower right corner.
    if (hint.IsEmpty())
        hint = room.Grown(-ScreenMargin);
    const glm::vec3 corner(hint.High().x, hint.Low().y, 0.0f);
    if (Engine::Place& buttons = NavigationHolder->Owner().GetPlace(); buttons.LocalPosition() != corner)
        buttons.SetLocalPosition(corner);
}

bool TutorialOverlay::Takes(const glm::vec3& tap) const
{
    // Only a tap that would end a text has to wait for the reading time. Where neither a tap nor
    // Next is asked for, it counts at once.
    const bool endsText = m_AsksForTap || NavigationHolder->HasNext();
    // A tap on Next or Previous belongs to that button and must not answer the step as well.
    return !NavigationHolder->IsAt(tap) && !IsCovered() && (!endsText || CanBeRead());
}

void TutorialOverlay::HandleClick(const glm::vec3& position)
{
    if (!Takes(position))
        return;
    AnswerTap();
    m_ClickedInsideArea = true;
    OnClickEvent(position);
}

void TutorialOverlay::HandleOutsideClick(const glm::vec3& position)
{
    if (!Takes(position))
        return;
    AnswerTap();
    m_Clicked = true;
    OnClickOutsideEvent(position);
}

bool TutorialOverlay::IsCovered() const
{
    // One point stands for the whole overlay: its own position on the screen. It is covered if
    // what is hit there belongs to a canvas of higher order; an equal order does not count.
    const glm::vec3 middle = Engine::Camera::Main()->WorldToScreen(Owner().GetPlace().Position());
    const Engine::Graphic* hit = Engine::Canvas::HitAt(middle);
    const auto* canvas = hit ? hit->Owner().GetAbove<Engine::Canvas>() : nullptr;
    return canvas && canvas->Order() > Owner().Get<Engine::Canvas>()->Order();
}

/// A tap that is handed on gets its sound from what it hits.
void TutorialOverlay::AnswerTap() const
{
    if (m_AsksForTap)
        Engine::Sounds::Play("Tap");
}

void TutorialOverlay::ThrowIfGone() const
{
    // Exceptions end the waits from within. The two types let a caller tell an overlay that is
    // gone from a target that is lost, and a target that is merely inactive counts as lost.
    if (m_IsGone)
        throw Engine::OperationCancelled();
    if (m_HasTarget && !(m_Target && m_Target->Owner().IsActiveInScene()))
        throw TargetLost();
}

Engine::Task<bool> TutorialOverlay::WaitForAnyClick()
{
    SetAsksForTap(true);
    // A flag that is already set ends the wait without a frame passing.
    while (!m_Clicked && !m_ClickedInsideArea)
    {
        co_await Engine::NextFrame();
        ThrowIfGone();
    }
    SetAsksForTap(false);
    // True for a tap in the window, false for one outside it.
    co_return m_ClickedInsideArea;
}

Engine::Task<> TutorialOverlay::WaitForTargetClick()
{
    // Taps outside set the other flag and so do not end this wait.
    while (!m_ClickedInsideArea)
    {
        co_await Engine::NextFrame();
        ThrowIfGone();
    }
}

}
