#pragma once

#include "Packages/Animators/TimeControler.h"
#include "Packages/Utilities/Updates/UpdateInEditorCore.h"

namespace Orlamet
{

/// An animator that can be begun anew together with others.
class IResetTimers
{
public:
    virtual ~IResetTimers() = default;
    virtual void ResetTimers() = 0;
};

/// The base of animators that need one progress a frame.
class TimeAnimatorEngine : public UpdateInEditorCore, public IResetTimers
{
public:
    TimeControler GlobalTimeSettings;
    bool Optimalization = true; // the effect is turned off in pauses and at the end

    void ResetAnimation() { GlobalTimeSettings.Reset(false, false); }
    /// Only while it works.
    void ResetTimers() override;
    /// Those of the whole tree that it belongs to.
    void ResetAllTimers();

    void SwitchedOn() override;
    void SwitchedOff() override;
    void OnUpdate() override;

protected:
    virtual void UpdateProgress(float progressValue, bool turnOff) {}

private:
    void Begin();

    BOOST_DESCRIBE_CLASS(TimeAnimatorEngine, (UpdateInEditorCore),
                         (GlobalTimeSettings, Optimalization, ResetAnimation, ResetTimers, ResetAllTimers), (), ())
};

}
