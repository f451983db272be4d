#include "Game/Home/Navigation/NavigationTabs.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/CardManagmentScreen.h"
#include "Game/Home/BattleScreen.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

ENGINE_TYPE(BattleScreenNavigation);
ENGINE_TYPE(CardScreenNavigation);

const Engine::Type& BattleScreenNavigation::GetScreenType() const
{
    return Engine::TypeOf<BattleScreen>();
}

void BattleScreenNavigation::OnShowScreen(Orlamet::IScreenHolder& screens)
{
    screens.CloseUntil(BattleScreen::ID);
}

const Engine::Type& CardScreenNavigation::GetScreenType() const
{
    return Engine::TypeOf<CardManagmentScreen>();
}

void CardScreenNavigation::OnShowScreen(Orlamet::IScreenHolder& screens)
{
    screens.Show(CardManagmentScreen::ID, CardNavigationTab::Army);
}

}
