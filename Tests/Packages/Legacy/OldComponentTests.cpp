/*
 * Tests the older interface components: materials for single pictures and groups, brightness and
 * rotation animators, the move of settings to a newer animator, button skins, and a timer that
 * survives its component. Components are added to plain pictures or built from a skin, frames pass
 * where needed, and the resulting material, transform or child objects are compared. The timer
 * test also replaces the global clock, which it must hand back at the end.
 */
#include "Engine/Content/Content.h"
#include "Engine/Storage/Preferences.h"
#include "Packages/Animators/TransformAnimatorUltimate.h"
#include "Packages/Legacy/FlexibleUI.h"
#include "Packages/Legacy/Materials/DynamicMaterialAnimatorOld.h"
#include "Packages/Legacy/Materials/DynamicMaterialMultiOld.h"
#include "Packages/Legacy/Timers/TimedComponent.h"
#include "Packages/Legacy/Transforms/AssetMigrationMapper.h"
#include "Packages/Legacy/Transforms/ScaleComponentOld.h"
#include "Packages/Legacy/Transforms/TransformAnimator.h"
#include "Tests/Engine/CanvasTest.h"
#include "Tests/TestFolder.h"

using namespace Engine;
using namespace Orlamet;

namespace
{

class OldComponentTest : public CanvasTest
{
protected:
    SceneObject& Thing(SceneObject* parent = nullptr) { return MakePicture("Thing", {}, {100.0f, 100.0f}, parent); }
};

}

TEST_F(OldComponentTest, APictureGetsAMaterialOfItsOwnOnlyForEffects)
{
    const SharedMSTOld& shared = SharedMSTOld::Instance();
    auto& old = Thing().Add<DynamicMaterial2Old>();
    const Image& image = *old.Owner().Get<Image>();
    EXPECT_EQ(image.Look(), shared.MATERIAL_DEFAULT[BLEND_MODE::NORMAL]);
    old.SetColor({1.0f, 1.0f, 0.25f, 0.5f});
    EXPECT_EQ(image.Look(), shared.MATERIAL_DEFAULT_COLORIZE[BLEND_MODE::NORMAL]) << "this yellow is not white";

    // The code is a list of fields separated by "#". The 0.5 in second place appears in the
    // material as 1.5.
    old.SetColorCode("add#0.5#FF0000FF#0#0#0.25#1#False#False");
    EXPECT_TRUE(image.Look()->IsSwitched("GREY") && image.Look()->IsSwitched("COLORE"));
    EXPECT_FLOAT_EQ(image.Look()->Float("_BrightnessM"), 1.5f);
    EXPECT_FLOAT_EQ(image.Look()->Float("MyDstMode"), 1.0f);
    // "oops" is the fourth field. The three before it are taken over, while it and those after it
    // keep their earlier values, so 0.25 and both False remain.
    old.SetColorCode("NORMAL#0#FFFFFFFF#oops#1#1#1#True#True");
    EXPECT_EQ(old.ColorCode, "NORMAL#0#FFFFFFFF#0#0#0.25#1#False#False") << "read up to the fault";
    EXPECT_FALSE(image.Look()->IsSwitched("GREY"));
}

TEST_F(OldComponentTest, AGroupMultipliesTintsAndSparesTheIgnored)
{
    SceneObject& root = Thing();
    Image& same = *Thing(&root).Get<Image>();
    Image& other = *Thing(&root).Get<Image>();
    Image& ignored = *Thing(&root).Get<Image>();
    const Colour half{0.5f, 0.5f, 0.5f, 1.0f};
    same.SetTint(half);
    other.SetTint({1.0f, 0.0f, 0.0f, 1.0f});
    auto& group = root.Add<DynamicMaterialMultiOld>();
    group.IngonreList = {&ignored.Owner()};
    group.SetColor(half);
    EXPECT_EQ(same.Look(), root.Get<Image>()->Look());
    // Tints are multiplied channel by channel: red (1, 0, 0) times the group's 0.5 gives (0.5, 0,
    // 0).
    EXPECT_EQ(other.Look()->Vector("_Color"), glm::vec4(0.5f, 0.0f, 0.0f, 1.0f));
    EXPECT_EQ(ignored.Look(), nullptr);
    group.SetOn(false);
    EXPECT_EQ(other.Look(), nullptr);
}

TEST_F(OldComponentTest, BrightnessRestsAndCompletesOnce)
{
    auto& animator = Thing().Add<DynamicMaterialAnimatorOld>();
    animator.AutoAnimationBrightness = true;
    animator.RepeatsBrightness = 1;
    animator.ResetBrightnessAnimation();
    int completed = 0;
    animator.SIGNAL_COMPLTED.Add([&] { completed++; });
    const auto& driven = *animator.Owner().Get<DynamicMaterialOld>();
    Frame(30);
    EXPECT_NEAR(driven.GetMaterial()->Float("_Brightness"), 1.0f, 0.01f);
    EXPECT_EQ(driven.Brightness, 0.0f);
    // With a single repeat the animation ends within these frames, switches its effect off and
    // signals once.
    Frame(60);
    EXPECT_FALSE(driven.GetMaterial()->IsSwitched("BRIGHTNESS"));
    EXPECT_EQ(completed, 1);
}

