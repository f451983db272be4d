#include "Game/Online/Cloud/Screens/ChooseGameCommand.h"

#include "Engine/Input/Input.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

void ChooseGameCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    ShowScreenCommand::OnSetContexts(locator);
    Require(locator, m_Cloud);
}

/// Whatever else is due waits for the player's choice, and for the game that he loads, but not for the cloud.
Engine::Task<> ChooseGameCommand::ShowScreen()
{
    m_Cloud->ChooseGame().Forget();
    const Engine::Ref<Orlamet::IScreenHolder> screens = &Screens();
    co_await Engine::WaitUntil(
        [&] { return !Engine::InputBlock::IsOn() && !(screens && screens->GetOnStack<ProfilePopup>(false)); });
}

}
