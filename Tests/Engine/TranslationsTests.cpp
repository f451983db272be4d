/*
 * Checks loading and choosing translations from a folder passed straight to Load. The fixture
 * writes an English and a German file into a temporary folder and removes it afterwards. Both
 * tests go through the static Translations, so each loads its own files first.
 */
#include "Engine/Text/Translations.h"

#include <filesystem>
#include <fstream>

#include <gtest/gtest.h>

using namespace Engine;

namespace
{

class TranslationsTest : public testing::Test
{
protected:
    TranslationsTest()
    {
        std::filesystem::create_directories(m_Folder);
        Write("en.json", R"({"Language/Name": "English", "Button/Ok": "OK", "Joins/or": "or"})");
        Write("de-AT.json", R"(// Comments are welcome.
            {"Language/Name": "Deutsch", "Button/Ok": "Passt"})");
    }
    ~TranslationsTest() override { std::filesystem::remove_all(m_Folder); }

    // The temporary stream closes at the end of the statement, so the text is on disk before Load
    // reads it.
    void Write(const std::string& name, const std::string& text) { std::ofstream(m_Folder / name) << text; }

    // The process id keeps test processes that run side by side out of each other's files.
    const std::filesystem::path m_Folder =
        std::filesystem::temp_directory_path() / ("vardun-texts-" + std::to_string(getpid()));
};

}

TEST_F(TranslationsTest, SpeaksTheChosenLanguage)
{
    Translations::Load(m_Folder);
    EXPECT_EQ(Translations::Languages(), (std::vector<std::string>{"Deutsch", "English"}));
    EXPECT_EQ(Translations::Terms(), (std::vector<std::string>{"Button/Ok", "Joins/or", "Language/Name"}));
    // Sets a known start for the version checks below, whatever Load had selected.
    ASSERT_TRUE(Translations::SetLanguage("English"));
    EXPECT_EQ(*Translations::Text("Button/Ok"), "OK");

    const unsigned version = Translations::Version();
    EXPECT_FALSE(Translations::SetLanguage("fr"));
    EXPECT_TRUE(Translations::SetLanguage("en-GB"));
    EXPECT_EQ(Translations::Version(), version);
    // The short code is enough to find de-AT.
    EXPECT_TRUE(Translations::SetLanguage("de"));
    EXPECT_NE(Translations::Version(), version);
    EXPECT_EQ(Translations::Language(), "Deutsch");
    EXPECT_EQ(*Translations::Text("Button/Ok"), "Passt");
    EXPECT_EQ(Translations::Text("Joins/or"), nullptr);
}

TEST_F(TranslationsTest, NamesABrokenFile)
{
    Write("fr.json", R"({"Button/Ok": )");
    try
    {
        Translations::Load(m_Folder);
        // Reached only if Load accepts the file that breaks off after its colon.
        FAIL();
    }
    catch (const std::runtime_error& error)
    {
        EXPECT_NE(std::string(error.what()).find("fr.json"), std::string::npos);
    }
}
