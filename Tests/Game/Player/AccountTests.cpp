/*
 * Tests the player's record: arenas and battle results, the username, and clearing the profile.
 * Each test starts the game, acts through its services and, where saving matters, restarts it and
 * reads the same values again. Records that should be found at the start are written to the
 * preferences before Begin.
 */
#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Files.h"
#include "Game/Core/ChannelId.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Player/PlayerTest.h"

namespace Vardun
{

using AccountTest = PlayerTest;

// The score runs 119, 420, 419, 0 and 270, and the arenas follow it both ways. A loss larger than
// the score stops at 0.
TEST_F(AccountTest, TrophiesMoveThePlayerUpAndDownTheArenas)
{
    Begin();
    std::string moves;
    Orlamet::Messages::Subscribe(ChannelId::ARENA_MOVED, [&](const PlayerMovedArenaArgs& move) {
        moves += Engine::Format("{0}>{1}{2}{3} ", move.Current, move.MovedTo, move.IsNewArena ? "new" : "",
                                move.Finished ? "!" : "");
    });
    const auto add = [&](int trophies) {
        Playing::Currencies().Score->Add(trophies);
        return std::exchange(moves, {});
    };
    EXPECT_EQ(add(-10), "") << "there is no way down from before the first arena";
    Playing::Service<IBattleProgressService>().StartArena();
    EXPECT_EQ(add(119), "");
    // An arena is new the first time he reaches it; climbing back to 2 further down gives no
    // "new".
    EXPECT_EQ(add(301), "1>2new 2>3new ");
    EXPECT_EQ(add(-1), "3>2 ");
    EXPECT_EQ(add(-5000), "2>1 ");
    EXPECT_EQ(add(270), "1>2 ");
    // Arena 2 begins at 120 and arena 3 at 420, so 270 is halfway: 150 of 300.
    EXPECT_FLOAT_EQ(Playing::Service<IPlayerDetails>().CurrentArenaProgress(), 0.5f);
    EXPECT_THAT(add(9000), testing::EndsWith("11>12new 12>13new! "));
    EXPECT_EQ(add(30), "");
    EXPECT_EQ(add(-5000), "13>12 12>11 ");

    // Two wins, three losses and a win: the best streak is 2, the worst 3, and the current one is
    // back at 1.
    for (const bool win : {true, true, false, false, false, true})
        Playing::Service<IBattleProgressService>().LogResult(win);
    Restart();
    const BattleProgressState& progress = Playing::Service<IBattleProgressService>().Progress();
    EXPECT_EQ(std::pair(progress.ArenaProgres.ArenaRank, progress.ArenaProgres.MaxArenaReached), std::pair(11, 13));
    EXPECT_EQ(std::tuple(progress.BattlesFought, progress.WinnStreak, progress.WinnStreakMax, progress.LoseStreakMax),
              std::tuple(6, 1, 2, 3));
    // 270 + 9000 + 30 - 5000 = 4300.
    EXPECT_EQ(Playing::Service<IPlayerDetails>().Score(), 4300);
}

// Runs of white space become one space and the ends are trimmed. A name of which nothing remains
// leaves the old one in place. The last is cut after 17 letters, with no two-byte letter split and
// no space left at the end.
TEST_F(AccountTest, NamesAreTidied)
{
    Begin();
    auto& player = Playing::Service<IPlayerDetails>();
    for (const auto& [typed, kept] : std::initializer_list<std::pair<std::string, std::string>>{
             {"  Ada\t of\n Vale ", "Ada of Vale"},
             {" \x01\n ", "Ada of Vale"},
             {"\u202Eevil", "evil"},
             {"ÄÖÜÄÖÜÄÖÜÄÖÜÄÖÜÄÖ and more", "ÄÖÜÄÖÜÄÖÜÄÖÜÄÖÜÄÖ"}})
    {
        player.ChangeUsername(typed);
        EXPECT_EQ(player.Username(), kept);
    }
}

TEST_F(AccountTest, NobodyIsNameless)
{
    Engine::Preferences::SetText("Player_Account_Details", R"({"Level": 3, "Username": "", "Score": 7})");
    Begin();
    // The 7 shows that the stored record was kept and just its empty name replaced.
    EXPECT_EQ(Playing::Service<IPlayerDetails>().Score(), 7);
    EXPECT_NE(Playing::Service<IPlayerDetails>().Username(), "");
}

// The server still holds the 40 archers when the clearing fails. The device is cleared all the
// same and remembers that the cloud is still to be cleared, so the next start does not fetch them
// back.
TEST_F(AccountTest, AProfileThatTheCloudFailedToClearDoesNotComeBack)
{
    const auto goOffline = [] {
        dynamic_cast<Engine::LocalCloud&>(*Engine::Platform::Current().Cloud).Mood = Engine::CloudMood::Fails;
    };
    Begin();
    Playing::GiveUnits(Archer, 40);
    DeviceProfile::NoteProgress();
    Game.Quit(); // uploads
    Begin();
    Engine::DataFolder().Write("SavesMaps/Map_MapData.json", "{}");
    goOffline();
    Playing::Service<IPlayerSettingsService>().ClearPlayerProfile();
    Game.WaitFor("GenericVardunPopup", 2000);
    EXPECT_THAT(Game.Text("GenericVardunPopup"), testing::HasSubstr("cloud"));
    EXPECT_EQ(Stacks(), "1:12/12");
    EXPECT_FALSE(Engine::DataFolder().Exists("SavesMaps/Map_MapData.json"));

    Restart(); // with a connection
    EXPECT_EQ(Stacks(), "1:12/12");
    // None means that the clearing has been made up for and will not be repeated at a later start.
    EXPECT_EQ(DeviceProfile::ClearOf(DeviceProfile::DataId()), PendingClear::None);
}

}
