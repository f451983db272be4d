/*
 * Checks that progress survives kills, a full disk, a locked save and a second game on the same
 * folder, and that neither the device's game nor the cloud's replaces the other unasked. A test
 * begins the game, reaches some progress, ends the run by quitting or by a kill, and then looks at
 * the next run, the cloud node or the files left in the folder. The way a run ends matters:
 * quitting uploads, while a kill leaves only what was already written.
 */
#include <csignal>
#include <filesystem>

#include <sys/resource.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Platform/Device.h"
#include "Engine/Storage/FolderLock.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Core/Saving/ISavePoint.h"
#include "Game/Core/Screens/IScreenChange.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Online/Cloud/FirebaseBoothstrap.h"
#include "Game/Player/Settings/Restart.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Startup/Program.h"
#include "Tests/Game/Online/SavedGameTest.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;
using testing::HasSubstr;

namespace
{

class SavePointTest : public SavedGameTest
{
};

/// No file takes another byte for as long as it lives.
class FullDisk
{
public:
    // Only the soft limit drops to zero. The hard one is kept, since a process without privileges
    // could not raise it again afterwards.
    FullDisk()
    {
        getrlimit(RLIMIT_FSIZE, &m_Before);
        const rlimit full = {0, m_Before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    // Undoes things in reverse order, so the signal is still ignored for as long as the limit
    // stands.
    ~FullDisk()
    {
        setrlimit(RLIMIT_FSIZE, &m_Before);
        std::signal(SIGXFSZ, m_Handler);
    }

private:
    // The initialiser runs before the constructor's body, so the signal is ignored before the
    // limit is set. Otherwise the first refused write would end the process instead of returning
    // an error.
    void (*m_Handler)(int) = std::signal(SIGXFSZ, SIG_IGN);
    rlimit m_Before;
};

}

TEST_F(SavePointTest, AKillLosesNoMoreThanTheFrameItComesIn)
{
    Begin();
    Reach(1000);
    Game.Step();
    // SQLite appends changes to this log beside the database, so an unchanged size means that the
    // idle frames wrote nothing.
    const auto written = std::filesystem::file_size(SaveFile() + "-wal");
    Game.Pass(3.0);
    EXPECT_EQ(std::filesystem::file_size(SaveFile() + "-wal"), written) << "frames that change nothing write nothing";
    // No frame follows this change before the kill, so 2000 is lost and the next run finds the
    // 1000 that was written with the step above.
    Reach(2000);
    Game.Kill();

    Begin();
    EXPECT_EQ(Progress(), 1000);
    Reach(3000);
    const std::string dataId = DeviceProfile::DataId();
    Game.Quit();
    EXPECT_EQ(GoldIn(dataId), "3000") << "quitting uploads";
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(SavePointTest, StartingOverEndsTheSaveThatAChangeOfScreensBegan)
{
    Begin();
    Reach(1000);
    Game.Pass(6.0);
    // Starting over is not awaited, so that the change of screens right below begins a save while
    // it is under way. If that save came through, the old 1000 gold would be back.
    RestartWithoutProfile().Forget();
    const Engine::Type* home = &Screens().GetTopOnStack()->GetType();
    Get<IScreenChange>().OnScreenChange(home, home);
    Game.WaitFor("LoadingScreen");
    Game.ArriveHome();
    EXPECT_NE(Gold(), 1000);
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(SavePointTest, ThePlayerIsToldWhileTheDiskRefuses)
{
    Begin();
    // Both start as the opposite of what is expected. They are checked after the block, because
    // the limit holds for the whole process and would also stop a report that the test writes to a
    // file.
    bool isSaved = true;
    bool isTold = false;
    {
        const FullDisk full;
        Reach(1000);
        Game.Pass(4.0);
        isTold = Game.Has("SavingNotice/Plate");
        isSaved = Get<ISavePoint>().SaveNow();
    }
    EXPECT_FALSE(isSaved);
    ASSERT_TRUE(isTold);
    EXPECT_THAT(Game.Text("SavingNotice"), HasSubstr("cannot be saved"));
    // Nothing asks for a save here. The notice goes away by itself, and the kill rules out that
    // quitting did the writing.
    Game.WaitUntilGone("SavingNotice/Plate");
    Game.Kill();
    Begin();
    EXPECT_EQ(Progress(), 1000) << "it was tried again, unasked";
}

TEST_F(SavePointTest, ThePlayerChoosesWhenAnotherGameIsFoundAndBuysNothingBefore)
{
    // Puts another game with the given counter and gold on this player's node, then starts an
    // upload, which comes upon it and brings up the choice.
    const auto findGame = [&](int counter, int gold) {
        const std::string records = UserData::Pack({{"Currency_Gold", std::to_string(gold)}});
        Cloud().Put(DeviceProfile::DataId(), R"({"c": )" + std::to_string(counter) + R"(, "d": ")" + records + R"("})");
        FirebaseBoothstrap::Instance()->FirebasePersistentService().WriteToServerAsync(true).Forget();
        Game.WaitFor("ProfilePopup");
    };
    Begin();
    Reach(1000);
    findGame(100, 7000);
    Game.Pass(0.5);
    // Going back leaves the choice open. The popup does not return by itself, but a purchase
    // brings it up in place of the purchase sheet.
    Game.Back();
    Game.WaitUntilGone("ProfilePopup");
    Game.Pass(1.0);
    EXPECT_FALSE(Game.Has("ProfilePopup")) << "he is not pressed";
    Get<IPurchaser>().BuyProductID("gems_100");
    Game.WaitFor("ProfilePopup");
    EXPECT_FALSE(Game.Has("PurchaseSheet/View"));
    Game.Tap("Device/Choose");
    Game.WaitUntil("his game should be sent", [] { return GoldIn(DeviceProfile::DataId()) == "1000"; });
    // The game that loses is kept as a file: the cloud's when the device is chosen, and the
    // device's when the account is chosen.
    EXPECT_EQ(FilesNamed("Cloud.replaced-"), 1);

    findGame(200, 8000);
    Game.Tap("Account/Choose");
    Game.WaitFor("LoadingScreen");
    Game.ArriveHome();
    EXPECT_EQ(Gold(), 8000);
    EXPECT_EQ(FilesNamed("Preferences.replaced-"), 1);
}

TEST_F(SavePointTest, AVictoryAfterTheUploadIsNotLostToAnotherDevice)
{
    Begin();
    Playing::ReachArena(1);
    Playing::GiveUnits(1, 120);
    const std::string dataId = DeviceProfile::DataId();
    Game.Pass(6.0);
    Cloud().Delay = 4.0f;
    Game.Tap("Breath/Fight"); // the last tap: the change of screens uploads, and the army fights by itself
    Game.WaitFor("CombatScreen");
    Game.Find<CombatScreen>("CombatScreen").OnPlayer1AI(true);
    Game.WaitFor("CombatFinishedPopup", 30000);
    // The upload has to have landed before the kill, otherwise the node would not lag behind the
    // victory and the rest would prove nothing.
    ASSERT_NE(Node(dataId), "");
    Game.Kill();

    // The other device's record has a high counter and holds gold only. Taking it over unasked
    // would lose the one battle won.
    Cloud().Put(dataId, R"({"c": 100, "d": ")" + UserData::Pack({{"Currency_Gold", "7000"}}) + "\"}");
    Begin();
    Game.WaitFor("ProfilePopup");
    EXPECT_EQ(Get<IBattleProgressService>().Progress().BattlesWon, 1);
}

TEST_F(SavePointTest, AGameThatWasBegunWithoutTheCloudLeavesAnOlderOneAlone)
{
    // Plays without the cloud and pauses ten times. The loop ends on a resume, so the game is
    // running afterwards.
    const auto beginOffline = [&](int progress) {
        BeginOffline();
        Reach(progress);
        for (int pause = 0; pause < 20; pause++) // its counter overtakes the other one's
            Engine::Frames::Pause(pause % 2 == 0);
    };
    Engine::Platform::Current().Device->HardwareId = "machine";
    Begin();
    Reach(7000);
    const std::string dataId = DeviceProfile::DataId();
    Game.Quit();

    Game.UseDevice("Anew");
    // Set again because another device is in use now. With the same hardware the second game comes
    // to the node of the first.
    Engine::Platform::Current().Device->HardwareId = "machine";
    beginOffline(500);
    Cloud().Mood = Engine::CloudMood::Answers;
    Game.WaitFor("ProfilePopup");
    // Quitting would normally upload, but with the choice still open the node has to keep its
    // 7000.
    Game.Quit();
    EXPECT_EQ(GoldIn(dataId), "7000");

    Begin();
    EXPECT_EQ(Progress(), 500);
    Game.WaitFor("ProfilePopup");
    Game.Tap("Device/Choose");
    Game.WaitUntil("his game should be sent", [&] { return GoldIn(dataId) == "500"; });
    EXPECT_EQ(FilesNamed("Cloud.replaced-"), 1);
}

TEST_F(SavePointTest, ASaveThatCannotBeOpenedIsLeftAlone)
{
    Begin();
    Reach(90000);
    const std::string dataId = DeviceProfile::DataId();
    Game.Quit();
    const std::string node = Node(dataId);

    // With a write-ahead log an exclusive transaction alone still lets others read, so the locking
    // mode is needed to keep the game out entirely. The optional allows the lock to be dropped
    // midway.
    std::optional<Engine::Database> holder(SaveFile());
    holder->Run("PRAGMA locking_mode = EXCLUSIVE");
    holder->Run("BEGIN EXCLUSIVE");
    Game.Start();
    Game.WaitFor("Failure");
    EXPECT_THAT(Game.Text("Failure"), HasSubstr("cannot be opened"));
    EXPECT_THAT(Game.CutTexts(), testing::IsEmpty());
    holder.reset();
    // The save was never read, so writing now would put 500 gold in place of the 90000 on disk.
    // Flushing stays refused until trying again has loaded it.
    Engine::Preferences::SetText("Currency_Gold", "500");
    EXPECT_FALSE(Engine::Preferences::Flush()) << "not even now that it could be written";
    EXPECT_EQ(Node(dataId), node);

    Game.Tap("Failure/Panel/TryAgain");
    Game.ArriveHome();
    EXPECT_EQ(Progress(), 90000);
}

TEST_F(SavePointTest, ASecondGameOnTheFolderSaysSoAndEnds)
{
    // Held to the end of the test, so both ways of starting meet a folder that is taken.
    Engine::FolderLock otherGame(Engine::DataFolder().Root());
    ASSERT_EQ(otherGame.Take(), Engine::FolderLock::Result::Taken);
    testing::internal::CaptureStderr();
    EXPECT_EQ(Program().Run({}), EXIT_FAILURE);
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "Vardun is already running.\n");

    // Two that start in the same moment both get that far.
    Game.Start();
    EXPECT_THAT(Game.Text(Game.WaitFor("Failure").Name), HasSubstr("already running"));
    Game.Tap("Failure/Panel/Leave");
    EXPECT_TRUE(Engine::Frames::IsQuitting());
    Game.Quit();
    // The refused game has to leave no save of its own behind.
    EXPECT_EQ(FilesNamed("Preferences"), 0);
}
