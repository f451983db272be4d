/*
 * Declares a condition on a running event and the asset data that creates it.
 */
#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"

namespace Vardun
{

class TimedEventSetting;

/// The event with this id is running.
class TimedEventActiveCondition final : public ServiceCondition<ITimedEventsSystem>
{
public:
    explicit TimedEventActiveCondition(int eventId) : m_EventId(eventId) {}

    bool IsTrue() override;

private:
    // Only the id is kept, so the condition holds no pointer to the setting.
    int m_EventId;
};

class TimedEventActiveConditionDefinition final : public ConditionDefinition
{
public:
    // Must be set before GetCondition is called, which throws on null.
    const TimedEventSetting* Event = nullptr;

    std::shared_ptr<Orlamet::Condition> GetCondition() const override;

private:
    BOOST_DESCRIBE_CLASS(TimedEventActiveConditionDefinition, (ConditionDefinition), (Event), (), ())
};

}
