#pragma once

#include <string>

#include "Engine/Input/Input.h"
#include "Engine/Objects/Object.h"
#include "Engine/Tasks/Task.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

/// Whether a message or a question of the cloud may open: not over another message, the store's sheet or a battle.
bool MayTellOfSaving(const Orlamet::IScreenHolder& screens);

/// Shows a message that must not be missed: it waits until it may open. Ends when the player has closed it, and at once
/// without screens.
Engine::Task<> TellOfSaving(Orlamet::IScreenHolder* screens, std::string caption, std::string text, std::string icon);

/// As long as it lives, the player reads that his game is on its way, and can do nothing else.
class LoadingMessage
{
public:
    explicit LoadingMessage(Orlamet::IScreenHolder& screens);
    LoadingMessage(const LoadingMessage&) = delete;
    ~LoadingMessage();

private:
    const Engine::Ref<Orlamet::IScreenHolder> m_Screens;
    const Engine::InputBlock m_Block;
};

}
