/*
 * Keeps one full screen and a stack of popups on a canvas. A request finds or makes its view in
 * GetView, hands it the parameters and goes on to Open, which takes the path for screens or the
 * one for popups. The transitions are tasks that nobody waits for, so the state changes partway
 * through them: the old screen stays current until it has gone, and a popup stays in the stack
 * until its FadeOut reports back.
 */
#include "Packages/Legacy/Screens/ScreenManager.h"

#include "Engine/Content/Content.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Packages/Legacy/Screens/FadeableScreenView.h"
#include "Packages/Utilities/Objects/SceneObjects.h"

namespace Orlamet::Legacy
{

namespace
{

Engine::Event<ScreenView&> g_ViewInitialised;
Engine::Event<> g_ManagerInitialised;

const Engine::RestartStep g_ForgetManagerListeners([] {
    g_ViewInitialised.Clear();
    g_ManagerInitialised.Clear();
});

// A class without the attribute gets the defaults. They are static because a reference to them is
// returned.
const ViewAttribute& AttributeOf(const Engine::Type& type)
{
    static const ViewAttribute none;
    const auto* attribute = Engine::FactOf<ViewAttribute>(type);
    return attribute ? *attribute : none;
}

Engine::Task<> ShowView(ScreenView& view, bool isShown, bool directionForward)
{
    if (auto* fadeable = dynamic_cast<FadeableScreenView*>(&view))
        return isShown ? fadeable->FadeIn(directionForward) : fadeable->FadeOut(directionForward);
    // Other views have no transition: they switch at once, and there is nothing to wait for.
    view.Owner().SetActive(isShown);
    return {};
}

}

Engine::Event<ScreenView&>& ScreenManager::OnViewInitialised()
{
    return g_ViewInitialised;
}

Engine::Event<>& ScreenManager::OnManagerInitialised()
{
    return g_ManagerInitialised;
}

void ScreenManager::Created()
{
    // A canvas that is already set is kept.
    if (!m_Canvas)
        m_Canvas = Owner().Get<Engine::Canvas>();
}

void ScreenManager::FirstFrame()
{
    if (m_ScreenList.empty() && m_InstantiateScreens)
    {
        if (m_Prefabs.empty())
            m_Prefabs = m_ScreenLoader->GetScreenPrefabs();
        for (const auto& [type, prefab] : m_Prefabs)
            InstantiateScreen(*type);
    }
    // This also reaches views that were in the list before the first frame. Those made just above
    // are set up already and are passed over.
    for (const Engine::Ref<ScreenView>& view : m_ScreenList)
        SetupNewPrefab(*view);
    OnInitialized();
}

void ScreenManager::OnInitialized()
{
    g_ManagerInitialised();
}

void ScreenManager::EachFrame()
{
    // The flag stops the back key, not a direct call of NavigationBackClicked.
    if (!PreventEscapeClick && Engine::Input::BackWentDown())
        NavigationBackClicked();
}

void ScreenManager::NavigationBackClicked()
{
    if (ScreenView* top = CurrentScreen())
        top->Back();
}

void ScreenManager::Setup(const Engine::Colour& fadeColor, Legacy::FadeType fadingType, Engine::Canvas& canvas)
{
    m_FadeColor = fadeColor;
    m_FadingType = fadingType;
    m_Canvas = &canvas;
}

void ScreenManager::PreInstantiateScreens(std::span<const ScreenView* const> views)
{
    // This makes bare copies, so the canvas must be known by now. Their setup follows in the first
    // frame, or in GetView if that comes sooner.
    for (const ScreenView* view : views)
        InstantiateScreenPrefab(view->Owner());
    m_InstantiateScreens = false;
}

ScreenView& ScreenManager::InstantiateScreen(const Engine::Type& type)
{
    const std::string& path = AttributeOf(type).PrefabPath;
    const auto known = m_Prefabs.find(&type);
    const Engine::SceneObject* prefab = known == m_Prefabs.end() ? nullptr : known->second;
    // The path is the fallback, both for a class that is not in m_Prefabs and for one whose entry
    // is null.
    if (!prefab && Engine::Content::Exists(path))
        prefab = Engine::Content::Template(path);
    const ScreenView* view = prefab ? prefab->Get<ScreenView>() : nullptr;
    // A template whose view is of another class is refused like a missing one.
    if (!view || !view->GetType().Is(type))
        throw std::invalid_argument(Engine::Format("Prefab at path {0} not found for screen {1}", path, type.Name()));
    ScreenView& made = InstantiateScreenPrefab(*prefab);
    SetupNewPrefab(made);
    return made;
}

ScreenView& ScreenManager::InstantiateScreenPrefab(const Engine::SceneObject& prefab)
{
    // The copy is inactive, so that nothing shows before the view is opened.
    Engine::SceneObject& copy =
        Engine::MakeCopy(prefab, &m_Canvas->Owner(), Engine::Keep::LocalPlace, Engine::Copied::Inactive);
    return *m_ScreenList.emplace_back(copy.Get<ScreenView>());
}

void ScreenManager::SetupNewPrefab(ScreenView& view)
{
    // Having a manager marks a view as set up, so this may be called again without connecting the
    // events twice.
    if (view.HasScreenManager())
        return;
    view.Owner().SetParent(&m_Canvas->Owner(), Engine::Keep::LocalPlace);
    view.Owner().GetPlace().SetLocalScale(glm::vec3(1.0f));
    if (auto* rectangle = view.Owner().Get<Engine::UIPlace>())
        rectangle->SetOffsets(glm::vec2(0.0f), glm::vec2(0.0f));
    view.OnBackClick.Add({this, [this](ScreenView& sender) { OnBackClick(sender); }});
    view.Owner().SetActive(false);
    // The manager must be in place before the listeners and OnCreate run, since they may use it.
    view.SetScreenManager(*this);
    g_ViewInitialised(view);
    view.OnCreate();
}

ScreenView* ScreenManager::CurrentScreen() const
{
    return m_OpenedPopups.empty() ? m_CurrentScreenItemView.Get() : m_OpenedPopups.back().Get();
}

ScreenView& ScreenManager::GetView(const Engine::Type& type)
{
    if (m_CurrentScreenItemView && m_CurrentScreenItemView->GetType().Is(type))
    {
        // A popup with HideScreensUnder may have switched the current screen off.
        Activate(m_CurrentScreenItemView);
        return *m_CurrentScreenItemView;
    }
    for (const Engine::Ref<ScreenView>& view : m_ScreenList)
        if (view && &view->GetType() == &type)
        {
            SetupNewPrefab(*view); // when it is asked for before the first frame
            return *view;
        }
    return InstantiateScreen(type);
}

ScreenView& ScreenManager::ShowScreen(const Engine::Type& type, ScreenView::Params initParams, bool directionForward)
{
    ScreenView& view = GetView(type);
    // The parameters arrive before the view appears, and also when it is already open and Open
    // does nothing.
    view.InitScreen(std::move(initParams));
    Open(view, directionForward);
    return view;
}

void ScreenManager::OpenAfter(float delay, ScreenView& view)
{
    // This looks at the moment of the call; Open checks again once the delay is over.
    if (&view != CurrentScreen())
        Execute(*this, [this, view = Engine::Ref(&view)] { Open(*view, true); }, delay);
}

void ScreenManager::Open(ScreenView& view, bool directionForward)
{
    // Asking for the full screen again while popups lie over it changes nothing, and the popups
    // stay.
    if (&view == m_CurrentScreenItemView.Get() || &view == CurrentScreen())
        return;
    const Engine::Type& type = view.GetType();
    // GenericPopup, for example, counts as a popup by its name alone. The cast throws
    // std::bad_cast if such a view does not derive from BasePopupScreen.
    if (AttributeOf(type).IsPopup || type.Name().find("Popup") != std::string_view::npos)
        OpenPopup(dynamic_cast<BasePopupScreen&>(view));
    else
        OpenScreen(&view, directionForward).Forget();
}

Engine::Task<> ScreenManager::OpenScreen(Engine::Ref<ScreenView> screen, bool directionForward)
{
    // Read before Replace, which changes the current screen. With popups open this is the top one.
    const Engine::Ref<ScreenView> before = CurrentScreen();
    // Not awaited, so the old screen leaves while the new one comes in.
    Replace(screen, directionForward).Forget();
    co_await ShowView(*screen, true, directionForward);
    // Told after the new view's FadeIn has ended, whereas OpenPopup tells it before the popup
    // appears.
    OnScreenChange({before.Get(), screen.Get()});
}

Engine::Task<> ScreenManager::Replace(Engine::Ref<ScreenView> next, bool directionForward)
{
    if (m_CurrentScreenItemView)
        co_await ShowView(*m_CurrentScreenItemView, false, directionForward);
    // Until the old screen has gone, CurrentScreen still gives the old one when no popup is open.
    m_CurrentScreenItemView = next;
}

void ScreenManager::OpenPopup(BasePopupScreen& popup)
{
    // Must be read before the popup is added, or it would be true each time.
    const bool hasAnyPopup = !m_OpenedPopups.empty();
    ScreenView* before = CurrentScreen();
    // A popup that is open further down moves to the top in place of being listed twice: A, B
    // becomes B, A when A is opened again.
    std::erase(m_OpenedPopups, &popup);
    m_OpenedPopups.push_back(&popup);
    OnScreenChange({before, &popup});
    ShowPopUpAsync(&popup, hasAnyPopup).Forget();
}

Engine::Task<> ScreenManager::ShowPopUpAsync(Engine::Ref<BasePopupScreen> popup, bool hasAnyPopup)
{
    co_await popup->RenderBackground(!hasAnyPopup);
    popup->Owner().SetActive(true);
    popup->Owner().ToFront();
    // Hidden only after the background has been rendered, as the screen may be part of it.
    if (AttributeOf(popup->GetType()).HideScreensUnder)
        Deactivate(m_CurrentScreenItemView);
    co_await popup->FadeIn();
    // The popup may have been destroyed while it faded in.
    if (popup)
        PopupFadeInFinish(*popup);
}

void ScreenManager::CloseLastPopup()
{
    if (!m_OpenedPopups.empty())
        ProcessClosePopup(*m_OpenedPopups.back());
}

void ScreenManager::ClosePopup(const Engine::Type& type)
{
    // Compares the exact class; the template version in the header also takes derived ones.
    CloseFirst([&](const BasePopupScreen& popup) { return &popup.GetType() == &type; });
}

void ScreenManager::CloseFirst(const std::function<bool(const BasePopupScreen&)>& isMeant)
{
    const auto found = std::ranges::find_if(m_OpenedPopups, [&](const auto& popup) { return isMeant(*popup); });
    if (found != m_OpenedPopups.end())
        ProcessClosePopup(**found);
}

void ScreenManager::CloseAllPopups()
{
    // With A, B and C open, A and B are switched off at once, without FadeOut or OnPopupClosed,
    // and then C closes in the usual way.
    while (m_OpenedPopups.size() > 1)
    {
        Deactivate(m_OpenedPopups.front());
        m_OpenedPopups.erase(m_OpenedPopups.begin());
    }
    CloseLastPopup();
}

void ScreenManager::ProcessClosePopup(BasePopupScreen& popup)
{
    const auto onCompete = [manager = Engine::Ref(this), &popup] {
        popup.Owner().SetActive(false);
        // The popup leaves the stack here, after its fade. If it was closed twice meanwhile, the
        // second erase removes nothing, so OnPopupClosed runs once. The manager may be gone by
        // then, hence the check.
        if (manager && std::erase(manager->m_OpenedPopups, &popup) > 0)
            manager->OnPopupClosed(popup);
    };
    popup.FadeOut(onCompete).Forget();
}

void ScreenManager::OnPopupClosed(BasePopupScreen& popup)
{
    // The closed popup is already out of the stack, so this is what lay below it. If there is
    // nothing, no change is reported.
    const Engine::Ref<ScreenView> top = CurrentScreen();
    if (!top)
        return;
    // Brings back a screen that HideScreensUnder had switched off.
    Activate(top);
    // Listeners are told 0.1 s later. The views are held as Ref during that time, not as plain
    // pointers.
    Execute(*this, [this, top, closed = Engine::Ref(&popup)] { OnScreenChange({closed.Get(), top.Get()}); }, 0.1f);
}

}

ENGINE_TYPE(Orlamet::Legacy::ScreenManager);
