#pragma once

#include <algorithm>

namespace Vardun
{

/// For a saved count of cards: nobody collects more, and the sums of a battle have room for so many.
constexpr int BelievableCopies(int saved)
{
    return std::clamp(saved, 0, 999'999);
}

}
