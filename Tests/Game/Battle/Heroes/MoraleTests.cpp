#include "Game/Battle/Units/Buffs/UnitBuffsCollection.h"
#include "Tests/Game/Battle/Trial.h"

using namespace Vardun;

namespace
{

class MoraleTest : public Trial
{
protected:
    /// From the second turn on; the lynxes play before the halberdiers.
    void BeginWithLeadership(int points)
    {
        Begin({{"Snow Lynx", {0, 0}}}, {{"Wall Halberdier", {10, 6}}});
        PlayUntil(Foe());
        HeroOf(0).Stats().Leadership = points;
        NextTurn();
    }

    /// Who is asked for orders in the rest of this turn: `o` for the own stack, `f` for the foe.
    std::string Plays()
    {
        std::string plays;
        for (const int turn = Context().Turn.Number; Context().Turn.Number == turn && plays.size() < 10; EndPlay())
            plays += Context().CurrentPlayingUnit == &Own() ? 'o' : 'f';
        return plays;
    }
};

}

TEST_F(MoraleTest, HighMoraleGivesOneMorePlayATurnWhichCostsBuffsNoTime)
{
    BeginWithLeadership(100);
    Cast({Spell("Flint Coat"), 5}, Own());
    for (int turn = 0; turn < 3; turn++)
    {
        EXPECT_TRUE(Own().BuffsCollection().HasActiveBuff()) << turn;
        EXPECT_EQ(Plays(), "oof");
    }
    EXPECT_FALSE(Own().BuffsCollection().HasActiveBuff());

    Own().MovementPoints = Own().ActionPoints = 0;
    EndPlay();
    EXPECT_TRUE(Own().CanAttack() && Own().CanMove());
}

TEST_F(MoraleTest, LowMoraleCostsThePlay)
{
    BeginWithLeadership(-100);
    EXPECT_EQ(Plays(), "f");
    EXPECT_EQ(Plays(), "f");
}
