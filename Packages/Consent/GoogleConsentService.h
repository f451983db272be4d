#pragma once

#include "Engine/Platform/ConsentForm.h"

namespace Orlamet
{

/// Asks the player for consent where the law wants it, before anything else starts. Neither call fails, and neither
/// waits long for anybody but the player: what goes wrong is logged.
class GoogleConsentService
{
public:
    /// The settings count in a developer's build only.
    explicit GoogleConsentService(const Engine::ConsentDebugSettings& debug = {});

    /// Finds out whether this player must be asked.
    Engine::Task<> InitializeAsync();
    /// Ends when the player has answered, at once when nobody asks. False after an error.
    Engine::Task<bool> TryShowDialogAsync();

private:
    void Fail(const char* error);

    Engine::ConsentRequest m_Request;
    bool m_ErrorState = false;
};

}
