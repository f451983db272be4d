/*
 * Lets whoever asked for a screen operation wait for its outcome by watching the shared
 * ScreenRequest. An empty request counts as finished, and a stored failure is thrown again to each
 * waiter.
 */
#include "Packages/Screens/ScreenOperation.h"

#include "Engine/Tasks/Waits.h"
#include "Packages/Screens/ScreenItem.h"

namespace Orlamet
{

namespace
{

Engine::Task<> WaitUntilDone(std::shared_ptr<const ScreenRequest> request)
{
    if (!request)
        co_return;
    if (!request->IsDone)
        co_await Engine::WaitUntil([&] { return request->IsDone; });
    if (request->Failure)
        std::rethrow_exception(request->Failure);
}

}

Engine::Task<> CloseScreenOperation::WaitForFinish() const
{
    return WaitUntilDone(m_Request);
}

Engine::Task<Screen*> ScreenOperationBase::WaitUntilShown(Request request)
{
    co_await WaitUntilDone(request);
    co_return request && request->Shown ? request->Shown->GetScreen() : nullptr;
}

Engine::Task<Screen*> ScreenOperationBase::WaitUntilHidden(Request request)
{
    co_await WaitUntilDone(request);
    if (!request)
        co_return nullptr;
    const auto isHidden = [&] {
        const ScreenItem* item = request->Shown.Get();
        // With TimesClosed noted as 2, a screen that was closed and shown again has 3 and counts
        // as hidden, although it is on the stack.
        return !item || !item->IsOnStack() || item->TimesClosed() != request->TimesClosed;
    };
    if (!isHidden())
        co_await Engine::WaitUntil(isHidden);
    co_return request->Shown ? request->Shown->GetScreen() : nullptr;
}

}
