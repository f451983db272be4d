#include "Game/Online/Cloud/FirebaseService.h"

#include <filesystem>
#include <fstream>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Local/LocalServices.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/Database.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Game/Analytics/AnalyticsService.h"
#include "Game/Analytics/Backends/AppsFlyerSettings.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Online/Cloud/FirebaseBoothstrap.h"
#include "Game/Player/Settings/PlayerSettingsService.h"
#include "Packages/Persistence/BasicDataStorage.h"
#include "Packages/Persistence/PersistenceManager.h"
#include "Packages/Services/DependencyLocator.h"
#include "Tests/Game/Players/Thorough.h"
#include "Tests/TestFolder.h"

using namespace Engine;
using namespace Vardun;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;

namespace
{

class Settings : public PlayerSettingsService
{
public:
    void RestartGame() override { ++Restarts; }
    int Restarts = 0;
};

class Account : public IFacebookService
{
public:
    SignInServiceType Type() const override { return SignInServiceType::Facebook; }
    bool LoggedIn() const override { return IsLoggedIn; }
    Task<> Login(OnLoggedIn) override { return {}; }
    void Logout() override {}
    void SetLinked() override { IsLoggedIn = true; }

    bool IsLoggedIn = false;
};

/// One run of the game on one device, as far as its saved records are concerned.
class GameRun : public Orlamet::IGameContext
{
public:
    GameRun() : Store(std::make_shared<FirebaseService>()), Manager(*Store), Hero("Hero")
    {
        Store->OnFirebaseInitialised();
        Wait([this] { return Store->Initialized(); });
        for (const Orlamet::AnyObject& service : {Orlamet::AnyObject(&Player), {&Account}, {&Manager}, {&Analytics}})
            m_Services.Register(service);
        Store->Initialize(*this);
        Store->OnOtherGameFound.Add([this] { IsBehind = true; });
        Hero.RegisterToManager(Manager);
        Loaded = *Hero.TryLoadData();
    }
    ~GameRun() { Store->Close(); }

    Orlamet::ILocator& ServiceLocator() override { return m_Services; }

    /// Steps frames; fails when what is waited for does not come.
    template <class Condition>
    static void Wait(Condition condition)
    {
        for (int frame = 0; frame < 4000 && !condition(); ++frame)
            Frames::Step(0.1);
        EXPECT_TRUE(condition());
    }
    template <class T>
    static T Await(Task<T> task)
    {
        Wait([&] { return task.IsDone(); });
        return task.operator co_await().await_resume();
    }

    /// The player has done something, and a save point comes.
    bool Save(const std::string& hero)
    {
        DeviceProfile::NoteProgress();
        Hero.SaveData(hero);
        Manager.SaveAll();
        return Await(Store->WriteToServerAsync(false));
    }
    std::string StoredHero() const { return Store->GetData("Hero"); }

    std::shared_ptr<FirebaseService> Store;
    Orlamet::PersistenceManager Manager;
    Orlamet::BasicDataStorage<std::string> Hero;
    std::string Loaded;
    bool IsBehind = false;
    Settings Player;
    ::Account Account;
    AnalyticsService Analytics{AppsFlyerSettings()};

private:
    Orlamet::DependencyLocator m_Services{false};
};

class CloudProfileTest : public testing::Test
{
protected:
    CloudProfileTest()
    {
        Platform::Reset();
        Cloud = std::make_shared<LocalCloud>(m_Test.Path + "/Cloud.db");
        Platform::Current().Cloud = Cloud;
        Platform::Current().Device->HardwareId = "machine";
    }
    ~CloudProfileTest() override
    {
        Frames::Reset();
        Platform::Reset();
    }

