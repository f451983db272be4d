#pragma once

#include "Engine/Animation/Tween.h"
#include "Packages/Scrolling/InfinityBaseItem.h"
#include "Packages/Scrolling/ScrollerItemDetails.h"

namespace Orlamet
{

enum class DetemineLocationType
{
    BaseOnObjectCreate,
    OverrideLocation
};

BOOST_DESCRIBE_ENUM(DetemineLocationType, BaseOnObjectCreate, OverrideLocation)

/// A list of any length, shown by a few rows that move ahead as it scrolls: each is called "item_" and the number of
/// its entry. It stands beside its ScrollerDetails and ScrollerItemDetails, on the object that scrolls.
class InfinityScrollView : public Engine::Component, public Engine::IHearsDrag
{
public:
    /// For each row that is made, before it is first shown.
    Engine::Event<InfinityScrollView&, Engine::SceneObject&> OnScrollItemInstantiated;
    /// After every set-up; the number is 0.
    Engine::Event<InfinityScrollView&, int> OnInitialised;

    ScrollerDetails& Details() const { return *m_ScrollerDetails; }
    ScrollerItemDetails& ScrollItemDetails() const { return *m_ScrollItemDetails; }
    int TotalNumberItem() const { return m_TotalNumberItem; }
    bool IsInitialized() const { return m_IsInit; }

    /// Shows so many entries, and stays where it is scrolled to.
    void Setup(int numberItem);
    void Setup();
    /// Stops its slides where they are.
    void Deinit();

    /// The entry at the start of the view; -1 when there is none.
    int GetCurrentIndex() const;
    /// The row that shows an entry now, if there is one.
    Engine::SceneObject* GetItem(int index) const;
    template <class T>
    T* GetItem(int index) const
    {
        const Engine::SceneObject* item = GetItem(index);
        return item ? item->Get<T>() : nullptr;
    }

    /// Jumps there; an entry that is not in the list is ignored.
    void SetCurrentIndex(int index);
    /// The player cannot scroll beyond this entry; 0 lifts the lock.
    void SetLockedIndex(int index) { m_LockIndex = index; }
    /// Ends the content after this entry, until the next set-up.
    void SetLockIndex(int index) { ScrollItemDetails().SetTotalSize(index + 1); }
    /// Where the content lies when the entry is at the start of the view, were there room enough after it.
    glm::vec2 GetAnchoredPosition(int index, float shift) const;

    /// These end early when the player takes hold of the list; `onCompleted` is called then, too.
    void SlideFrom(int fromIndex, int toIndex, float animationTime);
    void ScrollTo(int toIndex, float animationTime, float shift = 0.0f, Engine::Callback<> onCompleted = {});
    /// Waits for the first set-up if need be.
    void SlideTo(int toIndex, float animationTime, float shift = 0.0f, Engine::Callback<> onCompleted = {});

    /// Brings the rows where the view is. True when one of them had to move.
    bool InternalReload() { return FixFastReload(GetCurrentIndex()); }
    bool FixFastReload(int index) { return ShowFrom(index, false); }
    /// The same, and fills every row anew.
    void ForceReload(int index) { ShowFrom(index, true); }
    /// Fills the row at the start of the view anew.
    void ReloadCurrent();

    bool Caught(const Engine::Pointer& pointer) override { return EndSlide(); }
    bool WantsDrag(const Engine::Pointer& pointer) const override { return false; }
    void Dragged(const Engine::Pointer& pointer) override {}

    void CheckFields() override;
    void Created() override;

protected:
    /// For each row that is made, before anybody hears of it.
    virtual void RowMade(Engine::SceneObject& row) {}
    /// Makes a row show an entry: every use of a row comes this way.
    virtual void Reload(Engine::SceneObject& item, int index);
    virtual void ReloadScrollItem(int index, InfinityBaseItem& item) { item.Reload(*this, index); }

    bool m_SetupOnAwake = true;

private:
    struct Row
    {
        Engine::Ref<Engine::SceneObject> Object;
        int Shows = -1;
    };

    int LiveRows() const { return std::min(std::max(1, m_ItemGenerate), m_TotalNumberItem); }
    bool ShowFrom(int index, bool all);
    void CreateScrollItem(int index);
    void SetupSkipItems();
    void PutInto(int slot, Engine::UIPlace& place) const;
    void OnScrollChange();
    void Bounce();
    void FinishSlide();
    /// Where it is. False when there is none.
    bool EndSlide();

    Engine::Ref<ScrollerDetails> m_ScrollerDetails;
    Engine::Ref<ScrollerItemDetails> m_ScrollItemDetails;
    DetemineLocationType m_LocationType = DetemineLocationType::OverrideLocation;
    float m_OverrideX = 0.0f; // where rows lie across the way
    float m_OverrideY = 0.0f;
    int m_ItemGenerate = 10; // rows: one more than can be seen, at least
    int m_TotalNumberItem = 100;
    int m_LockIndex = 0;

    std::vector<Row> m_ListItem; // an entry's row is the one at its number modulo the live ones
    bool m_IsInit = false;
    int m_Seen = -1; // the entry at the start of the view
    Engine::Tween m_Slide;
    Engine::Callback<> m_OnSlid;
    std::function<void()> m_FirstSlide; // waits for the first set-up
    Engine::Tween m_Bounce;

    BOOST_DESCRIBE_CLASS(InfinityScrollView, (Engine::Component, Engine::IHearsDrag), (), (),
                         (m_ScrollerDetails, m_ScrollItemDetails, m_LocationType, m_OverrideX, m_OverrideY,
                          m_ItemGenerate, m_TotalNumberItem, m_LockIndex, m_SetupOnAwake))
};

}
