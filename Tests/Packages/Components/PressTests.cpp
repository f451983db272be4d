/*
 * Simulates a pointer on a canvas and checks what the components under it make of a press. One
 * test watches the sprite of an extra image on a button; the other collects the detector's events
 * into a string, so that both their kind and their order are compared.
 */
#include "Engine/Art/Sprite.h"
#include "Engine/Physics2D/Collider.h"
#include "Packages/Components/MultiImageButton.h"
#include "Packages/Components/SaveMouseDown.h"
#include "Tests/Engine/CanvasTest.h"
#include "Tests/Engine/Fields.h"

using namespace Engine;
using namespace Orlamet;

namespace
{

using PressedComponents = CanvasTest;

}

TEST_F(PressedComponents, AButtonSwapsItsOtherPicturesWhileItIsHeld)
{
    SceneObject& face = MakePicture("Button", {0.0f, 0.0f}, {200.0f, 100.0f});
    Image& mark = *MakePicture("Mark", {0.0f, 0.0f}, {20.0f, 20.0f}, &face).Get<Image>();
    const Sprite* resting = Sprite::Load("badge");
    const Sprite* pressed = Sprite::Load("hand");
    mark.SetPicture(resting);
    auto& button = face.Add<MultiImageButton>();
    button.AditionalGraphics = {&mark};
    button.PressedSwitchSprites = {pressed};

    // The second round shows that the resting sprite is still known after a swap and was not
    // overwritten by the pressed one.
    for (int i = 0; i < 2; i++)
    {
        Press({50.0f, 0.0f});
        EXPECT_EQ(mark.Picture(), pressed);
        Release({50.0f, 0.0f});
        EXPECT_EQ(mark.Picture(), resting);
    }
}

TEST_F(PressedComponents, TapsHoldsAndDragsOfAThingInTheWorldAreToldApart)
{
    SetField(*Camera, "m_IsMain", true);
    SceneObject& thing = MakeObject("Thing");
    thing.Add<BoxCollider>().SetSize({200.0f, 200.0f});
    auto& detector = thing.Add<SaveMouseDown>();
    std::string heard;
    detector.DOWN.Add([&](SaveMouseDown&) { heard += "down"; });
    detector.HOLD.Add([&](SaveMouseDown&) { heard += " hold"; });
    detector.UP.Add([&](SaveMouseDown&) { heard += " up"; });
    detector.CLICK.Add([&](SaveMouseDown&) { heard += " click"; });

    // Each row gives how far the pointer moves, how many frames it is held and the events
    // expected. A still press of 25 frames is a hold and also a click, while 50 frames are too
    // long for a click. Moving 40 rules out both, and at 300 the pointer has left the collider, so
    // even the up event is missing.
    const struct
    {
        float Way;
        int Frames;
        const char* Heard;
    } presses[] = {{5.0f, 2, "down up click"},
                   {0.0f, 25, "down hold up click"},
                   {0.0f, 50, "down hold up"},
                   {40.0f, 25, "down up"},
                   {300.0f, 2, "down"}};
    for (const auto& press : presses)
    {
        // One detector and one string serve all rows, so the text of the row before must go first.
        heard.clear();
        Press({0.0f, 0.0f});
        Move({press.Way, 0.0f});
        Frame(press.Frames);
        Release({press.Way, 0.0f});
        EXPECT_EQ(heard, press.Heard);
    }
}
