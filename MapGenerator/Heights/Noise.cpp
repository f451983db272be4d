/*
 * Builds maps of layered gradient noise. The seed fixes a random offset for each octave, the
 * octaves are summed sample by sample, and the sum is then brought into range, either by its own
 * extremes or by the amplitudes alone.
 */
#include "MapGenerator/Heights/Noise.h"

#include <cmath>

#include "Engine/Numbers/Interpolation.h"
#include "Engine/Numbers/Rounding.h"
#include "Engine/Random/Random.h"

namespace Generator
{

namespace
{

/// How far the plane through a corner of the lattice has risen at an offset from it. Its slope is one of eight.
float RiseAt(std::uint32_t column, std::uint32_t row, float x, float y)
{
    constexpr float slant = 0.70710678f;
    static constexpr float slopes[8][2] = {{1, 0},  {slant, slant},   {0, 1},  {-slant, slant},
                                           {-1, 0}, {-slant, -slant}, {0, -1}, {slant, -slant}};
    // Unsigned products wrap, so a corner gets the same hash each time; its top three bits then
    // pick a slope from 0 to 7.
    std::uint32_t hash = column * 0x9E3779B1u ^ row * 0x85EBCA77u;
    hash = (hash ^ hash >> 15) * 0xC2B2AE3Du;
    hash = (hash ^ hash >> 13) * 0x27D4EB2Fu;
    const float* slope = slopes[hash >> 29];
    return slope[0] * x + slope[1] * y;
}

float Blend(float from, float to, float t)
{
    // The weight is 0, 0.5 and 1 for t = 0, 0.5 and 1 and flat at both ends, so that neighbouring
    // cells join without a crease.
    return from + (to - from) * (t * t * t * (t * (t * 6.0f - 15.0f) + 10.0f));
}

struct Octave
{
    glm::vec2 Offset;
    float Amplitude;
    float Frequency;
};

std::vector<Octave> OctavesOf(const NoiseSettings& settings, const glm::vec2& sampleCentre)
{
    Engine::RandomSource random(static_cast<std::uint32_t>(settings.seed));
    std::vector<Octave> octaves;
    float amplitude = 1.0f;
    float frequency = 1.0f;
    for (int i = 0; i < settings.octaves; i++)
    {
        const auto x = static_cast<float>(random.Range(-100000, 100000));
        const auto y = static_cast<float>(random.Range(-100000, 100000));
        const glm::vec2 offset(settings.offset.x + x + sampleCentre.x, y - settings.offset.y - sampleCentre.y);
        octaves.push_back({offset, amplitude, frequency});
        amplitude *= settings.persistance;
        frequency *= settings.lacunarity;
    }
    return octaves;
}

void NormalizeLocally(Array2D<float>& map)
{
    if (map.begin() == map.end())
        return;
    const auto [lowest, highest] = std::ranges::minmax(map);
    for (float& value : map)
        value = Engine::InverseLerp(lowest, highest, value);
}

void NormalizeGlobally(Array2D<float>& map, const std::vector<Octave>& octaves)
{
    // Nothing here depends on the samples. Amplitudes of 1, 0.6 and 0.36 add up to 1.96, so a sum
    // of 0 becomes 1 / (1.96 / 0.9) ≈ 0.46; high sums may pass 1.
    float maxPossibleHeight = 0.0f;
    for (const Octave& octave : octaves)
        maxPossibleHeight += octave.Amplitude;
    for (float& value : map)
        value = std::clamp((value + 1.0f) / (maxPossibleHeight / 0.9f), 0.0f, 2147483648.0f);
}

}

float Noise::Perlin(float x, float y)
{
    const float left = std::floor(x);
    const float bottom = std::floor(y);
    // Left of zero the cast wraps: column -1 becomes 4294967295 and the corner after it 0, so
    // cells still share their corners.
    const auto column = static_cast<std::uint32_t>(Engine::Truncate(left));
    const auto row = static_cast<std::uint32_t>(Engine::Truncate(bottom));
    x -= left;
    y -= bottom;
    const float lower = Blend(RiseAt(column, row, x, y), RiseAt(column + 1, row, x - 1.0f, y), x);
    const float upper = Blend(RiseAt(column, row + 1, x, y - 1.0f), RiseAt(column + 1, row + 1, x - 1.0f, y - 1.0f), x);
    // In the middle of a cell whose slopes all point inward each corner rises 0.7071; times 0.7071
    // that is 0.5, so the result tops out at 1.
    return 0.5f + Blend(lower, upper, y) * 0.70710678f;
}

Array2D<float> Noise::GenerateNoiseMap(int mapWidth, int mapHeight, const NoiseSettings& settings,
                                       const glm::vec2& sampleCentre)
{
    const std::vector<Octave> octaves = OctavesOf(settings, sampleCentre);
    const glm::vec2 half = glm::vec2(mapWidth, mapHeight) / 2.0f;
    Array2D<float> map(mapWidth, mapHeight);
    for (const Octave& octave : octaves)
        for (int x = 0; x < mapWidth; x++)
            for (int y = 0; y < mapHeight; y++)
            {
                // The offset is added before the scaling, so it counts in samples: a centre 10
                // further along x gives the same noise 10 columns earlier.
                const float sampleX = (static_cast<float>(x) - half.x + octave.Offset.x) / settings.scale;
                const float sampleY = (static_cast<float>(y) - half.y + octave.Offset.y) / settings.scale;
                const float noise = Perlin(sampleX * octave.Frequency, sampleY * octave.Frequency);
                map(x, y) += (noise * 2.0f - 1.0f) * octave.Amplitude;
            }

    if (settings.normalizeMode == NormalizeMode::Local)
        NormalizeLocally(map);
    else
        NormalizeGlobally(map, octaves);
    return map;
}

void NoiseSettings::ValidateValues()
{
    // A scale of 0 or less becomes 0.01, and later octaves can then grow neither stronger nor
    // coarser.
    scale = std::max(scale, 0.01f);
    octaves = std::max(octaves, 1);
    persistance = Engine::Clamp01(persistance);
    lacunarity = std::max(lacunarity, 1.0f);
}

}
