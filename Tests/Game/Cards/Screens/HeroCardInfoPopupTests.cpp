/*
 * Plays through a hero's info popup in the running game: spending points, ranking up, buying
 * ability levels, and the folded info in battle. The tests prepare the hero and the purse first,
 * open the popup from the cards screen, and then compare what it shows with the hero and the
 * currencies behind it. Being sent to the shop ends on the cards again, so the popup has to be
 * reopened before a test goes on.
 */
#include "Game/Battle/Screens/Road/IBattleService.h"
#include "Game/Cards/Screens/Details/AbilitiesPanel.h"
#include "Game/Cards/Screens/HeroInfo/AbilityLevelsPanel.h"
#include "Game/Cards/Screens/HeroInfo/HeroCardInfoPopup.h"
#include "Game/Cards/Screens/HeroInfo/HeroModificationDetails.h"
#include "Tests/Game/Cards/Screens/CardScreenTest.h"

using namespace Vardun;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace
{

class HeroInfo : public CardScreenTest
{
protected:
    // Needs the cards screen to be open. The portrait has to be chosen first, because the info
    // button belongs to the chosen card.
    void OpenLeader()
    {
        Choose("Leader/Portrait");
        OpenInfo("ChosenHero", "HeroCardInfoPopup");
    }

    // Looked up on each call, since a test may close the popup and open it again.
    HeroCardInfoPopup& Popup() { return game.Find<HeroCardInfoPopup>("HeroCardInfoPopup"); }
    std::string AbilityPath(int index) { return PathOf(*Popup().HeroAbilities->GetIndexAbility(index)); }

    /// A letter for each level: locked, available, purchased.
    std::string Levels()
    {
        std::string states;
        // The number of the state picks the letter, so LAP must keep the order of the enum.
        for (const auto& row : game.Find<AbilityLevelsPanel>("Details/Levels").Instances())
            states += "LAP"[static_cast<int>(row->State())];
        return states;
    }
};

}

TEST_F(HeroInfo, SpendsPointsRanksUpAndBuysAnAbility)
{
    const GameCurrency& gold = *Playing::Currencies().Gold;
    const auto hero = Playing::GiveHero(Aldren);
    hero->StatsToDistribute = 2;
    // The second value of a stat is its highest, so luck is full and its button must refuse even
    // with points left.
    hero->SetStat(3, hero->GetStat(3).second);
    // An empty purse makes the first try at the rank lead to the shop.
    gold.Add(-gold.Value());
    OpenCards();
    EXPECT_TRUE(game.Has("Leader/Marks/LevelUp/Picture") && game.Has("Leader/Marks/RankUp/Picture"));

    OpenLeader();
    EXPECT_THAT(game.CutTexts(), IsEmpty());
    EXPECT_FALSE(game.Find<Engine::Button>("Points/Luck").IsUsable()) << "it is at its highest";
    game.Tap("Points/Attack");
    game.Tap("Points/Magic");
    EXPECT_EQ(game.Text("Stats/Attack/Bar"), "4 / 48");
    EXPECT_EQ(game.Text("Stats/Magic/Result"), "22");
    // Both points are spent, so the counter and the mark on the leader must go together.
    EXPECT_FALSE(game.Has("Stats/Points") || game.Has("Leader/Marks/LevelUp/Picture"));
    game.Tap("Stats/Luck/Name");
    game.Pass(0.3);
    EXPECT_THAT(game.Text("Tooltip"), HasSubstr("critically"));

    EXPECT_EQ(game.Text("RankUp/Gain"), "Raises the highest level to 10");
    game.Tap("RankUp/Button");
    ExpectShopFor(gold, "HeroCardInfoPopup");
    EXPECT_EQ(hero->Rank(), 1);

    gold.Add(1000);
    OpenLeader();
    game.Tap("RankUp/Button");
    EXPECT_EQ(hero->Rank(), 2);
    // The rank costs 200 of the 1000.
    EXPECT_EQ(gold.Value(), 800);
    EXPECT_TRUE(game.Has("HeroCardInfoPopup/Blocker"));
    game.WaitUntilGone("HeroCardInfoPopup/Blocker");
    game.TapInHaste("Details/Button"); // still for the rank
    game.Pass(0.8);
    EXPECT_EQ(game.Text("Details/Summary/Name"), "Old Campaigner") << "the new ability is shown";
    EXPECT_FALSE(game.Has(AbilityPath(1) + "/Overlay"));
    EXPECT_EQ(game.Text("Leader/Rank"), "Rank 2");

    game.Tap(AbilityPath(2));
    // This ability needs rank 4 and the hero has 2, so even its first level is locked.
    EXPECT_EQ(Levels(), "LLLLLLL");
    EXPECT_EQ(game.Text("Details/Reason"), "Needs a hero of rank 4");
    EXPECT_FALSE(game.Has("Details/Button"));

    game.Tap(AbilityPath(0));
    // The first level is owned and the second can be bought, but there are no books to pay for it
    // yet.
    EXPECT_EQ(Levels(), "PALLLLL");
    game.Tap("Details/Button");
    ExpectShopFor(*Playing::Currencies().Books, "HeroCardInfoPopup");

    Playing::MakeRich();
    OpenLeader();
    EXPECT_TRUE(game.Has("StatsPage") && game.Has("Tabs/Abilities/Badge"));
    game.Tap("Tabs/Abilities");
    game.Tap("Details/Button");
    game.Pass(0.5);
    game.Tap("Details/Button"); // while the first is still celebrated
    game.Pass(1.0);
    // Both taps count: from one owned level to three, with the fourth on offer.
    EXPECT_EQ(Levels(), "PPPALLL");
    EXPECT_THAT(game.Text("Summary/Description"), HasSubstr("20"));

    // A look at another ability ends the celebration, which must not tick off a level of that one.
    game.Tap("Details/Button");
    game.Tap(AbilityPath(1));
    game.Pass(1.0);
    EXPECT_EQ(Levels(), "PALLLLL");
    EXPECT_THAT(game.Text("Details/Levels"), HasSubstr("Morale +4")) << "what it does then, with all levels before it";
    // The last tap did buy the fourth level of the first ability, although its celebration was cut
    // short.
    EXPECT_EQ(hero->Abilities[0].AbilityLevel, 4);
    EXPECT_THAT(game.CutTexts(), IsEmpty());
}

