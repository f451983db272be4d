/*
 * Turns statistics into text and adds counting labels to a tween chain. Values, gains and counted
 * steps are all rounded to one decimal by the same helper, so what a label shows on the way agrees
 * with what it shows at rest.
 */
#include "Game/Cards/Screens/Details/CountUp.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Particles/ParticleSystem.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Text/Format.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Cards/Screens/OptionalViews.h"

namespace Vardun
{

static float AsRead(float value)
{
    // 12.34 becomes 12.3.
    return std::round(value * 10.0f) / 10.0f;
}

std::string StatText(float value)
{
    return Engine::NumberText(AsRead(value), "0.#");
}

float StatGain(float value, float next)
{
    // From 1.04 to 1.16 the gain is 1.2 - 1.0 = 0.2, where the bare difference would read 0.1.
    return AsRead(next) - AsRead(value);
}

void AppendCountUp(Engine::TweenChain& effect, Engine::Label& label, const Engine::Ref<Engine::ParticleSystem>& sparks,
                   std::function<std::string(float)> textAt)
{
    constexpr float Seconds = 0.3f;
    // Written while the chain is being built, not when the step's turn comes.
    label.SetText(textAt(0.0f));
    effect.Call([sparks] {
        PlayIfSet(sparks);
        Engine::Sounds::PlayGroup("Coin", {.Volume = 0.5f, .Pitch = 1.3f});
    });
    const auto write = [&label, textAt = std::move(textAt)](float share) { label.SetText(textAt(share)); };
    effect.Append(Engine::TweenValue(0.0f, 1.0f, Seconds, write).OwnedBy(label));
}

void AppendCountUp(Engine::TweenChain& effect, Engine::Label& label, const Engine::Ref<Engine::ParticleSystem>& sparks,
                   float from, float to)
{
    AppendCountUp(effect, label, sparks, [=](float share) { return StatText(CountedAt(from, to, share)); });
}

float CountedAt(float from, float to, float share)
{
    const float value = std::lerp(from, to, share);
    // From 10 to 13, half way is 11.5 and gives 12; from 10 to 12.5 it stays 11.25.
    return from == std::round(from) && to == std::round(to) ? std::round(value) : value;
}

}
