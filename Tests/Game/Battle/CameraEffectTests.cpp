/*
 * Shakes the camera in front of a white picture that fills a small window, and reads the pixels to
 * see that the picture turns and then lies level again.
 */
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Effects/CameraEffectService.h"

#include <gtest/gtest.h>

using namespace Vardun;

TEST(CameraEffectTest, ShakesThePictureAndComesToRest)
{
    using namespace Engine;
    Window::Open({.Width = 320, .Height = 180});
    auto& camera = MakeObject("Camera").Add<Camera>();
    // Half of the window's 180 pixels, so that the canvas covers the view exactly.
    camera.SetHalfHeight(90.0f);
    SceneObject& canvas = MakeObject("Canvas");
    canvas.Add<UIPlace>().Resize({320.0f, 180.0f});
    canvas.Add<Canvas>().SetCamera(&camera);
    canvas.Add<Image>();
    auto& effects = MakeObject("Effects").Add<CameraEffectService>();
    effects.SetCamera(&camera);

    // The white picture fills the window exactly, so a turn shows black corners.
    const auto isFilled = [] { return Window::ReadPixels().Bytes[0] == 255; };
    Frames::Step(0.01);
    EXPECT_TRUE(isFilled());
    effects.Shake(2.0f);
    bool wasTurned = false;
    for (int i = 0; i < 20; i++)
    {
        Frames::Step(0.01);
        // One turned frame among the 20 is enough.
        wasTurned |= !isFilled();
    }
    EXPECT_TRUE(wasTurned);
    // One long step takes the shake to 0.4 seconds in all, when it must have ended.
    Frames::Step(0.2);
    EXPECT_TRUE(isFilled());
    Frames::Reset();
    Window::Close();
}
