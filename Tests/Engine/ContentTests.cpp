/*
 * Checks how JSON files become assets, templates and scenes, and how faults in them are reported.
 * Most tests write small files into a temporary content folder through ContentTest, load them
 * through Content or Scenes, and look at the resulting fields and references. Tune, Effect, Slot
 * and Unit supply the kinds of members that the reader has to fill. The last two tests leave the
 * fixture aside and go over the game's own content, with IdReader looking for ids that occur
 * twice.
 */
#include "Engine/Content/Content.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Content/AssetLink.h"
#include "Engine/Content/ContentSource.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Events/BoundEvent.h"
#include "Engine/Numbers/Colour.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Tests/TestFolder.h"

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace
{

/// Stands for pictures and materials, which other rooms load.
struct Tune
{
    std::string Path;

    static const Tune* Load(const std::string& path)
    {
        // A map does not move its entries when it grows, so the pointers handed out stay valid,
        // and one path gives the same Tune each time.
        static std::map<std::string, Tune> all;
        return &all.try_emplace(path, Tune{path}).first->second;
    }
    static bool Exists(const std::string& path) { return path != "Missing"; }
};
// Lets a field of type const Tune* be written as a path: the first function loads it, the second
// tells whether the path leads anywhere.
const ContentSource g_Source(&Tune::Load, &Tune::Exists);

struct Effect
{
    virtual ~Effect() = default;
    int Power = 0;
    BOOST_DESCRIBE_CLASS(Effect, (), (Power), (), ())
};
ENGINE_TYPE(Effect);

struct Poison : Effect
{
    int Turns = 1;
    BOOST_DESCRIBE_CLASS(Poison, (Effect), (Turns), (), ())
};
ENGINE_TYPE(Poison);

// Its described members cover text, a colour, a vector, a list, references to a component and to
// an object, and an event. Choose and Forget are described too, so that files can bind an event to
// them by name. Chosen is not, so it shows only what those calls have done.
class Slot : public Component
{
public:
    void Choose(int number) { Chosen = number; }
    void Forget() { Chosen = 0; }

    int Chosen = 0;
    std::string m_Text;
    Colour m_Tint;
    glm::vec2 m_Size{1.0f};
    std::vector<int> m_Counts;
    Ref<Slot> m_Next;
    Ref<SceneObject> m_Icon;
    BoundEvent<> m_OnClick;

private:
    BOOST_DESCRIBE_CLASS(Slot, (Component),
                         (Choose, Forget, m_Text, m_Tint, m_Size, m_Counts, m_Next, m_Icon, m_OnClick), (), ())
};
ENGINE_TYPE(Slot);

class FancySlot : public Slot
{
    // What is thrown here turns up in the list of CheckAll behind the file, the object and the
    // class name.
    void CheckFields() override
    {
        if (m_Text == "bad")
            throw std::runtime_error("this is bad");
    }
    BOOST_DESCRIBE_CLASS(FancySlot, (Slot), (), (), ())
};
ENGINE_TYPE(FancySlot);

class Unit : public Asset
{
public:
    int m_Health = 1;
    const Unit* m_Upgrade = nullptr;
    const Tune* m_Voice = nullptr;
    std::vector<std::shared_ptr<Effect>> m_Effects;
    Ref<Slot> m_Slot;
    // Unlike m_Upgrade and m_Slot, the two links stay unloaded until Load is called on them, so a
    // Unit can be loaded even if a link leads nowhere.
    AssetLink<Slot> m_Later;
    AssetLink<Asset> m_Never;
    int HealthThen = 0;

    // Notes the upgrade's health at the moment of the call, or -1 without an upgrade. With two
    // units that upgrade to each other, the numbers come out right only if the fields of both were
    // read before this runs on either.
    void FieldsReady() override { HealthThen = m_Upgrade ? m_Upgrade->m_Health : -1; }

private:
    BOOST_DESCRIBE_CLASS(Unit, (Asset), (m_Health, m_Upgrade, m_Voice, m_Effects, m_Slot, m_Later, m_Never), (), ())
};
ENGINE_TYPE(Unit);

class ContentTest : public testing::Test
{
protected:
    // Both members are initialised before this body runs, so m_Before already holds the old root
    // when the folder is changed.
    ContentTest() { SetContentFolder(m_Folder.Path + "/Content"); }
    ~ContentTest() override
    {
        Frames::Reset();
        // Needed by the tests without this fixture, which read whatever content folder is set.
        SetContentFolder(m_Before);
    }

    // Takes the path without its ending, just as Content::Load does.
    void Write(const std::string& path, std::string_view text) { ContentFolder().Write(path + ".json", text); }

private:
    TestFolder m_Folder;
    std::string m_Before = ContentFolder().Root();
};

}

