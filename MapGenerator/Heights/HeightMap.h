/*
 * Keeps a grid of heights together with its lowest and highest value.
 */
#pragma once

#include "MapGenerator/Pipeline/Array2D.h"

namespace Generator
{

struct HeightMap
{
    Array2D<float> values;
    float minValue = 0.0f;
    float maxValue = 0.0f;
};

}
