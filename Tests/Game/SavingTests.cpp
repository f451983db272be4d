/*
 * Checks when and how records reach the storage through PersistenceInstaller, and how older data
 * is taken over. The fixture builds a cloud in a test folder, a small game context and the
 * installer below it. A test first sets the installer's fields and the stored texts, then calls
 * Start, which registers and initializes the services and loads the hero record. After that,
 * frames, screen changes and pauses drive the saving, and the result is read from the preferences
 * or from the file itself.
 */
#include "Game/Saving/PersistenceInstaller.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Platform/LocalCloud.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Database.h"
#include "Engine/Types/Describe.h"
#include "Game/Cloud/FirebaseBoothstrap.h"
#include "Game/Saving/MigrationHelper.h"
#include "Game/Screens/IScreenChange.h"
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
    // Pausing changes the same flag that GameRunning reports, so an installer that asks whether
    // the game runs sees the pause too.
    void ApplicationPaused(bool paused) override { IsRunning = !paused; }

    Orlamet::PrioritizedDependencyManager Services{static_cast<IVardunGameContext&>(*this), false};
    bool IsRunning = true;

    BOOST_DESCRIBE_CLASS(Context, (Engine::Component), (), (), ())
};
ENGINE_TYPE(Context);

// Stands in for the screens of the game; ChangeScreen raises its event by hand.
class Screens final : public Orlamet::IService, public IScreenChange
{
};

struct Gold final : Orlamet::ValueStateScriptableObject<int>
{
};

class SavingTest : public testing::Test
{
protected:
    SavingTest()
    {
        // The reset comes first, as the cloud is put into the fresh platform. The cloud storage is
        // opened before the installer exists.
        Engine::Platform::Reset();
        Engine::Platform::Current().Cloud = std::make_shared<Engine::LocalCloud>(m_Folder.Path + "/Cloud.db");
        Engine::MakeObject("Cloud").Add<FirebaseBoothstrap>();
        FirebaseBoothstrap::Instance()->FirebasePersistentService().Open();
        m_Context = &Engine::MakeObject("Context").Add<Context>();
        m_Installer = &Engine::MakeObject("Persistence", &m_Context->Owner()).Add<PersistenceInstaller>();
    }
    ~SavingTest() override
    {
        // The body of a destructor runs before the members go, so frames and platform are reset
        // while the hero record, the screens and the gold still exist.
        Engine::Frames::Reset();
        Engine::Platform::Reset();
    }

    // Fills a field of the installer by its name, as content would. The name must exist and T must
    // be exactly the type of the field, as the cast from void* checks nothing.
    template <class T>
    void Set(std::string_view field, T value)
    {
        void* place = Engine::TypeOf<PersistenceInstaller>().FindField(field)->In(static_cast<void*>(m_Installer));
        *static_cast<T*>(place) = std::move(value);
    }

    void Start()
    {
        m_Installer->RegisterServices(*m_Context);
        // Registered between the two calls to the installer, so that Initialize can already find
        // the screens.
        m_Context->Services.Register(&m_Screens);
        m_Installer->Initialize(*m_Context);
        m_Hero.RegisterToManager(*m_Context->Services.Get<Orlamet::IPersistenceManager>());
        m_Hero.TryLoadData();
    }
    /// What the device would still know after a kill.
    std::string OnDisk(const std::string& key)
    {
        // A connection of its own sees what has been written to the file, whereas
        // Preferences::GetText may know more. A missing row gives an empty text.
        Engine::Database file(Engine::DataFolder().Root() + "/Preferences.db");
        Engine::Statement row = file.Prepare("SELECT Value FROM Preferences WHERE Key = ?");
        row.With(key);
        return row.Next() ? row.Text(0) : std::string();
    }
    void ChangeScreen() { m_Screens.OnScreenChange(nullptr, nullptr); }

    Engine::TestFolder m_Folder;
    Gold m_Gold;
    Screens m_Screens;
    Orlamet::BasicDataStorage<std::string> m_Hero{"Hero"};
    Context* m_Context;
    PersistenceInstaller* m_Installer;
};

}

