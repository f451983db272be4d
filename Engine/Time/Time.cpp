/*
 * Keeps the game's clocks in one shared record, which a single step per frame moves and the
 * getters read. Between two steps the times stand still, so code within a frame sees the same
 * ones.
 */
#include "Engine/Time/Time.h"

namespace Engine
{

namespace
{

struct Clocks
{
    float Scale = 1.0f;
    double Game = 0.0;
    double Real = 0.0;
    float FrameGame = 0.0f;
    float FrameReal = 0.0f;
    float FrameSmooth = 0.0f;
    std::int64_t Frame = 0;
    int TargetRate = 60;
};

Clocks g_Clocks;

}

float Time::Scale()
{
    return g_Clocks.Scale;
}

void Time::SetScale(float scale)
{
    // A negative scale becomes 0, so game time can stop but not be scaled backwards.
    g_Clocks.Scale = std::max(0.0f, scale);
}

double Time::Game()
{
    return g_Clocks.Game;
}

double Time::Real()
{
    return g_Clocks.Real;
}

float Time::FrameGame()
{
    return g_Clocks.FrameGame;
}

float Time::FrameReal()
{
    return g_Clocks.FrameReal;
}

float Time::FrameSmooth()
{
    return g_Clocks.FrameSmooth;
}

std::int64_t Time::Frame()
{
    return g_Clocks.Frame;
}

int Time::TargetRate()
{
    return g_Clocks.TargetRate;
}

void Time::SetTargetRate(int framesPerSecond)
{
    g_Clocks.TargetRate = framesPerSecond;
}

void Time::Advance(double seconds, double away)
{
    Clocks& clocks = g_Clocks;
    clocks.Frame++;
    // With 0.016 seconds and 60 away, Real grows by 60.016 while FrameReal is 0.016.
    clocks.Real += seconds + away;
    clocks.FrameReal = static_cast<float>(seconds);
    clocks.FrameGame = static_cast<float>(seconds) * clocks.Scale;
    clocks.Game += clocks.FrameGame;
    // Moves a fifth of the way: from 0.010 towards 0.020 gives 0.012. At zero there is nothing to
    // blend with.
    clocks.FrameSmooth =
        clocks.FrameSmooth > 0.0f ? std::lerp(clocks.FrameSmooth, clocks.FrameGame, 0.2f) : clocks.FrameGame;
}

void Time::Reset()
{
    // The frame number goes on: whoever compares frames across a restart must not meet an old number again.
    const std::int64_t frame = g_Clocks.Frame;
    // Scale and target rate return to 1 and 60 as well.
    g_Clocks = Clocks();
    g_Clocks.Frame = frame;
}

}
