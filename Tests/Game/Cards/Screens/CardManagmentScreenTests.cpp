/*
 * Drives the card screen as a player would: filling the army by taps and drags, sorting, healing,
 * changing the hero and walking through the popups. The fixture reads the slots and the list from
 * the screen and compares them with the roster, so most steps end in a check of both. Cards are
 * found by id through StackPath, which has to be asked again after a card has moved. Several tests
 * break off a drag halfway, by a popup, a second finger or the end of the game, and expect the
 * army that stood before it.
 */
#include "Engine/Input/Input.h"
#include "Engine/UI/DropDown.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Cards/Screens/Heroes/PlayerVardunPanel.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Tests/Game/Cards/Screens/CardScreenTest.h"

using namespace Vardun;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace
{

class CardsScreen : public CardScreenTest
{
protected:
    /// The ids in the slots, 0 for an empty one. They must be what the roster has, and none of them in the list.
    std::vector<int> Slots()
    {
        // The ids leave out locked slots, so their number tells how many slots are open. The
        // positions take in any filled slot, so a card that ended up in a locked one would show
        // against the roster.
        std::vector<int> ids;
        std::map<int, int> positions;
        for (const auto& slot : Screen().ArmyPanel->HeroArmy->Slots)
        {
            if (!slot->Locked)
                ids.push_back(slot->Filled ? slot->FilledCard().Id : 0);
            if (slot->Filled)
                positions[slot->FilledCard().Id] = slot->Index;
        }
        EXPECT_EQ(positions, Roster().PlayerHero()->StackPositions());
        // A listed card must be hidden exactly while it stands in a slot. This makes the function
        // unfit for the middle of a drag, when the slot on the screen is empty for a moment.
        for (const auto& card : Screen().ArmyPanel->UnitCards->Cards())
            EXPECT_NE(card->Owner().IsActive(), positions.contains(card->Id())) << card->Id();
        return ids;
    }

    // Gives the ids in the order of the list. Cards that stand in a slot are hidden there and do
    // not appear.
    std::vector<int> Reserve()
    {
        std::vector<int> ids;
        for (const auto* card : game.Find("Units/Owned").GetAllBelow<UnitStackCardPrefab>())
            ids.push_back(card->Id());
        return ids;
    }

    // Only the chosen card has a holder to drag by, so the card is tapped first. The pause at the
    // end lets it settle before the slots are read.
    void Carry(int id, const std::string& to)
    {
        Choose(StackPath(id));
        game.DragOnto("ChosenStack/Holder", to);
        game.Pass(0.4);
    }

    void SortBy(CardOrder order)
    {
        game.Tap("Owned/Sort");
        game.Pass(0.3);
        // The open list hangs at the top of the screen and not below its button. The row is taken
        // by the number of the order, so the rows must stand in the sequence of the enum.
        game.Tap(PathOf(*game.Find("CardManagmentScreen")
                             .Topmost()
                             .GetAllBelow<Engine::DropDownRow>()
                             .at(static_cast<int>(order))));
        game.Pass(0.3);
    }
};

}

