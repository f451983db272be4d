/*
 * Tries three kinds of tutorial guide on a bare canvas with two pictures as targets: one for a
 * single tap, one that goes through steps, and one that code leads. The holder stays inactive
 * while a test adds a guide and fills in its fields; switching it on is what sets the guide going.
 * A test then taps on or beside the targets and looks at the window in the overlay. Where nothing
 * is shown, View() is null.
 */
#include "Engine/Content/Content.h"
#include "Engine/Types/Describe.h"
#include "Game/Tutorials/Guides/OnBoardingGuidePrefab.h"
#include "Game/Tutorials/Guides/ProvidedGuides.h"
#include "Tests/Engine/CanvasTest.h"
#include "Tests/Engine/Fields.h"

using namespace Engine;
using namespace Vardun;

namespace
{

/// Hands out its targets in turn, and none when they are used up.
class GuideTargets final : public Component, public ITutorialStepTargetProvider
{
public:
    std::vector<UIPlace*> Targets;
    std::size_t Asked = 0;

    // Counts the calls that find nothing as well. With two targets the third call returns null and
    // leaves Asked at 3.
    UIPlace* GetTarget() override { return ++Asked <= Targets.size() ? Targets[Asked - 1] : nullptr; }
    int StepsCount() const override { return static_cast<int>(Targets.size()); }

    BOOST_DESCRIBE_CLASS(GuideTargets, (Component), (), (), ())
};
ENGINE_TYPE(GuideTargets);

struct Switch final : Orlamet::ScriptableCondition
{
    bool IsOn = false;
    bool IsConditionMet() const override { return IsOn; }
};

class Guides : public CanvasTest
{
protected:
    static constexpr glm::vec2 Left{-400.0f, 0.0f}, Right{400.0f, 100.0f};

    void SetUp() override
    {
        CanvasTest::SetUp();
        SetField(*Camera, "m_IsMain", true);
        First = MakePicture("First", Left, {200.0f, 100.0f}).Get<UIPlace>();
        Second = MakePicture("Second", Right, {200.0f, 100.0f}).Get<UIPlace>();
        Provider = &MakeObject("Provider").Add<GuideTargets>();
        Holder = &MakeObject("Guide", Root.Get());
        // Keeps a guide from starting before its target and conditions have been set.
        Holder->SetActive(false);
    }

    template <class TGuide>
    TGuide& MakeGuide()
    {
        auto& guide = Holder->Add<TGuide>();
        SetField(guide, "m_ScreenSettings",
                 Content::Load<Orlamet::ReferenceScreenSettings>("Settings/ReferenceScreen"));
        return guide;
    }
    Orlamet::FocusedRectView* View() const { return Holder->GetBelow<Orlamet::FocusedRectView>(); }
    // Needs a guide that is showing, as View() is dereferenced unchecked.
    glm::vec2 Window() const { return View()->VisibleRect().Centre; }

    UIPlace* First = nullptr;
    UIPlace* Second = nullptr;
    GuideTargets* Provider = nullptr;
    SceneObject* Holder = nullptr;
};

}

TEST_F(Guides, AQuickOneWaitsForItsConditionAndGoesWithTheTapOnItsTarget)
{
    Switch condition;
    int presses = 0, clicks = 0;
    for (UIPlace* place : {First, Second})
        place->Owner().Add<Button>().OnClick.Add([&] { presses++; });
    auto& guide = MakeGuide<QuickOnboardingGuide>();
    guide.Target = First;
    guide.ShowCondition = {&condition};
    guide.PropagateClickEvents = true;
    guide.OnClicked.Add([&] { clicks++; });
    Holder->SetActive(true);
    EXPECT_FALSE(View());

    condition.IsOn = true;
    // The condition alone brings nothing up here; the guide is switched off and on so that it
    // looks at it again.
    Holder->SetActive(false);
    Holder->SetActive(true);
    Tap(Right);
    // The tap beside the target is swallowed: it reaches neither the button under it nor the
    // guide's own event. The one on the target reaches both, because clicks are passed on.
    EXPECT_EQ(std::pair(presses, clicks), std::pair(0, 0));
    Tap(Left);
    EXPECT_EQ(std::pair(presses, clicks), std::pair(1, 1));
    EXPECT_FALSE(View());
}

TEST_F(Guides, AQuickOneAsksItsProviderFiveTimesMore)
{
    auto& guide = MakeGuide<QuickOnboardingGuide>();
    guide.TargetType = MonoTargetingMethodType::Callback;
    guide.TargetProvider = &Provider->Owner();
    Holder->SetActive(true);
    Frame(180);
    // The provider has no targets, so the first question and five more all come back empty. After
    // that the guide gives up and shows nothing.
    EXPECT_EQ(Provider->Asked, 6u);
    EXPECT_FALSE(View());
}

TEST_F(Guides, StepsAreTakenOneByOneHoweverFastTheTapsCome)
{
    Provider->Targets = {First, Second};
    std::string told;
    auto& guide = MakeGuide<StepsOnBoardingGuide>();
    guide.StepTargetProvider = &Provider->Owner();
    guide.OnClicked.Add([&](int step) { told += std::to_string(step) + " "; });
    guide.OnFinished.Add([&] { told += "end"; });
    Holder->SetActive(true);

    for (const glm::vec2 target : {Left, Right})
    {
        EXPECT_EQ(Window(), target);
        // Only the first of three quick taps may count, or a step would be told twice or skipped.
        // The frames afterwards give the guide time to move on to the next target.
        for (int tap = 0; tap < 3; tap++)
            Tap(target);
        Frame(45);
    }
    EXPECT_EQ(told, "1 2 end");
    EXPECT_FALSE(View());
}

TEST_F(Guides, OneThatCodeLeadsFollowsItsTargetAndReturnsToItsOwnShape)
{
    const Sprite* own = Sprite::Load("badge");
    First->Owner().Get<Image>()->SetPicture(own);
    auto& guide = MakeGuide<OnBoardingGuidePrefab>();
    guide.ContinuosCheckRectPosition = true;
    SetField(guide, "m_WithGuideImage", true);
    SetField(guide, "m_GuideImagePrefab", Ref(const_cast<SceneObject*>(Content::Template("UI/Hand"))));
    int misses = 0;
    guide.OnOutsideClickEvent.Add([&](OnBoardingGuidePrefab&, UIPlace*) { misses++; });
    Holder->SetActive(true);

    for (const char* shape : {"hand", "fx/window"})
    {
        guide.SetTarget(*Second, Sprite::Load(shape));
        EXPECT_EQ(View()->ClickAbleAreaMask()->Picture(), Sprite::Load(shape));
    }
    // Several masks switch the single one off. The next plain SetTarget must bring it back, with
    // the target's own picture and not the last shape it was given.
    guide.SetMultipleMasks({{.Image = Second->Owner().Get<Image>()}});
    EXPECT_FALSE(View()->ClickAbleAreaMask()->IsOn());
    guide.SetTarget(*First);
    EXPECT_TRUE(View()->ClickAbleAreaMask()->IsOn());
    EXPECT_EQ(View()->ClickAbleAreaMask()->Picture(), own);

    First->SetAnchoredPosition({0.0f, -300.0f});
    Frame();
    // The target has moved to (0, -300) and the window has followed within a frame, so a tap on
    // its old place now counts as a miss. The hand must have come along too.
    Tap(Left);
    EXPECT_EQ(misses, 1);
    EXPECT_EQ(Window(), glm::vec2(0.0f, -300.0f));
    EXPECT_EQ(glm::vec2(Holder->Child("Tutorial/Hand")->GetPlace().Position()), Window());
}
