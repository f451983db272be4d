/*
 * Turns the display's rate and the wished rate into whole refreshes per frame and the shortest
 * frame lengths in seconds.
 */
#include "Engine/Application/Rhythm.h"

namespace Engine
{

Rhythm::Rhythm(int shown, int wished)
{
    constexpr double Slack = 0.1; // many a display that calls itself 60 shows 59
    constexpr double Early = 0.9;
    constexpr int Usual = 60;
    if (shown <= 0)
        shown = wished > 0 ? wished : Usual;
    // 59 shown and 30 wished give 1.97 + 0.1, cut to 2 refreshes.
    if (wished > 0)
        Refreshes = std::max(1, static_cast<int>(static_cast<double>(shown) / wished + Slack));
    RestingLength = static_cast<double>(Refreshes) / shown;
    if (wished > 0)
        LeastLength = Early * RestingLength;
}

}
