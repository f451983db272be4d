#pragma once

#include "Packages/Scrolling/InfinityScrollView.h"

namespace Orlamet
{

/// Turns what scrolls into pages: when the finger lets go, the content glides to a whole page, and a flick moves it by
/// one. It stands beside the ScrollerDetails; the pages are the children of the content, or the entries and extra rows
/// of a long list.
class SnapScroller : public Engine::Component, public Engine::IHearsDrag
{
public:
    /// The page that is reached, or left by a finger.
    Engine::BoundEvent<int> OnGroupChanged;
    /// After each count of the pages.
    Engine::Event<> OnInitialised;

    int ScrollObjectsCount() const { return m_ScrollObjectsCount; }
    int CurrentGroup() const { return m_CurrentIndex; }

    /// Counts the pages and goes to one.
    void Init(int index);
    /// A page that is not there is ignored.
    void GoToGroup(int index);
    void NextGroup() { GoToGroup(m_CurrentIndex + 1); }
    void PreviousGroup() { GoToGroup(m_CurrentIndex - 1); }

    void OnDragBegin() { DisableLerping(); }
    void OnDragEnd();

    bool WantsDrag(const Engine::Pointer& pointer) const override { return false; }
    void DragBegan(const Engine::Pointer& pointer) override { OnDragBegin(); }
    void Dragged(const Engine::Pointer& pointer) override {}
    void DragEnded(const Engine::Pointer& pointer) override { OnDragEnd(); }

    void CheckFields() override;
    void FirstFrame() override;
    void EachFrame() override;

private:
    void InitAgain() { Init(0); }
    int GetObjectsCount() const;
    void DisableLerping();

    float m_LerpSpeed = 50.0f;         // how fast it glides: the share of the way that is left, a second
    float m_VelocityForSnap = 1000.0f; // units a second: faster is a flick
    float m_SnapTreshold = 5.0f;       // units: nearer is there
    Engine::Ref<ScrollerItemDetails> m_ScrollItemDetails;
    Engine::Ref<InfinityScrollView> m_InfinityScroller;

    int m_ScrollObjectsCount = 0;
    int m_CurrentIndex = 0;
    bool m_IsRunning = false;
    bool m_IsLerping = false;

    BOOST_DESCRIBE_CLASS(SnapScroller, (Engine::Component, Engine::IHearsDrag),
                         (OnGroupChanged, NextGroup, PreviousGroup), (),
                         (m_LerpSpeed, m_VelocityForSnap, m_SnapTreshold, m_ScrollItemDetails, m_InfinityScroller))
};

}
