/*
 * Checks the event definitions loaded from "Settings/Events" and then shows each of those events
 * on screen; a separate test covers the arithmetic of ranged settings on bands made by hand. The
 * checks branch by the kind of game an event holds, and a multiple event sends its parts through
 * the same path again. Tower, interval and map games share one band check, which takes a function
 * that reads the power of the last opponent. Ids gather in the fixture over the whole run, so that
 * a clash between a part and another event is found too.
 */
#include "Engine/Content/Content.h"
#include "Engine/Objects/Scenes.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Progress/Events/Modes/IntervalBattleSettings.h"
#include "Game/Progress/Events/Modes/MapModeSettings.h"
#include "Game/Progress/Events/Modes/MultipleEventGameMode.h"
#include "Game/Progress/Events/Modes/TowerBattleSettings.h"
#include "Game/Progress/Events/Screens/TimedEventPopup.h"
#include "Game/Progress/Events/TimedGameEvent.h"
#include "Tests/Game/Progress/Events/EventTest.h"

using namespace Engine;
using namespace Vardun;

namespace
{

/// Every army finds its band, and in it an opponent who is about as strong as itself.
template <class TCollection, class TPowerOf>
void CheckBands(const TCollection& bands, TPowerOf lastPowerOf)
{
    float covered = 0.0f;
    // The end of one band is carried over to the start of the next, so a gap, an overlap or a
    // wrong order fails.
    for (const auto& band : bands.Settings)
    {
        EXPECT_EQ(band.Range.x, covered);
        covered = band.Range.y;

        // The probe lies a little above the lower bound: a band from 1000 is asked for 1210, and
        // its last opponent may have 1089 to 1452. The added 10 keeps the first band, which starts
        // at 0, from dividing by zero.
        const float score = band.Range.x * 1.2f + 10.0f;
        EXPECT_NEAR(lastPowerOf(*bands.GetSettings(score)) / score, 1.05f, 0.15f) << score;
    }
    // An empty collection fails here as well, since nothing was covered.
    EXPECT_GT(covered, 1e9f);
}

// Ranks count from 1, so highestRank is simply the number of steps that can be won.
void CheckChests(const std::vector<RankReachedRewards>& rewards, std::size_t highestRank)
{
    const auto& known = *Playing::Service<IVardunConfiguration>().ChestDefinitions();
    for (const auto& [rank, chest] : rewards)
    {
        EXPECT_TRUE(rank >= 1 && rank <= static_cast<int>(highestRank)) << rank;
        // Pointers are compared, not ids: looking the id up must lead back to the very same chest.
        EXPECT_EQ(known.GetVardunChest(chest->Id()), chest) << "it could not be owed";
        EXPECT_FALSE(known.IsSLotChest(*chest));
    }
}

void CheckTower(const TowerBattleRangedSettings& bands)
{
    CheckBands(bands, [](const TowerBattleSetup& tower) { return tower.OponentsSetups.back().ArmyPower; });
    for (const auto& band : bands.Settings)
        CheckChests(band.Settings->Rewards, band.Settings->OponentsSetups.size());
}

void CheckIntervals(const IntervalBattleRangedSetup& bands)
{
    CheckBands(bands, [](const auto& setup) { return setup.IntervalsSetup.back().BattlesSetup.back().ArmyPower; });
    // The first band is the pattern: the others need as many intervals, and all intervals as many
    // battles as its first one.
    const std::vector<IntervalSetup>& first = bands.Settings.front().Settings->IntervalsSetup;
    for (const auto& band : bands.Settings)
    {
        // Rewards of the whole setup are ranked by intervals, those of one interval by its
        // battles.
        CheckChests(band.Settings->Rewards, first.size());
        EXPECT_EQ(band.Settings->IntervalsSetup.size(), first.size());
        for (const IntervalSetup& interval : band.Settings->IntervalsSetup)
        {
            EXPECT_EQ(interval.BattlesSetup.size(), first.front().BattlesSetup.size());
            CheckChests(interval.IntervalRewards, interval.BattlesSetup.size());
        }
    }
}

void CheckMap(const MapModeSetting& map)
{
    EXPECT_TRUE(map.EvenMap->Hidden);
    CheckBands(map.PowerRangeDefinitions(), [](const auto& objects) { return objects.Battles.back().Power; });
}

class EventContentTest : public EventTest
{
protected:
    /// They are camps or chests in every band, stand on the map, and bring back the guards of their chests.
    void CheckRevived(const RefreshingMapGameModeDefinition& game)
    {
        const std::vector<int>& revived = game.RefreshingInteractableIds;
        // The map must be loaded before the state of its objects is asked. A failed load leaves
        // this method but not its caller.
        ASSERT_TRUE(Finish(Maps().LoadMap({.MapId = game.MapSetting->EvenMap->Id})));
        for (const int id : revived)
            EXPECT_TRUE(State().IsActive(id)) << id;

        for (const auto& band : game.MapSetting->PowerRangeDefinitions().Settings)
        {
            const auto isRevived = [&](int id) { return std::ranges::count(revived, id) > 0; };
            // The loop below wants each chest to be revived, so the sum matches only if the
            // remaining revived ids are camps; an id that is neither makes it fall short.
            const auto camps = std::ranges::count_if(band.Settings->Battles, isRevived, &BaseInteractableSettings::Id);
            EXPECT_EQ(camps + std::ssize(band.Settings->Chests), std::ssize(revived));
            for (const ChestInteractableSettings& chest : band.Settings->Chests)
                EXPECT_TRUE(isRevived(chest.Id) && (chest.Guard == -1 || isRevived(chest.Guard))) << chest.Id;
        }
    }

