/*
 * Tests the saving and loading of game state: values of several kinds, damaged, empty and old
 * records, refused writes, a process killed during a save, and components and assets that save
 * themselves. An object is registered with a manager under its key; the manager then passes data
 * between the object's hooks and a store. Several tests load again through a new manager, so that
 * the result comes from the store and not from memory. The fixture collects log lines too, since
 * some failures are reported there rather than thrown.
 */
#include "Packages/Persistence/PersistenceManager.h"

#include <csignal>

#include <sys/wait.h>
#include <unistd.h>

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Types/Describe.h"
#include "Packages/Persistence/BasicDataStorage.h"
#include "Packages/Persistence/Crypto.h"
#include "Packages/Persistence/MigrationMonoPersistentObject.h"
#include "Packages/Persistence/PersistenceScriptableObjectBase.h"
#include "Packages/Persistence/PersistentComponent.h"
#include "Packages/Persistence/PlayerPrefsPersistentServiceWithMapping.h"
#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Persistence/SimpleJsonLocalStorage.h"
#include "Packages/Services/DependencyLocator.h"
#include "Tests/TestFolder.h"

using namespace Orlamet;
using Engine::DateTime;
using Engine::TimeSpan;
using testing::HasSubstr;

namespace
{

enum class Rank
{
    Squire,
    Knight
};
BOOST_DESCRIBE_ENUM(Rank, Squire, Knight)

struct Purse
{
    // The default of 100 lets a test tell a fallback to defaults from a purse that was read as 0.
    std::int64_t Gold = 100;
    std::vector<int> Gems;

    bool operator==(const Purse&) const = default;
    BOOST_DESCRIBE_CLASS(Purse, (), (Gold, Gems), (), ())
};
ENGINE_TYPE(Purse);

struct OldPurse
{
    int Coins = 0;
    BOOST_DESCRIBE_CLASS(OldPurse, (), (Coins), (), ())
};
ENGINE_TYPE(OldPurse);

/// The form in which the first versions wrote their records.
std::string Scrambled(std::string_view text, std::string_view key)
{
    // The text is framed by a prefix and salt, then encrypted with the given key and written as
    // Base64. The tests pass the record's own storage key for it.
    const std::string plain = std::string(32, 'f') + std::string(Crypto::SaltIndicator) + "{3}" + std::string(text) +
                              "\xC3\xB6" // salt that is no plain ASCII
                              "\xF0\x9F\x98\x80";
    return Engine::ToBase64(*Engine::EncryptOldRecord(Engine::BytesOf(plain), Engine::BytesOf(key)));
}

/// A store that can be told to refuse.
class MoodyStore final : public PlayerPrefsPersistenceService
{
public:
    void SaveData(std::string_view key, std::string_view text, PersistentDataDestination destination) override
    {
        // Refuses before the base class is reached, so that what was stored earlier stays as it
        // was.
        if (RefusesToSave)
            throw std::runtime_error("The disk is full");
        PlayerPrefsPersistenceService::SaveData(key, text, destination);
        (destination == PersistentDataDestination::Local ? Local : Online).insert(std::string(key));
    }
    void Delete(std::string_view key) override
    {
        if (RefusesToDelete)
            throw std::runtime_error("The disk is read-only");
        PlayerPrefsPersistenceService::Delete(key);
    }

    bool RefusesToSave = false;
    bool RefusesToDelete = false;
    std::set<std::string> Online, Local;
};

class PersistenceTest : public testing::Test
{
protected:
    PersistenceTest()
    {
        m_Listener = Engine::Logger::Attach([this](const Engine::LogLine& line) { m_Log += line.Text + "\n"; });
    }
    ~PersistenceTest() override { Engine::Logger::Detach(m_Listener); }

    std::string Log()
    {
        Engine::Logger::Deliver();
        return std::exchange(m_Log, {});
    }

    Engine::TestFolder m_Folder;
    MoodyStore m_Moody;
    IPersistentService& m_Store = m_Moody;
    PersistenceManager m_Manager{m_Store};

private:
    int m_Listener;
    std::string m_Log;
};

/// What a start of the game reads under a key.
template <class T>
std::optional<T> LoadAfresh(IPersistentService& store, const std::string& key)
{
    // A new manager and storage hold nothing yet, so the value can only come from the store.
    PersistenceManager manager(store);
    BasicDataStorage<T> storage(key);
    storage.RegisterToManager(manager);
    return storage.TryLoadData();
}

template <class T>
void ExpectToComeBack(IPersistentService& store, const std::string& text, T state)
{
    PersistenceManager manager(store);
    BasicDataStorage<T> storage("State");
    storage.RegisterToManager(manager);
    storage.SaveData(state);
    EXPECT_EQ(store.GetData("State"), text);
    EXPECT_EQ(LoadAfresh<T>(store, "State"), state);
}

}

