#include "Engine/Art/IconPackage.h"

#include "Tests/TestFolder.h"

using namespace Engine;

TEST(IconPackage, DrawsADamagedCachedIconAnew)
{
    const TestFolder folder;
    const std::string drawing = IconPackage::Svg("cog");
    ASSERT_TRUE(drawing.ends_with("</svg>"));
    const std::string file = CacheFolder().List("").at(0) + "cog.svg";
    const std::string cached = CacheFolder().ReadText(file).value();
    EXPECT_EQ(IconPackage::Svg("cog"), drawing);
    for (const std::string& damaged : {cached.substr(0, 100), std::string(cached).replace(100, 1, "#")})
    {
        CacheFolder().Write(file, damaged);
        EXPECT_EQ(IconPackage::Svg("cog"), drawing);
        EXPECT_EQ(CacheFolder().ReadText(file), cached);
    }
}
