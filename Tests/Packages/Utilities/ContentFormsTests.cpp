/*
 * Checks that the short forms used in content files turn into the right objects, and that sound
 * effects follow their delay. The fixture points the content folder at a temporary one, the tests
 * write JSON files there, load them as assets or copy them as templates, and then look at the
 * resulting fields and at what was logged. The small types below exist to give the loader fields
 * of the kinds under test. Files have to be written before they are loaded.
 */
#include "Engine/Content/Content.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Packages/Utilities/Components/ColoredObject.h"
#include "Packages/Utilities/Components/NestedComponent.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"
#include "Packages/Utilities/Text/TextReference.h"
#include "Tests/TestFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using namespace Orlamet;

namespace
{

class Dictionary final : public TextResource
{
public:
    // An unknown key throws std::out_of_range, so a wrongly read key cannot pass unnoticed.
    std::string GetByKey(const std::string& key) const override { return Words.at(key); }
    std::map<std::string, std::string> Words;

private:
    BOOST_DESCRIBE_CLASS(Dictionary, (TextResource), (Words), (), ())
};
ENGINE_TYPE(Dictionary);

class Creature final : public Asset
{
public:
    std::vector<TextReference> Names;
    std::vector<LocalizedTermId> Terms;

private:
    BOOST_DESCRIBE_CLASS(Creature, (Asset), (Names, Terms), (), ())
};
ENGINE_TYPE(Creature);

class Badge final : public Component
{
public:
    std::vector<ColoredObject> Coloured;

private:
    BOOST_DESCRIBE_CLASS(Badge, (Component), (Coloured), (), ())
};
ENGINE_TYPE(Badge);

class ContentFormsTest : public testing::Test
{
protected:
    // Members are initialised before this body runs, so m_Before already holds the former root
    // when the folder is changed.
    ContentFormsTest() { SetContentFolder(m_Folder.Path + "/Content"); }
    ~ContentFormsTest() override
    {
        // The former folder is set again before m_Folder is destroyed, since members are destroyed
        // only after this body.
        Frames::Reset();
        SetContentFolder(m_Before);
    }

private:
    TestFolder m_Folder;
    std::string m_Before = ContentFolder().Root();
};

}

TEST_F(ContentFormsTest, AreReadAsDesignersWriteThem)
{
    // The count is taken first and compared at the end, so errors logged by earlier tests do not
    // matter.
    const int errors = Logger::Errors();
    ContentFolder().Write("Settings/Words.json", R"({"type": "Dictionary", "words": {"pikeman": "Pikeman"}})");
    // A name is either plain text or a list of kind, key and resource. A term is either the term
    // alone or a list of the term and its default value.
    ContentFolder().Write("Settings/Creature.json", R"({"type": "Creature",
        "names": ["Griffin", ["resourceKey", "pikeman", "Settings/Words"]],
        "terms": ["Units/griffin", ["Units/pikeman", "Pikeman"]]})");
    ContentFolder().Write("Templates/Badge.json", R"({"NestedButton": {}, "Badge": {"coloured": ["Tap", "."]},
        "Image": {}, "children": [{"name": "Tap", "place": {}, "Image": {}, "Button": {}}]})");

    const auto* creature = Content::Load<Creature>("Settings/Creature");
    ASSERT_TRUE(creature);
    EXPECT_EQ(creature->Names[0].Value(), "Griffin");
    EXPECT_EQ(creature->Names[1].Value(), "Pikeman");
    EXPECT_EQ(creature->Terms[0].GetTerm(), "Units/griffin");
    EXPECT_EQ(creature->Terms[1].GetDefaultValue(), "Pikeman");

    const SceneObject& object = MakeCopy(*Content::Template("Badge"));
    // The nested button has no settings in the template and still ends up with the Button of the
    // child "Tap".
    EXPECT_EQ(object.Get<NestedButton>()->Component, object.Child("Tap")->Get<Button>());
    // Entry 0 was written as "Tap", so the tint must reach the image of that child.
    object.Get<Badge>()->Coloured[0].SetColor(Colour::Black);
    EXPECT_EQ(object.Child("Tap")->Get<Image>()->Tint(), Colour::Black);
    EXPECT_EQ(Logger::Errors(), errors);
}

TEST_F(ContentFormsTest, SoundEffectsPlayWhatIsListed)
{
    ContentFolder().Write("Templates/Step.json", R"({"SoundEffect": {
        "delay": 0.15, "onEnableSounds": ["Heavy<Group>Steps"], "onDisableSounds": ["Halt"]}})");
    // Empty lists make every lookup fail. The names in the log then tell what was asked for, and
    // no sound files are needed.
    ContentFolder().Write("Sounds/Sounds.json", R"({"clips": {}, "groups": {}, "music": {}})");
    Sounds::Open();
    // Hands on the lines logged so far, so that the listener attached below starts with an empty
    // list.
    Logger::Deliver();
    std::vector<std::string> missing; // none of them exists, and that is logged
    const int listener = Logger::Attach([&](const LogLine& line) { missing.push_back(line.Text); });

    SceneObject& object = MakeCopy(*Content::Template("Step"));
    // After 0.1 seconds the delay of 0.15 is not over. The next step brings the total to 0.3.
    Frames::Step(0.1);
    EXPECT_THAT(missing, testing::IsEmpty());
    Frames::Step(0.2);
    // The "<Group>" mark is taken out of the name and makes it a lookup among groups instead of
    // clips.
    EXPECT_THAT(missing, testing::ElementsAre("There is no clip group \"HeavySteps\"."));
    object.SetActive(false);
    // No frame is stepped after switching the object off, so the log is delivered by hand.
    Logger::Deliver();
    EXPECT_THAT(missing, testing::Contains("There is no clip \"Halt\".")) << "at once, since the object is gone";
    // The listener refers to the local list, so it must be detached before that list goes out of
    // scope.
    Logger::Detach(listener);
    Sounds::Close();
}
