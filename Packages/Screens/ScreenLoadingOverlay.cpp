/*
 * Fades a cover in over the screens and removes it at once on Hide. Init must run first, as it
 * finds the fade group and background that the others use. Hide may arrive while Show is still
 * waiting, so Show looks at m_Visible again after its waits.
 */
#include "Packages/Screens/ScreenLoadingOverlay.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Packages/Screens/IScreenBackground.h"
#include "Packages/Screens/ScreenItem.h"
#include "Packages/Utilities/Objects/Rectangles.h"

namespace Orlamet
{

void ScreenLoadingOverlay::Init()
{
    if (!m_CanvasGroup)
        m_CanvasGroup = Owner().Get<Engine::FadeGroup>();
    m_CanvasGroup->SetAlpha(0.0f);
    Owner().SetActive(false);
    m_ScreenBackground = Owner().Get<IScreenBackground>();
    if (m_ScreenBackground)
        m_ScreenBackground->Init();
}

Engine::Task<> ScreenLoadingOverlay::Show(ScreenItem& screenItem)
{
    const Engine::Ref<ScreenItem> item = &screenItem;
    m_Visible = true;
    Owner().ToFront();
    if (m_ScreenBackground)
    {
        m_Type = &screenItem.GetScreenType();
        co_await m_ScreenBackground->RenderBackground(*m_Type);
    }
    // Hidden while the background was rendered: the overlay must not appear any more.
    if (m_Visible)
    {
        Owner().SetActive(true);
        if (m_FadeIn)
            co_await FadeInAlpha_Task(*m_CanvasGroup, m_FadeInTime, 0.0f, 1.0f);
        else
            m_CanvasGroup->SetAlpha(1.0f);
    }
    // Hide may have cleaned up before the rendering ended, so what came later is removed here.
    if (!m_Visible && m_ScreenBackground && !(item && item->HasOwnBackground()))
        m_ScreenBackground->CleanUp(*m_Type);
}

void ScreenLoadingOverlay::Hide(bool hasOwnBackground)
{
    if (!std::exchange(m_Visible, false))
        return;
    if (m_ScreenBackground && m_Type && !hasOwnBackground)
        m_ScreenBackground->CleanUp(*m_Type);
    // A fade still running would raise the alpha again after it is set to 0.
    Engine::Tween::KillAll(*m_CanvasGroup);
    m_CanvasGroup->SetAlpha(0.0f);
    Owner().SetActive(false);
}

}

ENGINE_TYPE(Orlamet::ScreenLoadingOverlay);
ENGINE_FACT(Orlamet::ScreenLoadingOverlay, (Engine::Needs{{&Engine::TypeOf<Engine::FadeGroup>()}}));
