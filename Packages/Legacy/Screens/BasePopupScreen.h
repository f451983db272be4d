#pragma once

#include "Engine/Tasks/Cancel.h"
#include "Packages/Legacy/Screens/ScreenView.h"

namespace Orlamet::Legacy
{

/// A panel that pops up before a blurred background.
class BasePopupScreen : public ScreenView
{
public:
    /// Raised once, at the next closing.
    Engine::Event<BasePopupScreen&> OnClosed;

    bool IsPopup() const override { return true; }
    void Back() override { Manager().ClosePopup(GetType()); }
    /// For what catches taps beside the panel.
    void ColiderHide();

    Engine::Task<> FadeIn();
    /// Those who wait for the closing are told after `onCompete`.
    Engine::Task<> FadeOut(std::function<void()> onCompete);

    /// In place of all other listeners.
    void WhenClosed(Engine::Callback<BasePopupScreen&> onClosed);
    /// Cancelling ends the wait and leaves the popup open.
    virtual Engine::Task<> WaitForClose(Engine::CancelToken cancelToken = {});

private:
    Engine::Ref<Engine::Place> m_Panel;
    bool m_Opened = false;

    BOOST_DESCRIBE_CLASS(BasePopupScreen, (ScreenView), (ColiderHide), (), (m_Panel))
};

}
