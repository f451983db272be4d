/*
 * Derives a timer's identity from its name and routes restarts and updates between manager and
 * listeners.
 */
#include "Packages/Timers/BasicManagedTimer.h"

#include "Engine/Text/Unicode.h"

namespace Orlamet
{

BasicManagedTimer::BasicManagedTimer(std::string_view identification, ITimersManager& manager)
    : m_Identification(identification), m_Id(Engine::StableHash(identification)), m_TimeManager(manager)
{
}

void BasicManagedTimer::Restart(Engine::TimeSpan interval)
{
    // Adding comes first because StartTimer throws for a timer that has ended and left the
    // manager.
    m_TimeManager.AddCustomTimer(shared_from_this(), interval);
    m_TimeManager.StartTimer(*this);
}

void BasicManagedTimer::UpdateRemainingTime(Engine::TimeSpan remaining)
{
    m_TimeRemaining = remaining;
    OnRemainingTimeUpdate(*this, remaining);
}

}
