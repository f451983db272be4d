/*
 * Drives the real game through the weeks in which the challenges run and checks how many points
 * each kind of deed earns. A test moves the clock to a challenge's week, does a deed through the
 * game's services or messages, and asks Gained for the difference. Since only an active run can be
 * asked, the order of weeks and deeds matters. The tests of the point tables need no game, and the
 * last test takes the game's own settings through thirteen arenas.
 */
#include <gmock/gmock.h>

#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Progress/Challenges/ChallengeSimpleJsonRepository.h"
#include "Game/Progress/Challenges/Kinds/ChallengeKinds.h"
#include "Game/Progress/Challenges/Screens/ChallengeInfoPanel.h"
#include "Game/Startup/VardunGameContext.h"
#include "Tests/Game/Progress/Challenges/ChallengeTest.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::Messages;
using Playing::Service;
using testing::ElementsAre;

namespace
{

class ChallengePointsTest : public ChallengeTest
{
protected:
    static constexpr int Halberdiers = 1; // common, melee
    static constexpr int Archers = 2;     // common, ranged
    static constexpr int OathBlades = 6;  // rare, melee
    static constexpr int EmberDart = 6;   // common
    static constexpr int NoonLance = 4;   // rare
    static constexpr int Maristel = 2;    // uncommon

    /// Since it was last asked.
    int Gained(const std::string& name)
    {
        // RunOf throws when the challenge does not run, so the clock must stand in its week. A
        // first question counts from 0, because the map creates a missing entry as 0. The mark
        // outlives the run: when the challenge comes round again, the old total would be taken off
        // the new one.
        const int points = RunOf(name)->CurrentPoints();
        return points - std::exchange(m_Seen[name], points);
    }
    static void Open(const std::string& chest)
    {
        Service<IVardunRewardService>().OpenChest(*Content::Load<VardunRewardChest>("Settings/Chests/" + chest), 3, "");
    }
    static void UnlockDungeon(int id)
    {
        Service<IDungeonService>().SetDungeonAccessible(id);
        // A failed ASSERT leaves only this helper; the test that called it goes on.
        ASSERT_TRUE(Service<IDungeonService>().UnlockDungeon(id));
    }
    /// As the object itself tells it.
    static void UseUp(int id) { Messages::Publish(ChannelId::Map::EXHAUST_INTERACTABLE, id); }

private:
    std::map<std::string, int> m_Seen;
};

}

TEST_F(ChallengePointsTest, EachChallengeEarnsFromItsOwnDeeds)
{
    BeginIn(0);
    Playing::MakeRich();
    auto& roster = Service<IPlayerVardun>();
    CardsPlayerHero& hero = *roster.PlayerHero();
    roster.UpgradeAbility(hero.Abilities[0], 2);
    EXPECT_EQ(Gained("NightSchool"), 20);
    roster.UpgradeAbility(hero.Abilities[2], 3, true);
    EXPECT_EQ(Gained("NightSchool"), 90);
    Playing::GiveUnits(Halberdiers, 500);
    Enter();
    Use(1);
    Fight();
    EXPECT_TRUE(CloseResult());
    EXPECT_EQ(Gained("WeekOfTheLists"), 0) << "a battle on a map";

    GoTo(TuesdayOf(1));
    // The first pair fixes the element type, and the bare braces after it are read as pairs of
    // that type.
    for (const auto& [chest, points] :
         {std::pair("Arena/Wooden", 5), {"QueensGift", 5}, {"Royal", 120}, {"MonthsPay", 120}, {"Killer", 0}})
    {
        Open(chest);
        EXPECT_EQ(Gained("LidsOff"), points) << chest;
    }
    UnlockDungeon(11);
    Service<IDungeonService>().DungeonFinished(11);
    EXPECT_EQ(Gained("DownTheStairs"), 150);

    GoTo(TuesdayOf(2));
    // The result is dropped: the call only moves the mark, so that the sum below counts from here.
    Gained("TheLevy"); // what the week before had left
    Playing::GiveUnits(Halberdiers, 3, 2);
    Playing::GiveUnits(OathBlades, 2);
    Playing::GiveUnits(Archers, 50);
    // A common card pays 3 and a rare one 6, so 9 + 12 = 21. The fifty archers are common too, but
    // ranged, and add nothing.
    EXPECT_EQ(Gained("TheLevy"), 3 * 3 + 2 * 6);
    // UseUp sends an object's id without its map, so map 2 is loaded before its ids go out.
    Finish(Maps().LoadMap({.MapId = 2}));
    const MapInteractablesSettings& objects = *Settings(2).InteractableSettings();
    UseUp(objects.Battles.at(0).Id);
    // The same battle again: both messages together pay 10.
    UseUp(objects.Battles.at(0).Id);
    EXPECT_EQ(Gained("FarAfield"), 10);
    UseUp(objects.Chests.at(0).Id);
    UseUp(objects.Resources.at(0).Id);
    EXPECT_EQ(Gained("FarAfield"), 8 + 3);
    for (const BuildingInteractableSettings& building : objects.Buildings)
    {
        UseUp(building.Id);
        EXPECT_EQ(Gained("FarAfield"), objects.GetBuildingType(building.Id) == InteractableBuildingType::Mine ? 15 : 5);
    }

    GoTo(TuesdayOf(3));
    Playing::GiveUnits(OathBlades, 1, 3);
    // A rare card counts two levels higher than it stands: the steps to 2 and 3 pay as 4 and 5,
    // thus 20 + 25 = 45.
    EXPECT_EQ(Gained("DrillYard"), 5 * 4 + 5 * 5);
    // Battle 1, because battle 0 is used up and a zero from it would prove nothing. It lies on a
    // campaign map, so the 20 below are just the two keys at 10 each.
    UseUp(objects.Battles.at(1).Id);
    Playing::Currencies().Keys->Add(2);
    UnlockDungeon(0);
    EXPECT_EQ(Gained("KeysAndCobwebs"), 20);
    const MapSettings& cellar = *Service<IDungeonService>().GetSettings(0)->DungeonMap;
    Finish(Maps().LoadMap(ScaledMapSetup(cellar, 1000.0f)));
    // This battle does count, as it belongs to a dungeon's map: 15, and then 100 for finishing the
    // dungeon.
    UseUp(cellar.InteractableSettings()->Battles.at(0).Id);
    Service<IDungeonService>().DungeonFinished(0);
    EXPECT_EQ(Gained("KeysAndCobwebs"), 15 + 100);

    GoTo(TuesdayOf(4));
    Playing::Currencies().Gold->Add(500);
    Playing::Currencies().Gems->TryToSpend(5);
    Playing::Currencies().Gold->TryToSpend(70);
    // Gold that comes in and gems that go out earn nothing; each gold spent is one point.
    EXPECT_EQ(Gained("OpenPurse"), 70);
    roster.UpgradeHeroRank(hero, true);
    roster.AddHeroExperience(hero, 5000);
    roster.UpgradeAbility(hero.Abilities[0], 3, true);
    EXPECT_EQ(Gained("MakingAName"), 80 + 30);
    // The run already holds 70, so a plain sum would overflow an int. The total stops at the
    // largest value instead.
    RunOf("OpenPurse")->OnPointsChange(std::numeric_limits<int>::max());
    EXPECT_EQ(RunOf("OpenPurse")->CurrentPoints(), std::numeric_limits<int>::max());
}

