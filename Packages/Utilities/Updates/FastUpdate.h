#pragma once

#include "Engine/Events/Callback.h"

namespace Orlamet
{

enum class UpdateExecutionOrder
{
    OnBeforeUpdate,
    OnUpdate,
    OnAfterUpdate
};

/// Three lists of functions that run each frame, one list after the other, each in the order of adding. So what
/// prepares values, what uses them and what follows up need not know each other. A change counts from the next frame.
class FastUpdate
{
public:
    static void Add(UpdateExecutionOrder list, const Engine::Callback<>& action);
    static void Remove(UpdateExecutionOrder list, const Engine::Callback<>& action);
};

}
