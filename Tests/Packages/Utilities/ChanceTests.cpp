/*
 * Checks the helpers that draw, shuffle, select and search in lists. Chance is made repeatable in
 * three ways: a scripted source returns fixed numbers, a seeded source repeats its sequence, and
 * the engine's shared source is replaced by one with a known seed before the helpers that take no
 * source. A test that relies on the shared source has to seed it first, because it is left changed
 * by whatever ran before. The search and rank tests need no chance at all.
 */
#include "Packages/Utilities/Collections/Ranks.h"
#include "Packages/Utilities/Collections/Searches.h"
#include "Packages/Utilities/Collections/Shuffles.h"
#include "Packages/Utilities/Random/EngineRandom.h"
#include "Packages/Utilities/Random/ProbabilityItemSelector.h"
#include "Packages/Utilities/Random/SeedRandom.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Orlamet;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace
{

/// Gives the numbers it was told to.
class Script final : public EngineRandom
{
public:
    explicit Script(std::vector<int> numbers) : m_Numbers(std::move(numbers)) {}
    // Adds the next scripted number to the lower bound and ignores the upper one, so a script has
    // to hold numbers that fit the list. Drawing more often than scripted throws std::out_of_range
    // from at(), which fails the test.
    int Range(int from, int to) override { return from + m_Numbers.at(m_Drawn++); }

private:
    std::vector<int> m_Numbers;
    std::size_t m_Drawn = 0;
};

// The repeated "a" shows whether a helper works by position or by value.
const std::vector<std::string> Letters{"a", "b", "a"};

}

TEST(ChanceTest, PicksFromLists)
{
    std::vector<std::string> list = Letters;
    Script random({2, 1, 1, 0, 2});
    // The 2 draws the last "a", yet the one at position 0 is removed, because the entry is taken
    // out by value.
    EXPECT_EQ(PickRandom(list, &random), "a");
    EXPECT_THAT(list, ElementsAre("b", "a")) << "of equal ones the first goes";
    // The result has "a" twice since it stands at two positions, while the second 1 in the script
    // does not bring a second "b".
    EXPECT_THAT(SelectRandom(Letters, 3, &random), ElementsAre("b", "a", "a")) << "each position once";

    SeedRandom seeded(7);
    // Asking for five of two gives both and empties the list.
    EXPECT_THAT(PickRandom(list, 5, &seeded), UnorderedElementsAre("a", "b"));
    EXPECT_TRUE(list.empty());
    // With an empty script a single draw would throw, so this source proves that none is made.
    Script none({});
    EXPECT_EQ(SelectRandom(list, &none), "") << "nothing is drawn for an empty list";
    EXPECT_EQ(SelectRandom(std::vector<int*>()), nullptr);
    EXPECT_TRUE(SelectRandom(list, 2, &none).empty());
    EXPECT_EQ(RandomFromListRepeat(Letters, 7).size(), 7u);
    // The list starts again after its end: position 3 is position 0 once more.
    EXPECT_THAT(ListRepeat(Letters, 4), ElementsAre("a", "b", "a", "a"));
}

TEST(ChanceTest, ShufflesWhatItShould)
{
    Engine::Random::Shared() = Engine::RandomSource(5);
    const std::vector<int> sorted{0, 1, 2, 3, 4, 5, 6, 7, 8, 9};
    std::vector<int> part = sorted;
    // The first three entries have to stay in place, and the 100 may exceed the ten entries of the
    // list.
    Shuffle(part, 3, 100);
    // A shuffle may by chance give back the same order, so this check holds only thanks to the
    // fixed seed.
    EXPECT_NE(part, sorted);
    EXPECT_TRUE(std::ranges::is_permutation(part, sorted));
    EXPECT_TRUE(std::equal(part.begin(), part.begin() + 3, sorted.begin()));

    std::vector<int> numbers{3, 1, 2, 1, 3};
    SortAndRandomizeEqual(numbers);
    EXPECT_THAT(numbers, ElementsAre(1, 1, 2, 3, 3));

    // Longer than a byte can count.
    std::vector<int> many(1000);
    std::ranges::generate(many, [i = 0]() mutable { return i++; });
    const std::vector<int> before = many;
    ShuffleQuality(many);
    EXPECT_NE(many, before);
    EXPECT_TRUE(std::ranges::is_permutation(many, before));
}

