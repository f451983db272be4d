/*
 * Writes settings as JSON files into a temporary content folder, loads them through collections
 * and checks which child is found for which group. Shelf plays the root: its Initialize constructs
 * the named children, and these are registered in the locator. A group number can select a
 * variant, stored under the base name with the number appended, such as Kite-2. The last test
 * resolves ToyId references by name through g_Collection, which has to be set before an id is
 * first resolved.
 */
#include "Packages/Settings/SettingsID.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Content/Content.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Packages/Services/DependencyLocator.h"
#include "Packages/Settings/EnumSettingsCollection.h"
#include "Packages/Settings/IntSettingsCollection.h"
#include "Tests/TestFolder.h"

using namespace Engine;
using namespace Orlamet;
using testing::ElementsAre;

namespace
{

class Toy : public Asset, public ISettingsObject, public virtual ILocatorSettings
{
public:
    void Initialize() override { ++Calls; }

    int Price = 1;
    // Not described below, so no file can set it, unlike Price. It counts the calls of Initialize.
    int Calls = 0;

private:
    BOOST_DESCRIBE_CLASS(Toy, (Asset), (Price), (), ())
};
ENGINE_TYPE(Toy);

class Toys : public StringSettingsCollection<Toy>
{
    BOOST_DESCRIBE_CLASS(Toys, (StringSettingsCollection<Toy>), (), (), ())
};
ENGINE_TYPE(Toys);

class Floors : public IntSettingsCollection<Toy>
{
    BOOST_DESCRIBE_CLASS(Floors, (IntSettingsCollection<Toy>), (), (), ())
};
ENGINE_TYPE(Floors);

enum class Season
{
    Summer,
    Winter
};
// Gives the enumerators their names as text, by which "Winter" in settingsNames becomes a key.
BOOST_DESCRIBE_ENUM(Season, Summer, Winter)

class Seasons : public EnumSettingsCollection<Season, Toy>
{
    using Base = EnumSettingsCollection<Season, Toy>;
    // The alias is needed because the macro would split the base at the comma between its template
    // arguments.
    BOOST_DESCRIBE_CLASS(Seasons, (Base), (), (), ())
};
ENGINE_TYPE(Seasons);

/// What a game's root does. It is no SettingsManagerBase, because a program has only one.
class Shelf : public SettingsCollection
{
public:
    const Toys* All = nullptr;
    const Toy* Single = nullptr;

private:
    // The order matters: Toys and its children are registered before Single, so a lookup of Toy
    // finds Ball first. Absent has no file; with false this costs one logged error, and the name
    // is missing from GetChildren.
    void OnInitialize() override
    {
        All = ConstructSettings<Toys>("Toys");
        Single = ConstructSettings<Toy>("Single");
        ConstructSettings<Toy>("Absent", false);
    }

    BOOST_DESCRIBE_CLASS(Shelf, (SettingsCollection), (), (), ())
};
ENGINE_TYPE(Shelf);

class SettingsTest : public testing::Test
{
protected:
    SettingsTest()
    {
        SetContentFolder(m_Folder.Path + "/Content");
        // Kite has variants for groups 2 and 5, Ball for group 3, but Kite-2 is the only variant
        // with a file. Lost has no file at all, and Odd is of the wrong type.
        Write("Toys", R"({"type": "Toys", "settingsNames": ["Ball", "Kite", "Lost", "Odd"],
                          "settingsDataIds": [["Kite", [2, 5]], ["Ball", [3]]]})");
        Write("Toys/Ball", R"({"type": "Toy", "price": 10})");
        Write("Toys/Kite", R"({"type": "Toy", "price": 20})");
        Write("Toys/Kite-2", R"({"type": "Toy", "price": 22})");
        Write("Toys/Odd", R"({"type": "Toys"})");
    }
    ~SettingsTest() override
    {
        // Runs before the members are destroyed, so the folder and the locator still exist while
        // the objects go.
        Frames::Reset();
        SetContentFolder(m_Content);
    }

