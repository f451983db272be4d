/*
 * Gives timer tests a clock moved by hand and a small game context around a real TimersManager.
 * Building a further TimedRun with the same clock acts as a restart of the game on the same stored
 * preferences.
 */
#pragma once

#include "Packages/Persistence/PersistenceManager.h"
#include "Packages/Persistence/PlayerPrefsPersistenceService.h"
#include "Packages/Services/DependencyLocator.h"
#include "Packages/Timers/TimersManager.h"

namespace Orlamet
{

class HandClock final : public ITimeService
{
public:
    Engine::DateTime Now() const override { return m_Now; }
    Engine::DateTime UtcNow() const override { return m_Now; }
    float Time() const override { return Game; }

    void Move(Engine::TimeSpan span)
    {
        // Calendar and game time move together; a test that needs them apart sets Game directly.
        m_Now += span;
        Game += static_cast<float>(span.TotalSeconds());
    }

    float Game = 0.0f;

private:
    Engine::DateTime m_Now{2024, 2, 28, 12};
};

/// One run of a game that has a store and timers, from its start to its end.
struct TimedRun : IGameContext
{
    explicit TimedRun(ITimeService& clock)
    {
        // Has to come first: Timers is built with null for clock and store and gets them from this
        // context.
        Services.Register({&clock, &Manager, &Timers});
        Timers.Initialize(*this);
        Timers.OnStart();
    }
    ILocator& ServiceLocator() override { return Services; }

    void Refresh(HandClock& clock, Engine::TimeSpan after = Engine::TimeSpan::FromSeconds(1))
    {
        clock.Move(after);
        Timers.OnUpdate();
    }

    PersistenceManager Manager{PlayerPrefsPersistenceService::Shared()};
    DependencyLocator Services{false};
    TimersManager Timers{nullptr, nullptr, "Timers"};
};

}
