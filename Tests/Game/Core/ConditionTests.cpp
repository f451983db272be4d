/*
 * Asks conditions about days and minutes that the test sets itself, and about the screen on top.
 * The fixture acts as the time service and registers itself with a locator, from which the
 * conditions get their time, so changing Today is enough to move the clock. The dates are picked
 * around leap years, the turn of the year and the edges of calendar weeks.
 */
#include <gtest/gtest.h>

#include "Game/Core/Conditions/ConditionTopScreenView.h"
#include "Game/Core/Conditions/DateConditions.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Packages/Services/DependencyLocator.h"

using namespace Vardun;
using Engine::DateTime;

namespace
{

class GameConditionTest : public testing::Test, public Orlamet::ITimeService
{
protected:
    GameConditionTest() { Services.Register(static_cast<Orlamet::ITimeService*>(this)); }

    DateTime Now() const override { return Today; }
    DateTime UtcNow() const override { return Today; }
    float Time() const override { return 0.0f; }

    // The contexts are set while Today still has its earlier value, and only then does the clock
    // move. The session test relies on this order, as its condition has to learn when the session
    // began.
    bool HoldsOn(Orlamet::Condition& condition, DateTime day)
    {
        condition.SetContexts(Services);
        Today = day;
        return condition.IsTrue();
    }

    DateTime Today{2025, 1, 1};
    Orlamet::DependencyLocator Services{false};
};

}

TEST_F(GameConditionTest, ADateKeepsItsDaysInLeapYears)
{
    for (const int written : {2023, 2024})
        for (const int year : {2023, 2024})
        {
            // March 20 is day 79 of 2023 but day 80 of 2024, so comparing days of the year would
            // shift the window by one. With a tolerance of 3 it runs from the 20th to the end of
            // the 23rd.
            IsSpecificDate spring({written, 3, 20}, false, 3);
            for (int day = 19; day <= 24; day++)
                EXPECT_EQ(HoldsOn(spring, {year, 3, day, 18}), day >= 20 && day <= 23) << year << "-03-" << day;
            // With true the year counts as well.
            IsSpecificDate once({written, 3, 20}, true, 3);
            EXPECT_EQ(HoldsOn(once, {year, 3, 21}), year == written);
        }
}

TEST_F(GameConditionTest, OnlyADesignersWindowLiesOverNewYear)
{
    SpecificDayConditionDefinition definition;
    definition.Date = DateTime(2023, 12, 30);
    definition.Tolerance = 5;
    IsSpecificDate plain(definition.Date, false, definition.Tolerance);
    // Five days after December 30 is January 4 of the next year. The plain condition has the same
    // date and tolerance but fails on each of these days, even on the 30th itself.
    const std::pair<DateTime, bool> days[] = {
        {{2026, 12, 29}, false}, {{2026, 12, 30}, true}, {{2027, 1, 4}, true}, {{2027, 1, 5}, false}};
    for (const auto& [day, isInside] : days)
    {
        EXPECT_EQ(HoldsOn(*definition.GetCondition(), day), isInside) << day.Text();
        EXPECT_FALSE(HoldsOn(plain, day)) << day.Text();
    }
}

TEST_F(GameConditionTest, EachHourOfASessionBeginsQuietly)
{
    const DateTime start = Today;
    // The first two minutes of each hour do not count: minute 61 is only one minute into the
    // second hour.
    for (const auto& [minute, holds] : {std::pair(1, false), {2, true}, {59, true}, {61, false}, {62, true}})
    {
        Today = start;
        MinimalSessionTimeCondition twoMinutes(2);
        EXPECT_EQ(HoldsOn(twoMinutes, start.AddMinutes(minute)), holds) << minute;
    }
}

TEST_F(GameConditionTest, CollectionsJoinAndNest)
{
    DayOfTheWeekConditionDefinition monday;
    monday.Day = Engine::DayOfWeek::Monday;
    WeekOfYearModuloConditionDefinition evenWeek;
    evenWeek.Divider = 2;
    CompositeConditionDefinition oddMonday;
    // The false asks for the opposite, so this holds on a Monday in an odd week.
    oddMonday.Conditions.Conditions = {{&monday}, {&evenWeek, false}};
    WeekOfYearModuloConditionDefinition week53;
    week53.Modulo = 53;

    ConditionCollection either;
    either.ConditionType = ConditionType::Or;
    EXPECT_TRUE(either.IsTrue()) << "it asks nothing";
    either.Conditions = {{&oddMonday}, {&week53}};
    either.SetContexts(Services);
    // December 30, 2024 is a Monday in week 1 and passes as odd. The next day is a Tuesday, and
    // January 6 lies in week 2. January 1, 2021 is a Friday but still belongs to week 53, so the
    // other branch holds.
    const std::pair<DateTime, bool> days[] = {
        {{2024, 12, 30}, true}, {{2024, 12, 31}, false}, {{2025, 1, 6}, false}, {{2021, 1, 1}, true}};
    for (const auto& [day, holds] : days)
    {
        Today = day;
        EXPECT_EQ(either.IsTrue(), holds) << day.Text();
    }
}

TEST_F(GameConditionTest, WithoutScreensNoneIsOnTop)
{
    ScreenHolderLocator screens;
    Services.Register(&screens);
    // A locator without any screen must answer both questions, the first with no and the second
    // with yes.
    EXPECT_FALSE(HoldsOn(*ConditionTopScreenView::Is<GenericVardunPopup>(), Today));
    EXPECT_TRUE(HoldsOn(*ConditionTopScreenView::IsNot<GenericVardunPopup>(), Today));
}
