#pragma once

#include <concepts>
#include <stdexcept>
#include <string>
#include <type_traits>

#include "Engine/Objects/Object.h"

namespace Engine
{

/// An empty or dead Ref was used.
class DeadReference : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// Points to a scene object or component without keeping it alive: false from the moment the object is gone. Using an
/// empty or dead one throws, so that a hook fails and not the game. T may also be an interface that components fill.
template <class T>
class Ref
{
public:
    using Target = T;

    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) { Set(target); }
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other) : m_Target(other.Get()), m_Slot(other.m_Slot), m_Generation(other.m_Generation)
    {
    }

    T* Get() const { return m_Slot && m_Slot->Generation == m_Generation ? m_Target : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }

    T* operator->() const { return Checked(); }
    T& operator*() const { return *Checked(); }

    /// The object itself, whatever T shows of it.
    Object* GetObject() const { return Get() ? m_Slot->Borrower : nullptr; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

private:
    template <class U>
    friend class Ref;

    void Set(T* target)
    {
        if (!target)
            return;
        const Object* object;
        if constexpr (std::is_base_of_v<Object, T>)
            object = target;
        else
            object = dynamic_cast<const Object*>(target);
        if (!object || object->m_IsBuried)
            return;
        m_Target = target;
        m_Slot = object->m_Slot;
        m_Generation = m_Slot->Generation;
    }

    T* Checked() const
    {
        T* target = Get();
        if (!target) [[unlikely]]
            throw DeadReference(m_Target ? "The object is gone" : "The reference is empty");
        return target;
    }

    T* m_Target = nullptr;
    Detail::LifeSlot* m_Slot = nullptr;
    std::uint32_t m_Generation = 0;
};

}
