/*
 * Feeds each frame's time to GlobalTimeSettings and hands the resulting progress to
 * UpdateProgress, which derived animators override. Starting writes progress 0 at once, and
 * switching off asks for turnOff whatever Optimalization says.
 */
#include "Packages/Animators/TimeAnimatorEngine.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void TimeAnimatorEngine::Begin()
{
    GlobalTimeSettings.ProcessPlay();
    UpdateProgress(0.0f, false);
}

void TimeAnimatorEngine::SwitchedOn()
{
    Begin();
    UpdateInEditorCore::SwitchedOn();
}

void TimeAnimatorEngine::SwitchedOff()
{
    UpdateProgress(0.0f, true);
    UpdateInEditorCore::SwitchedOff();
}

void TimeAnimatorEngine::OnUpdate()
{
    const float progress = GlobalTimeSettings.Update(GetDeltaTime());
    const bool isResting = GlobalTimeSettings.IsCompleted() || !GlobalTimeSettings.IsLoopingProgressing();
    UpdateProgress(progress, Optimalization && isResting);
}

void TimeAnimatorEngine::ResetTimers()
{
    if (!IsWorking())
        return;
    Begin();
    // Drops a random start that Begin chose, and lets a Once play mode start anew at the next
    // switching on.
    ResetAnimation();
}

void TimeAnimatorEngine::ResetAllTimers()
{
    for (IResetTimers* animator : Owner().Topmost().GetAllBelow<IResetTimers>())
        animator->ResetTimers();
}

}

ENGINE_TYPE(Orlamet::TimeAnimatorEngine);
