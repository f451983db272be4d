#include "Engine/Animation/Ease.h"

#include <numbers>

namespace Engine
{

namespace
{

/// The slow start of a family, named by its In.
float SlowStart(Ease family, float t, float overshoot)
{
    switch (family)
    {
    case Ease::InSine:
        return 1.0f - std::cos(t * std::numbers::pi_v<float> / 2.0f);
    case Ease::InQuad:
        return t * t;
    case Ease::InCubic:
        return t * t * t;
    case Ease::InQuart:
        return t * t * t * t;
    case Ease::InQuint:
        return t * t * t * t * t;
    case Ease::InExpo:
        return std::exp2(10.0f * (t - 1.0f));
    case Ease::InCirc:
        return 1.0f - std::sqrt(1.0f - t * t);
    case Ease::InBack:
        return t * t * ((overshoot + 1.0f) * t - overshoot);
    default:
        return t;
    }
}

}

float Apply(Ease ease, float t)
{
    if (!(t > 0.0f))
        return 0.0f;
    if (t >= 1.0f || ease == Ease::Linear)
        return std::min(t, 1.0f);
    // Each family stands in the list as In, Out, InOut.
    const int place = int(ease) - int(Ease::InSine);
    const Ease family = Ease(int(ease) - place % 3);
    constexpr float Overshoot = 1.70158f; // a tenth of the way
    switch (place % 3)
    {
    case 0:
        return SlowStart(family, t, Overshoot);
    case 1:
        return 1.0f - SlowStart(family, 1.0f - t, Overshoot);
    default:
        // Two halves of half the size: they must swing wider to be seen as much.
        constexpr float Wider = Overshoot * 1.525f;
        return t < 0.5f ? SlowStart(family, 2.0f * t, Wider) / 2.0f
                        : 1.0f - SlowStart(family, 2.0f - 2.0f * t, Wider) / 2.0f;
    }
}

}
