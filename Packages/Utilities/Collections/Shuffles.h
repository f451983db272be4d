#pragma once

#include <algorithm>
#include <functional>
#include <map>
#include <span>
#include <vector>

#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Orlamet
{

/// Puts the elements into a random order.
template <std::ranges::random_access_range List>
void Shuffle(List& list, IRandom* random = nullptr)
{
    for (std::size_t left = std::ranges::size(list); left > 1; left--)
        std::swap(list[RandomIndex(left, random)], list[left - 1]);
}

/// Only the elements from one position to another, both included; positions beyond the ends mean the ends.
template <class T>
void Shuffle(std::vector<T>& list, int from, int to, IRandom* random = nullptr)
{
    from = std::max(from, 0);
    to = std::min(to, static_cast<int>(list.size()) - 1);
    if (from < to)
    {
        std::span<T> part(list.data() + from, static_cast<std::size_t>(to - from + 1));
        Shuffle(part, random);
    }
}

/// A new list, in the order of one random key an element.
template <class T>
std::vector<T> Shuffled(const std::vector<T>& list, IRandom& random)
{
    std::multimap<int, const T*> byKey;
    for (const T& element : list)
        byKey.emplace(random.Next(), &element);
    std::vector<T> shuffled;
    for (const auto& [key, element] : byKey)
        shuffled.push_back(*element);
    return shuffled;
}

/// Sorts the list; elements that are equal by the order stand in a random one.
template <class T, class Before = std::less<>>
void SortAndRandomizeEqual(std::vector<T>& list, Before isBefore = {})
{
    std::ranges::stable_sort(list, isBefore);
    for (auto begin = list.begin(); begin != list.end();)
    {
        const auto end = std::upper_bound(begin, list.end(), *begin, isBefore);
        std::span<T> equal(begin, end);
        Shuffle(equal);
        begin = end;
    }
}

/// A position below `count`, drawn from what nobody can guess.
std::size_t SecretIndex(std::size_t count);

/// Like `Shuffle`, with an order that nobody can guess and no seed repeats.
template <class T>
void ShuffleQuality(std::vector<T>& list)
{
    for (std::size_t left = list.size(); left > 1; left--)
        std::swap(list[SecretIndex(left)], list[left - 1]);
}

}
