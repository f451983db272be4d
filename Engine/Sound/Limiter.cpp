/*
 * Follows the loudest recent sample in `m_Peak`, which sinks slowly and lasts from one call to the
 * next. Both sides get the same factor, so the balance stays: a peak of 1.94 halves them.
 */
#include "Engine/Sound/Limiter.h"

namespace Engine
{

void Limiter::Apply(std::span<float> samples)
{
    constexpr float Ceiling = 0.97f;
    constexpr float Release = 0.9998f; // a sample; half the way back takes 40 ms
    for (std::size_t i = 0; i + 1 < samples.size(); i += 2)
    {
        m_Peak = std::max({m_Peak * Release, std::abs(samples[i]), std::abs(samples[i + 1])});
        if (m_Peak > Ceiling)
        {
            samples[i] *= Ceiling / m_Peak;
            samples[i + 1] *= Ceiling / m_Peak;
        }
    }
}

}
