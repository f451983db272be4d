#pragma once

#include "Engine/Tasks/Waits.h"

namespace Orlamet
{

// Pauses for awaited functions:
//     co_await DelayScaled(0.5f, token);
// A cancelled one ends early and without an error, so test the token afterwards.

/// Game time at the speed of its beginning: a faster battle waits shorter.
inline Engine::Wait DelayScaled(float seconds, const Engine::CancelToken& token = {})
{
    return Engine::WaitScaled(seconds, token);
}

/// Real time.
inline Engine::Wait DelayUnScaled(float seconds, const Engine::CancelToken& token = {})
{
    return Engine::WaitReal(seconds, token);
}

}
