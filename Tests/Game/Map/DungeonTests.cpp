/*
 * Follows dungeons and promotions from being found, through paying and winning, to the claimed
 * reward. Some tests call the services directly, others tap through the list, the enter screen and
 * the map as a player would. Several kill the game between two steps, after paying or before
 * claiming, and check that nothing is paid, given or lost twice. Dungeon 0 and promotion 0 are the
 * ones played to the end, and the fixture has short ways to reach them.
 */
#include "Engine/UI/Button.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Map/Dungeons/DungeonService.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "Game/Map/Dungeons/Screens/DungeonMainScreen.h"
#include "Game/Map/Objects/Behaviours/StartBattleBehaviour.h"
#include "Tests/Game/Map/RangeTest.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::Messages;
using Playing::Service;
using testing::HasSubstr;
using enum DungeonState;

namespace
{

class DungeonTest : public RangeTest
{
protected:
    static IDungeonService& Dungeons() { return Service<IDungeonService>(); }
    static IMapPromotionService& Promotions() { return Service<IMapPromotionService>(); }
    // Asks the service anew at each call, so it can be used again after a restart. The id must
    // exist: for an unknown one, such as 7, GetDungeon gives null.
    static const DungeonData& Cellar() { return *Dungeons().GetDungeon(0); }
    static const MapPromotionData& Butts() { return *Promotions().GetMapPromotion(0); }
    static void Give(const std::string& currency, int amount)
    {
        Content::Load<GameCurrency>("Settings/Currencies/" + currency)->Add(amount);
    }
    // The form the unit's card has now: 0 before its promotion, 1 after it.
    static int FormOf(int unitId)
    {
        return Service<IVardunUnitCardService>().GetVardunCard(unitId)->CurrentStats().CardVariant;
    }

    // Goes in through the services, past all screens, with a key of its own to pay with. A failed
    // ASSERT leaves only this method, and the calling test would go on.
    void EnterCellar()
    {
        Give("Keys", 1);
        Dungeons().SetDungeonAccessible(0);
        ASSERT_TRUE(Dungeons().UnlockDungeon(0));
        Dungeons().EnterDungeon(0);
        ArriveOnMap();
    }

    const std::string Unlock = "DungeonEnterScreen/Frame/Content/Buttons/Unlock";
    const std::string Claim = "DungeonFinishClaimScreen/Frame/Content/Claim";
};

}

TEST_F(DungeonTest, ADungeonOnlyMovesOnAndTakesItsKeysOnce)
{
    // All events write into one string, so a single comparison checks their order as well as how
    // often each came.
    std::string told;
    Messages::Subscribe(ChannelId::Dungeons::DUNGEON_DISCOVERED, [&](int id) { told += Format("found {0}, ", id); });
    Messages::Subscribe(ChannelId::Dungeons::DUNGEON_FINISHED, [&](int id, DungeonClass) { told += "finished, "; });
    Service<IDungeonEvents>().OnDungeonUnlocked.Add(
        [&](const DungeonData&, const CurrencyChange& cost) { told += Format("paid {0}, ", cost.Value); });

    // Dungeon 11 costs three of the four keys. The one left does not pay for dungeon 12, which is
    // found but stays shut.
    Give("Keys", 4);
    // With the keys in hand, 11 still cannot be unlocked, because it was not made accessible yet.
    EXPECT_FALSE(Dungeons().IsActive() || Dungeons().UnlockDungeon(11));
    // The second round repeats every step on a dungeon that is finished already: the unlocking is
    // refused, no key is taken, and nothing more is told.
    for (int time = 0; time < 2; time++)
    {
        Dungeons().SetDungeonAccessible(11);
        EXPECT_EQ(Dungeons().UnlockDungeon(11), time == 0);
        Dungeons().DungeonFinished(11);
    }
    Dungeons().SetDungeonAccessible(12);
    EXPECT_FALSE(Dungeons().UnlockDungeon(12));
    // No dungeon has this id, so the call must pass without a message.
    Dungeons().SetDungeonAccessible(7);
    EXPECT_EQ(told, "found 11, paid 3, finished, found 12, ");
    EXPECT_EQ(Balance("Keys"), 1);
    // The army's score is kept with the dungeon when it is unlocked, and its battles are measured
    // by that.
    EXPECT_EQ(Dungeons().GetDungeon(11)->UnlockArmyPower, Service<IPlayerArmy>().GetArmyScore());
    EXPECT_EQ(Dungeons().GetDungeon(7), nullptr);

    // Who rides on knows the dungeons of the map behind him.
    Finish(Maps().LoadMap({.MapId = 1}));
    Finish(Maps().LoadMap({.MapId = 2}));
    EXPECT_EQ(Cellar().State, Locked);
    EXPECT_EQ(Dungeons().GetDungeon(1)->State, Inaccessible);
}

