/*
 * Plays through the popup that shows a single unit or spell, by tapping in the running game and
 * reading the texts on the screen. The tests first give the player cards and gold through the
 * services, then open the card screen, choose a card and open its popup. After each purchase they
 * compare the screen with the services, since the numbers on the screen count up with a delay
 * while the level and the gold change at once. Prices have to be read before the tap, because
 * afterwards the service tells the price of the next step.
 */
#include "Game/Cards/Screens/Details/AbilitiesPanel.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Tests/Game/Cards/Screens/CardScreenTest.h"

using namespace Vardun;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

using CardInfo = CardScreenTest;

TEST_F(CardInfo, UpgradesAndHealsAUnit)
{
    auto& units = Playing::Service<IVardunUnitCardService>();
    const GameCurrency& gold = *Playing::Currencies().Gold;
    const auto wardens = Playing::GiveUnits(Warden, 30, 3);
    Playing::LoseUnits(Warden, 20);
    // Emptied to exactly 0, so that after the 1000 added later the balance can be checked to the
    // coin.
    gold.Add(-gold.Value());
    OpenCards();

    Choose(StackPath(Warden));
    EXPECT_FALSE(game.Has("ChosenStack/Info"));
    OpenInfo("ChosenStack", "CardInfoPopup");
    // The screen counts levels from 1 and the service from 0: the stored level 3 is shown as 4,
    // and the offer leads to 5.
    EXPECT_EQ(game.Text("Offer/Step"), "Upgrade to level 5");
    EXPECT_THAT(game.Text("Stats/Attack/Value"), HasSubstr("+ 2"));
    EXPECT_EQ(game.Text("Abilities/UnitAbility/Overlay/From"), "Level 5") << "in the levels that the card shows";
    game.Tap("Abilities/UnitAbility");
    game.Pass(0.4);
    EXPECT_THAT(game.Text("TooltipWindow"), HasSubstr("30")) << "it tells what he would upgrade for";

    // Without gold neither happens, and the stack goes on mending.
    game.Tap("Frame/Heal");
    Playing::PassTime(game, Engine::TimeSpan::FromSeconds(10));
    // 10 of 30 were left, and a few more may mend in the time that passes, so any count from 10 to
    // 19 will do. A paid healing would show 30.
    EXPECT_THAT(game.Text("Troops/Count"), testing::MatchesRegex("1./30"));
    game.Tap("Offer/Button");
    ExpectShopFor(gold, "CardInfoPopup");
    EXPECT_EQ(units.GetCardCurrentState(Warden).Level, 3);

    gold.Add(1000);
    Playing::Currencies().T1_Resource->Add(100);
    const int price = units.GetVardunCard(Warden)->UpgradeDetails().UpgradeCost;
    // The visit to the shop closed the popup, so the stack has to be chosen again.
    Choose(StackPath(Warden));
    OpenInfo("ChosenStack", "CardInfoPopup");
    const std::string attack = game.Text("Stats/Attack/Value");
    game.Tap("Offer/Button");
    EXPECT_EQ(units.GetCardCurrentState(Warden).Level, 4);
    EXPECT_EQ(gold.Value(), 1000 - price);
    EXPECT_EQ(wardens->Count, 30);
    // The upgrade leaves no losses behind, so there is nothing to heal.
    EXPECT_FALSE(game.Has("Frame/Heal"));
    // std::stoi stops at the first character that is no digit, so it reads the plain value whether
    // or not a "+ 2" follows.
    EXPECT_EQ(std::stoi(game.Text("Stats/Attack/Value")), std::stoi(attack)) << "it waits for its turn";
    game.Pass(3.0);
    EXPECT_EQ(std::stoi(game.Text("Stats/Attack/Value")), std::stoi(attack) + 2);
    // The ability opens at the stored level 4, which the overlay called level 5.
    EXPECT_FALSE(game.Has("UnitAbility/Overlay"));
    EXPECT_THAT(game.Text("Abilities/UnitAbility/Description"), HasSubstr("30"));

    // A step to the neighbour ends the counting: it shows its own numbers.
    game.Tap("Navigation/Previous");
    // Taken before the second upgrade, to compare with once the counting of the warden would have
    // run out.
    const std::string halberdier = game.Text("Unit/Stats");
    game.Tap("Navigation/Next");
    game.Tap("Offer/Button");
    // Leaves while the numbers of the warden are still rising. If the counting went on, it would
    // write them over those of the halberdier within the 3 seconds below.
    game.Tap("Navigation/Previous");
    game.Pass(3.0);
    EXPECT_EQ(game.Text("Unit/Stats"), halberdier);
    game.Tap("Navigation/Next");
    EXPECT_THAT(game.Text("Offer/Step"), HasSubstr("more cards"));
    EXPECT_FALSE(game.Has("Offer/Button"));
    // Without enough cards the popup promises no gain either.
    EXPECT_THAT(game.Text("Unit/Stats"), Not(HasSubstr("+")));
    ClosePopup("CardInfoPopup");
    // Stored level 5, shown as 6: the second upgrade took place although the popup moved on at
    // once.
    EXPECT_EQ(game.Text(StackPath(Warden) + "/Face/Tier"), "6");

    Playing::LoseUnits(Warden, 20);
    const int balance = gold.Value();
    Choose(StackPath(Warden));
    OpenInfo("ChosenStack", "CardInfoPopup");
    game.Tap("Frame/Heal");
    EXPECT_EQ(game.Text("Troops/Count"), "30/30");
    EXPECT_LT(gold.Value(), balance);
    ClosePopup("CardInfoPopup");

    // One that is not owned shows nothing of the one before.
    Choose("Units/Missing/LockedCard");
    game.WaitFor("CardInfoPopup");
    EXPECT_EQ(game.Text("Troops/Count"), "-");
    EXPECT_EQ(game.Text("Stats/Power/Value"), "-");
    EXPECT_FALSE(game.Has("Offer") || game.Has("Frame/Heal") || game.Has("Navigation/Next"));
}

