#pragma once

#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Services/Lifecycle.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

/// The game's clock: the device's, moved forward by a shift that developers set and that outlives the game. A device
/// that has lost the time, as after an empty battery, shows a date before the game was made: then it is as late as it
/// was at the last save, until the device knows the time again.
class DebugTimeService final : public Orlamet::ITimeService,
                               public Orlamet::PersistentObjectBase<Orlamet::SerializableDateTime>,
                               public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    /// No device that knows the time shows less than `earliest`.
    explicit DebugTimeService(Engine::DateTime earliest);

    void Initialize(Orlamet::IGameContext& context) override
    {
        RegisterToManagerOf(context);
        Load(); // others ask for the time before they start
    }
    void DeInitialize() override {}

    Engine::DateTime Now() const override { return Engine::DateTime::Now() + Lost() + m_TimeShift; }
    Engine::DateTime UtcNow() const override { return Engine::DateTime::UtcNow() + Lost() + m_TimeShift; }
    float Time() const override;

    std::string Key() const override { return "Last_Save_Time"; }
    void OnLoadSuccessful(Orlamet::SerializableDateTime lastSave) override { m_LastSave = lastSave; }
    void OnLoadUnSuccessful() override {}
    std::optional<Orlamet::SerializableDateTime> OnSave() override
    {
        return m_LastSave = Engine::DateTime::UtcNow() + Lost();
    }

    Engine::TimeSpan TimeShift() const { return m_TimeShift; }
    /// Only ever forward.
    void AddTime(Engine::TimeSpan interval);
    void Clear();

private:
    void SetShift(Engine::TimeSpan shift);
    /// What a device that has lost the time is behind.
    Engine::TimeSpan Lost() const;

    const Engine::DateTime m_Earliest;
    Engine::TimeSpan m_TimeShift;
    Engine::DateTime m_LastSave;
    mutable std::optional<Engine::TimeSpan> m_Lost; // measured when it is first asked for
};

}
