#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class ParticleSystem;
}

namespace Vardun
{

/// A part of an effect whose size follows the area of its spell.
class IAdjustableRange
{
public:
    virtual ~IAdjustableRange() = default;
    /// In cells from the middle.
    virtual void SetRange(int range) = 0;
};

/// Lets particles come from all of the area.
class ParticleShapeAdjustableRange final : public Engine::Component, public IAdjustableRange
{
public:
    void SetRange(int range) override;

private:
    Engine::Ref<Engine::ParticleSystem> m_Particles;
    float m_BaseRange = 0.0f; // the radius for one cell

    BOOST_DESCRIBE_CLASS(ParticleShapeAdjustableRange, (Engine::Component), (), (), (m_Particles, m_BaseRange))
};

}