    /// From here on the game runs there.
    void GoTo(const std::string& folder)
    {
        Preferences::Close();
        SetDataFolder(m_Test.Path + "/" + folder);
    }
    /// Nothing more reaches the disk.
    void Kill()
    {
        const std::string data = DataFolder().Root();
        Preferences::Abandon();
        SetDataFolder(m_Test.Path + "/Astray");
        Frames::Reset();
        Preferences::Abandon();
        SetDataFolder(data);
    }
    void SignIn(GameRun& run)
    {
        run.Account.IsLoggedIn = true;
        GameRun::Await(Cloud->LinkAccount(GameRun::Await(LocalSignIn("some").SignIn())));
        DeviceProfile::SetDataId(DeviceProfile::GetMd5("account"));
    }
    std::string Node(const std::string& path = {})
    {
        return *GameRun::Await(Cloud->Read(DeviceProfile::GetMd5("machine") + path));
    }
    void PutNode(const std::string& json) { ASSERT_TRUE(Cloud->Put(DeviceProfile::GetMd5("machine"), json)); }

    /// Files of the data folder.
    static std::vector<std::string> Named(const std::string& beginning)
    {
        std::vector<std::string> names = DataFolder().List("");
        std::erase_if(names, [&](const std::string& name) { return !name.starts_with(beginning); });
        return names;
    }
    /// What a file that was kept aside holds under a key.
    static std::string Kept(const std::string& file, const std::string& key)
    {
        Database kept(DataFolder().Root() + "/" + file);
        Statement row = kept.Prepare("SELECT Value FROM Preferences WHERE Key = ?");
        return row.With(key).Next() ? row.Text(0) : std::string();
    }

    TestFolder m_Test;
    std::shared_ptr<LocalCloud> Cloud;
};

/// Holds Hero = 7, a text of more than 128 bytes, an empty one, and keys that no profile may change.
constexpr const char* PackedRecords = "1;eJxjZGBgYAViFo/UonxGcxaf/Lz0HsbDSwYPZHXNLSipZBBNyyxKTUosTnVJLEn0TIlPL/"
                                      "OtTHdhrOAtzo7PrSyLL05xLa5wYqwAAJd2dpo=";

std::string Profile(int counter, const std::string& data)
{
    return R"({"c": )" + std::to_string(counter) + R"(, "d": ")" + data + R"(", "zid": "play\"er", "clr": "?"})";
}

}

TEST_F(CloudProfileTest, ArrivesOnASecondDevice)
{
    std::string player;
    {
        GameRun first;
        player = first.Analytics.ZorvId();
        EXPECT_EQ(first.Loaded, "");
        first.Save("before");
        Preferences::Flush();
        std::filesystem::copy(m_Test.Path + "/Data", m_Test.Path + "/Copy", std::filesystem::copy_options::recursive);
        Frames::Step(61.0);
        EXPECT_TRUE(first.Save("after"));
    }
    for (const std::string folder : {"Copy", "Empty"})
    {
        GoTo(folder);
        GameRun second;
        EXPECT_EQ(second.Loaded, "after") << folder;
        EXPECT_EQ(second.Player.Restarts, 0);
        const std::int64_t counter = DeviceProfile::DataCounter();
        EXPECT_TRUE(GameRun::Await(second.Store->WriteToServerAsync(true)));
        EXPECT_EQ(UserData::Parse(Node())->SavedRecords(), (UserData::Records{{"Hero", "after"}}))
            << "whole, though nothing was saved yet";
        EXPECT_EQ(UserData::Parse(Node())->ZorvId, player) << "the same player to analytics";
        EXPECT_EQ(DeviceProfile::DataCounter(), counter + 1);
    }
    GoTo("Stranger");
    Platform::Current().Device->HardwareId = "another machine";
    EXPECT_EQ(GameRun().Loaded, "");
}

TEST_F(CloudProfileTest, HoldsRecordsThatNobodyHasLoaded)
{
    GameRun run;
    Preferences::SetText("Map", "explored");
    Orlamet::BasicDataStorage<std::string> map("Map");
    map.RegisterToManager(run.Manager);
    EXPECT_TRUE(run.Save("mine"));
    EXPECT_EQ(UserData::Parse(Node())->SavedRecords(), (UserData::Records{{"Hero", "mine"}, {"Map", "explored"}}));
}

