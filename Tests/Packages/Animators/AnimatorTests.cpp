/*
 * Checks animators and other timed visuals by advancing frames by hand and reading back
 * transforms, shader values and pictures. The canvas tests build an inactive picture, give it
 * components and activate it, which starts the clock with the settings in place. Frame counts
 * stand for time at sixty a second, so Frame(15) is a quarter of a second. The shape table needs
 * no scene, and the scroller test drives a whole game screen.
 */
#include "Engine/Animation/Clip.h"
#include "Engine/Content/Content.h"
#include "Engine/UI/ScrollArea.h"
#include "Packages/Animators/AnimationBasic.h"
#include "Packages/Animators/ColorAnimators.h"
#include "Packages/Animators/ShinyAnimator.h"
#include "Packages/Animators/TransformAnimatorUltimate.h"
#include "Packages/GameEvents/AnimationEventTrigger.h"
#include "Packages/Visuals/BackgroundScroller.h"
#include "Packages/Visuals/SpriteSheet.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Engine/CanvasTest.h"

using namespace Engine;
using namespace Orlamet;

namespace
{

class AnimatorTest : public CanvasTest
{
protected:
    /// Inactive, so that it can be set up before it starts.
    SceneObject& Thing()
    {
        SceneObject& thing = MakePicture("Thing", {}, {100.0f, 100.0f});
        thing.SetActive(false);
        return thing;
    }
};

}

TEST(TransformChannelTest, FollowsItsShape)
{
    // Rectangle measures T along the edge: 30 by 10 has a perimeter of 80, so 0.25 is 20 units
    // from the corner (-15, 5), which is (5, 5). RectangleUniform gives a side a quarter of T
    // whatever its length, so 0.25 is already the corner (15, 5). The path is 20 long and T wraps,
    // so 1.25 counts as 0.25 and lands 5 along it.
    const struct
    {
        Shape Kind;
        float T;
        glm::vec2 Point;
    } cases[] = {{Shape::Range, 0.0f, {-30, -10}},  {Shape::Range, 1.0f, {15, 5}},
                 {Shape::Circle, 0.25f, {15, 0}},   {Shape::Rectangle, 0.5f, {15, -5}},
                 {Shape::Rectangle, 0.25f, {5, 5}}, {Shape::RectangleUniform, 0.25f, {15, 5}},
                 {Shape::Path, 1.25f, {5, 0}},      {Shape::PositionByTransform, 0.5f, {0, 0}}};
    PositionSettings way;
    way.Range = {30.0f, 10.0f};
    way.PathEditor.Path = {{0, 0, 0}, {10, 0, 0}, {10, 10, 0}};
    for (const auto& test : cases)
    {
        way.Shape = test.Kind;
        EXPECT_LT(glm::distance(way.PointAt(test.T), test.Point), 0.01f) << EnumName(test.Kind) << " " << test.T;
    }
}

TEST_F(AnimatorTest, OneAnimatorStartsAnotherWhenItEnds)
{
    auto& waiting = Thing().Add<TransformAnimatorUltimate>();
    waiting.Scale = true;
    waiting.ScaleSettings.ScaleRange = {1.0f, 2.0f};
    // OnPlay holds this one back although its object is active; the End action of the other has to
    // start it.
    waiting.GlobalTimeSettings.PlayMode = PlayMode::OnPlay;
    waiting.GlobalTimeSettings.EaseFunction = EaseFunctions::HalfSin;
    auto& first = Thing().Add<TransformAnimatorUltimate>();
    first.Rotation = true;
    first.GlobalTimeSettings.Loops = 1;
    first.GlobalTimeSettings.EaseFunction = EaseFunctions::Linear;
    using Action = TransformAction;
    first.Actions = {
        {.Event = Action::Events::End,
         .Target = Action::Targets::Rotation,
         .ActionType = Action::ActionTypes::Play,
         .AnimatorsPlay = {&waiting}},
        {.Event = Action::Events::Enable, .Target = Action::Targets::Rotation, .AnimatorToReset = {&first}},
        {.Event = Action::Events::Start, .ActionType = Action::ActionTypes::Renderer, .Active = false}};
    waiting.Owner().SetActive(true);
    first.Owner().SetActive(true);

    Frame(15);
    EXPECT_NEAR(first.Target->Turn(), -90.0f, 7.0f);
    EXPECT_NEAR(waiting.Target->LocalScale().x, 1.0f, 0.01f);
    EXPECT_TRUE(first.Owner().Get<Image>()->IsOn()) << "that action follows a channel that is off";
    // After 91 frames the waiting one is about half a second into its own run, where HalfSin is at
    // its peak and gives the full 2.
    Frame(76);
    EXPECT_NEAR(waiting.Target->LocalScale().x, 2.0f, 0.02f);
}

