/*
 * Enters a component's update methods in the lists of `FastUpdate` when it is switched on and
 * takes them out when it is switched off.
 */
#include "Packages/Utilities/Updates/UpdateInEditorCore.h"

#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

// Adding and removing take the same path, so the `RegisterOn...` answers and
// `OnUpdateExecutionOrder` must not change while switched on, or an entry would stay behind. The
// pointers name virtual methods, so overrides are called.
template <class Change>
void UpdateInEditorCore::ForEachList(Change change)
{
    if (RegisterOnBeforeUpdate())
        change(UpdateExecutionOrder::OnBeforeUpdate, {this, &UpdateInEditorCore::OnBeforeUpdate});
    if (RegisterOnUpdate())
        change(OnUpdateExecutionOrder(), {this, &UpdateInEditorCore::OnUpdate});
    if (RegisterOnAfterUpdate())
        change(UpdateExecutionOrder::OnAfterUpdate, {this, &UpdateInEditorCore::OnAfterUpdate});
}

void UpdateInEditorCore::SwitchedOn()
{
    ForEachList(&FastUpdate::Add);
}

void UpdateInEditorCore::SwitchedOff()
{
    ForEachList(&FastUpdate::Remove);
}

float UpdateInEditorCore::GetTime() const
{
    return static_cast<float>(Engine::Time::Game());
}

float UpdateInEditorCore::GetDeltaTime() const
{
    return UseUnscaledTime ? Engine::Time::FrameReal() : Engine::Time::FrameGame();
}

}

ENGINE_TYPE(Orlamet::UpdateInEditorCore);