TEST_F(CloudProfileTest, KeepsTheFormOfStoredProfiles)
{
    PutNode(Profile(5, PackedRecords));
    GameRun run;
    EXPECT_EQ(run.Loaded, "7");
    EXPECT_EQ(run.Store->GetData("Long").size(), 140u);
    EXPECT_FALSE(run.Store->HasKey("Empty"));
    EXPECT_EQ(run.Store->GetData("sk_myv_sdEsxB"), "play\"er");
    EXPECT_EQ(run.Store->DataId(), DeviceProfile::GetMd5("machine"));

    run.Store->SaveData("Device", "here", Orlamet::PersistentDataDestination::Local);
    run.Store->SaveData("Gone", "x");
    run.Store->Delete("Gone");
    EXPECT_TRUE(run.Store->HasKey("Gone"));
    Orlamet::BasicDataStorage<Orlamet::SerializableTimeSpan> gone("Gone");
    gone.RegisterToManager(run.Manager);
    EXPECT_TRUE(run.Save("8")) << "what was deleted is no damage";
    EXPECT_THAT(Node(), testing::MatchesRegex(R"(\{"c":6,"id":")" + run.Store->DataId() +
                                              R"(","zid":"play\\"er","d":"1;eN[A-Za-z0-9+/=]+","t":[0-9]+,"p":0,)"
                                              R"("gi":"[A-Za-z0-9+/=]+","v":2\})"));
    const auto sent = UserData::Parse(Node());
    ASSERT_TRUE(sent);
    EXPECT_EQ(sent->SavedRecords(), (UserData::Records{{"Hero", "8"}}));
    EXPECT_EQ(GameInfo(sent->Info).Version, Platform::Current().Device->Version);
    EXPECT_EQ(GameInfo("nonsense").ArenaRank, 0);

    EXPECT_FALSE(run.Save("9")) << "once a minute";
    EXPECT_EQ(DeviceProfile::DataCounter(), 7);
    EXPECT_TRUE(GameRun::Await(run.Store->WriteToServerAsync(true)));
    EXPECT_EQ(UserData::Parse(Node())->SavedRecords().front().second, "9");
}

TEST_F(CloudProfileTest, SurvivesACloudThatFailsOrAnswersLate)
{
    PutNode(Profile(500, PackedRecords));
    const std::string before = Node();
    for (const CloudMood mood : {CloudMood::Fails, CloudMood::Silent})
    {
        GoTo(mood == CloudMood::Fails ? "Fails" : "Silent");
        Cloud = std::make_shared<LocalCloud>(m_Test.Path + "/Cloud.db"); // not signed in yet
        Platform::Current().Cloud = Cloud;
        Cloud->Mood = mood;
        GameRun run;
        EXPECT_EQ(run.Loaded, "");
        EXPECT_FALSE(run.Save("new"));
        EXPECT_EQ(run.StoredHero(), "new");

        Cloud->Mood = CloudMood::Answers;
        EXPECT_EQ(Node(), before) << "the good copy was overwritten";
        GameRun::Wait([&] { return run.IsBehind; });
        EXPECT_FALSE(run.Save("newer"));
        EXPECT_EQ(run.StoredHero(), "newer") << "nothing changes under the player's hands";
        EXPECT_EQ(run.Player.Restarts, 0);
        GameRun next;
        EXPECT_EQ(next.Loaded, "newer") << "not thrown away unasked";
        EXPECT_TRUE(next.Store->HasOtherGame());
    }
}

TEST_F(CloudProfileTest, IsNotOverwrittenByAnOlderOne)
{
    GameRun run;
    EXPECT_TRUE(run.Save("old"));
    Frames::Step(61.0);
    ASSERT_EQ(DeviceProfile::DataCounter(), 1);
    PutNode(Profile(2, PackedRecords)); // another device was faster
    EXPECT_FALSE(run.Save("older"));
    EXPECT_TRUE(run.IsBehind);
    for (int pause = 0; pause < 3; pause++)
        run.Store->WriteAllData();
    EXPECT_FALSE(GameRun::Await(run.Store->WriteToServerAsync(true)));
    EXPECT_EQ(Node("/c"), "2");
    EXPECT_EQ(run.Player.Restarts, 0);
    EXPECT_TRUE(GameRun().Store->HasOtherGame()) << "until he has chosen";
}

