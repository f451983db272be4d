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
    const Engine::Area screen = Owner().Parent()->Get<Engine::UIPlace>()->Rectangle();
    Engine::Place& place = Owner().GetPlace();
    place.SetLocalPosition(tip);
    place.SetLocalScale(
        {tip.x + m_Reach > screen.High.x ? -1.0f : 1.0f, tip.y - m_Reach < screen.Low.y ? -1.0f : 1.0f, 1.0f});
    return *this;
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
