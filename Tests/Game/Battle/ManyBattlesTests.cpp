/*
 * Plays three arena battles in a row inside one running game, to show that a battle leaves nothing
 * behind for the next. The fixture's constructor brings the player to the arena with two kinds of
 * units. Each round then opens the field, looks for leftover effects before the combat screen is
 * up, checks the unit tokens and leaves through the screen's own buttons. Leave waits until the
 * closing popup is gone, which is where BeginBattle can start again, so the two have to alternate.
 */
#include <gtest/gtest.h>

#include "Engine/Content/Content.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Battle/Effects/GridEffects.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/Screens/BattleView.h"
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

    /// Up to the first sight of the field.
    void BeginBattle()
    {
        Game.WaitFor("Breath/Fight");
        Game.Tap("Breath/Fight");
        Game.WaitFor("Field/View");
    }
    void Leave()
    {
        Game.WaitUntilGone("Effects/Curtain");
        Game.Tap("CombatScreen/Leave");
        Game.WaitFor("GenericVardunPopup");
        Game.Tap("Buttons/Yes");
        // Something is always in the air.
        const auto& effects = *Engine::Content::Load<GridEffectsSettings>("Settings/Battle/GridEffects");
        // Each step starts one more wait effect, so the view goes away while effects are still
        // playing, and the next battle's check for UnitEffectPrefab has something to find if they
        // outlive it.
        while (Game.Has("Field/View"))
        {
            Game.Find<BattleView>("Field/View").PlayAt(effects.WaitEffect, &Game.Find("Field/View/Effects"), nullptr);
            Game.Step();
        }
        Game.WaitFor("CombatFinishedPopup");
        Game.Tap("CombatFinishedPopup/Frame/Continue");
        Game.WaitUntilGone("CombatFinishedPopup");
    }

    Driver Game;
};

}

TEST_F(ManyBattlesTest, EachBeginsWithACleanFieldAndHitsAreSeenOnTheTokens)
{
    for (int battle = 0; battle < 3; battle++)
    {
        BeginBattle();
        EXPECT_TRUE(Game.Find("Field/View").GetAllBelow<UnitEffectPrefab>().empty());
        Game.WaitFor("CombatScreen");
        for (const VardunCardUnit* unit : Game.Find("Field/View").GetAllBelow<VardunCardUnit>())
            EXPECT_GT(static_cast<Engine::UIPlace&>(unit->UnitGraphicRoot()->GetPlace()).AnchoredPosition().y, 40.0f);
        Leave();
    }
}