TEST_F(AnimatorTest, EffectsComeOnTopAndGoAgain)
{
    SceneObject& thing = Thing();
    auto& material = thing.Add<DynamicMaterial>();
    material.Saturation = -0.25f;
    auto& greying = thing.Add<DynamicMaterialAnimator>();
    greying.Transition = DynamicMaterialAnimator::Transitions::Saturation;
    greying.FromTo = {0.0f, -1.0f};
    greying.GlobalTimeSettings.EaseFunction = EaseFunctions::Linear;
    auto& shine = thing.Add<ShinyAnimator>();
    // The delay follows a sweep rather than coming before the first: frame 90 falls in the pause
    // from 1 to 2 seconds, frame 150 in the second sweep.
    shine.GlobalTimeSettings.Delay = 1.0f;
    shine.Settings.LightSize = 0.5f;
    shine.ShinyTexture = "shaders/Mist";
    thing.SetActive(true);

    Frame(30);
    // Half a second of greying adds -0.5 to the material's own -0.25, and the shader value shows
    // that -0.75 as 0.75. The material is fetched anew for the later checks because a sweep may
    // replace it.
    EXPECT_NEAR(material.GetMaterial()->Float("_Saturation"), 0.75f, 0.02f);
    EXPECT_EQ(shine.ShinyType, ShinyType::CUSTOM);
    greying.SetOn(false);
    Frame(60);
    EXPECT_FLOAT_EQ(material.GetMaterial()->Float("_Saturation"), 0.25f);
    EXPECT_FALSE(material.GetMaterial()->IsSwitched("SHINY")) << "between two sweeps";
    Frame(60);
    EXPECT_TRUE(material.GetMaterial()->IsSwitched("SHINY"));
    EXPECT_FLOAT_EQ(material.GetMaterial()->Float("_LightSize"), 0.5f) << "the second sweep has a new material";
}

TEST_F(AnimatorTest, ClipsPlayByNumberAndRelayTheirMoments)
{
    Clip& clip = *Content::MakeAsset<Clip>("Slide");
    clip.Tracks = {{.Moves = "X", .Values = *Curve::Parse("0 0, 0.5 100")}};
    // One name carries both kinds of value: 2.5 reaches the float callback and 3 the whole-number
    // one. The event named Other must reach neither.
    clip.Events = {{0.1f, "OnAnimationEvent", "2.5"}, {0.2f, "OnAnimationEvent", "3"}, {0.3f, "Other", "4"}};
    SceneObject& thing = Thing();
    auto& animation = thing.Add<AnimationBasic>();
    animation.Animations = {&clip};
    animation.OnComepleteAnimationDefault = true;
    std::string heard;
    animation.SIGNAL_ANIMATION_COMPLETED.Add([&](AnimationBasic&) { heard += "end "; });
    thing.SetActive(true);
    // With a single clip, number 1 names nothing and must change nothing; the next call plays clip
    // 0, and so one end is heard.
    animation.PlayOnIndex(1, true);
    animation.PlayOnIndex();
    auto& trigger = thing.Add<AnimationEventTrigger>();
    trigger.FloatCallback.Add([&](float) { heard += "float "; });
    trigger.IntCallback.Add([&](int) { heard += "whole "; });

    Frame(15);
    EXPECT_GT(thing.GetPlace().LocalPosition().x, 20.0f);
    Frame(60);
    EXPECT_EQ(heard, "float whole end ");
    EXPECT_EQ(thing.GetPlace().LocalPosition().x, 0.0f);
}

TEST_F(AnimatorTest, ASheetLoopsOrEnds)
{
    SceneObject& thing = Thing();
    auto& sheet = thing.Add<SpriteSheet>();
    sheet.Sprites = {Sprite::Load("star-off"), Sprite::Load("star-on")};
    sheet.Fps = 6;
    thing.SetActive(true);
    const Image& image = *thing.Get<Image>();
    // At 6 sprites a second a sprite lasts 10 frames: frame 15 shows the second, frame 25 wraps to
    // the first.
    Frame(15);
    EXPECT_EQ(image.Picture(), sheet.Sprites[1]);
    Frame(10);
    EXPECT_EQ(image.Picture(), sheet.Sprites[0]);
    sheet.Loop = false;
    sheet.EndFrameDisable = true;
    Frame(30);
    EXPECT_EQ(image.Picture(), nullptr);
}

TEST(BackgroundScrollerTest, FadesToThePictureOfThePage)
{
    Vardun::Driver game;
    game.Show("Gallery/Motion");
    game.Step(2);
    game.Find<ScrollArea>("Pages").SetNormalisedPosition({0.3f, 0.0f});
    // The exact alpha checks need a finished fade, and 1.5 seconds leave time for it. Afterwards
    // Back carries the new picture at full strength and Front is clear.
    game.Pass(1.5);
    EXPECT_EQ(game.Find<BackgroundScroller>("Pages").CurrentIndex, 1);
    EXPECT_EQ(game.Find<Image>("Backdrop/Front").Tint().A, 0.0f);
    EXPECT_EQ(game.Find<Image>("Backdrop/Back").Tint().A, 1.0f);
    EXPECT_EQ(game.Find<Image>("Backdrop/Back").Picture()->Name(), "textures/ground-frost");
}
