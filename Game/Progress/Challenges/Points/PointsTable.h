#pragma once

#include <map>
#include <stdexcept>

#include "Engine/Numbers/Saturation.h"

namespace Vardun
{

/// What things are worth to a challenge. What is not listed is worth nothing.
template <class TKey>
class PointsTable
{
public:
    /// Throws std::invalid_argument for a key that is listed already.
    void Add(const TKey& key, int points)
    {
        if (!m_Points.emplace(key, points).second)
            throw std::invalid_argument("A table of challenge points lists the same thing twice");
    }

    bool Has(const TKey& key) const { return m_Points.contains(key); }
    int Count() const { return static_cast<int>(m_Points.size()); }

    int PointsFor(const TKey& key, int times = 1) const
    {
        const auto found = m_Points.find(key);
        return found == m_Points.end() ? 0 : Engine::Saturated(std::int64_t{found->second} * times);
    }

private:
    std::map<TKey, int> m_Points;
};

}