    void Check(const TimedEventSetting& event)
    {
        // The helpers do not know which event they look at; the trace adds its name to their
        // failures, and for a part also that of the event around it.
        SCOPED_TRACE(event.Name());
        EXPECT_TRUE(m_Ids.insert(event.Id()).second);
        EXPECT_GT(event.Schedule->EventLenght(), TimeSpan());
        // A window from December to January spans two calendar years and must carry the flag; one
        // within a single year must not.
        if (const auto* window = dynamic_cast<const DateIntervalSchedule*>(event.Schedule))
            EXPECT_EQ(window->EndDate.Value().Year() - window->StartDate.Value().Year(), window->IsEndNextYear ? 1 : 0);
        EXPECT_THAT(event.EventName() + event.EventDescription(), testing::Not(testing::HasSubstr("No key")));

        // A pointer cast that does not fit gives null and passes on to the next kind. The last
        // cast is to a reference, so an unknown kind throws instead of going unchecked.
        const TimedEventGameModeDefinition* game = event.GameDefinition;
        if (const auto* tower = dynamic_cast<const TowerBattleGameModeDefinition*>(game))
            CheckTower(*tower->ModeSetup->BattleSetup);
        else if (const auto* intervals = dynamic_cast<const IntervalBattleGameModeDefinition*>(game))
            CheckIntervals(*intervals->ModeSetup->IntervalsSetup);
        else if (const auto* map = dynamic_cast<const MapGameModeDefinition*>(game))
            CheckMap(*map->MapModeSetting);
        else if (const auto* refreshing = dynamic_cast<const RefreshingMapGameModeDefinition*>(game))
        {
            CheckMap(*refreshing->MapSetting);
            CheckRevived(*refreshing);
        }
        else
            for (const auto* part : dynamic_cast<const MultipleTimedEventGameModeDefinition&>(*game).EventGames)
                Check(*part);
    }

    std::set<int> m_Ids;
};

}

TEST_F(EventContentTest, AllEventsKeepTheRulesAndShowThemselves)
{
    BeginOn({2027, 1, 2}, 1);
    for (const TimedEventSetting* event :
         Content::Load<DefaultTimedEventsSettingsCollection>("Settings/Events")->Events)
    {
        Check(*event);

        // Built directly from its setting, so that an event can be shown whatever the clock says.
        const auto running = std::make_shared<TimedGameEvent>(TimedEventData{.Id = event->Id()}, *event,
                                                              *Scenes::First<IVardunGameContext>());
        running->StartEvent(event->Schedule->ShouldRun(*event, DateTime::Now()).ScheduledIn);
        Screens().Show(TimedEventPopup::ID, running);
        See("TimedEventPopup");
        Game.Back();
        // The next event uses the same popup, which See could otherwise mistake for the old one.
        Game.WaitUntilGone("TimedEventPopup");
    }
    // Parts of multiple events count here too.
    EXPECT_EQ(m_Ids.size(), 11u);
}

TEST(RangedSettings, RaiseThePowersOfACopyByWhatTheScoreLiesAboveItsRange)
{
    TowerBattleSetup low;
    low.OponentsSetups = {{.ArmyPower = 500.0f}};
    TowerBattleSetup high;
    high.OponentsSetups = {{.ArmyPower = 900.0f}};
    TowerBattleRangedSettings bands;
    bands.Settings = {{{{100.0f, 200.0f}, &low}}, {{{300.0f, 400.0f}, &high}}};
    bands.BattlePowerModifier = 2.0f;

    // The result is (power + score - start of the range) * modifier: 130 gives (500 + 30) * 2 =
    // 1060. The upper bound 200 still belongs to the low band. 250 lies in the gap and takes the
    // high band, 50 below its start: (900 - 50) * 2 = 1700. 500 lies beyond the last band and
    // still uses it.
    for (const auto& [score, power] :
         {std::pair(130.0f, 1060.0f), {200.0f, 1200.0f}, {250.0f, 1700.0f}, {500.0f, 2200.0f}})
        EXPECT_EQ(bands.GetSettings(score)->OponentsSetups[0].ArmyPower, power) << score;
    EXPECT_EQ(low.OponentsSetups[0].ArmyPower, 500.0f);
}
