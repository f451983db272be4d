#pragma once

#include "Engine/Drawing/Texture.h"

namespace Orlamet
{

/// A box blur on the processor, for small pictures. Its cost does not depend on the radius; the result is opaque.
class LinearBlur
{
public:
    static Engine::Pixels Blur(Engine::Pixels image, int radius, int iterations);
    /// Beyond the edges the nearest pixel counts.
    static Engine::Pixels OneDimensialBlur(const Engine::Pixels& image, int radius, bool horizontal);
};

}
