#pragma once

#include "Packages/Services/ILocator.h"

namespace Orlamet
{

/// The service container: a locator that also leads what is registered through its life. Called in this order:
/// `Register` for each service, `Initialize`, `Start`, `OnUpdate` once a frame, `Deinitialize`. An error in a service
/// ends the call and reaches the caller. The services belong to whoever registers them.
class IDependencyManager : public virtual ILocator
{
public:
    /// Initialises everything in the order of registration. Nothing may be registered meanwhile.
    virtual void Initialize() = 0;
    virtual void Start() = 0;
    virtual void OnUpdate() = 0;
    /// In the order of registration, too. The services can still be found afterwards.
    virtual void Deinitialize() = 0;
};

}
