/*
 * Checks how a layout made for 1920 by 1080 is fitted into windows of other shapes. The fixture
 * opens a window and builds a red background with a green layout rectangle over it. Each test then
 * resizes the window, steps frames and reads single pixels just inside and just outside an
 * expected edge. The fixture and the scaler share one settings asset, so a test changes the
 * scaling by writing to that asset before the frames or the refresh that apply it.
 */
#include "Engine/Content/Content.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Platform/Local/DesktopDevice.h"
#include "Engine/Platform/Platform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Packages/Utilities/Canvas/CanvasScalerCustom.h"
#include "Packages/Utilities/Canvas/ScaleConstantRatio.h"
#include "Packages/Utilities/Canvas/ScaleImageFullscreen.h"
#include "Packages/Utilities/Canvas/ScreenSizeHelper.h"

#include <gtest/gtest.h>

using namespace Engine;
using namespace Orlamet;

namespace
{

constexpr Colour Red{1.0f, 0.0f, 0.0f};
constexpr Colour Green{0.0f, 1.0f, 0.0f};

/// A green canvas on a red background that fills the window.
class CanvasScalerTest : public testing::Test
{
protected:
    void SetUp() override
    {
        Window::Open({});
        m_Settings = Content::MakeAsset<CanvasScalerSettings>("Scaling");
        m_Settings->RefrenceWidth = 1920.0f;
        m_Settings->RefrenceHeight = 1080.0f;
        auto& camera = MakeObject("Camera").Add<Camera>();
        SceneObject& root = MakeObject("Canvas");
        root.Add<UIPlace>();
        root.Add<Canvas>().SetCamera(&camera);
        root.Add<CanvasScalerCustom>().Settings = m_Settings;
        // The scaler has to exist by now, because AddPicture finds the parent through
        // CanvasScalerCustom::Instance. The background comes before the layout and is covered
        // wherever the layout lies.
        AddPicture("Background", Red).Add<ScaleImageFullscreen>();
        static_cast<UIPlace&>(AddPicture("Layout", Green).GetPlace()).Resize({1920.0f, 1080.0f});
    }
    void TearDown() override
    {
        Frames::Reset();
        Window::Close();
    }

    static SceneObject& AddPicture(const char* name, const Colour& colour)
    {
        SceneObject& object = MakeObject(name, &CanvasScalerCustom::Instance->Owner());
        object.Add<UIPlace>();
        object.Add<Image>().SetTint(colour);
        return object;
    }

    static void ShowIn(int width, int height)
    {
        Window::Resize(width, height);
        Frames::Step(0.1);
        Frames::Step(0.1);
    }

    /// The first letter of the colour at a pixel from the lower left.
    static char ColourAt(int x, int y)
    {
        const Pixels pixels = Window::ReadPixels();
        // Rows follow each other with four bytes to a pixel: in a window 2400 wide, pixel (3, 1)
        // starts at byte (2400 + 3) * 4 = 9612.
        const auto* pixel = &pixels.Bytes[static_cast<std::size_t>(y * pixels.Width + x) * 4];
        // Red is tested first. Whatever has neither red nor green above 200 counts as 'b', which
        // is how black borders are told from the pictures.
        return pixel[0] > 200 ? 'r' : pixel[1] > 200 ? 'g' : 'b';
    }

    CanvasScalerSettings* m_Settings = nullptr;
};

}