TEST_F(CloudProfileTest, IsLeftAloneWhenBothDevicesHaveGoneOn)
{
    for (const int pauses : {0, 20}) // which of them counts further does not matter
    {
        const std::string name = std::to_string(pauses);
        GoTo("First" + name);
        EXPECT_TRUE(GameRun().Save("common"));
        GoTo("Second" + name);
        {
            GameRun second;
            EXPECT_EQ(second.Loaded, "common");
            for (int upload = 0; upload < 5; upload++)
            {
                second.Hero.SaveData("second");
                EXPECT_TRUE(GameRun::Await(second.Store->WriteToServerAsync(true)));
            }
        }
        GoTo("First" + name);
        Cloud->Mood = CloudMood::Fails;
        {
            GameRun offline;
            offline.Save("first");
            for (int pause = 0; pause < pauses; pause++)
                offline.Store->WriteAllData();
        }
        Cloud->Mood = CloudMood::Answers;
        GameRun first;
        EXPECT_EQ(first.Loaded, "first") << pauses;
        EXPECT_TRUE(first.Store->HasOtherGame()) << pauses;
        EXPECT_FALSE(GameRun::Await(first.Store->WriteToServerAsync(true)));
        EXPECT_EQ(UserData::Parse(Node())->SavedRecords().front().second, "second") << pauses;
        PutNode("null");
    }
}

TEST_F(CloudProfileTest, IsJudgedByItsCounterWhenAnEarlierVersionHasSaved)
{
    const std::tuple<int, bool, bool, bool> cases[] = {
        {5, false, false, false}, {60, false, true, false}, {5, true, false, true}};
    for (const auto& [counter, isUnsettled, isLoaded, isAsked] : cases)
    {
        GoTo(std::to_string(counter) + std::to_string(isUnsettled));
        DeviceProfile::SetDataCounter(50);
        Preferences::SetText("Hero", "mine");
        if (isUnsettled)
            Preferences::SetText("frbUnsettled_gvMygD", DeviceProfile::DataId());
        PutNode(Profile(counter, PackedRecords));
        GameRun run;
        EXPECT_EQ(run.Loaded, isLoaded ? "7" : "mine") << counter << isUnsettled;
        EXPECT_EQ(run.Store->HasOtherGame(), isAsked) << counter << isUnsettled;
    }
}

TEST_F(CloudProfileTest, IsAlwaysKnownToItsOnlyDevice)
{
    /// Writes at once, and is heard of later than anybody waits.
    class LateCloud : public LocalCloud
    {
    public:
        using LocalCloud::LocalCloud;
        Task<bool> Write(std::string path, std::string json) override
        {
            const bool isWritten = co_await LocalCloud::Write(std::move(path), std::move(json));
            co_await WaitReal(IsLate ? 60.0f : 0.0f);
            co_return isWritten;
        }
        bool IsLate = false;
    };
    const auto cloud = std::make_shared<LateCloud>(m_Test.Path + "/Cloud.db");
    Platform::Current().Cloud = Cloud = cloud;
    int sent = 0;
    for (int frames = 0; frames < 24; frames++)
    {
        GameRun run;
        EXPECT_FALSE(run.Store->HasOtherGame()) << frames;
        cloud->IsLate = frames % 2 == 0;
        cloud->Delay = 0.3f;
        run.Hero.SaveData(std::to_string(frames));
        const Task<bool> upload = run.Store->WriteToServerAsync(true);
        for (int frame = 0; frame < frames; frame++)
            Frames::Step(0.1);
        Kill();
        sent += UserData::Parse(Node())->Counter == DeviceProfile::DataCounter();
        cloud->Delay = 0.0f;
    }
    EXPECT_GT(sent, 5);
    EXPECT_LT(sent, 24);

    GameRun run;
    cloud->IsLate = true;
    run.Hero.SaveData("late");
    EXPECT_FALSE(GameRun::Await(run.Store->WriteToServerAsync(true)));
    run.Hero.SaveData("later");
    cloud->IsLate = false;
    EXPECT_TRUE(GameRun::Await(run.Store->WriteToServerAsync(true)));
    EXPECT_FALSE(run.IsBehind);
}

