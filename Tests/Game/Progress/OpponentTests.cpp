/*
 * Checks the opponents that are generated for arenas, camps and events. The power curve is tested
 * by itself; the rest runs in a started game, where the player is put into an arena and the
 * generator is asked for opponents whose hero, level, spells and army are compared with the
 * configuration tables. Opponents are drawn at random, so properties are checked over many draws
 * and power within a tolerance.
 */
#include <set>

#include <gtest/gtest.h>

#include "Engine/Content/Content.h"
#include "Engine/Random/Random.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"
#include "Game/Cards/CardUnlocking.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Heroes/HeroConfigurations.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/ArenaRankConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Opponents/IOpponentGeneratorService.h"
#include "Game/Progress/Opponents/OpponentArchetype.h"
#include "Game/Progress/Opponents/OpponentArmyPower.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;
using Engine::Content;

namespace
{

class OpponentTest : public testing::Test
{
protected:
    // The seed is set after the game has started, so that draws made on the way home do not shift
    // those of the test.
    OpponentTest()
    {
        Game.Start();
        Game.ArriveHome();
        Engine::Random::Shared() = Engine::RandomSource(11);
    }

    static const IOpponentGeneratorService& Generator() { return Playing::Service<IOpponentGeneratorService>(); }

    Driver Game;
};

}

TEST(OpponentPower, FollowsItsCurveAndHoldsWhereThatTurnsBack)
{
    const BezierCurveOpponentArmyCalculator bent(BezierSetup{});
    const auto at = [&](int score) { return bent.Calculate({1000, 2000}, {100, 200}, score); };
    EXPECT_NEAR(at(1000), 100.0f, 0.01f);
    // Halfway the default curve gives 128.75, less than the 150 of a straight line: it rises late.
    EXPECT_NEAR(at(1500), 128.75f, 0.05f);
    EXPECT_NEAR(at(2000), 200.0f, 0.01f);
    EXPECT_GT(at(2125), at(2100));
    // Past the range the curve climbs as far as about 2125 and would then turn back, so a higher
    // score keeps the value reached there.
    EXPECT_NEAR(at(9000), at(2125), 0.1f);
    // With the middle point on the diagonal there is no turn, and it goes on beyond the range: 300
    // of 100 gives three times 50.
    const BezierCurveOpponentArmyCalculator straight(BezierSetup{.p1 = {0.5f, 0.5f}});
    EXPECT_NEAR(straight.Calculate({0, 100}, {0, 50}, 300), 150.0f, 0.01f);
}

TEST_F(OpponentTest, FitsEveryArena)
{
    constexpr int Draws = 30;
    // One level for each arena, the first at index 0. It holds without a streak.
    constexpr int Levels[] = {1, 3, 6, 10, 13, 17, 20, 22, 24, 26, 28, 29};
    const IVardunConfiguration& tables = Playing::Service<IVardunConfiguration>();
    const int own = Playing::Service<IPlayerVardun>().PlayerHero()->Id();
    std::set<std::string> archetypes;
    for (int rank = 1; rank <= 12; rank++)
    {
        SCOPED_TRACE(rank);
        Playing::ReachArena(rank);
        float power = 0.0f;
        for (int draw = 0; draw < Draws; draw++)
        {
            const GeneratedOpponent opponent = Generator().GetMeOpponent();
            const CardsPlayerHero& hero = *opponent.OpponentHero;
            // Adds up to the mean of the 30 draws. A single army may miss the wanted power by more
            // than the tenth allowed below.
            power += opponent.ArmyPower / Draws;
            archetypes.insert(opponent.Type);
            EXPECT_EQ(opponent.Type == "Recruit", rank == 1);
            EXPECT_NE(opponent.PlayingBrain, nullptr);
            EXPECT_NE(hero.Id(), own);
            EXPECT_EQ(hero.Level(), Levels[rank - 1]);
            EXPECT_FALSE(hero.Spells().IsEmpty());
            EXPECT_LE(std::ssize(hero.Units->Army()), tables.HeroConfig()->GetUnitSlotCount(rank));
            // Units may come from one arena ahead of the player's, but no further.
            for (const auto& stack : *hero.Units)
                EXPECT_LE(tables.ArenaConfig()->UnlockConfig->GetUnlockUnitRank(stack->CardTemplate().Id()), rank + 1);
        }
        const float wanted = tables.ArenaConfig()->RankConfiguration->GetRange(rank).OponentRange.x;
        EXPECT_NEAR(power, wanted, wanted * 0.1f);
    }
    // The 360 draws together must meet each kind, and no other.
    EXPECT_EQ(archetypes, (std::set<std::string>{"Recruit", "Captain", "Raider", "Keeper", "Hexer", "Tempest"}));

    BattleProgressState& progress = Playing::Service<IBattleProgressService>().Progress();
    Playing::ReachArena(5);
    // Arena 5 gives level 13 as a rule; a row of wins raises it by at least 2.
    progress.WinnStreak = 7;
    EXPECT_GE(Generator().GetMeOpponent().OpponentHero->Level(), 15);
    // The wins are still set to 7 here, and the losses prevail, with at least 2 levels less than
    // usual.
    progress.LoseStreak = 5;
    EXPECT_LE(Generator().GetMeOpponent().OpponentHero->Level(), 11);
    Playing::ReachArena(1);
    // The losses still count, but a level does not fall below 1.
    EXPECT_EQ(Generator().GetMeOpponent().OpponentHero->Level(), 1);
}

