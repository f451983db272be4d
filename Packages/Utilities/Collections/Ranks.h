#pragma once

#include <algorithm>
#include <ranges>
#include <stdexcept>
#include <string>

#include <glm/vec2.hpp>

namespace Orlamet
{

/// An entry of a table that goes by arena rank.
class IRanked
{
public:
    virtual ~IRanked() = default;
    /// The rank from which the entry applies.
    virtual int GetRank() const = 0;
};

/// The entry that applies at a rank: the last one that begins at it or below, the first one for lower ranks. The table
/// is sorted by rank and holds records or pointers to them. An empty one throws std::invalid_argument, naming the
/// caller.
template <std::ranges::random_access_range Table>
const auto& GetForRank(const Table& entries, int rank, const std::string& caller)
{
    if (std::ranges::empty(entries))
        throw std::invalid_argument("Trying to get rewards for rank where rewards are empty " + caller);
    const auto above = std::ranges::find_if(entries, [rank](const auto& entry) {
        if constexpr (requires { entry.GetRank(); })
            return entry.GetRank() > rank;
        else
            return entry->GetRank() > rank;
    });
    return above == std::ranges::begin(entries) ? *above : *std::prev(above);
}

/// Both ends included.
inline bool InRange(const glm::ivec2& range, int value)
{
    return range.x <= value && value <= range.y;
}

inline bool InRange(const glm::vec2& range, float value)
{
    return range.x <= value && value <= range.y;
}

}
