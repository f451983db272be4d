/*
 * Answers questions about the calendar with the clock of DateCondition, and builds such conditions
 * from their definitions. A condition made by GetCondition needs SetContexts before IsTrue,
 * because Now asks the service found there.
 */
#include "Game/Core/Conditions/DateConditions.h"

#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Dates/Countdowns.h"

namespace Vardun
{

ENGINE_TYPE(DayOfTheWeekConditionDefinition);
ENGINE_TYPE(SpecificDayConditionDefinition);
ENGINE_TYPE(WeekOfYearModuloConditionDefinition);

bool IsSpecificDate::IsTrue()
{
    const int year = Now().Year();
    // A window begun last December may still be open in January: 30 December with a tolerance of 5
    // holds until 4 January, through the year before.
    return IsInWindowOf(year) || (m_MayCrossNewYear && IsInWindowOf(year - 1));
}

/// The window that begins in this year. Both its ends keep their month and day, whichever year is a leap year.
bool IsSpecificDate::IsInWindowOf(int year) const
{
    const Engine::DateTime lastDay = m_Date.AddDays(m_Tolerance);
    if (!m_MayCrossNewYear && lastDay.Year() != m_Date.Year())
        return false;
    if (m_AlsoCheckYear && year != m_Date.Year())
        return false;
    const int years = year - m_Date.Year();
    const Engine::DateTime today = Now().Date();
    return m_Date.AddYears(years) <= today && today <= lastDay.AddYears(years);
}

bool WeekOfYearModuloCondition::IsTrue()
{
    const int week = Orlamet::GetIso8601WeekOfYear(Now());
    // With a Divider of 2 and a Modulo of 1, week 27 holds; the test for 0 avoids a division by
    // zero.
    return (Divider == 0 ? week : week % Divider) == Modulo;
}

void MinimalSessionTimeCondition::SetContexts(Orlamet::ILocator& locator)
{
    // Has to come before Now, which reads the service that this call finds.
    DateCondition::SetContexts(locator);
    m_SessionStart = Now();
}

std::shared_ptr<Orlamet::Condition> DayOfTheWeekConditionDefinition::GetCondition() const
{
    return std::make_shared<DayOfTheWeekCondition>(Day);
}

std::shared_ptr<Orlamet::Condition> SpecificDayConditionDefinition::GetCondition() const
{
    return std::make_shared<IsSpecificDate>(Date, AlsoCheckYear, Tolerance, true);
}

std::shared_ptr<Orlamet::Condition> WeekOfYearModuloConditionDefinition::GetCondition() const
{
    return std::make_shared<WeekOfYearModuloCondition>(Modulo, Divider);
}

}