TEST_F(ChallengePointsTest, SpellsAndHeroesCanBeCollectedAndUpgradedToo)
{
    BeginIn(0);
    SpecificSpellCondition lance;
    lance.Spell = Service<IVardunSpellCardService>().FindCard(NoonLance);
    // Both settings are rewritten in week 0, before either challenge runs, so that the runs of
    // weeks 2 and 3 begin with them.
    auto& collecting = Definition<CollectCardsChallengeSettings>("TheLevy");
    auto& upgrading = Definition<UpgradeCardsChallengeSettings>("DrillYard");
    collecting.Type = upgrading.Type = CardType::Spell;
    collecting.SpellConditions.Conditions = upgrading.SpellConditions.Conditions = {&lance};

    GoTo(TuesdayOf(2));
    Playing::GiveSpell(NoonLance, 2);
    Playing::GiveSpell(EmberDart, 9);
    // Two lances at 6 each; the nine darts do not meet the condition.
    EXPECT_EQ(Gained("TheLevy"), 12);
    // IsValid is false for a reward card that would itself earn points in this run.
    EXPECT_FALSE(RunOf("TheLevy")->IsValid(*CardRewardAmount::CreateCardRewardAmount(lance.Spell, 1)));
    SceneObject& table = MakeCopy(*Content::Template("Templates/Challenges/Rules/Spells"), nullptr);
    table.Get<IInfoPrefabWidget>()->Setup(*RunOf("TheLevy"));
    EXPECT_EQ(Game.Text("Spells/Lines"), "Noon Lance 6");

    GoTo(TuesdayOf(3));
    Playing::GiveSpell(NoonLance, 1, 2);
    Playing::GiveSpell(EmberDart, 1, 2);
    // Level 2 of a rare card pays as 4, hence 20. The common dart would add 10 if the condition
    // let it in.
    EXPECT_EQ(Gained("DrillYard"), 5 * 4);

    collecting.Type = upgrading.Type = CardType::Hero;
    GoTo(TuesdayOf(7));
    const auto hero = Playing::GiveHero(Maristel, 3);
    // A second run of this challenge: Gained would take off the 12 points of the first and answer
    // 0, so the run is asked directly.
    EXPECT_EQ(RunOf("TheLevy")->CurrentPoints(), 3 * 4);
    GoTo(TuesdayOf(8));
    Service<IPlayerVardun>().UpgradeHeroRank(*hero, true);
    EXPECT_EQ(RunOf("DrillYard")->CurrentPoints(), 5 * 2) << "a hero's rarity does not count";
}

