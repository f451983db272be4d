/*
 * Tests the developer tools in a running game: console lines, the debug menu, the map panel and
 * the battle setup, and that the player's program holds none of a list of their names. Run()
 * enters a command line, and its effect is then looked up in the game's own services. Some
 * commands set off loading, so their tests wait for the game to settle before they go on. Many
 * tests end by checking that no error was logged.
 */
#include <SDL_events.h>

#include "Engine/Drawing/Window.h"
#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/Storage/Files.h"
#include "Engine/UI/DropDown.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Core/IVardunGameState.h"
#include "Game/Developer/Cheats/Cheats.h"
#include "Game/Developer/Console/ProConsoleCommandHandler.h"
#include "Game/Developer/Menu/DebugService.h"
#include "Game/Developer/Overlay/GizmosHelper.h"
#include "Game/Developer/Overlay/MapDebugPanel.h"
#include "Game/Developer/Overlay/StatusLines.h"
#include "Game/Economy/Rewards/Gifts/OfferWallRewardService.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/State/IMapGateService.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/World/FogOfWarMapService.h"
#include "Game/Map/World/IWorldMap.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Commands/EventJournal.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Tests/Game/Developer/DeveloperTest.h"
#include "Tests/Game/NewPlayer.h"

namespace Vardun
{
namespace
{

using Playing::Currencies;
using Playing::Service;
using testing::HasSubstr;

TEST_F(DeveloperTest, CommandsGiveWhatTheySay)
{
    const int gold = Currencies().Gold->Value();
    const int gems = Currencies().Gems->Value();
    const auto& units = Service<IVardunUnitCardService>();
    // Repeated spaces and negative numbers are accepted. Currency 2 is Gold, so gold 500 and
    // currency 2 5 add up to 505.
    for (const char* line : {"gold 500", "gems  -20", "currency 2 5", "resources 10", "unit_card 7 3", "spell_card 2 4",
                             "hero_card 2 3", "add_oferwall_credits 12", "purse 20"})
        Run(line);
    EXPECT_EQ(Engine::LocalStore::Purse(), Engine::Decimal(20));
    EXPECT_EQ(Currencies().Gold->Value(), gold + 505);
    EXPECT_EQ(Currencies().Gems->Value(), gems - 20);
    EXPECT_EQ(Currencies().T1_Resource->Value(), 10);
    EXPECT_EQ(units.GetCardCurrentState(7).Count, 3);
    EXPECT_EQ(Service<IVardunSpellCardService>().GetVardunCard(2)->CurrentState().Count, 4);
    EXPECT_EQ(Service<IPlayerVardun>().TryToGetHero(2)->Level(), 3);
    EXPECT_EQ(Service<IOfferWallRewardService>().GetOfferwallCredits(), 12);

    // The ends of the int range must not lead to a logged error; the check at the end of the test
    // covers them.
    for (const char* line : {"hero_card 2 2147483647", "hero_card 2 -2147483648", "unit_card 8 -2147483648"})
        Run(line);
    Run("max_out");
    EXPECT_EQ(units.GetOwnedCards().size(), units.GetAllCards().size());
    EXPECT_TRUE(units.GetVardunCard(7)->IsUpgradable());
    Run("clear_cards");
    // max_out has just given every card, so an empty list is the work of clear_cards.
    EXPECT_TRUE(units.GetOwnedCards().empty());
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(DeveloperTest, AWrongLineChangesNothing)
{
    const int gold = Currencies().Gold->Value();
    // Unknown commands, missing, surplus or unreadable numbers, one too large for an int and ids
    // that do not exist are refused with false.
    for (const char* line : {"", "silver 5", "gold", "gold 1 2", "gold many", "gold 99999999999", "currency 99 10",
                             "hero_card 999 3", "unit_card 999 1"})
        EXPECT_FALSE(Commands().Execute(line)) << line;
    EXPECT_EQ(Currencies().Gold->Value(), gold);
    EXPECT_EQ(Service<IPlayerVardun>().PlayerVardun().size(), 1u);

    // A beginning is extended as far as the commands that fit agree: map_end and max_out share
    // just ma, map_refresh and map_resources share map_re, and sk leads straight to skip_tutorial.
    EXPECT_EQ(Commands().Complete("ma"), "ma");
    EXPECT_EQ(Commands().Complete("map_r"), "map_re");
    EXPECT_EQ(Commands().Complete("sk"), "skip_tutorial");
}

TEST_F(DeveloperTest, CommandsMoveThePlayerAndTheClock)
{
    auto& progress = Service<IBattleProgressService>();
    // The number is the arena to go to, kept between 1 and 13: 2147483647 ends at 13 and
    // -2147483648 at 1.
    for (const auto& [line, arena] : {std::pair("move_arena", 1),
                                      {"move_arena 2147483647", 13},
                                      {"move_arena 1", 1},
                                      {"move_arena -2147483648", 1}})
    {
        Run(line);
        EXPECT_EQ(progress.ArenaRank(), arena) << line;
    }
    Run("skip_tutorial");
    EXPECT_EQ(progress.ArenaRank(), 1);
    EXPECT_TRUE(Service<ITutorialManager>().EntryTutorialCompleted());
    EXPECT_EQ(Service<ITutorialManager>().GetTutorialData("HeroRankUp"), nullptr);
    // Without a number it goes one arena on, here from 1 to 2.
    Run("move_arena");
    EXPECT_EQ(progress.ArenaRank(), 2);
    Run("jump");
    EXPECT_EQ(progress.ArenaRank(), 4);
    EXPECT_GE(Service<IVardunUnitCardService>().GetOwnedCards().size(), 4u);
    Run("move_arena 7");
    EXPECT_EQ(progress.ArenaRank(), 7);

    // Looks the view up at each call, since the game is quit and started again in between.
    const auto shownTime = [] { return Engine::Scenes::First<TimerDebugView>()->Text(); };
    EXPECT_EQ(shownTime(), "");
    Run("add_time 1 2 3");
    Game.Quit();
    Game.Start();
    // After the restart the view may not exist yet, so that is asked first. A text then shows that
    // the shift of the clock outlived the restart.
    Game.WaitUntil("the shift should be shown",
                   [&] { return Engine::Scenes::First<TimerDebugView>() && shownTime() != ""; });
    Game.Pass(1.0);
    Run("add_time 2 2 2147483647"); // four thousand years
    // Even a huge shift can be taken back; an empty text means that none is left.
    Run("clear_time");
    EXPECT_EQ(shownTime(), "");

    Orlamet::SlotEventJournal::Journal().Add({.Name = "Knock", .Data = {{"door", "oak"}}});
    EXPECT_THAT(Engine::Scenes::First<ProConsoleCommandHandler>()->JournalsText(),
                HasSubstr("Knock Command : dur 0-----------------------------\ndoor - oak\n"));
    Run("com_log");

    Run("clearme");
    Game.Pass(1.0);
    Game.Quit();
    // Starts the game again the way the fixture does. The arena was 7 before clearme, so 1 at most
    // shows that the progress is gone.
    SetUp();
    EXPECT_LE(Service<IBattleProgressService>().ArenaRank(), 1);
    EXPECT_EQ(Game.Errors(), 0);
}

// Replaces the start of DeveloperTest, so that the tutorial is running when the command comes.
class NewDeveloper : public DeveloperTest, public testing::WithParamInterface<std::pair<std::string, int>>
{
    void SetUp() override { StartAsNewPlayer(Game); }
};

TEST_P(NewDeveloper, LeavesTheRunningTutorialForAnArena)
{
    const auto& [line, arena] = GetParam();
    Game.WaitUntil("he should be taught", [] { return Service<ITutorialManager>().IsTutorialRunning(); });
    Run(line);
    Game.WaitUntilGone("MapScreen");
    Game.ArriveHome();
    // Gives a tutorial time to start again, if one still would.
    Game.Pass(3.0);
    EXPECT_FALSE(Service<ITutorialManager>().IsTutorialRunning());
    EXPECT_EQ(Service<IBattleProgressService>().ArenaRank(), arena);
    EXPECT_EQ(Game.Errors(), 0);
}

INSTANTIATE_TEST_SUITE_P(Commands, NewDeveloper, testing::Values(std::pair("skip_tutorial", 1), std::pair("jump", 4)));

TEST_F(DeveloperTest, CommandsClearAMapAndBringItBack)
{
    const char* const onAMap[] = {"map_battles",   "map_resources", "map_chests",
                                  "map_buildings", "map_fogofwar",  "map_end"};
    // No map is loaded yet, so these commands find nothing to work on and must pass without an
    // error.
    for (const char* line : onAMap)
        Run(line);
    Run("map_refresh");
    Cheats::SetMapProgressFull();

    auto& maps = Service<IMapService>();
    const auto arrive = [&] {
        // The steps let the requested load begin; otherwise a map that is still there could end
        // the wait at once.
        Game.Step(2);
        Game.WaitUntil("the map should be there", [&] { return maps.LoadedMap() && !Engine::InputBlock::IsOn(); });
    };
    Run("set_debug");
    DeveloperTools::Screens().Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = 2}});
    arrive();
    const MapDebugPanel& panel = *Engine::Scenes::First<MapDebugPanel>();
    // Kept to compare after map_refresh, which has to bring back the same text.
    const std::string untouched = panel.Info();
    const glm::vec3 start = maps.LoadedMap()->PlayerPosition();
    EXPECT_THAT(panel.InfoObjects().at(0).Detail, HasSubstr("Id: "));

