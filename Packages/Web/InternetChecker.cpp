/*
 * Decides when to probe the internet and whom to tell. Requests only set a mark, which the next
 * frame turns into one check, however many came before it. Each answer passes through `Tell`,
 * which compares it with the last.
 */
#include "Packages/Web/InternetChecker.h"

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
    if (std::exchange(m_IsAsked, false))
        Check();
    // Comes after the check, so a probe that falls due now runs in the next frame.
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
    // Holds the next due time, so each request also puts off the regular one: asked at 30 with 10
    // seconds between, it is due after 40.
    m_LastCheck = Engine::Time::Game() + CheckInterval.Value().TotalSeconds();
    m_IsAsked = true;
}

void InternetChecker::Check()
{
    if (Probe.Address.empty()) // the platform knows at once, and a task would take memory
        Tell(WebHelper::CheckInternetReachability(Probe));
    else
        CheckInternetConnection().Forget();
}

Engine::Task<> InternetChecker::CheckInternetConnection()
{
    Tell(co_await WebHelper::CheckInternetReachabilityAsync(Probe));
}

void InternetChecker::Tell(bool available)
{
    // Checks may overlap: what counts is what the listeners were told last.
    const bool last = std::exchange(IsInternetAvailable, available);
    // A first answer of no equals the initial value and is told only because of the flag.
    if (std::exchange(FirstCheckingInProgress, false) || available != last)
        OnConnectionStatusChanged(*this, available);
    if (available && !last)
        OnConnectionRestored(*this);
}

}
