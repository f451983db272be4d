#include "Game/Home/Navigation/NavigationItem.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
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

void NavigationItem::MarkIfOpen()
{
    const bool isOpen = &Owner().GetAbove<Orlamet::Screen>()->GetType() == &GetScreenType();
    m_Mark->SetActive(isOpen);
    m_Unmark->SetActive(!isOpen);
    Button->SetUsable(!isOpen);
}

void NavigationItem::ShowScreen()
{
    OnShowScreen(m_WidgetProvider->GetScreenHolder());
    if (!Owner().GetAbove<BattleScreen>())
        m_WidgetProvider->CloseParentScreen();
}

}
