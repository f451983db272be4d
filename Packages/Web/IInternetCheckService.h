#pragma once

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Orlamet
{

/// Whether the internet could be reached when that was last tried.
class IInternetCheckService : public virtual IService
{
public:
    /// With the first answer, and with every one that differs from the last.
    Engine::Event<IInternetCheckService&, bool> OnConnectionStatusChanged;
    /// After that, when the answer is yes.
    Engine::Event<IInternetCheckService&> OnConnectionRestored;

    /// False until the first answer.
    virtual bool HasInternetConnection() const = 0;
    /// Starts a check and returns at once.
    virtual void CheckConnection() = 0;
};

}
