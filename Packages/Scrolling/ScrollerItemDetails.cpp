/*
 * Converts between entry indices, slots and positions of the content, all by way of one ItemSize
 * for every slot. CheckFields readies the ScrollerDetails first, since the template may have to
 * come from its content, and then measures that template. The position methods take axis and sign
 * from the scroller and rely on CustomSkipItems for the extra rows.
 */
#include "Packages/Scrolling/ScrollerItemDetails.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void ScrollerItemDetails::SetSize(const Engine::UIPlace& rectItem)
{
    if (UseCustomSize)
        return;
    const int axis = Scroller().Axis();
    ItemSize = rectItem.Size().y > 0.0f ? rectItem.Size()[axis] : rectItem.SizeBeyondAnchors()[axis];
}

void ScrollerItemDetails::SetTotalSize(int numberOfItems)
{
    // Only the slots' length is cut to whole units: 3 slots of 50.5 give 151, and
    // ExtraContentLenght is added after that.
    const float length = std::trunc(ItemSize * static_cast<float>(numberOfItems + SkipItems())) + ExtraContentLenght;
    Scroller().Content->ResizeAlong(Scroller().Axis(), length);
}

void ScrollerItemDetails::SetupObjectAnchors(Engine::UIPlace& item) const
{
    const int axis = Scroller().Axis();
    // Read before the anchors change and put back at the end, so that an item stretched by its
    // anchors keeps its length.
    const glm::vec2 size = item.Size();
    glm::vec2 low = item.AnchorLow();
    glm::vec2 high = item.AnchorHigh();
    glm::vec2 pivot = item.Pivot();
    low[axis] = high[axis] = pivot[axis] = Scroller().Direction() > 0.0f ? 0.0f : 1.0f;
    item.SetAnchors(low, high);
    item.SetPivot(pivot);
    item.ResizeAlong(axis, size[axis]);
}

int ScrollerItemDetails::GetLocaltionWithSkip(int index) const
{
    // A row stands before the entry of its index, so that index counts too: with rows at 0 and 3,
    // entry 2 lies in slot 3 and entry 3 in slot 5.
    return index + static_cast<int>(std::ranges::count_if(
                       CustomSkipItems, [&](const ScrollerItemSkip& skip) { return skip.Index <= index; }));
}

int ScrollerItemDetails::GetIndexRejectSkip(int slot) const
{
    int before = 0;
    // Row number `before` fills slot Index + before, which needs the rows sorted by Index. With
    // rows at 0 and 3, slot 5 has two before it and holds entry 3; slot 4 is itself a row and
    // gives entry 2.
    while (before < SkipItems() && CustomSkipItems[before].Index + before <= slot)
        before++;
    return std::max(0, slot - before);
}

int ScrollerItemDetails::GetAnchorBasedIndex(int totalSlots, bool round) const
{
    const ScrollerDetails& scroller = Scroller();
    const float slots = -scroller.Direction() * scroller.Content->AnchoredPosition()[scroller.Axis()] / ItemSize;
    const int slot = Engine::Truncate(round ? Engine::RoundEven(slots) : slots);
    // The upper limit comes last and wins when there are no slots; std::clamp does not allow
    // limits of 0 and -1.
    return std::min(std::max(0, slot), totalSlots - 1);
}

glm::vec2 ScrollerItemDetails::CalculateAnchorPosition(int index, int totalItems, float shift,
                                                       bool skipItemsAnchors) const
{
    const ScrollerDetails& scroller = Scroller();
    const int slots = totalItems + (skipItemsAnchors ? 0 : SkipItems());
    float way = 0.0f;
    if (index >= totalItems)
        way = ItemSize * static_cast<float>(slots);
    else if (index >= 0)
    {
        // Less than, where GetLocaltionWithSkip also counts equal ones: with a row at 3, entry 3
        // gives slot 3, so the row is shown first.
        const auto isBefore = [&](const ScrollerItemSkip& skip) { return skip.Index < index; };
        const int slot =
            index + (skipItemsAnchors ? 0 : static_cast<int>(std::ranges::count_if(CustomSkipItems, isBefore)));
        way = ItemSize * (static_cast<float>(slot) + std::clamp(shift, -1.0f, 1.0f));
        way = std::clamp(way, 0.0f, ItemSize * static_cast<float>(slots));
    }
    glm::vec2 position = scroller.Content->AnchoredPosition();
    position[scroller.Axis()] = -scroller.Direction() * way;
    return position;
}

void ScrollerItemDetails::CheckFields()
{
    if (!m_ScrollerDetails)
        m_ScrollerDetails = Owner().Get<ScrollerDetails>();
    if (!m_ScrollerDetails)
        throw std::runtime_error("There are no ScrollerDetails");
    m_ScrollerDetails->CheckFields(); // it may come later
    const Engine::SceneObject& content = m_ScrollerDetails->Content->Owner();
    if (!ItemReference && content.Children().Count() > 0)
        ItemReference = content.Children()[0];
    if (ItemReference)
        SetSize(static_cast<const Engine::UIPlace&>(ItemReference->GetPlace()));
}

}

ENGINE_TYPE(Orlamet::ScrollerItemSkip);
ENGINE_TYPE(Orlamet::ScrollerItemDetails);
