/*
 * Fills assets from JSON text and checks what they give back and what reaches the store. The
 * fixture is itself the game context, so a value initialised with it can reach the persistence
 * manager through the locator, and the tests read the manager's store directly to see what was
 * saved. A value's fields are read first, then it is initialised, and only then loaded or started.
 * The last test builds loader objects in a scene and looks assets up by name and type.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Content/Content.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Packages/Persistence/PersistenceManager.h"
#include "Packages/ScriptableAssets/PersistentScriptableObject.h"
#include "Packages/ScriptableAssets/PersistentStateScriptableObject.h"
#include "Packages/ScriptableAssets/PersistentValueObjectSetup.h"
#include "Packages/ScriptableAssets/ScriptableObjectLoader.h"
#include "Packages/ScriptableAssets/ScriptableRepository.h"
#include "Packages/Services/DependencyLocator.h"
#include "Tests/TestFolder.h"

using namespace Orlamet;
using testing::ElementsAre;

namespace
{

enum class Stat
{
    Health,
    Attack,
    Speed
};
BOOST_DESCRIBE_ENUM(Stat, Health, Attack, Speed)

struct Arenas final : IdBasedScriptableRepository<std::string>
{
};
struct StatTexts final : ScriptableRepository<Stat, std::string>
{
};
struct Coins final : ValueStateScriptableObject<int>
{
};
using CoinsSetup = PersistentValueObjectSetup<int, Coins>;

/// An asset with the fields that its file would give.
template <class T, class Described = T>
void ReadInto(T& asset, std::string_view json)
{
    // Arenas, StatTexts and Coins carry no description of their own, so their callers name the
    // described base as Described. FieldsReady comes after the read because it is told that the
    // fields are filled.
    Engine::Json::ReadInto(json, static_cast<Described&>(asset));
    asset.FieldsReady();
}

class ScriptableAssetsTest : public testing::Test, public IGameContext
{
protected:
    // The body runs once all members are built, so m_Services can be used here although it is
    // declared last. m_Manager must stay below m_Store, which it takes when it is built.
    ScriptableAssetsTest() { m_Services.Register(&m_Manager); }
    ILocator& ServiceLocator() override { return m_Services; }

    Engine::TestFolder m_Folder;
    IPersistentService& m_Store = PlayerPrefsPersistenceService::Shared();
    PersistenceManager m_Manager{m_Store};
    DependencyLocator m_Services{false};
};

}

TEST_F(ScriptableAssetsTest, RepositoriesGiveTheFirstEntryOrTheDefault)
{
    Arenas arenas;
    EXPECT_EQ(arenas.GetObject(3), "");
    // Id 3 occurs twice: the first entry wins with "a", and the later one without an Object does
    // not blank it. Id 4 is in no entry and falls back to _Default.
    ReadInto<Arenas, IdBasedScriptableRepository<std::string>>(
        arenas, R"({"_Default":"field","_IdRepository":[{"Id":3,"Object":"a"},{"Id":5,"Object":"b"},{"Id":3}]})");
    EXPECT_EQ(arenas.GetObject(3), "a");
    EXPECT_EQ(arenas.GetObject(4), "field");

    StatTexts texts;
    // The key is the number of the enumerator, so 1 is Attack.
    ReadInto<StatTexts, ScriptableRepository<Stat, std::string>>(
        texts, R"({"_Default":"?","_IdRepository":[{"Key":1,"Value":"Attack"}]})");
    EXPECT_EQ(texts.GetObject(Stat::Attack), "Attack");
    EXPECT_EQ(texts.GetObject(Stat::Speed), "?");
}

TEST_F(ScriptableAssetsTest, AValueIsSavedWheneverItChanges)
{
    Coins coins;
    ReadInto<Coins, ValueStateScriptableObject<int>>(coins, R"({"m_BaseValue":50})");
    const std::vector<CoinsSetup> fromContent(1, [&] {
        CoinsSetup setup;
        setup.DataKey = "Coins";
        setup.PeristenceTarget = &coins;
        return setup;
    }());
    std::vector<std::pair<int, int>> heard;
    coins.OnStateChanged.Add(
        [&](const auto&, const ValueChange<int>& change) { heard.emplace_back(change.From, change.To); });

    // The const list stays as it was; Initialize and Load work on a copy whose target is still the
    // same coins.
    std::vector<CoinsSetup> setups = fromContent;
    setups[0].Initialize(*this);
    // With nothing saved, Load keeps the base value of 50 and writes no key.
    setups[0].Load();
    EXPECT_EQ(coins.Value(), 50);
    EXPECT_FALSE(m_Store.HasKey("Coins"));
    coins.SetValue(70);
    // Setting the same value again is still announced, as the pair 70 to 70.
    coins.SetValue(70);
    EXPECT_EQ(m_Store.GetData("Coins"), "70");
    EXPECT_THAT(heard, ElementsAre(std::pair(50, 70), std::pair(70, 70)));

    coins.Initialize();
    setups[0].Load();
    EXPECT_EQ(coins.Value(), 70);
    // After DeInitialize the value can still change, but the store keeps 70.
    setups[0].DeInitialize();
    coins.SetValue(1);
    EXPECT_EQ(m_Store.GetData("Coins"), "70");
}

TEST_F(ScriptableAssetsTest, PersistentAssetsKeepTheirValue)
{
    PersistentInt lives;
    ReadInto(lives, R"({"DataKey":"Lives","_BaseValue":3})");
    lives.Initialize(*this);
    // The base value is stored by the time OnStart is done, though nobody has set it.
    lives.OnStart();
    EXPECT_EQ(m_Store.GetData("Lives"), "3");
    // SetValue can be called through a const pointer and still saves.
    const PersistentInt* asOthersSeeIt = &lives;
    asOthersSeeIt->SetValue(4);
    EXPECT_EQ(m_Store.GetData("Lives"), "4");

    // Each call makes a new asset and never initialises it, so the result comes from what is
    // stored under "Name", or else from the base value.
    const auto read = [] {
        PersistentString name;
        ReadInto(name, R"({"DataKey":"Name","_BaseValue":{"_string":"Nobody"}})");
        return name.Value().String();
    };
    EXPECT_EQ(read(), "Nobody");
    {
        PersistentString name;
        ReadInto(name, R"({"DataKey":"Name"})");
        StringWrapper other;
        other.SetString("Ada");
        name.SetValue(other);
        EXPECT_EQ(read(), "Ada");
        // No SetValue follows: a change inside the held object has to reach the store by itself.
        name.Value().SetString("Eve"); // of the state that took the other's place
        EXPECT_EQ(read(), "Eve");
    }
    // Text that cannot be parsed gives the base value, and the broken text is kept under a key of
    // its own.
    m_Store.SaveData("Name", "{");
    EXPECT_EQ(read(), "Nobody");
    EXPECT_EQ(m_Store.GetData("Name_unreadable1"), "{");
}

TEST_F(ScriptableAssetsTest, TheNewestLoaderGivesAssetsByName)
{
    PersistentInt lives;
    lives.SetName("Lives");
    StatTexts texts;
    texts.SetName("Texts");
    const auto make = [](std::vector<const Engine::Asset*> assets) -> ScriptableObjectLoader& {
        Engine::SceneObject& object = Engine::MakeObject("Loader");
        // The object sleeps until its list is filled, so the loader finds the assets when it
        // wakes.
        object.SetActive(false);
        auto& loader = object.Add<ScriptableObjectLoader>();
        // The field is written through an untyped pointer, so the cast below must name its exact
        // type.
        const Engine::Field* field = Engine::TypeOf<ScriptableObjectLoader>().FindField("RuntimeScriptableObjects");
        *static_cast<std::vector<const Engine::Asset*>*>(field->In(static_cast<void*>(&loader))) = std::move(assets);
        object.SetActive(true);
        return loader;
    };
    const Engine::Ref<ScriptableObjectLoader> first = &make({});
    ScriptableObjectLoader& second = make({&lives, &texts});
    // The older loader is checked for only after a frame; by then the newer one has replaced it.
    Engine::Frames::Step(0.1);
    EXPECT_FALSE(first);
    EXPECT_EQ(ScriptableObjectLoader::Instance(), &second);
    EXPECT_EQ(&second.Get<PersistentInt>("Lives"), &lives);
    EXPECT_THAT(second.GetAll<PersistentInt>(), ElementsAre(&lives));
    // A known name with the wrong type and an unknown name fail with different exceptions.
    EXPECT_THROW(second.Get<PersistentInt>("Texts"), std::bad_cast);
    EXPECT_THROW(second.Get<PersistentInt>("Nothing"), std::out_of_range);
    // The reset comes while lives and texts, whose addresses the loader holds, still exist.
    Engine::Frames::Reset();
    EXPECT_EQ(ScriptableObjectLoader::Instance(), nullptr);
}
