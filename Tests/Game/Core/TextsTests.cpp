#include "Engine/Text/Format.h"
#include "Engine/Text/Translations.h"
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
