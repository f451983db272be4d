#include "Game/Online/Cloud/Screens/ChooseGameCommand.h"

#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

void ChooseGameCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    ShowScreenCommand::OnSetContexts(locator);
    Require(locator, m_Cloud);
}

Engine::Task<> ChooseGameCommand::ShowScreen()
{
    return m_Cloud->ChooseGame();
}

}
