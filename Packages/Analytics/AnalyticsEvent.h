#pragma once

#include "Packages/Analytics/AnalyticsParams.h"

namespace Orlamet
{

class IAnalyticsBackend;
struct AnalyticsProduct;

/// An event that is being put together:
///     analytics.Event("gate_opened").AddParam("gate", 3).Track();
class AnalyticsEvent
{
public:
    AnalyticsEvent(IAnalyticsBackend& backend, std::string eventName)
        : m_Backend(backend), m_EventName(std::move(eventName))
    {
    }

    const std::string& EventName() const { return m_EventName; }
    const AnalyticsParams& Params() const { return m_Params; }

    /// Throws std::invalid_argument for a name that it has already.
    AnalyticsEvent& AddParam(std::string name, AnalyticsValue value);
    AnalyticsEvent& AddParams(AnalyticsParams params);

    // Neither throws. False when a backend has failed, which is logged.
    bool Track() const;
    bool Track(const AnalyticsProduct& product) const;

private:
    IAnalyticsBackend& m_Backend;
    std::string m_EventName;
    AnalyticsParams m_Params;
};

class IAnalyticsEventProvider
{
public:
    virtual ~IAnalyticsEventProvider() = default;

    /// Nothing is sent until it is tracked.
    virtual AnalyticsEvent Event(std::string name) = 0;
};

}
