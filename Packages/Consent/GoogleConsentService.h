#pragma once

#include "Engine/Tasks/Task.h"

namespace Orlamet
{

/// Asks the player for consent where the law wants it, before anything else starts. Neither call fails: what goes wrong
/// is logged.
class GoogleConsentService
{
public:
    /// Finds out whether this player must be asked; gives up when no answer comes.
    Engine::Task<> InitializeAsync();
    /// Ends when the player has answered, at once when nobody asks. False after an error.
    Engine::Task<bool> TryShowDialogAsync();

private:
    void Fail(const char* error);

    bool m_ErrorState = false;
};

}
