/*
 * Runs a PersistenceInstaller on local files and checks which records reach the disk, at what
 * moment, and what is read back. The fixture's constructor puts a local cloud and a content folder
 * into a temporary folder; Start() then copies the installer from a template and takes it through
 * its start. After that a test sets m_Hero, steps frames, changes screens or pauses, and compares
 * OnDisk() or Preferences with what it expects. Two tests on MigrationHelper cover card levels and
 * records that move to a new key.
 */
#include "Game/Online/Cloud/PersistenceInstaller.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Content/Content.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Database.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Saving/MigrationHelper.h"
#include "Game/Core/Screens/IScreenChange.h"
#include "Game/Online/Cloud/FirebaseBoothstrap.h"
#include "Packages/Persistence/BasicDataStorage.h"
#include "Packages/Services/DependencyManager.h"
#include "Tests/TestFolder.h"

using namespace Vardun;
using Engine::Preferences;

namespace
{

/// Stands in for the game context above the installer: a pause stops the game.
class Context final : public Engine::Component, public IVardunGameContext, public IVardunGameState
{
public:
    Orlamet::ILocator& ServiceLocator() override { return Services; }
    IVardunGameState& GameState() override { return *this; }
    Orlamet::IDependencyManager& DependencyManager() override { return Services; }
    bool GameRunning() const override { return IsRunning; }
    void ApplicationPaused(bool paused) override { IsRunning = !paused; }

    Orlamet::PrioritizedDependencyManager Services{static_cast<IVardunGameContext&>(*this), false};
    bool IsRunning = true;

    BOOST_DESCRIBE_CLASS(Context, (Engine::Component), (), (), ())
};
ENGINE_TYPE(Context);

class Screens final : public Orlamet::IService, public IScreenChange
{
};

class SavingTest : public testing::Test
{
protected:
    SavingTest()
    {
        Engine::Platform::Reset();
        Engine::Platform::Current().Cloud = std::make_shared<Engine::LocalCloud>(m_Folder.Path + "/Cloud.db");
        Engine::MakeObject("Cloud").Add<FirebaseBoothstrap>();
        FirebaseBoothstrap::Instance()->FirebasePersistentService().Open();
        m_Context = &Engine::MakeObject("Context").Add<Context>();
        Engine::SetContentFolder(m_Folder.Path + "/Content");
    }
    ~SavingTest() override
    {
        Engine::Frames::Reset();
        Engine::Platform::Reset();
        Engine::SetContentFolder(m_Content);
    }

    /// With the fields that designers give the installer.
    void Start(const std::string& fields = "{}")
    {
        Engine::ContentFolder().Write("Templates/Saving.json", R"({"PersistenceInstaller": )" + fields + "}");
        Engine::SceneObject& object = Engine::MakeCopy(*Engine::Content::Template("Saving"), &m_Context->Owner());
        m_Installer = object.Get<PersistenceInstaller>();
        // The installer's services and m_Screens are registered before Initialize(), so that it
        // can find them; m_Hero then joins the manager and loads before OnStart().
        m_Installer->RegisterServices(*m_Context);
        m_Context->Services.Register(&m_Screens);
        m_Installer->Initialize(*m_Context);
        m_Hero.RegisterToManager(*m_Context->Services.Get<Orlamet::IPersistenceManager>());
        m_Hero.TryLoadData();
        m_Installer->OnStart();
        Engine::Frames::Step(0.0);
    }
    /// What the device would still know after a kill.
    std::string OnDisk(const std::string& key)
    {
        // A second connection reads the file itself, so values that are so far held in memory do
        // not show. A missing row gives an empty text, the same as a stored empty one.
        Engine::Database file(Engine::DataFolder().Root() + "/Preferences.db");
        Engine::Statement row = file.Prepare("SELECT Value FROM Preferences WHERE Key = ?");
        row.With(key);
        return row.Next() ? row.Text(0) : std::string();
    }
    void ChangeScreen() { m_Screens.OnScreenChange(nullptr, nullptr); }

    Engine::TestFolder m_Folder;
    Screens m_Screens;
    Orlamet::BasicDataStorage<std::string> m_Hero{"Hero"};
    Context* m_Context;
    PersistenceInstaller* m_Installer = nullptr;

private:
    // Initialized before the constructor's body redirects the content folder, so it holds the
    // former root for the destructor to put back.
    std::string m_Content = Engine::ContentFolder().Root();
};

}

TEST_F(SavingTest, SavesAtScreenChangesNowAndThen)
{
    Start();
    m_Hero.OnLoadSuccessful("Ada");
    // A screen change at 4 seconds saves nothing, nor is it made up for by 6. The change at 6
    // seconds does save, so more than 4 and at most 6 seconds have to pass first.
    Engine::Frames::Step(4.0);
    ChangeScreen();
    Engine::Frames::Step(2.0);
    EXPECT_EQ(OnDisk("Hero"), "");

    ChangeScreen();
    EXPECT_EQ(OnDisk("Hero"), ""); // the next frame saves
    // Set after the screen change but before the frame, and still stored: the save takes the data
    // as it is when it runs.
    m_Hero.OnLoadSuccessful("Eve");
    Engine::Frames::Step(0.1);
    EXPECT_EQ(OnDisk("Hero"), "Eve");

    // Set directly, since Frames::Pause() would itself save. The 9 seconds are long enough for a
    // save, so what holds it back is that GameRunning() is false.
    m_Context->IsRunning = false;
    m_Hero.OnLoadSuccessful("Ida");
    Engine::Frames::Step(9.0);
    ChangeScreen();
    Engine::Frames::Step(0.1);
    EXPECT_EQ(OnDisk("Hero"), "Eve");
}

