#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Orlamet
{

/// A flight that bursts out in any direction and then homes in on its goal, faster and faster. At the goal its object
/// goes back to the pool. Speeds are by the frame.
class MoveFromCircle : public Engine::Component
{
public:
    /// In every frame of the last stretch.
    Engine::Event<MoveFromCircle&> SIGNAL_BEFORE_FINISH;
    Engine::Event<MoveFromCircle&> SIGNAL_COMPLETED;

    /// Between points of the world.
    void Init(const glm::vec3& start, const glm::vec3& goal, float acceleration, float initScale);
    /// Between points of its parent.
    void LocalMove(const glm::vec3& start, const glm::vec3& goal, float acceleration, float initScale);

    void EachFrame() override;

private:
    void Launch(const glm::vec3& start, const glm::vec3& goal, float acceleration, float initScale);
    void Land();
    glm::vec3 Position() const;
    void SetPosition(const glm::vec3& position);

    glm::vec2 m_SpeedRange{0.0f, 0.3f}; // at the start

    bool m_IsFlying = false;
    bool m_LocalMove = false;
    glm::vec2 m_GoalPosition{0.0f};
    glm::vec2 m_VectorPower{0.0f}; // the direction of the burst
    float m_SecondPower = 0.0f;    // what is left of it
    float m_Acceleration = 0.0f;
    float m_CurrentSpeed = 0.0f;
    float m_LastDistance = 0.0f;

    BOOST_DESCRIBE_CLASS(MoveFromCircle, (Engine::Component), (), (), (m_SpeedRange))
};

}