TEST_F(CloudProfileTest, IsSetAsideAndReplacedWhenItIsDamaged)
{
    const std::string bomb = UserData::Pack({{"Hero", std::string(40 << 20, 'x')}});
    const std::string nodes[] = {
        R"([1, 2])",
        R"({"c": {"c": 1}, "d": "1;"})",
        R"({"c": 1e300})",
        R"({"c": 99999999})",
        R"({"c": -1})",
        Profile(500, "1;no base64"),
        Profile(500, std::string(PackedRecords).substr(0, 42) + "=="),
        Profile(500, "1;eJxjZGBg+P//fz2LR2pRPqM5ACkLBUg="), // two billion records
        Profile(500, "1;eJxjZGBg+A8ELB6pRfmM5gAtCwXI"),     // minus one
        Profile(500, bomb),
        std::string(90, '[') + std::string(90, ']'),
    };
    for (const std::string& node : nodes)
    {
        PutNode(node);
        const std::string before = Node();
        SCOPED_TRACE(node.substr(0, 80));
        const std::int64_t counter = DeviceProfile::DataCounter();
        GameRun run;
        EXPECT_NE(run.Loaded, "7");
        EXPECT_EQ(DeviceProfile::DataCounter(), counter);
        EXPECT_TRUE(run.Save("mine"));
        EXPECT_EQ(UserData::Parse(Node())->SavedRecords(), (UserData::Records{{"Hero", "mine"}}));
        ASSERT_EQ(Named("Cloud.damaged-").size(), 1u);
        EXPECT_TRUE(DataFolder().ReadText(Named("Cloud.damaged-")[0]) == before);
        DataFolder().Delete(Named("Cloud.damaged-")[0]);
    }
    PutNode(Profile(500, "1;eJxjZIAAAAAQAAI=")); // no records: nothing to load, nothing to lose
    GameRun run;
    EXPECT_EQ(DeviceProfile::DataCounter(), 500) << "or it would look older than it is";
    EXPECT_TRUE(run.Save("mine"));
}

TEST_F(CloudProfileTest, IsKeptAgainAfterTheServerWasDamaged)
{
    const std::string server = m_Test.Path + "/Cloud.db";
    const std::pair<const char*, std::function<void()>> damages[] = {
        {"a node", [&] { Database(server).Run("UPDATE Nodes SET Json = '{'"); }},
        {"the file", [&] { std::ofstream(server) << std::string(20000, 'x'); }},
    };
    EXPECT_TRUE(GameRun().Save("before"));
    for (const auto& [what, damage] : damages)
    {
        SCOPED_TRACE(what);
        Cloud.reset();
        Platform::Current().Cloud.reset();
        damage();
        Cloud = std::make_shared<LocalCloud>(server);
        Platform::Current().Cloud = Cloud;
        GameRun run;
        GameRun::Wait([&] { return GameRun::Await(run.Store->WriteToServerAsync(true)); });
        EXPECT_EQ(UserData::Parse(Node())->SavedRecords(), (UserData::Records{{"Hero", "before"}}));
    }
    EXPECT_TRUE(std::filesystem::exists(server + ".damaged"));
}

TEST_F(CloudProfileTest, IsClearedHereAndThereAndGoesOnCounting)
{
    std::string player;
    {
        Preferences::SetNumber("frbSignInSrv_gvMygD", static_cast<int>(SignInServiceType::Facebook));
        GameRun run;
        player = run.Analytics.ZorvId();
        SignIn(run);
        EXPECT_TRUE(run.Save("old"));
        Task<> clear = run.Store->Clear(false);
        run.Manager.SaveAll(); // too late
        GameRun::Wait([&] { return clear.IsDone(); });
        EXPECT_EQ(run.StoredHero(), "");
        EXPECT_EQ(run.Store->DataId(), DeviceProfile::GetMd5("account"));
    }
    EXPECT_EQ(Node(), R"({"id":")" + DeviceProfile::GetMd5("machine") + R"(","clr":"1","c":1})");
    EXPECT_THAT(*GameRun::Await(Cloud->Read(DeviceProfile::GetMd5("account"))), HasSubstr(R"("clr":"1")"));

    GameRun next;
    EXPECT_EQ(next.Analytics.ZorvId(), player);
    EXPECT_TRUE(next.Account.IsLoggedIn);
    EXPECT_EQ(DeviceProfile::DataCounter(), 1);
    EXPECT_TRUE(next.Save("new"));
    EXPECT_EQ(DeviceProfile::DataCounter(), 2);
}

