/*
 * Moves its object along a path at a steady speed, one stretch after another. TakePath sets the
 * next point and the length ahead, and EachFrame uses them up until the walker has arrived.
 */
#include "Engine/Paths/Walker.h"

#include <glm/geometric.hpp>

#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

void Walker::TakePath(Path path)
{
    m_Path = std::move(path);
    m_Next = std::min<std::size_t>(1, m_Path.Points.size()); // it stands on the first
    m_LengthAhead = m_Path.Length;
}

void Walker::DropPath()
{
    Walker::TakePath({});
}

void Walker::EachFrame()
{
    if (IsStopped || HasArrived())
        return;
    Place& place = Owner().GetPlace();
    glm::vec2 position = place.Position();
    // One frame may pass several points: with 0.7 to go and the next 0.5 away, it takes that point
    // and goes 0.2 beyond.
    for (float left = Speed * Time::FrameGame(); left > 0.0f && !HasArrived();)
    {
        const glm::vec2 way = m_Path.Points[m_Next] - position;
        const float distance = glm::length(way);
        // On the point itself the old direction is kept, as there is nothing to divide by.
        if (distance > 0.0f)
            m_Direction = way / distance;
        const float step = std::min(distance, left);
        position = step == distance ? m_Path.Points[m_Next++] : position + m_Direction * step;
        left -= step;
        m_LengthAhead = HasArrived() ? 0.0f : std::max(m_LengthAhead - step, 0.0f);
    }
    place.SetPosition({position, place.Position().z});
}

}

ENGINE_TYPE(Engine::Walker);
