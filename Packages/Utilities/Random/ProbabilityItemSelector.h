#pragma once

#include <vector>

namespace Orlamet
{

/// Something that can be chosen, with its share of 1.
template <class T>
struct ProbabilityItem
{
    T Value;
    double Probability = 0.0;
};

class ProbabilityItemSelector
{
public:
    /// Chooses one of the items with the game's own chance. Throws std::invalid_argument when the probabilities do not
    /// add up to 1, give or take a hundredth.
    template <class T>
    static const ProbabilityItem<T>& Select(const std::vector<ProbabilityItem<T>>& items)
    {
        std::vector<double> probabilities;
        probabilities.reserve(items.size());
        for (const ProbabilityItem<T>& item : items)
            probabilities.push_back(item.Probability);
        return items[SelectIndex(probabilities)];
    }

private:
    static std::size_t SelectIndex(const std::vector<double>& probabilities);
};

}
