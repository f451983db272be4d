#include "Engine/Text/Translations.h"
#include "Game/Battle/Screens/Road/PreFightPopup.h"
#include "Game/Cards/Heroes/VardunSettingCollection.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Core/Screens/CharacterDialogPopup.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Map/Screens/MapPortalPopup.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/Story/MapStory.h"
#include "Tests/Game/Map/RangeTest.h"
#include "Tests/Game/Tutorials/Pupil.h"

using namespace Engine;
using namespace Vardun;
using enum StoryMoment;

namespace
{

/// The last story, on a small map whose first camp has its hero; somebody else leads the others.
class StoryTest : public RangeTest
{
protected:
    void SetUp() override
    {
        RangeTest::SetUp();
        GiveStory();
    }
    static void GiveStory()
    {
        Settings(2).Story = Content::Load<MapStory>("Settings/Stories/LastMuster");
        auto& battles = const_cast<MapInteractablesSettings*>(Settings(2).InteractableSettings())->Battles;
        for (BattleInteractableSettings& battle : battles)
            battle.Hero = Content::Load<Hero>(battle.Id == Camp ? "Settings/Vardun/Necropolis/VeldrikNoctane"
                                                                : "Settings/Vardun/Necropolis/SelvaneAshgrave");
    }
    void KillAndComeBack()
    {
        KillAndRestart();
        GiveStory();
        EnterMap();
    }
    void EnterMap() { Enter({.MapSetup = MapLoadSetup{.MapId = 2}}); }
    /// As a portal on the first map leads there.
    void CrossToMap()
    {
        Enter();
        Screens().Show(MapPortalPopup::ID, 2);
        Game.WaitFor("DeepRoads/New/Shown");
        Game.Tap("Realms/DeepRoads");
    }

    /// The next lines of this moment.
    void Hear(const std::string& moment, int from, int to)
    {
        for (int line = from; line <= to; line++)
        {
            const std::string words = *Translations::Text(Format("Story/LastMuster_{0}_{1}", moment, line));
            Game.WaitUntil("somebody should say: " + words, [&] {
                return Game.Has("CharacterDialogPopup/Continue") &&
                       Game.Text("CharacterDialogPopup").find(words) != std::string::npos;
            });
            Game.Tap("CharacterDialogPopup/Continue");
        }
    }
    void ExpectSilence()
    {
        Game.Pass(1.5);
        EXPECT_FALSE(Game.Has("CharacterDialogPopup"));
        ArriveOnMap();
    }

    static constexpr int Camp = 1;
};

using StoriesTest = AdventureTest;

}

TEST_F(StoryTest, IsToldOnceMomentByMomentWheneverTheGameEnds)
{
    CrossToMap();
    Hear("Arrival", 1, 2);
    KillAndComeBack();
    Hear("Arrival", 1, 3);
    ExpectSilence();

    // The hero speaks before the fight, and only the first time.
    Visit(Camp);
    Hear("HeroMet", 1, 3);
    See("PreFightPopup");
    Flee();
    EXPECT_FALSE(CloseResult());
    ExpectSilence();
    KillAndComeBack();
    ExpectSilence();
    Beat(Camp);

    // The end waits until it has been heard whole.
    Hear("HeroBeaten", 1, 4);
    KillAndComeBack();
    Hear("HeroBeaten", 1, 9);
    ExpectSilence();

    Visit(7);
    Hear("LastDoor", 1, 4);
    Game.ArriveHome();
    EnterMap();
    ExpectSilence();
    Visit(7);
    Game.ArriveHome();
}

TEST_F(StoryTest, GoesOnWhenTheGameEndsWhileTheVictoryIsRead)
{
    EnterMap();
    Hear("Arrival", 1, 3);
    Visit(Camp);
    Hear("HeroMet", 1, 3);
    Fight();
    Game.WaitFor("CombatFinishedPopup");
    KillAndComeBack();
    Hear("HeroBeaten", 1, 9);
}

TEST_F(StoryTest, AFightWaitsForALessonThatBeginsAfterTheTalk)
{
    for (const char* lesson : {Beginning::EntryTutorial, "PutUnitInHeroArmy", "LevelUpHero"})
        Playing::Service<ITutorialManager>().CompleteTutorial(lesson);
    EnterMap();
    Hear("Arrival", 1, 3);
    Visit(Camp);
    Playing::GiveHero(1, 10);
    Playing::MakeRich();
    Beginning::IsSkipped = false;
    Hear("HeroMet", 1, 3);
    Pupil(Game).Learn("HeroRankUp");
    Beginning::IsSkipped = true;
    EXPECT_FALSE(Screens().GetOnStack<PreFightPopup>(false));
    Screens().CloseUntil(BattleScreen::ID);
    Game.ArriveHome();
    EnterMap();
    Visit(Camp);
    Attack();
}

/// Who was on his way through a map before it had a story.
TEST_F(StoryTest, TellsOnlyTheLastEndToWhoHasBeatenTheHeroBefore)
{
    Settings(2).Story = nullptr;
    EnterMap();
    Beat(Camp);
    KillAndRestart();
    Settings(2).Story = Content::Load<MapStory>("Settings/Stories/DeepRoads");
    EnterMap();
    ExpectSilence();
    KillAndComeBack();
    Hear("HeroBeaten", 1, 9);
    ExpectSilence();
}

TEST_F(StoriesTest, EveryMapAfterTheFirstTellsItsOwn)
{
    std::set<std::string> unsaid;
    for (const std::string& term : Translations::Terms())
        if (term.starts_with("Story/"))
            unsaid.insert(term);

    for (const MapSettings* map : SettingsManager::Maps().AllMaps())
    {
        SCOPED_TRACE(map->Path());
        EXPECT_EQ(map->Story != nullptr, !map->Hidden && map->Id != 1);
        if (!map->Story)
            continue;
        std::set<StoryMoment> moments;
        for (const StoryScene& scene : map->Story->Scenes)
        {
            moments.insert(scene.Moment);
            EXPECT_TRUE(scene.PlayerIcon && scene.OpponentIcon);
            for (const CharacterDialogLine& line : scene.DialogLines)
            {
                const std::string& term = line.DialogLineLoc.GetTerm();
                EXPECT_EQ(unsaid.erase(term), 1u) << term << " is missing, or said twice";
                EXPECT_LE(line.DialogLineLoc.GetTranslation().size(), 120u) << term;
            }
        }
        EXPECT_THAT(moments, testing::IsSupersetOf({Arrival, HeroMet, HeroBeaten}));
        int own = 0;
        for (const BattleInteractableSettings& battle : map->InteractableSettings()->Battles)
            if (battle.Hero == map->Story->Hero)
                own++;
            else // whoever leads the others is nobody's card
                EXPECT_EQ(std::ranges::count(SettingsManager::VardunSettingsCollection().GetAll(), battle.Hero), 0);
        EXPECT_EQ(own, 1);
    }
    EXPECT_THAT(unsaid, testing::IsEmpty());
}
