#pragma once

#include <gmock/gmock.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Random/Random.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Tutorials/Overlay/TutorialOverlay.h"
#include "Tests/Game/Playing.h"
#include "Tests/Game/Tutorials/Pupil.h"

namespace Vardun
{

/// The real game at its home screen, and a pupil who tries everything else before he does as he is told.
class LessonTest : public testing::Test
{
protected:
    void SetUp() override
    {
        Game.Start();
        Game.ArriveHome();
        Engine::Random::Shared() = Engine::RandomSource(22);
        Learner.BeforeTap = [this] { Dawdle(); };
    }
    void TearDown() override { EXPECT_EQ(Game.Errors(), 0); }

    /// All tutorials but these count as completed, and from now on these may start.
    static void Await(const std::vector<std::string>& tutorials)
    {
        for (const std::string name :
             {"MapIntroRampart1", "MapIntroRampart3", "MapIntroRampart5", "MapIntroRampart6", "RampartAfterMapIntro1",
              "FirstBattle", "RangedBattle", "SpellBattle", "ChestSlot", "PutUnitInHeroArmy", "UpgradeUnitCard",
              "LevelUpHero", "HeroRankUp", "HeroAbilityRankUp"})
            if (std::ranges::count(tutorials, name) == 0)
                Playing::Service<ITutorialManager>().CompleteTutorial(name);
        Beginning::IsSkipped = false;
    }

    static Orlamet::IScreenHolder& Screens() { return *Playing::Service<IScreenHolderLocator>().GetScreenHolder(); }
    std::string Hint() const
    {
        return Game.Has("TutorialOverlay/Hint") ? Game.Text("TutorialOverlay/Hint/Panel/Text") : "";
    }
    /// Follows the tutorials until a hint with these words is shown.
    void FollowUntilTold(const std::string& words)
    {
        Learner.FollowUntil("he should be told: " + words, [&] { return Hint().find(words) != std::string::npos; });
    }

    Driver Game;
    Pupil Learner{Game};
    /// All that he was told, in order.
    std::vector<std::string> Hints;

private:
    void Dawdle()
    {
        const std::string hint = Hint();
        Hints.push_back(hint);
        EXPECT_THAT(Game.CutTexts(), testing::IsEmpty()) << hint;

        const Orlamet::Screen* screen = Screens().GetTopOnStack();
        Engine::Frames::Pause(true);
        Engine::Frames::Pause(false);
        Game.Back();
        if (Game.Has("TutorialOverlay/Hand"))
            for (const glm::vec2 beside : {glm::vec2(960.0f, 1060.0f), {1850.0f, 1030.0f}, {960.0f, 40.0f}})
                Learner.TapAt(beside);
        Game.Step(2);
        EXPECT_EQ(Hint(), hint);
        EXPECT_EQ(Screens().GetTopOnStack(), screen) << hint;
    }
};

}
