#pragma once

#include <span>

#include "Engine/Objects/Component.h"
#include "Engine/Paths/PathSearch.h"

namespace Engine
{

/// Carries its object along a path. A path can be given while it is stopped, and walked later.
class Walker : public Component
{
public:
    float Speed = 4.5f; // tiles a second
    bool IsStopped = false;

    /// In place of the one it has.
    virtual void TakePath(Path path);
    void DropPath();
    bool HasPath() const { return !m_Path.Points.empty(); }
    /// Also without a path.
    bool HasArrived() const { return m_Next >= m_Path.Points.size(); }

    /// The points that it has not reached yet.
    std::span<const glm::vec2> PointsAhead() const { return std::span(m_Path.Points).subspan(m_Next); }
    float LengthAhead() const { return m_LengthAhead; }
    /// Of its last step; 0 while it stands.
    glm::vec2 Velocity() const { return IsStopped || HasArrived() ? glm::vec2(0.0f) : m_Direction * Speed; }

    void EachFrame() override;

private:
    Path m_Path;
    std::size_t m_Next = 0;
    float m_LengthAhead = 0.0f;
    glm::vec2 m_Direction{0.0f};

    BOOST_DESCRIBE_CLASS(Walker, (Component), (Speed), (), ())
};

}