    for (const char* line : onAMap)
        Run(line);
    Game.Pass(3.0);
    EXPECT_THAT(panel.Info(), HasSubstr("Resource Left: 0 Battles Left: 0"));
    EXPECT_NE(maps.LoadedMap()->PlayerPosition(), start);
    EXPECT_TRUE(maps.LoadedMap()->FogOfWar()->IsRevealed({1, 1}));
    Cheats::SetMapProgressFull();
    EXPECT_EQ(maps.CurrentMap()->Progress(), 1.0f);

    auto& keys = Service<IMapGateService>();
    keys.AddKey(GateKeyType::Treasure, 2);
    Run("map_refresh");
    arrive();
    EXPECT_EQ(panel.Info(), untouched);
    EXPECT_LE(keys.GetKeyCount(GateKeyType::Treasure), 0);

    Run("map_unlock");
    // Waits for both: every map can be played, and map 2 is the loaded one.
    Game.WaitUntil("all maps should be open", [&] {
        return std::ranges::all_of(maps.GetMaps(), &MapInstance::IsPlayable) && maps.LoadedMapId() == 2;
    });
    Game.WaitUntil("the map should lie out of sight", [&] { return maps.LoadedMap() && !maps.LoadedMap()->Active(); });
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(DeveloperTest, TheBattlesOfADungeonAreClearedOnceMore)
{
    auto& dungeons = Service<IDungeonService>();
    const auto arrive = [&] {
        Game.Step(2);
        Game.WaitUntil("the dungeon should be there",
                       [] { return Service<IMapService>().LoadedMapId() == 101 && !Engine::InputBlock::IsOn(); });
    };
    Engine::Content::Load<GameCurrency>("Settings/Currencies/Keys")->Add(1);
    dungeons.SetDungeonAccessible(0);
    dungeons.UnlockDungeon(0);
    dungeons.EnterDungeon(0);
    arrive();
    Run("map_battles");
    Game.WaitFor("DungeonFinishClaimScreen");
    EXPECT_TRUE(dungeons.IsFinished(0));
    Game.Tap("DungeonFinishClaimScreen/Frame/Content/Claim");
    Game.WaitFor("ChestRewardPopup");
    // Back() has to come after the input block is off.
    Game.WaitUntil("the popup should take input", [] { return !Engine::InputBlock::IsOn(); });
    Game.Back();
    Game.ArriveHome();

    dungeons.EnterDungeon(0);
    arrive();
    // The dungeon was finished before, so these are battles brought back by map_refresh and
    // cleared again; no CombatFinishedPopup may be left showing.
    Run("map_refresh");
    arrive();
    Run("map_battles");
    Game.Pass(1.0);
    EXPECT_FALSE(Game.Has("CombatFinishedPopup"));
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(DeveloperTest, KeysAreHeardHoweverShortTheyArePressed)
{
    const int gold = Currencies().Gold->Value();
    const auto press = [&](SDL_Keycode key, SDL_Scancode place) {
        // Both events are queued before a frame runs, so the key is already up when the game
        // looks. It must go by the events, not by whether the key is held.
        for (const Uint32 type : {SDL_KEYDOWN, SDL_KEYUP})
        {
            SDL_Event event{.key = {.type = type, .keysym = {.scancode = place, .sym = key}}};
            SDL_PushEvent(&event);
        }
        Game.Step(3);
    };
    Engine::Window::Open({});
    Game.Step(2);
    press(SDLK_F1, SDL_SCANCODE_F1);
    SDL_Event text{.text = {.type = SDL_TEXTINPUT, .text = "gold 5"}};
    SDL_PushEvent(&text);
    Game.Step(2);
    press(SDLK_RETURN, SDL_SCANCODE_RETURN);
    EXPECT_EQ(Currencies().Gold->Value(), gold + 5);

    Game.Quit();
    Game.Start();
    press(SDLK_F2, SDL_SCANCODE_F2);
    EXPECT_EQ(Game.Errors(), 0) << "the menu is not there yet";
}

TEST_F(DeveloperTest, EveryButtonOfTheMenuWorks)
{
    // Casting to a reference throws if the service is of another class, instead of giving a null
    // pointer.
    auto& menu = dynamic_cast<DebugService&>(Service<Orlamet::IDebugService>());
    Run("debug");
    Game.Tap("Content/Cards");
    EXPECT_EQ(Game.Text("DebugScreen/Frame/Title"), "Units");
    const int held = Service<IVardunUnitCardService>().GetCardCurrentState(1).Count;
    Game.Tap("Content/Set card 10");
    EXPECT_EQ(Service<IVardunUnitCardService>().GetCardCurrentState(1).Count, held + 10);
    Game.Tap("DebugScreen/Frame/Back");
    Game.Tap("DebugScreen/Frame/Back");
    EXPECT_FALSE(Game.Has("DebugScreen"));

    // These take the game elsewhere, and have tests of their own.
    const std::set<std::string> leaving = {"Clear Me", "Clear Cards", "Load Migration", "Unlock Maps",
                                           "Offers Screenshots"};
    // Returns a copy, so the loops keep their list while Dispatch() changes what the menu shows.
    // Dispatching a group puts its buttons in the first entry, which the inner loop then reads.
    const auto shownButtons = [&] { return menu.GetGroups().begin()->second; };
    for (const KeyAction& group : shownButtons())
    {
        if (leaving.contains(group.ActionName))
            continue;
        menu.Dispatch(group);
        for (const KeyAction& button : shownButtons())
            if (!leaving.contains(button.ActionName))
                EXPECT_NO_THROW(menu.Dispatch(button)) << button.ActionName;
        Game.Step();
    }
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(DeveloperTest, ABattleIsPutTogetherAndFought)
{
    const auto& units = Service<IVardunUnitCardService>().GetAllCards();
    const std::string first = units[0]->Name();
    const std::string second = units[1]->Name();
    EXPECT_FALSE(Game.Has("DebugPanel/Versus"));
    Run("set_debug");
    Run("setup");
    Game.WaitFor("SetupScreen");
    Game.Pass(0.5);
    // Back() leaves the setup that the command opened, so that Versus has to open it.
    Game.Back();
    Game.Tap("DebugPanel/Versus");
    Game.DragOnto("Units/View/Content/" + first, "SetupScreen/Own/Hint");
    Game.DragOnto("Units/View/Content/" + second, "SetupScreen/Foe/Hint");
    Game.Tap("Own/Stacks/" + first + "/Count");
    Game.Type("00");
    Game.Find<Engine::DropDown>("Own/Brain").SetValue(2);
    Game.Tap("SetupScreen/Start");

    // Needs a far longer limit than the other waits, since a whole battle is fought.
    Game.WaitFor("CombatFinishedPopup", 6000);
    Game.Pass(1.0);
    Game.Back();
    Game.WaitUntilGone("CombatScreen");
    // The setup comes back after the battle with its stacks still in place.
    EXPECT_TRUE(Game.Has("Foe/Stacks/" + second));
    EXPECT_EQ(Service<IBattleProgressService>().Progress().BattlesWon, 1);
    EXPECT_EQ(Game.Errors(), 0);
}

TEST(Gizmos, AThickLineIsThinOnesSideBySide)
{
    const GizmosHelper::Line line{glm::vec2(0.0f), glm::vec2(10.0f, 0.0f)};
    EXPECT_THAT(GizmosHelper::Strands(line, 0.0f), testing::ElementsAre(line));
    const std::vector<GizmosHelper::Line> strands = GizmosHelper::Strands(line, 2.0f);
    // A width of 2 reaches from 1 to -1, and the outer strands lie 0.01 inside it. The count is
    // asserted because the next lines use indices 0 and 2.
    ASSERT_EQ(strands.size(), 3u);
    EXPECT_FLOAT_EQ(strands[0][1].y, 0.99f);
    EXPECT_FLOAT_EQ(strands[2][0].y, -0.99f);
}

TEST(PlayersProgram, KnowsNoCheat)
{
    // The player's program is looked for beside the running test.
    const Engine::Files folder(std::filesystem::read_symlink("/proc/self/exe").parent_path());
    const std::string program = folder.ReadText("Vardun").value();
    const auto holds = [&](std::string_view text) {
        // memmem() takes lengths, so zero bytes inside the program do not end the search as they
        // would with strstr().
        return memmem(program.data(), program.size(), text.data(), text.size()) != nullptr;
    };
    // Proves that the search finds text at all; without it an empty file would pass.
    EXPECT_TRUE(holds("SettingsPopup"));
    for (const char* sign : {"add_oferwall_credits", "ProConsoleCommandHandler", "Vardun6Cheats", "ImGui"})
        EXPECT_FALSE(holds(sign)) << sign;
}

}
}
