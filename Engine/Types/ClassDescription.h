#pragma once

// What turns a class's BOOST_DESCRIBE_CLASS into its Type. Source files include Describe.h.

#include <bit>
#include <concepts>
#include <optional>
#include <stdexcept>
#include <type_traits>

#include <boost/describe.hpp>
#include <boost/mp11.hpp>

#include "Engine/Types/Type.h"

namespace Engine
{

template <class T>
const ValueType& ValueTypeOf();

namespace Detail
{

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

template <class T>
concept IsText = requires(const T& value, std::string_view text) {
    { value.Text() } -> std::same_as<std::string>;
    { T::Parse(text) } -> std::same_as<std::optional<T>>;
};

template <class>
struct IsTemplateInstance : std::false_type
{
};
template <template <class...> class C, class... A>
struct IsTemplateInstance<C<A...>> : std::true_type
{
};

}

template <class T>
struct DescribeClass
{
    /// Entered classes are described by their source file, instances of class templates where they are used.
    static const Type& Get()
    {
        Type& type = Detail::TypeStorage<T>;
        if constexpr (Detail::IsTemplateInstance<T>::value)
            if constexpr (boost::describe::has_describe_members<T>::value)
                if (!type.IsDescribed())
                    Enter(type);
        return type;
    }

    static void Enter(Type& type)
    {
        if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>)
        {
            type.m_Make = []() -> void* { return new T(); };
            type.m_MakeShared = []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
        }
        if constexpr (std::is_destructible_v<T>)
            type.m_Delete = [](void* object) { delete static_cast<T*>(object); };
        static_assert(
            Detail::IsText<T> || boost::describe::has_describe_members<T>::value,
            "describe the class with BOOST_DESCRIBE_CLASS in its body (BOOST_DESCRIBE_STRUCT stands outside)");
        if constexpr (Detail::IsText<T>)
        {
            type.m_ToText = [](const void* value) { return static_cast<const T*>(value)->Text(); };
            type.m_FromText = [](std::string_view text, void* value) {
                std::optional<T> parsed = T::Parse(text);
                if (parsed)
                    *static_cast<T*>(value) = std::move(*parsed);
                return parsed.has_value();
            };
        }
        type.m_Describe = &Fill;
    }

private:
    static void Fill(Type::Description& description)
    {
        namespace describe = boost::describe;
        if constexpr (describe::has_describe_bases<T>::value)
            boost::mp11::mp_for_each<describe::describe_bases<T, describe::mod_any_access>>([&](auto base) {
                using Base = typename decltype(base)::type;
                const Type& type = DescribeClass<Base>::Get();
                if constexpr (describe::has_describe_members<Base>::value)
                    if (!type.IsDescribed())
                        throw std::logic_error(type.FullName() + " lacks its ENGINE_TYPE");
                constexpr bool isVirtual = (decltype(base)::modifiers & describe::mod_virtual) != 0;
                std::ptrdiff_t offset = 0;
                if constexpr (!isVirtual)
                {
                    // Where a base lies does not depend on the object, so any aligned address tells it.
                    constexpr std::uintptr_t probe = 1 << 16;
                    offset = reinterpret_cast<std::intptr_t>(static_cast<Base*>(reinterpret_cast<T*>(probe))) -
                             static_cast<std::ptrdiff_t>(probe);
                    const auto& former = type.Described().FormerNames;
                    description.FormerNames.insert(description.FormerNames.end(), former.begin(), former.end());
                    for (Field field : type.Fields())
                    {
                        field.Offset += offset;
                        description.Fields.push_back(field);
                    }
                    for (Operation operation : type.Operations())
                    {
                        operation.Offset += offset;
                        description.Operations.push_back(operation);
                    }
                }
                description.Bases.push_back({&type, offset, isVirtual});
            });
        if constexpr (requires { T::FormerNames; })
            for (const auto& [member, stored] : T::FormerNames)
                description.FormerNames.push_back({Detail::SpellingOf<T>(member), stored});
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

}
