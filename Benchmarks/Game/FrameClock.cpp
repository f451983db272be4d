#include "Benchmarks/Game/FrameClock.h"

#include <ctime>

#include <GLES3/gl3.h>

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Scenery.h"
#include "Engine/Drawing/Screening.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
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

double ThreadSeconds()
{
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

}

FrameClock::FrameClock()
{
    Window::Open({});
    Window::Close();                   // the device stays, and frames draw nothing by themselves
    m_Picture = Texture::Target(8, 8); // nobody looks at it
    g_Clock = this;
}

FrameClock::~FrameClock()
{
    g_Clock = nullptr;
}

void FrameClock::Start()
{
    m_Start = ThreadSeconds();
}

double FrameClock::Draw()
{
    const auto byTheDriver = [this](const auto& work) {
        const double before = ThreadSeconds();
        work();
        glFinish();
        m_Start += ThreadSeconds() - before;
    };
    m_Painter.NewFrame();
    for (const Camera* camera : Camera::All())
    {
        Scenery* scenery = camera->SeenScenery();
        if (scenery)
            byTheDriver([&] { scenery->Prepare(m_Painter, *camera); }); // shaders paint the ground
        m_Painter.Begin(m_Picture.get(), ViewOf(camera->Seen()));
        if (scenery)
            scenery->Draw(m_Painter, *camera);
        else
            Screening::DrawWorld(m_Painter, *camera);
        Canvas::DrawAll(m_Painter, *camera);
        byTheDriver([&] { m_Painter.End(); });
    }
    return ThreadSeconds() - m_Start;
}

}