TEST(ClassTest, NoTwoClassesOfTheGameShareAName)
{
    std::map<std::string_view, const Type*> named; // templates name components without their namespace
    for (const Type* type : Types::All())
        if (const std::string name = type->FullName(); !name.starts_with('('))
            EXPECT_TRUE(named.emplace(type->Name(), type).second) << name << " and " << named[type->Name()]->FullName();
}

TEST_F(ContentTest, AssetsReferToEachOtherInCircles)
{
    // Covers several ways of writing: comments, a key with or without its m_, and an effect
    // without a type, which becomes a plain Effect, as the list's element type says. The slot
    // names a template and receives the Slot on that template's root.
    Write("Settings/Units/Pikeman", R"({
        "type": "Unit", // what it is
        "health": 10, "upgrade": "Settings/Units/Halberdier", "voice": "Voices/low",
        "effects": [{"power": 2}, {"type": "Poison", "turns": 3}], "slot": "Templates/Slot"
    })");
    Write("Settings/Units/Halberdier", R"({"type": "Unit", "m_Health": 20, "upgrade": "Settings/Units/Pikeman"})");
    Write("Templates/Slot", R"({"Slot": {}})");

    const auto all = Content::LoadAll<Unit>("Settings/Units");
    ASSERT_EQ(all.size(), 2u);
    const Unit* pikeman = Content::Load<Unit>("Settings/Units/Pikeman");
    // The order goes by name and not by writing: Halberdier comes first and Pikeman second.
    EXPECT_EQ(pikeman, all[1]);
    EXPECT_EQ(pikeman->Name(), "Pikeman");
    EXPECT_EQ(pikeman->m_Upgrade->m_Upgrade, pikeman);
    // Each unit has seen the health of the other, 20 and 10, and not the default of 1.
    EXPECT_EQ(pikeman->HealthThen, 20);
    EXPECT_EQ(pikeman->m_Upgrade->HealthThen, 10);
    EXPECT_EQ(pikeman->m_Voice->Path, "Voices/low");
    EXPECT_EQ(std::dynamic_pointer_cast<Poison>(pikeman->m_Effects.at(1))->Turns, 3);
    EXPECT_EQ(pikeman->m_Slot->Owner().Name, "Slot");

    EXPECT_EQ(Content::Load<Unit>("Settings/Units/Archer"), nullptr);
    EXPECT_THAT(Content::CheckAll(), ElementsAre());
    EXPECT_EQ(Content::MakeAsset<Unit>("Made")->Name(), "Made");
}