TEST_F(CardInfo, HoldsAUnitBackUntilItIsPromoted)
{
    auto& units = Playing::Service<IVardunUnitCardService>();
    // The large numbers also try the layout: none of them may be cut off. With this much gold,
    // only the missing promotion can hold the button back.
    Playing::MakeRich(9'000'000);
    Playing::GiveUnits(Archer, 54321, 15);
    OpenCards();
    Choose(StackPath(Archer));
    OpenInfo("ChosenStack", "CardInfoPopup");
    EXPECT_THAT(game.Text("Offer/Promotion"), HasSubstr("The Deep Roads"));
    EXPECT_FALSE(game.Find<Engine::Button>("Offer/Button").IsUsable());
    EXPECT_THAT(game.CutTexts(), IsEmpty());
    ClosePopup("CardInfoPopup");

    // Promotes through the service and opens the screen anew. The same stack can then take the
    // step from 15 to 16.
    units.PromoteUnit(*units.FindCard(Archer));
    game.Tap("Navigation/Battle");
    OpenCards();
    Choose(StackPath(Archer));
    OpenInfo("ChosenStack", "CardInfoPopup");
    EXPECT_FALSE(game.Has("Offer/Promotion"));
    game.Tap("Offer/Button");
    EXPECT_EQ(units.GetCardCurrentState(Archer).Level, 16);
}

