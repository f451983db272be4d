/*
 * Compares the switch with the particles each frame and acts only where they differ.
 */
#include "Packages/Utilities/Components/ParticleAnimationController.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Particles/ParticleSystem.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void ParticleAnimationController::EachFrame()
{
    auto* particles = Owner().Get<Engine::ParticleSystem>();
    // When `IsPlaying` turns false while `Run` is still set, the next frame plays them again.
    if (!particles || particles->IsPlaying() == Run)
        return;
    if (Run)
        particles->Play();
    else
        particles->Stop();
}

}

ENGINE_TYPE(Orlamet::ParticleAnimationController);
