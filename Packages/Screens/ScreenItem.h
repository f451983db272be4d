#pragma once

#include "Packages/Screens/IWidgetProvider.h"
#include "Packages/Screens/Screen.h"
#include "Packages/Screens/ScreenId.h"

namespace Orlamet
{

class IScreenBackground;
class ScreenHolderBase;

/// Leads the screen of one class, and its widgets, through their life. The holder keeps one for each class that it was
/// ever asked for, beside itself. A part that fails while it is hidden, updated or uncovered is logged and disturbs
/// nobody else.
class ScreenItem final : public Engine::Component, public IWidgetProvider
{
public:
    void SetDependencies(ScreenHolderBase& screenHolder, const Engine::Type& screenType);

    const Engine::Type& GetScreenType() const { return *m_ScreenType; }
    /// None before the first show.
    Screen* GetScreen() const { return m_Screen.Get(); }
    bool IsInitialized() const { return m_Initialized; }
    bool HasOwnBackground() const { return static_cast<bool>(m_ScreenBackground); }
    bool IsTransparent() const { return m_Screen->IsTransparent(); }
    bool IsOnStack() const { return m_IsScreenOnStack; }
    bool IsVisible() const { return m_Visible; }
    /// How often it has left the stack.
    int TimesClosed() const { return m_TimesClosed; }
    bool OnCanHideScreen(bool isTopScreen) const { return m_Screen->OnCanHideScreen(isTopScreen); }

    /// A show was requested. The data replace those of requests that still wait.
    void BeginOperation(std::unique_ptr<IScreenData> data);
    void EndOperation();

    // What a show does, in this order. All of it passes errors on.
    Engine::Task<> Initialize();
    Engine::Task<> SetupBeforeShow(bool addOnTop);
    void Show(bool isOnTop, int stackPositionFromTop);
    Engine::Task<> FadeIn() { return m_Screen->FadeIn(); }

    /// Another screen comes on top, or did not come after all.
    void SetOnTop(bool isOnTop) { m_TopScreen = isOnTop; }
    void ShowInstant(bool isOnTop, int stackPositionFromTop);
    void BeforeHide(bool stayOnStack, int stackPositionFromTop);
    void HideInstant(bool stayOnStack, int stackPositionFromTop);
    /// Fades the top screen out and takes it off the stack.
    Engine::Task<> HideAsync();

    void OnUpdate(float time);
    void DeInitialize();

    void DestroyWidget(ScreenWidget& widget) override;
    void CloseParentScreen() override;
    IScreenHolder& GetScreenHolder() override;

private:
    void Register(ScreenWidget& widget, bool withChildren) override;
    Engine::Task<> RegisterAsync(ScreenWidget& widget, bool withChildren) override;
    Engine::Task<> RegisterWidget(ScreenWidget& widget, bool isAwaited = true);
    void UnregisterWidget(ScreenWidget& widget);

    /// Calls something of the screen or of a widget; an error ends only this call.
    template <class Call>
    void Try(Call call) const;
    /// The widgets that are there when the walk begins, in order.
    template <class Call>
    void TryWidgets(Call call) const;

    Engine::Ref<ScreenHolderBase> m_ScreenHolder;
    const Engine::Type* m_ScreenType = nullptr;
    Engine::Ref<Screen> m_Screen;
    Engine::Ref<IScreenBackground> m_ScreenBackground;
    std::vector<Engine::Ref<ScreenWidget>> m_Widgets;
    std::unique_ptr<IScreenData> m_ScreenData;
    int m_WaitingShows = 0;
    int m_TimesClosed = 0;
    bool m_Initialized = false;
    bool m_AutoSetupNewWidgets = false;
    bool m_IsScreenOnStack = false;
    bool m_Visible = false;
    bool m_TopScreen = false;

    BOOST_DESCRIBE_CLASS(ScreenItem, (Engine::Component), (), (), ())
};

}
