#pragma once

#include "Engine/Animation/TweenChain.h"

namespace Engine
{
class Place;
}

namespace Orlamet
{

/// Pops in from its present scale, a little too large for a moment.
Engine::TweenChain DOAnimateShow(Engine::Place& place, float animationTime, Engine::Callback<> callback = {});
/// Swells and vanishes.
Engine::TweenChain DOAnimateHide(Engine::Place& place, float animationTime, Engine::Callback<> callback = {});

}