TEST_F(CloudProfileTest, IsClearedInBothNodesAsSoonAsTheCloudAnswersAgain)
{
    for (const CloudMood mood : {CloudMood::Fails, CloudMood::Silent})
    {
        GoTo("Before" + std::to_string(static_cast<int>(mood)));
        DeviceProfile::SetCurrentSignInServiceType(SignInServiceType::Facebook);
        {
            GameRun run;
            EXPECT_TRUE(run.Save("old"));
            SignIn(run);
            Cloud->Mood = mood;
            const Task<> clear = run.Store->Clear(false);
            GameRun::Wait([&] { return clear.IsDone(); });
        }
        {
            GameRun next;
            Cloud->Mood = CloudMood::Answers;
            GameRun::Wait([] { return DeviceProfile::ClearOf(DeviceProfile::DeviceId()) == PendingClear::None; });
        }
        GoTo("Anew" + std::to_string(static_cast<int>(mood)));
        EXPECT_EQ(GameRun().Loaded, "");
    }
}

TEST_F(CloudProfileTest, AsksWhoStartsOverWhenAnotherDevicePlaysOnUnseen)
{
    const std::tuple<const char*, bool, CloudMood> cases[] = {{"before", true, CloudMood::Answers},
                                                              {"before, offline", true, CloudMood::Fails},
                                                              {"afterwards", false, CloudMood::Answers},
                                                              {"afterwards, offline", false, CloudMood::Fails}};
    for (const auto& [name, isBefore, mood] : cases)
    {
        SCOPED_TRACE(name);
        const auto goTo = [&, name = name](const std::string& device) { GoTo(device + " " + name); };
        goTo("Desk");
        EXPECT_TRUE(GameRun().Save("common"));
        goTo("Laptop");
        EXPECT_EQ(GameRun().Loaded, "common");
        if (isBefore)
            EXPECT_TRUE(GameRun().Save("laptop"));
        goTo("Desk");
        {
            Cloud->Mood = CloudMood::Fails;
            GameRun desk;
            for (int pause = 0; pause < 20; pause++) // its counter overtakes the laptop's
                desk.Store->WriteAllData();
            Cloud->Mood = mood;
            const Task<> clear = desk.Store->Clear(false);
            GameRun::Wait([&] { return clear.IsDone(); });
            Cloud->Mood = CloudMood::Answers;
        }
        if (isBefore)
            GameRun().Save("new");
        goTo("Laptop");
        {
            GameRun laptop;
            EXPECT_EQ(laptop.Loaded, isBefore ? "laptop" : "common");
            EXPECT_TRUE(laptop.Save("laptop goes on"));
        }
        goTo("Desk");
        GameRun desk;
        EXPECT_EQ(desk.Loaded, isBefore ? "new" : "");
        EXPECT_TRUE(desk.Store->HasOtherGame());
        PutNode("null");
    }
}

TEST_F(CloudProfileTest, TakesTheNewGameOfWhoStartsOverAlsoWhenItIsSlow)
{
    EXPECT_TRUE(GameRun().Save("old"));
    {
        GameRun run;
        Cloud->Delay = 3.5f;
        const Task<> clear = run.Store->Clear(false);
        GameRun::Wait([&] { return clear.IsDone(); });
    }
    for (const std::string game : {"new", "later"})
    {
        GameRun run;
        run.Save(game);
        EXPECT_TRUE(GameRun::Await(run.Store->WriteToServerAsync(true)));
        EXPECT_EQ(UserData::Parse(Node())->SavedRecords().front().second, game);
        EXPECT_FALSE(run.IsBehind);
    }
}

