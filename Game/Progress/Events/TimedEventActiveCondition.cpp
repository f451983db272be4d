/*
 * Answers whether an event with a given id is among the active ones, asking the events service
 * anew at each call; the definition turns a designer's choice of event into such a condition.
 */
#include "Game/Progress/Events/TimedEventActiveCondition.h"

#include "Engine/Types/Describe.h"
#include "Game/Progress/Events/ITimedEvent.h"
#include "Game/Progress/Events/TimedEventSetting.h"

namespace Vardun
{

ENGINE_TYPE(TimedEventActiveConditionDefinition);

bool TimedEventActiveCondition::IsTrue()
{
    return std::ranges::any_of(Service().ActiveEvents(), [&](const auto& event) { return event->Id() == m_EventId; });
}

std::shared_ptr<Orlamet::Condition> TimedEventActiveConditionDefinition::GetCondition() const
{
    Orlamet::Guard::ThrowIfNull(Event);
    return std::make_shared<TimedEventActiveCondition>(Event->Id());
}

}
