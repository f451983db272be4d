/*
 * Corrects the device's clock with two amounts: a shift kept in the preferences, and what a device
 * that shows less than m_Earliest is behind. The constructor takes up the stored shift, and later
 * changes go through SetShift, which writes them out at once. Lost() measures against m_LastSave,
 * so it stays zero until a load or a save has brought a date that is late enough.
 */
#include "Game/Core/Time/DebugTimeService.h"

#include "Engine/Storage/Preferences.h"
#include "Engine/Time/Time.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Persistence/SimpleJsonLocalStorage.h"

namespace Vardun
{

namespace
{

constexpr const char* PrefsKey = "TimeShift";

}

DebugTimeService::DebugTimeService(Engine::DateTime earliest) : m_Earliest(earliest)
{
    if (!Engine::Preferences::Has(PrefsKey))
        return;
    try
    {
        const auto shift = Orlamet::SimpleJsonLocalStorage::Get<Orlamet::SerializableTimeSpan>(PrefsKey).Value();
        static_cast<void>(Engine::DateTime::Now() + shift); // throws where the calendar ends
        // Set only after the trial addition, so a shift that throws leaves the clock unshifted.
        m_TimeShift = shift;
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<DebugTimeService>().Error("The saved shift of the clock is unusable, so there is none: ",
                                                 error.what());
    }
}

Engine::TimeSpan DebugTimeService::Lost() const
{
    const Engine::DateTime device = Engine::DateTime::UtcNow();
    // Measured once and then kept, so that the clock runs on. If the last save was at 12:00 and
    // the device shows 00:00 of an early date, 12 hours are kept, and at 00:05 it is 12:05.
    // Measured anew each time, it would stand at 12:00.
    if (device >= m_Earliest || m_LastSave < m_Earliest)
        m_Lost = std::nullopt;
    else if (!m_Lost)
        m_Lost = m_LastSave - device;
    return m_Lost.value_or(Engine::TimeSpan());
}

float DebugTimeService::Time() const
{
    return static_cast<float>(Engine::Time::Game()) + static_cast<float>(m_TimeShift.TotalSeconds());
}

void DebugTimeService::AddTime(Engine::TimeSpan interval)
{
    // A negative interval counts as zero. The sum is tried on the calendar before it is stored, so
    // a throw leaves the old shift in force.
    const Engine::TimeSpan shift = m_TimeShift + std::max(interval, Engine::TimeSpan());
    static_cast<void>(Engine::DateTime::Now() + shift);
    SetShift(shift);
}

void DebugTimeService::Clear()
{
    SetShift({});
}

void DebugTimeService::SetShift(Engine::TimeSpan shift)
{
    m_TimeShift = shift;
    Orlamet::SimpleJsonLocalStorage::Set(PrefsKey, Orlamet::SerializableTimeSpan(shift));
    Engine::Preferences::Flush();
}

}
