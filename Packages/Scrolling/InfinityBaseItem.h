#pragma once

#include <climits>

#include "Engine/Objects/SceneObject.h"

namespace Orlamet
{

class InfinityScrollView;

/// A row of a long list. It stands for one entry after another: `Reload` tells it which.
class InfinityBaseItem : public Engine::Component
{
public:
    /// The entry it showed last; INT_MIN before the first.
    int Index() const { return m_Index; }
    void SetIndex(int index) { m_Index = index; }

    virtual void Reload(InfinityScrollView& infinity, int index) { m_Index = index; }

private:
    int m_Index = INT_MIN;

    BOOST_DESCRIBE_CLASS(InfinityBaseItem, (Engine::Component), (), (), ())
};

/// A row that shows a piece of data; see GenericInfinityScrollView.
template <class T>
class DynamicInfinityScrollItem : public InfinityBaseItem
{
public:
    virtual void ReloadData(const T& item) = 0;

private:
    BOOST_DESCRIBE_CLASS(DynamicInfinityScrollItem, (InfinityBaseItem), (), (), ())
};

/// Things that a designer has placed below its object, to be shown by the rows of a list.
template <class T>
class ScrolerObjectSetup : public Engine::Component
{
public:
    /// None where there is none.
    T* GetObject(int index)
    {
        SetupObjects();
        return index >= 0 && index < static_cast<int>(m_SetupObjects.size()) ? m_SetupObjects[index].Get() : nullptr;
    }

    /// Finds them on the first use unless they are named.
    virtual void SetupObjects()
    {
        if (m_SetupObjects.empty())
            for (T* found : Owner().template GetAllBelow<T>())
                m_SetupObjects.push_back(found);
    }

private:
    std::vector<Engine::Ref<T>> m_SetupObjects;

    BOOST_DESCRIBE_CLASS(ScrolerObjectSetup, (Engine::Component), (), (), (m_SetupObjects))
};

/// A row that finds by itself what it shows: what a designer has placed, unless a class overrides `GetItem`.
template <class T>
class InfinityBaseItemGeneric : public InfinityBaseItem
{
public:
    void Reload(InfinityScrollView& infinity, int index) override
    {
        InfinityBaseItem::Reload(infinity, index);
        SetUpItem(GetItem(index));
    }

    virtual void SetUpItem(T* item) { m_Item = item; }
    virtual T* GetItem(int index)
    {
        if constexpr (std::is_polymorphic_v<T>)
            return m_ScrolerObjectSetup ? m_ScrolerObjectSetup->GetObject(index) : nullptr;
        else
            return nullptr;
    }

protected:
    T* m_Item = nullptr;

private:
    Engine::Ref<ScrolerObjectSetup<T>> m_ScrolerObjectSetup;

    BOOST_DESCRIBE_CLASS(InfinityBaseItemGeneric, (InfinityBaseItem), (), (), (m_ScrolerObjectSetup))
};

}
