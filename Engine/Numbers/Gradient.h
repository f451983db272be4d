#pragma once

#include <vector>

#include <boost/describe/class.hpp>

#include "Engine/Numbers/Colour.h"

namespace Engine
{

/// Colours along a way from 0 to 1, with the alpha keyed apart. Keys stand in the order of their times.
struct Gradient
{
    struct ColourKey
    {
        float Time = 0.0f;
        Engine::Colour Colour;

        bool operator==(const ColourKey&) const = default;
        BOOST_DESCRIBE_CLASS(ColourKey, (), (Time, Colour), (), ())
    };

    struct AlphaKey
    {
        float Time = 0.0f;
        float Alpha = 1.0f;

        bool operator==(const AlphaKey&) const = default;
        BOOST_DESCRIBE_CLASS(AlphaKey, (), (Time, Alpha), (), ())
    };

    std::vector<ColourKey> Colours; // their alpha is not used; none: white
    std::vector<AlphaKey> Alphas;   // none: opaque
    bool IsStepped = false;         // each key's colour reaches from the key before up to its own time

    Colour At(float time) const;

    bool operator==(const Gradient&) const = default;
    BOOST_DESCRIBE_CLASS(Gradient, (), (Colours, Alphas, IsStepped), (), ())
};

}
