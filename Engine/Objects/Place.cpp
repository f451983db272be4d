#include "Engine/Objects/Place.h"

#include <glm/gtc/matrix_inverse.hpp>
#include <glm/gtc/matrix_transform.hpp>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

Place* Place::ParentPlace() const
{
    SceneObject* parent = HasOwner() ? Owner().Parent() : nullptr;
    return parent ? &parent->GetPlace() : nullptr;
}

void Place::Moved()
{
    m_Version++;
    m_IsStale = true;
    if (HasOwner())
        for (SceneObject* child : Owner().Children())
            child->GetPlace().Moved();
}

const glm::mat4& Place::World() const
{
    if (m_IsStale)
    {
        FindLocalPosition();
        glm::mat4 local = glm::mat4_cast(m_Rotation);
        local[0] *= m_Scale.x;
        local[1] *= m_Scale.y;
        local[2] *= m_Scale.z;
        local[3] = glm::vec4(m_Position, 1.0f);
        const Place* parent = ParentPlace();
        m_World = parent ? parent->World() * local : local;
        m_IsStale = false;
    }
    return m_World;
}

const glm::vec3& Place::LocalPosition() const
{
    if (m_IsStale)
        FindLocalPosition();
    return m_Position;
}

void Place::SetLocalPosition(const glm::vec3& position)
{
    TakeLocalPosition(position);
    Moved();
}

void Place::SetPosition(const glm::vec3& position)
{
    const Place* parent = ParentPlace();
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

glm::vec3 Place::ToLocal(const glm::vec3& world) const
{
    // A scale of 0 has no way back: the axis is left out.
    glm::mat4 matrix = World();
    for (int axis = 0; axis < 3; axis++)
        if (glm::dot(glm::vec3(matrix[axis]), glm::vec3(matrix[axis])) < 1e-20f)
            matrix[axis] = glm::vec4(axis == 0, axis == 1, axis == 2, 0.0f);
    return glm::vec3(glm::affineInverse(matrix) * glm::vec4(world, 1.0f));
}

glm::quat Place::Rotation() const
{
    const Place* parent = ParentPlace();
    return parent ? parent->Rotation() * m_Rotation : m_Rotation;
}

void Place::SetRotation(const glm::quat& rotation)
{
    const Place* parent = ParentPlace();
    SetLocalRotation(parent ? glm::inverse(parent->Rotation()) * rotation : rotation);
}

void Place::SetLocalRotation(const glm::quat& rotation)
{
    m_Rotation = rotation;
    Moved();
}

glm::vec3 Place::LocalAngles() const
{
    return glm::degrees(glm::eulerAngles(m_Rotation));
}

void Place::SetLocalAngles(const glm::vec3& degrees)
{
    SetLocalRotation(glm::quat(glm::radians(degrees)));
}

float Place::Turn() const
{
    return glm::degrees(glm::eulerAngles(Rotation())).z;
}

void Place::SetTurn(float degrees)
{
    SetRotation(glm::angleAxis(glm::radians(degrees), glm::vec3(0.0f, 0.0f, 1.0f)));
}

void Place::SetLocalTurn(float degrees)
{
    SetLocalRotation(glm::angleAxis(glm::radians(degrees), glm::vec3(0.0f, 0.0f, 1.0f)));
}

void Place::SetLocalScale(const glm::vec3& scale)
{
    m_Scale = scale;
    Moved();
}

void Place::SetPose(const WorldPose& pose)
{
    const Place* parent = ParentPlace();
    const glm::vec3 above = parent ? parent->Scale() : glm::vec3(1.0f);
    for (int axis = 0; axis < 3; axis++)
        m_Scale[axis] = above[axis] != 0.0f ? pose.Scale[axis] / above[axis] : pose.Scale[axis];
    SetRotation(pose.Rotation);
    SetPosition(pose.Position);
}

glm::vec3 Place::Scale() const
{
    const Place* parent = ParentPlace();
    return parent ? parent->Scale() * m_Scale : m_Scale;
}

}

ENGINE_TYPE(Engine::Place);