TEST_F(OpponentTest, CastsSpellsOfThePlayersLevel)
{
    Playing::ReachArena(4);
    Playing::MakeRich();
    for (const int spell : {6, 34})
        Playing::GiveSpell(spell, 99, 5);
    const OpponentGenerationSetup guard{.ArmyPower = 5000, .ArmySlots = 5};
    // Both ways are covered, the plain arena opponent and the one with a setup of its own.
    for (const GeneratedOpponent& opponent :
         {Generator().GetMeOpponent(), Generator().GetMeOpponent(guard, nullptr, nullptr)})
        for (const DynamicHeroSpell& spell : opponent.OpponentHero->Spells())
            EXPECT_EQ(spell.Level(), 5) << spell.Card->Name();
}

TEST_F(OpponentTest, CampsAndEventsGetWhatTheyAskFor)
{
    const auto* bones = Content::Load<UnitDefinition>("Settings/Units/Necropolis/BoneSoldier");
    BattleSetup camp{.UnitSetup = {{bones, 1, 2}}, .Power = 110.0f};
    const GeneratedOpponent leaderless = Generator().CreateArmyOpponent(camp, {});
    EXPECT_FALSE(leaderless.ShowHero);
    // Without a leader there is still a hero object, since it carries the army. It has id 0 and is
    // not to be shown.
    EXPECT_EQ(leaderless.OpponentHero->Id(), 0);
    EXPECT_EQ(leaderless.OpponentHero->Units->Army().size(), 2u) << "two stacks of one kind";
    EXPECT_NEAR(leaderless.ArmyPower, 110.0f, 11.0f);

    // Half a point of power is meant to be too little for a whole soldier, and one must stand
    // there nevertheless.
    camp.Power = 0.5f;
    const auto* korrim = Content::Load<Hero>("Settings/Vardun/Dungeon/KorrimDeepdelve");
    const GeneratedOpponent led = Generator().CreateArmyOpponent(camp, {.Hero = korrim, .Level = 5, .Rank = 2});
    EXPECT_EQ(led.OpponentHero->Units->Army().at(0)->Count, 1) << "no army is empty";
    EXPECT_EQ(led.OpponentHero->Abilities.size(), 2u);
    int points = 0;
    for (int stat = 1; stat <= 5; stat++)
        points += led.OpponentHero->GetStat(stat).first - CardsPlayerHero::Create(*korrim)->GetStat(stat).first;
    // The difference to a fresh hero of the same kind, summed over the five stats, is what level 5
    // has added.
    EXPECT_EQ(points, 20);

    Playing::ReachArena(4);
    // The fractions listed are the ones kept out. The setup holds a pointer to this constraint,
    // which has to live as long as the setup is used.
    FractionUnitTemplateConstrain noCastle;
    noCastle.Fractions = {Content::Load<Fraction>("Settings/Factions/Castle")};
    BattleEnvironmentSetup tower;
    tower.UnitConstrain = &noCastle;
    for (int draw = 0; draw < 20; draw++)
    {
        const GeneratedOpponent guard = Generator().GetMeOpponent({.ArmyPower = 5000, .ArmySlots = 5}, nullptr, &tower);
        // Power asked for directly is met within 5 percent in each draw, not just on average, and
        // all five slots are filled.
        EXPECT_NEAR(guard.ArmyPower, 5000.0f, 250.0f);
        EXPECT_EQ(guard.OpponentHero->Units->Army().size(), 5u);
        for (const auto& stack : *guard.OpponentHero->Units)
            EXPECT_NE(stack->CardTemplate().UnitFraction(), noCastle.Fractions[0]);
    }
}
