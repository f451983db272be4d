/*
 * Makes the initialisation service before the subclass creates its services, because they are
 * added to it.
 */
#include "Packages/FirebaseBridge/FirebaseMonoBootstrap.h"

#include "Engine/Types/Describe.h"

namespace Orlamet
{

void FirebaseMonoBootstrap::Created()
{
    m_InitializationService = std::make_unique<FirebaseInitialisationService>(GetProjectBridge());
    CreateFirebaseServices();
}

}

ENGINE_TYPE(Orlamet::FirebaseMonoBootstrap);
