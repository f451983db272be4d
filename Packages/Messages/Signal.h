#pragma once

#include <typeindex>
#include <vector>

#include "Engine/Events/Event.h"

namespace Orlamet
{

/// A signal of any payload, as the message bus keeps it.
class BaseSignal
{
public:
    virtual ~BaseSignal() = default;
    /// The classes of the payload values, in order.
    virtual std::vector<std::type_index> GetTypes() const = 0;
    virtual void RemoveListenerAll() = 0;
};

/// An event with listeners that stay and others that are called once. None is called twice for one dispatch, however
/// often it was added to a list. Unlike an Engine::Event, it passes the error of a listener on to the publisher, and
/// the listeners after that one are not called.
template <class... Args>
class Signal final : public BaseSignal
{
public:
    using Callback = Engine::Callback<Args...>;

    void AddListener(Callback callback) { AddTo(m_Listener, std::move(callback)); }
    template <class T, class F>
    void AddListener(T* object, F function)
    {
        AddListener(Callback(object, function));
    }
    /// Called by the next dispatch only, after all listeners that stay.
    void AddOnce(Callback callback) { AddTo(m_OnceListener, std::move(callback)); }
    template <class T, class F>
    void AddOnce(T* object, F function)
    {
        AddOnce(Callback(object, function));
    }
    /// Does not touch those that are called once.
    void RemoveListener(const Callback& callback) { m_Listener.Remove(callback); }
    template <class T, class F>
    void RemoveListener(T* object, F function)
    {
        RemoveListener(Callback(object, function));
    }
    void RemoveListenerAll() override
    {
        m_Listener.Clear();
        m_OnceListener.Clear();
    }

    Signal& operator+=(Callback callback)
    {
        AddListener(std::move(callback));
        return *this;
    }
    Signal& operator-=(const Callback& callback)
    {
        RemoveListener(callback);
        return *this;
    }

    void Dispatch(Args... args)
    {
        m_Listener.CallStrictly(args...);
        if (!m_OnceListener.IsEmpty())
            std::exchange(m_OnceListener, {}).CallStrictly(args...);
    }
    /// Every listener is called for the last time.
    void DispatchRemoveAll(Args... args)
    {
        std::exchange(m_Listener, {}).CallStrictly(args...);
        std::exchange(m_OnceListener, {}).CallStrictly(args...);
    }

    std::vector<std::type_index> GetTypes() const override { return {typeid(Args)...}; }

private:
    static void AddTo(Engine::Event<Args...>& list, Callback callback)
    {
        if (callback && !list.Has(callback))
            list.Add(std::move(callback));
    }

    Engine::Event<Args...> m_Listener;
    Engine::Event<Args...> m_OnceListener;
};

}
