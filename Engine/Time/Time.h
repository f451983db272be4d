#pragma once

#include <cstdint>

namespace Engine
{

/// The clocks of the game. The frame loop moves them; tests move them by hand.
class Time
{
public:
    /// 0 freezes the game.
    static float Scale();
    static void SetScale(float scale);

    /// Scaled seconds since the start.
    static double Game();
    /// Seconds since the start, time in the background included.
    static double Real();

    /// Length of this frame, scaled and not. Time in the background is in neither, or every tween would be over on
    /// return.
    static float FrameGame();
    static float FrameReal();
    /// FrameGame without its jitter.
    static float FrameSmooth();
    static std::int64_t Frame();

    /// 30, 60, or -1 for the device's own.
    static int TargetRate();
    static void SetTargetRate(int framesPerSecond);

private:
    friend class Frames;

    /// Begins a frame. `away` is real time that no frame saw.
    static void Advance(double seconds, double away = 0.0);
    static void Reset();
};

}
