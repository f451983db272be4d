#pragma once

#include "Engine/Numbers/OrderedTable.h"

namespace Engine
{

/// A set that is walked in the order in which its members first came.
template <class T, class Hash = std::hash<T>>
class OrderedSet : public OrderedTable<T, T, std::identity, Hash>
{
public:
    using OrderedTable<T, T, std::identity, Hash>::OrderedTable;
};

}
