#include "Packages/Components/Motion/MoveFromCircle.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include "Engine/Objects/Place.h"
#include "Engine/Random/Random.h"
#include "Engine/Types/Describe.h"
#include "Packages/Pools/GameObjectPool.h"
#include "Packages/Utilities/Canvas/ScreenSizeHelper.h"

ENGINE_TYPE(Orlamet::MoveFromCircle);

namespace Orlamet
{

namespace
{

constexpr float ScatterRadius = 50.0f;
constexpr float BurstFade = 0.15f;
constexpr float LastStretch = 100.0f;
constexpr float SmallestScale = 0.7f;

}

void MoveFromCircle::Init(const glm::vec3& start, const glm::vec3& goal, float acceleration, float initScale)
{
    m_LocalMove = false;
    Launch(start, goal, acceleration * static_cast<float>(GetDevicePixelRatio()), initScale);
}

void MoveFromCircle::LocalMove(const glm::vec3& start, const glm::vec3& goal, float acceleration, float initScale)
{
    m_LocalMove = true;
    Launch(start, goal, acceleration * GetCanvasScale().y, initScale);
}

void MoveFromCircle::Launch(const glm::vec3& start, const glm::vec3& goal, float acceleration, float initScale)
{
    Engine::RandomSource& random = Engine::Random::Shared();
    const float angle = glm::radians(random.Range(0.0f, 360.0f));
    m_VectorPower = {std::cos(angle), std::sin(angle)};
    Owner().GetPlace().SetLocalScale(initScale);
    SetPosition(start + glm::vec3(m_VectorPower * random.Value() * ScatterRadius, 0.0f));

    m_SecondPower = random.Range(3.0f, 4.5f);
    m_CurrentSpeed = random.Range(m_SpeedRange.x, m_SpeedRange.y);
    m_Acceleration = acceleration;
    m_GoalPosition = goal;
    m_LastDistance = glm::distance(glm::vec2(Position()), m_GoalPosition);
    m_IsFlying = true;
}

void MoveFromCircle::EachFrame()
{
    if (!m_IsFlying)
        return;
    m_SecondPower = std::max(m_SecondPower - BurstFade, 0.0f);
    m_CurrentSpeed += m_Acceleration;
    const glm::vec2 way = m_GoalPosition - glm::vec2(Position());
    const glm::vec2 direction = way == glm::vec2(0.0f) ? way : glm::normalize(way);
    SetPosition(Position() + glm::vec3(m_VectorPower * m_SecondPower + direction * m_CurrentSpeed, 0.0f));

    const float distance = glm::distance(glm::vec2(Position()), m_GoalPosition);
    const bool hasOvershot = distance > std::exchange(m_LastDistance, distance);
    if (distance < LastStretch)
    {
        Owner().GetPlace().SetLocalScale(std::max(distance / LastStretch, SmallestScale));
        SIGNAL_BEFORE_FINISH(*this);
    }
    if ((distance < 1.0f || hasOvershot) && m_SecondPower < BurstFade)
        Land();
}

void MoveFromCircle::Land()
{
    m_IsFlying = false;
    SIGNAL_COMPLETED(*this);
    if (auto* pooled = Owner().Get<PoolableGameObject>())
        pooled->_destroy();
}

glm::vec3 MoveFromCircle::Position() const
{
    return m_LocalMove ? Owner().GetPlace().LocalPosition() : Owner().GetPlace().Position();
}

void MoveFromCircle::SetPosition(const glm::vec3& position)
{
    if (m_LocalMove)
        Owner().GetPlace().SetLocalPosition(position);
    else
        Owner().GetPlace().SetPosition(position);
}

}
