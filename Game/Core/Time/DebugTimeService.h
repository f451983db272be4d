#pragma once

#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

/// The game's clock: the device's, moved forward by a shift that developers set and that outlives the game.
class DebugTimeService final : public Orlamet::ITimeService
{
public:
    DebugTimeService();

    Engine::DateTime Now() const override { return Engine::DateTime::Now() + m_TimeShift; }
    Engine::DateTime UtcNow() const override { return Engine::DateTime::UtcNow() + m_TimeShift; }
    float Time() const override;

    Engine::TimeSpan TimeShift() const { return m_TimeShift; }
    /// Only ever forward.
    void AddTime(Engine::TimeSpan interval);
    void Clear();

private:
    void SetShift(Engine::TimeSpan shift);

    Engine::TimeSpan m_TimeShift;
};

}
