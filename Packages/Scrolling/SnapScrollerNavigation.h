#pragma once

#include "Packages/Scrolling/Pointer.h"
#include "Packages/Scrolling/SnapScroller.h"

namespace Engine
{
class Button;
}

namespace Orlamet
{

/// What shows and changes the page of a pager: buttons for the next and the previous one, a dot for each. All may be
/// missing.
class SnapScrollerNavigation : public Engine::Component
{
public:
    void RefreshNavigation();
    void NextClick() { m_SnapScroller->NextGroup(); }
    void PreviousClick() { m_SnapScroller->PreviousGroup(); }
    void PointerClick(int index) { m_SnapScroller->GoToGroup(index); }

    void CheckFields() override;
    void Created() override;
    /// Shows a new page as soon as the pager turns to it.
    void EachFrame() override;

private:
    void ShowPage();
    void InitializePointers();

    Engine::Ref<SnapScroller> m_SnapScroller;
    Engine::Ref<Engine::Button> m_NextButton;
    Engine::Ref<Engine::Button> m_PreviousButton;
    Engine::Ref<Pointer> m_PointerPrefab;
    Engine::Ref<Engine::SceneObject> m_PointerParent;

    std::vector<Engine::Ref<Pointer>> m_Pointers;
    int m_Shown = -1;

    BOOST_DESCRIBE_CLASS(SnapScrollerNavigation, (Engine::Component), (NextClick, PreviousClick), (),
                         (m_SnapScroller, m_NextButton, m_PreviousButton, m_PointerPrefab, m_PointerParent))
};

}
