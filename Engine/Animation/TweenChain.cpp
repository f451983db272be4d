/*
 * Lays tweens out on the time line of a chain, whose state keeps its end so far in Seconds and the
 * start for the next Join in LastStart.
 */
#include "Engine/Animation/TweenChain.h"

#include "Engine/Animation/TweenState.h"

namespace Engine
{

TweenChain::TweenChain() : Tween(nullptr, 0.0f, nullptr)
{
    Find()->IsChain = true;
    Find()->Shape = Ease::Linear;
}

TweenChain& TweenChain::Append(const Tween& tween)
{
    Add(tween, false);
    return *this;
}

TweenChain& TweenChain::Join(const Tween& tween)
{
    Add(tween, true);
    return *this;
}

TweenChain& TweenChain::Gap(float seconds)
{
    Detail::TweenState& chain = Extended();
    // A Join after the gap starts together with it: at 2 s, Gap(0.5) leaves LastStart 2 and
    // Seconds 2.5.
    chain.LastStart = chain.Seconds;
    chain.Seconds += std::max(seconds, 0.0f);
    return *this;
}

TweenChain& TweenChain::Call(Callback<> callback)
{
    return Append(Tween(nullptr, 0.0f, nullptr).OnEnd(std::move(callback)));
}

void TweenChain::Add(const Tween& tween, bool isJoined)
{
    Detail::TweenState& chain = Extended();
    const double start = isJoined ? chain.LastStart : chain.Seconds;
    chain.LastStart = start;
    Detail::TweenState* part = tween.Find();
    // A state may have one chain only, since that chain releases it.
    if (!part || part->IsPart || part == &chain)
        return;
    part->IsPart = true;
    // From own seconds to the chain's: 1.5 s at speed 2 take 0.75.
    const double end = start + part->Length() / part->Speed;
    chain.Parts.push_back({part, start, end});
    chain.Seconds = std::max(chain.Seconds, end);
}

Detail::TweenState& TweenChain::Extended()
{
    if (IsOver())
        *this = TweenChain();
    return *Find();
}

}
