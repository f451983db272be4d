#include "Packages/Components/Motion/FollowComponent.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

ENGINE_TYPE(Orlamet::FollowComponent);

namespace Orlamet
{

void FollowComponent::SetObjectToFollow(Engine::Place& target, const glm::vec3& offset)
{
    ObjectToFollow = &target;
    m_Offset = offset;
    SetDefaultPosition();
}

void FollowComponent::SetDefaultPosition()
{
    if (!ResetOnEnable || !ObjectToFollow)
        return;
    m_FollowingTween.Kill();
    m_Target = GetPosition();
    Owner().GetPlace().SetPosition(*m_Target);
}

glm::vec3 FollowComponent::GetPosition() const
{
    const glm::vec3 position = ObjectToFollow->Position() + m_Offset;
    return {glm::vec2(position), ZIgnore ? Owner().GetPlace().Position().z : position.z};
}

void FollowComponent::Folow()
{
    m_FollowingTween.Kill();
    if (m_Target)
        m_FollowingTween = Engine::MoveTo(Owner().GetPlace(), *m_Target, FolowingTime);
}

void FollowComponent::EachFrame()
{
    if (!ObjectToFollow || (m_Target && glm::vec2(*m_Target) == glm::vec2(GetPosition())))
        return;
    m_Target = GetPosition();
    if (FolowingTime > 0.0f)
        Folow();
    else
        Owner().GetPlace().SetPosition(*m_Target);
}

}
