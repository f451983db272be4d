/*
 * Brings profiles from before today's tutorials up to date and checks that they get what they
 * lack, once, and are not taught what they know. The first test plays on from a won battle to the
 * end of the map and into the arena. The second runs the migration commands by hand on a running
 * game, then restarts to see what was kept.
 */
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Startup/CommandService.h"
#include "Game/Startup/Updates/ProfileRepairCommands.h"
#include "Tests/Game/Tutorials/NewcomerTest.h"

namespace Vardun
{
namespace
{

using Playing::Service;

/// A player who was led by no tutorial of today's.
class ProfileRepair : public NewcomerTest
{
protected:
    void SetUp() override
    {
        AdventureTest::SetUp();
        Player.Meanwhile = [this] { SeeToPopups(); };
    }
    static constexpr int Bat = 10, Delver = 11;

    /// With this version.
    void Restart()
    {
        Game.Quit();
        // Set while the game is down, so that the whole of the next start runs with tutorials
        // allowed.
        Beginning::IsSkipped = false;
        Game.Start();
        Game.ArriveHome();
    }
    template <class TCommand>
    void Run()
    {
        auto& commands = dynamic_cast<CommandService&>(Service<ICommandService>());
        commands.AddCommand(std::make_shared<TCommand>(0, std::vector{CommandCategories::PreApplicationStart}));
        commands.ProcessCommands(CommandCategories::PreApplicationStart);
    }
    void Pay(int object)
    {
        Visit(object);
        Game.Tap("CurrencyConfirmPopup/Frame/Content/Pay");
    }
};

TEST_F(ProfileRepair, WhoHadWonABattleBeforeFinishesTheMapAndWinsInTheArena)
{
    Enter();
    Conquer(FirstMap::Skeletons);
    EXPECT_EQ(Service<IBattleProgressService>().MaxArenaReached(), 0);
    EXPECT_EQ(Copies(Bat), 0);
    // The second start must find nothing left to repair: the copies stay at 1 and 1 and are not
    // given again.
    for (int start = 0; start < 2; start++)
    {
        Restart();
        EXPECT_EQ(Service<IBattleProgressService>().MaxArenaReached(), 1);
        EXPECT_EQ(std::pair(Copies(Delver), Copies(Bat)), std::pair(1, 1));
        EXPECT_TRUE(Pupil::HasLearnt("RampartAfterMapIntro3") && Pupil::HasLearnt("PutUnitInHeroArmy"));
        EXPECT_FALSE(Pupil::HasLearnt("UpgradeUnitCard") || Pupil::HasLearnt("FirstDungeon"));
    }

    // Any screen will do here, since he may be at home or already on the map.
    Settle<Orlamet::Screen>();
    if (!IsOnTop<MapScreen>())
        Game.Tap("Navigation/Map");
    for (const int id : {100051, FirstMap::Caravan, FirstMap::Wood, FirstMap::Ore})
    {
        Settle();
        Conquer(id);
    }
    Settle();
    Pay(1002);
    for (const int id : {2, FirstMap::EdgeOfBlight, 8, FirstMap::Well, FirstMap::Gate, 3})
    {
        Settle();
        Conquer(id);
    }
    Service<ITutorialManager>().CompleteTutorial("FirstDungeon"); // it would lead him away
    Settle();
    Conquer(4);
    Settle();
    Visit(6001);
    See("MapPortalPopup");
    Game.Back();

    Game.Tap("MapScreen/Navigation/Battle");
    // He may lose some of the fights; up to 12 are allowed, and the first that brings a score ends
    // the loop.
    for (int fights = 0; fights < 12 && Service<IPlayerDetails>().Score() == 0; fights++)
    {
        Settle<Orlamet::Screen>();
        Screens().CloseUntil(BattleScreen::ID);
        Settle<BattleScreen>();
        Game.Tap("Breath/Fight");
        Settle<BattleScreen>();
    }
    EXPECT_GT(Service<IPlayerDetails>().Score(), 0);
}

TEST_F(ProfileRepair, OlderProfilesGetTheirDungeonsAndPointsAndAreSparedWhatTheyKnow)
{
    Playing::ReachArena(1);
    Restart();
    Settle<Orlamet::Screen>();
    CardsPlayerHero& hero = *Service<IPlayerVardun>().PlayerHero();
    // Noted before he gains experience and spends a point, because the repair has to bring the
    // attack back to this value.
    const int attack = hero.Stats().Attack;
    Service<IPlayerVardun>().AddHeroExperience(3000);
    ASSERT_TRUE(hero.TryToAddStat(1));
    Run<VardunMigrationUpdateCommand>();

    Run<MigrationUpdateCommand>();
    EXPECT_EQ(Service<IDungeonService>().GetDungeon(0)->State, DungeonState::Inaccessible);
    Enter();
    // Walks over a copy of the ids, as each message uses up an object and may change the list
    // itself.
    for (const int id : std::vector(State().ActiveInteractables.begin(), State().ActiveInteractables.end()))
        Orlamet::Messages::Publish(ChannelId::Map::EXHAUST_INTERACTABLE, id);
    // The same command now finds the map used up: dungeon 0, which stayed inaccessible the first
    // time, becomes locked.
    Run<MigrationUpdateCommand>();
    EXPECT_EQ(Service<IDungeonService>().GetDungeon(0)->State, DungeonState::Locked);
    Run<VardunNewTutorialMigrationUpdateCommand>();

    Restart();
    // Fetched anew, since the hero above belongs to the run that has ended.
    const CardsPlayerHero& restored = *Service<IPlayerVardun>().PlayerHero();
    EXPECT_EQ(restored.Stats().Attack, attack);
    EXPECT_EQ(restored.StatsToDistribute, 10);
    for (const char* tutorial : {"FirstDungeon", "HeroRankUp", "HeroAbilityRankUp"})
        EXPECT_TRUE(Pupil::HasLearnt(tutorial)) << tutorial;
    EXPECT_FALSE(Pupil::HasLearnt("LevelUpHero"));

    // Once he has been on map 3, the next start counts LevelUpHero as learnt, which it did not
    // before.
    Enter({.MapSetup = MapLoadSetup{.MapId = 3}});
    Restart();
    EXPECT_TRUE(Pupil::HasLearnt("LevelUpHero"));
}

}
}
