#pragma once

#include "Engine/Objects/Component.h"

namespace Orlamet
{

/// Starts and stops the particles beside it by a switch that animations can move.
class ParticleAnimationController : public Engine::Component
{
public:
    bool Run = false;

    void EachFrame() override;

private:
    BOOST_DESCRIBE_CLASS(ParticleAnimationController, (Engine::Component), (Run), (), ())
};

}
