#pragma once

#include "Engine/Objects/Component.h"

namespace Orlamet
{

/// Scales something that lies outside the canvas by as much as the canvas.
class ScaleCustomByCanvas : public Engine::Component
{
public:
    void FirstFrame() override;

private:
    BOOST_DESCRIBE_CLASS(ScaleCustomByCanvas, (Engine::Component), (), (), ())
};

}