    void Write(const std::string& path, const std::string& text)
    {
        Files(m_Folder.Path + "/Content/Settings", false).Write(path + ".json", text);
    }
    Shelf& Load(int group)
    {
        // Replaces the locator of an earlier call. A shelf loaded before must be deinitialised
        // first, because it was given a reference to the old one.
        m_Locator.emplace(true);
        Shelf& shelf = *Content::MakeAsset<Shelf>("Shelf");
        // The first argument is the folder in which the children lie, so "Toys" is read from
        // Settings/Toys.
        shelf.Initialize("Settings", group, *m_Locator);
        return shelf;
    }

    TestFolder m_Folder;
    // Initialised before the constructor's body changes the content folder, so it holds the
    // previous root for the destructor.
    std::string m_Content = ContentFolder().Root();
    std::optional<DependencyLocator> m_Locator;
};

}

TEST_F(SettingsTest, LoadsChildrenAsTheGroupHasThem)
{
    struct Case
    {
        int Group;
        std::string Kite;
        int Price;
    };
    // Group 2 is listed for Kite and has a file, which gives Kite-2 and 22. Group 5 is listed
    // without a file and falls back to Kite and 20. Group 3 is listed for Ball alone, and 0 and 1
    // for neither.
    for (const auto& [group, name, price] :
         {Case{0, "Kite", 20}, {1, "Kite", 20}, {2, "Kite-2", 22}, {3, "Kite", 20}, {5, "Kite", 20}})
    {
        Shelf& shelf = Load(group);
        const Toy* kite = shelf.All->GetChild("Kite");
        ASSERT_TRUE(kite);
        EXPECT_EQ(kite->Name(), name) << group;
        EXPECT_EQ(kite->Price, price) << group;
        EXPECT_EQ(shelf.All->GetChild("Ball")->Price, 10) << "also where its variant is missing";
        shelf.DeInitialize();
    }
}

TEST_F(SettingsTest, MakesDoWithWhatIsMissing)
{
    // The logger's count runs on across tests, so the difference is what matters.
    const int errors = Logger::Errors();
    Shelf& shelf = Load(0);
    EXPECT_EQ(Logger::Errors(), errors + 4); // Lost; Odd, told by the content store, too; Absent
    ASSERT_TRUE(shelf.Single);
    EXPECT_EQ(shelf.Single->Name(), "Single");
    EXPECT_EQ(shelf.Single->Calls, 1);
    EXPECT_EQ(shelf.All->GetChild("Lost"), nullptr);
    EXPECT_EQ(shelf.All->GetChild("Odd"), nullptr);
    // The child exists but is a Toy; asking for another type gives null.
    EXPECT_EQ(shelf.GetChild<SettingsCollection>("Single"), nullptr);
    EXPECT_THAT(shelf.GetChildren(), ElementsAre("Toys", "Single"));
    // Counts the listed names, with Lost and Odd among them, not the children that were loaded.
    EXPECT_EQ(shelf.All->GetChildCount(), 4);

    // Deeper ones first, and the first wins.
    EXPECT_EQ(m_Locator->Get<Toy>(), shelf.All->GetChild("Ball"));
    EXPECT_EQ(m_Locator->Get<Toys>(), shelf.All);
    EXPECT_FALSE(m_Locator->Has<Shelf>());

    shelf.DeInitialize();
    // The names outlast DeInitialize, the children do not.
    EXPECT_EQ(shelf.GetChildCount(), 2);
    EXPECT_EQ(shelf.GetChild("Single"), nullptr);
}

TEST_F(SettingsTest, CopiesTheBaseWhereAVariantIsMissing)
{
    // Single lists group 2 without having a Single-2 file. Its base is copied under the variant's
    // name, whereas a child from settingsNames, such as Kite in group 5, keeps the base name.
    Write("Shelf", R"({"type": "Shelf", "settingsDataIds": [["Single", [2]], ["Toys", [2]]]})");
    Write("Single", R"({"type": "Toy", "price": 7})");
    Write("Toys-2", R"({"type": "Toys", "settingsNames": ["Ball"]})");
    Write("Toys-2/Ball", R"({"type": "Toy", "price": 11})");
    auto* shelf = const_cast<Shelf*>(Content::Load<Shelf>("Settings/Shelf"));
    DependencyLocator locator(true);
    shelf->Initialize("Settings", 2, locator);
    EXPECT_EQ(shelf->Single->Name(), "Single-2");
    EXPECT_EQ(shelf->Single->Price, 7);
    EXPECT_NE(shelf->Single, Content::Load<Toy>("Settings/Single"));
    // A price of 10 would mean that Toys/Ball was read instead of Toys-2/Ball.
    EXPECT_EQ(shelf->All->GetChild("Ball")->Price, 11) << "children of a variant lie in its own folder";
}

