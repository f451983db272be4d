/*
 * Checks the daily, weekly and monthly quests against a running game, from the numbers they
 * measure up to the taps in their popup. PlayADay writes a known set of deeds into the statistics;
 * after some time has passed, the tests compare the quests' values, the texts on the screen or the
 * gold with those deeds. Quests start once arena 1 is reached and the game has stepped on, and
 * sums reached before that are the zero from which they count. The last test strings such days
 * into a year with crashes, absences and a clock that is set back.
 */
#include <map>
#include <ranges>

#include "Engine/UI/Button.h"
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Quests/GoalConditions.h"
#include "Game/Progress/Quests/IVardunQuestSystemService.h"
#include "Game/Progress/Quests/QuestMessages.h"
#include "Game/Progress/Quests/VardunGoalSystem.h"
#include "Packages/Timers/ITimeService.h"
#include "Tests/Game/Economy/RewardsTest.h"
#include "Tests/Game/Seeing.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::Messages;
using Playing::Service;
using testing::ElementsAre;
using testing::HasSubstr;

namespace
{

class QuestTest : public RewardsTest
{
protected:
    // An error counted during a test fails it here, while the base class is still whole.
    ~QuestTest() override { EXPECT_EQ(Game.Errors(), 0); }

    static IVardunQuestSystemService& Quests() { return Service<IVardunQuestSystemService>(); }

    // Keeps the order of the list, so the expected numbers below stand for quests by their
    // position.
    static std::vector<int> Values(const IVardunQuestSystem& system)
    {
        std::vector<int> values;
        for (const auto& quest : system.ActiveGoals())
            values.push_back(quest->Value.Value);
        return values;
    }

    // Sets up a condition outside of any quest. With no start value to subtract, it returns the
    // bare statistic: 4 upgraded units measure as 4.
    template <class TCondition>
    static int Measure()
    {
        TCondition condition;
        condition.Initialize(*VardunGameContext::Instance());
        return condition.GetGoalConditionValue();
    }

    static void WinBattles(int count)
    {
        for (int battle = 0; battle < count; battle++)
            Service<IBattleProgressService>().LogResult(true);
    }

    /// Writes into the statistics what a busy day leaves there, of a player who has nothing left to upgrade or level.
    static void PlayADay()
    {
        // The amounts written below mostly differ, so a quest that reads another statistic than
        // expected shows another number.
        constexpr int Halberdiers = 1, Archers = 2, BannerRiders = 4, Bats = 10, Forgotten = 9999;
        const IGameStatsTrackingService& tracking = Service<IGameStatsTrackingService>();
        // The service hands out its statistics as const. They are changed in place here, so the
        // running game has to notice them by measuring again, which is why the tests let time pass
        // afterwards.
        auto& stats = const_cast<TrackingStatistics&>(tracking.GameStats());
        WinBattles(5);
        stats.CumulativeScore += 90;
        stats.UnitsKilled += 18;
        stats.UnitsAcquired += 70;
        stats.SpellsAcquired += 7;
        // Four spells used twice each make the 8 that the daily, weekly and monthly lists expect.
        for (const int spell : {1, 2, 3, 4})
            CountStatisticsHelper::Add(stats.SpellsUsed, spell, 2);
        for (const int unit : {Halberdiers, Archers, BannerRiders, Forgotten})
        {
            CountStatisticsHelper::Add(stats.UnitsUsed, unit, 4);
            CountStatisticsHelper::Add(stats.SpecificUnitsKilled, unit, 6);
        }
        CountStatisticsHelper::Add(stats.SpecificUnitsKilled, Bats, 3);
        CountStatisticsHelper::Add(stats.CardOffersBought, Archers, 1);
        CountStatisticsHelper::Add(stats.ChestTypesOpened, Chest("Wooden").Chest->Type->Value, 2);
        CountStatisticsHelper::Add(stats.ChestTypesOpened, Chest("Golden").Chest->Type->Value, 1);
        // Replaced and not added to: after a second day the counts are still 9, 1 and 3, while the
        // sums above have doubled.
        stats.HerosUsed = {{"AldrenVale", 9}, {"MaristelOrre", 1}, {"KorrimDeepdelve", 3}};
        const_cast<std::vector<HeroUsedStatistic>&>(tracking.CurrentSessionHeroUsed()) = stats.HerosUsed;
        const_cast<std::vector<CardUsedCountStatistic>&>(tracking.CurrentSessionUnitsUsed()) = {
            {.CardId = Halberdiers}, {.CardId = Archers}, {.CardId = Bats}, {.CardId = Forgotten}};
        // The balance ends where it began, yet 500 gold have been spent, and that is what the
        // weekly list expects.
        Gold().Add(500);
        Gold().Add(-500);
    }

