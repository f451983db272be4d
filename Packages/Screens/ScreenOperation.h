#pragma once

#include <exception>
#include <functional>
#include <memory>

#include "Packages/Screens/Screen.h"

namespace Orlamet
{

class ScreenItem;

/// Something that a screen holder was asked for, shared with whoever asked.
struct ScreenRequest
{
    std::function<Engine::Task<>()> Work;
    bool IsDone = false;
    std::exception_ptr Failure;

    // Of a show:
    Engine::Ref<ScreenItem> Shown;
    bool ComesOnTop = false;
    int TimesClosed = 0; // how often the screen had been closed when the request was done
};

/// A request to close screens.
class CloseScreenOperation
{
public:
    /// One that is over.
    CloseScreenOperation() = default;
    explicit CloseScreenOperation(std::shared_ptr<const ScreenRequest> request) : m_Request(std::move(request)) {}

    /// Ends when the holder has dealt with the request, whether or not there was something to close.
    Engine::Task<> WaitForFinish() const;

private:
    std::shared_ptr<const ScreenRequest> m_Request;
};

/// A request to show a screen, whatever its class.
class ScreenOperationBase
{
public:
    ScreenOperationBase() = default;
    explicit ScreenOperationBase(std::shared_ptr<const ScreenRequest> request) : m_Request(std::move(request)) {}

protected:
    using Request = std::shared_ptr<const ScreenRequest>;

    static Engine::Task<Screen*> WaitUntilShown(Request request);
    static Engine::Task<Screen*> WaitUntilHidden(Request request);

    Request m_Request;
};

/// A request to show a screen. Both waits fail with the error that kept the screen from being shown, and give the
/// screen otherwise.
template <class TScreen>
class ScreenOperation : public ScreenOperationBase
{
public:
    using ScreenOperationBase::ScreenOperationBase;
    explicit ScreenOperation(const ScreenOperationBase& operation) : ScreenOperationBase(operation) {}

    /// Ends when the screen is there and has faded in; at once when it was there already.
    Engine::Task<Engine::Ref<TScreen>> WaitForShow() const { return AsScreen(WaitUntilShown(m_Request)); }
    /// Ends when the screen has been closed again.
    Engine::Task<Engine::Ref<TScreen>> WaitForHide() const { return AsScreen(WaitUntilHidden(m_Request)); }

private:
    static Engine::Task<Engine::Ref<TScreen>> AsScreen(Engine::Task<Screen*> screen)
    {
        co_return dynamic_cast<TScreen*>(co_await screen);
    }
};

}