TEST_F(PersistenceTest, StatesOfAnyKindComeBack)
{
    // 9007199254740993 is 2^53 + 1, which a double cannot hold; a detour through one would change
    // the last digit.
    ExpectToComeBack(m_Store, R"({"Gold":9007199254740993,"Gems":[1,2]})", Purse{9007199254740993, {1, 2}});
    ExpectToComeBack(m_Store, "0.1", 0.1f);
    ExpectToComeBack(m_Store, "-7", -7);
    ExpectToComeBack(m_Store, "True", true);
    ExpectToComeBack(m_Store, "Knight", Rank::Knight);
    // A string is stored as it is, spaces and all, although it looks like the start of JSON.
    ExpectToComeBack(m_Store, " {\"a\" ", std::string(" {\"a\" "));

    // As other languages and versions have written them.
    m_Store.SaveData("Comma", " 2,5 ");
    // "&H" marks a hexadecimal number: 1 * 16 + 15 = 31.
    m_Store.SaveData("Hexadecimal", "&H1f");
    m_Store.SaveData("Signed", " +5 ");
    EXPECT_EQ(LoadAfresh<float>(m_Store, "Comma"), 2.5f);
    EXPECT_EQ(LoadAfresh<int>(m_Store, "Hexadecimal"), 31);
    EXPECT_EQ(LoadAfresh<int>(m_Store, "Signed"), 5);
    EXPECT_EQ(LoadAfresh<Purse>(m_Store, "Missing"), Purse());
    EXPECT_EQ(Log(), "");
}

TEST_F(PersistenceTest, DamagedRecordsGiveDefaultsAndAreKept)
{
    const std::string good = R"({"Gold":5,"Gems":[1,2]})";
    // The first text breaks off inside the name "Gems", after a valid Gold of 5; the purse must
    // still be the whole default and not half filled. Others hold wrong types, a number too large
    // for 64 bits, bytes that are no text, and nesting so deep that a recursive reader could
    // exhaust its stack.
    const std::string damaged[] = {
        good.substr(0, 15),
        R"({"Gold":"many"})",
        R"({"Gold":99999999999999999999999})",
        R"({"Gems":{"a":1}})",
        "[1]",
        "\x01\xFF",
        R"({"Gems":)" + std::string(100000, '[') + std::string(100000, ']') + "}",
    };
    int number = 0;
    for (const std::string& text : damaged)
    {
        const std::string key = "Purse" + std::to_string(number++);
        m_Store.SaveData(key, text);
        for (const bool isAsync : {false, true})
        {
            PersistenceManager manager(m_Store);
            BasicDataStorage<Purse> storage(key);
            storage.RegisterToManager(manager);
            isAsync ? manager.LoadAsync(storage).Forget() : storage.Load();
            EXPECT_EQ(storage.OnSave(), Purse()) << text.substr(0, 50);
            EXPECT_THAT(Log(), HasSubstr("Cannot fill data from " + key + " int OnLoaded(data) method at "));
        }
        // The unreadable text must outlive this overwriting. The two failed loads before it lead
        // to one copy, not two, and that copy is stored as local data.
        m_Store.SaveData(key, "{}");
        EXPECT_EQ(m_Store.GetData(key + "_unreadable1"), text);
        EXPECT_FALSE(m_Store.HasKey(key + "_unreadable2"));
        EXPECT_TRUE(m_Moody.Local.contains(key + "_unreadable1"));
    }

    // Silver is unknown to Purse and is passed over with its nested content, while Gold and Gems
    // are read.
    m_Store.SaveData("Newer", R"({"Gold":5,"Silver":[{"a":1}],"Gems":[1,2]})");
    EXPECT_EQ(LoadAfresh<Purse>(m_Store, "Newer"), (Purse{5, {1, 2}}));
}

