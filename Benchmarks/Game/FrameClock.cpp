/*
 * Times a frame by the program's own work: steady time minus the seconds spent in the graphics
 * driver. Start marks the beginning, the caller then steps the frame, and Draw paints each
 * camera's view into a tiny picture and gives the difference. A global pointer links the newest
 * clock to a hook that runs at the end of every frame.
 */
#include "Benchmarks/Game/FrameClock.h"

#include <chrono>

#include <GLES3/gl3.h>

#include "Benchmarks/DriverTime.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Scenery.h"
#include "Engine/Drawing/Screening.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Time/Deadline.h"
#include "Engine/UI/Canvas.h"

namespace Vardun
{

using namespace Engine;

namespace
{

FrameClock* g_Clock = nullptr;
const FrameStep g_AfterFrame(Frames::Stage::End, [] {
    if (g_Clock && g_Clock->AfterFrame)
        g_Clock->AfterFrame();
});

/// A clock that stands still while the driver works.
double OwnSeconds()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count() - DriverSeconds();
}

}

FrameClock::FrameClock()
{
    Window::Open({});
    Window::Close();                   // the device stays, and frames draw nothing by themselves
    m_Picture = Texture::Target(8, 8); // nobody looks at it
    Sounds::Open();                    // reading them takes time and memory, too
    m_Start = OwnSeconds();
    g_Clock = this;
}

FrameClock::~FrameClock()
{
    // Cleared first, since the static hook outlives the clock and must not call into a dead one.
    g_Clock = nullptr;
    Deadline::Lift();
    Sounds::Close();
}

void FrameClock::Start()
{
    m_Start = OwnSeconds();
    Deadline::Begin();
}

double FrameClock::Draw()
{
    m_Painter.NewFrame();
    for (const Camera* camera : Camera::All())
    {
        Scenery* scenery = camera->SeenScenery();
        if (scenery)
            scenery->Prepare(m_Painter, *camera);
        m_Painter.Begin(m_Picture.get(), ViewOf(camera->Seen()));
        if (scenery)
            scenery->Draw(m_Painter, *camera);
        else
            Screening::DrawWorld(m_Painter, *camera);
        Canvas::DrawAll(m_Painter, *camera);
        m_Painter.End();
    }
    // The device finishes this frame here, so that its work does not run on into the next.
    glFinish();
    return OwnSeconds() - m_Start;
}

}