TEST_F(CloudProfileTest, TakesTheNewGameOfWhoStartsOverBeforeTheCloudKnowsHim)
{
    {
        Cloud->Mood = CloudMood::Fails;
        GameRun run;
        Cloud->Mood = CloudMood::Answers;
        const Task<> clear = run.Store->Clear(false);
        GameRun::Wait([&] { return clear.IsDone(); });
    }
    EXPECT_TRUE(GameRun().Save("new"));
}

TEST_F(CloudProfileTest, KeepsWhatWasPlayedOfflineWhileAnotherDeviceStartedOver)
{
    GoTo("Desk");
    EXPECT_TRUE(GameRun().Save("old"));
    GoTo("Laptop");
    Cloud->Mood = CloudMood::Fails;
    GameRun().Save("offline");
    Cloud->Mood = CloudMood::Answers;
    GoTo("Desk");
    {
        GameRun desk;
        const Task<> clear = desk.Store->Clear(false);
        GameRun::Wait([&] { return clear.IsDone(); });
    }
    GoTo("Laptop");
    EXPECT_EQ(GameRun().Loaded, "offline") << "he only looks, and nothing is sent";
    GoTo("Desk");
    EXPECT_TRUE(GameRun().Save("new"));
    GoTo("Laptop");
    GameRun laptop;
    EXPECT_EQ(laptop.Loaded, "offline");
    EXPECT_TRUE(laptop.Store->HasOtherGame());
}

/// A game is a word, to which each sitting adds a letter of its own. A letter may vanish for good only when the player
/// starts over, and then those alone that he sees.
TEST_F(CloudProfileTest, LosesNothingInRandomLivesOfThreeDevices)
{
    for (int life = 0; life < (IsThorough() ? 600 : 12); life++)
    {
        PutNode("null");
        RandomSource chance(life);
        std::map<std::string, std::string> games; // by device
        std::string played;
        std::string story;
        for (char letter = 'a'; letter < 'n'; letter++)
        {
            const std::string device = std::to_string(life) + "ABC"[chance.Range(0, 3)];
            GoTo(device);
            Cloud->Mood = chance.Range(0, 6) > 0 ? CloudMood::Answers : CloudMood::Fails;
            Cloud->Delay = chance.Range(0, 6) > 0 ? 0.0f : 3.5f;
            GameRun run;
            std::string& game = games[device] = run.Loaded;
            story += "\n" + device +
                     (Cloud->Mood == CloudMood::Fails ? " offline: \""
                      : Cloud->Delay > 0.0f           ? " slow: \""
                                                      : ": \"") +
                     game + "\"";
            if (const int deed = chance.Range(0, 4); deed == 0)
            {
                const Task<> clear = run.Store->Clear(false);
                GameRun::Wait([&] { return clear.IsDone(); });
                std::erase_if(played, [&](char given) { return game.find(given) != game.npos; });
                game.clear();
                story += " is given up";
            }
            else if (deed > 1) // else he only looks
            {
                played += letter;
                game += letter;
                run.Save(game);
                story += std::string(" + ") + letter;
            }
            Cloud->Mood = CloudMood::Answers;
            Cloud->Delay = 0.0f;
            std::string kept;
            if (const auto node = UserData::Parse(Node()); node && !node->SavedRecords().empty())
                kept = node->SavedRecords().front().second;
            for (const auto& [name, text] : games)
                kept += text;
            ASSERT_EQ(played.find_first_not_of(kept), played.npos)
                << played << " was played, left is " << kept << story;
        }
    }
}

