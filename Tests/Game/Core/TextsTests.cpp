/*
 * Checks the translated texts from both ends: that terms turn into the loaded texts, that a
 * language file gives each term once, and that the terms named in the templates have a text.
 */
#include <filesystem>
#include <regex>
#include <set>

#include "Engine/Storage/Files.h"
#include "Engine/Text/Format.h"
#include "Engine/Text/Translations.h"
#include "Engine/Types/Json.h"
#include "Game/Core/Texts/LocalizedTerms.h"

#include <gtest/gtest.h>

using namespace Vardun;

TEST(LocalizedTermsTest, ReadAsTheirTexts)
{
    Engine::Translations::Load();
    const std::string text = LocalizedTerms::Joins::or_;
    EXPECT_EQ(text, "or");
    EXPECT_EQ(Engine::Format("{0} {1}", LocalizedTerms::Captions::Day, 3), "Day 3");
    EXPECT_EQ(std::string_view(Orlamet::LocalizedTerm("Joins/none")), "");
}

TEST(LocalizedTermsTest, HaveOneTextEach)
{
    for (const std::string& language : Engine::ContentFolder().List("Texts"))
    {
        const std::string file = Engine::ContentFolder().ReadText("Texts/" + language).value();
        const Engine::JsonValue texts = Engine::Json::Parse(file, Engine::JsonComments::Allowed);
        std::set<std::string> terms;
        // All() also lists a repeated term, so the second insert() of it fails and tells.
        for (const auto& [term, text] : texts.All())
            EXPECT_TRUE(terms.insert(term).second) << language << " has " << term << " twice";
        EXPECT_FALSE(terms.empty()) << language;
    }
}

TEST(LocalizedTermsTest, ThatLabelsNameExist)
{
    Engine::Translations::Load();
    const Engine::Files& content = Engine::ContentFolder();
    // Searches the raw text, so a term is found at any depth of a template without parsing it.
    const std::regex term(R"re("term": *"([^"]+)")re");
    int named = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(content.Root() + "/Templates"))
    {
        if (!entry.is_regular_file())
            continue;
        // ReadText() takes paths from the content root.
        const std::string file = entry.path().lexically_relative(content.Root());
        const std::string text = content.ReadText(file).value();
        for (std::sregex_iterator found(text.begin(), text.end(), term), end; found != end; ++found, named++)
            EXPECT_TRUE(Engine::Translations::Text(found->str(1))) << file << " names " << found->str(1);
    }
    // Without this the test would pass if the pattern or the folder no longer matched anything.
    EXPECT_GT(named, 0);
}