TEST_F(OldComponentTest, ResetsGiveARealRotation)
{
    auto& spinner = Thing().Add<ScaleComponentOld>();
    spinner.AnimateRotation = spinner.EnableInAngle = true;
    spinner.RotationSpeed = 1.0f;
    Frame(3);
    // This is the identity rotation, with w first; an all-zero quaternion would be no rotation at
    // all.
    EXPECT_EQ(spinner.Target->LocalRotation(), glm::quat(1.0f, 0.0f, 0.0f, 0.0f));

    auto& animator = Thing().Add<TransformAnimator>();
    animator.AnimateRotation = true;
    animator.RotationSpeed = 1.0f;
    Frame(15);
    // Ninety degrees in 15 frames are 6 degrees a frame, so the tolerance of 7 lets the count be
    // off by one.
    EXPECT_NEAR(animator.Target->LocalTurn(), 90.0f, 7.0f);
    animator.ResetToDefault();
    EXPECT_EQ(animator.Target->LocalRotation(), glm::quat(1.0f, 0.0f, 0.0f, 0.0f));
}

TEST_F(OldComponentTest, SettingsMoveToTheSuccessor)
{
    auto& old = Thing().Add<TransformAnimator>();
    auto& successor = Thing().Add<TransformAnimatorUltimate>();
    old.CustomCurve = *Curve::Parse("0 1, 1 3");
    TransofmAnimatorMapper().Apply(old, successor);
    EXPECT_EQ(successor.GlobalTimeSettings.EaseCurve, old.CustomCurve);
    EXPECT_THROW(ExpressionsExtenstions::SetPropertyValue(successor, "GlobalTimeSettings.Duration", 1),
                 std::invalid_argument);
}

TEST_F(OldComponentTest, ASkinBuildsAndDressesAButton)
{
    auto& skin = *Content::MakeAsset<FlexibleUIButtonSkin>("Confirm");
    skin.Type = ButtonType::Confirm;
    skin.DefaultSprite = Sprite::Load("button-confirm");
    skin.ButtonSpriteState.Disabled.Picture = Sprite::Load("button-any-disabled");
    skin.WithIcon = skin.WithText = true;
    auto& skins = *Content::MakeAsset<FlexibleUIData>("Skins");
    skins.ButtonsSkin = {&skin};

    FlexibleUIButton& button = *skin.Create();
    EXPECT_EQ(button.Owner().Child("Icon")->Get<UIPlace>()->Size(), glm::vec2(50.0f));
    button.SkinData = &skins;
    skin.WithIcon = false;
    button.OnSkinUI();
    button.Owner().Get<Button>()->SetUsable(false);
    Frame();
    EXPECT_EQ(button.Owner().Child("Background")->Get<Image>()->Picture(), skin.ButtonSpriteState.Disabled.Picture);
    EXPECT_EQ(button.Owner().Child("Icon"), nullptr);
}

TEST_F(OldComponentTest, ADateFiresOnceAndOutlivesItsComponent)
{
    const TestFolder folder;
    DateTime now(2024, 2, 28, 22);
    // The clock reads now by reference, so changing now moves the time. Since now is local, the
    // clock has to be reset before the test returns.
    DateTime::SetClock([&now] { return now; });
    int fired = 0;
    const auto make = [&]() -> TimedComponent& {
        SceneObject& object = MakeObject("Daily");
        // The object stays inactive while its timer is set up, so that the id, the interval and
        // the listener are in place when it is activated.
        object.SetActive(false);
        auto& timed = object.Add<TimedDelegateComponent>();
        timed.SaveId = "Daily";
        timed.RewardInterval = TimeSpan(1, 0, 0);
        timed.OnTimerExpired.Add([&] { fired++; });
        object.SetActive(true);
        return timed;
    };
    // The first component is destroyed at once. Only what was kept under "Daily" can tell the
    // second one when the hour began.
    Destroy(&make().Owner());
    Frame();
    // Two hours pass for an interval of one, yet three frames must fire the timer just once.
    now = now + TimeSpan(2, 0, 0);
    TimedComponent& second = make();
    Frame(3);
    EXPECT_EQ(fired, 1);
    second.ResetTime();
    EXPECT_EQ(second.Remaining(), TimeSpan(1, 0, 0));
    Frames::Reset();
    DateTime::SetClock({});
}
