#pragma once

#include <memory>
#include <vector>

#include <boost/describe/class.hpp>

#include "Engine/Events/Event.h"
#include "Engine/Types/ValueType.h"

namespace Engine
{

class Component;

/// An operation of a component that content calls, with a constant where it needs one.
struct BoundCall
{
    Ref<Component> Target;
    const Engine::Operation* Operation = nullptr;
    std::shared_ptr<const void> Constant; // of the operation's argument type; none: the event's own argument

    BOOST_DESCRIBE_CLASS(BoundCall, (), (Target), (), ())
};

/// The part of a BoundEvent that content fills.
class BoundCalls
{
public:
    using DescribedAs = BoundCalls;

    explicit BoundCalls(const ValueType* argument = nullptr) : m_Argument(argument) {}

    /// What the event hands to its listeners; none: nothing.
    const ValueType* Argument() const { return m_Argument; }
    const std::vector<BoundCall>& Calls() const { return m_Calls; }
    void SetCalls(std::vector<BoundCall> calls) { m_Calls = std::move(calls); }

protected:
    void CallAll(const void* argument) const;

private:
    std::vector<BoundCall> m_Calls;
    const ValueType* m_Argument;

    BOOST_DESCRIBE_CLASS(BoundCalls, (), (), (), (m_Calls))
};

/// An event with at most one argument that designers bind to operations in a template:
///     "onClick": "SettingsPopup.ToggleMusic"
/// Their calls come first and in order, then the listeners that code has added. A copy takes over the former only.
template <class... Args>
class BoundEvent : public BoundCalls
{
    static_assert(sizeof...(Args) <= 1);

public:
    using Listener = typename Event<Args...>::Listener;

    BoundEvent() : BoundCalls(ArgumentType()) {}
    BoundEvent(const BoundEvent& other) : BoundCalls(other) {}
    BoundEvent& operator=(const BoundEvent& other)
    {
        BoundCalls::operator=(other);
        return *this;
    }

    void Add(Listener listener) { m_Listeners.Add(std::move(listener)); }
    template <class T, class F>
    void Add(T* object, F function)
    {
        m_Listeners.Add(object, function);
    }
    void Remove(const Listener& listener) { m_Listeners.Remove(listener); }
    template <class T, class F>
    void Remove(T* object, F function)
    {
        m_Listeners.Remove(object, function);
    }
    /// Takes back what code has added.
    void Clear() { m_Listeners.Clear(); }
    bool IsEmpty() const { return Calls().empty() && m_Listeners.IsEmpty(); }

    void operator()(Args... args) const
    {
        if constexpr (sizeof...(Args) == 0)
            CallAll(nullptr);
        else
            CallAll((std::addressof(args), ...));
        m_Listeners(args...);
    }

private:
    static const ValueType* ArgumentType()
    {
        if constexpr (sizeof...(Args) == 0)
            return nullptr;
        else
            return (&ValueTypeOf<std::remove_cvref_t<Args>>(), ...);
    }

    Event<Args...> m_Listeners;
};

}
