/*
 * Leads one screen class from loading to removal. A show runs Initialize, SetupBeforeShow and Show
 * in that order, and the later steps rely on the m_Screen and m_Widgets that Initialize fills.
 * Hiding, updating and de-initialising send their calls through Try, so that one failing part
 * doesn't stop the rest. m_Visible tells whether the screen is shown and m_IsScreenOnStack whether
 * it has a place on the stack, so a covered screen can be on the stack without being visible.
 */
#include "Packages/Screens/ScreenItem.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Screens/IScreenBackground.h"
#include "Packages/Screens/ScreenHolder.h"
#include "Packages/Services/Lifecycle.h"

namespace Orlamet
{

namespace
{

void DeInitializePart(Engine::Component& part)
{
    if (auto* initialized = dynamic_cast<IDeInitializable*>(&part))
        initialized->DeInitialize();
}

}

template <class Call>
void ScreenItem::Try(Call call) const
{
    // Only exceptions derived from std::exception end here; anything else passes on to the caller.
    try
    {
        call();
    }
    catch (const std::exception& error)
    {
        LogOf<ScreenItem>().Error("An error in ", m_ScreenType->Name(), ": ", error.what());
    }
}

template <class Call>
void ScreenItem::TryWidgets(Call call) const
{
    // The count is fixed before the walk: with 3 widgets, a fourth that one of the calls registers
    // is not visited. Access by index stays valid when such a registration makes the vector grow.
    const std::size_t count = m_Widgets.size();
    for (std::size_t i = 0; i < count; i++)
        if (ScreenWidget* widget = m_Widgets[i].Get())
            Try([&] { call(*widget); });
}

void ScreenItem::SetDependencies(ScreenHolderBase& screenHolder, const Engine::Type& screenType)
{
    // Must come before everything else, since loading needs the holder and even the error log
    // reads the type's name.
    m_ScreenHolder = &screenHolder;
    m_ScreenType = &screenType;
}

void ScreenItem::BeginOperation(std::unique_ptr<IScreenData> data)
{
    // Each call needs its EndOperation. With two shows waiting the count is 2; the first end
    // leaves 1 and keeps the data, the second reaches 0 and drops them. A request without data
    // leaves those of an earlier one in place.
    m_WaitingShows++;
    if (data)
        m_ScreenData = std::move(data);
}

void ScreenItem::EndOperation()
{
    if (--m_WaitingShows == 0)
        m_ScreenData.reset();
}

Engine::Task<> ScreenItem::Initialize()
{
    // The flag is set only after the last step, so later shows return here while a failed attempt
    // is repeated in full.
    if (m_Initialized)
        co_return;
    Screen* screen =
        co_await m_ScreenHolder->Loader().LoadScreen(*m_ScreenType, m_ScreenHolder->GetTransform().Owner());
    if (!screen)
        throw std::runtime_error("No screen was loaded");
    // Stored before the try block, so that the handler can unload the screen whichever step fails.
    m_Screen = screen;
    try
    {
        screen->SetScreenProviders(*m_ScreenHolder, *this);
        m_ScreenBackground = screen->Owner().Get<IScreenBackground>();
        if (m_ScreenBackground)
            m_ScreenBackground->Init();
        // Listed before the screen initialises: a widget that it makes and registers meanwhile
        // would otherwise be registered twice.
        const std::vector<ScreenWidget*> widgets = screen->Owner().GetAllBelow<ScreenWidget>(Engine::Search::All);
        co_await m_ScreenHolder->InitializeWithContext(*screen);
        std::vector<Engine::Task<>> registrations;
        for (ScreenWidget* widget : widgets)
            registrations.push_back(RegisterWidget(*widget));
        co_await Engine::All(std::move(registrations));
        // The screen starts last and so finds its widgets initialised and started.
        if (auto* starteable = dynamic_cast<IStarteable*>(screen))
            starteable->OnStart();
        m_Initialized = true;
    }
    catch (...)
    {
        // The next show begins anew.
        m_Widgets.clear();
        if (m_Screen && m_ScreenHolder)
            m_ScreenHolder->Loader().UnloadScreen(*m_Screen);
        m_Screen = nullptr;
        m_ScreenBackground = nullptr;
        throw;
    }
}

Engine::Task<> ScreenItem::SetupBeforeShow(bool addOnTop)
{
    if (m_ScreenBackground && addOnTop)
        co_await m_ScreenBackground->RenderBackground(*m_ScreenType);
    m_IsScreenOnStack = true;
    co_await m_Screen->SetupBeforeShow(m_ScreenData.get());
    if (m_WaitingShows <= 1) // a later show of the same screen needs them, too
        m_ScreenData.reset();
    // From here on RegisterWidget sets up new widgets itself, as one that joins after the loop
    // below would miss its setup.
    m_AutoSetupNewWidgets = true;
    std::vector<Engine::Task<>> setups;
    for (std::size_t i = 0; i < m_Widgets.size(); i++)
        if (m_Widgets[i])
            setups.push_back(m_Widgets[i]->SetupBeforeShow());
    co_await Engine::All(std::move(setups));
}

void ScreenItem::Show(bool isOnTop, int stackPositionFromTop)
{
    m_TopScreen = isOnTop;
    // A screen that is already visible only learns its new place; it is not activated or shown a
    // second time.
    if (!m_Visible)
    {
        m_Visible = true;
        m_Screen->Owner().SetActive(true);
        m_Screen->Show(isOnTop);
        TryWidgets([&](ScreenWidget& widget) { widget.Show(isOnTop); });
    }
    m_Screen->StackChange(true, isOnTop ? 0 : stackPositionFromTop);
}

void ScreenItem::ShowInstant(bool isOnTop, int stackPositionFromTop)
{
    // Both steps share one Try: when the background throws, Show is skipped and m_Visible stays as
    // it was.
    Try([&] {
        if (m_ScreenBackground)
            m_ScreenBackground->RenderBackgroundInstant(*m_ScreenType);
        Show(isOnTop, stackPositionFromTop);
    });
}

void ScreenItem::BeforeHide(bool stayOnStack, int stackPositionFromTop)
{
    if (m_Visible)
        Try([&] { m_Screen->BeforeHide(stayOnStack, stackPositionFromTop == 0); });
}

void ScreenItem::HideInstant(bool stayOnStack, int stackPositionFromTop)
{
    const bool isOnTop = stackPositionFromTop == 0;
    m_TopScreen = false;
    Try([&] { m_Screen->StackChange(false, stackPositionFromTop); });
    // The flag falls before the calls, so a second hide doesn't repeat them. Widgets hide before
    // their screen, the reverse of Show, and the object is deactivated last.
    if (std::exchange(m_Visible, false))
    {
        TryWidgets([&](ScreenWidget& widget) { widget.Hide(stayOnStack, isOnTop); });
        Try([&] { m_Screen->Hide(stayOnStack, isOnTop); });
        m_Screen->Owner().SetActive(false);
    }
    // A screen that is merely covered keeps its state and background; the clean-up below is for
    // one that leaves the stack.
    if (stayOnStack)
        return;
    TryWidgets([](ScreenWidget& widget) { widget.CleanUp(); });
    Try([&] { m_Screen->CleanUp(); });
    if (m_ScreenBackground)
        Try([&] { m_ScreenBackground->CleanUp(*m_ScreenType); });
    m_IsScreenOnStack = false;
    // Lets WaitUntilHidden notice a close even when the screen is back on the stack by the time it
    // looks.
    m_TimesClosed++;
}

Engine::Task<> ScreenItem::HideAsync()
{
    // A failed fade is logged and the screen still leaves the stack.
    try
    {
        co_await m_Screen->FadeOut();
    }
    catch (const std::exception& error)
    {
        LogOf<ScreenItem>().Error(m_ScreenType->Name(), " failed to fade out: ", error.what());
    }
    // The screen object may have gone during the fade.
    if (m_Screen)
        HideInstant(false, 0);
}

void ScreenItem::OnUpdate(float time)
{
    if (!m_IsScreenOnStack || !m_Visible)
        return;
    // Empty entries are removed here, before the walks begin, because removal during a walk would
    // shift the indices.
    std::erase_if(m_Widgets, [](const Engine::Ref<ScreenWidget>& widget) { return !widget; });
    Try([&] { m_Screen->ScreenUpdate(time, m_TopScreen); });
    TryWidgets([&](ScreenWidget& widget) { widget.UpdateInternal(time, m_TopScreen); });
}

void ScreenItem::DeInitialize()
{
    // Makes a second call, or one without a successful Initialize, do nothing.
    if (!std::exchange(m_Initialized, false))
        return;
    TryWidgets([](ScreenWidget& widget) { DeInitializePart(widget); });
    m_Widgets.clear();
    Try([&] { DeInitializePart(*m_Screen); });
}

void ScreenItem::Register(ScreenWidget& widget, bool withChildren)
{
    // Nobody waits for these registrations. Passing false lets RegisterWidget report one that is
    // not finished when the call returns.
    for (ScreenWidget* part : widget.Owner().GetAllBelow<ScreenWidget>(Engine::Search::All))
        if (part == &widget || withChildren)
            RegisterWidget(*part, false).Forget();
}

Engine::Task<> ScreenItem::RegisterAsync(ScreenWidget& widget, bool withChildren)
{
    // Registrations run one after another, the given widget first. References are kept because a
    // later part may be destroyed while an earlier one is awaited.
    std::vector<Engine::Ref<ScreenWidget>> parts{&widget};
    if (withChildren)
        for (ScreenWidget* part : widget.Owner().GetAllBelow<ScreenWidget>(Engine::Search::All))
            if (part != &widget)
                parts.push_back(part);
    for (const Engine::Ref<ScreenWidget>& part : parts)
        if (part)
            co_await RegisterWidget(*part);
}

Engine::Task<> ScreenItem::RegisterWidget(ScreenWidget& widget, bool isAwaited)
{
    const Engine::Ref<ScreenWidget> registered = &widget;
    m_Widgets.push_back(registered);
    // The provider is set before initialisation, so the widget can already use it there.
    widget.SetWidgetProvider(*this);
    const Engine::Task<> initialization = m_ScreenHolder->InitializeWithContext(widget);
    if (!isAwaited && !initialization.IsDone())
        LogOf<ScreenItem>().Error(
            "You are Initializing Widget with Async Init by sync call. It might cause some issues!!! Use "
            "InstantiateWidgetAsync!!!");
    co_await initialization;
    if (auto* starteable = dynamic_cast<IStarteable*>(registered.Get()))
        starteable->OnStart();
    if (m_AutoSetupNewWidgets)
        co_await registered->SetupBeforeShow();
}

void ScreenItem::UnregisterWidget(ScreenWidget& widget)
{
    const auto found = std::ranges::find(m_Widgets, &widget, &Engine::Ref<ScreenWidget>::Get);
    // An unknown widget, or one unregistered before, is not de-initialised again.
    if (found == m_Widgets.end())
        return;
    *found = nullptr; // somebody may be walking the list
    DeInitializePart(widget);
}

void ScreenItem::DestroyWidget(ScreenWidget& widget)
{
    for (ScreenWidget* part : widget.Owner().GetAllBelow<ScreenWidget>(Engine::Search::All))
    {
        // Three separate Try calls, so that a part which fails to hide is still cleaned up and
        // unregistered. The object goes only after all its parts are done.
        Try([&] { part->Hide(false, false); });
        Try([&] { part->CleanUp(); });
        Try([&] { UnregisterWidget(*part); });
    }
    Engine::Destroy(&widget.Owner());
}

void ScreenItem::CloseParentScreen()
{
    m_ScreenHolder->Close(*m_ScreenType);
}

IScreenHolder& ScreenItem::GetScreenHolder()
{
    return *m_ScreenHolder;
}

}

ENGINE_TYPE(Orlamet::ScreenItem);
