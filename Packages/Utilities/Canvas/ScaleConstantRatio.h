#pragma once

#include "Engine/Objects/Component.h"

namespace Orlamet
{

/// Keeps the shape of something on a canvas that is stretched: a round portrait stays round. It never grows by this.
class ScaleConstantRatio : public Engine::Component
{
public:
    void Created() override;
    void Refresh();

private:
    BOOST_DESCRIBE_CLASS(ScaleConstantRatio, (Engine::Component), (), (), ())
};

}
