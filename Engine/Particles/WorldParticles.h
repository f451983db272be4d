#pragma once

#include "Engine/Drawing/Screening.h"
#include "Engine/Particles/ParticleSystem.h"

namespace Engine
{

/// Particles in the world: dust, sparks of a blow, coins that burst out of a chest.
class WorldParticles : public WorldDrawable, public ParticleSystem
{
public:
    void SwitchedOn() override;
    void SwitchedOff() override;

protected:
    Component& Self() override { return *this; }
    Placement Here() const override { return PlaceInWorld(); }
    void ParticlesChanged() override { Changed(); }
    void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) override
    {
        BuildParticles(corners, tint, scale);
    }

private:
    BOOST_DESCRIBE_CLASS(WorldParticles, (WorldDrawable, ParticleSystem), (), (), ())
};

}
