/*
 * Shows a long list with a small ring of rows. `Setup` sizes the content, makes the missing rows
 * and fills them; afterwards each scroll event works out the entry at the start of the view, and
 * `ShowFrom` moves just the rows whose entry has changed. Jumps, slides and the bounce at a lock
 * move the content itself. `m_IsInit` holds back scroll handling until the first `Setup`, and
 * `SlideTo` keeps an early request until then.
 */
#include "Packages/Scrolling/InfinityScrollView.h"

#include <charconv>

#include "Engine/Animation/Motions.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

using namespace Engine;

namespace
{

constexpr float BounceTime = 1.0f;
// How much of the first locked entry still shows at the end of the view.
constexpr float LockedWidth = 100.0f;
constexpr float LockedHeight = 150.0f;

// A 32-bit int needs at most 11 characters with its sign, so 16 are enough. Entry 7 becomes
// "item_7".
void Rename(SceneObject& item, int index)
{
    char digits[16];
    const char* end = std::to_chars(digits, digits + sizeof digits, index).ptr;
    item.Name.assign("item_").append(digits, static_cast<std::size_t>(end - digits));
}

}

void InfinityScrollView::CheckFields()
{
    if (!m_ScrollerDetails)
        m_ScrollerDetails = Owner().Get<ScrollerDetails>();
    if (!m_ScrollItemDetails)
        m_ScrollItemDetails = Owner().Get<ScrollerItemDetails>();
    if (!m_ScrollerDetails || !m_ScrollItemDetails)
        throw std::runtime_error("There are no ScrollerDetails or ScrollerItemDetails");
}

void InfinityScrollView::Created()
{
    Details().ScrollRect->OnScroll.Add(this, &InfinityScrollView::OnScrollChange);
    if (m_SetupOnAwake)
        Setup();
}

void InfinityScrollView::Setup(int numberItem)
{
    m_TotalNumberItem = std::max(0, numberItem);
    Setup();
}

void InfinityScrollView::Setup()
{
    ScrollItemDetails().SetTotalSize(m_TotalNumberItem);
    UIPlace& content = *Details().Content;
    content.SetAnchoredPosition(Details().Reachable(content.AnchoredPosition()));

    // Spare rows are hidden, not destroyed: with ten rows and four entries, rows 4 to 9 wait for a
    // longer list.
    const int live = LiveRows();
    for (int i = 0; i < static_cast<int>(m_ListItem.size()); i++)
        if (m_ListItem[i].Object)
            m_ListItem[i].Object->SetActive(i < live);
    while (static_cast<int>(m_ListItem.size()) < live)
        CreateScrollItem(static_cast<int>(m_ListItem.size()));
    m_IsInit = true;
    m_Seen = GetCurrentIndex();
    // Every live row is filled anew, since the data behind an unchanged index may differ now. An
    // empty list gives -1 here, which `ShowFrom` ignores.
    ForceReload(m_Seen);
    SetupSkipItems();
    OnInitialised(*this, 0);
    // Emptied before the call, so the waiting slide runs once even if it leads to another set-up.
    if (const auto slide = std::exchange(m_FirstSlide, {}))
        slide();
}

void InfinityScrollView::Deinit()
{
    // A slide stopped here loses its `onCompleted`; one stopped by `EndSlide` still calls it.
    m_OnSlid = {};
    Tween::KillAll(*Details().Content);
}

void InfinityScrollView::CreateScrollItem(int index)
{
    SceneObject& sample = *ScrollItemDetails().ItemReference;
    if (!sample.IsTemplate())
        sample.SetActive(false); // one that lies in the list is no entry
    // The copy stays inactive until it is named, anchored and announced, so listeners can prepare
    // it before it goes live.
    SceneObject& item = MakeCopy(sample, &Details().Content->Owner(), Keep::LocalPlace, Copied::Inactive);
    Rename(item, index);
    item.GetPlace().SetLocalScale(1.0f);
    ScrollItemDetails().SetupObjectAnchors(static_cast<UIPlace&>(item.GetPlace()));
    m_ListItem.push_back({&item});
    RowMade(item);
    OnScrollItemInstantiated(*this, item);
    item.SetActive(true);
}

