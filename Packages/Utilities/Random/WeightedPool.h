#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include <boost/describe/class.hpp>

#include "Packages/Utilities/Random/IRandom.h"

namespace Orlamet
{

template <class T>
struct WeightedItem
{
    T Item{};
    int Weight = 0;

    BOOST_DESCRIBE_CLASS(WeightedItem, (), (Item, Weight), (), ())
};

/// Draws items by their weights; the empty value of T when none has any. The list and the random source must outlive
/// it, and the list is never changed.
template <class T>
class IWeightedPool
{
public:
    using Items = std::vector<WeightedItem<T>>;

    virtual ~IWeightedPool() = default;
    virtual T Get() = 0;

protected:
    static int TotalOf(const Items& items)
    {
        int total = 0;
        for (const WeightedItem<T>& item : items)
            total += item.Weight;
        return total;
    }

    /// The place of the drawn item; past the end when there is none.
    static std::size_t Draw(const Items& items, IRandom& random)
    {
        int rest = random.Range(0, TotalOf(items));
        std::size_t place = 0;
        while (place < items.size() && (rest -= items[place].Weight) >= 0)
            place++;
        return place;
    }
};

/// Every draw is on its own.
template <class T>
class WeightedPoolWithReplacement final : public IWeightedPool<T>
{
public:
    WeightedPoolWithReplacement(IRandom& random, const std::vector<WeightedItem<T>>& items)
        : m_Random(random), m_Items(items)
    {
    }

    T Get() override
    {
        const std::size_t place = this->Draw(m_Items, m_Random);
        return place < m_Items.size() ? m_Items[place].Item : T{};
    }

private:
    IRandom& m_Random;
    const std::vector<WeightedItem<T>>& m_Items;
};

/// A bag that holds each item as often as its weight says, and is filled again when it is empty.
template <class T>
class WeightedPoolWithoutReplacement final : public IWeightedPool<T>
{
public:
    WeightedPoolWithoutReplacement(IRandom& random, const std::vector<WeightedItem<T>>& items)
        : m_Random(random), m_Items(items), m_PoolItems(InitPool())
    {
    }

    T Get() override
    {
        if (this->TotalOf(m_PoolItems) < 1)
            m_PoolItems = InitPool();
        const std::size_t place = this->Draw(m_PoolItems, m_Random);
        if (place == m_PoolItems.size())
            return T{};
        m_PoolItems[place].Weight--;
        return m_PoolItems[place].Item;
    }

private:
    std::vector<WeightedItem<T>> InitPool() const { return m_Items; }

    IRandom& m_Random;
    const std::vector<WeightedItem<T>>& m_Items;
    std::vector<WeightedItem<T>> m_PoolItems;
};

template <class T>
std::unique_ptr<IWeightedPool<T>> MakeWeightedPool(IRandom& random, const std::vector<WeightedItem<T>>& items,
                                                   bool isWithoutReplacement)
{
    if (isWithoutReplacement)
        return std::make_unique<WeightedPoolWithoutReplacement<T>>(random, items);
    return std::make_unique<WeightedPoolWithReplacement<T>>(random, items);
}

}
