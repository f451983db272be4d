/*
 * Damages saves and cloud nodes on purpose and checks what the game falls back on: the good copy
 * beside the save, the cloud profile, or whatever records are still whole. Records are damaged
 * directly in the database, and only after the run has ended, so that the game cannot write over
 * the damage. The next start then has to tell the player, keep the damaged data aside and never
 * let defaults replace a good profile.
 */
#include <filesystem>
#include <fstream>

#include "Engine/Objects/Frames.h"
#include "Game/Map/Walking/PlayerMapMovementPointsService.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Online/Cloud/FirebaseBoothstrap.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Tests/Game/Online/SavedGameTest.h"

using namespace Vardun;
using testing::HasSubstr;

namespace
{

class SaveRecoveryTest : public SavedGameTest
{
protected:
    // Only changes a record that exists, so the key must have been saved before. Binding the text
    // lets a zero byte through.
    static void Store(const std::string& key, const std::string& text)
    {
        Engine::Database(SaveFile()).Prepare("UPDATE Preferences SET Value = ? WHERE Key = ?").With(text, key).Run();
    }
    static void DeleteGoodCopy()
    {
        ASSERT_TRUE(std::filesystem::remove(Engine::DataFolder().Root() + "/Preferences.good.db"));
    }
    // Waits until the task is done and only then takes its result, since the awaiter has nothing
    // to give before that.
    bool Upload()
    {
        const Engine::Task<bool> upload =
            FirebaseBoothstrap::Instance()->FirebasePersistentService().WriteToServerAsync(true);
        Game.WaitUntil("the upload should end", [&] { return upload.IsDone(); });
        return upload.operator co_await().await_resume();
    }
};

constexpr const char* Restored = "from the last whole copy";

}

TEST_F(SaveRecoveryTest, GoesBackToTheCopyOfTheLastPause)
{
    // Each entry spoils one thing that has to be noticed. The zero byte needs the explicit length
    // of 4, as the text would otherwise end after the braces and be a valid record.
    const std::pair<const char*, void (*)()> damages[] = {
        {"a record", [] { Store("Currency_Gold", "9o000"); }},
        {"a record with a zero byte", [] { Store("GameStateData", std::string("{}\0x", 4)); }},
        {"an emptied record", [] { Store("GameStateData", ""); }},
        {"a record that is null", [] { Store("GameStateData", "null"); }},
        {"the counter", [] { Store("firebaseDataCounter_gvMygD", "many"); }},
        {"the name of the node", [] { Store("firebaseDataId_gvMygD", "../others"); }},
        {"the name of the device", [] { Store("firebaseDeviceId_gvMygD", "7"); }},
        {"the file", [] { std::ofstream(SaveFile()) << std::string(5000, 'x'); }},
    };
    BeginOffline();
    int progress = 0;
    for (const auto& [what, damage] : damages)
    {
        SCOPED_TRACE(what);
        // The pause makes the good copy, and the step afterwards saves one more point to the main
        // file only. In the first round the copy holds 1000 and the save 1001, so finding 1000
        // shows that the copy was used.
        Reach(progress += 1000);
        Engine::Frames::Pause(true);
        Engine::Frames::Pause(false);
        Reach(progress + 1);
        Game.Step();
        Game.Kill();
        const int keptAside = FilesNamed("Preferences.damaged-");
        damage();

        // Without the cloud, the copy is the only source left.
        BeginOffline();
        EXPECT_THAT(CloseMessage(), HasSubstr(Restored));
        EXPECT_EQ(Progress(), progress);
        EXPECT_EQ(FilesNamed("Preferences.damaged-"), keptAside + 1);
    }
    Get<IPlayerSettingsService>().RestartGame();
    Game.WaitFor("LoadingScreen");
    Game.ArriveHome();
    EXPECT_FALSE(Game.Has("GenericVardunPopup")) << "he is told once";
}

TEST_F(SaveRecoveryTest, ANumberOutOfRangeIsMendedByItsOwner)
{
    // The record is well formed and only its values are off. The service corrects them itself, so
    // the save does not count as damaged and nothing is put aside.
    Engine::Preferences::SetText("PlayerMapMovementPoints", R"({"LastMovementRefillCostIndex": -5,
        "LastMovementRefillCostUpdate": {"_ticks": 3000000000000000000}})");
    Begin();
    EXPECT_EQ(Get<IPlayerMapMovementPointsService>().GetMovementRefillCost(false).Index, 1);
    EXPECT_EQ(FilesNamed("Preferences.damaged-"), 0);
}

TEST_F(SaveRecoveryTest, TakesTheCloudProfileWhenThatIsNewer)
{
    Begin();
    Reach(2000);
    ASSERT_TRUE(Upload());
    // This last point never reaches the cloud, so 2000 after the damage shows that the uploaded
    // profile was taken.
    Reach(2001);
    Game.Step();
    Game.Kill();
    Store("GameStateData", "{");
    Begin();
    EXPECT_THAT(CloseMessage(), HasSubstr(Restored));
    EXPECT_EQ(Progress(), 2000);
}

TEST_F(SaveRecoveryTest, DefaultsNeverReplaceAGoodCloudProfile)
{
    Begin();
    Reach(90000);
    const std::string dataId = DeviceProfile::DataId();
    Game.Quit();
    Store("Currency_Gold", "9o000");
    // With the copy gone as well, and no cloud at the next start, the gold falls back to its
    // default while the goods, whose records are whole, stay at 90000.
    DeleteGoodCopy();

    BeginOffline();
    EXPECT_THAT(CloseMessage(), HasSubstr("not all of it"));
    EXPECT_EQ(Goods(), 90000);
    // Even with the higher counter the upload has to be refused, because this game is incomplete.
    // Once the profile has been restored from the cloud, uploading works again.
    for (int pause = 0; pause < 6; pause++) // the counter overtakes the node's
        Engine::Frames::Pause(pause % 2 == 0);
    Cloud().Mood = Engine::CloudMood::Answers;
    Game.WaitUntil("the cloud should be reached", [] { return Cloud().IsSignedIn(); });
    EXPECT_FALSE(Upload());
    Game.Quit();
    EXPECT_EQ(GoldIn(dataId), "90000");

    Begin();
    EXPECT_THAT(CloseMessage(), HasSubstr(Restored));
    EXPECT_EQ(Progress(), 90000);
    EXPECT_TRUE(Upload());
}

TEST_F(SaveRecoveryTest, ANodeWithAnUnreadableRecordLosesItsPlace)
{
    Begin();
    Reach(3000);
    const std::string dataId = DeviceProfile::DataId();
    Game.Quit();
    // The gold in this node could be read, but the other record cannot. The node is rejected as a
    // whole, so the player keeps 3000 rather than 7, and quitting then puts his game in its place.
    Cloud().Put(dataId,
                R"({"c": 50, "d": ")" + UserData::Pack({{"Currency_Gold", "7"}, {"GameStateData", "{"}}) + "\"}");

    Begin();
    EXPECT_THAT(CloseMessage(), HasSubstr(Restored));
    EXPECT_EQ(Progress(), 3000);
    EXPECT_EQ(FilesNamed("Cloud.damaged-"), 1);
    Game.Quit();
    EXPECT_EQ(GoldIn(dataId), "3000");
}
