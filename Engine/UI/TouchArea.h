#pragma once

#include "Engine/UI/Graphic.h"

namespace Engine
{

/// Catches the pointer and is not seen: the ground of a scroll area, what lies between a popup and the screen below.
class TouchArea : public Graphic
{
protected:
    void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) override {}

private:
    BOOST_DESCRIBE_CLASS(TouchArea, (Graphic), (), (), ())
};

}