TEST_F(DungeonTest, OddRecordsAreMadeSound)
{
    auto& service = dynamic_cast<DungeonService&>(Dungeons());
    // The records have a negative power, a progress above 1, the same id twice, an unknown state,
    // and two ids without a dungeon, 7 and 4000.
    service.OnLoadSuccessful(*Json::Read<DungeonsData>(R"({"Data": [
        {"ID": 1, "State": 2, "UnlockArmyPower": -5, "Progress": 7}, {"ID": 1, "State": 3},
        {"ID": 2, "State": 9}, {"ID": 7, "State": 3}, {"ID": 4000, "State": 1}]})"));
    const std::vector<SavedDungeon> saved = service.OnSave()->Data;
    // One record for each id from 0 to 33, so the place in the list is the id. Id 7 has its empty
    // place too, while 4000 is dropped.
    ASSERT_EQ(saved.size(), 34u);
    // Of the two records with id 1 the first counts, so the state stays 2 and does not become 3.
    // The power of -5 is raised to 0, and the progress of 7 is cut to 1.
    EXPECT_EQ(Json::Write(saved[1]), R"({"ID":1,"State":2,"UnlockArmyPower":0,"Progress":1,)"
                                     R"("RawardWasClaimed":false,"CelebrateOnFinish":false})");
    // The unknown state 9 and the state given for the missing dungeon 7 both fall back to 0.
    EXPECT_EQ(std::tuple(saved[2].State, saved[7].State, saved[33].ID), std::tuple(0, 0, 33));
}

TEST_F(DungeonTest, IsUnlockedFromTheListAndLeftAndEnteredAgain)
{
    std::string told;
    Messages::Subscribe(ChannelId::Dungeons::DUNGEON_ENTRY_LEFT, [&](int, DungeonClass) { told += "turned away, "; });
    Service<IDungeonEvents>().OnDungeonEnter.Add([&](const DungeonData&) { told += "in, "; });
    Service<IDungeonEvents>().OnDungeonExit.Add([&](const DungeonData&) { told += "out, "; });
    EXPECT_FALSE(Game.Has("Right/Dungeons/Open"));
    for (const int id : {0, 1, 22})
        Dungeons().SetDungeonAccessible(id);
    Enter();
    Game.Tap("MapScreen/Back");
    See("BattleScreen");
    Game.Tap("Right/Dungeons/Open");
    See("DungeonMainScreen");
    EXPECT_FALSE(Game.Find<Button>("Tabs/Bronze").IsUsable());

    Game.Tap("Tabs/Gold");
    See("DungeonMainScreen");
    Game.Tap("DungeonRow/Info");
    See("DungeonEnterScreen");
    EXPECT_TRUE(Game.Has("Buttons/Rules/Rule"));
    // The game is paused with the enter screen open, which must still close as usual afterwards.
    PauseAndResume();
    Game.Back();
    Game.WaitUntilGone("DungeonEnterScreen");
    EXPECT_FALSE(Game.Find<Button>("Tabs/Gold").IsUsable());

    Game.Tap("Tabs/Bronze");
    Give("Keys", 1);
    // Taken just before the unlocking, to compare with the boss's strength after the army has
    // grown.
    const float power = Service<IPlayerArmy>().GetArmyScore();
    Game.Tap("DungeonRow/Unlock");
    See("DungeonEnterScreen");
    EXPECT_THAT(Game.Text("Well/Rewards"), HasSubstr("Gate Halberdier"));
    EXPECT_TRUE(Game.Has("Promotion/Gains/Power"));
    Game.Tap(Unlock);
    ArriveOnMap();
    // Unlocking also leads straight in: dungeon 0 is played on map 101.
    EXPECT_EQ(std::pair(Maps().LoadedMapId(), Dungeons().CurrentDungeon()), std::pair(101, 0));
    Beat(1);
    EXPECT_EQ(Cellar().Progress, 0.2f);
    // Inside a dungeon the navigation is hidden by shrinking its width to nothing.
    EXPECT_EQ(Game.Find("MapScreen/Navigation").GetPlace().LocalScale().x, 0.0f);

    // It does not grow with the army.
    Game.Tap("MapScreen/Back");
    See("DungeonMainScreen");
    EXPECT_EQ(Dungeons().CurrentDungeon(), -1);
    Playing::GiveUnits(Archers, 100);
    Game.Tap("DungeonRow/Enter");
    ArriveOnMap();
    // The boss has a tenth of the power the army had at the unlocking. The hundred archers given
    // since then change nothing.
    EXPECT_FLOAT_EQ(Game.Find<StartBattleBehaviour>("Boss_4").BattleSetup.Power, power * 0.1f);
    // In order: the enter screen closed with Back, the unlocking, the way back from the map, and
    // the second entry.
    EXPECT_EQ(told, "turned away, in, out, in, ");

    // Beat cannot be used for the boss: it closes CombatFinishedPopup, and this victory brings the
    // claim screen in its place.
    Visit(4);
    Fight();
    See("DungeonFinishClaimScreen");
    EXPECT_FALSE(Game.Has("CombatFinishedPopup"));
    Game.Back(); // as good as claiming
    See("ChestRewardPopup");
    Collect();
    See("DungeonMainScreen");
    Game.WaitFor("DungeonRow/Cheer");
    // The flag is cleared when the row has done its cheering, so the same victory is not cheered
    // again.
    Game.WaitUntil("the cheering should end", [] { return !Cellar().CelebrateOnFinish; });
    EXPECT_EQ(FormOf(Halberdiers), 1);
}

