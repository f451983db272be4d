#include "Game/Home/Navigation/NavigationTabs.h"

#include "Engine/Types/Describe.h"
#include "Game/Home/BattleScreen.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

ENGINE_TYPE(BattleScreenNavigation);

const Engine::Type& BattleScreenNavigation::GetScreenType() const
{
    return Engine::TypeOf<BattleScreen>();
}

void BattleScreenNavigation::OnShowScreen(Orlamet::IScreenHolder& screens)
{
    screens.CloseUntil(BattleScreen::ID);
}

}