TEST_F(CanvasScalerTest, FillsWindowsOfUsualShapes)
{
    SceneObject& portrait = AddPicture("Portrait", Red);
    portrait.Add<ScaleConstantRatio>();
    ShowIn(2400, 1080);
    // 2400 / 1920 is 1.25 and 1080 / 1080 is 1, so the layout is stretched unevenly to reach both
    // corners.
    EXPECT_EQ(GetCanvasScale(), glm::vec2(1.25f, 1.0f));
    EXPECT_EQ(ColourAt(0, 0), 'g');
    EXPECT_EQ(ColourAt(2399, 1079), 'g');
    // The middle of the window is x = 1200, so this pair of pixels puts the right edge of the
    // portrait at 1250. If it were stretched by 1.25 like the layout, it would reach further and
    // the second pixel would be red.
    EXPECT_EQ(ColourAt(1249, 540), 'r');
    EXPECT_EQ(ColourAt(1251, 540), 'g') << "the portrait is as wide as high";
    EXPECT_EQ(Canvas::HitAt({2390.0f, 10.0f})->Owner().Name, "Layout");
    Destroy(&CanvasScalerCustom::Instance->Owner());
    Frames::Step(0.1);
    EXPECT_EQ(GetCanvasScale(), glm::vec2(1.25f, 1.0f)) << "what was laid out for it stays as it is";
}

TEST_F(CanvasScalerTest, LeavesMarginsInWindowsOfExtremeShapes)
{
    m_Settings->BlackBorder = true;
    ShowIn(2048, 1536);
    // The layout becomes 1080 * 1.1926 = 1288 pixels high. The remaining 1536 - 1288 = 248 are
    // split into two margins of 124, with edges at 124 and 1412.
    EXPECT_NEAR(GetCanvasScale().y, 1.1926f, 0.0001f);
    EXPECT_EQ(ColourAt(0, 123), 'b');
    EXPECT_EQ(ColourAt(0, 125), 'g');
    EXPECT_EQ(ColourAt(2047, 1410), 'g');
    EXPECT_EQ(ColourAt(2047, 1413), 'b');

    ShowIn(2400, 1000);
    // A layout 2300 wide leaves 50 pixels on each side of 2400, so its edges are at 50 and 2350.
    EXPECT_NEAR(GetCanvasScale().x, 2300.0f / 1920.0f, 0.0001f);
    EXPECT_EQ(ColourAt(49, 500), 'b');
    EXPECT_EQ(ColourAt(51, 999), 'g');
    EXPECT_EQ(ColourAt(2351, 0), 'b');

    m_Settings->BlackBorder = false;
    // The window keeps its size here, so the changed setting is applied by hand.
    CanvasScalerCustom::Instance->Refresh();
    Frames::Step(0.1);
    EXPECT_EQ(ColourAt(49, 500), 'r') << "the background fills the window";
    // The two are Background and Layout, so no border object stays behind under the canvas.
    EXPECT_EQ(CanvasScalerCustom::Instance->Owner().Children().Count(), 2);
}

TEST_F(CanvasScalerTest, MakesRoomForABanner)
{
    m_Settings->ShiftYBottom = 150.0f;
    ShowIn(2400, 1080);
    // The layout keeps the upper 1080 - 150 = 930 pixels. Their centre is at 615, which is 75
    // above the window's centre at 540, so the shift is half the banner.
    EXPECT_EQ(CanvasScalerCustom::Instance->Shift(), glm::vec2(0.0f, 75.0f));
    EXPECT_EQ(ColourAt(1200, 149), 'r');
    EXPECT_EQ(ColourAt(1200, 151), 'g');
    EXPECT_EQ(ColourAt(1200, 1079), 'g');
}

TEST_F(CanvasScalerTest, KeepsClearOfANotch)
{
    struct Notched final : DesktopDevice
    {
        // A corner and a size: the area runs from (100, 20) to (2400, 1080), so only the left and
        // bottom edges are cut off.
        Area SafeArea() const override { return {{100, 20}, {2300, 1060}}; }
    };
    Platform::Current().Device = std::make_shared<Notched>();
    CanvasScalerCustom::Instance->UseScreenSafeArea = true;
    ShowIn(2400, 1080);
    // The device is shared state, so it is put back before the checks. No frame is stepped after
    // this, and the pixels still show the layout made for the notch.
    Platform::Reset();
    EXPECT_EQ(ColourAt(99, 500), 'r');
    EXPECT_EQ(ColourAt(101, 21), 'g');
    EXPECT_EQ(ColourAt(2399, 1079), 'g');
    EXPECT_EQ(ColourAt(2399, 19), 'r');
}
