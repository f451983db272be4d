#pragma once

#include "Game/Core/IVardunGameState.h"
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
    /// All services, for whoever looks for objects of any kind: commands, conditions.
    Orlamet::ILocator& GeneralLocator() { return ServiceLocator(); }
};

/// Whatever wants the game context when the game starts: installers, scene objects, settings assets.
using IInitializableContext = Orlamet::IInitializable<IVardunGameContext>;

}
