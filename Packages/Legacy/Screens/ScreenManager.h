#pragma once

#include "Engine/UI/Canvas.h"
#include "Packages/Legacy/Screens/BasePopupScreen.h"
#include "Packages/Legacy/Screens/IScreenLoader.h"

namespace Orlamet::Legacy
{

struct ScreenChangeArgs
{
    IScreenView* From = nullptr;
    IScreenView* To = nullptr;
};

/// One full screen with popups over it, on one canvas. Each class has one view, which is kept when it is closed.
///     manager.ShowScreen<ShopView>();
class ScreenManager : public Engine::Component, public IScreenManager
{
public:
    static Engine::Event<ScreenView&>& OnViewInitialised();
    static Engine::Event<>& OnManagerInitialised();

    bool Active = false;
    bool PreventEscapeClick = false;
    Engine::Event<ScreenView&> OnBackClick; // of any full screen
    Engine::Event<const ScreenChangeArgs&> OnScreenChange;

    void Setup(const Engine::Colour& fadeColor, Legacy::FadeType fadingType, Engine::Canvas& canvas);
    void FillPrefabs(ScreenPrefabs screenPrefabs) { m_Prefabs = std::move(screenPrefabs); }
    /// Before the first frame: copies of these, in place of one view for each known class.
    void PreInstantiateScreens(std::span<const ScreenView* const> views);

    /// Made when there is none yet. Throws std::invalid_argument when its template is missing.
    ScreenView& GetView(const Engine::Type& type);
    template <class T>
    T& GetView()
    {
        return static_cast<T&>(GetView(Engine::TypeOf<T>()));
    }

    /// As a popup when its attribute says so or its class has "Popup" in its name.
    ScreenView& ShowScreen(const Engine::Type& type, ScreenView::Params initParams, bool directionForward = true);
    template <class T>
    T& ShowScreen(ScreenView::Params initParams = nullptr, bool directionForward = true)
    {
        return static_cast<T&>(ShowScreen(Engine::TypeOf<T>(), std::move(initParams), directionForward));
    }
    /// The view is made and given at once.
    template <class T>
    T& ShowScreenDelayed(float delay, ScreenView::Params initParams = nullptr)
    {
        T& view = GetView<T>();
        view.InitScreen(std::move(initParams));
        OpenAfter(delay, view);
        return view;
    }

    void CloseLastPopup() override;
    void ClosePopup(const Engine::Type& type) override;
    /// The first open one that is a T, or derives from it.
    template <class T>
    void ClosePopup()
    {
        CloseFirst([](const BasePopupScreen& popup) { return dynamic_cast<const T*>(&popup) != nullptr; });
    }
    /// Only the top one is seen to close.
    void CloseAllPopups();
    void NavigationBackClicked();

    /// The top popup, else the full screen, else none.
    ScreenView* CurrentScreen() const;
    Legacy::FadeType FadeType() const override { return m_FadingType; }
    Engine::Canvas& Canvas() const override { return *m_Canvas; }
    Engine::Colour GetFadeColor(float alfa) const override { return m_FadeColor.WithAlpha(alfa); }

    void Created() override;
    void FirstFrame() override;
    void EachFrame() override;

protected:
    virtual void OnInitialized();
    virtual void PopupFadeInFinish(BasePopupScreen& popup) {}

private:
    ScreenView& InstantiateScreen(const Engine::Type& type);
    ScreenView& InstantiateScreenPrefab(const Engine::SceneObject& prefab);
    void SetupNewPrefab(ScreenView& view);

    void OpenAfter(float delay, ScreenView& view);
    void Open(ScreenView& view, bool directionForward);
    Engine::Task<> OpenScreen(Engine::Ref<ScreenView> screen, bool directionForward);
    Engine::Task<> Replace(Engine::Ref<ScreenView> next, bool directionForward);
    void OpenPopup(BasePopupScreen& popup);
    Engine::Task<> ShowPopUpAsync(Engine::Ref<BasePopupScreen> popup, bool hasAnyPopup);
    void CloseFirst(const std::function<bool(const BasePopupScreen&)>& isMeant);
    void ProcessClosePopup(BasePopupScreen& popup);
    void OnPopupClosed(BasePopupScreen& popup);

    Engine::Colour m_FadeColor = Engine::Colour::Black;
    Legacy::FadeType m_FadingType = Legacy::FadeType::ImageFade;
    bool m_InstantiateScreens = false; // all of them in the first frame, else each when it is first shown
    Engine::Ref<Engine::Canvas> m_Canvas;
    std::vector<Engine::Ref<ScreenView>> m_ScreenList;

    std::unique_ptr<IScreenLoader> m_ScreenLoader = std::make_unique<ProjectAssemblyScreenLoader>();
    ScreenPrefabs m_Prefabs;
    Engine::Ref<ScreenView> m_CurrentScreenItemView;
    std::vector<Engine::Ref<BasePopupScreen>> m_OpenedPopups; // the top one last

    BOOST_DESCRIBE_CLASS(ScreenManager, (Engine::Component), (CloseLastPopup, CloseAllPopups), (),
                         (m_FadeColor, m_FadingType, m_InstantiateScreens, m_Canvas, m_ScreenList))
};

}
