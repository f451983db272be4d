/*
 * Ties each tab of the bar to one screen. GetScreenType names the screen's type, by which
 * NavigationPanel::GetNavigator finds the tab, and OnShowScreen tells the screen holder how to get
 * there. The battle tab closes screens down to its own, while the others open theirs with Show.
 */
#include "Game/Home/Navigation/NavigationTabs.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/CardManagmentScreen.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Progress/League/Screens/TrophyScreen.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

ENGINE_TYPE(BattleScreenNavigation);
ENGINE_TYPE(MapScreenNavigationItem);
ENGINE_TYPE(TrophyScreenNavigation);
ENGINE_TYPE(ShopScreenNavigation);
ENGINE_TYPE(CardScreenNavigation);

const Engine::Type& BattleScreenNavigation::GetScreenType() const
{
    return Engine::TypeOf<BattleScreen>();
}

void BattleScreenNavigation::OnShowScreen(Orlamet::IScreenHolder& screens)
{
    // Goes back to the battle screen beneath instead of putting a second one on top.
    screens.CloseUntil(BattleScreen::ID);
}

const Engine::Type& MapScreenNavigationItem::GetScreenType() const
{
    return Engine::TypeOf<MapScreen>();
}

void MapScreenNavigationItem::OnShowScreen(Orlamet::IScreenHolder& screens)
{
    // The map comes without a back button and with a default-made MapLoadSetup.
    screens.Show(MapScreen::ID, {.MapSetup = MapLoadSetup(), .BackButton = false});
}

const Engine::Type& ShopScreenNavigation::GetScreenType() const
{
    return Engine::TypeOf<ShopScreen>();
}

void ShopScreenNavigation::OnShowScreen(Orlamet::IScreenHolder& screens)
{
    screens.Show(ShopScreen::ID);
}

const Engine::Type& CardScreenNavigation::GetScreenType() const
{
    return Engine::TypeOf<CardManagmentScreen>();
}

void CardScreenNavigation::OnShowScreen(Orlamet::IScreenHolder& screens)
{
    // The screen takes its first tab as data, so each press asks for the army.
    screens.Show(CardManagmentScreen::ID, CardNavigationTab::Army);
}

const Engine::Type& TrophyScreenNavigation::GetScreenType() const
{
    return Engine::TypeOf<TrophyScreen>();
}

void TrophyScreenNavigation::OnShowScreen(Orlamet::IScreenHolder& screens)
{
    screens.Show(TrophyScreen::ID);
}

}