TEST_F(HeroInfo, ACancelledRankUpLetsThePlayerGoOn)
{
    const auto korrim = Playing::GiveHero(Korrim);
    const int balance = Playing::Currencies().Gold->Value();
    OpenCards();
    OpenLeader();
    EXPECT_EQ(game.Text("RankUp/Step"), "Find one more card");

    // Calls the upgrade directly with true, which raises the rank without taking gold, although a
    // card is still missing.
    Popup().HeroDetails->UpgradeClick(true);
    EXPECT_EQ(Roster().PlayerHero()->Rank(), 2);
    EXPECT_EQ(Playing::Currencies().Gold->Value(), balance);
    game.Pass(2.0);
    // Another hero takes the popup over from the one who ranked up. The blocker must not stay
    // behind, and two seconds later the summary must still be Korrim's, not overwritten by what
    // the rank-up had left to do.
    Popup().SetHero(korrim);
    EXPECT_FALSE(game.Has("HeroCardInfoPopup/Blocker"));
    game.Pass(2.0);
    EXPECT_EQ(game.Text("Details/Summary/Name"), "Pit Props");
    ClosePopup("HeroCardInfoPopup");

    // One who has not joined can only be looked at.
    Playing::MakeRich();
    game.Tap("Tabs/Heroes");
    TurnWheel(-3);
    Choose("Heroes/Missing/LockedCard");
    // The player is rich here, so the buttons are missing because of the hero and not the price.
    EXPECT_FALSE(game.Has("Navigation/Next") || game.Has("RankUp/Button") || game.Has("Tabs/Abilities/Badge"));
    game.Tap("Tabs/Abilities");
    EXPECT_FALSE(game.Has("Details/Button"));
}

TEST_F(HeroInfo, UnfoldsBelowHisHeaderInBattle)
{
    // The fight runs on by itself, so the test waits for its screen and not for its result.
    Playing::Service<IBattleService>().ArenaCombat().Forget();
    game.WaitFor("CombatScreen");
    game.Pass(2.0);
    EXPECT_FALSE(game.Has("Own/HeroInfo"));
    game.Tap("Own/Portrait");
    game.Pass(0.3);
    EXPECT_EQ(game.Text("Own/HeroInfo/Attack/Value"), "15");
    EXPECT_THAT(game.Text("Own/HeroInfo/Abilities"), HasSubstr("Shield Drill"));
    // A tap on the unfolded info folds it away again.
    game.Tap("Own/HeroInfo/Attack");
    game.WaitUntilGone("Own/HeroInfo");
}