TEST_F(DungeonTest, ItsRewardIsGivenOnceWheneverTheGameEnds)
{
    std::vector<bool> results;
    Messages::Subscribe(ChannelId::Combat::BATTLE_RESULTED,
                        [&](const BattleResult& result) { results.push_back(result.Won()); });
    EnterCellar();
    Visit(4);
    Flee();
    EXPECT_FALSE(CloseResult());
    EXPECT_EQ(Cellar().State, Unlocked);

    // A look elsewhere ends the visit, but not the chance to finish it.
    Screens().Show(DungeonMainScreen::ID);
    Game.Tap("DungeonMainScreen/Back");
    ASSERT_EQ(Dungeons().CurrentDungeon(), -1);
    Visit(4);
    Fight();
    // Waits for the state and not for a screen, so that the game can be killed after the victory
    // but before the claim.
    Game.WaitUntil("the dungeon should be won", [] { return Cellar().State == Finished; });
    EXPECT_THAT(results, testing::ElementsAre(false, true)); // though no result is shown of the last
    const int gold = Balance("Gold");

    KillAndRestart();
    // Winning alone gives nothing: after the restart the old form and the same gold are there, and
    // the claim screen comes up by itself.
    EXPECT_EQ(std::pair(FormOf(Halberdiers), Balance("Gold")), std::pair(0, gold));
    Game.WaitFor("DungeonFinishClaimScreen");
    Game.Tap(Claim);
    // The gold shows that the claim has been paid. The game is killed right then, without closing
    // the rewards.
    Game.WaitUntil("it should pay", [&] { return Balance("Gold") > gold; });
    const int paid = Balance("Gold");

    KillAndRestart();
    Game.ArriveHome();
    EXPECT_FALSE(Game.Has("DungeonFinishClaimScreen"));
    // Exactly what was paid before the kill: the promotion is kept, and no second reward is added.
    EXPECT_EQ(std::pair(FormOf(Halberdiers), Balance("Gold")), std::pair(1, paid));
}

