#pragma once

#include <algorithm>
#include <functional>
#include <ranges>
#include <unordered_set>
#include <vector>

namespace Orlamet
{

template <std::ranges::input_range List, class T>
bool Contains(const List& list, const T& item)
{
    return std::ranges::find(list, item) != std::ranges::end(list);
}

/// Position of the first element for which the condition holds, -1 when there is none.
template <std::ranges::forward_range List, class Condition>
int IndexOf(const List& list, Condition holds)
{
    const auto found = std::ranges::find_if(list, holds);
    return found == std::ranges::end(list) ? -1 : static_cast<int>(std::ranges::distance(list.begin(), found));
}

/// The first element of each key, in order.
template <class T, class KeyOf>
std::vector<T> DistinctBy(const std::vector<T>& list, KeyOf keyOf)
{
    std::unordered_set<std::remove_cvref_t<std::invoke_result_t<KeyOf, const T&>>> seen;
    std::vector<T> distinct;
    std::ranges::copy_if(list, std::back_inserter(distinct),
                         [&](const T& item) { return seen.insert(std::invoke(keyOf, item)).second; });
    return distinct;
}

/// So many elements, going round the list as often as it takes.
template <class T>
std::vector<T> ListRepeat(const std::vector<T>& list, int number)
{
    std::vector<T> repeated;
    for (int i = 0; i < number && !list.empty(); i++)
        repeated.push_back(list[static_cast<std::size_t>(i) % list.size()]);
    return repeated;
}

/// Appends it unless it is there.
template <class T>
std::vector<T>& AddUnique(std::vector<T>& list, const std::type_identity_t<T>& value)
{
    if (std::ranges::find(list, value) == list.end())
        list.push_back(value);
    return list;
}

/// Appends it. Of those with its key only the last two stay.
template <class T, class KeyOf>
void KeepLastTwo(std::vector<T>& list, std::type_identity_t<T> item, KeyOf keyOf)
{
    const auto isAlike = [&](const T& other) { return std::invoke(keyOf, other) == std::invoke(keyOf, item); };
    if (std::ranges::count_if(list, isAlike) > 1)
        list.erase(std::ranges::find_if(list, isAlike));
    list.push_back(std::move(item));
}

}
