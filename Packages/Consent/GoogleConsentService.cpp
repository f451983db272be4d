#include "Packages/Consent/GoogleConsentService.h"

#include "Engine/Platform/ConsentForm.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Platform/PlatformError.h"
#include "Engine/Tasks/Waits.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Orlamet
{

namespace
{

constexpr float AnswerLimit = 5.0f;

}

Engine::Task<> GoogleConsentService::InitializeAsync()
{
    try
    {
        const auto form = Engine::Platform::Current().ConsentForm;
        const Engine::Task<> update = form->Update();
        if (co_await Engine::Within(update, AnswerLimit))
            co_await update;
        else
            Fail("the consent service does not answer");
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
        co_await form->ShowIfRequired();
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
