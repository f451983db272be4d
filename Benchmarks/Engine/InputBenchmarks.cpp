/*
 * Times the search for what lies under a point, and a whole frame with a resting mouse, both on
 * the crowded canvas that MakeScreen builds. Each run ends with Frames::Reset, so that its screen
 * does not weigh on the next one.
 */
#include <benchmark/benchmark.h>

#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"

using namespace Engine;

namespace
{

// Anchors from 0 to 1 with offsets of zero make the object fill its parent, so the tested point
// lies within each of them.
SceneObject& MakeStretched(SceneObject* parent)
{
    SceneObject& object = MakeObject("Panel", parent);
    UIPlace& place = object.Add<UIPlace>();
    place.SetAnchors({0.0f, 0.0f}, {1.0f, 1.0f});
    place.SetOffsets({0.0f, 0.0f}, {0.0f, 0.0f});
    object.Add<Image>();
    return object;
}

/// A busy screen: 50 panels of 25 pictures, four levels deep, each as large as its parent.
void MakeScreen()
{
    Camera& camera = MakeObject("Camera").Add<Camera>();
    SceneObject& root = MakeObject("Canvas");
    root.Add<UIPlace>().Resize({1920.0f, 1080.0f});
    root.Add<Canvas>().SetCamera(&camera);
    for (int panel = 0; panel < 50; panel++)
    {
        // Two nested panels around 25 pictures, 50 times over, give 50 * 27 = 1,350 objects below
        // the canvas.
        SceneObject& inner = MakeStretched(&MakeStretched(&root));
        for (int i = 0; i < 25; i++)
            MakeStretched(&inner);
    }
}

void HitAPoint(benchmark::State& state)
{
    MakeScreen();
    for (auto _ : state)
        benchmark::DoNotOptimize(Canvas::HitAt({300.0f, 300.0f}));
    Frames::Reset();
}
BENCHMARK(HitAPoint)->Unit(benchmark::kMicrosecond);

/// The mouse rests over the screen, without a window.
void RestingMouse(benchmark::State& state)
{
    MakeScreen();
    // Fed once, before the loop: the timed frames get no new input.
    Input::Feed({.At = {300.0f, 300.0f}});
    for (auto _ : state)
        Frames::Step(1.0 / 60.0);
    Frames::Reset();
}
BENCHMARK(RestingMouse)->Unit(benchmark::kMicrosecond);

}