TEST_F(PersistenceTest, EmptyRecordsGiveDefaults)
{
    m_Store.SaveData("Purse", "");
    BasicDataStorage<Purse> storage("Purse");
    storage.RegisterToManager(m_Manager);
    storage.Load();
    EXPECT_EQ(storage.OnSave(), Purse());
    EXPECT_TRUE(m_Manager.IsLoaded(storage));
    EXPECT_THAT(Log(), HasSubstr("Trying to load data for Purse but got null"));
    // The blocking load reported the empty record; the async one says nothing.
    m_Manager.LoadAsync(storage).Forget();
    EXPECT_EQ(Log(), "");
}

TEST_F(PersistenceTest, WhatWasNeverLoadedIsNotSavedOver)
{
    m_Store.SaveData("Seen", R"({"Gold":1})");
    m_Store.SaveData("Unseen", R"({"Gold":2})");
    m_Store.SaveData("OldUnseen", R"({"Coins":3})");
    // Its OnSave gives a value even before any load. The manager itself must therefore hold back a
    // save that would overwrite a record nobody has read.
    class Eager final : public PersistentObjectBase<Purse>
    {
    public:
        explicit Eager(std::string key) : m_Key(std::move(key)) {}
        std::string Key() const override { return m_Key; }
        void OnLoadSuccessful(Purse purse) override { Held = purse; }
        void OnLoadUnSuccessful() override { Held = {}; }
        std::optional<Purse> OnSave() override { return Held; }
        Purse Held{0};

    private:
        std::string m_Key;
    };
    Eager seen("Seen"), unseen("Unseen"), fresh("Fresh");
    MigrationDataStorage<Purse, OldPurse> moved("Moved", "OldUnseen", [](OldPurse old) { return Purse{old.Coins}; });
    for (IPersistentObject* object : std::initializer_list<IPersistentObject*>{&seen, &unseen, &fresh, &moved})
        object->RegisterToManager(m_Manager);
    // The storage has a value now, but the record under its old key was not read, so SaveAll must
    // not write the new one.
    moved.OnLoadSuccessful({});
    seen.Load();
    seen.Held.Gold++;

    m_Manager.SaveAll();
    m_Manager.SaveAllAsync().Forget();
    EXPECT_EQ(m_Store.GetData<Purse>("Seen")->Gold, 2);
    EXPECT_EQ(m_Store.GetData("Unseen"), R"({"Gold":2})");
    EXPECT_EQ(m_Store.GetData<Purse>("Fresh")->Gold, 0);
    EXPECT_FALSE(m_Store.HasKey("Moved"));

    // A direct Save goes through although nothing was loaded, and from then on SaveAll includes
    // the object.
    unseen.Save(); // its own wish
    unseen.Held.Gold = 7;
    m_Manager.SaveAll();
    EXPECT_EQ(m_Store.GetData<Purse>("Unseen")->Gold, 7);
}

TEST_F(PersistenceTest, FailedSavesKeepWhatIsStored)
{
    BasicDataStorage<Purse> storage("Purse");
    storage.RegisterToManager(m_Manager);
    m_Manager.Save(storage); // nothing loaded or set yet
    EXPECT_THAT(Log(), HasSubstr("Trying to save data from Purse but got null"));
    EXPECT_FALSE(m_Store.HasKey("Purse"));

    storage.SaveData({1});
    m_Moody.RefusesToSave = true;
    // This save fails without throwing: the store keeps 1 while the storage holds 2.
    storage.SaveData({2});
    m_Manager.SaveAllAsync().Forget();
    EXPECT_THAT(Log(), HasSubstr("Cannot parse to Purse Stack : The disk is full"));
    EXPECT_EQ(m_Store.GetData<Purse>("Purse")->Gold, 1);
    EXPECT_EQ(storage.TryLoadData()->Gold, 2);
}

