/*
 * Runs the action that a step has given to its Next or Previous button, and tells the overlay when
 * a finger is on them. Created ties the buttons to the click methods once; the steps then only
 * swap the stored actions, and Reset clears them between steps.
 */
#include "Game/Tutorials/Overlay/TutorialNavigation.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Canvas.h"

namespace Vardun
{

ENGINE_TYPE(TutorialNavigation);

void TutorialNavigation::Created()
{
    if (NextButton)
        NextButton->OnClick.Add(this, &TutorialNavigation::NextClick);
    if (PreviousButton)
        PreviousButton->OnClick.Add(this, &TutorialNavigation::PreviousClick);
}

void TutorialNavigation::Reset()
{
    ShowNext(false);
    ShowPrevious(false);
    m_Next = m_Previous = nullptr;
}

void TutorialNavigation::ShowNext(bool show)
{
    if (NextButton)
        NextButton->Owner().SetActive(show);
}

bool TutorialNavigation::HasNext() const
{
    // A grey button counts too, since only its being shown is asked. The overlay relies on this to
    // hold back early taps.
    return NextButton && NextButton->Owner().IsActive();
}

void TutorialNavigation::AllowNext(bool isAllowed)
{
    if (NextButton)
        NextButton->SetUsable(isAllowed);
}

void TutorialNavigation::ShowPrevious(bool show)
{
    if (PreviousButton)
        PreviousButton->Owner().SetActive(show);
}

TutorialNavigation& TutorialNavigation::WithNext(std::function<void()> action)
{
    ShowNext(true);
    // Kept even when there is no button, as NextClick can also be called directly.
    m_Next = std::move(action);
    return *this;
}

TutorialNavigation& TutorialNavigation::WithPrevious(std::function<void()> action)
{
    ShowPrevious(true);
    m_Previous = std::move(action);
    return *this;
}

// The actions are copied, since the step that they start resets them.

void TutorialNavigation::NextClick()
{
    if (const auto action = m_Next)
        action();
}

void TutorialNavigation::PreviousClick()
{
    if (const auto action = m_Previous)
        action();
}

bool TutorialNavigation::IsAt(const glm::vec2& screen) const
{
    const Engine::Graphic* hit = Engine::Canvas::HitAt(screen);
    // Whatever hangs below this object counts, so the label on a button does as well.
    return hit && hit->Owner().IsBelow(Owner());
}

}
