/*
 * Builds each event from the defined parameters and those of the call, then tracks it. Listeners
 * leave a farewell each, which DeInitialize runs.
 */
#include "Packages/Analytics/AnalyticsEventBase.h"

#include "Packages/Utilities/Text/TextParts.h"

namespace Orlamet
{

AnalyticsEventBase::AnalyticsEventBase(IAnalyticsEventProvider& provider, std::string eventName,
                                       ParameterDefinitions definitions)
    : m_EventProvider(provider), m_EventName(std::move(eventName)), m_ParameterDefinitions(std::move(definitions))
{
    // Renamed once, here, so "GateId" is compared as "gateId" when an event looks for duplicates.
    for (ParameterDefinition& definition : m_ParameterDefinitions)
        definition.Name = FirstCharToLower(definition.Name);
}

void AnalyticsEventBase::DeInitialize()
{
    // The list is emptied before the farewells run, so a second call does nothing.
    for (const std::function<void()>& farewell : std::exchange(m_Farewells, {}))
        farewell();
}

void AnalyticsEventBase::SendEvent(std::string name, AnalyticsParams params)
{
    Harmlessly([&] { CreateEvent(std::move(name), std::move(params)).Track(); });
}

bool AnalyticsEventBase::SendInAppEvent(const AnalyticsProduct& product, AnalyticsParams params)
{
    bool isSent = false;
    // Track reports a failed backend by returning false, not by throwing. Harmlessly alone would
    // then return true, hence the separate flag.
    Harmlessly([&] { isSent = CreateEvent(m_EventName, std::move(params)).Track(product); });
    return isSent;
}

AnalyticsEvent AnalyticsEventBase::CreateEvent(std::string name, AnalyticsParams params) const
{
    AnalyticsEvent event = m_EventProvider.Event(std::move(name));
    SetupEventParams(event, std::move(params));
    return event;
}

void AnalyticsEventBase::SetupEventParams(AnalyticsEvent& event, AnalyticsParams own) const
{
    // A parameter of the call that repeats a defined name throws here, and the event is not sent.
    AddDefinitions(event);
    event.AddParams(std::move(own));
}

void AnalyticsEventBase::AddDefinitions(AnalyticsEvent& event) const
{
    for (const ParameterDefinition& definition : m_ParameterDefinitions)
        event.AddParam(definition.Name, definition.Getter());
}

}
