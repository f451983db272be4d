#pragma once

#include "Packages/Analytics/AnalyticsParams.h"

namespace Orlamet
{

class IGameContext;
struct AnalyticsProduct;

/// A place to which events go. Every call may throw.
class IAnalyticsBackend
{
public:
    virtual ~IAnalyticsBackend() = default;

    virtual void Init(IGameContext& context) = 0;
    virtual void DeInit() {}
    virtual void Clear() {}
    /// A run of the game begins.
    virtual void Start() { Track("session_start", {}); }
    virtual void FirstRun() { Track("first_run", {}); }
    virtual void TrackInApBuy(const AnalyticsProduct& product, const std::string& eventName,
                              const AnalyticsParams& properties)
    {
        Track(eventName, properties);
    }
    virtual void Track(const std::string& eventName, const AnalyticsParams& properties) = 0;
};

}
