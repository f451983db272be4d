#pragma once

#include "MapGenerator/Heights/HeightMap.h"
#include "MapGenerator/Heights/HeightMapSettings.h"

namespace Generator
{

namespace HeightMapGenerator
{

/// Only reads the settings, so several workers may call it at once.
HeightMap GenerateHeightMap(int width, int height, const HeightMapSettings& settings, const glm::vec2& sampleCentre);

}

namespace FalloffGenerator
{

/// What is taken from each sample: nothing in the middle, 1 at the border.
Array2D<float> GenerateFalloffMap(int size, HeightMapSettings::FalloffType falloffType,
                                  const Engine::Curve& falloffCurve);

}

}
