#pragma once

#include "Engine/Art/Sprite.h"
#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Colour.h"

namespace Orlamet
{

/// The size that the game's UI is laid out for, and how far it may be stretched.
class CanvasScalerSettings : public Engine::Asset
{
public:
    float RefrenceWidth = 540.0f; // in layout units
    float RefrenceHeight = 960.0f;
    float DefaultZ = 90.0f;
    /// Width by height. What a wider or narrower screen has beyond them stays free.
    float MaximumAspectRatio = 2.3f;
    float MinimumAspectRatio = 1.59f;
    bool BlackBorder = false;                      // covers what stays free
    const Engine::Sprite* BorderPicture = nullptr; // tiled over it
    Engine::Colour BorderTint = Engine::Colour::Black;

    // Pixels at the top and the bottom that belong to others, a banner for instance. Set while the game runs.
    mutable float ShiftYTop = 0.0f;
    mutable float ShiftYBottom = 0.0f;

private:
    BOOST_DESCRIBE_CLASS(CanvasScalerSettings, (Engine::Asset),
                         (RefrenceWidth, RefrenceHeight, DefaultZ, MaximumAspectRatio, MinimumAspectRatio, BlackBorder,
                          BorderPicture, BorderTint),
                         (), ())
};

}
