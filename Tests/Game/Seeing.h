#pragma once

#include <gmock/gmock.h>

#include "Tests/Driver/Driver.h"

namespace Vardun
{

/// Waits until a screen has come to rest, and expects that all its texts fit their places.
inline void ExpectToRead(Driver& game, const std::string& screen, double seconds = 0.6)
{
    game.WaitFor(screen);
    game.Pass(seconds);
    EXPECT_THAT(game.CutTexts(), testing::IsEmpty()) << screen;
}

}
