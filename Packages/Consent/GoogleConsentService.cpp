/*
 * Runs the platform's consent form in two steps, an update of the consent state and then the
 * dialog. A PlatformError in either is logged and sets m_ErrorState, which stays set: after a
 * failed InitializeAsync, TryShowDialogAsync returns false without loading a form.
 */
#include "Packages/Consent/GoogleConsentService.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Platform/PlatformError.h"
#include "Engine/Tasks/Waits.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Orlamet
{

namespace
{

constexpr float AnswerLimit = 5.0f;

template <class T>
Engine::Task<T> InTime(Engine::Task<T> step)
{
    // A step that outlasts the limit becomes a PlatformError, so callers handle silence and
    // failure in one place.
    if (!co_await Engine::Within(step, AnswerLimit))
        throw Engine::PlatformError("the consent service does not answer");
    co_return co_await step;
}

}

GoogleConsentService::GoogleConsentService(const Engine::ConsentDebugSettings& debug)
{
    if (Engine::Platform::Current().Device->IsDeveloperBuild)
        m_Request.Debug = debug;
}

Engine::Task<> GoogleConsentService::InitializeAsync()
{
    try
    {
        const auto form = Engine::Platform::Current().ConsentForm;
        co_await InTime(form->Update(m_Request));
    }
    catch (const Engine::PlatformError& error)
    {
        Fail(error.what());
    }
}

Engine::Task<bool> GoogleConsentService::TryShowDialogAsync()
{
    if (m_ErrorState)
        co_return false;
    try
    {
        const auto form = Engine::Platform::Current().ConsentForm;
        // Only the loading is timed. Show waits for the player, who may read for longer than
        // AnswerLimit.
        if (co_await InTime(form->LoadIfRequired()))
            co_await form->Show();
    }
    catch (const Engine::PlatformError& error)
    {
        Fail(error.what());
    }
    co_return !m_ErrorState;
}

void GoogleConsentService::Fail(const char* error)
{
    m_ErrorState = true;
    LoggingConfiguration::GetLogger<GoogleConsentService>().Error("#### ", error);
}

}