TEST_F(CardsScreen, ANewPlayerBuildsHisArmyByTapsAndDrags)
{
    for (const int id : {Archer, Warden, Rider, Bat})
    {
        Playing::GiveUnits(id, 8);
        // New units may go straight into a free slot, so they are taken out again to begin with
        // the halberdiers alone.
        Roster().RemoveUnitFromHero(id);
    }
    OpenCards();
    // Four slots are open in the first arena. The fifth, with index 4, names the arena that opens
    // it.
    EXPECT_THAT(Slots(), ElementsAre(Halberdier, 0, 0, 0));
    EXPECT_THAT(game.Text(SlotPath(4)), HasSubstr("Arena 2"));
    EXPECT_THAT(game.CutTexts(), IsEmpty());

    Choose(StackPath(Archer));
    game.Tap("Shelf/Use");
    // A tap on the shelf fills the first free slot, here index 1.
    EXPECT_THAT(Slots(), ElementsAre(Halberdier, Archer, 0, 0));
    Carry(Warden, SlotPath(3));
    EXPECT_THAT(Slots(), ElementsAre(Halberdier, Archer, 0, Warden));
    Carry(Halberdier, SlotPath(3));
    EXPECT_THAT(Slots(), ElementsAre(Warden, Archer, 0, Halberdier)) << "two slots swap";
    Carry(Rider, SlotPath(1));
    // The archers give up their slot and return to the list, since the riders had no slot to
    // trade.
    EXPECT_THAT(Slots(), ElementsAre(Warden, Rider, 0, Halberdier)) << "one from the list replaces";
    Carry(Archer, SlotPath(5));
    EXPECT_THAT(Slots(), ElementsAre(Warden, Rider, 0, Halberdier)) << "a locked slot takes nothing";
    Carry(Archer, SlotPath(2));

    Choose(StackPath(Bat));
    game.Tap("Shelf/Use");
    game.Pass(0.3);
    EXPECT_THAT(game.Text("Tooltip"), HasSubstr("All slots are taken"));
    EXPECT_THAT(Slots(), ElementsAre(Warden, Rider, Archer, Halberdier));

    Choose(StackPath(Warden));
    EXPECT_FALSE(game.Has("ChosenStack/Shelf/Use"));
    game.Tap("Shelf/Drop");
    // A card dropped outside the slots leaves the army, just as with the button on its shelf.
    Carry(Halberdier, "Units/Heading/Text");
    EXPECT_THAT(Slots(), ElementsAre(0, Rider, Archer, 0));

    // The screen closes under the finger.
    Choose(StackPath(Bat));
    game.Press("ChosenStack/Holder");
    Engine::Input::Feed({.Kind = Engine::InputKind::Move, .At = {10.0f, 10.0f}, .IsTouch = true});
    game.Step();
    // The list must not scroll while a card is carried, or it would slide away under the finger.
    EXPECT_FALSE(Screen().Scroller->IsOn());
    game.Back();
    game.WaitUntilGone("CardManagmentScreen");
    // The finger lifts only after the screen is gone, so the drag never gets its usual end. The
    // next opening has to start with no card in hand and with the scroller on again.
    game.Release();
    OpenCards();
    Carry(Bat, SlotPath(0));
    EXPECT_THAT(Slots(), ElementsAre(Bat, Rider, Archer, 0));
    EXPECT_TRUE(Screen().Scroller->IsOn());

    // A restart shows that the army was stored, not only kept by the screen.
    game.Quit();
    game.Start();
    game.ArriveHome();
    OpenCards();
    EXPECT_THAT(Slots(), ElementsAre(Bat, Rider, Archer, 0));
}

TEST_F(CardsScreen, ACardKeepsItsSlotUntilItIsDropped)
{
    Playing::GiveUnits(Archer, 8);
    OpenCards();
    const std::vector<int> before = Slots();
    // The archers took slot 1 by themselves. The checks below rely on that place.
    ASSERT_EQ(before[1], Archer);
    // Lifts the archers and holds them over slot 3 without letting go, so a drop there would
    // change the order. The slot is read directly, because Slots() would also compare it with the
    // roster.
    const auto lift = [&] {
        Choose(StackPath(Archer));
        game.Press("ChosenStack/Holder");
        const glm::vec2 slot = Driver::Reach(game.Find(SlotPath(3))).value();
        Engine::Input::Feed({.Kind = Engine::InputKind::Move, .At = slot, .IsTouch = true});
        game.Step();
        EXPECT_FALSE(Screen().ArmyPanel->HeroArmy->Slots[1]->Filled);
    };
    lift();
    // A popup that comes up during the drag takes the card out of the hand: letting go afterwards
    // must not drop it in slot 3.
    Playing::Service<IScreenHolderLocator>().GetScreenHolder()->Show(
        GenericVardunPopup::ID, {.Type = Orlamet::GenericPopupType::Ok, .Description = "A reward"});
    game.WaitFor("GenericVardunPopup");
    game.Release();
    EXPECT_EQ(Slots(), before);
    game.Tap("GenericVardunPopup/Frame/Content/Buttons/Ok");
    game.WaitUntilGone("GenericVardunPopup");
    EXPECT_EQ(Slots(), before);

    lift();
    // Ends the game in the middle of the drag. The stored army must still have the archers in
    // their slot, so lifting alone may not change it.
    game.Kill();
    game.Start();
    game.ArriveHome();
    OpenCards();
    EXPECT_EQ(Slots(), before);
}

