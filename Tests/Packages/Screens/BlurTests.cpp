/*
 * Draws real frames into a small window and reads pixels back to check the blurred stills that lie
 * behind screens. The fixture maps one canvas unit to one pixel, so the expected brightness
 * follows from the layout. Rendering a still is a task that the tests finish by stepping two
 * frames; the still is then looked up by the type of its screen. It stays the same until it is
 * cleaned up for that type.
 */
#include "Packages/Screens/Blur/KawaseBackgroundBlur.h"

#include <gtest/gtest.h>

#include "Engine/Content/Content.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/UI/Canvas.h"
#include "Packages/Screens/Blur/KawaseBlur.h"
#include "Packages/Screens/ScreenWidget.h"
#include "Packages/Utilities/Canvas/CanvasScalerCustom.h"

using namespace Engine;
using namespace Orlamet;

namespace
{

/// A window of 64 x 32 pixels whose right half is white.
class BlurTest : public testing::Test
{
protected:
    void SetUp() override
    {
        Window::Open({.Width = 64, .Height = 32});
        SceneObject& camera = MakeObject("Camera");
        // Half a height of 16 makes the view 32 units high, which matches the 32 pixels of the
        // window.
        camera.Add<Camera>().SetHalfHeight(16.0f);
        Blur = &camera.Add<KawaseBlur>();
        Root = &MakeObject("Canvas");
        Root->Add<UIPlace>().Resize({64.0f, 32.0f});
        Root->Add<Canvas>().SetCamera(camera.Get<Camera>());
        SceneObject& white = MakeObject("White", Root.Get());
        UIPlace& place = white.Add<UIPlace>();
        place.Resize({32.0f, 32.0f});
        // The image is 32 wide and its centre lies 16 right of the middle, so it covers columns 32
        // to 63.
        place.SetAnchoredPosition({16.0f, 0.0f});
        white.Add<Image>();
    }
    void TearDown() override
    {
        Frames::Reset();
        Window::Close();
    }

    static int Brightness(const Texture& still, int x)
    {
        // Takes the first of the four bytes of pixel x in row 16. One channel is enough, since the
        // scene is black and white.
        const Pixels pixels = still.ReadPixels();
        return pixels.Bytes[static_cast<std::size_t>(4 * (16 * pixels.Width + x))];
    }

    Ref<KawaseBlur> Blur;
    Ref<SceneObject> Root;
};

}

TEST_F(BlurTest, TakesASoftStillOfOneFrame)
{
    const Type& screen = TypeOf<ScreenWidget>();
    const Task<> rendered = Blur->RenderBlur(screen, Colour());
    Frames::Step(0.02);
    Frames::Step(0.02);
    EXPECT_TRUE(rendered.IsDone());
    const auto still = Blur->StillOf(screen);
    ASSERT_NE(still, nullptr);
    // Columns 8 and 56 are 24 pixels away from the edge, out of reach of the blur.
    EXPECT_EQ(Brightness(*still, 8), 0);
    EXPECT_EQ(Brightness(*still, 56), 255);
    // The edge runs between columns 31 and 32. An even blur takes from one side what it gives to
    // the other, so the two sum to about 255.
    EXPECT_NEAR(Brightness(*still, 31) + Brightness(*still, 32), 255, 4);
    EXPECT_GT(Brightness(*still, 31), 0) << "the edge is soft";

    Root->SetActive(false);
    Frames::Step(0.02);
    EXPECT_EQ(Brightness(*Blur->StillOf(screen), 56), 255) << "later frames leave it alone";
}

TEST_F(BlurTest, KeepsTheStillWhileTheScreenIsOpen)
{
    SceneObject& popup = MakeObject("Popup", Root.Get());
    popup.Add<UIPlace>().Resize({64.0f, 32.0f});
    // This child exists before Init, so finding the background at index 0 proves that it was put
    // in front of it in the list, and thus is drawn behind it.
    MakeObject("Frame", &popup).Add<UIPlace>();
    auto& background = popup.Add<KawaseBackgroundBlur>();
    background.Init();
    const SceneObject& picture = *popup.Children()[0];
    EXPECT_EQ(picture.Name, "~DynamicBackground");
    EXPECT_EQ(static_cast<UIPlace&>(picture.GetPlace()).Size(), glm::vec2(64.0f, 32.0f));

    const Type& screen = TypeOf<KawaseBackgroundBlur>();
    const auto open = [&] {
        const Task<> rendered = background.RenderBackground(screen);
        Frames::Step(0.02);
        Frames::Step(0.02);
        EXPECT_TRUE(rendered.IsDone());
        return Blur->StillOf(screen);
    };
    const auto first = open();
    EXPECT_TRUE(picture.Get<Image>()->IsOn());
    // Opening again without a clean-up must reuse the still, or the screen would end up in its own
    // background.
    EXPECT_EQ(open(), first);
    background.CleanUp(screen);
    EXPECT_FALSE(picture.Get<Image>()->IsOn());
    EXPECT_EQ(Blur->StillOf(screen), nullptr);
    EXPECT_NE(open(), first);
}

TEST_F(BlurTest, TheStillStaysBehindTheGameInAWindowOfAnotherShape)
{
    CanvasScalerSettings& settings = *Content::MakeAsset<CanvasScalerSettings>("Scaling");
    settings.RefrenceWidth = 64.0f;
    settings.RefrenceHeight = 32.0f;
    // The window of 64 x 32 has exactly this ratio; the later 64 x 64 falls below it.
    settings.MinimumAspectRatio = 2.0f;
    Root->Add<CanvasScalerCustom>().Settings = &settings;
    SceneObject& white = *Root->Children()[0];
    static_cast<UIPlace&>(white.GetPlace()).Resize({64.0f, 8.0f});
    // The strip is 8 high and centred 12 above the middle, so it covers rows 24 to 31 of the first
    // window.
    static_cast<UIPlace&>(white.GetPlace()).SetAnchoredPosition({0.0f, 12.0f});
    SceneObject& popup = MakeObject("Popup", Root.Get());
    popup.Add<UIPlace>().Resize({64.0f, 32.0f});
    auto& background = popup.Add<KawaseBackgroundBlur>();
    background.Init();
    const Task<> rendered = background.RenderBackground(TypeOf<KawaseBackgroundBlur>());
    Frames::Step(0.02);
    Frames::Step(0.02);
    // With the strip itself hidden, white in the window can come from the still alone.
    white.SetActive(false);

    const auto brightnessAt = [](int y) {
        Frames::Step(0.02);
        const Pixels pixels = Window::ReadPixels();
        return pixels.Bytes[static_cast<std::size_t>(4 * (y * pixels.Width + 32))];
    };
    EXPECT_EQ(brightnessAt(28), 255);
    Window::Resize(64, 64);
    Frames::Step(0.02);
    // The layout stays 64 x 32 around the new middle at row 32, so the strip covers rows 40 to 47:
    // 44 is inside and 36 is not. Stretched over the whole window, it would cover rows 48 to 63
    // and leave 44 dark.
    EXPECT_EQ(brightnessAt(44), 255);
    EXPECT_EQ(brightnessAt(36), 0);
}
