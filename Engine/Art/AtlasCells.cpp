/*
 * Finds and marks rectangles with bit operations on whole rows, where bit x stands for column x.
 */
#include "Engine/Art/AtlasCells.h"

namespace Engine
{

std::optional<glm::ivec2> AtlasCells::FindFree(const glm::ivec2& size) const
{
    std::array<Row, Across> starts; // the cells of each row from which enough are free
    for (int y = 0; y < Across; y++)
    {
        Row free = ~m_Taken[y];
        // Leaves the bits from which size.x free cells follow, doubling the known run: for 5 it
        // grows 1, 2, 4, 5.
        for (int known = 1; known < size.x && free != 0; known *= 2)
            free &= free >> std::min(known, size.x - known);
        starts[y] = free;

        const int bottom = y - size.y + 1;
        if (bottom < 0)
            continue;
        for (int below = y - 1; below >= bottom && free != 0; below--)
            free &= starts[below];
        if (free != 0)
            return glm::ivec2(__builtin_ctzg(free), bottom);
    }
    return {};
}

void AtlasCells::Set(const glm::ivec2& low, const glm::ivec2& size, bool isTaken)
{
    // Width must be 1 to 128: a width of 0 would shift by all 128 bits, which is undefined.
    const Row run = ~Row() >> (Across - size.x) << low.x;
    for (int y = low.y; y < low.y + size.y; y++)
        m_Taken[y] = isTaken ? m_Taken[y] | run : m_Taken[y] & ~run;
}

}
