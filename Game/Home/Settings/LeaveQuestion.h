#pragma once

namespace Orlamet
{
class IScreenHolder;
}

namespace Vardun
{

class IPlayerSettingsService;

/// Asks whether the player really wants to leave, and lets him go.
void AskToLeave(Orlamet::IScreenHolder& screens, IPlayerSettingsService& settings);

}