TEST_F(CardsScreen, WhatASecondFingerTapsPutsTheCarriedCardBack)
{
    for (const int id : {Archer, Rider})
        Playing::GiveUnits(id, 8);
    Roster().RemoveUnitFromHero(Rider);
    OpenCards();
    const std::vector<int> before = Slots();
    // Feeds one event for a given finger and lets the game take one step, so that it sees the
    // events of both fingers one by one. A path that cannot be reached throws here.
    const auto touch = [this](Engine::InputKind kind, const std::string& path, int finger) {
        Engine::Input::Feed(
            {.Kind = kind, .At = Driver::Reach(game.Find(path)).value(), .Finger = finger, .IsTouch = true});
        game.Step();
    };
    Choose(StackPath(Archer));
    game.Press("ChosenStack/Holder");
    // The second finger taps the same card that the first one holds. This ends the drag, and the
    // later way of the first finger to slot 3 carries nothing.
    touch(Engine::InputKind::Press, "ChosenStack/Holder", 1);
    touch(Engine::InputKind::Release, "ChosenStack/Holder", 1);
    touch(Engine::InputKind::Move, SlotPath(3), 0);
    touch(Engine::InputKind::Release, SlotPath(3), 0);
    EXPECT_EQ(Slots(), before) << "it was put back before the first finger moved";

    // The tab comes last because it leaves the army, while each round starts by choosing a stack
    // there.
    for (const std::string& tapped : {StackPath(Rider), std::string("Tabs/Heroes")})
    {
        Choose(StackPath(Archer));
        game.Press("ChosenStack/Holder");
        touch(Engine::InputKind::Move, SlotPath(3), 0);
        EXPECT_FALSE(Screen().ArmyPanel->HeroArmy->Slots[1]->Filled);
        touch(Engine::InputKind::Press, tapped, 1);
        touch(Engine::InputKind::Release, tapped, 1);
        game.Release();
        EXPECT_EQ(Slots(), before) << tapped;
        game.Pass(0.4);
    }
}

TEST_F(CardsScreen, ItsTabCountsNewCardsUntilItIsPressed)
{
    // The badge sits on the home screen, so the test has to go back there each time to read it.
    const std::string badge = "BattleScreen/Navigation/Cards/Unmark/Waiting";
    const auto comeHome = [&] {
        game.Tap("CardManagmentScreen/Navigation/Battle");
        game.WaitFor("BattleScreen");
        game.Pass(0.5);
    };
    // The first visit clears what the start of the game may have marked as new.
    OpenCards();
    comeHome();
    Playing::GiveUnits(Archer, 1);
    EXPECT_THAT(game.Text(badge), testing::AnyOf("1", "2")); // the halberdiers may be counted anew
    OpenCards();
    comeHome();
    EXPECT_EQ(game.Text(badge), "");
}

TEST_F(CardsScreen, SortsHealsAndChangesTheHero)
{
    // Each of the three leads in one order only, so the first card tells which order is in force.
    // They leave the slots at once, since only the list is sorted.
    Playing::GiveUnits(Archer, 400, 2); // the strongest
    Playing::GiveUnits(Warden, 1, 6);   // the highest
    Playing::GiveUnits(Griffin, 1);     // the rarest
    for (const int id : {Archer, Warden, Griffin})
        Roster().RemoveUnitFromHero(id);
    Playing::GiveHero(Korrim);
    OpenCards();

    game.Tap("Owned/Sort");
    game.Back();
    // Enough time for the screen to close, had the back key reached it.
    game.Pass(1.0);
    ASSERT_TRUE(game.Has("Owned/Sort")) << "the back key closes the list, not the screen";
    EXPECT_FALSE(game.Find<Engine::DropDown>("Owned/Sort").IsOpen());

    EXPECT_EQ(Reserve().front(), Archer);
    SortBy(CardOrder::Rarity);
    EXPECT_THAT(Reserve(), ElementsAre(Griffin, Warden, Archer));
    SortBy(CardOrder::Level);
    EXPECT_THAT(Reserve(), ElementsAre(Warden, Griffin, Archer));

    // The popup walks through the slots, then through the list as it is sorted.
    Choose(StackPath(Halberdier));
    OpenInfo("ChosenStack", "CardInfoPopup");
    EXPECT_FALSE(game.Has("Navigation/Previous"));
    for (const char* name : {"Gate Warden", "Crown Griffin", "Dawn Archer"})
    {
        game.Tap("Navigation/Next");
        EXPECT_EQ(game.Text("CardInfoPopup/Frame/Title"), name);
    }
    EXPECT_FALSE(game.Has("Navigation/Next"));
    ClosePopup("CardInfoPopup");

    Carry(Archer, SlotPath(1));
    Playing::LoseUnits(Archer, 300);
    // Leaves and returns, so that the screen shows the losses made behind its back.
    game.Tap("Navigation/Battle");
    OpenCards();
    // 100 of 400 are left. The last digit is open because some may heal on the way; 100 seconds
    // later it is about 200, so one archer returns each second.
    EXPECT_THAT(game.Text(StackPath(Archer)), testing::ContainsRegex("10./400"));
    Playing::PassTime(game, Engine::TimeSpan::FromSeconds(100));
    EXPECT_THAT(game.Text(StackPath(Archer)), testing::ContainsRegex("20./400"))
        << "time heals before the player's eyes";

    const GameCurrency& gold = *Playing::Currencies().Gold;
    const int balance = gold.Value();
    gold.Add(-balance);
    game.Tap("HealAll");
    // Without gold nothing is healed. The "/400" tells that, for a full stack shows its count
    // alone.
    EXPECT_THAT(game.Text(StackPath(Archer)), HasSubstr("/400"));
    gold.Add(balance);
    game.Tap("HealAll");
    EXPECT_EQ(game.Text(StackPath(Archer) + "/Face/Count"), "400");
    // About 200 archers are missing and cost about 20 gold, one for ten. The margin of 1 covers
    // those that healed by themselves between the taps.
    EXPECT_NEAR(gold.Value(), balance - 20, 1);
    EXPECT_FALSE(game.Has("HealAll/Price"));

    game.Tap("Tabs/Heroes");
    Choose("Leader/Portrait");
    EXPECT_FALSE(game.Has("ChosenHero/Shelf/Use")) << "he leads already";
    // Puts the leader back before another hero is chosen.
    game.Tap("ChosenHero/Holder");
    Choose("Heroes/Owned/Card");
    game.Tap("ChosenHero/Shelf/Use");
    EXPECT_EQ(Roster().PlayerHero()->Id(), Korrim);
    EXPECT_EQ(game.Text("Leader/Name"), "Korrim Deepdelve");
    EXPECT_EQ(game.Text("Heroes/Owned/Card/Face/Name"), "Aldren Vale");
    game.Tap("Tabs/Army");
    // Slots() compares with the roster of the hero who leads now, so this also shows that the
    // panel has changed over to him.
    EXPECT_THAT(Slots(), testing::Not(testing::Contains(Archer))) << "each hero has his own army";
}

