#pragma once

#include <boost/describe/enum.hpp>

namespace Engine
{

/// How a change runs between its two ends: In starts slowly, Out lands softly, InOut does both.
enum class Ease
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack, // Back swings past the end
    OutBack,
    InOutBack
};

BOOST_DESCRIBE_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
                    InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc,
                    OutCirc, InOutCirc, InBack, OutBack, InOutBack)

/// For whatever moves and was not told how.
constexpr Ease DefaultEase = Ease::OutQuad;

/// The share of the change that is done when `t`, 0 to 1, of the time is over. Exactly 0 and 1 at the ends and beyond.
float Apply(Ease ease, float t);

}
