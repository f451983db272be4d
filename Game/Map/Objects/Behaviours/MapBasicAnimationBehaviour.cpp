/*
 * Plays one clip as an interaction step and holds the run until it ends.
 */
#include "Game/Map/Objects/Behaviours/MapBasicAnimationBehaviour.h"

#include "Engine/Animation/ClipPlayer.h"

namespace Vardun
{

ENGINE_TYPE(MapBasicAnimationBehaviour);

Engine::Task<> MapBasicAnimationBehaviour::Play()
{
    Animation->Play(m_Clip);
    // Checked again each frame, because the player may be destroyed during the wait.
    while (Animation && Animation->IsPlaying())
        co_await Engine::NextFrame();
}

Interaction MapBasicAnimationBehaviour::OnInteraction(IInteractable&)
{
    co_await Play();
    co_return InteractionResult::Empty(false);
}

}
