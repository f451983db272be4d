#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Engine/Objects/Component.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Orlamet
{

/// Fires once when a date of the device's clock is reached, then waits for `ResetTime`. The date outlives the process;
/// that it has fired does not.
class TimedComponent : public Engine::Component
{
public:
    std::string SaveId; // key among the preferences
    SerializableTimeSpan RewardInterval;
    SerializableTimeSpan CheckEvery;

    /// Begins the next interval now.
    virtual void ResetTime();
    /// Negative once the date has passed.
    Engine::TimeSpan Remaining() const { return m_NextReward - Engine::DateTime::Now(); }
    void Check();

    void Save() const;
    /// False when no date is saved, or none that can be read.
    bool Load();

    void SwitchedOn() override;
    void SwitchedOff() override { Save(); }
    void EachFrame() override;

protected:
    virtual void TriggerExpire() = 0;

private:
    SerializableDateTime m_NextReward;
    double m_LastTime = 0.0; // of the last check, in game time
    bool m_Triggered = false;

    BOOST_DESCRIBE_CLASS(TimedComponent, (Engine::Component), (SaveId, RewardInterval, CheckEvery, ResetTime), (), ())
};

/// For listeners in code.
class TimedDelegateComponent : public TimedComponent
{
public:
    Engine::Event<> OnTimerExpired;

protected:
    void TriggerExpire() override { OnTimerExpired(); }

private:
    BOOST_DESCRIBE_CLASS(TimedDelegateComponent, (TimedComponent), (), (), ())
};

/// For operations that designers bind.
class TimedEditorEventComponent : public TimedComponent
{
public:
    Engine::BoundEvent<> OnTimeExpire;

protected:
    void TriggerExpire() override { OnTimeExpire(); }

private:
    BOOST_DESCRIBE_CLASS(TimedEditorEventComponent, (TimedComponent), (OnTimeExpire), (), ())
};

}
