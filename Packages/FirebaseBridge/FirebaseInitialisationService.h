#pragma once

#include <memory>
#include <vector>

#include "Engine/Tasks/Task.h"
#include "Packages/FirebaseBridge/IFirebaseService.h"

namespace Orlamet
{

enum class FirebaseResult
{
    Sucess,
    Fail
};

/// Asks the cloud backend whether the device has what it needs.
class IFirebaseInitialisationBridge
{
public:
    virtual ~IFirebaseInitialisationBridge() = default;
    virtual Engine::Task<FirebaseResult> CheckAndFixDependenciesAsync() = 0;
};

/// Checks the cloud backend and then tells the services that wait for it, in the order in which they were added.
class FirebaseInitialisationService
{
public:
    explicit FirebaseInitialisationService(std::unique_ptr<IFirebaseInitialisationBridge> bridge)
        : m_FirebaseBridge(std::move(bridge))
    {
    }

    /// May be tried again after a failure.
    Engine::Task<FirebaseResult> Initialise();
    /// The service must live as long as this one. Once the backend is ready it is told at once.
    void AddService(IFirebaseService& service);
    /// Each frame: the services hear of the backend in the first one after the check.
    void Tick();

private:
    std::unique_ptr<IFirebaseInitialisationBridge> m_FirebaseBridge;
    std::vector<IFirebaseService*> m_ServicesToInit;
    bool m_Initialised = false;
};

}
