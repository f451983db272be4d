#pragma once

#include "Engine/Objects/Component.h"

namespace Orlamet
{

/// Stretches a rectangle in the middle of the canvas over the whole window, margins included: for backgrounds.
class ScaleImageFullscreen : public Engine::Component
{
public:
    void Created() override;
    void Refresh();

private:
    bool m_EnabledCanvasShift = false; // leaves out what belongs to others at the top and the bottom

    BOOST_DESCRIBE_CLASS(ScaleImageFullscreen, (Engine::Component), (), (), (m_EnabledCanvasShift))
};

}
