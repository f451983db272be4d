#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Types/Type.h"

namespace Vardun
{

/// Tells which screen has taken the place of which on top of the others.
class IScreenChange
{
public:
    virtual ~IScreenChange() = default;

    /// From, to. Not for the first screen of the game.
    Engine::Event<const Engine::Type*, const Engine::Type*> OnScreenChange;
};

}
