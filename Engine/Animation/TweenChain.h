#pragma once

#include "Engine/Animation/Tween.h"

namespace Engine
{

/// Tweens that play one after the other or together, as one:
///     TweenChain chain;
///     chain.Append(ScaleTo(badge, 1.1f, 0.2f)).Join(FadeTo(text, 1.0f, 0.2f)).Gap(0.5f).Call([] { … });
/// It starts by itself and may be extended while it plays; one that is over begins anew with what it is given. What is
/// appended is set up before, and from then on moved by the chain. The chain ends, silently, when a part has lost its
/// target. An ease of its own bends the time of the whole.
class TweenChain : public Tween
{
public:
    TweenChain();

    /// After everything that is there.
    TweenChain& Append(const Tween& tween);
    /// Together with the one appended last.
    TweenChain& Join(const Tween& tween);
    TweenChain& Gap(float seconds);
    TweenChain& Call(Callback<> callback);

private:
    void Add(const Tween& tween, bool isJoined);
    Detail::TweenState& Extended();
};

}