TEST_F(CardsScreen, ShowsEverythingAtItsLastLevel)
{
    Playing::OwnEverything();
    // With plenty of gold, a missing offer can only be due to the last level.
    Playing::MakeRich();
    OpenCards();
    EXPECT_FALSE(game.Has("Units/MissingHeading"));

    // The last card of the list comes into view with its shelf, and can be carried up from there.
    const int last = Reserve().back();
    TurnWheel(-100);
    Carry(last, SlotPath(2));
    EXPECT_EQ(Slots()[2], last);

    struct Tab
    {
        std::string Name, Card, Chosen, Popup;
        int Cards;
    };
    // The path of the army card is worked out once, while that tab is still open, and the army
    // comes first for the same reason. The last number is how many cards the popup must walk
    // through.
    for (const Tab& tab : {Tab{"Army", StackPath(Slots()[0]), "ChosenStack", "CardInfoPopup", 48},
                           Tab{"Spells", "Spells/Owned/Card", "Card/Shelf", "CardInfoPopup", 38},
                           Tab{"Heroes", "Heroes/Owned/Card", "ChosenHero", "HeroCardInfoPopup", 12}})
    {
        if (tab.Name != "Army")
            game.Tap("Tabs/" + tab.Name);
        EXPECT_THAT(game.CutTexts(), IsEmpty()) << tab.Name;
        Choose(tab.Card);
        OpenInfo(tab.Chosen, tab.Popup);
        // Goes back to the first card, wherever the popup was opened, so that the count below
        // starts from the beginning.
        while (game.Has("Navigation/Previous"))
            game.Tap("Navigation/Previous");
        int seen = 0;
        for (bool hasMore = true; hasMore; seen++)
        {
            const std::string text = game.Text(tab.Popup);
            EXPECT_THAT(text, HasSubstr("This is the highest"));
            // A brace is an unfilled placeholder, and a plus before a number or bracket would
            // promise a gain that no longer exists.
            EXPECT_THAT(text, testing::Not(testing::ContainsRegex("\\{|Not Localized|\\+ [0-9(]")));
            EXPECT_FALSE(game.Has("Offer/Button") || game.Has("RankUp/Button")) << text;
            EXPECT_THAT(game.CutTexts(), IsEmpty()) << text;
            // Asks for the next card once and keeps the answer, so the last card is still counted
            // before the loop ends.
            if ((hasMore = game.Has("Navigation/Next")))
                game.Tap("Navigation/Next");
        }
        EXPECT_EQ(seen, tab.Cards);
        ClosePopup(tab.Popup);
    }
}
