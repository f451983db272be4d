/*
 * Glides the content to whole pages. GoToGroup only stores the page and sets m_IsLerping;
 * EachFrame then moves the content until it is near enough, and DisableLerping ends the glide and
 * reports the page. A drag stops a glide when it begins and picks the next page when it ends. Init
 * has to count the pages first, because GoToGroup refuses an index outside that count.
 */
#include "Packages/Scrolling/SnapScroller.h"

#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void SnapScroller::CheckFields()
{
    if (!m_InfinityScroller)
        m_InfinityScroller = Owner().Get<InfinityScrollView>();
    if (!m_ScrollItemDetails)
        m_ScrollItemDetails = Owner().Get<ScrollerItemDetails>();
    if (!m_ScrollItemDetails)
        throw std::runtime_error("There are no ScrollerItemDetails");
}

void SnapScroller::FirstFrame()
{
    if (m_InfinityScroller)
        m_InfinityScroller->OnInitialised.Add(this, &SnapScroller::InitAgain);
    // A list that is already initialised may have raised its event before this subscription, so
    // the pages are counted here. One that is not gets its count through InitAgain.
    if (!m_InfinityScroller || m_InfinityScroller->IsInitialized())
        Init(0);
}

int SnapScroller::GetObjectsCount() const
{
    if (m_InfinityScroller)
        return m_InfinityScroller->TotalNumberItem() + m_ScrollItemDetails->SkipItems();
    return m_ScrollItemDetails->Scroller().Content->Owner().Children().Count();
}

void SnapScroller::Init(int index)
{
    m_ScrollObjectsCount = GetObjectsCount();
    m_IsRunning = true;
    GoToGroup(index);
    OnInitialised();
}

void SnapScroller::GoToGroup(int index)
{
    if (index < 0 || index >= m_ScrollObjectsCount)
        return;
    m_CurrentIndex = index;
    m_IsLerping = true;
    if (m_InfinityScroller)
        m_InfinityScroller->ForceReload(m_InfinityScroller->GetCurrentIndex());
}

void SnapScroller::DisableLerping()
{
    m_ScrollItemDetails->Scroller().ScrollRect->StopMoving();
    m_IsLerping = false;
    OnGroupChanged(m_CurrentIndex);
}

void SnapScroller::OnDragEnd()
{
    // The start of the drag ended any glide, so one that runs now was asked for during the drag
    // and keeps its page.
    if (m_IsLerping)
        return;
    const ScrollerDetails& scroller = m_ScrollItemDetails->Scroller();
    // Taken before StopMoving ends the motion that it measures.
    const float velocity = scroller.GetVelocity();
    scroller.ScrollRect->StopMoving();
    int index = m_CurrentIndex;
    // With the default limit of 1000, a speed of 1200 on page 2 leads to page 3 and -1200 to page
    // 1; a slower one takes the nearest page.
    if (std::abs(velocity) > m_VelocityForSnap)
        index += velocity > 0.0f ? 1 : -1;
    else
        index = m_ScrollItemDetails->GetAnchorBasedIndex(m_ScrollObjectsCount, true);
    // Flung beyond the first or last page it comes back to that.
    GoToGroup(std::clamp(index, 0, std::max(0, m_ScrollObjectsCount - 1)));
}

void SnapScroller::EachFrame()
{
    if (!m_IsRunning || !m_IsLerping || m_ScrollObjectsCount == 0)
        return;
    const ScrollerDetails& scroller = m_ScrollItemDetails->Scroller();
    // The last page may start too near the end of the content to reach the start of the view.
    // Without Reachable the glide would aim at a place that leaves a gap.
    const glm::vec2 target = scroller.Reachable(
        m_ScrollItemDetails->CalculateAnchorPosition(m_CurrentIndex, m_ScrollObjectsCount, 0.0f, true));
    // At the default speed a frame of 0.01 seconds covers half of the way left; from 0.02 on it
    // covers all of it.
    const float share = std::clamp(m_LerpSpeed * Engine::Time::FrameSmooth(), 0.0f, 1.0f);
    const glm::vec2 position = glm::mix(scroller.Content->AnchoredPosition(), target, share);
    const bool isThere = glm::distance(position, target) <= m_SnapTreshold;
    scroller.Content->SetAnchoredPosition(isThere ? target : position);
    if (isThere)
        DisableLerping();
}

}

ENGINE_TYPE(Orlamet::SnapScroller);