TEST_F(PersistenceTest, OldRecordsMoveToTheirNewKey)
{
    const std::string oldKey = "Old_Purse_Key_16";
    const auto convert = [](OldPurse old) { return Purse{old.Coins}; };
    // An old record goes away only once the new one is stored. With a refused save the old one
    // stays; with a refused delete both exist, and the loaded value is right either way. Text in
    // neither form gives the default 100 and is kept. The scrambled case holds the new form
    // already, so its 8 needs no conversion.
    struct
    {
        std::string Old;
        bool RefusesToSave, RefusesToDelete;
        int Gold;
        bool IsNewStored, IsOldStored;
    } const cases[] = {
        {R"({"Coins":7})", false, false, 7, true, false},
        {Scrambled(R"({"Gold":8})", oldKey), false, false, 8, true, false},
        {"neither", false, false, 100, false, true},
        {R"({"Coins":7})", true, false, 7, false, true},
        {R"({"Coins":7})", false, true, 7, true, true},
    };
    for (const auto& [old, refusesToSave, refusesToDelete, gold, isNewStored, isOldStored] : cases)
        for (const bool isAsync : {false, true})
        {
            // Clearing up after the case before comes ahead of setting the refusals, which would
            // hit these calls as well.
            m_Store.Delete("Purse");
            m_Store.SaveData(oldKey, old);
            m_Moody.RefusesToSave = refusesToSave;
            m_Moody.RefusesToDelete = refusesToDelete;

            PersistenceManager manager(m_Store);
            MigrationDataStorage<Purse, OldPurse> storage("Purse", oldKey, convert);
            storage.RegisterToManager(manager);
            isAsync ? manager.LoadAsync(storage).Forget() : storage.Load();
            m_Moody.RefusesToSave = m_Moody.RefusesToDelete = false;

            EXPECT_EQ(storage.OnSave()->Gold, gold) << old;
            EXPECT_EQ(m_Store.HasKey("Purse"), isNewStored) << old;
            EXPECT_EQ(m_Store.HasKey(oldKey), isOldStored) << old;
            EXPECT_TRUE(!isNewStored || m_Store.GetData<Purse>("Purse")->Gold == gold);
        }
}

// Each round forks a game that saves over and over, kills it and checks that the records come from
// one and the same save. A SaveAll cut off in the middle must leave the state before it, not a
// mixture.
TEST_F(PersistenceTest, AKillDuringASaveLosesNothing)
{
    constexpr int Records = 20;
    const auto start = [](PersistenceManager& manager) {
        std::vector<std::unique_ptr<BasicDataStorage<Purse>>> purses;
        for (int i = 0; i < Records; i++)
        {
            purses.push_back(std::make_unique<BasicDataStorage<Purse>>("Purse" + std::to_string(i)));
            purses.back()->RegisterToManager(manager);
            purses.back()->Load();
        }
        return purses;
    };
    std::int64_t last = 0;
    for (int round = 0; round < 4; round++)
    {
        int ready[2];
        ASSERT_EQ(pipe(ready), 0);
        const pid_t game = fork();
        if (game == 0)
        {
            // The records are registered with the child's copy of m_Manager, so the parent's stays
            // empty and the next round can use the same keys.
            const auto purses = start(m_Manager);
            for (std::int64_t gold = last + 1;; gold++)
            {
                // The twenty purses carry the same number, also in 200 gems each, so a mixture of
                // two saves would show.
                for (const auto& purse : purses)
                    purse->OnLoadSuccessful({gold, std::vector<int>(200, static_cast<int>(gold))});
                m_Manager.SaveAll();
                Engine::Preferences::Flush();
                if (write(ready[1], "x", 1) != 1)
                    _exit(1);
            }
        }
        char mark = 0;
        // Waits for the first finished save, which is why gold must exceed last afterwards.
        ASSERT_EQ(read(ready[0], &mark, 1), 1);
        // Waits 0, 2300, 4600 and 6900 microseconds in turn, so that the kill falls on different
        // moments of a save.
        usleep(static_cast<useconds_t>(2300 * round));
        kill(game, SIGKILL);
        // The child has to be gone before the parent opens the records.
        waitpid(game, nullptr, 0);
        close(ready[0]);
        close(ready[1]);

        // Drops what this process holds open, so that the records are read as the child left them.
        Engine::Preferences::Close();
        PersistenceManager manager(m_Store);
        const auto purses = start(manager);
        const std::int64_t gold = purses[0]->TryLoadData()->Gold;
        EXPECT_GT(gold, last);
        for (const auto& purse : purses)
            EXPECT_EQ(purse->TryLoadData(), (Purse{gold, std::vector<int>(200, static_cast<int>(gold))}));
        last = gold;
        // Closed again so that the next child does not inherit an open store.
        Engine::Preferences::Close();
    }
}

