#pragma once

#include <concepts>
#include <stdexcept>
#include <type_traits>
#include <typeinfo>

#include "Engine/Content/Asset.h"
#include "Engine/Objects/Object.h"
#include "Engine/Objects/Ref.h"
#include "Packages/Services/IService.h"
#include "Packages/Services/Lifecycle.h"

namespace Orlamet
{

namespace Detail
{
/// False when the class has the interface twice, so that no cast could tell which one is meant.
template <class T, class Interface>
inline constexpr bool HasOnce = !std::is_base_of_v<Interface, T> || std::convertible_to<T*, Interface*>;
}

/// A service, a scene object, a component or a settings asset, whatever its class: what a locator can hold.
class AnyObject
{
public:
    template <class T>
    AnyObject(T* object)
    {
        using Own = std::remove_const_t<T>;
        static_assert(Detail::HasOnce<Own, IService> && Detail::HasOnce<Own, IDeInitializable> &&
                          Detail::HasOnce<Own, IStarteable> && Detail::HasOnce<Own, IUpdateable>,
                      "derive virtually from the interface that this class has twice");
        // Settings assets are const to their readers only.
        Own* own = const_cast<Own*>(object);
        Engine::Object* living = dynamic_cast<Engine::Object*>(own);
        m_Living = living;
        m_IsMortal = living != nullptr;
        m_Asset = dynamic_cast<Engine::Asset*>(own);
        m_Service = dynamic_cast<IService*>(own);
        if (!living && !m_Asset && !m_Service)
            throw std::invalid_argument("Nothing, or nothing that a locator can hold");
        m_Class = &typeid(*own);
    }

    /// The object as a T; none when it is no T, or when it is a scene object or component that was destroyed.
    template <class T>
    T* As() const
    {
        if (m_IsMortal)
            return dynamic_cast<T*>(m_Living.Get());
        return m_Service ? dynamic_cast<T*>(m_Service) : dynamic_cast<T*>(m_Asset);
    }
    bool IsGone() const { return m_IsMortal && !m_Living; }

    /// Its true class.
    const std::type_info& Class() const { return *m_Class; }

private:
    Engine::Ref<Engine::Object> m_Living;
    Engine::Asset* m_Asset;
    IService* m_Service;
    const std::type_info* m_Class;
    bool m_IsMortal;
};

}
