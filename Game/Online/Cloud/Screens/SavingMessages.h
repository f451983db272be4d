#pragma once

#include <string>

#include "Engine/Tasks/Task.h"

namespace Orlamet
{
class IScreenHolder;
}

namespace Vardun
{

/// Shows a message that must not be missed: it waits for its turn when another one is open. Ends when the player has
/// closed it, and at once without screens.
Engine::Task<> TellOfSaving(Orlamet::IScreenHolder* screens, std::string caption, std::string text, std::string icon);

}
