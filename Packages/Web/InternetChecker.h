#pragma once

#include "Engine/Objects/Component.h"
#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Web/IInternetCheckService.h"
#include "Packages/Web/WebHelper.h"

namespace Orlamet
{

/// Probes the internet when it is made, every few seconds of game time, and when the application comes back.
class InternetChecker final : public Engine::Component, public IInternetCheckService
{
public:
    /// The one made last.
    static InternetChecker* Instance();

    bool HasInternetConnection() const override { return IsInternetAvailable; }
    void CheckConnection() override;
    /// Probes, and tells the listeners.
    Engine::Task<> CheckInternetConnection();

private:
    void Created() override;
    void EachFrame() override;
    void ApplicationPaused(bool paused) override;

    void Check();
    void Tell(bool available);

    SerializableTimeSpan CheckInterval = Engine::TimeSpan(0, 0, 10);
    InternetProbe Probe;

    double m_LastCheck = 0.0; // when the next one is due, in game time
    bool m_IsAsked = false;   // the next frame checks
    bool IsInternetAvailable = false;
    bool FirstCheckingInProgress = true;

    BOOST_DESCRIBE_CLASS(InternetChecker, (Engine::Component), (), (), (CheckInterval, Probe))
};

}
