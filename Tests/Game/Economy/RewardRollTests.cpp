/*
 * Tests how rewards are rolled, previewed, merged and claimed. A row of definitions becomes a list
 * of amounts, which the tests turn into text such as "50 Gold, " to compare a whole roll at once,
 * or hold against the ranges that its preview promised. Further tests cover the card pools the
 * draws come from, the gold given for what a player can no longer use, the rewards of battles and
 * the drawing from a fixed seed. Claiming comes last, with entries in the list that cannot be
 * given.
 */
#include <set>

#include "Engine/Random/Random.h"
#include "Game/Battle/PlayerResult.h"
#include "Game/Cards/CardUnlocking.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/Battle/BattleRewardConfig.h"
#include "Game/Economy/Rewards/Battle/RewardsSetupCollection.h"
#include "Game/Economy/Rewards/CardPool.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardDefinition.h"
#include "Game/Economy/Rewards/RewardAmountServiceFactory.h"
#include "Game/Economy/Rewards/RewardRoll.h"
#include "Game/Economy/Rewards/RewardsSettings.h"
#include "Game/Economy/Rewards/Views/RewardPrefabService.h"
#include "Game/Economy/Rewards/Worth/SerializedRewardFactory.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Utilities/Random/EngineRandom.h"
#include "Packages/Utilities/Random/SeedRandom.h"
#include "Tests/Game/Economy/RewardsTest.h"

using namespace Vardun;
using Engine::Content;
using Playing::Service;

namespace
{

// The arenas run from 1 to 12, so the loop from 0 to here also asks for one rank on either side of
// them.
constexpr int RankAfterLastArena = 13;

class RewardRollTest : public RewardsTest
{
protected:
    static const ChestDefinitions& Catalogue() { return *Content::Load<ChestDefinitions>("Settings/Chests"); }
    static const CardUnlocking& Unlocking() { return *Content::Load<CardUnlocking>("Settings/Arena/CardUnlocking"); }
    static const GameCardRarity* Rarity(const std::string& name)
    {
        return Content::Load<GameCardRarity>("Settings/Rarities/" + name);
    }
    static const UnitCard* Archer() { return Content::Load<UnitCard>("Settings/UnitCards/Castle/DawnArcher"); }

    /// "50 Gold, 3 Dawn Archer, "
    static std::string Words(const RewardAmounts& rewards)
    {
        std::string words;
        for (const auto& reward : rewards)
        {
            const auto* currency = dynamic_cast<const CurrencyRewardAmount*>(reward.get());
            // What is not a card is taken to be a currency, so a reward of another kind, or one
            // without its currency, must not come in here.
            const auto* card = dynamic_cast<const CardRewardAmount*>(reward.get());
            words +=
                std::to_string(reward->Amount) + " " + (card ? card->Card->Name() : currency->Currency->Name()) + ", ";
        }
        return words;
    }

    /// How much of a roll a preview is about.
    static int AmountOf(const IRewardPreview& preview, const RewardAmounts& rewards)
    {
        // At most one of the two casts succeeds, and it decides what is counted: coins of the same
        // currency, or cards of the same type. The rarity of the cards is not looked at.
        const auto* currency = dynamic_cast<const CurrencyRewardPreview*>(&preview);
        const auto* cards = dynamic_cast<const CardRewardPreview*>(&preview);
        int amount = 0;
        for (const auto& reward : rewards)
            if (const auto* coins = dynamic_cast<const CurrencyRewardAmount*>(reward.get()))
                amount += currency && currency->Currency == coins->Currency ? reward->Amount : 0;
            else if (cards && cards->CardType == dynamic_cast<const CardRewardAmount&>(*reward).CardType)
                amount += reward->Amount;
        return amount;
    }
};

// Writes down the calls it gets as text, so that one comparison checks which came, with what
// values and in what order.
struct Listener final : ICurrencyRewardsTarget, IChestRewardsTarget
{
    void SetCurrencyRewards(const GameCurrencyRewards& rewards) override
    {
        Heard += std::to_string(rewards.Rewards.size()) + " currencies, ";
    }
    void SetChestReward(const VardunRewardChest& chest, int rank) override
    {
        Heard += Engine::Format("chest {0} at {1}, ", chest.Id(), rank);
    }

