#pragma once

#include <vector>

#include "Engine/Types/Type.h"

namespace Orlamet
{

/// For those who must not step between the player and what he has asked for. The screen holder has it.
class IScreenStack
{
public:
    virtual ~IScreenStack() = default;
    /// What lies on the stack or is about to come on top of it, from the top.
    virtual std::vector<const Engine::Type*> GetStackToBe() const = 0;
};

}
