/*
 * Checks the backend in a task and holds back the services until that has succeeded. Initialise
 * only sets the flag; Tick then tells those waiting, and AddService tells later ones directly.
 */
#include "Packages/FirebaseBridge/FirebaseInitialisationService.h"

#include "Engine/Debug/Logger.h"

namespace Orlamet
{

namespace
{

const Engine::Logger& FirebaseInitialisationServiceLog = Engine::Logger::For("FirebaseInitialisationService");

}

Engine::Task<FirebaseResult> FirebaseInitialisationService::Initialise()
{
    const FirebaseResult result = co_await m_FirebaseBridge->CheckAndFixDependenciesAsync();
    // After a failure the waiting list is untouched, so a later success still reaches it.
    if (result == FirebaseResult::Sucess)
        m_Initialised = true;
    else
        FirebaseInitialisationServiceLog.Error("Firebase CheckAndFixDependenciesAsync failed");
    co_return result;
}

void FirebaseInitialisationService::AddService(IFirebaseService& service)
{
    // An exception from the service reaches the caller here, while Tick catches and logs it.
    if (m_Initialised)
        service.OnFirebaseInitialised();
    else
        m_ServicesToInit.push_back(&service);
}

void FirebaseInitialisationService::Tick()
{
    if (!m_Initialised || m_ServicesToInit.empty())
        return;
    // The list is taken out first, so each entry is told once. The try stands inside the loop so
    // that one failure does not keep the rest from hearing.
    for (IFirebaseService* service : std::exchange(m_ServicesToInit, {}))
        try
        {
            service->OnFirebaseInitialised();
        }
        catch (const std::exception& error)
        {
            FirebaseInitialisationServiceLog.Error("A service cannot use the cloud backend: ", error.what());
        }
}

}