    void See(const std::string& screen) { ExpectToRead(Game, screen); }

    // Rows change places as quests finish or are claimed, so ask again after each change. The name
    // can serve as the start of a path, as in "Quest103/Claim".
    std::string FirstRow() const { return Game.Find("List/View/Content").Children()[0]->Name; }
};

}

// Plays the same day twice, once before the quests start and once after. The statistics then hold
// 36 killed units, but the quests must show the 18 of the second day.
TEST_F(QuestTest, EachMeasuresWhatItSays)
{
    Begin();
    EXPECT_FALSE(Quests().IsActive());
    PlayADay();
    Playing::ReachArena(1);
    Game.Step(2);
    // Earlier deeds are not counted, but for those of the same sitting.
    EXPECT_THAT(Values(Quests().DailyQuests()), ElementsAre(0, 0, 0, 0, 0, 0, 2));
    EXPECT_THAT(Values(Quests().WeeklyQuests()), ElementsAre(0, 0, 0, 0, 0, 0, 0, 0, 2));
    EXPECT_THAT(Values(Quests().MonthlyQuest()), testing::Each(0));

    // Subscribed after the start, so the list holds what the second day finishes, in the order in
    // which it is reported.
    std::vector<std::string> finished;
    Messages::Subscribe(ChannelId::QUEST_FINISHED, [&](const QuestFinishedArgs& args) {
        finished.push_back(args.QuestType + std::to_string(args.Quest->Id()));
    });
    PlayADay();
    Game.Pass(2.2);
    // Values are not capped at their target: five wins show as 5, though quest 102 asks for three.
    EXPECT_THAT(Values(Quests().DailyQuests()), ElementsAre(0, 5, 3, 8, 90, 18, 2));
    EXPECT_THAT(Values(Quests().WeeklyQuests()), ElementsAre(0, 0, 5, 8, 1, 500, 6, 4, 2));
    // The 77 is the sum of 70 acquired units and 7 acquired spells.
    EXPECT_THAT(Values(Quests().MonthlyQuest()), ElementsAre(0, 5, 18, 77, 90, 1, 8, 3, 4));
    EXPECT_THAT(finished, ElementsAre("Daily102", "Daily103", "Daily104", "Daily105", "Daily106"));

    // PlayADay leaves upgrades and level-ups alone, so they are set here and measured directly.
    // Cards are units and spells together: 4 + 2 = 6.
    auto& stats = const_cast<TrackingStatistics&>(Service<IGameStatsTrackingService>().GameStats());
    stats.UnitsUpgraded = 4;
    stats.SpellsUpgraded = 2;
    stats.HeroLevelUps = 3;
    EXPECT_EQ(Measure<UnitsUpgradedContidition>(), 4);
    EXPECT_EQ(Measure<SpellUpgradedGoalCondition>(), 2);
    EXPECT_EQ(Measure<CardUpgradedGoalCondition>(), 6);
    EXPECT_EQ(Measure<LevelUpHeroGoalCondition>(), 3);
}

