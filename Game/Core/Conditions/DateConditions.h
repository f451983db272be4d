#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Core/Conditions/ServiceCondition.h"
#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Timers/ITimeService.h"

namespace Engine
{
BOOST_DESCRIBE_ENUM(DayOfWeek, Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday)
}

namespace Vardun
{

/// Asks the game's clock, never the device's.
class DateCondition : public ServiceCondition<Orlamet::ITimeService>
{
protected:
    Engine::DateTime Now() const { return Service().Now(); }
};

class DayOfTheWeekCondition final : public DateCondition
{
public:
    explicit DayOfTheWeekCondition(Engine::DayOfWeek day) : m_Day(day) {}

    bool IsTrue() override { return Now().DayOfWeek() == m_Day; }

private:
    Engine::DayOfWeek m_Day;
};

/// From a day of the calendar on, and `tolerance` days more: in every year, or only in the date's own. A window that
/// reaches into the next year never holds, unless it is allowed to.
class IsSpecificDate final : public DateCondition
{
public:
    IsSpecificDate(Engine::DateTime date, bool alsoCheckYear, int tolerance, bool mayCrossNewYear = false)
        : m_Date(date.Date()), m_AlsoCheckYear(alsoCheckYear), m_Tolerance(tolerance),
          m_MayCrossNewYear(mayCrossNewYear)
    {
    }

    bool IsTrue() override;

private:
    bool IsInWindowOf(int year) const;

    Engine::DateTime m_Date;
    bool m_AlsoCheckYear;
    int m_Tolerance;
    bool m_MayCrossNewYear;
};

class IsChristmasWeek final : public DateCondition
{
public:
    bool IsTrue() override { return Now().Month() == 12 && Now().Day() >= 24; }
};

class IsNewYearWeek final : public DateCondition
{
public:
    bool IsTrue() override { return Now().Month() == 1 && Now().Day() <= 7; }
};

/// The number of the week by ISO 8601 leaves this remainder; with a divider of 0, it is this number.
class WeekOfYearModuloCondition final : public DateCondition
{
public:
    WeekOfYearModuloCondition(int modulo, int divider) : Modulo(modulo), Divider(divider) {}

    bool IsTrue() override;

    const int Modulo;
    const int Divider;
};

/// So many minutes of the session's present hour have passed: each hour begins with a quiet time.
class MinimalSessionTimeCondition final : public DateCondition
{
public:
    explicit MinimalSessionTimeCondition(int minutes) : m_Minutes(minutes) {}

    /// The session begins here.
    void SetContexts(Orlamet::ILocator& locator) override;
    bool IsTrue() override { return (Now() - m_SessionStart).Minutes() >= m_Minutes; }

private:
    int m_Minutes;
    Engine::DateTime m_SessionStart;
};

class DayOfTheWeekConditionDefinition final : public ConditionDefinition
{
public:
    Engine::DayOfWeek Day = Engine::DayOfWeek::Sunday;

    std::shared_ptr<Orlamet::Condition> GetCondition() const override;

private:
    BOOST_DESCRIBE_CLASS(DayOfTheWeekConditionDefinition, (ConditionDefinition), (Day), (), ())
};

/// Its window may lie over New Year.
class SpecificDayConditionDefinition final : public ConditionDefinition
{
public:
    Orlamet::SerializableDateTime Date;
    int Tolerance = 0; // days
    bool AlsoCheckYear = false;

    std::shared_ptr<Orlamet::Condition> GetCondition() const override;

private:
    BOOST_DESCRIBE_CLASS(SpecificDayConditionDefinition, (ConditionDefinition), (Date, Tolerance, AlsoCheckYear), (),
                         ())
};

class WeekOfYearModuloConditionDefinition final : public ConditionDefinition
{
public:
    int Modulo = 0;
    int Divider = 0;

    std::shared_ptr<Orlamet::Condition> GetCondition() const override;

private:
    BOOST_DESCRIBE_CLASS(WeekOfYearModuloConditionDefinition, (ConditionDefinition), (Modulo, Divider), (), ())
};

}
