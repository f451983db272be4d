#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{
class FadeGroup;
}

namespace Orlamet
{

class IScreenData;
class IScreenHolder;
class IWidgetProvider;

/// A full screen or a popup: the component at the root of its template. Screens derive from ScreenView, which says what
/// they are shown with, and override the hooks they need. The screen holder calls them in this order:
///
///     first show    Initialize (with the game context, where the screen wants it)
///     each show     OnSetupBeforeShow, OnShow, OnStackChange, OnFadeIn; then OnUpdate each frame while it is visible
///     covered       OnBeforeHide, OnStackChange, OnHide; uncovered: OnShow, OnStackChange
///     closed        OnCanHideScreen, OnBeforeHide, OnFadeOut, OnStackChange, OnHide, OnCleanUp
class Screen : public Engine::Component
{
public:
    /// Hands over what the screen was asked to show.
    virtual Engine::Task<> SetupBeforeShow(IScreenData* data) = 0;

    void SetScreenProviders(IScreenHolder& screenHolder, IWidgetProvider& widgetProvider);
    void StackChange(bool visible, int stackPositionFromTop) { OnStackChange(visible, stackPositionFromTop); }
    void Show(bool isOnTop) { OnShow(isOnTop); }
    Engine::Task<> FadeIn() { return OnFadeIn(); }
    void ScreenUpdate(float time, bool isTopScreen) { OnUpdate(time, isTopScreen); }
    void BeforeHide(bool stayOnStack, bool isOnTop) { OnBeforeHide(stayOnStack, isOnTop); }
    Engine::Task<> FadeOut() { return OnFadeOut(); }
    void Hide(bool stayOnStack, bool isOnTop) { OnHide(stayOnStack, isOnTop); }
    void CleanUp();

    /// Whether the screen may be closed now. Not asked when others are closed until one is on top.
    virtual bool OnCanHideScreen(bool isTopScreen) { return true; }
    /// The screens below stay visible.
    bool IsTransparent() const { return m_IsTransparentScreen; }

    /// Ends when the screen has left the stack, not when it is only covered.
    Engine::Task<> WaitForHide();
    /// For its own buttons.
    void CloseScreen();

protected:
    virtual void OnShow(bool isOnTop) {}
    /// 0 is the top of the stack.
    virtual void OnStackChange(bool visible, int stackPositionFromTop) {}
    /// Both play the ScreenMotion of the template, if it has one.
    virtual Engine::Task<> OnFadeIn();
    virtual Engine::Task<> OnFadeOut();
    /// In scaled game time.
    virtual void OnUpdate(float time, bool isTopScreen) {}
    virtual void OnBeforeHide(bool stayOnStack, bool isOnTop) {}
    virtual void OnHide(bool stayOnStack, bool isOnTop) {}
    virtual void OnCleanUp() {}

    Engine::Ref<IScreenHolder> m_ScreenHolder;
    Engine::Ref<IWidgetProvider> m_WidgetProvider;
    bool m_ScreenOnStack = false;

private:
    Engine::Ref<Engine::FadeGroup> m_CanvasGroup; // the object's own when none is named
    bool m_IsTransparentScreen = false;

    BOOST_DESCRIBE_CLASS(Screen, (Engine::Component), (CloseScreen), (), (m_CanvasGroup, m_IsTransparentScreen))
};

}
