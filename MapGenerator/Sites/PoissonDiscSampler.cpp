/*
 * Grows a set of points outwards from one random point. Samples picks an active sample, FindAround
 * tries places near it, and a hit joins both the active list and the grid, while a sample with no
 * room left retires. The grid lets IsFarEnough look at a few cells instead of all the samples.
 */
#include "MapGenerator/Sites/PoissonDiscSampler.h"

#include <cmath>

namespace Generator
{

// The diagonal of a cell equals the radius. With radius 2 a cell is 1.41 wide, and a width of 10
// needs 8 columns. m_CellSize has to be declared before m_Grid, which is sized from it.
PoissonDiscSampler::PoissonDiscSampler(float width, float height, float radius, int seed)
    : m_Random(static_cast<std::uint32_t>(seed)), m_Size(width, height), m_Radius2(radius * radius),
      m_CellSize(radius / 1.4142135f), m_Grid(static_cast<int>(std::ceil(width / m_CellSize)),
                                              static_cast<int>(std::ceil(height / m_CellSize)), glm::vec2(0.0f))
{
}

std::vector<glm::vec2> PoissonDiscSampler::Samples()
{
    const float x = m_Random.Value() * m_Size.x;
    const float y = m_Random.Value() * m_Size.y;
    std::vector<glm::vec2> samples{AddSample({x, y})};
    while (!m_ActiveSamples.empty())
    {
        const auto index = static_cast<std::size_t>(m_Random.Range(0, static_cast<int>(m_ActiveSamples.size())));
        if (const std::optional<glm::vec2> found = FindAround(m_ActiveSamples[index]))
            samples.push_back(AddSample(*found));
        else
        {
            // The last entry fills the gap, which avoids moving the rest. The order decides what
            // later draws pick, so another way of removing gives other points for the same seed.
            m_ActiveSamples[index] = m_ActiveSamples.back();
            m_ActiveSamples.pop_back();
        }
    }
    return samples;
}

std::optional<glm::vec2> PoissonDiscSampler::FindAround(const glm::vec2& sample)
{
    for (int attempt = 0; attempt < k; attempt++)
    {
        const float angle = m_Random.Value() * 6.2831855f;
        // From one to two radii away, spread evenly by area: a draw of 0 gives 1 radius, and 0.5
        // gives 1.58.
        const float distance = std::sqrt(m_Radius2 + m_Random.Value() * 3.0f * m_Radius2);
        const glm::vec2 candidate(sample.x + distance * std::cos(angle), sample.y + distance * std::sin(angle));
        const bool isInside =
            candidate.y >= 0.0f && candidate.y < m_Size.y && candidate.x >= 0.0f && candidate.x < m_Size.x;
        // The bounds come first, because IsFarEnough reads the grid at the candidate's cell.
        if (isInside && IsFarEnough(candidate))
            return candidate;
    }
    return {};
}

bool PoissonDiscSampler::IsFarEnough(const glm::vec2& sample) const
{
    const glm::ivec2 cell = GridPos(sample);
    // Two cells each way are enough: a sample three columns off is at least two whole cells away,
    // or 1.41 radii.
    const int right = std::min(cell.x + 2, m_Grid.Width() - 1);
    const int top = std::min(cell.y + 2, m_Grid.Height() - 1);
    for (int y = std::max(cell.y - 2, 0); y <= top; y++)
        for (int x = std::max(cell.x - 2, 0); x <= right; x++)
        {
            const glm::vec2& other = m_Grid(x, y);
            const bool isTaken = other.x * other.x + other.y * other.y >= 9.99999944e-11f;
            const float across = other.x - sample.x;
            const float along = other.y - sample.y;
            if (isTaken && across * across + along * along < m_Radius2)
                return false;
        }
    return true;
}

glm::vec2 PoissonDiscSampler::AddSample(const glm::vec2& sample)
{
    m_ActiveSamples.push_back(sample);
    m_Grid[GridPos(sample)] = sample;
    return sample;
}

glm::ivec2 PoissonDiscSampler::GridPos(const glm::vec2& sample) const
{
    // The first sample may lie on the far border.
    return {std::min(static_cast<int>(sample.x / m_CellSize), m_Grid.Width() - 1),
            std::min(static_cast<int>(sample.y / m_CellSize), m_Grid.Height() - 1)};
}

}
