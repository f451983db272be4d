/*
 * Switches world particles on after their drawable base and off before it, in mirrored order.
 */
#include "Engine/Particles/WorldParticles.h"

#include "Engine/Types/Describe.h"

namespace Engine
{

void WorldParticles::SwitchedOn()
{
    WorldDrawable::SwitchedOn();
    Begin();
}

void WorldParticles::SwitchedOff()
{
    End();
    WorldDrawable::SwitchedOff();
}

}

ENGINE_TYPE(Engine::WorldParticles);
