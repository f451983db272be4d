#pragma once

#include "Game/Core/IServiceInstaller.h"

namespace Vardun
{

/// Brings what a scene adds to the game: services, installers, objects to initialise. The scene loader takes the first
/// one among the scene's root objects.
class ISceneRoot : public IServiceInstaller
{
public:
    virtual std::vector<Orlamet::AnyObject> RegisteringServices() const = 0;
    /// Gathers all that; once, when the scene has been loaded.
    virtual void ProcessObjects() = 0;
};

}
