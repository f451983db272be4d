/*
 * Gives screens their default behaviour: fades play the motion on the screen's own object, if
 * there is one, and closing goes through the holder as a request.
 */
#include "Packages/Screens/Screen.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Screens/IWidgetProvider.h"
#include "Packages/Screens/ScreenMotion.h"

namespace Orlamet
{

void Screen::SetScreenProviders(IScreenHolder& screenHolder, IWidgetProvider& widgetProvider)
{
    m_ScreenHolder = &screenHolder;
    m_WidgetProvider = &widgetProvider;
}

void Screen::CleanUp()
{
    // Ends WaitForHide. Alpha and motion are put back to rest because the same object is shown
    // again next time, and a fade may have left them changed.
    m_ScreenOnStack = false;
    if (!m_CanvasGroup)
        m_CanvasGroup = Owner().Get<Engine::FadeGroup>();
    if (m_CanvasGroup)
        m_CanvasGroup->SetAlpha(1.0f);
    if (auto* motion = Owner().Get<ScreenMotion>())
        motion->Rest();
    OnCleanUp();
}

Engine::Task<> Screen::WaitForHide()
{
    if (m_ScreenOnStack)
        co_await Engine::WaitUntil([this] { return !m_ScreenOnStack; });
}

void Screen::CloseScreen()
{
    // Names the screen by its runtime class, so derived screens need not override this.
    m_ScreenHolder->Close(GetType());
}

Engine::Task<> Screen::OnFadeIn()
{
    if (auto* motion = Owner().Get<ScreenMotion>())
        co_await motion->Enter();
}

Engine::Task<> Screen::OnFadeOut()
{
    if (auto* motion = Owner().Get<ScreenMotion>())
        co_await motion->Leave();
}

}

ENGINE_TYPE(Orlamet::Screen);