TEST_F(ContentTest, FaultsNameFileObjectAndMember)
{
    Write("Settings/A",
          R"({"type": "Unit", "helth": 1, "effects": [{"power": "x"}], "upgrade": "Settings/No", "health": 3})");
    // The slot leads nowhere either, since T has its only Slot, a FancySlot, on the child Panel
    // and not on its root.
    Write("Settings/B", R"({"type": "Unit", "voice": "Missing", "slot": "Templates/T"})");
    Write("Settings/C", R"({"type": "Unti"})");
    Write("Settings/D", R"({"type": )");
    // Panel/No does not exist, so both the reference to it and the wish to remove it are faults.
    // Choose takes a number, so naming it without one is a fault as well.
    Write("Templates/T", R"({"children": [
        {"name": "Panel", "Slo": {}, "bold": 1, "FancySlot": {"text": "bad", "next": "Panel/No", "onClick": "Slot.Choose"}},
        {"name": "Panel/No", "remove": true}, {"name": "Self", "use": "T"}]})");

    // Field names are reported as the class spells them, m_Upgrade for "upgrade", while an unknown
    // key is quoted as it was written. The faults may come in any order.
    EXPECT_THAT(Content::CheckAll(),
                testing::UnorderedElementsAre(
                    "Settings/A.json: Unit has no field \"helth\"",
                    "Settings/A.json: m_Effects[0].Power should be a whole number",
                    "Settings/A.json: m_Upgrade leads nowhere: \"Settings/No\"",
                    "Settings/B.json: m_Voice leads nowhere: \"Missing\"",
                    HasSubstr("Slot, and \"Templates/T\" has none"), "Settings/C.json: There is no asset type \"Unti\"",
                    HasSubstr("Settings/D.json: parse error"), "Templates/T.json, Panel: There is no component \"Slo\"",
                    "Templates/T.json, Panel: An object has no \"bold\"",
                    "Templates/T.json, Panel: FancySlot.m_Next leads nowhere: \"Panel/No\"",
                    "Templates/T.json, Panel: FancySlot.m_OnClick should give \"Slot.Choose\" a constant",
                    "Templates/T.json, Panel: FancySlot: this is bad",
                    "Templates/T.json: There is no child \"Panel/No\" to be changed",
                    "Templates/T.json: It uses itself"));
    // The faults beside it do not keep a good field from being read.
    EXPECT_EQ(Content::Load<Unit>("Settings/A")->m_Health, 3);
}

TEST_F(ContentTest, ATemplateChangesWhatItUses)
{
    // The style's size of 3 wins over the [5, 6] of the template it is laid upon, and the single
    // number fills both axes.
    Write("Styles", R"({"loud": {"Slot": {"tint": "#ff0000", "size": 3}}})");
    Write("Templates/UI/Item", R"({
        "place": {"anchor": "topLeft", "size": [100, 50]},
        "FancySlot": {"text": "item", "size": [5, 6], "next": "Label"},
        "children": [
            {"name": "Icon", "place": "fill"},
            {"name": "Label", "Slot": {"counts": [1, 2]}},
            {"name": "Badge"}
        ]
    })");
    // First changes the children it got from UI/Item by naming them: Label is altered, Badge is
    // removed, and the path Icon/Deep adds a new child below Icon. References written here start
    // at the root of List, hence "First/Icon/Deep", while "Label" in UI/Item starts at the root of
    // that template.
    Write("Templates/List", R"({
        "place": "fill", "Slot": {},
        "children": [
            {"name": "First", "use": "UI/Item", "style": "loud", "onClick": "Slot.Forget", "Slot": {"text": "first"},
             "place": {"at": [10, -20]}, "children": [
                {"name": "Label", "Slot": {"counts": [3], "on": false, "next": "First/Icon/Deep"}},
                {"name": "Badge", "remove": true},
                {"name": "Icon/Deep", "Slot": {"onClick": [["Slot.Choose", 7], ["First/Label:Slot.Choose", 8]]}}]},
            {"name": "Second", "use": "UI/Item", "active": false, "Slot": [{"icon": null}, {"text": "another"}]}
        ]
    })");
    SceneObject& list = MakeCopy(*Content::Template("List"));
    EXPECT_THAT(Content::CheckAll(), ElementsAre());

    const SceneObject& first = *list.Child("First");
    const Slot& row = *first.Get<Slot>();
    // List says "Slot", yet this changes the FancySlot that came with UI/Item, because a heir
    // answers to the name of its base. No second component is added.
    EXPECT_EQ(&row.GetType(), &TypeOf<FancySlot>());
    EXPECT_EQ(row.m_Text, "first");
    EXPECT_EQ(row.m_Tint, (Colour{1.0f, 0.0f, 0.0f, 1.0f}));
    EXPECT_EQ(row.m_Size, glm::vec2(3.0f));
    // No file gives the icon for First. An object reference left open is filled with the child of
    // the same name, and Second has to write null to keep it empty.
    EXPECT_EQ(row.m_Icon, first.Child("Icon"));
    EXPECT_EQ(row.m_Next, first.Child("Label")->Get<Slot>());
    EXPECT_FALSE(first.Child("Badge"));
    const auto& place = static_cast<UIPlace&>(first.GetPlace());
    EXPECT_EQ(place.Size(), glm::vec2(100.0f, 50.0f));
    // Only the position was written anew, so the size of 100 by 50 and the top left anchor remain
    // from UI/Item.
    EXPECT_EQ(place.AnchoredPosition(), glm::vec2(10.0f, -20.0f));
    EXPECT_EQ(place.Pivot(), glm::vec2(0.0f, 1.0f));

    Slot& label = *first.Child("Label")->Get<Slot>();
    EXPECT_THAT(label.m_Counts, ElementsAre(3));
    EXPECT_FALSE(label.IsOn());
    ASSERT_TRUE(label.m_Next);
    // One click makes two calls: 7 goes to the object that has the event, 8 to the Label named
    // before the colon.
    label.m_Next->m_OnClick();
    EXPECT_EQ(label.m_Next->Chosen, 7);
    EXPECT_EQ(label.Chosen, 8);
    label.m_Next->Chosen = 1;
    row.m_OnClick();
    // The Label of the copy has 8 by now and that of the template still 0, so the events of a copy
    // act on the copy's own objects.
    EXPECT_EQ(Content::Template("List")->Child("First/Label")->Get<Slot>()->Chosen, 0);

    const SceneObject& second = *list.Child("Second");
    EXPECT_FALSE(second.IsActive());
    // In a list of slots the first entry changes the one from the template and the second adds
    // another.
    EXPECT_EQ(second.GetAll<Slot>().size(), 2u);
    EXPECT_FALSE(second.Get<Slot>()->m_Icon);
    EXPECT_TRUE(second.Child("Badge"));
}