TEST_F(SavingTest, SavesAtScreenChangesNowAndThen)
{
    Start();
    m_Hero.OnLoadSuccessful("Ada");
    Engine::Frames::Step(4.0);
    // Four seconds are too soon for a save, and the request is not remembered: two seconds later
    // the file is still empty.
    ChangeScreen();
    Engine::Frames::Step(2.0);
    EXPECT_EQ(OnDisk("Hero"), "");

    ChangeScreen();
    EXPECT_EQ(OnDisk("Hero"), ""); // the next frame saves
    // Changed after the save was asked for. The frame that saves takes the value of that moment,
    // so Eve is written and not Ada.
    m_Hero.OnLoadSuccessful("Eve");
    Engine::Frames::Step(0.1);
    EXPECT_EQ(OnDisk("Hero"), "Eve");

    // With the game not running, neither nine seconds nor a screen change may write Ida.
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
    // Asks for a save in the next frame, but the pause comes first and must write by itself, with
    // the newest value. After the pause there is no further screen change, and Ida must still be
    // on disk one frame later.
    ChangeScreen();
    m_Hero.OnLoadSuccessful("Eve");
    Engine::Frames::Pause(true);
    EXPECT_EQ(OnDisk("Hero"), "Eve");
    Engine::Frames::Pause(false);
    m_Hero.OnLoadSuccessful("Ida");
    Engine::Frames::Step(0.1);
    EXPECT_EQ(OnDisk("Hero"), "Ida");
}

TEST_F(SavingTest, CurrenciesKeepTheirBalance)
{
    std::vector<PersistentCurrencySetup> currencies(1);
    currencies[0].DataKey = "Gold";
    // A currency without a target is refused when the fields are checked, before anything is
    // started.
    EXPECT_THROW(
        {
            Set("m_PersistentCurrencies", currencies);
            static_cast<Engine::Component*>(m_Installer)->CheckFields();
        },
        std::invalid_argument);
    currencies[0].PeristenceTarget = &m_Gold;
    Set("m_PersistentCurrencies", currencies);
    Preferences::SetText("Gold", "70");
    Start();
    EXPECT_EQ(m_Gold.Value(), 70);
    // Written at once, with no frame or screen change in between.
    m_Gold.SetValue(80);
    EXPECT_EQ(Preferences::GetText("Gold"), "80");
    m_Installer->DeInitialize();
}

TEST_F(SavingTest, OverriddenRecordsAreReadButNeverStored)
{
    Set("UseOverrides", true);
    // Two entries for the same key: the first one counts.
    Set("m_DataOverride", std::vector<PersistentDataOverride>{{"Hero", "Zoe"}, {"Hero", "Max"}});
    Preferences::SetText("Hero", "Ada");
    Start();
    EXPECT_EQ(m_Hero.TryLoadData(), "Zoe");
    // Saving goes through to the stored text, but reading still gives the override. So Zoe is what
    // the game sees while Eve is what is kept.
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
        // Counts are compared with each step in turn, not with their sum. For "common", 9 copies
        // reach 2 and 4 but not 10, which makes level 3, and 10 copies make level 4. For "odd", 3
        // copies fail at the first step of 5, so the later 2 is not reached and the level stays 1.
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
    EXPECT_EQ(level(0, 1), 1);
    EXPECT_EQ(level(0, 2), 2);
    EXPECT_EQ(level(0, 9), 3);
    EXPECT_EQ(level(0, 10), 4);
    EXPECT_EQ(level(1, 3), 1);
    // A card without a rarity has no row and stays at level 1, however many copies there are.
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
    // A text that cannot be read must stay where it is, and nothing may be stored under the new
    // key. The old key is emptied after a successful move, as the last check shows.
    store.SaveData("Old", "neither plain nor scrambled");
    EXPECT_FALSE(MigrationHelper::TryToLoadOldDataKey(purse, "Old", store));
    EXPECT_EQ(store.GetData("Old"), "neither plain nor scrambled");
    EXPECT_FALSE(store.HasKey("Purse"));
    store.SaveData("Old", R"({"_ticks":7})");
    EXPECT_TRUE(MigrationHelper::TryToLoadOldDataKey(purse, "Old", store));
    EXPECT_EQ(store.GetData("Purse"), R"({"_ticks":7})");
    EXPECT_EQ(store.GetData("Old"), "");
}
