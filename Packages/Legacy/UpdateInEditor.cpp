/*
 * Gives the older animated components their time from the engine's game clock; both getters are
 * virtual, so a derived class can supply another.
 */
#include "Packages/Legacy/UpdateInEditor.h"

#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

float UpdateInEditor::GetTime() const
{
    return static_cast<float>(Engine::Time::Game());
}

float UpdateInEditor::GetDeltaTime() const
{
    return Engine::Time::FrameGame();
}

}

ENGINE_TYPE(Orlamet::UpdateInEditor);