void InfinityScrollView::SetupSkipItems()
{
    int slot = 0;
    for (ScrollerItemSkip& skip : ScrollItemDetails().CustomSkipItems)
    {
        if (!skip.Object)
            continue;
        SceneObject& content = Details().Content->Owner();
        // An inactive object outside the content serves as a pattern. The copy takes its place in
        // the list, so the next set-up finds it under the content and makes no second one.
        if (!skip.Object->IsActiveInScene() && skip.Object->Parent() != &content)
        {
            skip.Object = &MakeCopy(*skip.Object, &content);
            skip.Object->SetActive(true);
        }
        UIPlace& place = static_cast<UIPlace&>(skip.Object->GetPlace());
        // Kept and put back, because a new parent may alter the local scale.
        const glm::vec3 scale = place.LocalScale();
        skip.Object->SetParent(&content);
        place.SetLocalScale(scale);
        ScrollItemDetails().SetupObjectAnchors(place);
        // Each object placed earlier pushes the later ones on by a slot: in a list of ten, indices
        // 3 and 6 get slots 3 and 7. An index beyond the end is moved to just after the last
        // entry.
        PutInto(std::min(m_TotalNumberItem, skip.Index) + slot++, place);
    }
}

void InfinityScrollView::PutInto(int slot, UIPlace& place) const
{
    glm::vec3 position = place.LocalPosition();
    if (m_LocationType == DetemineLocationType::OverrideLocation)
        position = {m_OverrideX, m_OverrideY, 0.0f};
    // The position along the scrolling axis comes from the slot in either mode; the override
    // decides only the others.
    position[Details().Axis()] = ScrollItemDetails().PositionOfSlot(slot);
    place.SetLocalPosition(position);
}

void InfinityScrollView::Reload(SceneObject& item, int index)
{
    Rename(item, index);
    PutInto(ScrollItemDetails().GetLocaltionWithSkip(index), static_cast<UIPlace&>(item.GetPlace()));
    if (auto* content = item.Get<InfinityBaseItem>())
        ReloadScrollItem(index, *content);
}

bool InfinityScrollView::ShowFrom(int index, bool all)
{
    if (!m_IsInit || index < 0)
        return false;
    const int live = LiveRows();
    // Near the end the window is held back so that it stays full. With 4 rows and 10 entries,
    // index 5 shows 5 to 8 in rows 1, 2, 3, 0; index 6 changes only row 1, from 5 to 9; index 8
    // still shows 6 to 9. With no entries `live` is 0 and the loop, with its modulo, does not run.
    const int first = std::min(index, m_TotalNumberItem - live);
    bool isChanged = false;
    for (int i = first; i < first + live; i++)
    {
        Row& row = m_ListItem[i % live];
        if (!row.Object || (row.Shows == i && !all))
            continue;
        // Noted before the reload, so that `GetItem` already finds the row while it is being
        // filled.
        row.Shows = i;
        isChanged = true;
        Reload(*row.Object, i);
    }
    return isChanged;
}

void InfinityScrollView::ReloadCurrent()
{
    const int index = GetCurrentIndex();
    if (auto* content = GetItem<InfinityBaseItem>(index))
        ReloadScrollItem(index, *content);
}

int InfinityScrollView::GetCurrentIndex() const
{
    const ScrollerItemDetails& details = ScrollItemDetails();
    // Slots include the skip items, so the slot found is turned back into an entry number
    // afterwards.
    const int slot = details.GetAnchorBasedIndex(m_TotalNumberItem + details.SkipItems(), false);
    return std::min(details.GetIndexRejectSkip(slot), m_TotalNumberItem - 1);
}

