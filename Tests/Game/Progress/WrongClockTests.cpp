/*
 * Checks that a sitting under a wrong clock leaves no trace once the clock is right again. One
 * well-filled game is kept as a copy of its disk, and an undisturbed continuation of it gives the
 * expected lines. For every wrong time the copy is restored, the game is started and quit under
 * that time, and then continued at the right one. Belongings turns the state into sorted text, so
 * that two continuations can be compared line by line.
 */
#include "Engine/Types/Json.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Map/State/IMapDataManager.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Healing/ArmyAutoHealService.h"
#include "Game/Player/Healing/AutoHealSettings.h"
#include "Game/Progress/Challenges/Challenge.h"
#include "Game/Progress/Challenges/IChallengesService.h"
#include "Game/Progress/Events/TimedGameEvent.h"
#include "Game/Progress/League/PlayerLeaderboardService.h"
#include "Tests/Game/Progress/Events/EventTest.h"

using namespace Engine;
using namespace Vardun;
using Playing::Service;

namespace
{

class WrongClockTest : public EventTest
{
protected:
    using Lines = std::vector<std::string>;

    /// A Tuesday with a map to explore and a fair with all its games.
    static inline const DateTime Day{2032, 6, 22, 9};

    // Points go through the running challenges and the player's score, so a challenge or league
    // that was lost or restarted shows in the lines.
    static void EarnPoints()
    {
        for (const ChallengeData& challenge : Service<IChallengesService>().GetChallenges())
            if (challenge.Active())
                dynamic_cast<Challenge&>(*challenge.ActiveChallenge).OnPointsChange(300);
        Service<IPlayerDetails>().AddScore(5);
    }

    // The clock is set before the start, so that loading already sees it.
    void BeginSitting(DateTime clock)
    {
        Game.SetClock(clock);
        Start();
        Game.Pass(2.5); // all schedules have been looked at
    }

    /// What a player can find changed, sorted. Times are in hours.
    static Lines Belongings()
    {
        Lines lines;
        for (const auto& event : Events().ActiveEvents())
            lines.push_back("Event: " + Json::Write(dynamic_cast<TimedGameEvent&>(*event).GetData()));
        const MapData* map = Service<IMapDataManager>().LoadMap(201);
        lines.push_back("Map: " + (map ? Json::Write(*map) : "untouched"));
        for (const ChallengeData& challenge : Service<IChallengesService>().GetChallenges())
            if (challenge.Active())
                lines.push_back(Format("Challenge: {0} {1}", challenge.Settings->Name.GetTranslation(),
                                       challenge.ActiveChallenge->CurrentPoints()));

        for (const ISpecialOffer* offer : Service<ISpecialOffersAggregator>().GetActive())
            lines.push_back(Format("Offer: {0} {1}", offer->Id(), Hours(offer->RemainingTime())));

        auto& league = Service<IPlayerLeaderBoardService>();
        lines.push_back(Format("League: {0}", Hours(league.LeaderBoardTimer()->TimeRemaining())));
        for (const LeaderboardRow& row : league.LeaderBoard()->Players)
            lines.push_back(Format("League: {0} {1}", row->Username, row->Score));
        lines.push_back(Format("Auto-heal: {0}", Hours(Service<IArmyAutoHeal>().GetAutoHealTimeRemaining())));
        // The comparison by set_symmetric_difference needs sorted input, and the order in which
        // services list things does not matter here.
        std::ranges::sort(lines);
        return lines;
    }

private:
    // Cuts off the fraction, so 5.9 hours count as 5 and small differences in running time mostly
    // vanish.
    static int Hours(TimeSpan time) { return static_cast<int>(time.TotalHours()); }
};

}

TEST_F(WrongClockTest, LeavesEverythingAsItWas)
{
    BeginOn(Day.AddDays(-11), 6);
    MoveTo(Day);
    SeeOffersOff();
    EarnPoints();
    SettingsManager::AutoHealSettings().LateDelivery->ProcessPurchase(
        *SettingsManager::AutoHealSettings().InAppProduct);
    GrowStrong();
    Enter();
    Game.Tap("Running/Go");
    Game.WaitFor("MapScreen");
    Beat(1);
    // Quit comes before the copy, so that the copy holds what is saved on leaving.
    Game.Quit();
    Game.KeepDisk("Evening");

    const auto goOn = [this] {
        BeginSitting(Day.AddHours(4.5));
        EarnPoints();
        const Lines belongings = Belongings();
        Game.Quit();
        return belongings;
    };
    // Goes straight on from the disk just copied, with no other sitting in between.
    const Lines expected = goOn();
    // Without an offer among the lines, the comparison would say nothing about offers.
    EXPECT_THAT(expected, testing::Contains(testing::StartsWith("Offer: ")));
    // Times before and after the kept game. Even one day ahead lies beyond the continuation at
    // 13:30, so the right clock then looks like a step back.
    for (const DateTime wrong : {DateTime(1970, 1, 1), DateTime(2022, 1, 1), Day.AddDays(-7), Day.AddHours(-1),
                                 Day.AddDays(1), Day.AddDays(7), Day.AddDays(28), Day.AddYears(10)})
    {
        Game.RestoreDisk("Evening");
        BeginSitting(wrong);
        Game.Quit();
        const Lines found = goOn();
        Lines differences;
        // Holds lines found on one side alone; a changed value appears twice, once as found and
        // once as expected.
        std::ranges::set_symmetric_difference(found, expected, std::back_inserter(differences));
        EXPECT_THAT(differences, testing::IsEmpty()) << wrong.Text();
    }
    EXPECT_EQ(Game.Errors(), 0);
}