TEST(ChanceTest, RepeatsByItsSeed)
{
    // A negative seed is allowed. The two generators with the same seed must be asked for the same
    // things in the same order to stay in step, so the loop calls them in pairs.
    SeedRandom one(-3), same(-3), other;
    for (int i = 0; i < 100; i++)
    {
        EXPECT_EQ(one.Next(), same.Next());
        EXPECT_EQ(one.Value(), same.Value());
        EXPECT_GE(other.Next(), 0);
    }
    // A range without any width gives its lower bound.
    EXPECT_EQ(one.Range(5, 5), 5);
}

TEST(ChanceTest, SelectsByProbability)
{
    // Each item's value is its position in the list, so the result can be used directly as an
    // index into the counts.
    const auto select = [](std::vector<double> probabilities) {
        std::vector<ProbabilityItem<int>> items;
        for (const double probability : probabilities)
            items.push_back({static_cast<int>(items.size()), probability});
        return ProbabilityItemSelector::Select(items).Value;
    };
    Engine::Random::Shared() = Engine::RandomSource(1);
    int counts[3] = {};
    for (int i = 0; i < 3000; i++)
        counts[select({0.6, 0.0, 0.4})]++;
    // 3000 * 0.6 is 1800. The standard deviation is about 27, so a margin of 150 leaves room for
    // another seed.
    EXPECT_NEAR(counts[0], 1800, 150);
    EXPECT_EQ(counts[1], 0);

    // A sum of 0.994 is accepted as rounding, while 0.98, 1.016 and an empty list are refused.
    EXPECT_NO_THROW(select({0.5, 0.494}));
    for (const auto& wrong : {std::vector{0.98}, std::vector{0.5, 0.516}, std::vector<double>{}})
        EXPECT_THROW(select(wrong), std::invalid_argument);
}

TEST(RanksTest, FindsTheEntryOfARank)
{
    struct Entry final : IRanked
    {
        explicit Entry(int rank) : Rank(rank) {}
        int GetRank() const override { return Rank; }
        int Rank;
    };
    const std::vector<Entry> table{Entry(1), Entry(5), Entry(10)};
    // The entry with the highest rank that does not exceed the wanted one is found: 9 lies between
    // 5 and 10 and gives 5. A rank below the first entry still gives the first, as 0 does here.
    for (const auto& [rank, found] : {std::pair(0, 1), {1, 1}, {4, 1}, {5, 5}, {9, 5}, {10, 10}, {99, 10}})
        EXPECT_EQ(GetForRank(table, rank, "").Rank, found) << rank;
    // Lists of pointers work as well and give back the pointer.
    EXPECT_EQ(GetForRank(std::vector{&table[0], &table[1]}, 7, "")->Rank, 5);
    try
    {
        // The last argument only ends up at the end of the error message. FAIL() is reached if
        // nothing is thrown.
        GetForRank(std::vector<Entry>(), 1, "GetCount");
        FAIL();
    }
    catch (const std::invalid_argument& error)
    {
        EXPECT_STREQ(error.what(), "Trying to get rewards for rank where rewards are empty GetCount");
    }
}

TEST(SearchesTest, KeepsTheFirstOfEachKey)
{
    const std::vector<std::string> list{"a1", "b1", "a2"};
    // The key is the first letter, so "a2" is dropped in favour of "a1" and the order is kept.
    EXPECT_THAT(DistinctBy(list, [](const std::string& text) { return text[0]; }), ElementsAre("a1", "b1"));
    EXPECT_EQ(IndexOf(list, [](const std::string& text) { return text.ends_with('2'); }), 2);
    EXPECT_EQ(IndexOf(list, [](const std::string& text) { return text.empty(); }), -1);
    EXPECT_TRUE(Contains(list, "b1"));
}
