/*
 * Carries one tutorial step over the overlay from its preparation to its end. Initialize resets
 * the state for a run, Setup binds the overlay and listens for taps, and Start or StartAsync
 * clears the overlay before the step's own OnStart. By default a tap on the target leads to
 * Complete, which ends the wait in WaitForCompleted. An exception in a tap handler is kept in
 * m_Failure, and that same wait throws it again inside the run.
 */
#include "Game/Tutorials/Runner/TutorialStep.h"

#include <glm/common.hpp>

#include "Engine/Tasks/Waits.h"
#include "Engine/UI/Control.h"
#include "Engine/UI/Image.h"

namespace Vardun
{

namespace
{

// Lives as long as the program, because Definition is a reference and steps made without a
// definition refer to this one. A definition that is passed in must likewise outlive its step.
const TutorialStepDefinition EmptyStepDefinition;

}

TutorialStepBase::TutorialStepBase(bool completeOnClick, const TutorialStepDefinition* definition)
    : Definition(definition ? *definition : EmptyStepDefinition), m_CompleteOnClick(completeOnClick)
{
}

// Each handler gets its own instance of this wrapper, so StopListening can name exactly what Setup
// added. The call through the member pointer is still virtual, so a step's override runs.
template <void (TutorialStepBase::*Handler)(const glm::vec3&)>
void TutorialStepBase::Hear(const glm::vec3& position)
try
{
    (this->*Handler)(position);
}
catch (const std::exception&)
{
    m_Failure = std::current_exception();
}

void TutorialStepBase::Initialize(ITutorialContext& context)
{
    m_TutorialContext = &context;
    m_Failure = nullptr;
    Completed = false;
}

void TutorialStepBase::Setup(Orlamet::Screen* screen, TutorialOverlay& overlay, Tutorial& runningTutorial)
{
    m_TutorialOverlay = &overlay;
    m_Tutorial = &runningTutorial;
    overlay.Owner().SetActive(true);
    const auto* main = dynamic_cast<const INavigationScreenView*>(screen);
    overlay.KeepAbove(main ? &main->Navigation() : nullptr);
    overlay.OnClickEvent.Add(this, &TutorialStepBase::Hear<&TutorialStepBase::OnTargetClick>);
    overlay.OnClickOutsideEvent.Add(this, &TutorialStepBase::Hear<&TutorialStepBase::OnOutsideClick>);
}

void TutorialStepBase::StopListening()
{
    // There is nothing to remove before Setup, or once the overlay is gone, which End has to
    // survive.
    if (!m_TutorialOverlay)
        return;
    m_TutorialOverlay->OnClickEvent.Remove(this, &TutorialStepBase::Hear<&TutorialStepBase::OnTargetClick>);
    m_TutorialOverlay->OnClickOutsideEvent.Remove(this, &TutorialStepBase::Hear<&TutorialStepBase::OnOutsideClick>);
}

void TutorialStepBase::Start()
{
    BeforeStart();
    OnStart();
}

Engine::Task<> TutorialStepBase::StartAsync()
{
    BeforeStart();
    co_await OnStartAsync();
}

void TutorialStepBase::BeforeStart()
{
    m_TutorialOverlay->Default();
    if (Definition.HasNextClick)
        m_TutorialOverlay->WithNavigation().WithNext([this] {
            m_TutorialOverlay->CountAsClick();
            Complete();
        });
    else if (m_CompleteOnClick)
        m_TutorialOverlay->SetAsksForTap(true);
}

Engine::Task<> TutorialStepBase::OnStartAsync()
{
    OnStart();
    co_await WaitForCompleted();
}

Engine::Task<> TutorialStepBase::WaitForCompleted()
{
    while (!Completed && !m_Failure)
    {
        m_TutorialOverlay->ThrowIfGone();
        co_await Engine::NextFrame();
    }
    // Checked after the loop, so a handler that completes the step and then throws still fails the
    // run.
    if (m_Failure)
        std::rethrow_exception(m_Failure);
}

void TutorialStepBase::Complete()
{
    Completed = true;
    // Comes before OnCompleted, so that a tap cannot complete the step again while others react to
    // it.
    StopListening();
    OnCompleted(Index);
}

void TutorialStepBase::End()
{
    StopListening();
    OnEnd();
}

void TutorialStepBase::OnOutsideClick(const glm::vec3&)
{
    if (Definition.HasNextClick || m_CompleteOnClick)
        Complete();
}

std::string TutorialStepBase::HintText() const
{
    return Definition.Description.Text.Value();
}

void TutorialStepBase::SetHint(const Engine::SceneObject& target, const std::string& text, bool withPosition)
{
    const std::string own = HintText();
    // The definition decides whether there is a hint at all: when its text is empty, a text passed
    // in is not shown either.
    if (own.empty())
        return;
    TutorialHint& hint = m_TutorialOverlay->WithHint().WithText(text.empty() ? own : text);
    const StepDescription& description = Definition.Description;
    // A zero position counted from the target means that none was given. One not counted from the
    // target is used even when it is zero.
    if (withPosition && (!description.Ofset || description.TargetPosition != glm::vec3(0.0f)))
    {
        const Engine::Place& overlay = m_TutorialOverlay->Owner().GetPlace();
        // If PointOver gives (100, 40) and TargetPosition is (0, 30, 0), the hint goes to (100,
        // 70) on the overlay, then into world space.
        const glm::vec2 origin =
            description.Ofset ? TutorialHelper::PointOver(overlay, target.GetPlace(), target.GetPlace().Position())
                              : glm::vec2(0.0f);
        hint.WithPosition(overlay.ToWorld(glm::vec3(origin, 0.0f) + description.TargetPosition));
    }
    hint.Show();
}

void TutorialStepBase::Say(Avatar avatar)
{
    m_TutorialOverlay->WithHint().WithAvatar(avatar).WithText(HintText());
}

void TutorialStepBase::SetTarget(const Engine::UIPlace& target)
{
    m_TutorialOverlay->SetTarget(target);
    if (Definition.OwerideMask)
        m_TutorialOverlay->SetMask(Definition.OwerideMask);
    else if (const auto* image = target.Owner().GetBelow<Engine::Image>())
        m_TutorialOverlay->SetMask(image->Picture());
}

void TutorialStepBase::ShowGuide()
{
    // Unless it is told where, it leaves the middle free: that is where the words are.
    const Orlamet::FocusRect window = m_TutorialOverlay->TargetRect();
    TutorialClickGuide& guide = m_TutorialOverlay->WithClickGuide();
    const glm::vec2 way = glm::vec2(0.28f, 0.2f) * window.Size;
    // For a window of 100 by 50, way is (28, 10). Only the signs of what ReachFrom answers count:
    // (-3, 5) makes the offset (-28, 10).
    const glm::vec3 aside(way * glm::sign(guide.ReachFrom(window.Centre + glm::vec2(way.x, -way.y))), 0.0f);
    const glm::vec3& offset = Definition.FollowingObjectOffset;
    guide.WithOffset(offset == glm::vec3(0.0f) ? aside : offset)
        .WithLoacaPosition({window.Centre, 0.0f})
        .WithFollowing()
        .Show();
}

void TutorialStepBase::ClickOn(Engine::SceneObject& object) const
{
    // A popup that opens now takes the picture of this frame as its background.
    m_TutorialOverlay->WithHint().Hide();
    m_TutorialOverlay->WithClickGuide().Hide();
    Engine::Control::Submit(object);
}

}