TEST_F(PersistenceTest, KeysAreRegisteredOnce)
{
    BasicDataStorage<int> first("Key"), second("Key"), other("Other");
    first.RegisterToManager(m_Manager);
    // Gives the text of an invalid_argument, or an empty one if nothing is thrown; other
    // exceptions go through.
    const auto messageOf = [](auto action) {
        try
        {
            action();
        }
        catch (const std::invalid_argument& error)
        {
            return std::string(error.what());
        }
        return std::string();
    };
    EXPECT_EQ(messageOf([&] { second.RegisterToManager(m_Manager); }),
              "Key is alreadyRegistered for object BasicDataStorage<int>");
    EXPECT_EQ(messageOf([&] { m_Manager.IsLoaded(other); }),
              "Other trying to load not correctly registered object BasicDataStorage<int>");
    EXPECT_THAT(messageOf([&] { m_Manager.Save(other); }), HasSubstr("trying to save not correctly registered"));
    EXPECT_TRUE(m_Manager.SaveAsync(other).HasFailed());
    EXPECT_THROW(other.Save(), std::exception);
}

namespace
{

class GameContext final : public IGameContext
{
public:
    ILocator& ServiceLocator() override { return Services; }
    DependencyLocator Services{false};
};

class ChestComponent final : public MigrationMonoPersistentObject<Purse>
{
public:
    void OnLoadSuccessful(Purse purse) override { Held = purse; }
    void OnLoadUnSuccessful() override { Held = {}; }
    std::optional<Purse> OnSave() override { return Held; }
    void OnMigratedLoaded(Purse purse) override { Held = purse; }
    Purse Held;

    BOOST_DESCRIBE_CLASS(ChestComponent, (MigrationMonoPersistentObject<Purse>), (), (), ())
};
ENGINE_TYPE(ChestComponent);

// LonelyComponent and PurseAsset take their context from here, so a test has to set it before they
// use it.
GameContext* g_Context = nullptr;

class LonelyComponent final : public PersistentComponent<Purse>
{
public:
    void OnLoaded(Purse purse) override { Held = purse; }
    std::optional<Purse> OnSave() override
    {
        // A negative purse makes the hook throw, which Save has to turn into false and a log line.
        return Held.Gold < 0 ? throw std::range_error("Nobody lends that much") : std::optional(Held);
    }
    IGameContext& GameContext() override { return *g_Context; }
    Purse Held;

    BOOST_DESCRIBE_CLASS(LonelyComponent, (PersistentComponent<Purse>), (), (), ())
};
ENGINE_TYPE(LonelyComponent);

class PurseAsset final : public PersistenceScriptableObjectBase<Purse>
{
public:
    std::string Key() const override { return "Asset"; }
    void OnLoadSuccessful(Purse purse) override { Held = purse; }
    void OnLoadUnSuccessful() override { Held = {}; }
    std::optional<Purse> OnSave() override { return Held; }
    IGameContext& GameContext() override { return *g_Context; }
    Purse Held;
};

template <class T>
T& AddWith(Engine::SceneObject& object, std::initializer_list<std::pair<std::string_view, std::string>> texts)
{
    // The fields are set by name through the type description. Each name has to belong to a
    // std::string, as the cast is not checked.
    T& component = object.Add<T>();
    for (const auto& [name, text] : texts)
        *static_cast<std::string*>(Engine::TypeOf<T>().FindField(name)->In(static_cast<void*>(&component))) = text;
    return component;
}

}

TEST_F(PersistenceTest, ComponentsAreSavedAlsoAfterTheirEnd)
{
    GameContext context;
    // The chest is handed only the context, so the manager has to be registered there before
    // Initialize.
    context.Services.Register(&m_Manager);
    m_Store.SaveData("Old_Chest", R"({"Gold":3})");
    Engine::SceneObject& object = Engine::MakeObject("Chest");
    auto& chest = AddWith<ChestComponent>(
        object, {{"PersistentDataKey", "Chest"}, {"OldMigrationPersistentDataKey", "Old_Chest"}});
    chest.Initialize(context);
    chest.Load();
    EXPECT_EQ(chest.Held.Gold, 3);
    EXPECT_FALSE(m_Store.HasKey("Old_Chest"));

    // The value changes after the load, and the component is gone when SaveAll runs; the 4 must
    // therefore have been taken from it before its end.
    chest.Held.Gold = 4;
    Engine::Destroy(&object);
    Engine::Frames::Step(0.1);
    m_Manager.SaveAll();
    EXPECT_EQ(m_Store.GetData<Purse>("Chest")->Gold, 4);
}