TEST_F(CardInfo, UpgradesASpell)
{
    auto& spells = Playing::Service<IVardunSpellCardService>();
    Playing::GiveSpell(FlintCoat);
    Playing::GiveSpell(EmberDart, 6);
    const int balance = Playing::Currencies().Gold->Value();
    const int price = spells.GetVardunCard(EmberDart)->UpgradeDetails().UpgradeCost;
    OpenCards();
    game.Tap("Tabs/Spells");

    Choose("Spells/Owned/Card");
    OpenInfo("Card/Shelf", "CardInfoPopup");
    EXPECT_EQ(game.Text("CardInfoPopup/Frame/Title"), "Ember Dart") << "the commonest comes first";
    // The gain stands beside the old value until the purchase, then both become one number: 30 +
    // 12 = 42.
    EXPECT_EQ(game.Text("Amount/Value"), "30  + 12");
    EXPECT_THAT(game.Text("Side/Description"), HasSubstr("30"));
    game.Tap("Offer/Button");
    game.Pass(1.5);
    EXPECT_EQ(game.Text("Amount/Value"), "42");
    EXPECT_THAT(game.Text("Side/Description"), HasSubstr("42"));
    EXPECT_EQ(Playing::Currencies().Gold->Value(), balance - price);

    game.Tap("Navigation/Next");
    EXPECT_EQ(game.Text("CardInfoPopup/Frame/Title"), "Flint Coat");
    EXPECT_TRUE(game.Has("Spell/Duration"));
    ClosePopup("CardInfoPopup");
    // The stored level 1 is shown as 2.
    EXPECT_EQ(game.Text("Spells/Owned/Card/Card/Face/Tier"), "Lv. 2");
    EXPECT_EQ(game.Text("CardManagmentScreen/TopBar/Counters/Gold/Text"), std::to_string(balance - price));

    // The missing spells lie further down, so the list is scrolled before one can be tapped.
    TurnWheel(-3);
    Choose("Spells/Missing/LockedCard");
    game.WaitFor("CardInfoPopup");
    EXPECT_FALSE(game.Has("Offer") || game.Has("Navigation/Next") || game.Has("Side/Unit"));
}

TEST_F(CardInfo, ADoubleClickOnAPriceBuysOnlyWhatItSaid)
{
    Playing::MakeRich();
    Playing::GiveUnits(Warden, 5000, 3);
    Playing::GiveSpell(EmberDart, 5000);
    const auto hero = Playing::GiveHero(Aldren, 50);
    Roster().UpgradeHeroRank(*hero, true); // the next rank unlocks nothing, which would keep the second click off
    // Taps twice without a pause and expects one level, then expects the next tap to work after
    // half a second. There must be enough cards and gold for two steps, or the second click would
    // fail for want of them and prove nothing. The level comes as a function because it is read
    // again after each tap.
    const auto buy = [this](const std::string& button, const std::function<int()>& level) {
        const int before = level();
        game.Tap(button);
        game.TapInHaste(button);
        EXPECT_EQ(level(), before + 1) << button;
        game.Pass(0.5);
        game.TapInHaste(button);
        EXPECT_EQ(level(), before + 2) << button << " is for sale again";
        game.Pass(1.0);
    };

    OpenCards();
    Choose(StackPath(Warden));
    OpenInfo("ChosenStack", "CardInfoPopup");
    buy("Offer/Button", [] { return Playing::Service<IVardunUnitCardService>().GetCardCurrentState(Warden).Level; });
    ClosePopup("CardInfoPopup");
    Choose("Leader/Portrait");
    OpenInfo("ChosenHero", "HeroCardInfoPopup");
    game.Tap("Tabs/Abilities");
    buy("Details/Button", [&] { return hero->Abilities[0].AbilityLevel; });
    game.Tap("Tabs/Stats");
    buy("RankUp/Button", [&] { return hero->Rank(); });
    // Rising in rank puts a blocker over the popup, and the close button is tapped only once that
    // is gone.
    game.WaitUntilGone("HeroCardInfoPopup/Blocker");
    ClosePopup("HeroCardInfoPopup");
    game.Tap("CardManagmentScreen/Tabs/Spells");
    Choose("Spells/Owned/Card");
    OpenInfo("Card/Shelf", "CardInfoPopup");
    buy("Offer/Button",
        [] { return Playing::Service<IVardunSpellCardService>().GetVardunCard(EmberDart)->CurrentState().Level; });
}
