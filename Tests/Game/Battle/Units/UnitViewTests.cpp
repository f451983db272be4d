/*
 * Drives the view loaded from Battle/Unit through a unit on a battlefield and checks what the
 * player sees: count, health, dullness, marks and the pace of walking. The tests call the unit,
 * not the view, and read the result by element name through Driver, which also lets time pass.
 */
#include "Engine/Art/Sprite.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Units/Attacks/AttackResult.h"
#include "Game/Battle/Units/Movement/BasicMovement.h"
#include "Game/Battle/Units/Views/VardunCardUnit.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Battle/Units/Battlefield.h"

using namespace Vardun;

class UnitViewTest : public testing::Test
{
protected:
    UnitViewTest()
    {
        Walking.MovementSpeed = 0.2f;
        Unit = &Field.Add(0, {1, 1}, {.Count = 12, .MovementType = &Walking});
        View = Game.Show("Battle/Unit").Get<VardunCardUnit>();
        Unit->SetView(View);
        // The unit leaves the battle and enters it anew, so that the start of battle and turn
        // happen with the view attached.
        Unit->BattleFinished(Field.Context);
        Unit->Initialize(Field.Context);
        Unit->OnTurnStart(false);
    }

    Engine::Colour Tile() { return Game.Find<Engine::Image>("Ring").Tint(); }

    // Members are destroyed in reverse order, so Field and its unit go before the movement type
    // and the view they were given.
    Driver Game;
    BasicMovement Walking;
    Battlefield Field;
    VardunUnitBase* Unit;
    VardunCardUnit* View;
};

TEST_F(UnitViewTest, TellsHowTheStackIs)
{
    EXPECT_EQ(Game.Text("Plate"), "12");
    AttackResult blow;
    blow.StackDead = 3;
    blow.Damage = 4.0f;
    Unit->Hit(nullptr, blow);
    EXPECT_EQ(Game.Text("Plate"), "9");
    // 4 damage out of 10 health leaves 6 / 10.
    EXPECT_FLOAT_EQ(Game.Find<Engine::Image>("Health/Fill").FillAmount(), 0.6f);

    int clicks = 0;
    Unit->UnitClicked.Add([&](IUnit&) { clicks++; });
    Game.Tap("Figure");
    EXPECT_EQ(clicks, 1);
}

TEST_F(UnitViewTest, IsDullFromItsPlayToTheNextTurn)
{
    const auto isDull = [this] { return Game.Find<Engine::Image>("Token").Look() != nullptr; };
    EXPECT_FALSE(isDull());
    Unit->OnUnitFinishedPlay(false, {}).Forget();
    EXPECT_TRUE(isDull());
    Unit->OnTurnEnd();
    Unit->OnTurnStart(false);
    EXPECT_FALSE(isDull());
}

TEST_F(UnitViewTest, LooksAsItDidWhenAMarkIsTakenBack)
{
    const Engine::Colour own = Tile();
    Unit->OnUnitSelected();
    // Selected twice but taken back once: the marks must not pile up, or the tile would not return
    // to its own colour.
    Unit->OnUnitSelected();
    EXPECT_TRUE(Game.Has("Selected"));
    EXPECT_NE(Tile(), own);
    Unit->OnUnitDeselected();
    EXPECT_FALSE(Game.Has("Selected"));
    EXPECT_EQ(Tile(), own);

    Unit->SetAsPossibleTarget(TargetType::Enemy);
    const Engine::Colour danger = Tile();
    EXPECT_EQ(Game.Find<Engine::Image>("Target").Picture(), Engine::Sprite::Load("hex/hex-enemy"));
    Unit->TargetUnit({});
    Unit->UnTargetUnit();
    // Back to the colour of a possible target, not to the plain one, because that earlier mark
    // still holds.
    EXPECT_EQ(Tile(), danger);
    Unit->SetAsPossibleTarget(TargetType::None);
    EXPECT_EQ(Tile(), own);
    EXPECT_FALSE(Game.Has("Target"));
}

TEST_F(UnitViewTest, WalksInItsTime)
{
    Cell& destination = Field.At(3, 1);
    const Engine::Task<> move = Unit->Move(destination, Unit->FindPath(destination), {});
    // Two cells at 0.2 each take 0.4, so the unit is on its way at 0.3 and there at 0.5.
    Game.Pass(0.3);
    EXPECT_FALSE(move.IsDone());
    Game.Pass(0.2);
    EXPECT_TRUE(move.IsDone());
    EXPECT_EQ(View->Position(), destination.Position());
}
