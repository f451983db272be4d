/*
 * Reduces the scroll type and the order of entries to an axis and a sign, so that anchors,
 * velocity and limits are worked out alike in all four cases. CheckFields must come before the
 * methods that use ScrollRect or Content, as they do not test them.
 */
#include "Packages/Scrolling/ScrollerDetails.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

float ScrollerDetails::Direction() const
{
    const bool isForward = ScrollType == InfinityType::Vertical
                               ? VerticalType == Orlamet::VerticalType::BottomToTop
                               : HorizontalType == Orlamet::HorizontalType::LeftToRight;
    return isForward ? 1.0f : -1.0f;
}

void ScrollerDetails::ReloadAnchors()
{
    const int axis = Axis();
    const float edge = Direction() > 0.0f ? 0.0f : 1.0f;
    glm::vec2 low = Content->AnchorLow();
    glm::vec2 high = Content->AnchorHigh();
    glm::vec2 pivot = Content->Pivot();
    low[axis] = high[axis] = pivot[axis] = edge;
    Content->SetAnchors(low, high);
    Content->SetPivot(pivot);
}

float ScrollerDetails::GetVelocity() const
{
    // Content moves against the order of its entries: later ones on the right come into view as it
    // goes left, hence the minus.
    return -Direction() * ScrollRect->Velocity()[Axis()];
}

glm::vec2 ScrollerDetails::Reachable(const glm::vec2& position) const
{
    const int axis = Axis();
    const float room = std::max(0.0f, Content->Size()[axis] - ScrollRect->View().Size()[axis]);
    glm::vec2 reachable = position;
    // From top to bottom, 1000 units of content in a view of 400 leave 600 of room: y 700 becomes
    // 600, and y -50 becomes 0.
    reachable[axis] = -Direction() * std::clamp(-Direction() * position[axis], 0.0f, room);
    return reachable;
}

void ScrollerDetails::CheckFields()
{
    if (!ScrollRect)
        ScrollRect = Owner().Get<Engine::ScrollArea>();
    if (!ScrollRect)
        throw std::runtime_error("There is no ScrollArea to scroll");
    if (!Content)
        Content = ScrollRect->Content();
    if (!Content)
        throw std::runtime_error("The ScrollArea has no content");
    ScrollRect->SetContent(Content.Get());
    ScrollRect->SetAxes(Axis() == 0, Axis() == 1);
    ReloadAnchors();
}

}

ENGINE_TYPE(Orlamet::ScrollerDetails);
