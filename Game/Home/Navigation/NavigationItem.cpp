/*
 * Makes a tab open its screen and shows whether that screen is the one it stands on. IsOpen
 * decides the look of the tab, whether it can be pressed and whether its badge is cleared.
 */
#include "Game/Home/Navigation/NavigationItem.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Game/Core/Notifications/MiniNotificationsReciever.h"
#include "Game/Home/BattleScreen.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Screens/IWidgetProvider.h"

namespace Vardun
{

ENGINE_TYPE(NavigationItem);

void NavigationItem::Initialize(IVardunGameContext&)
{
    Button->OnClick.Add(this, &NavigationItem::ShowScreen);
    MarkIfOpen();
}

bool NavigationItem::IsOpen() const
{
    // Compares the addresses of the type objects, so only the exact screen type counts, not one
    // derived from it.
    return &Owner().GetAbove<Orlamet::Screen>()->GetType() == &GetScreenType();
}

void NavigationItem::MarkIfOpen()
{
    const bool isOpen = IsOpen();
    m_Mark->SetActive(isOpen);
    m_Unmark->SetActive(!isOpen);
    Button->SetUsable(!isOpen);
}

void NavigationItem::ClearBadge() const
{
    // A tab without a badge is passed over, and the badge of a tab whose screen is not open stays.
    if (auto* badge = Owner().GetBelow<MiniNotificationsReciever>(Engine::Search::All); badge && IsOpen())
        badge->Clear();
}

void NavigationItem::ShowScreen()
{
    // The new screen is requested before the old one is closed. A bar on the home screen skips the
    // closing.
    OnShowScreen(m_WidgetProvider->GetScreenHolder());
    if (!Owner().GetAbove<BattleScreen>())
        m_WidgetProvider->CloseParentScreen();
}

}
