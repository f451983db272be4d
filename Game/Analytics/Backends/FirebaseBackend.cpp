/*
 * Passes events, the player's id and user properties to the platform's event analytics, fitted to
 * its limits. Track converts the parameters first and logs the event last, so one bad value means
 * that nothing of the event is sent.
 */
#include "Game/Analytics/Backends/FirebaseBackend.h"

#include "Engine/Platform/Analytics.h"
#include "Engine/Platform/CrashReports.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Text/Format.h"
#include "Packages/Utilities/Text/TextParts.h"

namespace Vardun
{

namespace
{

// The cloud takes no more.
constexpr std::size_t MostParameters = 25;
// Both lengths are applied in SetUserProperty; names that share their first 24 letters therefore
// end up as one property.
constexpr std::size_t LongestPropertyName = 24;
constexpr std::size_t LongestPropertyValue = 36;

Engine::AnalyticsParameter CloudParameter(const std::string& eventName, const Orlamet::AnalyticsParam& param)
{
    // Checked before the types, or a missing value would go out as text. The exception leaves
    // Track and also stops MultipleAnalyticsBackend, so backends added after this one do not get
    // the event.
    if (param.IsMissing())
        throw std::invalid_argument(Engine::Format("Invalid firebase parameter value :{0} - {1} stack: {2}", param.Name,
                                                   param.Text(), "it is missing in " + eventName));
    if (const auto* real = std::get_if<double>(&param.Value))
        return {param.Name, *real};
    if (const auto* whole = std::get_if<std::int64_t>(&param.Value))
        return {param.Name, *whole};
    return {param.Name, param.Text()};
}

}

void FirebaseBackend::Init(Orlamet::IGameContext&)
{
    Engine::Platform::Current().CrashReports->SetUserId(m_UserId);
    Engine::Platform::Current().EventAnalytics->SetUserId(m_UserId);
}

void FirebaseBackend::Track(const std::string& eventName, const Orlamet::AnalyticsParams& properties)
{
    // Of 30 parameters the first 25 are sent. The others are dropped unread, so a missing value
    // among them raises nothing.
    const std::size_t count = std::min(properties.size(), MostParameters);
    Engine::AnalyticsParameters parameters;
    parameters.reserve(count);
    for (std::size_t index = 0; index < count; index++)
        parameters.push_back(CloudParameter(eventName, properties[index]));
    Engine::Platform::Current().EventAnalytics->LogEvent(eventName, parameters);
}

void FirebaseBackend::SetUserId(const std::string& id)
{
    m_UserId = id;
    Engine::Platform::Current().EventAnalytics->SetUserId(id);
}

void FirebaseBackend::SetUserProperty(const std::string& name, const std::string& value)
{
    Engine::Platform::Current().EventAnalytics->SetUserProperty(Orlamet::FirstLetters(name, LongestPropertyName),
                                                                Orlamet::FirstLetters(value, LongestPropertyValue));
}

}