TEST(ChallengeTablesTest, StepsAreMultiplesOfFiveByTheRanksEntry)
{
    ChallengeStepPointsSettings steps;
    steps.StepProgres = *Curve::Parse("0 0, 1 1");
    EXPECT_THROW(steps.GetStepPoints(1, 2), std::invalid_argument);
    Json::ReadInto(R"([{"ArenaRank": 3, "MaxPoints": 125}, {"ArenaRank": 6, "MaxPoints": 135}])", steps.PointsSetup);
    // Half of 125 is 62.5 and becomes 60, while half of 135 is 67.5 and becomes 70: a tie between
    // two multiples of five goes to the even multiple. Ranks 0 to 5 use the entry for 3, the
    // lowest one, and rank 13 that for 6.
    EXPECT_THAT(steps.GetStepPoints(0, 2), ElementsAre(60, 125));
    EXPECT_THAT(steps.GetStepPoints(5, 2), ElementsAre(60, 125));
    EXPECT_THAT(steps.GetStepPoints(13, 2), ElementsAre(70, 135));
}

TEST(ChallengeTablesTest, TheLastLevelHoldsForAllAboveAndNoneIsListedTwice)
{
    GameCardRarity uncommon;
    uncommon.Value = 2;
    LevelCardChallengePointsSettings levels;
    levels.Points = {{0, 0}, {1, 10}, {2, 20}, {3, 30}};
    // The entry used is level plus rarity value less one: 1 + 2 - 1 = 2 pays 20. Level 12 would
    // need entry 13 and gets the last, 3.
    EXPECT_EQ(levels.GetCalculator()->GetPoints({.Rarity = &uncommon, .Level = 1}), 20);
    EXPECT_EQ(levels.GetCalculator()->GetPoints({.Rarity = &uncommon, .Level = 12}), 30);
    levels.Points.push_back({3, 40});
    // A doubled level is reported when the calculator is made, not when the entry is added.
    EXPECT_THROW(levels.GetCalculator(), std::invalid_argument);
}

TEST_F(ChallengePointsTest, TheContentHoldsInEveryArena)
{
    BeginIn(0);
    const ChallengesSettingsCollection& all = SettingsManager::ChallengeSettings();
    Names scheduled;
    for (const ChallengeScheduleCondition& schedule : all.ChallengeSchedules)
        scheduled.push_back(schedule.Challenge.ToString());
    // The matcher pairs names one to one, so a challenge scheduled twice fails as surely as one
    // left out.
    EXPECT_THAT(scheduled, testing::UnorderedElementsAreArray(all.Challenges->GetChildren()));

    std::vector<const MapSettings*> campaign = SettingsManager::Maps().AllMaps();
    std::erase_if(campaign, [](const MapSettings* map) { return map->Hidden; });
    // Vectors are compared, so the order of the maps counts as well.
    EXPECT_EQ(Definition<PickMapInteractablesChallengeSettings>("FarAfield").Maps, campaign);
    for (const DungeonSettings* dungeon : SettingsManager::Dungeons().AllDungeons())
        EXPECT_THAT(Definition<DungeonChallengeSettings>("KeysAndCobwebs").Maps,
                    testing::Contains(dungeon->DungeonMap));

    ChallengeSimpleJsonRepository records("Trials");
    records.RegisterToManager(Service<Orlamet::IPersistenceManager>());
    records.Load();
    int scoringRewards = 0;
    for (const std::string& name : scheduled)
        for (int arena = 1; arena <= 13; arena++)
        {
            SCOPED_TRACE(Format("{0} in arena {1}", name, arena));
            const auto run = std::dynamic_pointer_cast<Challenge>(Definition(name).CreateChallenge());
            // The record is written before Initialise, so that the run takes its arena from there
            // and not from the player, who stands in arena 3.
            records.SaveData(run->ChallengeId(), CurrentChallengeData{.ArenaRank = arena, .RewardsData = {arena}});
            run->Initialise(*VardunGameContext::Instance(), records);
            run->Start();
            const IChallengeRewards& rewards = run->Rewards();
            EXPECT_EQ(rewards.RewardSteps(), 6);
            for (int step = 1; step <= rewards.RewardSteps(); step++)
            {
                // Step 0 is asked for too, as the start below the first step.
                EXPECT_GT(rewards.GetRewardStepPointsNeeded(step), rewards.GetRewardStepPointsNeeded(step - 1));
                EXPECT_GT(rewards.GetRewards(step)->Amount, 0);
                // Adds 1 for a reward that would earn points in its own run. One challenge has 6
                // steps in 13 arenas, 78 rewards, and the limit of 2 below holds for the
                // challenges together.
                scoringRewards += !run->IsValid(*rewards.GetRewards(step));
                EXPECT_THAT(TextOf(*rewards.GetRewards(step)), testing::Not(testing::EndsWith("Gems")));
            }
            run->Finish();
        }
    EXPECT_LE(scoringRewards, 2) << "only after 16 unlucky draws is a reward a card that earns points";
}
