#pragma once

#include "Engine/Particles/ParticleSystem.h"
#include "Engine/UI/Graphic.h"

namespace Engine
{

/// Particles on a canvas, drawn between its siblings: sparkles over a card, light around a won chest.
class CanvasParticles : public Graphic, public ParticleSystem
{
public:
    CanvasParticles() { m_CatchesPointer = false; }

    void SwitchedOn() override { Begin(); }
    void SwitchedOff() override { End(); }

protected:
    Component& Self() override { return *this; }
    Placement Here() const override { return PlaceInWorld(); }
    void ParticlesChanged() override { Changed(); }
    void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) override
    {
        BuildParticles(corners, tint, scale);
    }

private:
    BOOST_DESCRIBE_CLASS(CanvasParticles, (Graphic, ParticleSystem), (), (), ())
};

}
