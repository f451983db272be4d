#pragma once

#include "Engine/Drawing/Texture.h"

namespace Engine
{

/// The pages that pictures and letters share: the layers of one array texture, so that a draw call can use them all.
class Atlas
{
public:
    static constexpr int PageSize = 2048;

    struct Place
    {
        int Page = 0;
        glm::ivec2 Low{0}; // pixels from the lower left of the page
        glm::ivec2 Size{0};
    };

    /// Finds room, leaves a clear margin around, uploads. The largest side is 1024; larger pictures get a texture of
    /// their own.
    static Place Add(const Pixels& pixels);
    static void Replace(const Place& place, const Pixels& pixels);

    /// The array texture for the painter; pages may be added at any time.
    static unsigned Handle();
    static int Pages();
    static void Clear();
};

}
