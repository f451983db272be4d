/*
 * Places the pointing hand with its fingertip on a given point plus an offset, and mirrors it
 * where its picture would leave the parent's rectangle. Hiding clears the offset and the
 * following, so a step sets both anew.
 */
#include "Game/Tutorials/Overlay/TutorialClickGuide.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/UIPlace.h"

namespace Vardun
{

ENGINE_TYPE(TutorialClickGuide);

TutorialClickGuide& TutorialClickGuide::WithLoacaPosition(const glm::vec3& position)
{
    const glm::vec3 tip = position + m_Offset;
    const glm::vec2 reach = ReachFrom(tip);
    Owner().GetPlace().SetLocalPosition(tip);
    // Right and down is a reach of (160, -160) and a scale of (1, 1); a flipped axis gets -1.
    Owner().GetPlace().SetLocalScale({reach.x / m_Reach, -reach.y / m_Reach, 1.0f});
    return *this;
}

glm::vec2 TutorialClickGuide::ReachFrom(const glm::vec2& tip) const
{
    const Engine::Area screen = Owner().Parent()->Get<Engine::UIPlace>()->Rectangle();
    // With the right edge at 600, a tip at 500 would reach 660, so x turns to -160.
    return {tip.x + m_Reach > screen.High.x ? -m_Reach : m_Reach, tip.y - m_Reach < screen.Low.y ? m_Reach : -m_Reach};
}

TutorialClickGuide& TutorialClickGuide::WithFollowing()
{
    IsFollowing = true;
    return *this;
}

TutorialClickGuide& TutorialClickGuide::WithOffset(const glm::vec3& offset)
{
    m_Offset = offset;
    return *this;
}

void TutorialClickGuide::Show()
{
    Owner().SetActive(true);
}

void TutorialClickGuide::Hide()
{
    Owner().SetActive(false);
    IsFollowing = false;
    m_Offset = {};
}

bool TutorialClickGuide::Visible() const
{
    return Owner().IsActive();
}

}
