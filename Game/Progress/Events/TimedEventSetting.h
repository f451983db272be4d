#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Progress/Events/TimedEventGameModeDefinition.h"
#include "Game/Progress/Events/TimedEventSchedules.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Vardun
{

/// An event as designers made it.
class TimedEventSetting : public Engine::Asset
{
public:
    ConditionCollection Condition; // it begins only while this holds
    const TimedEventScheduleBase* Schedule = nullptr;
    const TimedEventGameModeDefinition* GameDefinition = nullptr;

    int Id() const { return m_Id; }
    std::string EventName() const { return m_EventName.Value(); }
    std::string EventDescription() const { return m_EventDescription.Value(); }

private:
    int m_Id = 0;
    Orlamet::TextReference m_EventName;
    Orlamet::TextReference m_EventDescription;

    BOOST_DESCRIBE_CLASS(TimedEventSetting, (Engine::Asset), (Condition, Schedule, GameDefinition), (),
                         (m_Id, m_EventName, m_EventDescription))
};

/// All events, and how they are run.
class DefaultTimedEventsSettingsCollection : public Engine::Asset
{
public:
    std::string DatKey;                           // of the saved record
    Orlamet::SerializableTimeSpan UpdateInterval; // between two looks at the schedules
    int ConsucutiveEventsRunning = 1;             // at once
    std::vector<const TimedEventSetting*> Events; // the first ones have their turn first

    /// None when there is none with this id.
    const TimedEventSetting* Get(int id) const;

private:
    void CheckFields() override { std::erase(Events, nullptr); }

    BOOST_DESCRIBE_CLASS(DefaultTimedEventsSettingsCollection, (Engine::Asset),
                         (DatKey, UpdateInterval, ConsucutiveEventsRunning, Events), (), ())
};

}
