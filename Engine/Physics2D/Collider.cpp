/*
 * Keeps the list of working colliders and answers what lies at a point, in a circle or against
 * another shape. Follow comes before each use of the corners and rebuilds them only when the
 * Place's version differs from the one last seen, so a shape at rest is not computed again. Once a
 * frame, in the Input stage, each trigger compares whom it touches with whom it touched before,
 * and tells the listeners beside it of the new ones.
 */
#include "Engine/Physics2D/Collider.h"

#include "Engine/Drawing/Screening.h"
#include "Engine/Events/Event.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{

std::vector<Collider*> g_Colliders; // those that work
unsigned g_CollidersVersion = 0;

/// What is destroyed is on none.
bool IsOnLayers(const Collider& collider, std::uint32_t layers)
{
    return (layers >> collider.Owner().Layer & 1) && !collider.IsDoomed() && !collider.Owner().IsDoomedInScene();
}

/// Calls a function with each side of a shape until it gives true.
template <class Visit>
bool AnySide(const std::vector<glm::vec2>& corners, Visit visit)
{
    // The remainder closes the shape: of four corners, the last side runs from 3 back to 0.
    for (std::size_t i = 0; i < corners.size(); i++)
        if (visit(corners[i], corners[(i + 1) % corners.size()]))
            return true;
    return false;
}

/// Above 0 when the point lies on the left of the way from one to the other.
float SideOf(const glm::vec2& from, const glm::vec2& to, const glm::vec2& point)
{
    return (to.x - from.x) * (point.y - from.y) - (to.y - from.y) * (point.x - from.x);
}

bool Cross(const glm::vec2& a, const glm::vec2& b, const glm::vec2& c, const glm::vec2& d)
{
    return SideOf(a, b, c) * SideOf(a, b, d) < 0.0f && SideOf(c, d, a) * SideOf(c, d, b) < 0.0f;
}

/// By the sides that a ray to the right crosses.
bool IsInside(const std::vector<glm::vec2>& corners, const glm::vec2& point)
{
    bool isInside = false;
    AnySide(corners, [&](const glm::vec2& from, const glm::vec2& to) {
        // A corner exactly at the point's height counts as below it, so a ray through a corner is
        // not counted wrongly where two sides meet. Level sides fail the first test, which keeps
        // the divisor from being zero.
        if ((from.y > point.y) != (to.y > point.y) &&
            point.x < from.x + (to.x - from.x) * (point.y - from.y) / (to.y - from.y))
            isInside = !isInside;
        return false;
    });
    return isInside;
}

}

// Stands outside the unnamed namespace because Collider names it as a friend, which lets it call
// FindEntered.
struct ColliderSteps
{
    /// Before anybody moves again: what stands somewhere at the end of a frame is there.
    static void FindAllEntered()
    {
        // Colliders that a listener switches on meanwhile are appended and wait for the next
        // frame. The lesser count keeps the index in range when some are switched off.
        const std::size_t count = g_Colliders.size();
        for (std::size_t i = 0; i < std::min(count, g_Colliders.size()); i++)
            if (g_Colliders[i]->IsTrigger())
                g_Colliders[i]->FindEntered();
    }

    FrameStep Step{Frames::Stage::Input, &FindAllEntered};
};

namespace
{
const ColliderSteps g_Steps;
}

void Collider::SwitchedOn()
{
    g_Colliders.push_back(this);
    g_CollidersVersion++;
    m_SeenPlace = 0;
}

void Collider::SwitchedOff()
{
    std::erase(g_Colliders, this);
    g_CollidersVersion++;
    m_Inside.clear();
}

void Collider::Follow()
{
    const Place& place = Owner().GetPlace();
    if (m_SeenPlace == place.Version())
        return;
    m_SeenPlace = place.Version();
    m_Corners = Outline();
    for (glm::vec2& corner : m_Corners)
        corner = glm::vec2(place.ToWorld({corner, 0.0f}));
    // Starts at a corner, not at zero, which would stretch a box between (5, 5) and (6, 6) to the
    // origin.
    m_Reach = m_Corners.empty() ? Area{} : Area{m_Corners.front(), m_Corners.front()};
    for (const glm::vec2& corner : m_Corners)
        m_Reach = {glm::min(m_Reach.Low, corner), glm::max(m_Reach.High, corner)};
}

bool Collider::Holds(const glm::vec2& world)
{
    Follow();
    return IsInside(m_Corners, world);
}

bool Collider::Touches(Collider& other)
{
    Follow();
    other.Follow();
    const std::vector<glm::vec2>& others = other.m_Corners;
    // Without corners front() would be invalid, and rectangles that lie apart settle the answer
    // early. Below, one corner is enough: if no sides cross, a shape lies wholly within the other
    // or wholly outside.
    if (m_Corners.empty() || others.empty() || glm::any(glm::greaterThan(m_Reach.Low, other.m_Reach.High)) ||
        glm::any(glm::greaterThan(other.m_Reach.Low, m_Reach.High)))
        return false;
    // Either one lies within the other, or their sides cross.
    return IsInside(m_Corners, others.front()) || IsInside(others, m_Corners.front()) ||
           AnySide(m_Corners, [&](const glm::vec2& from, const glm::vec2& to) {
               return AnySide(others, [&](const glm::vec2& a, const glm::vec2& b) { return Cross(from, to, a, b); });
           });
}