TEST_F(DungeonTest, APromotionIsFoundPaidOnceAndWon)
{
    EXPECT_FALSE(Promotions().UnlockMapPromotionGate(0));
    Enter({.MapSetup = MapLoadSetup{.MapId = 2}});
    Visit(5);
    See("DungeonEnterScreen");
    Game.Back();
    ArriveOnMap();
    // Looking at the offer and going back neither pays nor opens anything.
    EXPECT_FALSE(Promotions().UnlockMapPromotionGate(0));
    EXPECT_EQ(Butts().State, Locked);

    // The game ends between the paying and the opening of the gate.
    Give("Wood", 70);
    Visit(5);
    Game.WaitFor("DungeonEnterScreen");
    Game.Tap(Unlock);
    KillAndRestart();
    Screens().Show(DungeonMainScreen::ID);
    Game.Tap("Tabs/Platinum");
    See("DungeonMainScreen");
    Game.Tap("PromotionRow/Enter");
    See("DungeonEnterScreen");
    // Paid for, it offers no Unlock, and from the list it cannot be entered either. There is only
    // the way to its place on the map.
    EXPECT_FALSE(Game.Has(Unlock) || Game.Has("Buttons/Enter"));
    // Go sets the figure down at this position, so the check below knows where to look for it.
    const_cast<MapPromotionSettings*>(Butts().Settings)->MapPosition = {21.5f, 1.5f};
    Game.Tap("Buttons/Go");
    ArriveOnMap();
    EXPECT_EQ(Figure(), glm::vec2(21.5f, 1.5f));
    Visit(5);
    Game.Tap("Buttons/Enter");
    ArriveOnMap();
    EXPECT_TRUE(Promotions().UnlockMapPromotionGate(0));
    // The gate opens without a second payment. The wood stands at 40 here and still does after the
    // reward.
    EXPECT_EQ(std::pair(Wood(), Maps().LoadedMapId()), std::pair(40, 2));

    Visit(6);
    Fight();
    Game.WaitFor("DungeonFinishClaimScreen");
    // Killed with the claim screen open and unanswered, so it has to come back after the restart.
    KillAndRestart();
    See("DungeonFinishClaimScreen");
    Game.Tap(Claim);
    Game.Pass(3);
    See("ChestRewardPopup");
    Collect();
    EXPECT_EQ(std::pair(Copies(Archers), FormOf(Archers)), std::pair(1, 1));
    EXPECT_TRUE(Promotions().UnlockMapPromotionGate(0));
    EXPECT_EQ(std::tuple(Butts().State, Butts().RewardWasClaimed, Wood()), std::tuple(Finished, true, 40));

    // Its land is made anew, and its camp is one like any other.
    Finish(Maps().ClearMap(2));
    Enter({.MapSetup = MapLoadSetup{.MapId = 2}, .ForceMapReload = true});
    Visit(5);
    Game.Tap("Buttons/Enter");
    // Beat works this time, because a promotion already claimed ends in the usual result popup.
    Beat(6);
    EXPECT_FALSE(Game.Has("DungeonFinishClaimScreen"));
}

TEST_F(DungeonTest, WhoCannotPayAtTheGateIsLedToTheShopAndFindsBack)
{
    Playing::ReachArena(1);
    Enter({.MapSetup = MapLoadSetup{.MapId = 2}});
    Visit(5);
    See("DungeonEnterScreen");
    Game.Tap(Unlock);
    See("ShopScreen");
    Game.WaitUntil("it should scroll to the wood",
                   [&] { return Game.Find("ShopScreen").GetBelow<ScrollArea>()->NormalisedPosition().y < 0.5f; });
    // He comes back by the shop's own navigation, and the camp can be visited again as if he had
    // never left.
    Game.Tap("ShopScreen/Navigation/Map");
    ArriveOnMap();
    Visit(5);
    See("DungeonEnterScreen");
    EXPECT_EQ(Butts().State, Locked);
}

TEST_F(DungeonTest, APromotionWithoutACardIsMarkedAndHoldsNobodyUp)
{
    const_cast<MapPromotionSettings*>(Butts().Settings)->UpgradeCard = nullptr;
    // With no card to give, the reward counts as claimed at once and no claim screen waits for an
    // answer. The missing card is expected to be reported as one error.
    Promotions().MapPromotionFinished(0);
    Game.Pass(0.5);
    EXPECT_TRUE(Butts().RewardWasClaimed);
    EXPECT_FALSE(Game.Has("DungeonFinishClaimScreen"));
    ExpectedErrors = 1;
}

TEST_F(DungeonTest, EveryUnitWithAPromotedFormIsPromotedInExactlyOnePlace)
{
    // A multiset, so that a unit promoted in two places counts as 2 and fails. A set would hide
    // it.
    std::multiset<const UnitCard*> promoted;
    for (const DungeonSettings* dungeon : SettingsManager::Dungeons().AllDungeons())
        promoted.insert(dungeon->UpgradeCard->Rewards.at(0).UpgradeCard);
    for (const MapPromotionData& promotion : Promotions().GetAllMapPromotions())
        promoted.insert(promotion.Settings->UpgradeCard->Rewards.at(0).UpgradeCard);
    const auto& units = Service<IVardunUnitCardService>();
    for (const UnitCard* unit : units.GetAllCards())
    {
        // Variant 1 is the promoted form. Units that have it must be found exactly once, the
        // others not at all, and only the former have a place to name.
        EXPECT_EQ(promoted.count(unit), unit->TryGetVariant(1) ? 1u : 0u) << unit->Name();
        EXPECT_EQ(Promotions().GetPromotionLocation(*unit).empty(), !unit->TryGetVariant(1)) << unit->Name();
    }
    EXPECT_THAT(Promotions().GetPromotionLocation(*units.FindCard(Halberdiers)), HasSubstr("Old Cellar"));
    EXPECT_THAT(Promotions().GetPromotionLocation(*units.FindCard(Archers)), HasSubstr("Deep Roads"));
    EXPECT_EQ(Promotions().GetDungeonLocationCaption(99), "");
}
