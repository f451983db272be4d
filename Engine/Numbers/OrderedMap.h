#pragma once

#include <stdexcept>

#include "Engine/Numbers/OrderedTable.h"

namespace Engine
{

namespace Detail
{
struct FirstOfPair
{
    template <class Pair>
    const auto& operator()(const Pair& pair) const
    {
        return pair.first;
    }
};
}

/// A map that is walked in the order in which its keys first came.
template <class Key, class Value, class Hash = std::hash<Key>>
class OrderedMap : public OrderedTable<std::pair<const Key, Value>, Key, Detail::FirstOfPair, Hash>
{
    using Base = OrderedTable<std::pair<const Key, Value>, Key, Detail::FirstOfPair, Hash>;

public:
    using mapped_type = Value;
    using Base::Base;

    Value& operator[](const Key& key)
    {
        const auto found = this->find(key);
        return (found != this->end() ? found : this->Append(key, Value()))->second;
    }

    /// Throws std::out_of_range when the key is missing.
    Value& at(const Key& key)
    {
        const auto found = this->find(key);
        if (found == this->end())
            throw std::out_of_range("The map has no such key");
        return found->second;
    }
    const Value& at(const Key& key) const { return const_cast<OrderedMap*>(this)->at(key); }
};

}
