#include <gmock/gmock.h>

#include "Game/Core/Beginning.h"
#include "Tests/Game/Players/Monkey.h"
#include "Tests/Game/Players/Thorough.h"
#include "Tests/Game/Players/Veteran.h"
#include "Tests/Game/Playing.h"

using namespace Engine;
using namespace Vardun;

namespace
{

/// By its seed: a new, a middling or a finished profile, in another week of the year.
class MonkeyTest : public testing::TestWithParam<int>
{
protected:
    void Begin()
    {
        const int profile = GetParam() % 3;
        Game.SetClock(DateTime::Now() + TimeSpan::FromDays(GetParam() * 11));
        Beginning::IsSkipped = profile != 0;
        Player.Start();
        Hands hands(Game);
        if (profile == 1)
            Veteran::MakeMiddling(hands);
        if (profile == 2)
            Veteran::MakeFinished(hands);
    }

    /// With `--gtest_output=xml` one sees where he has been.
    void TearDown() override
    {
        for (const auto& [screen, actions] : Player.Screens())
            RecordProperty(screen, actions);
    }

    Driver Game;
    Monkey Player{Game, GetParam()};
};

}

TEST_P(MonkeyTest, BreaksNothing)
{
    constexpr int Stretch = 200;
    Begin();
    for (int action = 1; action <= (IsThorough() ? 2000 : Stretch); action++)
    {
        ASSERT_NO_THROW(Player.Act()) << Player.Story();
        if (action % Stretch == 0)
            ASSERT_NO_THROW(Player.Recover()) << Player.Story();
        for (const GameCurrency* currency : Playing::Currencies().GameCurrenciesDefinition)
            ASSERT_GE(currency->Value(), 0) << currency->Name() << Player.Story();
        ASSERT_EQ(Game.Errors(), 0) << "action " << action << Player.Story();
    }
    EXPECT_GE(Player.Screens().size(), 3U) << "he should get around";
}

INSTANTIATE_TEST_SUITE_P(Seed, MonkeyTest, testing::Range(0, IsThorough() ? 500 : 3),
                         testing::PrintToStringParamName());