bool Collider::Touches(const glm::vec2& centre, float radius)
{
    return Holds(centre) || AnySide(m_Corners, [&](const glm::vec2& from, const glm::vec2& to) {
               const glm::vec2 side = to - from;
               // Where the nearest point lies along the side. From (0, 0) to (4, 0) with the
               // centre at (5, 1) this is 20 / 16 = 1.25, held to 1, so the distance is measured
               // from (4, 0). The tiny divisor serves sides without length.
               const float along = glm::dot(centre - from, side) / std::max(glm::dot(side, side), 1e-12f);
               return glm::distance(centre, from + side * std::clamp(along, 0.0f, 1.0f)) <= radius;
           });
}

const Area& Collider::Reach()
{
    Follow();
    return m_Reach;
}

const std::vector<Collider*>& Collider::All()
{
    return g_Colliders;
}

unsigned Collider::Version()
{
    return g_CollidersVersion;
}

void Collider::FindInCircle(const glm::vec2& centre, float radius, std::uint32_t layers, std::size_t most,
                            std::vector<Collider*>& found)
{
    found.clear();
    for (Collider* collider : g_Colliders)
        if (IsOnLayers(*collider, layers) && collider->Touches(centre, radius))
            found.push_back(collider);
    if (found.size() > most)
    {
        std::ranges::stable_sort(found, {}, [&](const Collider* collider) {
            return glm::distance(centre, glm::vec2(collider->Owner().GetPlace().Position()));
        });
        found.resize(most);
    }
    std::ranges::stable_sort(
        found, [](const Collider* a, const Collider* b) { return Screening::ComesBefore(a->Owner(), b->Owner()); });
}

Collider* Collider::FrontAt(const glm::vec2& world, std::uint32_t layers)
{
    Collider* front = nullptr;
    // Reads front, so it may be called only once there is one. The lower z is nearer; at equal z
    // the later in the hierarchy wins.
    const auto isBefore = [&](const Collider& collider) {
        const float depth = collider.Owner().GetPlace().Position().z;
        const float frontDepth = front->Owner().GetPlace().Position().z;
        return depth != frontDepth ? depth < frontDepth : Screening::ComesBefore(front->Owner(), collider.Owner());
    };
    for (Collider* collider : g_Colliders)
        if (IsOnLayers(*collider, layers) && collider->Holds(world) && (!front || isBefore(*collider)))
            front = collider;
    return front;
}

void Collider::FindEntered()
{
    static std::vector<Ref<Collider>> inside; // keeps its memory: nothing is allocated while all stay where they are
    inside.clear();
    for (Collider* other : g_Colliders)
        if (&other->Owner() != &Owner() && Touches(*other))
            inside.push_back(other);
    if (inside == m_Inside)
        return;
    std::vector<Ref<Collider>> entered;
    std::ranges::copy_if(inside, std::back_inserter(entered), [&](const Ref<Collider>& other) {
        return std::ranges::find(m_Inside, other) == m_Inside.end();
    });
    // Stored before anybody is told: a listener may switch this trigger off, and the list cleared
    // by that must stay empty.
    m_Inside = inside;
    // Walks a copy, since a listener may change the object's components. Component and newcomer
    // are checked again right before each call.
    for (const Ref<Collider>& other : entered)
        for (Component* component : std::vector(Owner().Components()))
            if (auto* hearer = Detail::CastComponent<IHearsTrigger>(component);
                hearer && component->IsWorking() && other)
                try
                {
                    hearer->TriggerEntered(*other);
                }
                catch (...)
                {
                    Detail::LogListenerFailure();
                }
}

void BoxCollider::SetSize(const glm::vec2& size)
{
    m_Size = size;
    // A new size does not change the Place's version, so without this Follow would keep the old
    // corners.
    Changed();
}

std::vector<glm::vec2> BoxCollider::Outline() const
{
    // The corners run round the edge, as AnySide joins neighbours: size (2, 1) about (0, 0) starts
    // (-1, -0.5), (-1, 0.5).
    const glm::vec2 low = m_Centre - m_Size * 0.5f;
    const glm::vec2 high = m_Centre + m_Size * 0.5f;
    return {low, {low.x, high.y}, high, {high.x, low.y}};
}

void PolygonCollider::SetPoints(std::vector<glm::vec2> points)
{
    m_Points = std::move(points);
    Changed();
}

}

ENGINE_TYPE(Engine::Collider);
ENGINE_TYPE(Engine::BoxCollider);
ENGINE_TYPE(Engine::PolygonCollider);
