#pragma once

#include <vector>

#include "Engine/Objects/Component.h"
#include "Packages/Utilities/Components/ColoredObject.h"

namespace Vardun
{

/// Tints some objects with one colour, such as that of a faction.
class ColorizeComponent final : public Engine::Component
{
public:
    void Show(const Engine::Colour& color);

private:
    std::vector<Orlamet::ColoredObject> ColorObjects;

    BOOST_DESCRIBE_CLASS(ColorizeComponent, (Engine::Component), (), (), (ColorObjects))
};

}
