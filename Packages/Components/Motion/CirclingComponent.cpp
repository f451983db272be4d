#include "Packages/Components/Motion/CirclingComponent.h"

#include <cmath>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Canvas/ScreenSizeHelper.h"

ENGINE_TYPE(Orlamet::CirclingComponent);

namespace Orlamet
{

void CirclingComponent::SetTargert(Engine::Place& target)
{
    StandAround(target, Baskwards ? -GetRadius() : GetRadius());
    TargetToCircleAround = &target;
}

float CirclingComponent::GetRadius() const
{
    return ScaleRadius ? Radius * GetCanvasScale().y : Radius;
}

void CirclingComponent::Move(const glm::vec3& localPosition)
{
    Owner().GetPlace().SetLocalPosition(localPosition);
}

void CirclingComponent::OnUpdate()
{
    if (!TargetToCircleAround)
        return;
    m_Angle += GetDeltaTime() * (Baskwards ? -RotationSpeed : RotationSpeed);
    if (std::isinf(m_Angle))
        m_Angle = 0.0f;
    StandAround(*TargetToCircleAround, GetRadius());
}

void CirclingComponent::StandAround(const Engine::Place& target, float radius)
{
    Engine::Place& place = Owner().GetPlace();
    const glm::vec2 way = radius * glm::vec2(std::sin(m_Angle), std::cos(m_Angle));
    place.SetPosition({glm::vec2(target.Position()) + way, place.Position().z});
}

}
