#pragma once

#include <vector>

#include "Packages/Scrolling/ScrollerDetails.h"

namespace Orlamet
{

/// An extra row between the entries of a list. It is never used for anything else.
struct ScrollerItemSkip
{
    int Index = 0; // of the entry before which it stands
    Engine::Ref<Engine::SceneObject> Object;

    BOOST_DESCRIBE_CLASS(ScrollerItemSkip, (), (Index, Object), (), ())
};

/// What the entries of a long list or a pager look like, and where each of them lies. Everything here counts in slots:
/// the places of entries and extra rows, one after the other.
class ScrollerItemDetails : public Engine::Component
{
public:
    Engine::Ref<Engine::SceneObject> ItemReference; // the template of an entry
    bool UseCustomSize = false;                     // else the size is that of the template
    float ItemSize = 0.0f;                          // along the scroll axis
    float ExtraContentLenght = 0.0f;
    std::vector<ScrollerItemSkip> CustomSkipItems; // in order

    int SkipItems() const { return static_cast<int>(CustomSkipItems.size()); }
    const ScrollerDetails& Scroller() const { return *m_ScrollerDetails; }

    void SetSize(const Engine::UIPlace& rectItem);

    /// Makes the content as long as so many entries and the extra rows.
    void SetTotalSize(int numberOfItems);
    /// Holds an entry at the edge of the content where the first one is.
    void SetupObjectAnchors(Engine::UIPlace& item) const;

    int GetLocaltionWithSkip(int index) const;
    /// The entry in a slot; that before it for an extra row.
    int GetIndexRejectSkip(int slot) const;
    /// From the content's edge to that of the slot, as a local coordinate.
    float PositionOfSlot(int slot) const { return Scroller().Direction() * ItemSize * static_cast<float>(slot); }

    /// The slot at the start of the view, of so many. -1 when there are none.
    int GetAnchorBasedIndex(int totalSlots, bool round) const;
    /// The anchored position of the content that brings an entry, or the extra row before it, to the start of the view;
    /// `shift` adds so many entries' lengths, at most one. With `skipItemsAnchors` the index is a slot and `totalItems`
    /// counts them all.
    glm::vec2 CalculateAnchorPosition(int index, int totalItems, float shift = 0.0f,
                                      bool skipItemsAnchors = false) const;

    void CheckFields() override;

private:
    Engine::Ref<ScrollerDetails> m_ScrollerDetails;

    BOOST_DESCRIBE_CLASS(ScrollerItemDetails, (Engine::Component),
                         (ItemReference, UseCustomSize, ItemSize, ExtraContentLenght, CustomSkipItems), (),
                         (m_ScrollerDetails))
};

}
