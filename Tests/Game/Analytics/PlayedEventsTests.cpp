/*
 * Plays the game through a driver and checks the analytics events it leaves in the journal against
 * what was really played. The lines are filtered by how they begin and then compared by order or
 * number, while the newcomer's tutorial steps and screen changes are followed event by event. The
 * expected numbers come from the tutorial data, the player's own diary and the game's statistics.
 * The last test looks at the purchase from two sides, the game's event journal and that of the
 * attribution service.
 */
#include <gmock/gmock.h>

#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/Platform/Platform.h"
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Tests/Game/Analytics/Journal.h"
#include "Tests/Game/Players/ReferencePlayer.h"
#include "Tests/Game/Tutorials/NewcomerTest.h"

using namespace Engine;
using namespace Vardun;
using Playing::Service;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::MatchesRegex;
using testing::Not;

namespace
{

// Takes the lines by value, so the caller's list stays whole, and keeps their order, on which the
// ElementsAre check below relies.
Journal::Lines Named(const std::string& beginning, Journal::Lines events)
{
    std::erase_if(events, [&](const std::string& event) { return !event.starts_with(beginning); });
    return events;
}

// Only the beginning is compared, so a short name also counts longer ones: "offer_impression"
// without the blank after it would take in "offer_impression_close".
int Count(const std::string& beginning, const Journal::Lines& events)
{
    return static_cast<int>(Named(beginning, events).size());
}

using FirstHour = NewcomerTest;

}

TEST_F(FirstHour, IsReportedStepByStepAndOnceEach)
{
    Player.Learn("MapIntroRampart1");
    Settle();
    RepairTheCastle();

    const Journal::Lines events = Journal().News();
    EXPECT_EQ(Count("session_start", events), 1);
    // ElementsAre wants exactly these five lines in this order, so an additional event beginning
    // with "map_" fails as well as a missing one.
    EXPECT_THAT(
        Named("map_", events),
        ElementsAre(MatchesRegex("map_battle_start .* map_name=Map_1 .* battle_id=1"),
                    MatchesRegex("map_battle_end .* battle_result=won .* battle_id=1"),
                    MatchesRegex("map_battle_start .* battle_id=100055"),
                    MatchesRegex("map_battle_end .* battle_result=won .* battle_id=100055"),
                    MatchesRegex("map_left .* map_name=Map_1 progress=#0\\.[0-9]{1,2} time_spent_in_map=[1-9].*")));

    std::map<std::string, int> stepsTold;
    std::string screen = "BattleScreen";
    for (const JsonValue& event : Journal().NewEvents())
    {
        const JsonValue& told = event["parameters"];
        // The counter is raised after the comparison, so the steps of each tutorial must be told
        // as 0, 1, 2 and so on. A step left out or told twice breaks the count.
        if (event["event"].Text() == "tutorial_step")
            EXPECT_EQ(told["step_number"].Text(), std::to_string(stepsTold[told["step_id"].Text()]++));
        // exchange hands back the screen reached last and stores the new one, so every transition
        // must begin where the one before it ended.
        if (event["event"].Text() == "screen_transition")
            EXPECT_EQ(told["from_screen"].Text(), std::exchange(screen, told["to_screen"].Text()));
    }
    // An unbroken count could still stop early, so its end is compared with the number of steps in
    // the data.
    for (const char* tutorial : {"MapIntroRampart1", "MapIntroRampart3", "MapIntroRampart5", "MapIntroRampart6"})
        EXPECT_EQ(stepsTold[tutorial], std::ssize(Service<ITutorialManager>().GetTutorialData(tutorial)->Steps))
            << tutorial;
    EXPECT_EQ(screen, Screens().GetTopOnStack()->GetType().Name());
}

TEST(PlayedEvents, TheFirstSittingIsReportedAsThePlayerHasNotedIt)
{
    Driver game;
    ReferencePlayer player(game, 1);
    player.PlayFirstSitting();
    const PlayedDay& day = player.Diary().front();
    const TrackingStatistics& statistics = Service<IGameStatsTrackingService>().GameStats();
    ASSERT_GT(day.ArenaWins, 0);

    const Journal::Lines events = Journal().News();
    // The first line is compared whole and so has no parameters; the session's mark is expected
    // from the second line on.
    EXPECT_EQ(events.front(), "session_start");
    EXPECT_THAT(Journal::Lines(events.begin() + 1, events.end()), Each(HasSubstr(" session_guid=<1>")));
    EXPECT_EQ(Count("arena_battle_start", events), day.ArenaBattles);
    EXPECT_EQ(Count("arena_battle_end", events), day.ArenaBattles);
    EXPECT_EQ(Count("arena_battle_end session_guid=<1> battle_result=won", events), day.ArenaWins);
    EXPECT_EQ(Count("map_battle_end", events), day.OtherBattles);
    // The first arena needs no unlocking: a player who ends the day in arena 3 has reported two.
    EXPECT_EQ(Count("arena_unlock", events), day.Arena - 1);
    EXPECT_EQ(Count("offer_impression ", events), Count("offer_impression_close ", events));
    int cardOffers = 0;
    for (const CountStatistic& bought : statistics.CardOffersBought)
        cardOffers += bought.Counter();
    EXPECT_EQ(Count("buy_game_item", events), cardOffers);
    const Journal::Lines quests = Named("quest_completed", events);
    EXPECT_GT(quests.size(), 0u);
    // A set drops duplicates, so equal sizes mean that no quest line occurs twice.
    EXPECT_EQ(std::set(quests.begin(), quests.end()).size(), quests.size());
    EXPECT_EQ(game.Errors(), 0);
}

TEST(PlayedEvents, APurchaseIsReportedOnceToEachServiceAndItsProofToNone)
{
    Driver game;
    game.Start();
    game.ArriveHome();
    // Must be set before the purchase. The store then delivers it twice, yet one payment may be
    // reported.
    dynamic_cast<LocalStore&>(*Platform::Current().Store).Mood = StoreMood::DeliversTwice;
    Service<IPurchaser>().BuyProductID("gems_100");
    game.WaitFor("Buttons/Buy");
    game.Tap("Buttons/Buy");
    game.Pass(1.0);

    EXPECT_EQ(Count("real_payment", Journal().News()), 1);
    const Journal::Lines attributed = Journal(LocalAttribution::File).News();
    EXPECT_EQ(Count("purchase product=gems_100", attributed), 1);
    EXPECT_EQ(Count("real_payment", attributed), 0);
    for (const char* file : {LocalEventAnalytics::File, LocalAttribution::File})
        EXPECT_THAT(*DataFolder().ReadText(file), Not(HasSubstr(LocalStore::ReadBooks().Sales.at(0).Token)));
}
