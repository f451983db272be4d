#pragma once

#include <algorithm>
#include <ranges>
#include <vector>

#include "Engine/Random/Random.h"
#include "Packages/Utilities/Random/IRandom.h"

namespace Orlamet
{

// Every element is as likely as the others. Without a random source the game's own chance decides. Where there is
// nothing to pick, the answer is an empty value (a null pointer, 0) and nothing is drawn.

/// A position in a list of so many elements, at least one.
inline std::size_t RandomIndex(std::size_t count, IRandom* random = nullptr)
{
    const int end = static_cast<int>(count);
    return static_cast<std::size_t>(random ? random->Range(0, end) : Engine::Random::Shared().Range(0, end));
}

template <std::ranges::random_access_range List>
std::ranges::range_value_t<List> SelectRandom(const List& list, IRandom* random = nullptr)
{
    if (std::ranges::empty(list))
        return {};
    return std::ranges::begin(list)[static_cast<std::ptrdiff_t>(RandomIndex(std::ranges::size(list), random))];
}

/// So many different elements in the order of their drawing; all of them when the list has no more.
template <class T>
std::vector<T> SelectRandom(const std::vector<T>& list, int number, IRandom* random = nullptr)
{
    std::vector<T> selected;
    std::vector<bool> isDrawn(list.size());
    while (static_cast<int>(selected.size()) < number && selected.size() < list.size())
    {
        const std::size_t index = RandomIndex(list.size(), random);
        if (isDrawn[index])
            continue;
        isDrawn[index] = true;
        selected.push_back(list[index]);
    }
    return selected;
}

/// Takes the element out of the list. Of equal ones the first goes.
template <class T>
T PickRandom(std::vector<T>& list, IRandom* random = nullptr)
{
    T picked = SelectRandom(list, random);
    if (!list.empty())
        list.erase(std::ranges::find(list, picked));
    return picked;
}

/// Takes so many elements out of the list, or all it has.
template <class T>
std::vector<T> PickRandom(std::vector<T>& list, int number, IRandom* random = nullptr)
{
    std::vector<T> picked;
    while (static_cast<int>(picked.size()) < number && !list.empty())
        picked.push_back(PickRandom(list, random));
    return picked;
}

/// So many picks, each from the whole list.
template <class T>
std::vector<T> RandomFromListRepeat(const std::vector<T>& list, int number, IRandom* random = nullptr)
{
    std::vector<T> selected;
    for (int i = 0; i < number && !list.empty(); i++)
        selected.push_back(SelectRandom(list, random));
    return selected;
}

}
