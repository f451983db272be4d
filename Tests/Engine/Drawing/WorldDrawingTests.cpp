/*
 * Checks where sprites, labels and bolts lie in the world and what a camera makes of them. Places
 * are tested on the corners a drawable gives, without a window. What depends on the camera or the
 * drawing order is drawn into a texture of 100 by 100 pixels and read back from there.
 */
#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Bolt.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/SpriteView.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Drawing/WorldLabel.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/Scenes.h"

using namespace Engine;

namespace
{

class WorldDrawingTests : public testing::Test
{
protected:
    ~WorldDrawingTests() override { Frames::Reset(); }

    /// White, 20 units wide.
    static SpriteView& MakeDisc()
    {
        const Sprite* disc = Sprite::Load("fx/disc");
        SpriteView& view = MakeObject("Disc").Add<SpriteView>();
        view.SetPicture(disc);
        // Scaling by 20 / width makes the disc 20 units wide whatever the size of its picture.
        view.Owner().GetPlace().SetLocalScale(20.0f / disc->Size().x);
        return view;
    }

    /// What a drawable covers of the world; an empty area at the origin for nothing.
    static Area Covered(Drawable& drawable)
    {
        const auto& corners = drawable.Corners(1.0f, 1.0f);
        Area area{glm::vec2(0.0f), glm::vec2(0.0f)};
        // Starts from a real corner; starting from the origin would count that as covered too.
        if (!corners.empty())
            area = {corners[0].Position, corners[0].Position};
        for (const Vertex& corner : corners)
            area = {glm::min(area.Low, corner.Position), glm::max(area.High, corner.Position)};
        return area;
    }
};

TEST_F(WorldDrawingTests, ASpriteStandsWithItsPivotAtItsPlace)
{
    SceneObject& object = MakeObject("Token");
    SpriteView& view = object.Add<SpriteView>();
    EXPECT_TRUE(view.Corners(1.0f, 1.0f).empty());
    const Sprite* token = Sprite::Load("tokens/token-castle");
    view.SetPicture(token);
    object.GetPlace().SetPosition({100.0f, 50.0f, 0.0f});
    object.GetPlace().SetLocalScale(0.5f);
    const Area area = Covered(view);
    // The picture is 200 by 232, so at half scale it covers 100 by 116, from (50, -8) to (150,
    // 108).
    EXPECT_EQ(area.High - area.Low, token->Size() * 0.5f);
    EXPECT_EQ((area.High + area.Low) * 0.5f, glm::vec2(100.0f, 50.0f));
}

TEST_F(WorldDrawingTests, ALabelIsSetAboutItsPlace)
{
    WorldLabel& label = MakeObject("Label").Add<WorldLabel>();
    EXPECT_TRUE(label.Corners(1.0f, 1.0f).empty());
    label.SetText("128");
    const Area area = Covered(label);
    EXPECT_GT(area.High.x, 10.0f);
    // The sum of both edges is twice the middle, so the middle may be up to 2 units off.
    EXPECT_NEAR(area.Low.x + area.High.x, 0.0f, 4.0f);
    // Holds only if the lower edge is below 0 and less than twice as far from it as the upper one:
    // -6 and 10 pass with 4 < 10, but 0 and 10 do not.
    EXPECT_LT(std::abs(area.Low.y + area.High.y), area.High.y);
}

TEST_F(WorldDrawingTests, ATurnedCameraTurnsThePicture)
{
    Window::Open({.Width = 100, .Height = 100});
    Camera& camera = MakeObject("Camera").Add<Camera>();
    const auto target = Texture::Target(100, 100);
    camera.SetTarget(target);
    // Half of 100 pixels for 50 units makes one unit one pixel, with the origin at (50, 50).
    camera.SetHalfHeight(50.0f);
    camera.Owner().GetPlace().SetLocalTurn(90.0f);
    MakeDisc().Owner().GetPlace().SetPosition({30.0f, 0.0f, 0.0f});
    camera.DrawOnce();
    const Pixels shown = target->ReadPixels();
    // The disc is white, so its red byte alone tells whether it is there.
    const auto red = [&](int x, int y) { return shown.Bytes.at(static_cast<std::size_t>(4 * (y * shown.Width + x))); };
    EXPECT_GT(red(50, 20), 200); // what lay right is now below
    // Without the turn the disc would be here, at 50 + 30.
    EXPECT_EQ(red(80, 50), 0);
    Window::Close();
}

TEST_F(WorldDrawingTests, TheHierarchyDecidesBetweenEquals)
{
    Window::Open({.Width = 100, .Height = 100});
    Camera& camera = MakeObject("Camera").Add<Camera>();
    const auto target = Texture::Target(100, 100);
    camera.SetTarget(target);
    camera.SetHalfHeight(50.0f);
    // The discs share one place, so only the drawing order decides which colour is seen in the
    // middle.
    const auto addDisc = [](const Colour& colour) -> SceneObject& {
        SpriteView& disc = MakeDisc();
        disc.SetTint(colour);
        return disc.Owner();
    };
    const auto isRed = [&] {
        // Drawn anew for each question, as the texture keeps the last picture.
        camera.DrawOnce();
        const Pixels shown = target->ReadPixels();
        return shown.Bytes.at(static_cast<std::size_t>(4 * (50 * shown.Width + 50))) > 200;
    };
    SceneObject& red = addDisc({1.0f, 0.0f, 0.0f});
    SceneObject& green = addDisc({0.0f, 1.0f, 0.0f});
    // Green was made later and therefore lies on top.
    EXPECT_FALSE(isRed());
    red.ToFront();
    EXPECT_TRUE(isRed());
    Scenes::SurviveScenes(green); // first among the survivors, whose scene comes last
    EXPECT_FALSE(isRed());
    Window::Close();
}

TEST_F(WorldDrawingTests, ABoltFollowsWhatItConnects)
{
    Bolt& bolt = MakeObject("Bolt").Add<Bolt>();
    SceneObject& from = MakeObject("From");
    SceneObject& to = MakeObject("To");
    bolt.Strike(from, to, {0.0f, 20.0f});
    // Moved after the strike, so the bolt has to look up the place of its end when time goes on.
    to.GetPlace().SetPosition({300.0f, 0.0f, 0.0f});
    Frames::Step(0.02);
    EXPECT_GT(Covered(bolt).High.x, 300.0f);
    // A copy, because the corners change with later steps. Index 64 needs a bolt of more than 64
    // corners, as [] does not check.
    const glm::vec2 middle = bolt.Corners(1.0f, 1.0f)[64].Position;
    to.GetPlace().SetPosition({500.0f, 0.0f, 0.0f});
    Frames::Step(0.2);
    EXPECT_GT(Covered(bolt).High.x, 500.0f);
    EXPECT_NE(bolt.Corners(1.0f, 1.0f)[64].Position, middle);
    // The bolt must notice that its end is gone and show nothing; it is given two steps for that.
    Destroy(&to);
    Frames::Step(0.02);
    Frames::Step(0.02);
    EXPECT_TRUE(bolt.Corners(1.0f, 1.0f).empty());
}

}
