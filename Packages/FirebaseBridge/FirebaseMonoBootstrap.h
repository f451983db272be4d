#pragma once

#include <memory>

#include "Engine/Objects/Component.h"
#include "Packages/FirebaseBridge/FirebaseInitialisationService.h"

namespace Orlamet
{

/// Brings up the cloud backend with the scene that holds it, and the services that work with it.
class FirebaseMonoBootstrap : public Engine::Component
{
protected:
    virtual std::unique_ptr<IFirebaseInitialisationBridge> GetProjectBridge() = 0;
    /// Makes the services and adds them to the initialisation service.
    virtual void CreateFirebaseServices() = 0;

    void Created() override;
    void EachFrame() override { m_InitializationService->Tick(); }

    std::unique_ptr<FirebaseInitialisationService> m_InitializationService;

private:
    BOOST_DESCRIBE_CLASS(FirebaseMonoBootstrap, (Engine::Component), (), (), ())
};

}
