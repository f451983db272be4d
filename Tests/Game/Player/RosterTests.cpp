/*
 * Checks how heroes grow and what a battle may change of them. The first tests feed experience,
 * cards and gold to the roster and read the results and refusals of its upgrades, partly again
 * after a restart to see what was saved. The others look at the list of heroes, the score of an
 * army and the sides that the setup factory builds, where the hero is a copy but lost units come
 * off the player's own stacks.
 */
#include "Game/Battle/Setup/CardVardunPlayerSetup.h"
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"
#include "Game/Cards/Heroes/HeroCardsService.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Core/ChannelId.h"
#include "Game/Player/PlayerSetupFactory.h"
#include "Game/Player/Roster/HeroMessages.h"
#include "Game/Progress/Opponents/GeneratedOpponent.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Player/PlayerTest.h"

namespace Vardun
{

using RosterTest = PlayerTest;

TEST_F(RosterTest, AHeroRisesInLevelRankAndAbilities)
{
    Begin();
    int levelUps = 0;
    Orlamet::Messages::Subscribe(ChannelId::HERO_LEVELED_UP, [&](const HeroLevelUpArgs&) { levelUps++; });
    // 480 lead to level 2 and 1620 more to level 3; the 7 remain as progress. Two levels in one
    // gain make a single message.
    Playing::Currencies().HeroExperience->Add(480 + 1620 + 7);
    EXPECT_EQ(Leader().Level(), 3);
    EXPECT_EQ(Leader().Experience, 2107);
    EXPECT_EQ(levelUps, 1);
    Roster().AddHeroExperience(1'000'000);
    EXPECT_EQ(Leader().Level(), 6) << "the end of rank 1";
    // 60 times 440 is 26,400, the experience at which level 6 begins; nothing beyond it is kept.
    EXPECT_EQ(Leader().Experience, 60 * (8 + 27 + 64 + 125 + 216)) << "the rest is lost";

    // One card is too few. With a second one 199 gold fall short, and 200 are just enough and are
    // all spent.
    EXPECT_EQ(Roster().UpgradeHeroRank(Leader()), UpgradeResult::NotEnoughCards);
    Playing::GiveHero(Aldren);
    Gold().SetValue(199);
    EXPECT_EQ(Roster().UpgradeHeroRank(Leader()), UpgradeResult::NotEnoughCurrency);
    Gold().SetValue(200);
    EXPECT_EQ(Roster().UpgradeAbility(Leader().Abilities[1], 2), UpgradeResult::RankTooLow);
    EXPECT_EQ(Roster().UpgradeHeroRank(Leader()), UpgradeResult::Success);
    EXPECT_EQ(Gold().Value(), 0);

    HeroAbility& craft = Leader().Abilities[1];
    Gold().SetValue(1000);
    // 1000 gold do not help without books. With two books, level 2 takes 800 gold, and level 3
    // cannot be reached directly from level 1.
    EXPECT_EQ(Roster().UpgradeAbility(craft, 2), UpgradeResult::NotEnoughCurrency) << "no books";
    Playing::Currencies().Books->Add(2);
    EXPECT_EQ(Roster().UpgradeAbility(craft, 3), UpgradeResult::NotTheNextLevel);
    EXPECT_EQ(Roster().UpgradeAbility(craft, 2), UpgradeResult::Success);
    EXPECT_EQ(Gold().Value(), 200);
    // With true, levels may be skipped. Rank 2 carries this ability to 6; the next level, asked
    // for in the usual way, needs a higher rank.
    EXPECT_EQ(Roster().UpgradeAbility(Leader().Abilities[0], 6, true), UpgradeResult::Success);
    EXPECT_EQ(Roster().UpgradeAbility(Leader().Abilities[0], 7), UpgradeResult::RankTooLow);
    Roster().ChangeHero(*Playing::GiveHero(Korrim));
    Game.Step();
    // Stat 5 is Magic, as the 6 after the restart against the 5 on the card shows. Aldren may
    // spend points although Korrim leads now.
    EXPECT_TRUE(Roster().TryToGetHero(Aldren)->TryToAddStat(5));
    EXPECT_FALSE(Leader().TryToAddStat(5)) << "Korrim has no points";

    Restart();
    EXPECT_EQ(Leader().Id(), Korrim);
    // Five levels above the first brought 25 points, and one is spent. Both cards are still there,
    // so a rank uses up none.
    const CardsPlayerHero& aldren = *Roster().TryToGetHero(Aldren);
    EXPECT_EQ(std::tuple(aldren.Level(), aldren.Rank(), aldren.Count, aldren.StatsToDistribute),
              std::tuple(6, 2, 2, 24));
    EXPECT_EQ(std::pair(aldren.Stats().Magic, aldren.CurrentMana), std::pair(6, 22));
    EXPECT_EQ(aldren.Hero()->Stats.Magic, 5) << "the card stays as it was designed";
    EXPECT_EQ(std::pair(aldren.Abilities[0].AbilityLevel, aldren.Abilities[1].AbilityLevel), std::pair(6, 2));
    EXPECT_FALSE(aldren.IsMaxLevel());
    EXPECT_EQ(aldren.CreateAbilityEffects().size(), 2u) << "one for each unlocked ability, whatever its level";
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(RosterTest, AHeroLearnsHoweverMuchWasLearntBefore)
{
    Begin({{"Currency_HeroExperience", "2147483647"}}); // as saved by an older version
    // The currency is full already, so heroes must learn from the amount gained and not from its
    // total. The last 480 change nothing, as level 6 is the end of rank 1.
    for (const int gained : {480, std::numeric_limits<int>::max(), 480})
        Playing::Currencies().HeroExperience->Add(gained);
    EXPECT_EQ(Leader().Level(), 6);
    Roster().ChangeHero(*Playing::GiveHero(Korrim));
    Playing::Currencies().HeroExperience->Add(480);
    EXPECT_EQ(Leader().Level(), 2);
}

TEST_F(RosterTest, RanksEndAndMissingHeroesAreShownInOrder)
{
    Begin();
    const auto selvane = Playing::GiveHero(Selvane, 0);
    EXPECT_EQ(std::pair(selvane->Count, selvane->Rank()), std::pair(1, 2));
    while (Roster().UpgradeHeroRank(*selvane, true) == UpgradeResult::Success)
        ASSERT_LE(selvane->Rank(), 7);
    EXPECT_TRUE(selvane->IsFullyUpgraded());
    EXPECT_EQ(Gold().Value(), 200);

    Playing::ReachArena(2);
    std::vector<int> missing;
    std::vector<int> unlocked;
    for (const UnOwnedVardunCard& card : Playing::Service<IHeroCardsService>().GetUnOwnedCards(Roster()))
        (card.Unlocked ? unlocked : missing).push_back(card.Id());
    EXPECT_THAT(unlocked, testing::ElementsAre(2, 4));
    EXPECT_THAT(missing, testing::ElementsAre(3, 5, 6, 7, 8, 10, 11, 12));
}

TEST_F(RosterTest, AnArmysScoreIsThatOfItsStrongestStacksWhole)
{
    Begin();
    Playing::ReachArena(1);
    for (const int card : {Archer, Warden, Rider, 10, 11})
        Playing::GiveUnits(card, 20);
    FractionUnitTemplateConstrain noDungeon;
    noDungeon.Fractions = {Stack(10).CardTemplate().UnitFraction()};
    const IUnitTemplateCondition* const barred[] = {&noDungeon};
    float allowed = 0.0f;
    // Summed before the losses: the score counts a stack as whole, so 19 archers fewer must not
    // lower it.
    for (const int card : {Halberdier, Archer, Warden, Rider})
        allowed += Playing::Service<IPowerCalculatorService>().ComputeUnitScore(Stack(card), 1);
    const float all = Army().GetArmyScore();
    Playing::LoseUnits(Archer, 19);
    EXPECT_FLOAT_EQ(Army().GetArmyScore(barred), allowed);
    EXPECT_FLOAT_EQ(Army().GetArmyScore(), all);

    Playing::GiveUnits(5, 1); // a fifth, but he has four slots
    EXPECT_FLOAT_EQ(Army().GetArmyScore(barred), allowed);
}

TEST_F(RosterTest, OnlyLossesComeBackFromABattle)
{
    Begin();
    Playing::ReachArena(1);
    Playing::GiveUnits(Archer, 8);
    Playing::GiveSpell(6);
    const auto& factory = Playing::Service<IPlayerSetupFactory>();
    const auto side = factory.ConstructDefaultPlayer(0);
    EXPECT_TRUE(side->PersistLoses);
    EXPECT_GT(side->PlayerArmyScore, 0.0f);
    EXPECT_FLOAT_EQ(side->PlayerArmyScore, Army().GetArmyScore());
    EXPECT_EQ(side->GetUnitPosition(Stack(Archer).CardTemplate()), 0);

    auto& copy = dynamic_cast<CardsPlayerHero&>(side->Player().PlayerHero());
    EXPECT_EQ(std::ranges::distance(copy.Spells()), 1);
    copy.Stats().Attack += 10;
    copy.Abilities[0].AbilityLevel = 7;
    copy.Properties().Add(HeroPropertyType::MaxMana, 50.0f);
    // Everything changed above belongs to the copy. Only this reaches the player, whose 12
    // halberdiers become 7.
    side->GetArmy()[0]->Count -= 5;
    EXPECT_EQ(Stacks(), "1:7/12 2:8/8");
    EXPECT_EQ(std::pair(Leader().Stats().Attack, Leader().Abilities[0].AbilityLevel), std::pair(3, 1));
    EXPECT_EQ(Leader().Properties()[HeroPropertyType::MaxMana], 20.0f);
    EXPECT_EQ(Roster().UpgradeHeroRank(copy, true), UpgradeResult::NotOwned);

    const GeneratedOpponent opponent{.OpponentHero = CardsPlayerHero::Create(*Leader().Hero())};
    opponent.OpponentHero->SetSpells(copy.Spells());
    // The spell is made cheaper on a copy of the opponent's hero; his own must still cost 6.
    CardsPlayerHero::Create(*opponent.OpponentHero)->Spells().begin()->LowerManaCost(2);
    EXPECT_EQ(opponent.OpponentHero->Spells().begin()->ManaCost, 6) << "who is fought again is as strong as before";
    EXPECT_FALSE(factory.ConstructDefaultOpponent(1, opponent)->PersistLoses);
    // Without a name the factory finds one, but an empty name that is passed in stays empty.
    EXPECT_NE(factory.ConstructDefaultOpponent(1, opponent)->Player().PlayerName, "");
    EXPECT_EQ(factory.ConstructDefaultOpponent(1, opponent, "")->Player().PlayerName, "");
}

}
