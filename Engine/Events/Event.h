#pragma once

#include <memory>
#include <vector>

#include "Engine/Events/Callback.h"

namespace Engine
{

namespace Detail
{
/// Logs the error that is being handled.
void LogListenerFailure() noexcept;
}

/// The list of an Event, whatever its arguments are.
class EventBase
{
public:
    void Clear();
    bool IsEmpty() const { return Count() == 0; }
    int Count() const { return m_List ? static_cast<int>(m_List->size()) : 0; }

protected:
    using List = std::vector<CallbackBase>;

    void Add(const CallbackBase& listener);
    void Remove(const CallbackBase& listener);
    bool Has(const CallbackBase& listener) const;
    void CopyTo(EventBase& other) const;

    std::shared_ptr<List> m_List;

private:
    /// The list, to be changed: a copy while a call walks the present one.
    List& Own();
};

/// A list of listeners, called in the order of their coming. A call uses the list as it was when the call began: who is
/// removed meanwhile is still called, who is added waits for the next call. Calls may nest and allocate nothing.
template <class... Args>
class Event : public EventBase
{
public:
    using Listener = Callback<Args...>;

    void Add(const Listener& listener) { EventBase::Add(listener); }
    template <class T, class F>
    void Add(T* object, F function)
    {
        EventBase::Add(Listener(object, function));
    }

    /// Takes back the last listener that equals this one.
    void Remove(const Listener& listener) { EventBase::Remove(listener); }
    template <class T, class F>
    void Remove(T* object, F function)
    {
        EventBase::Remove(Listener(object, function));
    }

    bool Has(const Listener& listener) const { return EventBase::Has(listener); }

    /// Adds the present listeners to another event.
    void CopyTo(Event& other) const { EventBase::CopyTo(other); }

    /// A listener that throws is logged, and the others are called.
    void operator()(Args... args) const
    {
        if (const auto list = m_List)
            for (const CallbackBase& listener : *list)
                try
                {
                    Listener::Call(listener, args...);
                }
                catch (...)
                {
                    Detail::LogListenerFailure();
                }
    }

    /// The first error ends the call and reaches the caller.
    void CallStrictly(Args... args) const
    {
        if (const auto list = m_List)
            for (const CallbackBase& listener : *list)
                Listener::Call(listener, args...);
    }
};

}
