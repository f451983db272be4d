#pragma once

// What turns a class's BOOST_DESCRIBE_CLASS into its Type: for source files, which enter their class with ENGINE_TYPE.

#include <bit>
#include <type_traits>

#include <boost/describe.hpp>
#include <boost/mp11.hpp>

#include "Engine/Types/ValueType.h"

namespace Engine
{

class Component;

/// A class may give the spelling that stored data use for members whose names C++ has taken or forbids:
/// `static constexpr StoredName StoredNames[] = {{"Default", "_Default"}};`
struct StoredName
{
    std::string_view Member;
    std::string_view Stored;
};

namespace Detail
{

constexpr std::uint32_t ComponentHookCount = 9;

/// Defined in Engine/Objects/Component.h: which hooks a component class overrides.
template <class T>
std::uint32_t HooksOf();

template <class T>
std::string_view SpellingOf(std::string_view member)
{
    if constexpr (requires { T::StoredNames; })
        for (const StoredName& name : T::StoredNames)
            if (name.Member == member)
                return name.Stored;
    return member;
}

template <class>
struct OperationTraits;
template <class C, class R>
struct OperationTraits<R (C::*)()>
{
    using Argument = void;
};
template <class C, class R>
struct OperationTraits<R (C::*)() const>
{
    using Argument = void;
};
template <class C, class R, class A>
struct OperationTraits<R (C::*)(A)>
{
    using Argument = std::remove_cvref_t<A>;
};
template <class C, class R, class A>
struct OperationTraits<R (C::*)(A) const>
{
    using Argument = std::remove_cvref_t<A>;
};

}

template <class T>
struct DescribeClass
{
    static void Fill(Type::Description& description)
    {
        namespace describe = boost::describe;
        if constexpr (describe::has_describe_bases<T>::value)
            boost::mp11::mp_for_each<describe::describe_bases<T, describe::mod_any_access>>([&](auto base) {
                using Base = typename decltype(base)::type;
                constexpr bool isVirtual = (decltype(base)::modifiers & describe::mod_virtual) != 0;
                std::ptrdiff_t offset = 0;
                if constexpr (!isVirtual)
                {
                    // Where a base lies does not depend on the object, so any aligned address tells it.
                    constexpr std::uintptr_t probe = 1 << 16;
                    offset = reinterpret_cast<std::intptr_t>(static_cast<Base*>(reinterpret_cast<T*>(probe))) -
                             static_cast<std::ptrdiff_t>(probe);
                    for (Field field : TypeOf<Base>().Fields())
                    {
                        field.Offset += offset;
                        description.Fields.push_back(field);
                    }
                    for (Operation operation : TypeOf<Base>().Operations())
                    {
                        operation.Offset += offset;
                        description.Operations.push_back(operation);
                    }
                }
                description.Bases.push_back({&TypeOf<Base>(), offset, isVirtual});
            });
        if constexpr (describe::has_describe_members<T>::value)
        {
            boost::mp11::mp_for_each<describe::describe_members<T, describe::mod_any_access>>([&](auto member) {
                using Pointer = std::remove_cv_t<decltype(decltype(member)::pointer)>;
                using Value = std::remove_cvref_t<decltype(std::declval<T&>().*std::declval<Pointer>())>;
                // A pointer to a data member is its offset.
                description.Fields.push_back({Detail::SpellingOf<T>(member.name), &ValueTypeOf<Value>(),
                                              std::bit_cast<std::ptrdiff_t>(member.pointer), &TypeOf<T>()});
            });
            boost::mp11::mp_for_each<describe::describe_members<T, describe::mod_any_access | describe::mod_function>>(
                [&](auto function) {
                    using Pointer = std::remove_cv_t<decltype(decltype(function)::pointer)>;
                    using Argument = typename Detail::OperationTraits<Pointer>::Argument;
                    Operation operation{function.name, nullptr, nullptr, 0};
                    if constexpr (std::is_void_v<Argument>)
                        operation.Call = [](void* object, const void*) {
                            (void)(static_cast<T*>(object)->*decltype(function)::pointer)();
                        };
                    else
                    {
                        operation.Argument = &ValueTypeOf<Argument>();
                        operation.Call = [](void* object, const void* argument) {
                            (void)(static_cast<T*>(object)->*decltype(function)::pointer)(
                                *static_cast<const Argument*>(argument));
                        };
                    }
                    description.Operations.push_back(operation);
                });
        }
    }
};

template <class T>
struct TypeEntry
{
    explicit TypeEntry(std::string_view name)
    {
        Type& type = Detail::TypeStorage<T>;
        type.m_Name = name.substr(name.rfind(':') == std::string_view::npos ? 0 : name.rfind(':') + 1);
        if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>)
        {
            type.m_Make = []() -> void* { return new T(); };
            if constexpr (std::is_base_of_v<Object, T>)
                type.m_MakeObject = []() -> Object* { return new T(); };
        }
        type.m_Delete = [](void* object) { delete static_cast<T*>(object); };
        type.m_Describe = &DescribeClass<T>::Fill;
        if constexpr (std::is_base_of_v<Component, T>)
            type.m_Hooks = Detail::HooksOf<T>();
        Types::Enter(type);
    }
};

template <class F>
struct FactEntry
{
    FactEntry(const Type& type, F value) : Value(std::move(value)) { Types::Attach(type, typeid(F), &Value); }

    F Value;
};

}

/// Enters a class by name, in its source file. The class describes itself with BOOST_DESCRIBE_CLASS.
#define ENGINE_TYPE(T) ENGINE_TYPE_(T, __COUNTER__)
#define ENGINE_TYPE_(T, N) ENGINE_TYPE__(T, N)
#define ENGINE_TYPE__(T, N)                                                                                            \
    namespace                                                                                                          \
    {                                                                                                                  \
    const ::Engine::TypeEntry<T> g_TypeEntry##N{#T};                                                                   \
    }                                                                                                                  \
    static_assert(true)

/// Attaches a constant to a class: ENGINE_FACT(SettingsPopup, (ScreenPath{"Settings"}));
#define ENGINE_FACT(T, value) ENGINE_FACT_(T, value, __COUNTER__)
#define ENGINE_FACT_(T, value, N) ENGINE_FACT__(T, value, N)
#define ENGINE_FACT__(T, value, N)                                                                                     \
    namespace                                                                                                          \
    {                                                                                                                  \
    const ::Engine::FactEntry g_FactEntry##N{::Engine::TypeOf<T>(), value};                                            \
    }                                                                                                                  \
    static_assert(true)