    std::string Heard;
};

}

TEST_F(RewardRollTest, EveryChestKeepsWhatItsPreviewPromisesAtEveryRank)
{
    constexpr int rolls = 8;
    const auto& views = *Content::Load<RewardPrefabService>("Settings/Rewards/Views");
    const auto& previewViews = *Content::Load<RewardPreviewPrefabs>("Settings/Rewards/PreviewViews");
    Orlamet::EngineRandom random;
    for (const VardunRewardChest* chest : Content::LoadAll<VardunRewardChest>("Settings/Chests"))
    {
        SCOPED_TRACE(chest->Path());
        EXPECT_EQ(Catalogue().GetVardunChest(chest->Id()), chest) << "it is in the catalogue, and its id is its own";
        for (int rank = 0; rank <= RankAfterLastArena; rank++)
        {
            const RankRewardsDefinition& row = chest->RankRewards->GetRankRewards(rank);
            // A chest has either a row for every rank asked here or one single row that serves
            // them all.
            EXPECT_TRUE(row.Rank == rank || chest->RankRewards->Definitions.size() == 1);
            const RewardPreviews previews = PreviewRewards(row);
            for (int i = 0; i < rolls; i++)
            {
                const RewardAmounts rewards = RollRewards(row, Unlocking(), rank, random);
                ASSERT_FALSE(rewards.empty());
                // Adds up all that was rolled and then takes off what each preview accounts for. A
                // roll of 50 gold and 3 cards starts at 53 and must end at 0. A reward without a
                // preview leaves a rest above 0, and one that two previews claim brings it below.
                int unexplained = 0;
                for (const auto& reward : rewards)
                {
                    unexplained += reward->Amount;
                    ASSERT_TRUE(reward->Amount > 0 && !reward->Claimed && views.GetRewardPrefab(*reward));
                }
                for (const auto& preview : previews)
                {
                    const int amount = AmountOf(*preview, rewards);
                    unexplained -= amount;
                    ASSERT_THAT(amount, testing::AllOf(testing::Ge(preview->PossibleAmounts.x),
                                                       testing::Le(preview->PossibleAmounts.y)));
                    ASSERT_TRUE(previewViews.GetRewardPrefab(*preview));
                }
                ASSERT_EQ(unexplained, 0) << Words(rewards);
            }
        }
    }

    std::set<int> values;
    for (const RewardChestType* type : Content::LoadAll<RewardChestType>("Settings/Chests/Types"))
        EXPECT_TRUE(values.insert(type->Value).second && Catalogue().GetByType(type)) << type->Path();
    const auto& settings = *Content::Load<RewardsSettings>("Settings/Rewards");
    std::set<int> videos;
    for (const VideoRewardDefinition* video : settings.VideoRewards)
        EXPECT_TRUE(videos.insert(video->id).second) << video->Path();
    EXPECT_EQ(settings.CardValues.size(), Content::LoadAll<GameCardRarity>("Settings/Rarities").size());
    EXPECT_EQ(Catalogue().TutorialChests.front()->Chest->UnlockTime, Engine::TimeSpan());
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(RewardRollTest, DrawsByChanceAndAddsUpWhatIsEqual)
{
    const auto* gold = Content::Load<GameCurrency>("Settings/Currencies/Gold");
    const auto coins = [&](int amount, float probability) {
        const auto entry = std::make_shared<CurrencyRewardAmount>(gold, amount);
        entry->Probability = probability;
        return entry;
    };
    const auto archers = CardRewardAmount::CreateCardRewardAmount(Archer(), 3);
    // The base gives 1 or 2 gold. The first group adds 3 archers, 10 gold in a quarter of the
    // rolls and 5000 in none; the second adds either 100 gold or nothing; the third gives its 3
    // archers twice. That makes 9 archers each time, and 1 or 2 gold, plus 0 or 10, plus 0 or 100:
    // eight results.
    const RankRewardsDefinition row{
        .CurrencyRewards = {{gold, 1, 2}},
        .RewardsDefinitions = {{ConditionType::And, {archers, coins(10, 25), coins(5000, 0)}, 1},
                               {ConditionType::Or, {coins(100, 50), coins(0, 50)}, 1},
                               {ConditionType::And, {archers}, 2}}};

    Orlamet::EngineRandom random;
    std::map<std::string, int> seen;
    for (int i = 0; i < 1600; i++)
        seen[Words(RollRewards(row, Unlocking(), 1, random))]++;
    // The size is checked first, since looking up a missing text below would add it to the map.
    EXPECT_EQ(seen.size(), 8u);
    // The chance is 1/2 for the 2, 3/4 for no 10 and 1/2 for no 100, which makes 3/16 of 1600, or
    // 300. For 111 it is 1/2 times 1/4 times 1/2, or 100. The margins are more than five standard
    // deviations wide, so chance alone hardly ever fails the test.
    EXPECT_NEAR(seen["2 Gold, 9 Dawn Archer, "], 300, 90);
    EXPECT_NEAR(seen["111 Gold, 9 Dawn Archer, "], 100, 55);
    EXPECT_EQ(archers->Amount, 3) << "patterns stay as they are";
    // From 1 alone to 2 + 10 + 100. The 5000 have no chance and do not raise the upper end.
    EXPECT_EQ(PreviewRewards(row)[0]->PossibleAmounts, glm::ivec2(1, 112));
}

TEST_F(RewardRollTest, APoolWithoutTheRarityTakesTheNearestBelowElseAbove)
{
    const auto names = [](const std::vector<const ScriptableGameCard*>& cards) {
        std::string text;
        for (const ScriptableGameCard* card : cards)
            text += card->Name() + ", ";
        return text;
    };
    EXPECT_EQ(names(CardPool(Unlocking(), CardRewardType::Unit, Rarity("Legendary"), 0)), "Banner Rider, ");
    EXPECT_EQ(names(CardPool(Unlocking(), CardRewardType::Unit, Rarity("Legendary"), 3)), "Crown Griffin, ");

    CardUnlocking few;
    const auto* rider = Content::Load<UnitCard>("Settings/UnitCards/Castle/BannerRider");
    // The rider is listed twice but may come only once in a pool. Ranks add up, so at rank 2 the
    // rider of rank 1 is still there beside the archer, and no rarity at all means that any will
    // do.
    few.RankUnlockCards = {{1, {rider, rider}}, {2, {Archer()}}};
    EXPECT_EQ(names(CardPool(few, CardRewardType::Unit, Rarity("Common"), 1)), "Banner Rider, ");
    EXPECT_EQ(names(CardPool(few, CardRewardType::Unit, nullptr, 2)), "Dawn Archer, Banner Rider, ");
    EXPECT_TRUE(CardPool(few, CardRewardType::Spell, Rarity("Common"), 2).empty());
}

TEST_F(RewardRollTest, WhatHasNoMoreUseComesAsGoldOfTheSameWorth)
{
    const auto contents = [&] {
        std::string words;
        // One chest may lack spells or keys by chance, so thirty are put together before anything
        // is said about what is missing.
        for (int chest = 0; chest < 30; chest++)
            words += Words(Service<IVardunRewardService>().GetRewards(Chest("DaysPay"), 12));
        return words;
    };
    const auto spellsIn = [](const std::string& words) {
        std::set<std::string> names;
        for (const SpellCard* spell : Service<IVardunSpellCardService>().GetAllCards())
            if (words.find(' ' + spell->Name() + ',') != std::string::npos)
                names.insert(spell->Name());
        return names;
    };
    Begin();
    Playing::OwnEverything();
    EXPECT_THAT(spellsIn(contents()), testing::IsEmpty());
    EXPECT_THAT(contents(), testing::HasSubstr(" Keys,"));

    Playing::FinishDungeons();
    const RewardAmounts rewards = Service<IVardunRewardService>().GetRewards(Chest("DaysPay"), 12);
    EXPECT_THAT(Words(rewards), testing::Not(testing::HasSubstr(" Keys,")));
    // This comes to 3300. More gold than the chest can hold by itself must have come from the
    // spells and keys it replaced.
    const int ownGold = 250 * 11 * 12 / 10; // at most
    EXPECT_GT(rewards.front()->Amount, ownGold) << "spells and keys are worth something";

    // Also what others have drawn or sold.
    const int gold = Gold().Value();
    const SpellCard& spell = *Service<IVardunSpellCardService>().GetAllCards().front();
    // No reward service is called here. The message alone must turn the spell cards, of no more
    // use to this player, into gold.
    Orlamet::Messages::Publish(
        ChannelId::REWARDS_ACQUIRED,
        RewardsAcquiredArgs::Create({CardRewardAmount::CreateCardRewardAmount(&spell, 4)}, RewardSource::Shop, 0, ""));
    EXPECT_GT(Gold().Value(), gold);
}

TEST_F(RewardRollTest, ABattleMergesCurrenciesButNotChests)
{
    const CurrencyRewardSetup own(GameCurrencyRewards{{{Content::Load<GameCurrency>("Settings/Currencies/Gold"), 5}}});
    CardRewardSetup cards;
    cards.CardRewards = {{Archer(), 2}};
    RewardsSetupCollection all;
    all.AddRewards(ChestRewardsSetup(&Chest("Iron")));
    all.AddRewards(own);
    all.AddRewards(cards);
    all.AddRewards(ChestRewardsSetup());
    all.AddRewards(ChestRewardsSetup(&Chest("Iron"), 4));
    all.AddRewards(own);

    Listener listener;
    all.FillRewardsTarget(listener);
    // The chest without a rank is reported at -1. The second currencies join the first, so they
    // are heard once, with two entries, in the place of the first. The setup without a chest
    // causes no call, and the cards are not heard because the listener takes only currencies and
    // chests.
    EXPECT_EQ(listener.Heard, "chest 12 at -1, 2 currencies, chest 12 at 4, ");
    // The merging must work on a copy, or the setup that was added would have grown to two
    // entries.
    EXPECT_EQ(own.Rewards.size(), 1u);
}

TEST_F(RewardRollTest, BattlesBringExperienceTrophiesAndTheChestsOfTheCycle)
{
    Begin();
    auto& progress = Service<IBattleProgressService>();
    EXPECT_EQ(Catalogue().GetBattleChest(progress).Id(), 20);
    Playing::ReachArena(2);
    std::string cycle;
    // Each call moves the cycle on by one chest, and only the first letter of its type is kept.
    // The last two letters repeat the first two, as the round begins again.
    for (int i = 0; i < 18; i++)
        cycle += Catalogue().GetBattleChest(progress).Chest->Type->Name().front();
    EXPECT_EQ(cycle, "WWIWGIWIWIGWIWIAWW");

    PlayerResult own;
    PlayerResult foe;
    foe.PlayerArmyScore = 200.0f;
    foe.UnitState.resize(2);
    foe.UnitState[0].StartingCount = 100;
    foe.UnitState[1].StartingCount = 300;
    const auto rewards = [&](int fallen, bool isWon, int trophies = 100) {
        foe.UnitState[1].Count = fallen;
        own.Win = isWon;
        const BattleRewardConfig& config = *Service<IVardunConfiguration>().BattleRewardsConfig();
        return Words(CurrencyRewardAmount::Of(config.GetRewards(own, foe, progress, trophies)));
    };
    // Experience is the foe's score times the share of his army that fell: 200 * 299 / 400 is
    // 149.5, cut to 149. One fallen gives 0.5, which still counts as 1, and only none at all gives
    // 0.
    EXPECT_EQ(rewards(299, true), "149 HeroExperience, 30 Score, ");
    EXPECT_EQ(rewards(1, false), "1 HeroExperience, -20 Score, ");
    EXPECT_EQ(rewards(0, false), "0 HeroExperience, -20 Score, ");
    EXPECT_EQ(rewards(0, false, 3), "0 HeroExperience, -3 Score, ") << "nobody loses what he does not have";

    const RewardAmounts more{std::make_shared<CurrencyRewardAmount>(&Gold(), 2),
                             CardRewardAmount::CreateCardRewardAmount(Archer(), 1),
                             std::make_shared<CurrencyRewardAmount>(&Gems(), 7)};
    // The extra gold is part of the 50 and not an entry of its own. The order is set by the
    // service: gems come first here although they were passed last.
    EXPECT_EQ(Words(Service<IVardunRewardService>().GetRewards(Chest("Purse"), 2, more)),
              "7 Gems, 50 Gold, 1 Dawn Archer, ");
}

TEST_F(RewardRollTest, AWorthBecomesTheSameRewardFromTheSameSeed)
{
    Begin();
    const auto& factory = Service<ISerializedRewardFactory>();
    struct Refuser final : ISerializedRewardFilter
    {
        bool IsValid(const IRewardAmount&) const override { return false; }
    } refuser;
    // Counts how many random numbers Create used up: the number that follows it is sought in a
    // fresh sequence from the same seed. The count matters because one draw more or less would
    // change whatever is drawn later from that sequence. The limit of 99 ends the search if the
    // number is not found.
    const auto drawsOf = [&](const SerializedReward& reward, const ISerializedRewardFilter* filter) {
        Orlamet::SeedRandom used(7);
        factory.Create(reward, used, 4, filter, "Test");
        const int next = used.Next();
        Orlamet::SeedRandom fresh(7);
        int draws = 0;
        while (draws < 99 && fresh.Next() != next)
            draws++;
        return draws;
    };
    const SerializedReward gold{.Currency = &Gold(), .Value = 0.1f};
    const SerializedReward unit{.CardType = CardRewardType::Unit, .Rarity = Rarity("Epic"), .Value = 0.5f};
    EXPECT_EQ(drawsOf(gold, nullptr), 1);
    EXPECT_EQ(drawsOf(unit, nullptr), 1);
    // A filter that refuses everything must not keep the factory drawing for ever; it stops after
    // sixteen draws.
    EXPECT_EQ(drawsOf(unit, &refuser), 16);

    Orlamet::SeedRandom random(1);
    const SerializedReward materials{.CurrencyType = Content::Load<CurrencyType>("Settings/Currencies/Materials"),
                                     .Value = 0.001f};
    // Both draw from the same sequence, so their order matters. Within braces the calls run from
    // left to right, and the gold draws first.
    EXPECT_EQ(Words({factory.Create(gold, random, 4, nullptr, ""), factory.Create(unit, random, 4, nullptr, "")}),
              "200 Gold, 5 Crown Griffin, ");
    // So small a worth still gives one piece and not none.
    EXPECT_THAT(Words({factory.Create(materials, random, 1, nullptr, "")}),
                testing::MatchesRegex("1 (Wood|Ore|Crystal), "));
    EXPECT_THAT([&] { factory.Create({}, random, 1, nullptr, "Week 3"); },
                testing::ThrowsMessage<std::exception>(testing::EndsWith(" from Week 3")));
}

TEST_F(RewardRollTest, AClaimGivesOnceAndOneThatFailsStopsNoOther)
{
    Begin();
    const int errors = Game.Errors();
    const auto* bat = Content::Load<UnitCard>("Settings/UnitCards/Dungeon/GloomBat");
    // Those that cannot be given stand between those that can, so a claim that stopped at the
    // first failure would miss the later archers, the gold and the bat. The upgrade of the Gloom
    // Bat is expected as a Midnight Bat, and the negative gems must leave the gems as they were.
    const RewardAmounts rewards{CardRewardAmount::CreateCardRewardAmount(Archer(), 4),
                                std::make_shared<CurrencyRewardAmount>(nullptr, 5),
                                CardRewardAmount::CreateCardRewardAmount(Archer(), 2),
                                std::make_shared<CurrencyRewardAmount>(&Gems(), -9),
                                std::make_shared<CurrencyRewardAmount>(&Gold(), std::numeric_limits<int>::max()),
                                std::make_shared<UpgradeCardRewardAmount>(bat)};
    Belongings expected = Owned();
    expected["Dawn Archer"] = 6;
    expected["Midnight Bat"] = 1;
    // The gold must end at the largest int, and the second claim must not make it overflow.
    expected["Gold"] = std::numeric_limits<int>::max();

    Service<IRewardAmountServiceFactory>().ClaimAll(rewards);
    Service<IRewardAmountServiceFactory>().ClaimAll(rewards);
    EXPECT_EQ(Owned(), expected);
    EXPECT_TRUE(rewards[0]->IsNew && !rewards[2]->IsNew);
    // The list is claimed twice, but only one error may come of it in all, so the second round
    // does not report again.
    EXPECT_EQ(Game.Errors() - errors, 1);
}
