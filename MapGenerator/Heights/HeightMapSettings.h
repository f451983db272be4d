#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Curve.h"
#include "MapGenerator/Heights/Noise.h"

namespace Generator
{

/// How noise becomes land: a sample v, less the falloff, has the height v × heightCurve(v) × heightMultiplier.
class HeightMapSettings : public Engine::Asset
{
public:
    enum class FalloffType
    {
        Square,
        Circle
    };
    BOOST_DESCRIBE_NESTED_ENUM(FalloffType, Square, Circle)

    NoiseSettings noiseSettings;
    bool useFalloff = false; // presses the land down towards the border
    float heightMultiplier = 0.0f;
    Engine::Curve heightCurve;
    Engine::Curve falloffCurve; // of the circle, from the middle to the border
    FalloffType falloffType = FalloffType::Square;

    float minHeight() const { return heightMultiplier * heightCurve.At(0.0f); }
    float maxHeight() const { return heightMultiplier * heightCurve.At(1.0f); }

    BOOST_DESCRIBE_CLASS(HeightMapSettings, (Engine::Asset),
                         (noiseSettings, useFalloff, heightMultiplier, heightCurve, falloffCurve, falloffType), (), ())
};

}
