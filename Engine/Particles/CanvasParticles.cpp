/*
 * Makes the canvas particle component known to the engine's type system.
 */
#include "Engine/Particles/CanvasParticles.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Engine::CanvasParticles);
