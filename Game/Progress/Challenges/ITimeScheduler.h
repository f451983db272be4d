#pragma once

#include <memory>

#include "Engine/Time/DateTime.h"
#include "Packages/Settings/SettingsCollection.h"
#include "Packages/Settings/SettingsID.h"

namespace Vardun
{

/// One window of a schedule.
struct ScheduleDetails
{
    Engine::DateTime Started;
    Engine::DateTime EndIn;
    Engine::TimeSpan Lenght;
};

/// Tells when a challenge runs. Nothing of it is saved: after a start of the game its window is entered anew.
class ITimeScheduler
{
public:
    virtual ~ITimeScheduler() = default;

    /// A window has been entered, and not left yet.
    virtual bool Running() const = 0;
    /// The window that was entered last has ended.
    virtual bool Expired() const = 0;
    /// Of the window that was entered last.
    virtual const Vardun::ScheduleDetails& ScheduleDetails() const = 0;

    /// Enters a window that is open, or leaves one that is over, or is still to come once the clock was set back. True
    /// while it is in one.
    virtual bool TryToSchedule(Engine::DateTime now) = 0;
    /// Zero outside a window.
    virtual Engine::TimeSpan GetRemainingTime(Engine::DateTime now) const = 0;
    /// When the next window begins. On the first day of a window it is that one's start, even when it has passed.
    virtual Engine::DateTime GetClosestScheduleTime(Engine::DateTime now) const = 0;
};

class TimeSchedulerSettings : public Engine::Asset
{
public:
    /// A new one each time.
    virtual std::unique_ptr<ITimeScheduler> GetScheduler() const = 0;

private:
    BOOST_DESCRIBE_CLASS(TimeSchedulerSettings, (Engine::Asset), (), (), ())
};

class TimeSchedulerSettingsCollection final : public Orlamet::StringSettingsCollection<TimeSchedulerSettings>
{
    BOOST_DESCRIBE_CLASS(TimeSchedulerSettingsCollection, (Orlamet::StringSettingsCollection<TimeSchedulerSettings>),
                         (), (), ())
};

class ChallengeSchedulerSettingId final : public Orlamet::SettingsID<TimeSchedulerSettings>
{
public:
    using SettingsID::SettingsID;

private:
    const Orlamet::ISettingsCollection* GetCollection() const override;

    BOOST_DESCRIBE_CLASS(ChallengeSchedulerSettingId, (Orlamet::SettingsID<TimeSchedulerSettings>), (), (), ())
};

}
