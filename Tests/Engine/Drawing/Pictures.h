/*
 * Makes pictures of a single colour, four bytes a pixel in the order R, G, B, A, and puts pictures
 * on the atlas for drawing tests.
 */
#pragma once

#include "Engine/Art/Atlas.h"

namespace Engine
{

inline Pixels OneColour(int width, int height, PackedColour colour)
{
    Pixels pixels{width, height, {}};
    for (int i = 0; i < width * height; i++)
        pixels.Bytes.insert(pixels.Bytes.end(), {colour.R, colour.G, colour.B, colour.A});
    return pixels;
}

inline SpriteFrame OnAtlas(const Pixels& pixels)
{
    const auto room = Atlas::Lend({pixels.Width, pixels.Height});
    Atlas::Fill(room, Atlas::Prepare(pixels));
    return room->Frame;
}

}
