#pragma once

#include <array>
#include <vector>

#include "Engine/Drawing/Painter.h"
#include "Engine/Objects/Component.h"

namespace Engine
{

/// A shape in the world, for questions alone: nothing falls or bounces. An object may have several. What lies in front
/// at the pointer hears presses (see IHearsPress).
class Collider : public Component
{
public:
    /// A trigger tells the components beside it which others enter it.
    bool IsTrigger() const { return m_IsTrigger; }
    void SetTrigger(bool isTrigger) { m_IsTrigger = isTrigger; }

    bool Holds(const glm::vec2& world);
    bool Touches(Collider& other);
    bool Touches(const glm::vec2& centre, float radius);
    /// The least rectangle of the world that holds it.
    const Area& Reach();

    /// The one nearest to the viewer at a point of the world; of equally near ones that which is drawn last.
    static Collider* FrontAt(const glm::vec2& world, std::uint32_t layers = ~0u);
    /// Those that touch the circle, triggers too, in the order of the hierarchy. Of too many, the nearest stay.
    static void FindInCircle(const glm::vec2& centre, float radius, std::uint32_t layers, std::size_t most,
                             std::vector<Collider*>& found);
    /// Those that work. The version grows whenever one comes or goes.
    static const std::vector<Collider*>& All();
    static unsigned Version();

    void SwitchedOn() override;
    void SwitchedOff() override;

protected:
    /// Its corners in order, relative to its object.
    virtual std::vector<glm::vec2> Outline() const = 0;
    void Changed() { m_SeenPlace = 0; }

private:
    friend struct ColliderSteps;

    /// Brings corners and reach up to date.
    void Follow();
    void FindEntered();

    bool m_IsTrigger = false;
    std::vector<glm::vec2> m_Corners; // in the world
    Area m_Reach{};
    std::uint32_t m_SeenPlace = 0;
    std::vector<Ref<Collider>> m_Inside;

    BOOST_DESCRIBE_CLASS(Collider, (Component), (), (), (m_IsTrigger))
};

class BoxCollider : public Collider
{
public:
    const glm::vec2& Size() const { return m_Size; }
    void SetSize(const glm::vec2& size);

protected:
    std::vector<glm::vec2> Outline() const override;

private:
    glm::vec2 m_Size{1.0f};
    glm::vec2 m_Centre{0.0f};

    BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (), (), (m_Size, m_Centre))
};

class PolygonCollider : public Collider
{
public:
    /// At least three, in order; the shape may be hollowed, but must not cross itself.
    void SetPoints(std::vector<glm::vec2> points);

protected:
    std::vector<glm::vec2> Outline() const override { return m_Points; }

private:
    std::vector<glm::vec2> m_Points;

    BOOST_DESCRIBE_CLASS(PolygonCollider, (Collider), (), (), (m_Points))
};

/// Stands beside a trigger and is told, once each time, what has entered it.
class IHearsTrigger
{
public:
    virtual ~IHearsTrigger() = default;
    virtual void TriggerEntered(Collider& entered) = 0;
};

}
