/*
 * Makes a list of backends look like one. Calls go through Each, which runs the same method with
 * the same arguments on one backend after another; Init has its own loop because it must survive a
 * failure. With no backends added, a call does nothing.
 */
#pragma once

#include <memory>

#include "Game/Analytics/Backends/IVardunAnalyticsBackend.h"
#include "Packages/Analytics/Harmlessly.h"

namespace Vardun
{

/// Passes every call to its backends in their order. When one throws, those after it do not get the call.
class MultipleAnalyticsBackend final : public IVardunAnalyticsBackend
{
public:
    // Takes ownership. The order of adding matters: an early backend that throws cuts off the
    // later ones.
    void Add(std::unique_ptr<IVardunAnalyticsBackend> backend) { m_Backends.push_back(std::move(backend)); }

    /// The one exception: a backend that cannot begin keeps no other from it.
    void Init(Orlamet::IGameContext& context) override
    {
        for (const auto& backend : m_Backends)
            Orlamet::Harmlessly([&] { backend->Init(context); });
    }
    void DeInit() override { Each(&IAnalyticsBackend::DeInit); }
    void Clear() override { Each(&IAnalyticsBackend::Clear); }
    void Start() override { Each(&IAnalyticsBackend::Start); }
    void FirstRun() override { Each(&IAnalyticsBackend::FirstRun); }
    void TrackInApBuy(const Orlamet::AnalyticsProduct& product, const std::string& eventName,
                      const Orlamet::AnalyticsParams& properties) override
    {
        Each(&IAnalyticsBackend::TrackInApBuy, product, eventName, properties);
    }
    void Track(const std::string& eventName, const Orlamet::AnalyticsParams& properties) override
    {
        Each(&IAnalyticsBackend::Track, eventName, properties);
    }
    void SetUserId(const std::string& id) override { Each(&IVardunAnalyticsBackend::SetUserId, id); }
    void Flush() override { Each(&IVardunAnalyticsBackend::Flush); }
    void SetUserProperty(const std::string& name, const std::string& value) override
    {
        Each(&IVardunAnalyticsBackend::SetUserProperty, name, value);
    }

private:
    // Operation is a pointer to a virtual method, so the backend's own override runs. The
    // arguments are taken as lvalues and not forwarded, since a value moved into the first backend
    // would be gone for the next.
    template <class Operation, class... Args>
    void Each(Operation operation, Args&... args)
    {
        for (const auto& backend : m_Backends)
            ((*backend).*operation)(args...);
    }

    std::vector<std::unique_ptr<IVardunAnalyticsBackend>> m_Backends;
};

}
