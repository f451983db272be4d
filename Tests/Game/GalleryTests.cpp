#include "Tests/Driver/Driver.h"

#include <gmock/gmock.h>

using testing::IsEmpty;
using Vardun::Driver;

/// Every piece of the look in every state, and the first screens. To look at one:
///     ./play --content Tests/Content --capture page.png Gallery/Controls
class GalleryTest : public testing::TestWithParam<const char*>
{
};

TEST_P(GalleryTest, ShowsEveryPieceOfTheLook)
{
    Driver game;
    game.Show(GetParam());
    game.Pass(2.0);
    EXPECT_THAT(game.CutTexts(), IsEmpty());
    EXPECT_LT(game.DrawCalls(), 40);
    EXPECT_EQ(game.Errors(), 0);
}

INSTANTIATE_TEST_SUITE_P(Pages, GalleryTest,
                         testing::Values("Gallery/Controls", "Gallery/Things", "Gallery/Panels", "Gallery/Popup",
                                         "Gallery/Kit", "Gallery/Motion"));
