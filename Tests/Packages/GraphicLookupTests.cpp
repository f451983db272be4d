/*
 * Checks how colours are found by number and by progress state, and which image files a picture
 * component agrees to show. Lookups are filled from JSON text; pictures are written as real PNG
 * files first, so that a refusal does not come from a file missing by accident.
 */
#include "Packages/ScriptableAssets/GraphicLookups.h"

#include "Engine/Drawing/Texture.h"
#include "Engine/Types/Json.h"
#include "Packages/ScriptableAssets/PathBasedGraphic.h"
#include "Tests/TestFolder.h"

using namespace Engine;
using namespace Orlamet;

TEST(GraphicLookups, GiveTheFirstEntryOrTheDefault)
{
    IdBasedColor colours;
    EXPECT_EQ(colours.GetColor(1), Colour());
    // Two entries share Id 3 and the first one, green, must win. Id 4 has no entry and gets the
    // red default.
    Json::ReadInto(R"({"_Default":"#FF0000","_IdColor":[{"Id":3,"Color":"#00FF00"},{"Id":3,"Color":"#0000FF"}]})",
                   colours);
    EXPECT_EQ(colours.GetColor(3), Colour::FromHex("#00FF00"));
    EXPECT_EQ(colours.GetColor(4), Colour::FromHex("#FF0000"));

    ProgressStateBasedColor states;
    Json::ReadInto(R"({"_Locked":"#FF0000","_Unlocked":"#00FF00","_Completed":"#0000FF"})",
                   static_cast<ProgressStateBased<Colour>&>(states));
    EXPECT_EQ(states.GetGraphic(ItemProgressState::Locked), Colour::FromHex("#FF0000"));
    EXPECT_EQ(states.GetGraphic(static_cast<ItemProgressState>(3)), Colour::FromHex("#00FF00"));
}

TEST(GraphicLookups, ShowOnlySoundPicturesOfTheDataFolder)
{
    const TestFolder folder;
    const auto write = [](const std::string& path, int width) {
        const Pixels pixels{width, 1, std::vector<std::uint8_t>(static_cast<std::size_t>(width) * 4, 255)};
        ASSERT_TRUE(Files(path).Write("Face.png", EncodePng(pixels)));
    };
    write(DataFolder().Root(), 3);
    // A real PNG that must still be refused; it is 2049 pixels wide.
    write(DataFolder().Root() + "/Wide", 2049);
    write(folder.Path, 3);
    DataFolder().Write("Text.png", "no picture");

    PathBasedGraphic face;
    face.FieldsReady();
    EXPECT_EQ(face.Graphic(), nullptr);
    face.SetImagePath("Face.png");
    const Sprite* shown = face.Graphic();
    ASSERT_NE(shown, nullptr);
    EXPECT_EQ(shown->Size(), glm::vec2(3.0f, 1.0f));
    // A refused path leaves the former sprite in place, so the very same pointer is expected after
    // each of the five.
    for (const std::string& path : {std::string("None.png"), std::string("Text.png"), std::string("Wide/Face.png"),
                                    std::string("../Face.png"), folder.Path + "/Face.png"})
    {
        face.SetImagePath(path);
        EXPECT_EQ(face.Graphic(), shown) << path;
    }
}
