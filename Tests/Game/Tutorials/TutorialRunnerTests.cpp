/*
 * Tests how a tutorial is run: which steps are saved and which are played again after a restart,
 * which taps end a step, and what happens when a step throws. Small lessons are built from PointAt
 * and a few general steps, given to the command service by Run, and then played by the pupil or by
 * exactly timed taps. The fixture owns the definitions, since the steps are given pointers to
 * them, and at the end of each test it compares the errors with the number expected.
 */
#include <gmock/gmock.h>

#include "Engine/Drawing/Camera.h"
#include "Engine/Types/Json.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"
#include "Game/Startup/CommandService.h"
#include "Game/Tutorials/Runner/GeneralSteps.h"
#include "Game/Tutorials/Runner/TutorialCommand.h"
#include "Tests/Game/Playing.h"
#include "Tests/Game/Tutorials/Pupil.h"

namespace Vardun
{
namespace
{

/// Points at an object, and does what it is given when that is tapped.
class PointAt final : public TutorialStep<Orlamet::Screen>
{
public:
    // The target is held by reference and must outlive the step.
    PointAt(Engine::SceneObject& target, const TutorialStepDefinition* definition, std::function<void()> onTap = {})
        : TutorialStep(definition), m_Target(target), m_OnTap(std::move(onTap))
    {
    }

    // Having a name makes the step lasting. Plain and WithNext are given none, so of the steps in
    // these tests it is the gifts that last.
    bool IsLasting() const override { return !Definition.StepName.empty(); }

    int Ends = 0;

private:
    void OnStart() override
    {
        SetTarget(*m_Target.Get<Engine::UIPlace>());
        SetHint(m_Target);
        if (!Definition.HasNextClick)
            ShowGuide();
    }
    void OnTargetClick(const glm::vec3&) override
    {
        // This comes before Complete, so if it throws, the tap does not complete the step.
        if (m_OnTap)
            m_OnTap();
        Complete();
    }
    void OnEnd() override { Ends++; }

    Engine::SceneObject& m_Target;
    std::function<void()> m_OnTap;
};

class Lesson final : public TutorialCommand
{
public:
    explicit Lesson(std::string_view id = "MapIntro", bool backAfterwards = true)
        : TutorialCommand(id, {.Categories = {CommandCategories::NoMovementPoints}}, backAfterwards)
    {
    }

    using TutorialCommand::Add;
    using TutorialCommand::CreateSkipButton;
};

class TutorialRunner : public testing::Test
{
protected:
    // Arena 1 is reached in a first run of the game; the tests begin in a second one, after Quit.
    void SetUp() override
    {
        Game.Start();
        Game.ArriveHome();
        Playing::ReachArena(1);
        Game.Quit();
        Game.Start();
        Game.ArriveHome();
        Plain.Description.Text = WithNext.Description.Text = Orlamet::TextReference::Create("This way, Marshal.");
        WithNext.HasNextClick = true;
    }
    // The number must match exactly: a test that provokes an error has to set ExpectedErrors, and
    // an error that fails to come is a failure too.
    void TearDown() override { EXPECT_EQ(Game.Errors(), ExpectedErrors); }

    // The category is the one that Lesson puts into its trigger. A lesson added while another is
    // running has to wait for its turn.
    void Run(std::shared_ptr<Lesson> lesson)
    {
        auto& commands = dynamic_cast<CommandService&>(Playing::Service<ICommandService>());
        commands.AddCommand(std::move(lesson));
        commands.ProcessCommands(CommandCategories::NoMovementPoints);
        Game.Step(2);
    }
    static ITutorialManager& Manager() { return Playing::Service<ITutorialManager>(); }
    static std::string Saved() { return Engine::Json::Write(*Manager().GetTutorialData("MapIntro")); }
    Engine::SceneObject& Tab() { return Game.Find("Navigation/Shop"); }
    // The point is near the left edge, away from what the steps point at. With the two frames of
    // TapAt, three pass in all.
    void TapBeside()
    {
        Player.TapAt({5.0f, 500.0f});
        Game.Step();
    }

