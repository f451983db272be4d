#pragma once

#include <functional>

#include <glm/vec2.hpp>

#include "Engine/Objects/Component.h"

namespace Engine
{
class Button;
}

namespace Vardun
{

/// The buttons Next and Previous of a step. Either may be missing.
class TutorialNavigation : public Engine::Component
{
public:
    /// Hides both, and forgets what they did.
    virtual void Reset();
    virtual void ShowNext(bool show);
    bool HasNext() const;
    /// While it is not allowed, the button is grey and does nothing.
    void AllowNext(bool isAllowed);
    virtual void ShowPrevious(bool show);
    TutorialNavigation& WithNext(std::function<void()> action);
    TutorialNavigation& WithPrevious(std::function<void()> action);

    void NextClick();
    void PreviousClick();
    /// Whether a finger at this point of the screen is on one of its buttons.
    bool IsAt(const glm::vec2& screen) const;

private:
    void Created() override;

    Engine::Ref<Engine::Button> NextButton;
    Engine::Ref<Engine::Button> PreviousButton;
    std::function<void()> m_Next;
    std::function<void()> m_Previous;

    BOOST_DESCRIBE_CLASS(TutorialNavigation, (Engine::Component), (), (), (NextButton, PreviousButton))
};

}
