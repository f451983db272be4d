#pragma once

#include "Engine/Drawing/Texture.h"

namespace Engine
{

/// The pages that pictures and letters share: the layers of one array texture, so that a draw call can use them all.
/// Works without a device, too: what is new waits until the painter asks for the pages, and then only the device has
/// it.
class Atlas
{
public:
    static constexpr int PageSize = 2048;
    /// Pictures with a longer side get a texture of their own.
    static constexpr int LargestSide = 1024;

    struct Place
    {
        int Page = 0;
        glm::ivec2 Low{0}; // pixels from the lower left of the page
        glm::ivec2 Size{0};
    };

    /// Finds room for a picture that is no larger than `LargestSide`. Its edge is repeated around it, so that nothing
    /// else shines in when it is drawn smooth.
    static Place Add(const Pixels& pixels);
    /// The new picture has the size of the old one.
    static void Replace(const Place& place, const Pixels& pixels);

    /// Takes everything out, when the window has a new size for instance. `Version` grows: whoever keeps places, or
    /// corners made from them, makes them anew.
    static void Clear();
    static unsigned Version();
    /// Empties it when much has gathered that is no longer seen. What is, is read again, so call it behind a curtain.
    static void Tidy();

    /// The array texture for the painter, with all that was added so far. Leaves it bound.
    static unsigned Handle();
    static int Pages();
    /// A copy of a page, to look at. It needs the device.
    static Pixels Read(int page);
};

}