    Driver Game;
    Pupil Player{Game};
    TutorialStepDefinition Plain;
    TutorialStepDefinition WithNext;
    // A std::map keeps its elements in place as it grows, so pointers given to earlier steps stay
    // valid.
    std::map<std::string, TutorialStepDefinition> Gifts;
    int ExpectedErrors = 0;
};

TEST_F(TutorialRunner, SavesEachStepAndBeginsAnewAfterARestart)
{
    // Builds a new lesson for each run, so what is known after the restart comes from the saved
    // record and not from old step objects.
    const auto makeLesson = [this] {
        const auto lesson = std::make_shared<Lesson>();
        lesson->Add<NavigateToScreenTutorialStep<ShopScreen>>(&Plain);
        lesson->Add<WaitForScreen<ShopScreen>>();
        lesson->Add<ShowAvatarTutorialHint>(Avatar::Queen, &Plain);
        return lesson;
    };
    Run(makeLesson());
    TapBeside();
    EXPECT_FALSE(Game.Has("ShopScreen"));
    Player.FollowUntil("the queen should speak", [&] { return Game.Has("Speakers/Queen"); });
    Game.Pass(0.5);
    // Back must not close the shop while the queen is speaking.
    Game.Back();
    Game.Pass(0.5);
    EXPECT_TRUE(Game.Has("ShopScreen"));

    Game.Kill();
    Game.Start();
    Game.ArriveHome();
    EXPECT_FALSE(Pupil::IsBeingTaught());
    // Step 0 alone is recorded as completed, although the queen of step 2 was already speaking.
    EXPECT_EQ(Saved(),
              R"({"Id":1,"Steps":[{"Index":0,"Completed":true,"Name":""},{"Index":1,"Completed":false,"Name":""},)"
              R"({"Index":2,"Completed":false,"Name":""}],"Started":true,"Completed":false})");

    std::vector<int> told;
    Manager().OnTutorialStepCompleted.Add([&](const ITutorialStep& step) { told.push_back(step.Index); });
    Run(makeLesson());
    // Starting again clears the saved flag. The steps have no names and are all played anew, which
    // is why 0, 1 and 2 are told below.
    EXPECT_FALSE(Manager().GetTutorialData("MapIntro")->Steps[0].Completed);
    Player.Learn("MapIntro");
    EXPECT_THAT(told, testing::ElementsAre(0, 1, 2));
    Game.Back();
    Game.WaitUntilGone("ShopScreen");
}

TEST_F(TutorialRunner, AGiftIsKnownByItsNameAlsoWhenAStepIsPutBeforeIt)
{
    std::string given;
    const auto teach = [&](const std::string& id, const std::vector<std::string>& gifts) {
        const auto lesson = std::make_shared<Lesson>(id);
        for (const std::string& gift : gifts)
        {
            Gifts[gift] = Plain;
            Gifts[gift].StepName = gift;
            // The name is captured by copy, because the tap comes after the loop is over.
            lesson->Add<PointAt>(Tab(), &Gifts[gift], [&, gift] { given += gift + " "; });
        }
        Run(lesson);
    };
    const auto stopAfterTheFirst = [&](const std::string& id) {
        given.clear();
        teach(id, {"sword", "shield"});
        Player.Follow();
        Game.Kill();
        Game.Start();
        Game.ArriveHome();
    };

    stopAfterTheFirst("MapIntro");
    // The record has a completed sword at index 0, where the horse now stands. Matched by name,
    // the sword is skipped and the horse still given, so the text grows from "sword " to "sword
    // horse shield ".
    teach("MapIntro", {"horse", "sword", "shield"});
    Player.Learn("MapIntro");
    EXPECT_EQ(given, "sword horse shield ");

    stopAfterTheFirst("ReclaimCastle");
    // Without names, the steps can be matched by their place. The lesson has not changed, so index
    // 0 is still the sword, and it must not be given twice.
    for (TutorialStepData& step : const_cast<TutorialData*>(Manager().GetTutorialData("ReclaimCastle"))->Steps)
        step.Name.clear(); // as in an older record
    teach("ReclaimCastle", {"sword", "shield"});
    Player.Learn("ReclaimCastle");
    EXPECT_EQ(given, "sword shield ");
}

TEST_F(TutorialRunner, OneTapEndsOneStep)
{
    const auto lesson = std::make_shared<Lesson>();
    for (int step = 0; step < 4; step++)
        lesson->Add<PointAt>(Tab(), &WithNext);
    Run(lesson);
    const auto done = [&] { return std::ranges::count(lesson->TutorialSteps(), true, &ITutorialStep::Completed); };

    TapBeside();
    Game.TapInHaste("TutorialOverlay/Buttons/Next");
    EXPECT_EQ(done(), 0) << "it has only just appeared";
    Game.Pass(0.8);
    // A button held down over several frames must end one step, not one for each frame.
    Game.Press("TutorialOverlay/Buttons/Next");
    Game.Step(5);
    Game.Release();
    Game.Step(5);
    EXPECT_EQ(done(), 1);
    TapBeside();
    Game.TapInHaste("TutorialOverlay/Buttons/Next");
    EXPECT_EQ(done(), 1) << "he has not read the next yet";
    Game.Pass(0.8);
    // Now that there was time to read, a tap beside the window ends the step just as Next does;
    // the same tap right after the step appeared did not count.
    TapBeside();
    EXPECT_EQ(done(), 2);
    Game.Pass(0.8);
    // This tap lands on the tab itself. It must end the third step without opening the shop.
    Player.TapAt(Engine::Camera::Main()->WorldToScreen(Tab().GetPlace().Position()));
    Game.Pass(0.5);
    EXPECT_EQ(done(), 3);
    EXPECT_FALSE(Game.Has("ShopScreen")) << "no tap gets through the window";

    // One of the four steps is still open, and skipping must complete the tutorial all the same.
    lesson->CreateSkipButton();
    Game.Tap("Stack/Skip");
    Game.Step(2);
    EXPECT_TRUE(Pupil::HasLearnt("MapIntro"));
    EXPECT_FALSE(Game.Has("TutorialOverlay") || Game.Has("Stack/Skip"));
}

TEST_F(TutorialRunner, StepsWithoutAWindowComeToAnEndToo)
{
    const auto lesson = std::make_shared<Lesson>();
    lesson->Add<ShowAvatarTutorialHint>(Avatar::Queen, &WithNext);
    lesson->Add<ShowTextTutorialStep>();
    Run(lesson);

    int stepsBack = 0;
    // The callback just counts, so the queen's step stays open and Next can still end it.
    Player.Overlay()->WithNavigation().WithPrevious([&] { stepsBack++; });
    Game.Tap("TutorialOverlay/Buttons/Previous");
    Game.Step(2);
    EXPECT_EQ(stepsBack, 1);
    Game.Pass(0.8);
    Game.Tap("TutorialOverlay/Buttons/Next");
    Game.Step(2);
    // The first step is over, but the text still waits for a tap, so the tutorial must not count
    // as learnt yet.
    EXPECT_FALSE(Game.Has("Speakers/Queen") || Pupil::HasLearnt("MapIntro"));
    Game.Pass(0.5);
    TapBeside();
    Game.Step(2);
    EXPECT_TRUE(Pupil::HasLearnt("MapIntro"));
}

TEST_F(TutorialRunner, RunsWithoutBeingAwaited)
{
    // The context is built by hand and the tutorial started directly, with no command around it.
    TutorialContext context(Playing::Service<IScreenHolderLocator>(), Manager(), Playing::Services());
    Tutorial tutorial(
        *Manager().GetTutorialDefinition("MapIntro"),
        {std::make_shared<ShowAvatarTutorialHint>(Avatar::Ranger, &Plain), std::make_shared<PointAt>(Tab(), &Plain)});
    int completions = 0;
    tutorial.OnCompleted.Add([&](Tutorial&) { completions++; });
    tutorial.Initialize(context);
    tutorial.StartTutorial();
    Player.FollowUntil("the first step should end", [&] { return tutorial.LastStep == 1; });
    Player.Learn("MapIntro");
    // Completing a finished tutorial once more must not announce it again.
    tutorial.Complete();
    EXPECT_EQ(completions, 1);
}

TEST_F(TutorialRunner, AFailingStepSetsThePlayerFreeAndLetsTheNextCommandRun)
{
    const auto failing = std::make_shared<Lesson>("MapIntro", false);
    failing->Add<PointAt>(Tab(), &Plain, [] { throw std::runtime_error("The tab is stuck"); });
    Run(failing);
    // This lesson has no steps, so it is completed as soon as its turn comes. That makes it a sign
    // that the queue has moved on after the failure.
    Run(std::make_shared<Lesson>("ReclaimCastle"));
    EXPECT_FALSE(Pupil::HasLearnt("ReclaimCastle"));

    Player.Follow();
    Game.Step(2);
    ExpectedErrors = 1;
    // OnEnd must run exactly once for the step that failed.
    EXPECT_EQ(static_cast<PointAt&>(*failing->TutorialSteps()[0]).Ends, 1);
    EXPECT_FALSE(Pupil::HasLearnt("MapIntro") || Pupil::IsBeingTaught());
    EXPECT_TRUE(Pupil::HasLearnt("ReclaimCastle"));
    // The tab must react to the player again, with nothing left over that catches the tap.
    Game.Tap("Navigation/Shop");
    Game.WaitFor("ShopScreen");
}

}
}
