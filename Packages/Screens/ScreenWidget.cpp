/*
 * Keeps the provider that ScreenItem hands to a widget before initialising it.
 */
#include "Packages/Screens/ScreenWidget.h"

#include "Engine/Types/Describe.h"
#include "Packages/Screens/IWidgetProvider.h"

namespace Orlamet
{

void ScreenWidget::SetWidgetProvider(IWidgetProvider& widgetProvider)
{
    m_WidgetProvider = &widgetProvider;
}

}

ENGINE_TYPE(Orlamet::ScreenWidget);
