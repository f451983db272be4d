/*
 * Plays the game with the reference player for weeks or a year and prints how fast he gets on,
 * beside the range wanted. Play runs one seed and returns a Diary, where the index is the day and
 * 0 the first sitting. A Figure turns one diary into one number, and Median joins those of all
 * seeds for the table of PrintCourse and the lines of PrintTarget. Days are read without a bounds
 * check, so a run must reach the last day its figures ask for.
 */
#include <cstdio>

#include <benchmark/benchmark.h>

#include "Engine/Text/Format.h"
#include "Tests/Game/Players/ReferencePlayer.h"

using namespace Vardun;

namespace
{

/// The first sitting, then day 1, 2, ...
struct Diary : std::vector<PlayedDay>
{
    PlayedStory Story;
};
using Figure = std::function<double(const Diary&)>;

constexpr int LastDay = 56;
// Six whole weeks after the first sitting. The eager player's run ends here, so figures that read
// up to LastDay don't fit his diary.
constexpr int LastDayOfGrowth = 42;
constexpr int Year = 365;

/// A first look at a changed number needs only one: VARDUN_SEEDS=1 ./bench Pace/
int Seeds()
{
    // Unset gives five seeds. Text that is no number becomes 0 in atoi and is raised to 1, as
    // Median needs at least one diary.
    const char* seeds = std::getenv("VARDUN_SEEDS");
    return seeds ? std::max(std::atoi(seeds), 1) : 5;
}

// Of five values it takes the third, index 5 / 2 = 2; of an even number, the upper of the two in
// the middle, so with two seeds the larger.
double Median(const std::vector<Diary>& diaries, const Figure& figure)
{
    std::vector<double> values;
    std::ranges::transform(diaries, std::back_inserter(values), figure);
    std::ranges::sort(values);
    return values[values.size() / 2];
}

// Both ends count: 1 to 7 is a week. The sum is a double, so that shares and averages aren't
// divided as integers.
double Sum(const Diary& diary, int first, int last, int PlayedDay::* count)
{
    double sum = 0.0;
    for (int day = first; day <= last; day++)
        sum += diary[day].*count;
    return sum;
}

// A share of the sums and no mean of daily shares, so a day with many battles weighs more. The
// whole is at least 1, which makes a span without battles 0 % instead of a division by zero.
double Percent(const Diary& diary, int first, int last, int PlayedDay::* part, int PlayedDay::* whole)
{
    return 100.0 * Sum(diary, first, last, part) / std::max(Sum(diary, first, last, whole), 1.0);
}

/// One more than the last day when it never was so.
Figure FirstDay(std::function<bool(const PlayedDay&)> isSo)
{
    return [=](const Diary& diary) { return static_cast<double>(std::ranges::find_if(diary, isSo) - diary.begin()); };
}

// Looks at days 0 to 42, both included, and starts from 0, so a figure below zero never shows.
Figure Most(std::function<double(const Diary&, int day)> of)
{
    return [=](const Diary& diary) {
        double most = 0.0;
        for (int day = 0; day <= LastDayOfGrowth; day++)
            most = std::max(most, of(diary, day));
        return most;
    };
}

// Most columns show how he stands on the day, but gold a day and both shares of wins cover the
// span since the row before. After a row for day 7, the row for day 10 covers days 8 to 10 and
// divides the gold by 3. The days must therefore be given in rising order.
void PrintCourse(const std::vector<Diary>& diaries, std::initializer_list<int> days)
{
    std::puts("day  arena  trophies  army power  unit tier  as commons  best spell  hero level  map rank  dungeons"
              "  gold a day  gold in hand  wins  elsewhere");
    int first = 0;
    for (const int day : days)
    {
        const auto at = [&](auto member) {
            return Median(diaries, [&](const Diary& diary) { return diary[day].*member; });
        };
        const auto share = [&](auto part, auto whole) {
            return Median(diaries, [&](const Diary& diary) { return Percent(diary, first, day, part, whole); });
        };
        const double gold =
            Median(diaries, [&](const Diary& diary) { return Sum(diary, first, day, &PlayedDay::GoldEarned); });
        std::printf("%3d %6.0f %9.0f %11.0f %10.1f %11.0f %11.0f %11.0f %9.0f %9.0f %11.0f %13.0f %3.0f %% %8.0f %%\n",
                    day, at(&PlayedDay::Arena), at(&PlayedDay::Trophies), at(&PlayedDay::ArmyPower),
                    at(&PlayedDay::UnitTier), at(&PlayedDay::StackAsCommons), at(&PlayedDay::BestSpell),
                    at(&PlayedDay::HeroLevel), at(&PlayedDay::MapRank), at(&PlayedDay::DungeonsFinished),
                    gold / (day - first + 1), at(&PlayedDay::GoldInHand),
                    share(&PlayedDay::ArenaWins, &PlayedDay::ArenaBattles),
                    share(&PlayedDay::OtherWins, &PlayedDay::OtherBattles));
        first = day + 1;
    }
}

// Both bounds still meet the target. The full value is compared but one decimal is printed, so
// 70.04 against a most of 70 shows as 70.0 and MISSED.
void PrintTarget(const std::vector<Diary>& diaries, const std::string& what, double least, double most,
                 const Figure& figure)
{
    const double value = Median(diaries, figure);
    std::printf("%-58s %6.1f   (%g to %g)%s\n", what.c_str(), value, least, most,
                value < least || value > most ? "   MISSED" : "");
}

// 42 / 7 gives six weeks: the first is days 1 to 7, the last 36 to 42. The first sitting belongs
// to none.
void PrintWeeklyWins(const std::vector<Diary>& diaries, double least, double most)
{
    for (int week = 0; week < LastDayOfGrowth / 7; week++)
        PrintTarget(diaries, Engine::Format("arena battles won in week {0}, %", week + 1), least, most,
                    [&](const Diary& diary) {
                        return Percent(diary, week * 7 + 1, week * 7 + 7, &PlayedDay::ArenaWins,
                                       &PlayedDay::ArenaBattles);
                    });
}

std::vector<int> SortedRounds(const Diary& diary)
{
    std::vector<int> rounds;
    for (const PlayedDay& day : diary)
        rounds.insert(rounds.end(), day.Rounds.begin(), day.Rounds.end());
    std::ranges::sort(rounds);
    return rounds;
}

void PrintTargets(const std::vector<Diary>& diaries)
{
    const auto print = std::bind_front(PrintTarget, diaries);
    print("minutes to the first battle", 0, 2, [](const Diary& diary) { return diary.Story.FirstBattle; });
    print("fights of the story that are lost", 0, 0, [](const Diary& diary) { return diary.Story.FightsLost; });
    print("minutes until the castle is repaired", 0, 10, [](const Diary& diary) { return diary.Story.CastleRepaired; });
    print("minutes to the first portal", 15, 25, [](const Diary& diary) { return diary.Story.PortalReached; });
    // Arena 2 must come in the first sitting, day 0. An arena never reached gives 57 when the
    // diary ends on day 56, which is above each of these ranges and so a miss.
    for (const auto& [arena, least, most] : {std::tuple(2, 0, 0), {3, 2, 3}, {6, 8, 12}, {12, 32, 45}})
        print(Engine::Format("day of arena {0}", arena), least, most,
              FirstDay([arena = arena](const PlayedDay& day) { return day.Arena >= arena; }));
    print("day on which the campaign is finished", 35, 50, FirstDay(&PlayedDay::IsCampaignFinished));
    PrintWeeklyWins(diaries, 55, 70);
    print("fights won from the second map on, %", 80, 92,
          [](const Diary& diary) { return Percent(diary, 0, LastDay, &PlayedDay::MapWins, &PlayedDay::MapBattles); });
    print("of them, those that cost half a stack or more, %", 50, 100, [](const Diary& diary) {
        return Percent(diary, 0, LastDay, &PlayedDay::CostlyMapBattles, &PlayedDay::MapBattles);
    });
    // Tenths pick a place in the sorted rounds: of 200 battles, 5 gives index 100 and 9 gives
    // index 180. They must stay below 10 to keep within the list.
    for (const auto& [what, tenths, most] :
         {std::tuple("rounds of a middling battle", 5, 6), {"rounds that nine of ten battles keep within", 9, 8}})
        print(what, 3, most, [tenths = tenths](const Diary& diary) {
            const std::vector<int> rounds = SortedRounds(diary);
            return rounds[rounds.size() * tenths / 10];
        });
    print("gold for healing in the first three days", 0, 0,
          [](const Diary& diary) { return Sum(diary, 0, 3, &PlayedDay::GoldForHealing); });
    // Before day 7 there is no full week after the first sitting, so those days count as 0. Day 7
    // looks at days 1 to 7.
    print("healing's greatest share of a week's gold, %", 0, 25, Most([](const Diary& diary, int day) {
              return day < 7 ? 0.0 : Percent(diary, day - 6, day, &PlayedDay::GoldForHealing, &PlayedDay::GoldEarned);
          }));
    print("days without an upgrade", 0, 2, [](const Diary& diary) {
        return std::ranges::count(diary | std::views::take(LastDayOfGrowth + 1), 0, &PlayedDay::Upgrades);
    });
    print("sittings without a chest", 0, 0,
          [](const Diary& diary) { return Sum(diary, 0, LastDay, &PlayedDay::SittingsWithoutChest); });
    print("longest wait for a whole army at a sitting, minutes", 0, 2,
          Most([](const Diary& diary, int day) { return diary[day].LongestWaitForArmy; }));
    print("longest healing without gold, minutes", 0, 35,
          Most([](const Diary& diary, int day) { return diary[day].LongestHealing; }));
    // Gold in hand over the mean daily income of the last seven days: 6000 in hand after a week
    // that earned 14000 is 3 days.
    print("most gold in hand, in days of income", 0, 4, Most([](const Diary& diary, int day) {
              return day < 7 ? 0.0 : diary[day].GoldInHand * 7.0 / Sum(diary, day - 6, day, &PlayedDay::GoldEarned);
          }));
}

Diary Play(benchmark::State& state, int seed, int days, int battlesASitting)
{
    Driver game;
    ReferencePlayer player(game, seed, battlesASitting);
    player.PlayFirstSitting();
    for (int day = 1; day <= days; day++)
        player.PlayDay();
    state.counters["errors"] += game.Errors();
    return {player.Diary(), player.Story()};
}

/// How fast the reference player comes by the game, in the median of five seeds, beside what he should.
void Pace(benchmark::State& state)
{
    std::vector<Diary> diaries;
    for (auto _ : state)
        for (int seed = 1; seed <= Seeds(); seed++)
            diaries.push_back(Play(state, seed, LastDay, 4));
    PrintCourse(diaries, {0, 1, 2, 3, 5, 7, 10, 14, 21, 28, 35, 42, LastDay});
    PrintTargets(diaries);
}
BENCHMARK(Pace)->Iterations(1)->Unit(benchmark::kSecond);

/// Who fights three times as often outruns his army, and should still win often enough.
void PaceOfTheEager(benchmark::State& state)
{
    for (auto _ : state)
        PrintWeeklyWins({Play(state, 1, LastDayOfGrowth, 12)}, 45, 70);
}
BENCHMARK(PaceOfTheEager)->Iterations(1)->Unit(benchmark::kSecond);

/// A year later nothing may have come to a stand. Its last four weeks are looked at.
void PaceOfAYear(benchmark::State& state)
{
    // 338 to 365 are 28 days. It is static so that the lambdas can use it without a capture, even
    // where it is passed by reference.
    static constexpr int First = Year - 27;
    std::vector<Diary> diaries;
    for (auto _ : state)
        diaries.push_back(Play(state, 1, Year, 4));
    PrintCourse(diaries, {LastDay, 90, 180, 270, Year});
    const auto print = std::bind_front(PrintTarget, diaries);
    print("arena battles won, %", 55, 70, [](const Diary& diary) {
        return Percent(diary, First, Year, &PlayedDay::ArenaWins, &PlayedDay::ArenaBattles);
    });
    print("longest healing without gold, minutes", 0, 35, [](const Diary& diary) {
        return std::ranges::max(diary | std::views::drop(First), {}, &PlayedDay::LongestHealing).LongestHealing;
    });
    print("healing's share of the gold, %", 0, 25, [](const Diary& diary) {
        return Percent(diary, First, Year, &PlayedDay::GoldForHealing, &PlayedDay::GoldEarned);
    });
    // 7 to 14 upgrades in the 28 days meet the target. With none the divisor is 0.1, which gives
    // 280 and a miss instead of a division by zero.
    print("days for an upgrade", 2, 4, [](const Diary& diary) {
        return (Year - First + 1) / std::max(Sum(diary, First, Year, &PlayedDay::Upgrades), 0.1);
    });
    print("power that four weeks of chests have added, %", 5, 100,
          [](const Diary& diary) { return 100.0 * (diary[Year].ArmyPower / diary[First - 1].ArmyPower - 1.0); });
}
BENCHMARK(PaceOfAYear)->Iterations(1)->Unit(benchmark::kSecond);

}
