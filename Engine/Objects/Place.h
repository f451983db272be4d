#pragma once

#include <boost/describe/class.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "Engine/Objects/Component.h"

namespace Engine
{

/// A place in the world, to be taken up again under another parent.
struct WorldPose
{
    glm::vec3 Position;
    glm::quat Rotation;
    glm::vec3 Scale;
};

/// Where a scene object stands, relative to its parent. x points right, y up, z away from the viewer; positive turns
/// are counter-clockwise, in degrees. Every object has exactly one, its first component.
class Place : public Component
{
public:
    Place() = default;

    glm::vec3 Position() const { return glm::vec3(World()[3]); }
    void SetPosition(const glm::vec3& position);
    const glm::vec3& LocalPosition() const;
    void SetLocalPosition(const glm::vec3& position);

    /// About z.
    float Turn() const;
    void SetTurn(float degrees);
    float LocalTurn() const { return LocalAngles().z; }
    void SetLocalTurn(float degrees);
    glm::vec3 LocalAngles() const;
    void SetLocalAngles(const glm::vec3& degrees);
    glm::quat Rotation() const;
    void SetRotation(const glm::quat& rotation);
    const glm::quat& LocalRotation() const { return m_Rotation; }
    void SetLocalRotation(const glm::quat& rotation);

    /// Negative mirrors, 0 is legal.
    const glm::vec3& LocalScale() const { return m_Scale; }
    void SetLocalScale(const glm::vec3& scale);
    void SetLocalScale(float scale) { SetLocalScale(glm::vec3(scale, scale, LocalScale().z)); }
    /// Of the whole chain of parents, exact where nothing is turned askew.
    glm::vec3 Scale() const;

    glm::vec3 ToWorld(const glm::vec3& local) const { return glm::vec3(World() * glm::vec4(local, 1.0f)); }
    glm::vec3 ToLocal(const glm::vec3& world) const;

    WorldPose Pose() const { return {Position(), Rotation(), Scale()}; }
    void SetPose(const WorldPose& pose);

    const glm::mat4& World() const;
    /// Grows whenever the world place (or, for a rectangle, the size) may have changed: drawn things compare it.
    std::uint32_t Version() const { return m_Version; }

    /// The world place of this object and of all below it must be found anew.
    void Moved();

protected:
    /// Rectangles find their local position from their anchors, and the other way round.
    virtual void FindLocalPosition() const {}
    virtual void TakeLocalPosition(const glm::vec3& position) { m_Position = position; }
    Place* ParentPlace() const;

    mutable glm::vec3 m_Position{0.0f};
    glm::quat m_Rotation{1.0f, 0.0f, 0.0f, 0.0f};
    glm::vec3 m_Scale{1.0f};

private:
    mutable glm::mat4 m_World{1.0f};
    mutable bool m_IsStale = true;
    std::uint32_t m_Version = 1;

    BOOST_DESCRIBE_CLASS(Place, (Component), (), (m_Position, m_Rotation, m_Scale), ())
};

}
