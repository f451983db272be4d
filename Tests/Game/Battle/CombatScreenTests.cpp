#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/UI/Button.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Screens/Heroes/HeroSpellBookPanel.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Player/PlayerSetupFactory.h"
#include "Tests/Game/Battle/Trial.h"
#include "Tests/Game/Playing.h"

using namespace Engine;
using namespace Vardun;
using testing::HasSubstr;

namespace
{

/// The player leads side 0 by taps; the units of the other side let their plays pass.
class CombatScreenTest : public Trial
{
protected:
    void Lead(const std::vector<Troop>& own, const std::vector<Troop>& foes)
    {
        Playing::ReachArena(2);
        BeginOnScreen(own, foes);
        Game.Find<CombatScreen>("CombatScreen").OnPlayer1AI(false);
        AwaitOrders();
    }

    void AwaitOrders()
    {
        Game.WaitUntil("the player's turn", [this] {
            if (IsWaitingForTest())
                FinishPlay();
            return Game.Find<Button>("Rail/Defend").IsUsable();
        });
    }

    void NextRound()
    {
        for (const int round = Context().Turn.Number; Context().Turn.Number == round; AwaitOrders())
            Game.Tap("Rail/Defend");
    }

    void Touch(const IUnit& unit)
    {
        Game.Tap(unit.Identification() + "/Figure/Body");
        Game.Step(3);
    }

    void OpenBook()
    {
        Game.Tap("Rail/Book");
        Game.Pass(0.4);
    }

    /// By its place in the book, from 1.
    void Choose(int spell)
    {
        OpenBook();
        Game.Tap("Spell" + std::to_string(spell) + "/Card");
        Game.WaitUntilGone("SpellBook");
    }

    bool HasCast() const { return Context().Player(0).SpellCastThisTurn; }
    void AwaitCast()
    {
        Game.WaitUntil("the end of the cast", [this] { return HasCast(); });
        AwaitOrders();
    }
    int& Mana() const { return HeroOf(0).CurrentMana; }
};

}

TEST_F(CombatScreenTest, EverySpellIsCastByTaps)
{
    Lead({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {7, 3}}, {"Pit Spider", {7, 5}}});
    for (const HeroSpell* spell : Content::LoadAll<HeroSpell>("Settings/Spells"))
    {
        SCOPED_TRACE(spell->Name());
        const DynamicHeroSpell chosen(*spell, 1);
        HeroOf(0).Spells().Setup({chosen});
        Mana() = chosen.ManaCost + 1;
        Context().Player(0).SpellCastThisTurn = false;
        Foe(0).Stack().Count = Foe(1).Stack().Count = Own().Stack().Count = 20;
        Own().SetHealth(40);
        Game.Step(2);

        Choose(1);
        if (dynamic_cast<const IAreaSpell*>(spell))
        {
            Touch(Foe());
            EXPECT_FALSE(HasCast()) << "the first tap aims";
            Touch(Foe());
        }
        else if (dynamic_cast<const ITargetedSpell*>(spell))
            Touch(spell->Type == SpellType::Buff || spell->Type == SpellType::Heal ? Own() : Foe());
        AwaitCast();
        EXPECT_EQ(Game.Text("Book/Mana"), "1");
        EXPECT_TRUE(Game.Has("Book/Face/Closed"));
    }
}

TEST_F(CombatScreenTest, TheBookTurnsItsPagesAndCostsNothingUntilASpellIsCast)
{
    Book.emplace_back(Spell("Ember Dart"), 3);
    for (const HeroSpell* spell : Content::LoadAll<HeroSpell>("Settings/Spells"))
        if (spell != Book[0].Spell && Book.size() < 11)
            Book.emplace_back(*spell, 1);
    Book[1].ManaCost = 99;
    Lead({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {7, 3}}});

    OpenBook();
    EXPECT_THAT(Game.CutTexts(), testing::IsEmpty());
    Game.Tap("Spell2/Card");
    Game.Pass(0.4);
    EXPECT_EQ(Game.Text("Spell2/Card/Short"), "Too little mana");
    Game.Tap("Spell1/Card/Info");
    Game.Pass(0.4);
    EXPECT_THAT(Game.Text("TooltipWindow"), HasSubstr("damage"));
    Game.Drag("Spell6", {-400.0f, 0.0f});
    EXPECT_TRUE(Game.Has("Spell3/Card") && !Game.Has("Spell4/Card"));
    Game.Back();
    Game.WaitUntilGone("SpellBook");
    EXPECT_FALSE(Game.Has("GenericVardunPopup")) << "back closes the book, not the battle";

    Choose(1);
    Game.Pass(0.4);
    Touch(Own());
    Game.Pass(0.3);
    EXPECT_FALSE(Game.Has("AttackPreview")) << "a tap beside all targets takes the spell back";
    EXPECT_EQ(Mana(), 40);

    Choose(1);
    Touch(Foe());
    AwaitCast();
    EXPECT_EQ(Mana(), 40 - Book[0].ManaCost);
    EXPECT_FALSE(Game.Find<Button>("Rail/Book").IsUsable());
    NextRound();
    EXPECT_TRUE(Game.Find<Button>("Rail/Book").IsUsable());
}
