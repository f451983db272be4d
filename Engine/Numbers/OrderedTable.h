#pragma once

#include <cstddef>
#include <functional>
#include <initializer_list>
#include <list>
#include <type_traits>
#include <unordered_set>
#include <utility>

namespace Engine
{

/// What OrderedMap and OrderedSet have in common: entries in the order of their first coming, found by key without a
/// search. Entries never move, and only erasing one ends references and iterators to it.
template <class Entry, class Key, class KeyOf, class Hash>
class OrderedTable
{
    using List = std::list<Entry>;

public:
    using key_type = Key;
    using value_type = Entry;
    using size_type = std::size_t;
    using const_iterator = typename List::const_iterator;
    using iterator = std::conditional_t<std::is_same_v<Entry, Key>, const_iterator, typename List::iterator>;

    OrderedTable() = default;
    OrderedTable(std::initializer_list<Entry> entries)
    {
        for (const Entry& entry : entries)
            insert(entry);
    }
    OrderedTable(const OrderedTable& other) : m_Entries(other.m_Entries) { FillIndex(); }
    OrderedTable(OrderedTable&& other) noexcept { swap(other); }
    OrderedTable& operator=(OrderedTable other) noexcept
    {
        swap(other);
        return *this;
    }

    iterator begin() { return m_Entries.begin(); }
    iterator end() { return m_Entries.end(); }
    const_iterator begin() const { return m_Entries.begin(); }
    const_iterator end() const { return m_Entries.end(); }

    bool empty() const { return m_Entries.empty(); }
    size_type size() const { return m_Entries.size(); }

    iterator find(const Key& key)
    {
        const auto found = m_Index.find(key);
        return found == m_Index.end() ? m_Entries.end() : *found;
    }
    const_iterator find(const Key& key) const { return const_cast<OrderedTable*>(this)->find(key); }
    bool contains(const Key& key) const { return m_Index.contains(key); }

    /// Changes nothing when the key is there already.
    std::pair<iterator, bool> insert(Entry entry)
    {
        if (const iterator found = find(KeyOf()(entry)); found != end())
            return {found, false};
        return {Append(std::move(entry)), true};
    }

    iterator erase(const_iterator place)
    {
        m_Index.erase(m_Index.find(KeyOf()(*place)));
        return m_Entries.erase(place);
    }
    size_type erase(const Key& key)
    {
        const iterator found = find(key);
        if (found == end())
            return 0;
        erase(found);
        return 1;
    }

    void clear()
    {
        m_Index.clear();
        m_Entries.clear();
    }

    void swap(OrderedTable& other) noexcept
    {
        m_Entries.swap(other.m_Entries);
        m_Index.swap(other.m_Index);
    }

    bool operator==(const OrderedTable& other) const { return m_Entries == other.m_Entries; }

protected:
    template <class... Args>
    iterator Append(Args&&... args)
    {
        const iterator place = m_Entries.emplace(m_Entries.end(), std::forward<Args>(args)...);
        m_Index.insert(place);
        return place;
    }

private:
    struct IndexHash
    {
        using is_transparent = void;
        std::size_t operator()(const Key& key) const { return Hash()(key); }
        std::size_t operator()(iterator place) const { return Hash()(KeyOf()(*place)); }
    };
    struct IndexEqual
    {
        using is_transparent = void;
        bool operator()(iterator left, iterator right) const { return KeyOf()(*left) == KeyOf()(*right); }
        bool operator()(const Key& key, iterator place) const { return key == KeyOf()(*place); }
        bool operator()(iterator place, const Key& key) const { return key == KeyOf()(*place); }
    };

    void FillIndex()
    {
        m_Index.reserve(m_Entries.size());
        for (iterator place = m_Entries.begin(); place != m_Entries.end(); ++place)
            m_Index.insert(place);
    }

    List m_Entries;
    std::unordered_set<iterator, IndexHash, IndexEqual> m_Index;
};

}
