/*
 * Checks that texts load from the content folder, that a language can be chosen by name or code,
 * and that labels follow the choice. The fixture points the content folder at a temporary one with
 * an English and a German file, and puts the old one back afterwards. Each test calls Load itself,
 * after writing what else it needs.
 */
#include "Engine/Text/Translations.h"

#include <gtest/gtest.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Storage/Files.h"
#include "Engine/UI/Label.h"
#include "Tests/TestFolder.h"

using namespace Engine;

namespace
{

class TranslationsTest : public testing::Test
{
protected:
    TranslationsTest()
    {
        // The members are initialised before this body runs, so m_Content already holds the former
        // root.
        SetContentFolder(m_Folder.Path);
        Write("en", R"({"Language/Name": "English", "Button/Ok": "OK", "Joins/or": "or"})");
        Write("de-AT", R"(// Comments are welcome.
            {"Language/Name": "Deutsch", "Button/Ok": "Passt"})");
    }
    ~TranslationsTest() override { SetContentFolder(m_Content); }

    void Write(const std::string& code, std::string_view texts)
    {
        ContentFolder().Write("Texts/" + code + ".json", texts);
    }

    const std::string m_Content = ContentFolder().Root();
    TestFolder m_Folder;
};

}

TEST_F(TranslationsTest, SpeaksTheChosenLanguage)
{
    Translations::Load();
    EXPECT_EQ(Translations::Languages(), (std::vector<std::string>{"Deutsch", "English"}));
    // Terms come from all the files together: Joins/or is listed though only English has it.
    EXPECT_EQ(Translations::Terms(), (std::vector<std::string>{"Button/Ok", "Joins/or", "Language/Name"}));
    ASSERT_TRUE(Translations::SetLanguage("English"));
    EXPECT_EQ(*Translations::Text("Button/Ok"), "OK");

    const unsigned version = Translations::Version();
    EXPECT_FALSE(Translations::SetLanguage("fr"));
    // Finds the English already in use, so the version must not move.
    EXPECT_TRUE(Translations::SetLanguage("en-GB"));
    EXPECT_EQ(Translations::Version(), version);
    EXPECT_TRUE(Translations::SetLanguage("de"));
    EXPECT_NE(Translations::Version(), version);
    EXPECT_EQ(Translations::Language(), "Deutsch");
    EXPECT_EQ(*Translations::Text("Button/Ok"), "Passt");
    // A term that the chosen language lacks gives null, not the English text.
    EXPECT_EQ(Translations::Text("Joins/or"), nullptr);
}

TEST_F(TranslationsTest, FixedLabelsFollowTheLanguage)
{
    Translations::Load();
    Translations::SetLanguage("English");
    auto& label = MakeObject("Label").Add<Label>();
    label.SetTerm("Button/Ok");
    EXPECT_EQ(label.Text(), "OK");
    Translations::SetLanguage("Deutsch");
    Frames::Step(0.1);
    EXPECT_EQ(label.Text(), "Passt");
    // Plain text cuts the label's tie to its term, so the next change of language leaves the 7
    // alone.
    label.SetText("7");
    Translations::SetLanguage("English");
    Frames::Step(0.1);
    EXPECT_EQ(label.Text(), "7");
    Frames::Reset();
}

TEST_F(TranslationsTest, NamesABrokenFile)
{
    Write("fr", R"({"Button/Ok": )");
    try
    {
        Translations::Load();
        FAIL();
    }
    catch (const std::runtime_error& error)
    {
        EXPECT_NE(std::string(error.what()).find("fr.json"), std::string::npos);
    }
}
