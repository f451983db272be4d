/*
 * Sizes a particle source by a range in cells: a base of 0.5 and a range of 3 give a radius of
 * 1.5.
 */
#include "Game/Battle/Effects/AdjustableRange.h"

#include "Engine/Particles/ParticleSystem.h"
#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::ParticleShapeAdjustableRange);

namespace Vardun
{

void ParticleShapeAdjustableRange::SetRange(int range)
{
    m_Particles->SetRadius(m_BaseRange * static_cast<float>(range));
}

}
