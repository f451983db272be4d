/*
 * Scatters sites over a square map in one of four patterns and stores their Voronoi diagram in the
 * pipeline's data. Generate checks the spacing, lets GetPoints pick the pattern, and hands the
 * points to Voronoi with the plot and the relaxation count. The random patterns depend on the
 * setup's seed, the grids only on size and spacing.
 */
#include "MapGenerator/Sites/VoronoiMapModule.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Sites/PoissonDiscSampler.h"
#include "MapGenerator/Sites/Voronoi.h"

ENGINE_TYPE(Generator::VoronoiMapModule);

namespace Generator
{

Engine::Task<> VoronoiMapModule::Generate(MapModulesData& data) const
{
    // GetPoints divides by the spacing and GridPoints steps by it: zero would divide by zero, and
    // a negative step would never reach the end of the loop.
    if (pointSpacing < 1)
        throw SetupError(*this, "pointSpacing must be at least 1");
    const Rect plot{glm::vec2(0.0f), glm::vec2(static_cast<float>(data.GenerationSetup->CheckedSize()))};
    data.Voronoi = std::make_shared<Voronoi>(GetPoints(data), plot, relaxationIterations);
    co_await Engine::NextFrame();
}

std::vector<glm::vec2> VoronoiMapModule::GetPoints(const MapModulesData& data) const
{
    const int seed = data.GenerationSetup->Seed;
    const int size = data.GenerationSetup->MapSize;
    const auto side = static_cast<float>(size);
    switch (pointGeneration)
    {
    case PointGeneration::Random:
        // Whole division: size 10 and spacing 3 ask for 3 * 3 = 9 points.
        return VoronoiGenerator::GetVector2Points(seed, (size / pointSpacing) * (size / pointSpacing), size);
    case PointGeneration::PoissonDisc:
        return PoissonDiscSampler(side, side, static_cast<float>(pointSpacing), seed).Samples();
    case PointGeneration::OffsetGrid:
        return GridPoints(size, static_cast<float>(pointSpacing) / 2.0f);
    case PointGeneration::Grid:
        return GridPoints(size, 0.0f);
    }
    return {};
}

std::vector<glm::vec2> VoronoiMapModule::GridPoints(int size, float shift) const
{
    std::vector<glm::vec2> points;
    for (int x = pointSpacing; x < size; x += pointSpacing)
        for (int y = pointSpacing; y < size; y += pointSpacing)
        {
            // With size 10, spacing 3 and shift 1.5, y runs over 3, 6, 9; the quotients 1 and 3
            // are odd, so the first column gets x = 1.5, 3, 1.5.
            const bool isShifted = y / pointSpacing % 2 == 1;
            points.emplace_back(static_cast<float>(x) - (isShifted ? shift : 0.0f), y);
        }
    return points;
}

std::vector<glm::vec2> VoronoiGenerator::GetVector2Points(int seed, int number, int max)
{
    Engine::RandomSource random(static_cast<std::uint32_t>(seed));
    std::vector<glm::vec2> points;
    for (int i = 0; i < number; i++)
    {
        // x is drawn before y from the one seeded source; swapping them would change the points
        // that a seed gives.
        const int x = random.Range(0, max);
        const int y = random.Range(0, max);
        points.emplace_back(x, y);
    }
    return points;
}

}
