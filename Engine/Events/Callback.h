#pragma once

#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>

#include "Engine/Objects/Ref.h"

namespace Engine
{

/// An object and one of its member functions, or a function of its own. Equal when made afresh from the same object and
/// function. It falls silent when a scene object or component is destroyed; other objects take it back themselves. What
/// the function returns is let go: a task is started and not awaited.
template <class... Args>
class Callback
{
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class T, class C, class R>
        requires std::derived_from<T, C>
    Callback(T* object, R (C::*function)(Args...)) : Callback(object, function, 0)
    {
    }
    template <class T, class C, class R>
        requires std::derived_from<T, C>
    Callback(T* object, R (C::*function)(Args...) const) : Callback(object, function, 0)
    {
    }
    /// A member function that does not care for the arguments.
    template <class T, class C, class R>
        requires(std::derived_from<T, C> && sizeof...(Args) > 0)
    Callback(T* object, R (C::*function)()) : Callback(object, function, 0)
    {
    }

    /// Equal to its own copies only.
    template <class F>
        requires(std::invocable<F, Args...> && !std::is_same_v<std::remove_cvref_t<F>, Callback>)
    Callback(F function) : m_Own(std::make_shared<std::function<void(Args...)>>(Dropping(std::move(function))))
    {
        m_Call = [](const Callback& self, Args... args) { (*self.m_Own)(std::forward<Args>(args)...); };
    }
    /// The same, silent when the owner is destroyed.
    template <class T, class F>
        requires(std::derived_from<T, Object> && std::invocable<F, Args...>)
    Callback(T* owner, F function) : Callback(std::move(function))
    {
        m_Owner = owner;
        m_HasOwner = true;
    }

    explicit operator bool() const { return m_Call && (!m_HasOwner || m_Owner); }
    /// Its object was destroyed: it will never be called again.
    bool IsSilent() const { return m_HasOwner && !m_Owner; }

    void operator()(Args... args) const
    {
        if (*this)
            m_Call(*this, std::forward<Args>(args)...);
    }

    friend bool operator==(const Callback& a, const Callback& b)
    {
        return a.m_Object == b.m_Object && a.m_Call == b.m_Call && a.m_Own == b.m_Own &&
               std::memcmp(a.m_Function, b.m_Function, sizeof a.m_Function) == 0;
    }

private:
    template <class T, class F>
    Callback(T* object, F function, int) : m_Object(object)
    {
        static_assert(sizeof function <= sizeof m_Function);
        std::memcpy(m_Function, &function, sizeof function);
        if constexpr (std::is_base_of_v<Object, T>)
        {
            m_Owner = object;
            m_HasOwner = true;
        }
        m_Call = [](const Callback& self, Args... args) {
            F member;
            std::memcpy(&member, self.m_Function, sizeof member);
            T* target = static_cast<T*>(self.m_Object);
            if constexpr (std::is_invocable_v<F, T*, Args...>)
                static_cast<void>(std::invoke(member, target, std::forward<Args>(args)...));
            else
                static_cast<void>(std::invoke(member, target));
        };
    }

    template <class F>
    static auto Dropping(F function)
    {
        return [function = std::move(function)](Args... args) mutable {
            static_cast<void>(function(std::forward<Args>(args)...));
        };
    }

    void* m_Object = nullptr;
    void (*m_Call)(const Callback&, Args...) = nullptr;
    alignas(void*) unsigned char m_Function[2 * sizeof(void*)] = {};
    std::shared_ptr<std::function<void(Args...)>> m_Own;
    Ref<Object> m_Owner;
    bool m_HasOwner = false;
};

}
