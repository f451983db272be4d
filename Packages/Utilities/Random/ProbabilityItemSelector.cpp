#include "Packages/Utilities/Random/ProbabilityItemSelector.h"

#include <numeric>

#include "Engine/Numbers/Rounding.h"
#include "Engine/Random/Random.h"

namespace Orlamet
{

std::size_t ProbabilityItemSelector::SelectIndex(const std::vector<double>& probabilities)
{
    const double sum = std::accumulate(probabilities.begin(), probabilities.end(), 0.0);
    // In whole hundredths and 32 bits: 0.99 and 1.01 are still good.
    const float rounded = static_cast<float>(Engine::RoundEven(sum, 2));
    if (static_cast<double>(std::abs(rounded - 1.0f)) > 0.01)
        throw std::invalid_argument("Sum of Probabilities isn`t 1");

    Engine::RandomSource& random = Engine::Random::Shared();
    const double drawn = random.Value();
    double passed = 0.0;
    for (std::size_t i = 0; i < probabilities.size(); i++)
    {
        if (drawn - passed <= probabilities[i])
            return i;
        passed += probabilities[i];
    }
    // The sum fell short of what was drawn: then everything is equally likely.
    std::vector<float> keys(probabilities.size());
    std::ranges::generate(keys, [&] { return random.Value(); });
    return static_cast<std::size_t>(std::ranges::min_element(keys) - keys.begin());
}

}
