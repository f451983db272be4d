/*
 * Ties buttons and dots to a SnapScroller. Clicks go to the scroller as requests, and the page
 * comes back by comparing its CurrentGroup with m_Shown in each frame. When the scroller has
 * counted its pages, RefreshNavigation fits the number of dots to them and draws everything anew.
 */
#include "Packages/Scrolling/SnapScrollerNavigation.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"

namespace Orlamet
{

void SnapScrollerNavigation::CheckFields()
{
    if (!m_SnapScroller)
        m_SnapScroller = Owner().Get<SnapScroller>();
    if (!m_SnapScroller)
        throw std::runtime_error("There is no SnapScroller");
}

void SnapScrollerNavigation::Created()
{
    m_SnapScroller->OnInitialised.Add(this, &SnapScrollerNavigation::RefreshNavigation);
    if (m_NextButton)
        m_NextButton->OnClick.Add(this, &SnapScrollerNavigation::NextClick);
    if (m_PreviousButton)
        m_PreviousButton->OnClick.Add(this, &SnapScrollerNavigation::PreviousClick);
}

void SnapScrollerNavigation::EachFrame()
{
    // CurrentGroup changes when a glide starts, OnGroupChanged is raised when it ends; asking here
    // lets the dots change at the start.
    if (m_SnapScroller->CurrentGroup() != m_Shown)
        ShowPage();
}

void SnapScrollerNavigation::RefreshNavigation()
{
    if (m_PointerPrefab && m_PointerParent)
        InitializePointers();
    // Needed even on the same page, as new dots have no state yet and the last page may be
    // another.
    ShowPage();
}

void SnapScrollerNavigation::InitializePointers()
{
    const int count = m_SnapScroller->ScrollObjectsCount();
    // Going from 5 pages to 3 destroys dots 3 and 4. Those that stay keep their Index and their
    // one subscription.
    for (int i = count; i < static_cast<int>(m_Pointers.size()); i++)
        Engine::Destroy(&m_Pointers[i]->Owner());
    m_Pointers.resize(std::min<std::size_t>(m_Pointers.size(), count));
    while (static_cast<int>(m_Pointers.size()) < count)
    {
        Pointer& pointer = Engine::MakeCopy(*m_PointerPrefab, m_PointerParent.Get());
        // Taken before the dot is added, so it equals its place in m_Pointers and the page it
        // opens.
        pointer.Index = static_cast<int>(m_Pointers.size());
        pointer.OnPointerClick.Add(this, &SnapScrollerNavigation::PointerClick);
        m_Pointers.push_back(&pointer);
    }
}

void SnapScrollerNavigation::ShowPage()
{
    m_Shown = m_SnapScroller->CurrentGroup();
    if (m_PreviousButton)
        m_PreviousButton->SetUsable(m_Shown > 0);
    if (m_NextButton)
        m_NextButton->SetUsable(m_Shown < m_SnapScroller->ScrollObjectsCount() - 1);
    for (const Engine::Ref<Pointer>& pointer : m_Pointers)
        pointer->SetState(pointer->Index == m_Shown);
}

}

ENGINE_TYPE(Orlamet::SnapScrollerNavigation);
