#pragma once

#include "Packages/Services/ILocator.h"

namespace Orlamet
{

/// What every service is initialised with.
class IGameContext
{
public:
    virtual ~IGameContext() = default;
    /// Finds the services of the running game.
    virtual ILocator& ServiceLocator() = 0;
};

}
