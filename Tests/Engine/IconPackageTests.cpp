/*
 * Checks that icons are found by exact name and come back as a finished white SVG drawing, or as
 * an empty string.
 */
#include "Engine/Art/IconPackage.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(IconPackage, FindsIconsFromTheFirstToTheLast)
{
    for (const char* name : {"3d-glasses", "cog", "zipper"})
    {
        const std::string drawing = IconPackage::Svg(name);
        EXPECT_TRUE(drawing.ends_with("/></svg>")) << name;
        EXPECT_NE(drawing.find("<path fill=\"#fff\""), drawing.npos) << name;
    }
    // "co" is the beginning of "cog" and must not match it.
    for (const char* other : {"", "co", "icons", "aliases"})
        EXPECT_EQ(IconPackage::Svg(other), "") << other;
}
