#pragma once

#include <optional>
#include <vector>

#include "Engine/Random/Random.h"
#include "MapGenerator/Pipeline/Array2D.h"

namespace Generator
{

/// Scatters points evenly over a rectangle, no two closer than a radius (Bridson's method).
class PoissonDiscSampler
{
public:
    PoissonDiscSampler(float width, float height, float radius, int seed);

    /// In the order of their finding. A sampler serves one call.
    std::vector<glm::vec2> Samples();

private:
    static constexpr int k = 30; // candidates around a sample before it retires

    std::optional<glm::vec2> FindAround(const glm::vec2& sample);
    bool IsFarEnough(const glm::vec2& sample) const;
    glm::vec2 AddSample(const glm::vec2& sample);
    glm::ivec2 GridPos(const glm::vec2& sample) const;

    Engine::RandomSource m_Random;
    glm::vec2 m_Size;
    float m_Radius2;
    float m_CellSize;          // so small that a cell holds one sample at most
    Array2D<glm::vec2> m_Grid; // (0, 0) is an empty cell
    std::vector<glm::vec2> m_ActiveSamples;
};

}
