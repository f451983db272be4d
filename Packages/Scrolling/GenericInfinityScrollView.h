/*
 * Puts typed data behind the scrolling list. The list keeps its own vector of items and gives the
 * base class only their number; the base decides which row shows which entry and calls back here,
 * where the row is cast to P and handed its item.
 */
#pragma once

#include "Engine/Debug/Logger.h"
#include "Engine/Types/Type.h"
#include "Packages/Scrolling/InfinityScrollView.h"

namespace Orlamet
{

/// A long list of data: T is a piece of it, P the row that shows one, a DynamicInfinityScrollItem<T>:
///     class OpponentList : public GenericInfinityScrollView<Opponent, OpponentRow>
template <class T, class P>
class GenericInfinityScrollView : public InfinityScrollView
{
public:
    // Keeps `Created` from setting up rows before there is data for them.
    GenericInfinityScrollView() { m_SetupOnAwake = false; }

    using InfinityScrollView::Setup;
    void Setup(std::vector<T> items)
    {
        // The items must be in place first: the base fills its rows during `Setup` and reads them
        // from here.
        m_ScrollSourceItems = std::move(items);
        Setup(static_cast<int>(m_ScrollSourceItems.size()));
    }
    const std::vector<T>& ScrollSourceItems() const { return m_ScrollSourceItems; }

    void CheckFields() override
    {
        InfinityScrollView::CheckFields();
        ScrollItemDetails().CheckFields();
        if (ScrollItemDetails().ItemReference && !ScrollItemDetails().ItemReference->template Get<P>())
            throw std::invalid_argument("Infinity scroller setup " + Owner().Name +
                                        " is wrong, please setup correct prefab as reference with script " +
                                        std::string(Engine::TypeOf<P>().Name()) + " as component");
        // Set once more because this is a described field, and a stored value may have replaced
        // the constructor's.
        m_SetupOnAwake = false;
    }

protected:
    /// Once for each row that is made.
    virtual void OnPrefabInstantiated(P& row) {}
    virtual void ReloadItemData(int index, P& row)
    {
        // The number of entries can exceed the items when `Setup(int)` is called directly; such
        // rows keep what they showed.
        if (index < static_cast<int>(m_ScrollSourceItems.size()))
            row.ReloadData(m_ScrollSourceItems[index]);
    }

    void RowMade(Engine::SceneObject& object) override
    {
        if (P* row = object.Get<P>())
            OnPrefabInstantiated(*row);
        else
            Engine::Logger::For("InfinityScrollView").Error("Infinity scroller setup ", Owner().Name, " is wrong");
    }
    void ReloadScrollItem(int index, InfinityBaseItem& item) override
    {
        // The base call comes first, so the row already knows its index when its data arrives.
        InfinityScrollView::ReloadScrollItem(index, item);
        if (auto* row = dynamic_cast<P*>(&item))
            ReloadItemData(index, *row);
    }

private:
    std::vector<T> m_ScrollSourceItems;

    BOOST_DESCRIBE_CLASS(GenericInfinityScrollView, (InfinityScrollView), (), (), ())
};

}
