#pragma once

#include <functional>
#include <string>

#include "Engine/Animation/TweenChain.h"
#include "Engine/Objects/Ref.h"

namespace Engine
{
class Label;
class ParticleSystem;
}

namespace Vardun
{

/// A statistic as players read it: "12", "12.5".
std::string StatText(float value);
/// What lies between two of them as they are read, so that value and gain add up to the next value.
float StatGain(float value, float next);

/// A step of the celebration of an upgrade: sparks fly, and the label counts to its new value. `textAt` gives the text
/// for a share of the way, 0 to 1; until its turn has come the label shows that of 0.
void AppendCountUp(Engine::TweenChain& effect, Engine::Label& label, const Engine::Ref<Engine::ParticleSystem>& sparks,
                   std::function<std::string(float)> textAt);
/// The same for a statistic.
void AppendCountUp(Engine::TweenChain& effect, Engine::Label& label, const Engine::Ref<Engine::ParticleSystem>& sparks,
                   float from, float to);

/// The value at a share of the way. Between whole numbers it counts in whole numbers.
float CountedAt(float from, float to, float share);

}
