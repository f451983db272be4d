/*
 * Builds two-step scale chains that pass through 1.1 on their way to 1 or 0. The caller's time
 * goes to the growth when showing and to the shrinking when hiding; the other step takes 0.2
 * seconds.
 */
#include "Packages/Components/TweenExtensions.h"

#include "Engine/Animation/Motions.h"

namespace Orlamet
{

using namespace Engine;

namespace
{

constexpr float LargeScale = 1.1f;
constexpr float SwingTime = 0.2f;

TweenChain Pop(Place& place, float growTime, float end, float endTime, Callback<> callback)
{
    TweenChain chain;
    chain.Append(ScaleTo(place, LargeScale, growTime)).Append(ScaleTo(place, end, endTime));
    // Appended last, so it runs after both scalings.
    if (callback)
        chain.Call(std::move(callback));
    return chain;
}

}

TweenChain DOAnimateShow(Place& place, float animationTime, Callback<> callback)
{
    return Pop(place, animationTime, 1.0f, SwingTime, std::move(callback));
}

TweenChain DOAnimateHide(Place& place, float animationTime, Callback<> callback)
{
    return Pop(place, SwingTime, 0.0f, animationTime, std::move(callback));
}

}
