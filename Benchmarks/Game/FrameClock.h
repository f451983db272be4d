#pragma once

#include <functional>
#include <memory>

#include "Engine/Drawing/Painter.h"

namespace Vardun
{

/// Draws frames in the window's place, so that our own time can be told from the graphics driver's.
class FrameClock
{
public:
    FrameClock();
    ~FrameClock();

    /// Our time begins to count.
    void Start();
    /// Draws what the cameras see. Gives the seconds since `Start`, without the driver's: it needs a quiet machine.
    double Draw();

    /// Called at the end of every frame for as long as the clock lives, whoever makes the frames.
    std::function<void()> AfterFrame;

private:
    std::shared_ptr<Engine::Texture> m_Picture;
    Engine::Painter m_Painter;
    double m_Start = 0.0;
};

}
