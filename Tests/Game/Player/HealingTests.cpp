/*
 * Plays out how lost units come back: one by one as time passes, at once for gold, or for nothing
 * before the arena and under auto heal. Each test starts the real game, takes units away, moves
 * the clock or publishes the end of a battle, and reads the counts back through the services.
 * PauseHealing stands for the start of a battle, which EndBattle or a restart ends. A restart in
 * the middle of a test shows what was saved. The last test counts the free refills of a day.
 */
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/Time/DebugTimeService.h"
#include "Game/Player/Army/PlayerArmyService.h"
#include "Game/Player/Healing/ArmyAutoHealService.h"
#include "Game/Player/Healing/AutoHealSettings.h"
#include "Game/Player/Healing/UnitHealingTimer.h"
#include "Game/Player/Settings/IGameSessionService.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Player/PlayerTest.h"

namespace Vardun
{

using Engine::TimeSpan;

class HealingTest : public PlayerTest
{
protected:
    /// A legendary unit mends in ten seconds, or for one gold: slow enough for the time that a start takes.
    static constexpr int Dawnwing = 8;

    void BeginInTheArena()
    {
        Begin();
        Playing::ReachArena(1);
        Playing::GiveUnits(Dawnwing, 100);
    }
    void Wait(int seconds) { Playing::PassTime(Game, TimeSpan(0, 0, seconds)); }
    static int Well() { return Stack(Dawnwing).Count; }
    // Reads through the pointer without a check, so call it only while somebody led by the hero is
    // mending; it is null once they are well.
    static double SecondsLeft() { return Army().GetLatestHealingUnit(Leader())->TimeRemaining().TotalSeconds(); }
    static void EndBattle()
    {
        Orlamet::Messages::Publish(ChannelId::Combat::BATTLE_FINISHED, CombatEndedArgs{.PlayerWin = false});
    }
};

TEST_F(HealingTest, UnitsMendOneByOneAlsoWhileTheGameIsClosed)
{
    BeginInTheArena();
    Playing::LoseUnits(Dawnwing, 50);
    Playing::LoseUnits(Halberdier, 4);
    HealthTimerUpdateParams last;
    Army().GetUnitHealing(Stack(Dawnwing))->OnTimerUpdate.Add([&](const HealthTimerUpdateParams& now) { last = now; });
    // Fifty at ten seconds each make 500 seconds. After 24 of them two are well and the third has
    // had 4 of its 10, hence the portion 0.4 and (50 + 2 + 0.4) / 100 = 0.524 of the stack. The
    // four halberdiers are done by then, and their timer is gone.
    Wait(24);
    EXPECT_EQ(Stacks(), "1:12/12 8:52/100");
    EXPECT_EQ(Army().GetUnitHealing(Stack(Halberdier)), nullptr);
    EXPECT_NEAR(last.OneCountTimerPortion, 0.4f, 0.05f);
    EXPECT_NEAR(last.FullyHealedPortion, 0.524f, 0.001f);

    Army().ResumeHealing(Leader()); // nothing was paused
    Units().AddVardunCard(Dawnwing, 10);
    EXPECT_NEAR(SecondsLeft(), 476.0, 1.0) << "neither stops it, and the unit that is mending keeps its time";

    // The clock jumps and the game quits at once, so the next start has to make up for the time.
    // 24 + 97 = 121 seconds mend twelve units: 50 + 12 and the 10 new cards are 72. Of the 476
    // seconds 379 are left, which the wait of 380 just covers.
    dynamic_cast<DebugTimeService&>(Playing::Service<Orlamet::ITimeService>()).AddTime(TimeSpan(0, 0, 97));
    Game.Quit();
    Begin();
    EXPECT_EQ(Well(), 72);
    Wait(380);
    EXPECT_EQ(Well(), 110);
    EXPECT_EQ(Army().GetLatestHealingUnit(Leader()), nullptr);
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(HealingTest, AHugeArmyIsWholeAgainAfterHalfAnHour)
{
    constexpr int Copies = 40'000;
    Begin();
    Playing::ReachArena(12);
    Playing::GiveUnits(Archer, Copies);
    Playing::GiveUnits(Rider, Copies);
    for (const int card : {Archer, Rider})
        Playing::LoseUnits(card, Copies);
    EXPECT_NEAR(Army().GetArmyHealCost(Army().Army().Army()), 500, 1);
    // Half an hour for 40,000 units is 0.045 seconds each, and both stacks mend side by side. The
    // tolerance of 50 units is a little over two seconds.
    Wait(15 * 60);
    EXPECT_NEAR(Stack(Archer).Count, Copies / 2, 50);
    EXPECT_NEAR(Stack(Rider).Count, Copies / 2, 50);
    Restart();
    Wait(15 * 60 + 1);
    EXPECT_EQ(Army().GetLatestHealingUnit(Leader()), nullptr);
}

TEST_F(HealingTest, NobodyMendsInBattleOrByAClockSetBack)
{
    BeginInTheArena();
    Playing::LoseUnits(Dawnwing, 10);
    Wait(5);
    Army().PauseHealing(Leader());
    Wait(600);
    Stack(Dawnwing).Count -= 20;
    EndBattle();
    // Thirty are missing now, worth 300 seconds. The 5 seconds before the pause count and the 600
    // during it do not, so 295 are left.
    EXPECT_EQ(Well(), 70);
    EXPECT_NEAR(SecondsLeft(), 295.0, 1.0);

    Wait(-3600);
    EXPECT_EQ(Well(), 70);
    Wait(11);
    EXPECT_EQ(Well(), 71) << "nor does he wait for that hour";

    // 284 seconds are still owed here, so 300 heal everyone only if the pause does not outlive the
    // restart.
    Army().PauseHealing(Leader());
    Gold().Add(1); // something is saved during the battle
    Restart();
    Wait(300);
    EXPECT_EQ(Well(), 100) << "a battle that never ended holds nobody back";
}

TEST_F(HealingTest, WhoMendsAtHomeSavesNoLossesOfABattle)
{
    BeginInTheArena();
    Playing::LoseUnits(Dawnwing, 10);
    Roster().RemoveUnitFromHero(Dawnwing);
    // The pause is for those whom the leader takes along. The unit sent home mends on and its
    // progress is saved, while the five halberdiers lost in the unfinished battle are back after
    // the restart.
    Army().PauseHealing(Leader());
    Stack(Halberdier).Count -= 5;
    Wait(11);
    EXPECT_EQ(Stacks(), "1:7/12 8:91/100");
    Restart();
    EXPECT_EQ(Stacks(), "1:12/12 8:91/100");
}

TEST_F(HealingTest, GoldHealsAtOnceAndIsNeverPaidOut)
{
    BeginInTheArena();
    Playing::LoseUnits(Dawnwing, 30);
    int healed = 0;
    Army().GetUnitHealing(Stack(Dawnwing))->OnHealed.Add([&](CardUnitStack&) { healed++; });
    // A stack with more than its whole must not lower the price: 30 gold are due for the 30
    // wounded, so 29 are refused and 31 leave 1. Healing also brings the 500 back to 12.
    Stack(Halberdier).Count = 500; // as after a loss of cards
    Gold().SetValue(29);
    EXPECT_FALSE(Army().TryToHealArmy(Army().Army().Army(), "Test"));
    EXPECT_EQ(Well(), 70);
    Gold().SetValue(31);
    EXPECT_TRUE(Army().TryToHealArmy(Army().Army().Army(), "Test"));
    EXPECT_EQ(Stacks(), "1:12/12 8:100/100");
    EXPECT_EQ(Gold().Value(), 1);

    Playing::LoseUnits(Dawnwing, 3); // before the old timer is gone
    Wait(15);
    EXPECT_EQ(Well(), 98);
    EXPECT_EQ(healed, 1);
}

TEST_F(HealingTest, AHeroPaysOnlyForThoseHeLeads)
{
    BeginInTheArena();
    auto& army = dynamic_cast<PlayerArmyService&>(Army());
    Playing::LoseUnits(Dawnwing, 30);
    EXPECT_EQ(army.GetArmyHealCost(Leader()), 30);
    Roster().RemoveUnitFromHero(Dawnwing);
    Playing::LoseUnits(Halberdier, 2);
    Gold().SetValue(10);
    EXPECT_TRUE(army.TryToHealArmy(Leader(), "Test"));
    EXPECT_EQ(Stacks(), "1:12/12 8:70/100");
}

TEST_F(HealingTest, IsFreeBeforeTheArenaAndWhileAutoHealLasts)
{
    Begin();
    const auto fight = [] {
        Stack(Halberdier).Count = 0;
        EndBattle();
        return Stack(Halberdier).Count;
    };
    EXPECT_EQ(fight(), 12);
    Playing::ReachArena(4);
    EXPECT_EQ(fight(), 0);
    EXPECT_FALSE(Playing::Service<IArmyAutoHeal>().ShouldShowOffer(900));
    Playing::ReachArena(5);
    EXPECT_FALSE(Playing::Service<IArmyAutoHeal>().ShouldShowOffer(899));
    EXPECT_TRUE(Playing::Service<IArmyAutoHeal>().ShouldShowOffer(900));

    const AutoHealSettings& settings = SettingsManager::AutoHealSettings();
    settings.LateDelivery->ProcessPurchase(*settings.InAppProduct);
    const Engine::DateTime right = Engine::DateTime::Now();
    // Wrong clocks must neither use up the week nor prolong it. What a battle brings under them is
    // not checked; only afterwards, at the right time, 6 days and 23 hours are still covered and
    // one hour more is not.
    for (const Engine::DateTime clock : {Engine::DateTime(1970, 1, 1), right.AddYears(9), right.AddYears(-1), right})
    {
        Game.SetClock(clock);
        Restart();
        fight();
    }
    Playing::PassTime(Game, TimeSpan(6, 23, 0, 0));
    EXPECT_EQ(fight(), 12);
    Playing::PassTime(Game, TimeSpan(0, 1, 0, 0));
    EXPECT_EQ(fight(), 0);
}

TEST_F(HealingTest, WhoHasAutoHealHasWholeArmiesButInBattle)
{
    BeginInTheArena();
    Playing::GiveUnits(Archer, 10);
    Playing::LoseUnits(Dawnwing, 50);
    Playing::LoseUnits(Archer, 5);
    Roster().RemoveUnitFromHero(Dawnwing);
    Army().PauseHealing(Leader());
    Stack(Halberdier).Count -= 5;
    const AutoHealSettings& settings = SettingsManager::AutoHealSettings();
    settings.LateDelivery->ProcessPurchase(*settings.InAppProduct);
    Game.Step();
    EXPECT_EQ(Stacks(), "1:7/12 8:100/100 2:5/10");
    EndBattle();
    EXPECT_EQ(Stacks(), "1:12/12 8:100/100 2:10/10");
}

TEST_F(HealingTest, AutoHealOfAWrongClockLastsItsWeekOnceTheClockIsRight)
{
    BeginInTheArena();
    const Engine::DateTime right = Engine::DateTime::Now();
    const auto beginAt = [this](Engine::DateTime clock) {
        Game.Quit();
        Game.SetClock(clock);
        Begin();
    };
    const auto moveTo = [this](Engine::DateTime clock) {
        Game.SetClock(clock);
        Game.Pass(0.15);
    };
    const auto isActive = [] { return Playing::Service<IArmyAutoHeal>().IsAutoHealActive(); };
    for (const Engine::DateTime wrong : {right.AddDays(-30), right.AddDays(30), right.AddYears(9)})
    {
        beginAt(wrong);
        beginAt(wrong.AddHours(1)); // he has not noticed yet
        const AutoHealSettings& settings = SettingsManager::AutoHealSettings();
        settings.LateDelivery->ProcessPurchase(*settings.InAppProduct);
        EXPECT_TRUE(isActive());
        beginAt(right);
        moveTo(right.AddHours(7 * 24 - 1)); // nobody has asked meanwhile
        EXPECT_TRUE(isActive()) << wrong.Text();
        moveTo(right.AddHours(7 * 24 + 1));
        EXPECT_FALSE(isActive());
        // The later of the two dates, so that the clock does not go back here. For a clock 30 days
        // ahead it is one day after the wrong date, when a week counted from that date would still
        // run.
        moveTo(std::max(right.AddDays(8), wrong.AddDays(1)));
        EXPECT_FALSE(isActive()) << "there is no second week when that date comes: " << wrong.Text();
    }
}

TEST_F(HealingTest, ThreeHealsADayAreFree)
{
    // The highest session number must not turn negative at the next start, and a negative rest of
    // refills still gives the day's three.
    Begin({{"Player_Session_Details", R"({"SessionNumber":2147483647,"FreeRefils":-4})"}});
    const auto takeAll = [] {
        int taken = 0;
        while (taken < 10 && Playing::Service<IGameSessionService>().TryToUseFreeRefill())
            taken++;
        return taken;
    };
    EXPECT_GT(Playing::Service<IGameSessionService>().Session().SessionNumber, 0);
    EXPECT_EQ(takeAll(), 3);
    Restart();
    EXPECT_EQ(takeAll(), 0);
    Playing::PassTime(Game, TimeSpan(1, 0, 0, 0));
    EXPECT_EQ(takeAll(), 3) << "also for one who never closes the game";
}

}
