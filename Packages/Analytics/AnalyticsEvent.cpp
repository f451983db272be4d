/*
 * Collects parameters under unique names and hands them to the backend, turning what it throws
 * into false. Tracking leaves the event unchanged.
 */
#include "Packages/Analytics/AnalyticsEvent.h"

#include <algorithm>
#include <stdexcept>

#include "Packages/Analytics/Harmlessly.h"
#include "Packages/Analytics/IAnalyticsBackend.h"

namespace Orlamet
{

AnalyticsEvent& AnalyticsEvent::AddParam(std::string name, AnalyticsValue value)
{
    if (std::ranges::find(m_Params, name, &AnalyticsParam::Name) != m_Params.end())
        throw std::invalid_argument("The event " + m_EventName + " has the parameter " + name + " twice");
    m_Params.push_back({std::move(name), std::move(value)});
    return *this;
}

// Adds one by one, so a duplicate stops it halfway: for a, b, a the third throws, while a and b
// stay in the event.
AnalyticsEvent& AnalyticsEvent::AddParams(AnalyticsParams params)
{
    m_Params.reserve(m_Params.size() + params.size());
    for (AnalyticsParam& param : params)
        AddParam(std::move(param.Name), std::move(param.Value));
    return *this;
}

bool AnalyticsEvent::Track() const
{
    return Harmlessly([&] { m_Backend.Track(m_EventName, m_Params); });
}

bool AnalyticsEvent::Track(const AnalyticsProduct& product) const
{
    return Harmlessly([&] { m_Backend.TrackInApBuy(product, m_EventName, m_Params); });
}

}
