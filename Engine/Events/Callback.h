#pragma once

#include <concepts>
#include <cstring>
#include <memory>
#include <type_traits>
#include <utility>

#include "Engine/Objects/Ref.h"

namespace Engine
{

/// All of a Callback that does not depend on its arguments, so that it and the lists of it are compiled only once.
class CallbackBase
{
public:
    explicit operator bool() const { return m_Call && (!m_HasOwner || m_Owner); }
    /// Its object was destroyed: it will never be called again.
    bool IsSilent() const { return m_HasOwner && !m_Owner; }

protected:
    bool IsSame(const CallbackBase& other) const;
    void SetOwner(Object* owner);
    /// A function of its own becomes the object, and goes with the last copy.
    void Keep(void* function, void (*drop)(void*));

private:
    template <class...>
    friend class Callback;
    friend class EventBase;

    void* m_Object = nullptr;
    void (*m_Call)() = nullptr; // takes this callback and the arguments
    alignas(void*) unsigned char m_Member[2 * sizeof(void*)] = {};
    std::shared_ptr<void> m_Kept;
    Ref<Object> m_Owner;
    bool m_HasOwner = false;
};

/// An object and one of its member functions, or a function of its own. Equal when made afresh from the same object and
/// function. It falls silent when a scene object or component is destroyed; other objects take it back themselves. What
/// the function returns is let go: a task is started and not awaited.
template <class... Args>
class Callback : public CallbackBase
{
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class T, class C, class R>
        requires std::derived_from<T, C>
    Callback(T* object, R (C::*function)(Args...))
    {
        Bind(object, function);
    }
    template <class T, class C, class R>
        requires std::derived_from<T, C>
    Callback(T* object, R (C::*function)(Args...) const)
    {
        Bind(object, function);
    }
    /// A member function that does not care for the arguments.
    template <class T, class C, class R>
        requires(std::derived_from<T, C> && sizeof...(Args) > 0)
    Callback(T* object, R (C::*function)())
    {
        Bind(object, function);
    }

    /// Equal to its own copies only.
    template <class F>
        requires(!std::is_same_v<F, Callback> && std::invocable<F, Args...>)
    Callback(F function)
    {
        Keep(new F(std::move(function)), &Drop<F>);
        m_Call = reinterpret_cast<void (*)()>(&CallKept<F>);
    }
    /// The same, silent when the owner is destroyed.
    template <class T, class F>
        requires(!std::is_member_pointer_v<F> && std::derived_from<T, Object> && std::invocable<F, Args...>)
    Callback(T* owner, F function) : Callback(std::move(function))
    {
        SetOwner(owner);
    }

    void operator()(Args... args) const { Call(*this, std::forward<Args>(args)...); }

    friend bool operator==(const Callback& a, const Callback& b) { return a.IsSame(b); }

private:
    template <class...>
    friend class Event;

    /// The callback was made as one with these arguments.
    static void Call(const CallbackBase& callback, Args... args)
    {
        if (callback)
            reinterpret_cast<decltype(&Call)>(callback.m_Call)(callback, std::forward<Args>(args)...);
    }

    template <class T, class F>
    void Bind(T* object, F member)
    {
        static_assert(sizeof member <= sizeof m_Member);
        std::memcpy(m_Member, &member, sizeof member);
        m_Object = object;
        m_Call = reinterpret_cast<void (*)()>(&CallMember<T, F>);
        if constexpr (std::is_base_of_v<Object, T>)
            SetOwner(object);
    }

    template <class T, class F>
    static void CallMember(const CallbackBase& callback, Args... args)
    {
        F member;
        std::memcpy(&member, callback.m_Member, sizeof member);
        T* object = static_cast<T*>(callback.m_Object);
        if constexpr (requires { (object->*member)(); })
            static_cast<void>((object->*member)());
        else
            static_cast<void>((object->*member)(std::forward<Args>(args)...));
    }

    template <class F>
    static void CallKept(const CallbackBase& callback, Args... args)
    {
        static_cast<void>((*static_cast<F*>(callback.m_Object))(std::forward<Args>(args)...));
    }

    template <class F>
    static void Drop(void* function)
    {
        delete static_cast<F*>(function);
    }
};

}
