#include "Packages/Components/InternetChecker.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

ENGINE_TYPE(InternetChecker);

namespace
{

Engine::Ref<InternetChecker> g_InternetChecker;

}

InternetChecker* InternetChecker::Instance()
{
    return g_InternetChecker.Get();
}

void InternetChecker::Created()
{
    g_InternetChecker = this;
    CheckConnection();
}

void InternetChecker::EachFrame()
{
    if (Engine::Time::Game() > m_LastCheck)
        CheckConnection();
}

void InternetChecker::ApplicationPaused(bool paused)
{
    if (!paused)
        CheckConnection();
}

void InternetChecker::CheckConnection()
{
    m_LastCheck = Engine::Time::Game() + CheckInterval.Value().TotalSeconds();
    CheckInTheNextFrame().Forget();
}

Engine::Task<> InternetChecker::CheckInTheNextFrame()
{
    co_await Engine::NextFrame();
    co_await CheckInternetConnection();
}

Engine::Task<> InternetChecker::CheckInternetConnection()
{
    const bool available = co_await WebHelper::CheckInternetReachabilityAsync(Probe);
    // Checks may overlap: what counts is what the listeners were told last.
    const bool last = std::exchange(IsInternetAvailable, available);
    if (std::exchange(FirstCheckingInProgress, false) || available != last)
        OnConnectionStatusChanged(*this, available);
    if (available && !last)
        OnConnectionRestored(*this);
}

}
