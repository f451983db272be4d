#pragma once

#include <optional>

#include "Engine/Objects/Component.h"
#include "Packages/Components/FocusedRectView.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

/// A few words on parchment. They stand where they are told, unless they would cover the window there or leave the
/// screen; without a position they stand beside the window.
class TutorialHint : public Engine::Component
{
public:
    virtual void Show();
    /// It forgets its position, too.
    virtual void Hide();
    virtual TutorialHint& WithText(const std::string& text);
    /// The largest: a long text shrinks.
    virtual TutorialHint& WithFontSize(float size);
    /// Of its middle, in the world.
    virtual TutorialHint& WithPosition(const glm::vec3& position);

    // For the overlay.
    /// What it says has been there for long enough.
    bool CanBeRead() const;
    /// Says "Tap to continue", or not.
    virtual void SetAsksForTap(bool asks);
    /// It stays in the room. Gives what it covers now; nothing when it is not seen.
    virtual Orlamet::FocusRect KeepClearOf(const Orlamet::FocusRect& window, const Orlamet::FocusRect& room);

private:
    void GiveTimeFor(const std::string& text);

    Engine::Ref<Engine::Label> HintText;
    Engine::Ref<Engine::SceneObject> m_TapToContinue;
    std::optional<glm::vec2> m_Wished;
    double m_ReadAt = 0.0;

    BOOST_DESCRIBE_CLASS(TutorialHint, (Engine::Component), (), (), (HintText, m_TapToContinue))
};

}
