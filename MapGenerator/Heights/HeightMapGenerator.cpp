/*
 * Turns noise into land heights. The settings are checked first, since the loops then divide and
 * index without looking. Each noise sample loses its falloff, is bent by the height curve and
 * scaled, while the lowest and highest results are kept beside the map.
 */
#include "MapGenerator/Heights/HeightMapGenerator.h"

#include <cmath>

#include "Engine/Numbers/Interpolation.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/Reports.h"

ENGINE_TYPE(Generator::NoiseSettings);
ENGINE_TYPE(Generator::HeightMapSettings);

namespace Generator
{

namespace
{

/// Flat in the middle, steep near the border.
float Evaluate(float value)
{
    // Weighs the cube of the value against the cube of what is left: 0 gives 0, 0.5 gives 0.125 /
    // (0.125 + 1.331) ≈ 0.086, and 1 gives 1. From 0 to 1 the two cubes are never both 0, so the
    // division holds.
    const float rest = 2.2f - 2.2f * value;
    const float cube = value * value * value;
    return cube / (cube + rest * rest * rest);
}

void CheckHeightSettings(int width, int height, const HeightMapSettings& settings)
{
    const NoiseSettings& noise = settings.noiseSettings;
    if (noise.scale == 0.0f)
        throw SetupError(settings, "the scale of the noise must not be 0");
    // Global noise divides by the sum of the amplitudes, which is 0 without an octave.
    if (noise.octaves < 1 && noise.normalizeMode == Noise::NormalizeMode::Global)
        throw SetupError(settings, "global noise needs an octave");
    // The falloff is a square with the width as its side, so a larger y would run off it.
    if (settings.useFalloff && height > width)
        throw SetupError(settings, "a map with falloff must not be higher than it is wide");
}

}

HeightMap HeightMapGenerator::GenerateHeightMap(int width, int height, const HeightMapSettings& settings,
                                                const glm::vec2& sampleCentre)
{
    CheckHeightSettings(width, height, settings);
    HeightMap map{Noise::GenerateNoiseMap(width, height, settings.noiseSettings, sampleCentre),
                  std::numeric_limits<float>::max(), std::numeric_limits<float>::lowest()};
    Array2D<float> falloff;
    if (settings.useFalloff)
        falloff = FalloffGenerator::GenerateFalloffMap(width, settings.falloffType, settings.falloffCurve);

    for (int x = 0; x < width; x++)
        for (int y = 0; y < height; y++)
        {
            float& value = map.values(x, y);
            if (settings.useFalloff)
                value -= falloff(x, y);
            // With a sample of 0.5, a curve value of 0.4 and a multiplier of 10 the height is 2.
            value *= settings.heightCurve.At(value) * settings.heightMultiplier;
            map.minValue = std::min(map.minValue, value);
            map.maxValue = std::max(map.maxValue, value);
        }
    return map;
}

Array2D<float> FalloffGenerator::GenerateFalloffMap(int size, HeightMapSettings::FalloffType falloffType,
                                                    const Engine::Curve& falloffCurve)
{
    const auto side = static_cast<float>(size);
    Array2D<float> map(size, size);
    for (int i = 0; i < size; i++)
        for (int j = 0; j < size; j++)
        {
            // Four cells lie at -1, -0.5, 0 and 0.5: the first is on the border, the last a step
            // short of it.
            const float x = static_cast<float>(i) / side * 2.0f - 1.0f;
            const float y = static_cast<float>(j) / side * 2.0f - 1.0f;
            if (falloffType == HeightMapSettings::FalloffType::Circle)
                map(i, j) = falloffCurve.At(Engine::Clamp01(std::sqrt(x * x + y * y)));
            else if (falloffType == HeightMapSettings::FalloffType::Square)
                map(i, j) = Evaluate(std::max(std::abs(x), std::abs(y)));
        }
    return map;
}

}
