#pragma once

#include <boost/describe.hpp>

#include "MapGenerator/Pipeline/Array2D.h"

namespace Generator
{

struct NoiseSettings;

namespace Noise
{

enum class NormalizeMode
{
    Local, // the lowest sample of the map is 0, the highest 1
    Global // by what the layers could add up to, so that neighbouring maps fit together
};
BOOST_DESCRIBE_ENUM(NormalizeMode, Local, Global)

/// Smooth gradient noise of about 0 to 1, with one bump a unit.
float Perlin(float x, float y);

Array2D<float> GenerateNoiseMap(int mapWidth, int mapHeight, const NoiseSettings& settings,
                                const glm::vec2& sampleCentre);

}

/// Layers of noise, each finer and fainter than the one before.
struct NoiseSettings
{
    Noise::NormalizeMode normalizeMode = Noise::NormalizeMode::Local;
    float scale = 50.0f; // world units a unit of noise
    int octaves = 6;
    float persistance = 0.6f;
    float lacunarity = 2.0f;
    int seed = 0;
    glm::vec2 offset{0.0f};

    /// Brings every value into its range.
    void ValidateValues();
};
BOOST_DESCRIBE_STRUCT(NoiseSettings, (), (normalizeMode, scale, octaves, persistance, lacunarity, seed, offset))

}
