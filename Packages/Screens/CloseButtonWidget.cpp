/*
 * Subscribes to a button's click when the screen is shown and unsubscribes when it is hidden. A
 * click goes to the widget provider, which is asked to close the parent screen.
 */
#include "Packages/Screens/CloseButtonWidget.h"

#include "Engine/Types/Describe.h"
#include "Packages/Screens/IWidgetProvider.h"

namespace Orlamet
{

void CloseButtonWidget::OnShow(bool isOnTop)
{
    if (!m_Button)
        m_Button = Owner().Get<Engine::Button>();
    m_Button->OnClick.Add(this, &CloseButtonWidget::CloseScreen);
}

void CloseButtonWidget::OnHide(bool stayOnStack, bool isOnTop)
{
    if (m_Button) // else it goes without having been shown
        m_Button->OnClick.Remove(this, &CloseButtonWidget::CloseScreen);
}

void CloseButtonWidget::CloseScreen()
{
    m_WidgetProvider->CloseParentScreen();
}

}

ENGINE_TYPE(Orlamet::CloseButtonWidget);
