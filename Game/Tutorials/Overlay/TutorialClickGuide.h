#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "Engine/Objects/Component.h"

namespace Vardun
{

/// The pointing hand. Its place is the tip of the finger; near an edge of the screen it comes from the other side.
class TutorialClickGuide : public Engine::Component
{
public:
    /// It moves with the window.
    bool IsFollowing = false;

    /// The offset is added.
    virtual TutorialClickGuide& WithLoacaPosition(const glm::vec3& position);
    virtual TutorialClickGuide& WithFollowing();
    /// For the positions that come after it.
    virtual TutorialClickGuide& WithOffset(const glm::vec3& offset);
    virtual void Show();
    /// It forgets its offset, and follows no more.
    virtual void Hide();
    bool Visible() const;

    /// From the tip to the far corner of the hand, if it pointed there: right and down, unless the screen ends.
    glm::vec2 ReachFrom(const glm::vec2& tip) const;

private:
    glm::vec3 m_Offset{0.0f};
    float m_Reach = 160.0f; // of its picture

    BOOST_DESCRIBE_CLASS(TutorialClickGuide, (Engine::Component), (), (), (m_Reach))
};

}
