/*
 * Starts the game on saved records of older formats or with impossible values, and compares the
 * roster, army, cards and details that come out. Begin writes the records before the start, so the
 * game's own loading does all the work and the tests only read the services afterwards. Both tests
 * also expect that no error is counted: odd entries are converted, mended or dropped quietly.
 */
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Tests/Game/Player/PlayerTest.h"

using testing::ElementsAre;
using testing::Pair;

namespace Vardun
{

class OldRecordsTest : public PlayerTest
{
protected:
    /// Id, level, rank and cards of each.
    static std::vector<std::array<int, 4>> Heroes()
    {
        std::vector<std::array<int, 4>> heroes;
        for (const std::shared_ptr<CardsPlayerHero>& hero : Roster().PlayerVardun())
            heroes.push_back({hero->Id(), hero->Level(), hero->Rank(), hero->Count});
        return heroes;
    }
    static std::pair<int, int> CountAndLevel(const IConcreteCard& card)
    {
        return {card.CurrentState().Count, card.CurrentState().Level};
    }
    static IVardunSpellCardService& Spells() { return Playing::Service<IVardunSpellCardService>(); }
};

TEST_F(OldRecordsTest, ThoseOfTheFirstVersionAreConvertedOnce)
{
    // The names differ in case and apostrophe from entry to entry, and still the selected hero and
    // the one in the list are the same. His level 10 comes from the list, not the 3 of the record
    // around it.
    Begin({{"Cards", R"({"CardStats":[{"Id":2,"Count":21,"Level":9},{"Id":999,"Count":5},{"Id":3,"Count":4}]})"},
           {"Spell_Cards", R"({"CardStats":[{"Id":999,"Count":5},{"Id":6,"Count":9,"Level":1}]})"},
           {"Player_Army_Details", R"({
               "Level":3, "HeroName":"korrim Deep'delve", "Experience":40, "Username":"Old Hand", "Score":77,
               "Vardun":[
                   {"HeroName":"Nobody","Level":4},
                   {"HeroName":"Korrim Deep´delve","Level":10,"Experience":5,"Units":[{"CardId":2,"Index":2}],
                    "Stats":{"Attack":13,"Defense":5,"Luck":2,"Leadership":2,"Magic":4}},
                   {"HeroName":"SELVANE ASHGRAVE","Level":2}],
               "PlayerArmy":[{"CardId":2,"Count":21},{"CardId":3,"Count":4}]})"}});
    // The second round reads what the first one saved, as the old keys are empty by then; nothing
    // may be converted or added twice.
    for (int start = 0; start < 2; start++)
    {
        SCOPED_TRACE(start);
        EXPECT_THAT(Heroes(), ElementsAre(std::array{Korrim, 10, 3, 4}, std::array{Selvane, 2, 2, 1},
                                          std::array{Aldren, 1, 1, 1}));
        EXPECT_EQ(Leader().Id(), Korrim);
        // Five points for each of the nine levels above the first make 45, of which 10 count as
        // spent.
        EXPECT_EQ(Leader().StatsToDistribute, 45 - 10);
        EXPECT_THAT(Leader().StackPositions(), ElementsAre(Pair(Archer, 2)));
        EXPECT_EQ(Stacks(), "2:21/21 3:4/4");
        // The old levels are not taken over: 9 becomes 4 for 21 unit cards, and 1 becomes 3 for 9
        // spell cards.
        EXPECT_EQ(CountAndLevel(*Units().GetVardunCard(Archer)), std::pair(21, 4));
        EXPECT_EQ(CountAndLevel(*Spells().GetVardunCard(6)), std::pair(9, 3));
        EXPECT_EQ(Playing::Service<IPlayerDetails>().Username(), "Old Hand");
        EXPECT_EQ(Playing::Service<IPlayerDetails>().Score(), 77);
        for (const char* key : {"Cards", "Spell_Cards", "Player_Army_Details"})
            EXPECT_EQ(Engine::Preferences::GetText(key), "") << key;
        Restart();
    }
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(OldRecordsTest, WhatDoesNotFitIsMendedOrLeftOut)
{
    Begin({{"Player_Unit_Cards", R"({"CardStats":[
               {"Id":1,"Count":9,"Level":2}, {"id":1,"count":50,"level":5}, {"id":999,"count":1,"level":1},
               {"id":2,"count":6,"level":2147483647,"CardVariant":7}, {"id":3,"count":2,"level":-1},
               {"id":4,"count":2147483647,"level":1}, {"id":5,"count":-2147483648,"level":1}]})"},
           {"Player_Spell_Cards", R"({"CardStats":[
               {"id":6,"count":90,"level":2}, {"id":6,"count":4,"level":3}, {"id":6,"count":8,"level":3}]})"},
           {"Player_Army", R"({"PlayerArmy":[
               {"CardId":999,"Count":1}, {"CardId":1,"Count":9}, {"CardId":1,"Count":3}, {"CardId":2,"Count":40},
               {"CardId":3,"Count":2}, {"CardId":4,"Count":2147483647}]})"},
           {"Player_Hero_Cards", R"({"SelectedHero":55, "Vardun":[
               {"Id":55,"Level":3},
               {"Id":4,"Count":2,"Rank":99,"Level":2147483647,"Experience":9223372036854775807,
                "Stats":{"Magic":2147483647}, "Abilites":[{"AbilityId":1,"AbilityLevel":99},{"AbilityId":2,"AbilityLevel":-1}],
                "Units":[{"CardId":999,"Index":0},{"CardId":1,"Index":2},{"CardId":1,"Index":0},{"CardId":2,"Index":2},
                         {"CardId":3,"Index":-1}]},
               {"Id":4,"Level":1},
               {"Id":9,"Count":1,"Rank":0,"Level":3,"Experience":-5}]})"},
           {"Battle_Progress_New", R"({"ArenaProgres":{"ArenaRank":500,"MaxArenaReached":-2}})"}});
    EXPECT_EQ(CountAndLevel(*Units().GetVardunCard(Halberdier)), std::pair(9, 2)) << "of units, the first entry";
    EXPECT_EQ(CountAndLevel(*Spells().GetVardunCard(6)), std::pair(8, 3)) << "of spells, the best";
    EXPECT_EQ(Stack(Archer).CardTemplate().Level(), 18);
    EXPECT_EQ(Stack(Warden).CardTemplate().Level(), 1);
    // More units than cards are kept, as with 40 for 6 cards, and cost nothing to heal, while a
    // huge number ends at 999999.
    EXPECT_EQ(Stacks(), "1:9/9 2:40/6 3:2/2 4:999999/999999");
    EXPECT_EQ(Units().GetVardunCard(5)->CurrentState().Count, 0);
    EXPECT_EQ(Army().GetArmyHealCost(Army().Army().Army()), 0);

    EXPECT_THAT(Heroes(), ElementsAre(std::array{Korrim, 30, 7, 2}, std::array{Selvane, 3, 2, 1}));
    // Hero 55 was selected but is unknown, so the lead falls to one who is left.
    EXPECT_EQ(Leader().Id(), Korrim);
    // Card 999 is unknown, the second place of card 1 comes too late, card 2 finds index 2 taken,
    // and -1 is no place.
    EXPECT_THAT(Leader().StackPositions(), ElementsAre(Pair(Halberdier, 2)));
    EXPECT_EQ(std::pair(Leader().Abilities[0].AbilityLevel, Leader().Abilities[1].AbilityLevel), std::pair(7, 1));
    EXPECT_EQ(Leader().Stats().Magic, Leader().Hero()->MaxsStats.Magic);
    // The least experience of level 3, which is 480 for level 2 and 1620 more, replaces the -5.
    EXPECT_EQ(Roster().TryToGetHero(Selvane)->Experience, 480 + 1620);
    // Rank 500 together with a highest arena of -2 ends at 13.
    EXPECT_EQ(Playing::Service<IBattleProgressService>().MaxArenaReached(), 13);
    EXPECT_EQ(Game.Errors(), 0);
}

}