TEST_F(SavingTest, APauseSavesAtOnceAlsoDuringASave)
{
    Start();
    Engine::Frames::Step(6.0);
    m_Hero.OnLoadSuccessful("Ada");
    ChangeScreen();
    m_Hero.OnLoadSuccessful("Eve");
    // No frame has passed since the screen change, so its save is still waiting. The pause writes
    // Eve without one, and the waiting save goes on afterwards: a short frame stores Ida with no
    // further screen change.
    Engine::Frames::Pause(true);
    EXPECT_EQ(OnDisk("Hero"), "Eve");
    Engine::Frames::Pause(false);
    m_Hero.OnLoadSuccessful("Ida");
    Engine::Frames::Step(0.1);
    EXPECT_EQ(OnDisk("Hero"), "Ida");
}

TEST_F(SavingTest, CurrenciesKeepTheirBalance)
{
    Engine::ContentFolder().Write("Settings/Gold.json", R"({"type": "GameCurrency", "baseValue": 50})");
    Engine::ContentFolder().Write("Settings/Gems.json", R"({"type": "GameCurrency", "baseValue": 5})");
    // Gold has a stored balance, which wins over its base value of 50; Gems has none and so starts
    // at its base value 5.
    Preferences::SetText("Gold_Balance", "70");
    Start(R"({"persistentCurrencies": [{"dataKey": "Gold_Balance", "peristenceTarget": "Settings/Gold"},
                                       {"dataKey": "Gems_Balance", "peristenceTarget": "Settings/Gems"}]})");
    EXPECT_EQ(Engine::Content::Load<GameCurrency>("Settings/Gems")->Value(), 5);
    const auto* gold = Engine::Content::Load<GameCurrency>("Settings/Gold");
    EXPECT_EQ(gold->Value(), 70);
    gold->SetValue(80);
    EXPECT_EQ(Preferences::GetText("Gold_Balance"), "80");
    m_Installer->DeInitialize();
}

TEST_F(SavingTest, OverriddenRecordsAreReadButNeverStored)
{
    Preferences::SetText("Hero", "Ada");
    // Hero is listed twice and the first entry wins: Zoe is read in place of the stored Ada, and
    // Max goes unused.
    Start(R"({"useOverrides": true, "dataOverride": [{"persistenceKey": "Hero", "data": "Zoe"},
                                                     {"persistenceKey": "Hero", "data": "Max"}]})");
    EXPECT_EQ(m_Hero.TryLoadData(), "Zoe");
    // Saving passes the override by: Eve goes to the store, while Load() still puts Zoe into the
    // record.
    m_Hero.SaveData("Eve");
    EXPECT_EQ(Preferences::GetText("Hero"), "Eve");
    m_Hero.Load();
    EXPECT_EQ(m_Hero.TryLoadData(), "Zoe");
    EXPECT_EQ(m_Context->Services.Get<Orlamet::IPersistentService>()->GetData("Hero"), "Eve");
}

TEST(MigrationHelperTest, CopiesOfACardBecomeItsLevel)
{
    struct Level
    {
        int Count;
    };
    struct Row
    {
        const char* Rarity;
        std::vector<Level> LevelDetails;
    };
    struct
    {
        std::vector<Row> RarityUpgrades;
    } const table{{{"common", {{2}, {4}, {10}}}, {"odd", {{5}, {2}}}}};
    struct Card
    {
        const char* Rarity() const { return Of; }
        const char* Of;
    };
    const auto level = [&](std::size_t row, int count) {
        return MigrationHelper::GetCardLevelFromCount(Card{table.RarityUpgrades[row].Rarity}, count, table);
    };
    // Each step is compared with the whole count, and the steps are not added up: 9 reaches 2 and
    // 4 but not 10, which gives 1 + 2 = 3, and 10 gives 4.
    EXPECT_EQ(level(0, 1), 1);
    EXPECT_EQ(level(0, 2), 2);
    EXPECT_EQ(level(0, 9), 3);
    EXPECT_EQ(level(0, 10), 4);
    // The steps are taken in order and end at the first one not reached: 3 is below 5, so the
    // later 2 no longer counts.
    EXPECT_EQ(level(1, 3), 1);
    EXPECT_EQ(MigrationHelper::GetCardLevelFromCount(Card{nullptr}, 99, table), 1);
}

TEST_F(SavingTest, OldKeysMoveToTheirObject)
{
    Start();
    Orlamet::IPersistentService& store = FirebaseBoothstrap::Instance()->FirebasePersistentService();
    struct Purse final : Orlamet::BasicDataStorage<Orlamet::SerializableTimeSpan>
    {
        using BasicDataStorage::BasicDataStorage;
    } purse("Purse");
    purse.RegisterToManager(*m_Context->Services.Get<Orlamet::IPersistenceManager>());
    EXPECT_FALSE(MigrationHelper::TryToLoadOldDataKey(purse, "Old", store));
    store.SaveData("Old", "neither plain nor scrambled");
    // Text that cannot be read leaves both keys alone: Old keeps it, and Purse is not created.
    EXPECT_FALSE(MigrationHelper::TryToLoadOldDataKey(purse, "Old", store));
    EXPECT_EQ(store.GetData("Old"), "neither plain nor scrambled");
    EXPECT_FALSE(store.HasKey("Purse"));
    store.SaveData("Old", R"({"_ticks":7})");
    EXPECT_TRUE(MigrationHelper::TryToLoadOldDataKey(purse, "Old", store));
    EXPECT_EQ(store.GetData("Purse"), R"({"_ticks":7})");
    EXPECT_EQ(store.GetData("Old"), "");
}
