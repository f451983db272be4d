#pragma once

// What turns a class's BOOST_DESCRIBE_CLASS into its Type: for source files, which enter their class with ENGINE_TYPE.

#include "Engine/Types/ValueType.h"

namespace Engine
{

class Component;

namespace Detail
{

/// Defined in Engine/Objects/Component.h: which hooks a component class overrides.
template <class T>
consteval std::uint32_t HooksOf();

}

template <class T>
struct TypeEntry
{
    explicit TypeEntry(const char* name)
    {
        Type& type = Detail::TypeStorage<T>;
        DescribeClass<T>::Enter(type);
        if constexpr (std::is_base_of_v<Object, T> && std::is_default_constructible_v<T> && !std::is_abstract_v<T>)
            type.m_MakeObject = &Detail::NewOf<T, Object>;
        if constexpr (std::is_base_of_v<Component, T>)
            type.m_Hooks = Detail::HooksOf<T>();
        Types::Enter(type, name);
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
