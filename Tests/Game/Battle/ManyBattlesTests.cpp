#include <gtest/gtest.h>

#include "Engine/UI/UIPlace.h"
#include "Game/Battle/Effects/CombatTexts.h"
#include "Game/Battle/Effects/TargettedEffectPrefab.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Units/Views/VardunCardUnit.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

/// One battle after the other, in the arena.
class ManyBattlesTest : public testing::Test
{
protected:
    ManyBattlesTest()
    {
        Game.Start();
        Game.ArriveHome();
        Playing::ReachArena(1);
        Playing::GiveUnits(2, 30); // archers
        Playing::GiveUnits(1, 20);
    }

    void BeginBattle()
    {
        Game.WaitFor("Breath/Fight");
        Game.Tap("Breath/Fight");
        Game.WaitFor("CombatScreen");
    }
    void Leave()
    {
        Game.Tap("CombatScreen/Leave");
        Game.WaitFor("GenericVardunPopup");
        Game.Tap("Buttons/Yes");
        Game.WaitFor("CombatFinishedPopup");
        Game.Tap("CombatFinishedPopup/Frame/Continue");
        Game.WaitUntilGone("CombatFinishedPopup");
    }
    template <class T>
    std::size_t Seen() const
    {
        return Game.Find("Field/View").GetAllBelow<T>().size();
    }

    Driver Game;
};

}

TEST_F(ManyBattlesTest, NothingFliesOnIntoTheNext)
{
    BeginBattle();
    Game.WaitUntilGone("Effects/Curtain");
    Game.Find<CombatScreen>("CombatScreen").OnPlayer1AI(true);
    Game.WaitUntil("a shot", [this] { return Seen<ProjectilePrefab>() > 0; }, 6000);
    Leave();
    BeginBattle();
    EXPECT_EQ(Seen<UnitEffectPrefab>(), 0u);
    EXPECT_EQ(Seen<TextEffect>(), 0u);
}

TEST_F(ManyBattlesTest, HitsAreSeenOnTheTokensInEachOfThem)
{
    for (int battle = 0; battle < 2; battle++)
    {
        BeginBattle();
        Game.WaitUntilGone("Effects/Curtain");
        for (const VardunCardUnit* unit : Game.Find("Field/View").GetAllBelow<VardunCardUnit>())
            EXPECT_GT(static_cast<Engine::UIPlace&>(unit->UnitGraphicRoot()->GetPlace()).AnchoredPosition().y, 40.0f);
        Leave();
    }
}