TEST_F(QuestTest, AreClaimedByTapsAndComeAgain)
{
    Begin();
    Game.ArriveHome();
    EXPECT_FALSE(Game.Has("Left/Quests"));
    Playing::ReachArena(1);
    Game.Step(2);
    // Two wins leave quest 102 one short of its three, while three chests finish quest 103. One
    // quest is therefore waiting, and its row stands first.
    WinBattles(2);
    for (int chest = 0; chest < 3; chest++)
        Messages::Publish(ChannelId::CHEST_OPENED, *Chest("Wooden").Chest);
    Game.Pass(1.1);
    EXPECT_EQ(Game.Text("Left/Quests/Waiting"), "1");
    Game.Tap("Left/Quests");
    See("QuestsPopup");
    EXPECT_EQ(FirstRow(), "Quest103");
    EXPECT_EQ(Game.Text("Quest102/Progress"), "2/3");
    EXPECT_EQ(Game.Text("Quest103/Reward"), "40");
    EXPECT_FALSE(Game.Has("Quest102/Claim") || Game.Has("Daily/Timer"));

    // Twice in one frame pays once, and a crash takes nothing back.
    const int gold = Gold().Value();
    // Held from before the tap, so that the second press reaches this very button without looking
    // it up again.
    Button& claim = Game.Find<Button>("Quest103/Claim");
    Game.Tap("Quest103/Claim");
    claim.Press();
    Game.WaitFor("ChestRewardPopup");
    // The reward popup is still open and nothing has been collected. The 40 gold must have been
    // recorded at the claim itself.
    Game.Kill();
    Begin();
    Game.ArriveHome();
    EXPECT_EQ(Gold().Value(), gold + 40);
    Game.Tap("Left/Quests");
    See("QuestsPopup");
    EXPECT_TRUE(Game.Has("Quest103/Claimed"));
    EXPECT_EQ(Game.Text("Daily/Main/Progress"), "1/6");
    EXPECT_EQ(Game.Text("Quest102/Progress"), "2/3");

    // What finishes while he looks comes to the top.
    PlayADay();
    Game.Pass(1.1);
    // One of six was claimed before the crash, so five more claims complete the main quest. Each
    // claimed row has to leave the top, or the next round would tap it again.
    for (int quest = 0; quest < 5; quest++)
    {
        Game.Tap(FirstRow() + "/Claim");
        Collect();
    }
    const int keys = Owned()["Keys"];
    Game.Tap("Daily/Main/Claim");
    Collect();
    See("Daily/Timer");
    EXPECT_EQ(Owned()["Keys"], keys + 1);
    // The daily period lasts 20 hours. The text is compared up to the first digit of the minutes,
    // so the time spent playing may vary a little.
    EXPECT_THAT(Game.Text("Daily/Timer"), HasSubstr("19h 5"));
    EXPECT_EQ(Game.Text("Tabs/Daily/Waiting"), "");

    Game.Tap("Tabs/Weekly");
    See("Pages/Weekly");
    EXPECT_EQ(Game.Text("Quest202/Progress"), "1/3");
    EXPECT_EQ(Game.Text("Quest206/Task"), "Spend 2000 gold");
    Game.Tap("Tabs/Monthly");
    See("Pages/Monthly");

    Game.Tap("Tabs/Daily");
    // The popup stays open while the period runs out. The new quest 102 starts at 0/3 although
    // seven wins are in the statistics by now.
    Playing::PassTime(Game, TimeSpan::FromHours(20));
    Game.WaitUntilGone("Daily/Timer");
    EXPECT_EQ(Game.Text("Quest102/Progress"), "0/3");
    Game.Back();
    Game.WaitUntilGone("QuestsPopup");

    Game.Tap("Right/Explore");
    See("MapScreen");
    Game.Tap("Tools/Quests");
    See("QuestsPopup");
}

// The arena falls from 12 to 1 before the quests are looked at. The expected payment is read from
// the row, so the test holds whatever the amount is, as long as the row and the payment agree.
TEST_F(QuestTest, PayWhatTheyShowAlsoAfterAFallToALowerArena)
{
    Begin();
    Game.ArriveHome();
    Playing::ReachArena(12);
    Playing::ReachArena(1);
    Game.Step(2);
    PlayADay();
    Game.Pass(1.1);
    Game.Tap("Left/Quests");
    See("QuestsPopup");
    const int shown = std::stoi(Game.Text("Quest103/Reward"));
    const int gold = Gold().Value();
    Game.Tap("Quest103/Claim");
    Collect();
    EXPECT_EQ(Gold().Value(), gold + shown);
}

TEST_F(QuestTest, AChainPaysOneAndShowsTheNext)
{
    Begin();
    Content::AddFolder(ContentFolder().Root() + "/../Tests/Content");
    SceneObject& stage = MakeCopy(*Content::Template("Templates/QuestChain"));
    SceneObject& bar = *stage.Child("Goal");
    Game.Find<VardunGoalSystem>("Chain").Initialize(*VardunGameContext::Instance());
    Game.Pass(1.1);
    // The chain has to be initialized first, as these wins are to count for it. The bar is
    // activated after them and must find the finished quest by itself.
    WinBattles(3);
    bar.SetActive(true);
    Game.Step();
    EXPECT_EQ(Game.Text("Goal/Caption"), "Three Fields");

    const int gold = Gold().Value();
    // No frame passes between the press and the checks: payment, next caption and fresh progress
    // must all be there when Press returns.
    Game.Find<Button>("Goal/Claim").Press();
    EXPECT_EQ(Gold().Value(), gold + 40);
    EXPECT_EQ(Game.Text("Goal/Caption") + Game.Text("Goal/Text"), "Hinges and Hasps0/3");
    EXPECT_FALSE(Game.Has("Goal/Claim"));
}

