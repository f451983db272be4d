#include "Engine/Objects/Frames.h"
#include "Engine/Time/Time.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Map/Walking/IPlayerMapMovementPointsService.h"
#include "Tests/Game/Players/Explorer.h"
#include "Tests/Game/Players/Steward.h"
#include "Tests/Game/Players/Thorough.h"
#include "Tests/Game/Tutorials/NewcomerTest.h"

namespace Vardun
{
namespace
{

/// A new player's way through all tutorials.
class FirstHour : public NewcomerTest
{
protected:
    void ComeHome()
    {
        const double begun = Engine::Time::Real();
        Player.FollowUntil("the first battle should begin", IsFighting);
        EXPECT_LT(Engine::Time::Real() - begun, 60.0) << "that leaves him a minute to read";
        Player.Learn("FirstBattle");
        Settle();
        EXPECT_TRUE(Game.Has("MapScreen/Hud"));

        RepairTheCastle();
        EXPECT_FALSE(State().IsActive(FirstMap::Castle));
        Player.Learn("RampartAfterMapIntro1"); // by way of the cards
    }
    void CleanseTheWell()
    {
        Conquer(FirstMap::EdgeOfBlight);
        Settle();
        HeadFor({53.5f, 21.5f});
        Player.Learn("RampartAfterMapIntro2");
        Settle();
        Conquer(FirstMap::Well);
        Player.Learn("RampartAfterMapIntro3");
        ExpectTheBackKeyToWork();
        Conquer(FirstMap::Gate);
        Settle();
        HeadFor({48.5f, 34.5f});
        Player.Learn("FirstDungeon");
        EXPECT_EQ(Maps().LoadedMapId(), 101 + FirstMap::DungeonId);
    }
    void Open(const std::string& tab)
    {
        Settle<Orlamet::Screen>();
        for (int popups = 0; popups < 3 && !IsOnTop<INavigationScreenView>(); popups++)
        {
            Game.Back();
            Settle<Orlamet::Screen>();
        }
        Game.Tap("Navigation/" + tab);
    }
    /// What takes days is cut short: the way to the second map, and to the fourth arena.
    void GoOn()
    {
        Settle();
        Game.Back();
        Player.Learn("ChestSlot");
        Open("Cards");
        Player.Learn("LevelUpHero");
        Open("Battle");
        Player.Learn("HeroRankUp");
        Playing::ReachArena(4);
        Open("Battle");
        Player.Learn("HeroAbilityRankUp");

        Open("Battle");
        Settle<BattleScreen>();
        Enter({.MapSetup = MapLoadSetup{.MapId = 2}});
        Playing::Service<IPlayerMapMovementPointsService>().GetMapMovementPointsID().SetValue(0);
        Settle();
        for (int tap = 0; tap < 2; tap++)
        {
            TapAt(Figure() + glm::vec2(1.0f, 0.0f));
            Game.Pass(0.3);
        }
        Player.Learn("MapMovementPoints");
        ExpectTheBackKeyToWork();
    }

private:
    void ExpectTheBackKeyToWork()
    {
        Settle();
        Game.Tap("MapScreen/Hud/Tools/Quests");
        Game.Pass(0.5);
        ASSERT_FALSE(IsOnTop<MapScreen>());
        Game.Back();
        Game.WaitUntil("the quests should close", IsOnTop<MapScreen>);
    }
};

/// The parameter says whether the player fidgets: he tries everything else before he does as he is told, and keeps
/// putting the game away.
class Beginner : public FirstHour, public testing::WithParamInterface<bool>
{
protected:
    void SetUp() override
    {
        NewcomerTest::SetUp();
        Player.BeforeTap = [this] {
            EXPECT_THAT(Game.CutTexts(), testing::IsEmpty());
            if (GetParam())
                Fidget();
        };
        Player.Meanwhile = [this, frames = 0]() mutable {
            if (GetParam() && Player.Overlay() && frames++ % 50 == 0)
                PutAway();
            SeeToPopups();
        };
    }

private:
    void PutAway()
    {
        Engine::Frames::Pause(true);
        Game.Step();
        Engine::Frames::Pause(false);
        Game.Step();
    }
    void Fidget()
    {
        const Orlamet::Screen* screen = Screens().GetTopOnStack();
        Game.Back();
        PutAway();
        if (Game.Has("TutorialOverlay/Hand"))
            for (const glm::vec2 beside : {glm::vec2(70.0f, 1010.0f), {1850.0f, 1030.0f}, {300.0f, 540.0f}})
                if (glm::distance(beside, *Player.Asked()) > 400.0f)
                    Player.TapAt(beside);
        Game.Step(2);
        EXPECT_EQ(Screens().GetTopOnStack(), screen);
    }
};

TEST_P(Beginner, TheOverlayLeadsANewPlayerThroughEveryTutorial)
{
    ComeHome();
    CleanseTheWell();
    GoOn();
    for (const char* tutorial :
         {"MapIntroRampart1", "FirstBattle", "MapIntroRampart3", "RangedBattle", "MapIntroRampart5", "MapIntroRampart6",
          "PutUnitInHeroArmy", "UpgradeUnitCard", "RampartAfterMapIntro1", "RampartAfterMapIntro2", "SpellBattle",
          "RampartAfterMapIntro3", "FirstDungeon", "ChestSlot", "LevelUpHero", "HeroRankUp", "HeroAbilityRankUp",
          "MapMovementPoints"})
        EXPECT_TRUE(Pupil::HasLearnt(tutorial)) << tutorial;
}

INSTANTIATE_TEST_SUITE_P(, Beginner, testing::Bool(),
                         [](const auto& info) { return info.param ? "Fidgeting" : "Obedient"; });

class KilledBeginner : public FirstHour
{
protected:
    /// A tutorial that begins anew gives again whatever is not marked as given.
    static void ExpectEveryGiftToBeMarked()
    {
        constexpr int Archers = 2;
        const MapData& map = *Maps().GetMap(Beginning::MapId).Data;
        const CardsPlayerHero& hero = *Playing::Service<IPlayerVardun>().PlayerHero();
        EXPECT_EQ(Copies(Archers) == 0, map.IsActive(FirstMap::QueensChest));
        if (Balance("Keys") > 0)
            EXPECT_FALSE(map.IsActive(FirstMap::KeyChest));
        if (hero.Rank() > 1)
            EXPECT_TRUE(Pupil::HasLearnt("HeroRankUp"));
        if (hero.Abilities[1].AbilityLevel > 1)
            EXPECT_TRUE(Pupil::HasLearnt("HeroAbilityRankUp"));
    }
    /// Whether he gets to the second map. Between two rides he goes home, where he has one, and grows.
    bool FindsHisWayOn()
    {
        Hands hands(Game);
        Explorer explorer(hands);
        explorer.PaysAtBarriers = true;
        for (int rides = 0; rides < 20; rides++)
        {
            hands.Settle();
            if (Pupil::HasLearnt(Beginning::EntryTutorial))
            {
                hands.GoHome();
                Steward(hands).KeepHouse();
                if (Hands::Top() == "BattleScreen") // a lesson may have led him out already
                    Game.Tap("Right/Explore");
                hands.Settle();
            }
            if (Maps().LoadedMapId() == 2)
                return true;
            if (Hands::Top() == "MapScreen" && Maps().LoadedMapId() == Beginning::MapId && explorer.PassThePortal())
                return true;
            explorer.Explore();
        }
        return false;
    }
};

TEST_F(KilledBeginner, FinishesTheFirstMapAndGetsNothingTwiceWhereverHeWasStopped)
{
    std::vector<std::pair<Engine::DateTime, std::string>> moments;
    Player.BeforeTap = [&] {
        Game.KeepDisk(std::to_string(moments.size()));
        moments.emplace_back(Engine::DateTime::Now(),
                             Game.Text(Player.Overlay() ? "TutorialOverlay" : "CharacterDialogPopup"));
    };
    ComeHome();
    CleanseTheWell();
    GoOn();

    const std::size_t stride = IsThorough() ? 1 : 40;
    for (std::size_t tap = stride / 2; tap < moments.size(); tap += stride)
    {
        const auto& [time, words] = moments[tap];
        SCOPED_TRACE(Engine::Format("Killed before tap {0}: {1}", tap, words));
        const int errors = Game.Errors();
        Game.Kill();
        Game.RestoreDisk(std::to_string(tap));
        Game.SetClock(time);
        Game.Start();
        Game.WaitUntilRunning();
        ExpectEveryGiftToBeMarked();
        EXPECT_NO_THROW(EXPECT_TRUE(FindsHisWayOn()));
        EXPECT_EQ(Game.Errors(), errors);
    }
}

}
}