TEST_F(SettingsTest, FindsChildrenByNumberAndByValue)
{
    Write("Floors", R"({"type": "Floors", "settingsNames": ["3", "-1"]})");
    Write("Floors/3", R"({"type": "Toy"})");
    Write("Floors/-1", R"({"type": "Toy", "price": 5})");
    Write("BadFloors", R"({"type": "Floors", "settingsNames": ["3", "3rd"]})");
    Write("Seasons", R"({"type": "Seasons", "settingsNames": ["Winter"]})");
    Write("Seasons/Winter", R"({"type": "Toy", "price": 8})");
    DependencyLocator locator(true);
    const auto load = [&]<class T>(const T* asset) {
        // Content hands out const assets, while Initialize changes them. Their own path serves as
        // the folder of their children.
        const_cast<T*>(asset)->Initialize(asset->Path(), 0, locator);
        return asset;
    };
    const Floors* floors = load(Content::Load<Floors>("Settings/Floors"));
    EXPECT_EQ(floors->GetChild(-1)->Price, 5);
    EXPECT_EQ(floors->GetChild(4), nullptr);
    EXPECT_THAT(floors->GetChildrenInt(), ElementsAre(3, -1));
    // A key must be a number as a whole: "3rd" is refused, not cut down to 3.
    EXPECT_THROW(load(Content::Load<Floors>("Settings/BadFloors")), std::invalid_argument);
    const Seasons* seasons = load(Content::Load<Seasons>("Settings/Seasons"));
    EXPECT_EQ((*seasons)[Season::Winter]->Price, 8);
    EXPECT_EQ((*seasons)[Season::Summer], nullptr);
}

namespace
{

// Stands outside the fixture because GetCollection takes no argument through which a test could
// pass its collection.
const SettingsCollection* g_Collection = nullptr;

class ToyId : public SettingsID<Toy>
{
public:
    using SettingsID::SettingsID;
    // Left out of the description below, so the written JSON holds the id alone.
    bool IsNested = false;

private:
    const ISettingsCollection* GetCollection() const override { return g_Collection; }
    bool UseNestedCollections() const override { return IsNested; }

    BOOST_DESCRIBE_CLASS(ToyId, (SettingsID<Toy>), (), (), ())
};
ENGINE_TYPE(ToyId);

}

TEST_F(SettingsTest, ReferencesAreRecordsThatFollowAReload)
{
    const Shelf& shelf = Load(0);
    g_Collection = shelf.All;
    const ToyId ball = *Json::Read<ToyId>(R"({"m_SettingsID":"Ball"})");
    EXPECT_EQ(Json::Write(ball), R"({"m_SettingsID":"Ball"})");
    EXPECT_EQ(ball.GetSettings(), shelf.All->GetChild("Ball"));
    EXPECT_TRUE(ball == ToyId("Ball"));
    // An id is valid if it leads to settings; an empty or unknown one does not.
    EXPECT_FALSE(ToyId().IsValid());
    EXPECT_FALSE(ToyId("Nothing").IsValid());

    SettingsManagerBase::LoadSetting(0, true);
    // With no collection left, ball can be valid only through what it found earlier. Unload makes
    // it look again, and then it finds nothing.
    g_Collection = nullptr;
    EXPECT_TRUE(ball.IsValid()) << "nothing was unloaded";
    SettingsManagerBase::Unload();
    EXPECT_FALSE(ball.IsValid());

    g_Collection = &shelf;
    // Both separators lead from the shelf through Toys to Kite once nested collections are
    // allowed.
    for (const std::string path : {"Toys/Kite", "Toys.Kite"})
    {
        ToyId nested(path);
        nested.IsNested = true;
        EXPECT_EQ(nested.GetSettings(), shelf.All->GetChild("Kite")) << path;
    }
}
