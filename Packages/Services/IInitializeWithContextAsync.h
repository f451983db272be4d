#pragma once

#include "Engine/Tasks/Task.h"
#include "Packages/Services/Lifecycle.h"

namespace Orlamet
{

/// For screens and widgets that have to wait while they set themselves up. The service container does not call it.
template <class TContext>
class IInitializeWithContextAsync : public virtual IDeInitializable
{
public:
    virtual Engine::Task<> Initialize(TContext& context) = 0;
};

}