TEST_F(PersistenceTest, AssetsAndComponentsDoWithoutAManager)
{
    GameContext context;
    g_Context = &context;
    PurseAsset asset;
    asset.Held.Gold = 5;
    asset.Save();
    EXPECT_EQ(SimpleJsonLocalStorage::Get<Purse>("Asset").Gold, 5);
    asset.RegisterToManager(m_Manager);
    SimpleJsonLocalStorage::Set("Asset", Purse{6});
    asset.Load();
    EXPECT_EQ(asset.Held.Gold, 6);

    m_Store.SaveData("Lonely_Purse_Key", Scrambled(R"({"Gold":9})", "Lonely_Purse_Key"));
    Engine::SceneObject& object = Engine::MakeObject("Lonely");
    auto& lonely = AddWith<LonelyComponent>(object, {{"_UniqueDataKey", "Lonely_Purse_Key"}});
    // With _Persistent off, both calls have to report false.
    EXPECT_FALSE(lonely.Load() || lonely.Save());
    *static_cast<bool*>(Engine::TypeOf<LonelyComponent>().FindField("_Persistent")->In(&lonely)) = true;
    EXPECT_TRUE(lonely.Load());
    EXPECT_EQ(lonely.Held.Gold, 9);
    // Going through a pause saves the component, and the scrambled record is now plain JSON under
    // the same key.
    Engine::Frames::Pause(true);
    Engine::Frames::Pause(false);
    EXPECT_EQ(m_Store.GetData("Lonely_Purse_Key"), R"({"Gold":9,"Gems":[]})");
    lonely.Held.Gold = -1;
    EXPECT_FALSE(lonely.Save());
    EXPECT_THAT(Log(), HasSubstr("Cannot parse to Lonely_Purse_Key Stack : Nobody lends that much"));

    int number = 0;
    EXPECT_TRUE(PersistentPrefs::Save("Number", 5));
    EXPECT_TRUE(PersistentPrefs::Load<int>("Number", [&](int loaded) { number = loaded; }));
    EXPECT_EQ(number, 5);
    Engine::Frames::Reset();
}

TEST_F(PersistenceTest, MappedValuesComeBack)
{
    // The store keeps a Purse, so "12" goes in as 12 gold and is turned back into "12" on the way
    // out.
    struct Mapper final : IPersistenceMapper<std::string, Purse>
    {
        Purse Map(const std::string& from) const override { return {std::stoi(from)}; }
        std::string Map(const Purse& to) const override { return std::to_string(to.Gold); }
    };
    PlayerPrefsPersistentServiceWithMapping store;
    EXPECT_EQ(store.GetWithMapper("Key", Mapper()), std::nullopt);
    store.SaveDataWithMapper("Key", std::string("12"), Mapper());
    EXPECT_EQ(store.GetWithMapper("Key", Mapper()), "12");
    SimpleJsonLocalStorage::Delete("Key");
    EXPECT_EQ(SimpleJsonLocalStorage::GetOrNull<Purse>("Key"), std::nullopt);
}

TEST(SerializableTimeTest, KeepsTicksAndCalculates)
{
    // A tick is 100 nanoseconds, so 5 seconds are 50,000,000 ticks.
    EXPECT_EQ(Engine::Json::Write(SerializableTimeSpan(TimeSpan::FromSeconds(5))), R"({"_ticks":50000000})");
    const SerializableDateTime date = DateTime(2024, 1, 31);
    const auto read = Engine::Json::Read<SerializableDateTime>(Engine::Json::Write(date));
    EXPECT_TRUE(read == date && date == DateTime(2024, 1, 31));
    EXPECT_EQ(DateTime(2024, 2, 1) - date, TimeSpan(1, 0, 0, 0));
    const SerializableTimeSpan day = TimeSpan(1, 0, 0, 0);
    EXPECT_EQ(date + day, DateTime(2024, 2, 1));
    EXPECT_TRUE(date - day < date && DateTime(2024, 2, 1) >= date && TimeSpan(2, 0, 0, 0) > day);
    // A span can also be read from plain text, and a date with negative ticks becomes the default
    // date instead of an error.
    EXPECT_EQ(Engine::Json::Read<SerializableTimeSpan>(R"("00:00:05")")->Value(), TimeSpan(0, 0, 5));
    EXPECT_EQ(Engine::Json::Read<SerializableDateTime>(R"({"_ticks":-5})")->Value(), DateTime());
}
