#include <gmock/gmock.h>

#include "Game/Core/Beginning.h"
#include "Tests/Game/Players/Hands.h"
#include "Tests/Game/Players/Monkey.h"
#include "Tests/Game/Players/Thorough.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

/// By its seed: a new, a middling or a finished profile.
class MonkeyTest : public testing::TestWithParam<int>
{
protected:
    void Begin()
    {
        const int profile = GetParam() % 3;
        Beginning::IsSkipped = profile != 0;
        Player.Start();
        if (profile == 1)
        {
            Playing::ReachArena(5);
            for (const int unit : {1, 2, 3, 4, 10, 17, 27, 35})
                Playing::GiveUnits(unit, 150, 6);
            for (const int spell : {6, 9, 34, 62, 66})
                Playing::GiveSpell(spell, 40, 5);
            Playing::GiveHero(4, 3);
            Playing::MakeRich(600);
        }
        if (profile == 2)
        {
            Playing::OwnEverything();
            Playing::MakeRich();
        }
    }

    Driver Game;
    Monkey Player{Game, GetParam()};
};

}

TEST_P(MonkeyTest, BreaksNothing)
{
    constexpr int Stretch = 250;
    Begin();
    for (int action = 1; action <= (IsThorough() ? 2000 : Stretch); action++)
    {
        ASSERT_NO_THROW(Player.Act()) << Player.Story();
        for (const GameCurrency* currency : Playing::Currencies().GameCurrenciesDefinition)
            ASSERT_GE(currency->Value(), 0) << currency->Name() << Player.Story();
        if (action % Stretch == 0) // a sensible player can go on from wherever he leaves it
            ASSERT_NO_THROW(Hands(Game).Settle()) << Player.Story();
        ASSERT_EQ(Game.Errors(), 0) << "action " << action << Player.Story();
    }
}

INSTANTIATE_TEST_SUITE_P(Seed, MonkeyTest, testing::Range(0, IsThorough() ? 100 : 3),
                         testing::PrintToStringParamName());
