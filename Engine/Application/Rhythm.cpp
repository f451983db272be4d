#include "Engine/Application/Rhythm.h"

namespace Engine
{

Rhythm::Rhythm(int shown, int wished)
{
    constexpr double Slack = 0.1; // many a display that calls itself 60 shows 59
    constexpr double Early = 0.9;
    if (wished <= 0)
        return;
    if (shown <= 0)
        shown = wished;
    Refreshes = std::max(1, static_cast<int>(static_cast<double>(shown) / wished + Slack));
    LeastLength = Early * Refreshes / shown;
}

}