TEST_F(ContentTest, TemplatesReferToEachOtherInCircles)
{
    Write("Templates/A", R"({"Slot": {"text": "a", "next": "Templates/B"}})");
    // B holds a copy of A as a child while A refers back to B. That is allowed, as only a template
    // which uses itself would have no end.
    Write(
        "Templates/B",
        R"({"Image": {}, "Slot": {"text": "b", "next": "Templates/A"}, "children": [{"name": "Inner", "use": "A"}]})");
    // The file gives no place, but an Image needs a UIPlace, so the object has one.
    EXPECT_TRUE(Content::Template("B")->Get<UIPlace>());
    const Slot& a = *Content::Template("A")->Get<Slot>();
    EXPECT_EQ(a.m_Next->m_Text, "b");
    // The way round the circle ends at the very same component, not at a second copy of A.
    EXPECT_EQ(a.m_Next->m_Next, &a);
    EXPECT_EQ(a.m_Next->Owner().Child("Inner")->Get<Slot>()->m_Text, "a");
}

TEST_F(ContentTest, ALinkLoadsWhenItIsWanted)
{
    Write("Settings/Scout", R"({"type": "Unit", "health": 3, "later": "Templates/T", "never": "Settings/No"})");
    Write("Templates/T", R"({"Slot": {"text": "t"}})");
    const Unit& scout = *Content::Load<Unit>("Settings/Scout");
    EXPECT_TRUE(scout.m_Later.HasPath());
    EXPECT_EQ(scout.m_Later.State(), LinkState::None);

    // Each Load counts as one user, and each has to be matched by a Release.
    const auto first = scout.m_Later.Load();
    const auto second = scout.m_Later.Load();
    const auto failing = scout.m_Never.Load();
    EXPECT_EQ(scout.m_Later.State(), LinkState::Loading);
    // Loading ends in a frame, so even a link that leads nowhere shows Loading until this step.
    Frames::Step(0.1);
    EXPECT_TRUE(first.IsDone() && second.IsDone());
    EXPECT_EQ(scout.m_Later.Get()->m_Text, "t");
    EXPECT_EQ(scout.m_Never.State(), LinkState::Failed);

    scout.m_Later.Release();
    // One of two users is left, so the component is still there. The second Release lets it go.
    EXPECT_TRUE(scout.m_Later.Get());
    scout.m_Later.Release();
    EXPECT_EQ(scout.m_Later.State(), LinkState::None);

    const auto third = scout.m_Later.Load();
    // The only user leaves before the frame that would have finished the loading. The task must
    // still end, or whoever waits for it would wait forever.
    scout.m_Later.Release();
    Frames::Step(0.1);
    EXPECT_TRUE(third.IsDone());
    EXPECT_EQ(scout.m_Later.State(), LinkState::None) << "given up before it was there";

    Content::Clear();
    // Loading the unit did not follow the link, but the check does, so a dead link is found
    // without being used.
    EXPECT_THAT(Content::CheckAll(), ElementsAre("Settings/Scout.json: m_Never leads nowhere: \"Settings/No\""));
}