TEST_F(QuestTest, AYearPaysEachOnceInEachPeriod)
{
    struct Period
    {
        TimeSpan Length;
        // The start of the running period as the test reckons it. Count begins at 1 because the
        // first period starts without a reset.
        DateTime Began;
        int Count = 1;
    };
    const DateTime first(2027, 12, 20, 9); // New Year and a leap day follow
    // Twenty hours, and six days and twenty hours, end before the same hour of the next day or
    // week. The 28 days leave no such margin; there the mornings help, which come a minute later
    // every day, so 28 days on it is 28 minutes past the end.
    std::array<Period, 3> periods{
        {{TimeSpan::FromHours(20), first}, {TimeSpan::FromHours(6 * 24 + 20), first}, {TimeSpan::FromDays(28), first}}};
    std::map<std::string, int> payments; // in the running periods, by quest
    const auto now = [] { return Service<Orlamet::ITimeService>().Now(); };
    // Has to be called again after every restart, as its subscriptions belong to the running game.
    // The payments and periods are kept outside of it and survive the crash.
    const auto watch = [&] {
        Messages::Subscribe(ChannelId::REWARDS_ACQUIRED,
                            [&](const RewardsAcquiredArgs& args) { payments[args.SourceName]++; });
        for (std::size_t index = 0; index < periods.size(); index++)
            Quests().Systems()[index]->OnGoalsReset.Add([&, &period = periods[index]](IVardunQuestSystem& system) {
                // The exchange yields the old start and stores the new one. In the same way the
                // count of each payment is checked and set to zero for the next period: 0 would
                // mean unpaid, 2 paid twice.
                EXPECT_GT(now() - std::exchange(period.Began, now()), period.Length);
                period.Count++;
                for (const auto& quest : system.ActiveGoals())
                    EXPECT_EQ(std::exchange(payments[quest->Goal->Name()], 0), 1) << quest->Id();
            });
    };

    Game.SetClock(first);
    Begin();
    Playing::ReachArena(1);
    watch();
    for (int day = 0; day < 366 && !HasFailure(); day++)
    {
        // From day 200 on the clock is ten days behind; on some mornings the game has crashed, on some he is away.
        const DateTime morning = first + TimeSpan::FromDays(day < 200 ? day : day - 10) + TimeSpan::FromMinutes(day);
        SCOPED_TRACE(morning.Text());
        if (day % 90 == 13)
        {
            auto& owed = Service<IOwedRewardsService>();
            for (const auto leagues = owed.Owed().Leagues; const LeaderboardFinishedArgs& league : leagues)
                owed.Strike(league); // or its prize would be there at the start
            Game.Step();
            const Belongings owned = Owned();
            Game.Kill();
            // This is 12 hours and a minute after the previous morning, within the 20 hours of the
            // daily period, so the restart must not bring anything new.
            Game.SetClock(morning - TimeSpan::FromHours(12));
            Begin();
            watch();
            EXPECT_EQ(Owned(), owned);
        }
        if (day % 50 >= 47)
            continue;
        Game.SetClock(morning);
        // On day 200 the clock shows an earlier time than the last recorded start. The period is
        // then reckoned from this morning, so the day brings no daily reset and the next one does.
        for (Period& period : periods)
            period.Began = std::min(period.Began, morning);
        Game.Pass(1.05);
        // A system may be inactive while it waits for its period to end, but no longer.
        for (std::size_t index = 0; index < periods.size(); index++)
            EXPECT_TRUE(Quests().Systems()[index]->Active() || now() - periods[index].Began < periods[index].Length);

        PlayADay();
        for (IVardunQuestSystem* system : Quests().Systems())
            for (const auto& quest : system->ActiveGoals() | std::views::reverse)
            {
                // Going backwards leaves the first quest for last, when the others have been
                // claimed, and Update measures it anew before its own claim. Claims are also tried
                // on quests that are unfinished or already paid; the watch above fails if that
                // pays again.
                quest->Update();
                Quests().ClaimQuest(*quest);
            }
        Game.Step();
    }
    // He was away on 21 days, and the clock took one period of the day.
    EXPECT_EQ(periods[0].Count, 366 - 21 - 1);
    // Lower bounds, because absences and the clock delay some resets: 366 days would hold 52 full
    // weeks and 13 times 28 days.
    EXPECT_GE(periods[1].Count, 48);
    EXPECT_GE(periods[2].Count, 12);
}
