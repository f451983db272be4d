/*
 * Declares a small header that a details panel fills through one call, so the panel need not know
 * the icon or the label inside.
 */
#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Icon;
class Label;
}

namespace Vardun
{

class Fraction;

/// The icon and the name of a faction.
class FractionHeader final : public Engine::Component
{
public:
    void SetFraction(const Fraction* fraction);

private:
    Engine::Ref<Engine::Icon> FractionIcon;
    Engine::Ref<Engine::Label> FractionName;

    BOOST_DESCRIBE_CLASS(FractionHeader, (Engine::Component), (), (), (FractionIcon, FractionName))
};

}