TEST_F(ContentTest, AScenesRootsKeepTheirLinks)
{
    // The outermost children become the roots of the scene. One refers to a sibling that comes
    // later in the file, so links can be set only once all roots exist. Here at, turn and scale
    // stand beside the name, without a place around them.
    Write("Scenes/Home", R"({"children": [
        {"name": "One", "Slot": {"next": "Two"}, "at": [1, 2], "turn": 90, "scale": 2}, {"name": "Two", "Slot": {}}]})");
    const Task<Scene*> scene = Scenes::Replace("Home");
    Frames::Step(0.1);
    ASSERT_TRUE(scene.IsDone());
    SceneObject* one = Scenes::AtPath("One");
    ASSERT_TRUE(one);
    EXPECT_EQ(one->Get<Slot>()->m_Next, Scenes::AtPath("Two")->Get<Slot>());
    EXPECT_EQ(one->GetPlace().LocalScale(), glm::vec3(2.0f));
    EXPECT_FLOAT_EQ(one->GetPlace().Turn(), 90.0f);
}

namespace
{

/// Reads settings for ids by which something is found: an asset among those of its folder, a record in its list.
class IdReader
{
public:
    // One sentence for each id that was met again in its collection; empty if all is well.
    std::vector<std::string> Twins;

    // Walks through the value and all below it. Items of a list keep the path of the list, so
    // records side by side are compared with each other, while members add their name to the path.
    void Read(const JsonValue& value, const std::string& path)
    {
        for (const JsonValue& item : value.Items())
            Read(item, path);
        if (value["isVariant"] == JsonValue(true))
            return; // a promoted unit has the id of the plain one
        for (const auto& [name, member] : value.All())
        {
            if (name == "id" || name == "productId" || name == "heroAbilityId")
                Note(CollectionOf(value, path), member, path);
            if (name != "resources") // several things may lie on one spot of a map, and have its id
                Read(member, path + '/' + name);
        }
    }

private:
    // Tells among which ids one must be unique. A value with a type belongs to its folder:
    // "Settings/Units/Pikeman" is cut at the first slash after "Settings/" and gives
    // "Settings/Units". Without a second slash the whole path remains. A record without a type is
    // compared within its own list.
    static std::string CollectionOf(const JsonValue& value, const std::string& path)
    {
        const std::string& type = value["type"].Text();
        if (type.empty() || type == "CurrencyType") // those kinds are counted by themselves
            return path;
        return path.substr(0, path.find('/', std::string_view("Settings/").size()));
    }
    void Note(const std::string& collection, const JsonValue& id, const std::string& path)
    {
        // Numbers become text, so 7 and "7" are the same id.
        const std::string text = id.If<std::int64_t>() ? std::to_string(id.Whole()) : id.Text();
        // If the key is taken, emplace changes nothing and returns the earlier entry, whose path
        // goes into the message.
        const auto [before, isNew] = m_Places.emplace(collection + ' ' + text, path);
        if (!isNew)
            Twins.push_back(path + " has the id " + text + " of " + before->second);
    }

    // From the collection and the id, with a space between them, to the path where that pair was
    // first met.
    std::map<std::string, std::string> m_Places;
};

}

/// Everything that designers have made fits.
TEST(Content, Loads)
{
    // Tests that ran before may have logged errors of their own, so only the difference counts.
    const int errors = Logger::Errors();
    EXPECT_THAT(Content::CheckAll(), ElementsAre());
    EXPECT_EQ(Logger::Errors(), errors);
    Frames::Reset();
}

TEST(Content, HasNoIdTwice)
{
    IdReader reader;
    // Reads the files themselves rather than the loaded assets, so an id is seen even where it
    // lies in a nested record.
    for (const std::string& path : Content::AllPaths())
        if (path.starts_with("Settings/"))
            reader.Read(Json::Parse(ContentFolder().ReadText(path + ".json").value(), JsonComments::Allowed), path);
    EXPECT_THAT(reader.Twins, ElementsAre());
}
