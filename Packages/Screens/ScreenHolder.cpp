/*
 * Carries out requests to show, close and hold, one at a time, on a stack whose last element is
 * the top. Requests pass through Enqueue into one queue, and ProcessOperationQueue awaits the work
 * of each before it takes the next, with input blocked until the queue is empty. The work changes
 * the stack first, then the drawing order, then what is visible below the top, and at last tells
 * the listeners. Shutdown can come during a wait, so the coroutines look at m_IsShutDown before
 * they go on with the stack or the queue.
 */
#include "Packages/Screens/ScreenHolder.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Sheet.h"
#include "Packages/Screens/IMessage.h"
#include "Packages/Screens/Overlay.h"
#include "Packages/Screens/ScreenItem.h"
#include "Packages/Screens/ScreenLoadingOverlay.h"

namespace Orlamet
{

namespace
{

const Engine::Logger& ScreenHolderLog = Engine::Logger::For("ScreenHolder");

/// What listens to the holder cannot stop it.
template <class Call>
void Tell(Call call)
{
    try
    {
        call();
    }
    catch (const std::exception& error)
    {
        ScreenHolderLog.Error("A change of screens was not taken well: ", error.what());
    }
}

/// The last one that came over this screen or over all screens. False when there is none.
bool PutAwaySheet(const Screen* screen)
{
    // Searched from the newest. A sheet under no screen matches whatever is passed; with null,
    // only such sheets match.
    for (const Engine::Sheet* sheet : Engine::Sheet::All() | std::views::reverse)
        if (const auto* covered = sheet->Owner().GetAbove<Screen>(); !covered || covered == screen)
        {
            sheet->OnLeave();
            return true;
        }
    return false;
}

}

Screen* ScreenHolderBase::GetTopOnStack() const
{
    return Top() ? Top()->GetScreen() : nullptr;
}

std::vector<const Engine::Type*> ScreenHolderBase::GetStackToBe() const
{
    std::vector<const Engine::Type*> types;
    // Waiting requests come first, the latest at the front: with B over A on the stack and C, then
    // D requested, the result is D, C, B, A. A request stays queued while it is carried out, so
    // its class can appear twice.
    for (const std::shared_ptr<ScreenRequest>& request : m_ScreenOperations | std::views::reverse)
        if (request->Shown && request->ComesOnTop)
            types.push_back(&request->Shown->GetScreenType());
    for (const ScreenItem* item : m_ScreenStack | std::views::reverse)
        types.push_back(&item->GetScreenType());
    return types;
}

Screen* ScreenHolderBase::FindOnStack(const Engine::Type& screenType, bool onlyTopPosition) const
{
    const int position = PositionOf(screenType);
    return position < 0 || (onlyTopPosition && position > 0) ? nullptr : AtPosition(position).GetScreen();
}

ScreenItem& ScreenHolderBase::ItemOf(const Engine::Type& screenType)
{
    // Types are compared by address. An item, once made, stays in the list, which is what keeps
    // one screen for each class.
    const auto found =
        std::ranges::find(m_Items, &screenType, [](const ScreenItem* item) { return &item->GetScreenType(); });
    if (found != m_Items.end())
        return **found;
    ScreenItem& item = Owner().Add<ScreenItem>();
    item.SetDependencies(*this, screenType);
    m_Items.push_back(&item);
    return item;
}

ScreenItem& ScreenHolderBase::AtPosition(int fromTop) const
{
    // Counts from the back: of three screens, 0 gives index 2 and 2 gives index 0. The position
    // must be on the stack; it is not checked here.
    return *m_ScreenStack[m_ScreenStack.size() - 1 - static_cast<std::size_t>(fromTop)];
}

int ScreenHolderBase::PositionOf(const Engine::Type& screenType) const
{
    for (int position = 0; position < static_cast<int>(m_ScreenStack.size()); position++)
        if (&AtPosition(position).GetScreenType() == &screenType)
            return position;
    return -1;
}

ScreenOperationBase ScreenHolderBase::ShowScreen(const Engine::Type& screenType, std::unique_ptr<IScreenData> data,
                                                 bool addOnTop)
{
    ScreenItem& item = ItemOf(screenType);
    // Happens when the request is made, not when its turn comes. ProcessShow answers it with
    // EndOperation, also when nothing had to be shown or showing failed.
    item.BeginOperation(std::move(data));
    const auto request = std::make_shared<ScreenRequest>();
    request->Shown = &item;
    request->ComesOnTop = addOnTop;
    // Holds a plain reference, since a shared pointer in here would make the request own itself
    // and never be freed. The queue and the loop that runs it keep it alive.
    request->Work = [this, &request = *request] { return ProcessShow(request); };
    return ScreenOperationBase(Enqueue(request));
}

CloseScreenOperation ScreenHolderBase::Close(const Engine::Type& screenType)
{
    return CloseScreenOperation(
        Enqueue(std::make_shared<ScreenRequest>([this, &screenType] { return ProcessClose(screenType); })));
}

CloseScreenOperation ScreenHolderBase::CloseUntil(const Engine::Type& screenType, bool fast)
{
    return CloseScreenOperation(Enqueue(
        std::make_shared<ScreenRequest>([this, &screenType, fast] { return ProcessCloseUntil(screenType, fast); })));
}

void ScreenHolderBase::Hold(float seconds)
{
    // The wait takes a turn in the queue like any other work, so later requests stand behind it
    // and input stays blocked.
    Enqueue(std::make_shared<ScreenRequest>([seconds]() -> Engine::Task<> { co_await Engine::WaitReal(seconds); }));
}

std::shared_ptr<ScreenRequest> ScreenHolderBase::Enqueue(std::shared_ptr<ScreenRequest> request)
{
    m_ScreenOperations.push_back(request);
    ProcessOperationQueue().Forget();
    return request;
}

Engine::Task<> ScreenHolderBase::ProcessOperationQueue()
{
    // Only one loop runs at a time. A request added meanwhile needs no loop of its own, as the
    // running one goes on until the queue is empty.
    if (m_ProcessIsRunning || m_IsShutDown)
        co_return;
    m_ProcessIsRunning = true;
    m_InputBlocker.SetBlocker(true);
    while (!m_ScreenOperations.empty())
    {
        // Its own share of the request, because Shutdown may empty the queue while the work is
        // still waiting.
        const std::shared_ptr<ScreenRequest> request = m_ScreenOperations.front();
        try
        {
            co_await request->Work();
        }
        catch (const std::exception& error)
        {
            // Kept for whoever waits for the request; the loop goes on with the next one.
            request->Failure = std::current_exception();
            if (!m_IsShutDown)
                ScreenHolderLog.Error(
                    request->Shown ? request->Shown->GetScreenType().Name() : "A screen",
                    request->Shown ? " could not be shown: " : " could not be closed: ", error.what());
        }
        // Shutdown has already finished the requests and emptied the queue, so there is nothing
        // left to pop.
        if (m_IsShutDown)
            co_return;
        request->IsDone = true;
        m_ScreenOperations.pop_front();
    }
    m_InputBlocker.SetBlocker(false);
    m_ProcessIsRunning = false;
}

Engine::Task<> ScreenHolderBase::ProcessShow(ScreenRequest& request)
{
    ScreenItem& item = *request.Shown;
    // The first screen has no top to go under, so it becomes the top whatever was asked.
    const bool addOnTop = request.ComesOnTop || m_ScreenStack.empty();
    const int position = PositionOf(item.GetScreenType());
    const ScreenItem* before = Top();
    std::exception_ptr failure;
    // On top, there is work unless the screen is there already; under the top, only when it is
    // nowhere on the stack.
    if (addOnTop ? position != 0 : position < 0)
        try
        {
            // The bottom screen cannot be fetched up from under others; it is reached by closing
            // what covers it.
            if (position > 0 && &item == m_ScreenStack.front())
                throw std::logic_error("You are showing first screen again!! this is not allowed!!!");
            co_await BringUp(item, addOnTop);
        }
        catch (...)
        {
            // Held back so that the operation is ended first, whether or not the screen came up.
            failure = std::current_exception();
        }
    if (m_IsShutDown)
        co_return;
    item.EndOperation();
    request.TimesClosed = item.TimesClosed();
    if (failure)
        std::rethrow_exception(failure);
    if (addOnTop && position != 0)
        Tell([&] { OnTopScreenChanged(before ? &before->GetScreenType() : nullptr, item.GetScreenType()); });
}

Engine::Task<> ScreenHolderBase::BringUp(ScreenItem& item, bool addOnTop)
{
    // Only a screen that is not initialised yet gets the loading overlay, which is not awaited and
    // runs beside the loading.
    if (addOnTop && !item.IsInitialized() && m_Loading)
        m_Loading->Show(item).Forget();
    if (addOnTop && Top())
        Top()->SetOnTop(false);
    std::exception_ptr failure;
    try
    {
        // The stack is changed only after this, so a screen that fails to load never gets onto it.
        co_await item.Initialize();
        // Taken out first, so that a screen fetched from below is not on the stack twice. With A
        // and B on it, C gives A, B, C on top, or A, C, B under the top.
        std::erase(m_ScreenStack, &item);
        m_ScreenStack.insert(m_ScreenStack.end() - (addOnTop ? 0 : 1), &item);
        co_await item.SetupBeforeShow(addOnTop);
        Arrange();
        item.Show(addOnTop, addOnTop ? 0 : 1);
        if (addOnTop)
            co_await item.FadeIn();
    }
    catch (...)
    {
        failure = std::current_exception();
    }
    if (m_IsShutDown)
        co_return;
    if (m_Loading)
        m_Loading->Hide(!failure && item.HasOwnBackground());
    // Before the visibility is worked out, so that this sees the stack without the failed screen.
    if (failure)
        TakeBack(item);
    SetScreenTransparency();
    ProcessTransparency();
    if (failure)
        std::rethrow_exception(failure);
}

/// As if it had never been asked for.
void ScreenHolderBase::TakeBack(ScreenItem& item)
{
    // Hidden only if it had reached the stack; when loading failed there is nothing to hide.
    if (std::erase(m_ScreenStack, &item) > 0)
        item.HideInstant(false, 0);
    // Undoes the SetOnTop(false) with which BringUp began.
    if (Top())
        Top()->SetOnTop(true);
}

Engine::Task<> ScreenHolderBase::ProcessClose(const Engine::Type& screenType)
{
    // With one screen or none nothing is closed, whichever class was named; the derived holder
    // decides what this means.
    if (m_ScreenStack.size() < 2)
    {
        Tell([&] { OnCloseLastScreen(); });
        co_return;
    }
    const int position = PositionOf(screenType);
    if (position >= 0 && AtPosition(position).OnCanHideScreen(position == 0))
        co_await CloseScreenAt(position);
}

Engine::Task<> ScreenHolderBase::ProcessCloseUntil(const Engine::Type& screenType, bool fast)
{
    if (m_ScreenStack.size() < 2)
    {
        Tell([&] { OnCloseLastScreen(); });
        co_return;
    }
    // With D, C, B, A from the top and A as the goal, the position starts at 3. Fast closes B,
    // then C at once and lastly D with its fade; otherwise the top fades out three times. Nothing
    // happens when the goal is on top or missing. OnCanHideScreen is not asked.
    for (int position = PositionOf(screenType); position > 0 && !m_IsShutDown; position--)
        co_await CloseScreenAt(fast ? position - 1 : 0);
}

Engine::Task<> ScreenHolderBase::CloseScreenAt(int fromTop)
{
    ScreenItem& item = AtPosition(fromTop);
    // Needs at least two screens, as a top must remain. The item itself lives on outside the
    // stack, so the reference stays good.
    std::erase(m_ScreenStack, &item);
    ScreenItem& newTop = *Top();
    item.BeforeHide(false, fromTop);
    if (fromTop == 0)
    {
        // The new top is shown before the fade, so that it is seen behind the leaving screen,
        // which is still drawn over it and therefore makes its position 1.
        newTop.ShowInstant(true, 1);
        Arrange(&item);
    }
    SetScreenTransparency();
    ProcessTransparency();
    if (fromTop > 0)
        item.HideInstant(false, fromTop);
    else
    {
        co_await item.HideAsync();
        if (m_IsShutDown)
            co_return;
        Tell([&] { OnTopScreenChanged(&item.GetScreenType(), newTop.GetScreenType()); });
    }
    Tell([&] { OnScreenClosed(item.GetScreenType(), newTop.GetScreenType()); });
}

void ScreenHolderBase::Arrange(ScreenItem* leaving) const
{
    // Only what is out of order is moved: a moved screen is built anew when it is drawn.
    int index = m_ScreenRootTransform->Owner().Children().Count() - 1;
    const auto place = [&](const ScreenItem& item) {
        Engine::SceneObject& object = item.GetScreen()->Owner();
        if (object.Index() != index)
            object.SetIndex(index);
        index--;
    };
    // Places are given from the last child downwards: with five children, X leaving and B over A
    // on the stack, X gets 4, B 3 and A 2. Other children end up below them.
    if (leaving)
        place(*leaving);
    for (std::size_t i = m_ScreenStack.size(); i-- > 0;)
        place(*m_ScreenStack[i]);
}

void ScreenHolderBase::SetScreenTransparency()
{
    bool isSeen = true;
    for (int position = 0; position < static_cast<int>(m_ScreenStack.size()); position++)
    {
        ScreenItem& item = AtPosition(position);
        if (position > 0 && isSeen)
            item.ShowInstant(false, position);
        else if (position > 0)
        {
            item.BeforeHide(true, position);
            item.HideInstant(true, position);
        }
        // Changed only after the item was handled, since an opaque screen hides those below it but
        // not itself. Under a transparent popup, an opaque B is shown and A beneath it is hidden.
        isSeen &= item.IsTransparent();
    }
}

void ScreenHolderBase::ProcessTransparency()
{
    // An empty stack counts as transparent, which agrees with the initial value of the member.
    const bool isTransparent = std::ranges::all_of(m_ScreenStack, &ScreenItem::IsTransparent);
    // Told only on a change, and from the back, so that a receiver may unregister itself while it
    // is told without another being passed over.
    if (std::exchange(m_TransparentStack, isTransparent) != isTransparent)
        for (std::size_t i = m_TransparencyReceivers.size(); i-- > 0;)
            Tell([&] { m_TransparencyReceivers[i]->SetTransparency(isTransparent); });
}

void ScreenHolderBase::RegisterTransparency(IScreenTransparency& receiver)
{
    if (std::ranges::find(m_TransparencyReceivers, &receiver) == m_TransparencyReceivers.end())
        m_TransparencyReceivers.push_back(&receiver);
    // Also when it was registered before; only the entry in the list is not doubled.
    receiver.SetTransparency(m_TransparentStack);
}

void ScreenHolderBase::UnregisterTransparency(IScreenTransparency& receiver)
{
    std::erase(m_TransparencyReceivers, &receiver);
}

void ScreenHolderBase::SetLoadingOverlay(ScreenLoadingOverlay& overlay)
{
    m_Loading = &overlay;
    overlay.Init();
}

void ScreenHolderBase::EachFrame()
{
    for (std::size_t i = 0; i < m_Items.size(); i++) // an update may ask for new ones
        m_Items[i]->OnUpdate(Engine::Time::FrameGame());
    // While requests are carried out the key is dropped, not saved for later, and an open overlay
    // handles it itself.
    if (!Engine::Input::BackWentDown() || m_ProcessIsRunning || !Top() || Overlay::IsAnyOpen())
        return;
    // Where the key may not change a screen, it still puts away a tip over it.
    const bool isFree = m_BackActionEnabled || dynamic_cast<IMessage*>(Top()->GetScreen());
    // One press does one thing: the screen is asked to close only when no sheet was put away.
    if (!PutAwaySheet(isFree ? Top()->GetScreen() : nullptr) && isFree)
        Close(Top()->GetScreenType());
}

void ScreenHolderBase::ApplicationPause(bool paused)
{
    if (std::exchange(m_WasPaused, paused) == paused)
        return;
    for (int position = 0; position < static_cast<int>(m_ScreenStack.size()); position++)
    {
        if (!AtPosition(position).IsVisible()) // on its way in, and not set up yet
            continue;
        Screen& screen = *AtPosition(position).GetScreen();
        Tell([&] { paused ? screen.Hide(true, position == 0) : screen.Show(position == 0); });
        // What lies below an opaque screen is hidden already and must not be shown on return.
        if (!screen.IsTransparent())
            break;
    }
}

void ScreenHolderBase::Shutdown()
{
    // Set first, so that coroutines which resume from now on leave the stack and the queue alone.
    m_IsShutDown = true;
    m_InputBlocker.SetBlocker(false);
    // Waiting callers are released with a cancellation instead of waiting for work that will not
    // come.
    for (const std::shared_ptr<ScreenRequest>& request : std::exchange(m_ScreenOperations, {}))
    {
        request->Failure = std::make_exception_ptr(Engine::OperationCancelled());
        request->IsDone = true;
    }
    for (int position = 0; position < static_cast<int>(m_ScreenStack.size()); position++)
    {
        AtPosition(position).BeforeHide(false, position);
        AtPosition(position).HideInstant(false, position);
    }
    m_ScreenStack.clear();
    for (ScreenItem* item : m_Items)
        if (item->IsOnStack()) // it was just fading out
            item->HideInstant(false, 0);
    // Last, when the screens have been hidden and cleaned off the stack.
    for (ScreenItem* item : m_Items)
        item->DeInitialize();
}

}

ENGINE_TYPE(Orlamet::ScreenHolderBase);
