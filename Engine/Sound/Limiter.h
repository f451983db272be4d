#pragma once

#include <span>

namespace Engine
{

/// Keeps a mix of many sounds from clipping: what would be too loud turns everything down for a moment.
class Limiter
{
public:
    /// Samples of both sides in turn; 1 is the loudest that a device can play.
    void Apply(std::span<float> samples);

private:
    float m_Peak = 0.0f;
};

}
