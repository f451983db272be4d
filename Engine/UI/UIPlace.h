#pragma once

#include <array>

#include <glm/vec2.hpp>

#include "Engine/Drawing/Painter.h"
#include "Engine/Objects/Place.h"

namespace Engine
{

class Camera;

/// The rectangle of a thing on a canvas. Its anchors are shares (0 to 1) of the parent's rectangle; what lies beyond
/// them is given in layout units. Changing anchors or pivot keeps the other values, so the rectangle moves.
class UIPlace : public Place
{
public:
    const glm::vec2& AnchorLow() const { return m_AnchorLow; }
    const glm::vec2& AnchorHigh() const { return m_AnchorHigh; }
    void SetAnchors(const glm::vec2& low, const glm::vec2& high);
    const glm::vec2& Pivot() const { return m_Pivot; }
    void SetPivot(const glm::vec2& pivot);

    /// The pivot's way from its point between the anchors.
    const glm::vec2& AnchoredPosition() const { return m_AnchoredPosition; }
    void SetAnchoredPosition(const glm::vec2& position);
    /// Added to the room between the anchors.
    const glm::vec2& SizeBeyondAnchors() const { return m_SizeBeyondAnchors; }
    void SetSizeBeyondAnchors(const glm::vec2& size);

    /// From the lower left anchor to the lower left corner, and the same upper right.
    glm::vec2 OffsetLow() const { return m_AnchoredPosition - m_SizeBeyondAnchors * m_Pivot; }
    glm::vec2 OffsetHigh() const { return m_AnchoredPosition + m_SizeBeyondAnchors * (1.0f - m_Pivot); }
    void SetOffsets(const glm::vec2& low, const glm::vec2& high);

    const glm::vec2& Size() const;
    /// Relative to the pivot.
    Area Rectangle() const;
    /// Gives the rectangle a size about its pivot, whatever its anchors.
    void Resize(const glm::vec2& size);
    void ResizeAlong(int axis, float size);

    /// Lower left, upper left, upper right, lower right.
    std::array<glm::vec3, 4> WorldCorners() const;
    /// `least` makes a smaller rectangle larger, about its middle. One that is scaled to nothing holds no point.
    bool HoldsWorldPoint(const glm::vec2& point, const glm::vec2& least = glm::vec2(0.0f)) const;
    // Points of the screen are seen through a camera. Without one, x and y of the world are the screen's.
    bool HoldsScreenPoint(const glm::vec2& screen, const Camera* camera) const;
    /// Relative to the pivot.
    glm::vec2 ScreenToLocal(const glm::vec2& screen, const Camera* camera) const;

protected:
    void FindLocalPosition() const override;
    void TakeLocalPosition(const glm::vec3& position) override;

private:
    glm::vec2 ParentSize() const;
    glm::vec2 AnchorPoint() const;

    glm::vec2 m_AnchorLow{0.5f};
    glm::vec2 m_AnchorHigh{0.5f};
    glm::vec2 m_Pivot{0.5f};
    glm::vec2 m_AnchoredPosition{0.0f};
    glm::vec2 m_SizeBeyondAnchors{100.0f};

    mutable glm::vec2 m_Size{0.0f};
    mutable std::uint32_t m_SizeVersion = 0; // of the place when the size was found

    BOOST_DESCRIBE_CLASS(UIPlace, (Place), (), (),
                         (m_AnchorLow, m_AnchorHigh, m_Pivot, m_AnchoredPosition, m_SizeBeyondAnchors))
};

}
