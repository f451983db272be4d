/*
 * Works out where a rectangle lies and how large it is from its anchors, pivot, anchored position
 * and size beyond the anchors. FindLocalPosition turns these into the position that Place uses,
 * and TakeLocalPosition turns a given position back into an anchored one. The setters store their
 * values and then call Moved. Size goes up through the parents where the anchors lie apart, and
 * its result is kept until Version() differs.
 */
#include "Engine/UI/UIPlace.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{

glm::vec2 ScreenToWorld(const glm::vec2& screen, const Camera* camera)
{
    return camera ? glm::vec2(camera->ScreenToWorld({screen, 0.0f})) : screen;
}

}

glm::vec2 UIPlace::ParentSize() const
{
    const auto* parent = dynamic_cast<const UIPlace*>(ParentPlace());
    return parent ? parent->Size() : glm::vec2(0.0f);
}

glm::vec2 UIPlace::AnchorPoint() const
{
    const auto* parent = dynamic_cast<const UIPlace*>(ParentPlace());
    if (!parent)
        return glm::vec2(0.0f);
    // The pivot's share between the anchors, then measured from the parent's pivot: anchors 0 and
    // 1 with pivot 0.5, in a parent 200 wide with pivot 0, give 100.
    const glm::vec2 share = m_AnchorLow + (m_AnchorHigh - m_AnchorLow) * m_Pivot;
    return parent->Size() * (share - parent->m_Pivot);
}

void UIPlace::FindLocalPosition() const
{
    m_Position = glm::vec3(AnchorPoint() + m_AnchoredPosition, m_Position.z);
}

void UIPlace::TakeLocalPosition(const glm::vec3& position)
{
    m_Position.z = position.z;
    m_AnchoredPosition = glm::vec2(position) - AnchorPoint();
}

const glm::vec2& UIPlace::Size() const
{
    if (m_SizeVersion != Version())
    {
        m_SizeVersion = Version();
        m_Size = m_SizeBeyondAnchors;
        if (m_AnchorLow != m_AnchorHigh)
            m_Size += ParentSize() * (m_AnchorHigh - m_AnchorLow);
    }
    return m_Size;
}

Area UIPlace::Rectangle() const
{
    const glm::vec2 size = Size();
    return {-size * m_Pivot, size * (1.0f - m_Pivot)};
}

void UIPlace::SetAnchors(const glm::vec2& low, const glm::vec2& high)
{
    m_AnchorLow = low;
    m_AnchorHigh = high;
    Moved();
}

void UIPlace::SetPivot(const glm::vec2& pivot)
{
    m_Pivot = pivot;
    Moved();
}

void UIPlace::SetAnchoredPosition(const glm::vec2& position)
{
    if (m_AnchoredPosition == position)
        return;
    m_AnchoredPosition = position;
    Moved();
}

void UIPlace::SetSizeBeyondAnchors(const glm::vec2& size)
{
    if (m_SizeBeyondAnchors == size)
        return;
    m_SizeBeyondAnchors = size;
    Moved();
}

void UIPlace::SetOffsets(const glm::vec2& low, const glm::vec2& high)
{
    m_SizeBeyondAnchors = high - low;
    // With low 10, high -20 and pivot 0.5 the size beyond is -30 and the position 10 - 15 = -5,
    // from which OffsetLow gives 10 again.
    m_AnchoredPosition = low + m_SizeBeyondAnchors * m_Pivot;
    Moved();
}

void UIPlace::Resize(const glm::vec2& size)
{
    // Between anchors 0.25 and 0.75 of a parent 200 wide lie 100, so a size of 130 leaves 30
    // beyond them.
    SetSizeBeyondAnchors(size - ParentSize() * (m_AnchorHigh - m_AnchorLow));
}

void UIPlace::ResizeAlong(int axis, float size)
{
    glm::vec2 beyond = m_SizeBeyondAnchors;
    beyond[axis] = size - ParentSize()[axis] * (m_AnchorHigh[axis] - m_AnchorLow[axis]);
    SetSizeBeyondAnchors(beyond);
}

std::array<glm::vec3, 4> UIPlace::WorldCorners() const
{
    const Area area = Rectangle();
    return {ToWorld({area.Low, 0.0f}), ToWorld({area.Low.x, area.High.y, 0.0f}), ToWorld({area.High, 0.0f}),
            ToWorld({area.High.x, area.Low.y, 0.0f})};
}

bool UIPlace::HoldsWorldPoint(const glm::vec2& point, const glm::vec2& least) const
{
    const glm::mat4& world = World();
    const glm::vec2 right(world[0]);
    const glm::vec2 up(world[1]);
    // The determinant of the x and y axes; near 0 they span no area and cannot be inverted.
    // Dividing by it below gives the point in local units, relative to the pivot.
    const float area = right.x * up.y - right.y * up.x;
    if (std::abs(area) < 1e-12f)
        return false;
    const glm::vec2 way = point - glm::vec2(world[3]);
    const glm::vec2 local = glm::vec2(way.x * up.y - way.y * up.x, right.x * way.y - right.y * way.x) / area;
    const glm::vec2 size = Size();
    // Half of what is missing goes to each side: size 30 and least 50 add 10.
    const glm::vec2 beyond = glm::max(least - size, 0.0f) * 0.5f;
    const glm::vec2 low = -size * m_Pivot - beyond;
    const glm::vec2 high = size * (1.0f - m_Pivot) + beyond;
    // The high edges are left out, so of two rectangles that touch side by side, only one holds
    // the shared edge.
    return local.x >= low.x && local.x < high.x && local.y >= low.y && local.y < high.y;
}

bool UIPlace::HoldsScreenPoint(const glm::vec2& screen, const Camera* camera) const
{
    return HoldsWorldPoint(ScreenToWorld(screen, camera));
}

glm::vec2 UIPlace::ScreenToLocal(const glm::vec2& screen, const Camera* camera) const
{
    return ToLocal({ScreenToWorld(screen, camera), Position().z});
}

}

ENGINE_TYPE(Engine::UIPlace);
