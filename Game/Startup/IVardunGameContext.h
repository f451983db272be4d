#pragma once

#include "Game/Startup/IVardunGameState.h"
#include "Packages/Services/IDependencyManager.h"
#include "Packages/Services/IGameContext.h"

namespace Vardun
{

/// The running game, as its installers, services and scenes see it.
class IVardunGameContext : public Orlamet::IGameContext
{
public:
    virtual IVardunGameState& GameState() = 0;
    /// Where installers register what they make.
    virtual Orlamet::IDependencyManager& DependencyManager() = 0;
};

}