TEST_F(CloudProfileTest, ReplacesTheRecordsOfTheFirstVersion)
{
    for (const auto& [text, arena] : std::map<std::string, int>{
             {R"({"ArenaProgres": {"ArenaRank": 3, "MaxArenaReached": 5}})", 5}, {"{broken", -1}, {"{}", -1}})
    {
        GoTo("Old" + std::to_string(text.size()));
        Preferences::SetText("Battle_Progress", text);
        Preferences::SetText("Hero", "old");
        GameRun run;
        EXPECT_EQ(run.Loaded, "") << text;
        EXPECT_EQ(Preferences::GetNumber("Old_Battle_Progress", -1), arena) << text;
        EXPECT_FALSE(run.Store->HasKey("Battle_Progress"));
        EXPECT_EQ(Kept("Preferences.first-version-1.db", "Hero"), "old");

        run.Hero.SaveData("present");
        Preferences::SetText("Battle_Progress", text);
        EXPECT_EQ(GameRun().Loaded, "present") << "a stray text deletes nothing";
    }
}

TEST_F(CloudProfileTest, OutlivesARestartWhileCallsAreOnTheirWay)
{
    {
        GameRun run;
        Cloud->Delay = 1.0f;
        run.Hero.SaveData(std::string(1 << 20, 'x'));
        run.Store->WriteToServerAsync(true).Forget();
        for (int frame = 0; frame < 13; ++frame)
            Frames::Step(0.1); // in the last one the worker begins to pack
    }
    Frames::Reset();
}

namespace
{

/// One that does worse than to fail.
class ThrowingCloud : public LocalCloud
{
public:
    using LocalCloud::LocalCloud;
    Task<bool> Write(std::string, std::string) override
    {
        co_await NextFrame();
        throw std::runtime_error("out of order");
    }
};

/// A device that lacks what the cloud needs, or a network that swallows everything.
class BadCloud : public LocalCloud
{
public:
    BadCloud(std::string file, bool isSilent) : LocalCloud(std::move(file)), m_IsSilent(isSilent) {}
    Task<bool> Check() override
    {
        co_await WaitUntil([this] { return !m_IsSilent || Mood == CloudMood::Answers; });
        co_return Mood == CloudMood::Answers;
    }

private:
    bool m_IsSilent;
};

}

TEST_F(CloudProfileTest, IsMarkedWhenItCannotBeCleared)
{
    Platform::Current().Cloud = std::make_shared<ThrowingCloud>(m_Test.Path + "/Cloud.db");
    auto& boot = MakeObject("Cloud").Add<FirebaseBoothstrap>();
    Task<> start = boot.InitializeAsync();
    GameRun::Wait([&] { return start.IsDone(); });
    FirebaseService& store = boot.FirebasePersistentService();
    store.SaveData("Hero", "mine");
    Task<> clear = boot.ClearData(false);
    GameRun::Wait([&] { return clear.IsDone(); });
    EXPECT_EQ(store.GetData("Hero"), "");
    EXPECT_EQ(DeviceProfile::ClearOf(store.DataId()), PendingClear::Untold);
}

TEST_F(CloudProfileTest, NeverHoldsTheStartOfTheGame)
{
    for (const bool isSilent : {false, true})
    {
        Cloud = std::make_shared<BadCloud>(m_Test.Path + "/Cloud.db", isSilent);
        Platform::Current().Cloud = Cloud;
        Cloud->Mood = CloudMood::Silent;
        SceneObject& object = MakeObject("Cloud");
        auto& boot = object.Add<FirebaseBoothstrap>();
        ASSERT_EQ(FirebaseBoothstrap::Instance(), &boot);
        Task<> start = boot.InitializeAsync();
        GameRun::Wait([&] { return start.IsDone(); });
        FirebaseService& store = boot.FirebasePersistentService();
        store.SaveData("Hero", "mine");
        EXPECT_EQ(store.GetData("Hero"), "mine");
        EXPECT_FALSE(GameRun::Await(store.WriteToServerAsync(true)));

        Cloud->Mood = CloudMood::Answers;
        GameRun::Wait([&] { return GameRun::Await(store.WriteToServerAsync(true)); });
        EXPECT_EQ(UserData::Parse(Node())->SavedRecords().front().second, "mine");
        Destroy(&object);
        Frames::Step(0.1);
        EXPECT_EQ(FirebaseBoothstrap::Instance(), nullptr);
    }
}
