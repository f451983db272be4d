/*
 * Animates a popup's opening and closing and lets callers wait for its end. FadeOut clears
 * m_Opened and calls OnClosed; WaitForClose watches that flag.
 */
#include "Packages/Legacy/Screens/BasePopupScreen.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Input/Input.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"

namespace Orlamet::Legacy
{

void BasePopupScreen::ColiderHide()
{
    if (!Engine::Input::IsOverUI())
        Manager().CloseLastPopup();
}

Engine::Task<> BasePopupScreen::FadeIn()
{
    if (Engine::Image* background = Background())
    {
        Engine::Tween::KillAll(*background); // it fades out for longer than the popup takes to close
        Engine::FadeTo(*background, 1.0f, 0.3f).From(0.0f);
    }
    co_await Engine::ScaleTo(*m_Panel, 1.0f, 0.45f).From(0.0f).SetEase(Engine::Ease::OutBack);
}

Engine::Task<> BasePopupScreen::FadeOut(std::function<void()> onCompete)
{
    // Not awaited: its 0.6 seconds run on after the panel's 0.3.
    if (Engine::Image* background = Background())
        Engine::FadeTo(*background, 0.0f, 0.6f);
    co_await Engine::ScaleTo(*m_Panel, 0.0f, 0.3f);
    // The owner may have gone during the wait; onCompete is then skipped.
    if (HasOwner())
        onCompete();
    m_Opened = false;
    // Emptied before the call, so a listener added meanwhile is kept for the next closing.
    std::exchange(OnClosed, {})(*this);
}

void BasePopupScreen::WhenClosed(Engine::Callback<BasePopupScreen&> onClosed)
{
    OnClosed.Clear();
    OnClosed.Add(std::move(onClosed));
}

Engine::Task<> BasePopupScreen::WaitForClose(Engine::CancelToken cancelToken)
{
    // Set here, so a call after FadeOut has ended waits for the next closing.
    m_Opened = true;
    co_await Engine::WaitUntil([this] { return !m_Opened || !HasOwner(); }, cancelToken);
    m_Opened = false;
}

}

ENGINE_TYPE(Orlamet::Legacy::BasePopupScreen);