SceneObject* InfinityScrollView::GetItem(int index) const
{
    if (!m_IsInit || index < 0 || index >= m_TotalNumberItem)
        return nullptr;
    // The range check above also ensures at least one live row, so the modulo never divides by
    // zero.
    const Row& row = m_ListItem[index % LiveRows()];
    return row.Shows == index ? row.Object.Get() : nullptr;
}

glm::vec2 InfinityScrollView::GetAnchoredPosition(int index, float shift) const
{
    return ScrollItemDetails().CalculateAnchorPosition(index, m_TotalNumberItem, shift);
}

void InfinityScrollView::SetCurrentIndex(int index)
{
    if (index < 0 || index >= m_TotalNumberItem)
        return;
    Details().ScrollRect->StopMoving();
    Details().Content->SetAnchoredPosition(Details().Reachable(GetAnchoredPosition(index, 0.0f)));
    InternalReload();
}

void InfinityScrollView::OnScrollChange()
{
    if (!m_IsInit || m_TotalNumberItem == 0)
        return;
    const int index = GetCurrentIndex();
    // Most scroll events stay within one entry and need no work.
    if (index == m_Seen)
        return;
    m_Seen = index;
    // The locked entry itself may reach the start of the view; only going past it bounces back.
    if (m_LockIndex > 0 && index > m_LockIndex)
        Bounce();
    else
        FixFastReload(index);
}

void InfinityScrollView::Bounce()
{
    const ScrollerDetails& details = Details();
    details.ScrollRect->StopMoving();
    if (!m_Bounce.IsOver())
        return;
    const int axis = details.Axis();
    // The target puts the first locked entry this far into the view. A horizontal view of 800
    // gives 700, which leaves 100 of that entry visible.
    const float seen = details.ScrollRect->View().Size()[axis] - (axis == 0 ? LockedWidth : LockedHeight);
    glm::vec2 position = GetAnchoredPosition(m_LockIndex + 1, 0.0f);
    position[axis] += details.Direction() * seen;
    // A running slide is finished first, or two motions would pull at the content together.
    EndSlide();
    m_Bounce = MoveAnchoredTo(*details.Content, details.Reachable(position), BounceTime);
}

void InfinityScrollView::SlideFrom(int fromIndex, int toIndex, float animationTime)
{
    Deinit();
    SetCurrentIndex(fromIndex);
    ScrollTo(toIndex, animationTime);
}

void InfinityScrollView::ScrollTo(int toIndex, float animationTime, float shift, Callback<> onCompleted)
{
    // Must come before the new callback is stored, because `Deinit` clears `m_OnSlid`.
    Deinit();
    Details().ScrollRect->StopMoving();
    m_OnSlid = std::move(onCompleted);
    const glm::vec2 target = Details().Reachable(GetAnchoredPosition(toIndex, shift));
    m_Slide = MoveAnchoredTo(*Details().Content, target, animationTime).OnEnd({this, &InfinityScrollView::FinishSlide});
}

void InfinityScrollView::SlideTo(int toIndex, float animationTime, float shift, Callback<> onCompleted)
{
    if (m_IsInit)
        return ScrollTo(toIndex, animationTime, shift, std::move(onCompleted));
    // Captured by value, since the call happens after the arguments are gone. A second request
    // before the first set-up replaces this one.
    m_FirstSlide = [=, this] { ScrollTo(toIndex, animationTime, shift, onCompleted); };
}

void InfinityScrollView::FinishSlide()
{
    Details().ScrollRect->StopMoving();
    InternalReload();
    // Taken out before it is called, so the callback can start another slide without its own
    // `onCompleted` being wiped.
    std::exchange(m_OnSlid, {})();
}

bool InfinityScrollView::EndSlide()
{
    if (m_Slide.IsOver())
        return false;
    // Killed where it stands, then finished like a completed slide, so the rows match the view and
    // the caller is told.
    m_Slide.Kill();
    FinishSlide();
    return true;
}

}

ENGINE_TYPE(Orlamet::InfinityBaseItem);
ENGINE_TYPE(Orlamet::InfinityScrollView);
