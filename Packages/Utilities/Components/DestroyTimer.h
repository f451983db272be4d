#pragma once

#include "Engine/Objects/Component.h"

namespace Orlamet
{

/// Destroys its object two real seconds after its first frame: for effects that nobody waits for.
class DestroyTimer : public Engine::Component
{
public:
    void FirstFrame() override;
    void EachFrame() override;

private:
    double m_Start = 0.0;

    BOOST_DESCRIBE_CLASS(DestroyTimer, (Engine::Component), (), (), ())
};

}
