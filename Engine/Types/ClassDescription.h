#pragma once

// What turns a class's BOOST_DESCRIBE_CLASS into its Type. Source files include Describe.h.

#include <concepts>
#include <cstring>
#include <optional>
#include <type_traits>

#include <boost/describe.hpp>

#include "Engine/Types/Type.h"

namespace Engine
{

// Builds the run-time Type of a class from what Boost.Describe knows at compile time. Enter puts
// type-erased functions for making, deleting and text into the one Detail::TypeStorage<T> of the
// class, along with the address of Fill. Fill passes former names, bases, fields and operations to
// a Description, and ValueTypeOf supplies the type of each field and argument. Get hands out the
// same storage and first enters template instances that have described members.
template <class T>
const ValueType& ValueTypeOf();

namespace Detail
{

// The first match in StoredNames wins, and a member that is not listed keeps its own name. The
// result is a view into whichever name was chosen and owns nothing.
template <class T>
std::string_view SpellingOf(std::string_view member)
{
    // Classes without a table skip the search at compile time. Ordinary name lookup applies, so a
    // table declared in a base also serves a derived class.
    if constexpr (requires { T::StoredNames; })
        for (const StoredName& name : T::StoredNames)
            if (name.Member == member)
                return name.Stored;
    return member;
}

// Left undefined on purpose of matching: a described function with two or more parameters, or one
// marked noexcept, fits no specialization and does not compile as an operation.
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
// Const and reference are stripped, so a function taking const std::string& has the Argument
// std::string.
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

// Both halves must match exactly: a Text() that returns a string_view does not count.
template <class T>
concept IsText = requires(const T& value, std::string_view text) {
    { value.Text() } -> std::same_as<std::string>;
    { T::Parse(text) } -> std::same_as<std::optional<T>>;
};

// Matches only templates whose parameters are all types: std::vector<int> is an instance here,
// std::array<int, 3> is not.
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
        // Instances without described members, such as a library template used as a base, stay
        // unentered, because the static_assert in Enter could stop the build for them. IsDescribed
        // keeps later calls from entering again.
        if constexpr (Detail::IsTemplateInstance<T>::value)
            if constexpr (boost::describe::has_describe_members<T>::value)
                if (!type.IsDescribed())
                    Enter(type);
        return type;
    }

    static void Enter(Type& type)
    {
        // Other classes get no maker, yet can still be described and serve as bases.
        if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>)
        {
            type.m_Make = &Detail::NewOf<T>;
            // A class with weak_from_this has to be made by make_shared under its own type. A
            // shared_ptr<void> put around a raw address would leave its weak_from_this empty.
            if constexpr (requires(T object) { object.weak_from_this(); })
                type.m_MakeShared = []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
        }
        if constexpr (std::is_destructible_v<T>)
            type.m_Delete = &Detail::DeleteOf<T>;
        static_assert(
            Detail::IsText<T> || boost::describe::has_describe_members<T>::value,
            "describe the class with BOOST_DESCRIBE_CLASS in its body (BOOST_DESCRIBE_STRUCT stands outside)");
        if constexpr (Detail::IsText<T>)
        {
            type.m_ToText = [](const void* value) { return static_cast<const T*>(value)->Text(); };
            // Text that does not parse gives false and leaves the value as it was.
            type.m_FromText = [](std::string_view text, void* value) {
                std::optional<T> parsed = T::Parse(text);
                if (parsed)
                    *static_cast<T*>(value) = std::move(*parsed);
                return parsed.has_value();
            };
        }
        // Only the address is stored, so Enter itself does not touch the Types of bases and
        // fields.
        type.m_Describe = &Fill;
    }

private:
    // The describe lists hold only what the class itself declares, since mod_inherited is not
    // asked for. Inherited members are reachable through the bases added here.
    static void Fill(Type::Description& description)
    {
        using namespace boost::describe;
        if constexpr (has_describe_bases<T>::value)
            AddBases(description, describe_bases<T, mod_any_access>());
        // The current name goes through SpellingOf, too, so that a former name leads to the
        // spelling under which the field is added.
        if constexpr (requires { T::FormerNames; })
            for (const auto& [member, stored] : T::FormerNames)
                description.AddFormerName({Detail::SpellingOf<T>(member), stored});
        if constexpr (has_describe_members<T>::value)
        {
            AddFields(description, describe_members<T, mod_any_access>());
            AddOperations(description, describe_members<T, mod_any_access | mod_function>());
        }
    }

    template <template <class...> class List, class... Bases>
    static void AddBases(Type::Description& description, List<Bases...>)
    {
        (AddBase < typename Bases::type, (Bases::modifiers & boost::describe::mod_virtual) != 0 > (description), ...);
    }

    template <class Base, bool IsVirtual>
    static void AddBase(Type::Description& description)
    {
        // Where a base lies does not depend on the object, so any aligned address tells it.
        constexpr std::intptr_t probe = 1 << 16;
        // Stays 0 for a virtual base, whose place can only be found through a real object;
        // IsVirtual tells that the number means nothing.
        std::ptrdiff_t offset = 0;
        // With a first base of 16 bytes, the second one lies at 65552, and minus the probe of
        // 65536 that gives 16. The probe must not be 0, because a cast of a null pointer stays
        // null and would hide the offset.
        if constexpr (!IsVirtual)
            offset = reinterpret_cast<std::intptr_t>(static_cast<Base*>(reinterpret_cast<T*>(probe))) - probe;
        description.AddBase({&DescribeClass<Base>::Get(), offset, IsVirtual},
                            boost::describe::has_describe_members<Base>::value);
    }

    template <template <class...> class List, class... Members>
    static void AddFields(Type::Description& description, List<Members...>)
    {
        (AddField(description, Members::name, Members::pointer), ...);
    }

    template <class Value, class Holder>
    static void AddField(Type::Description& description, const char* name, Value Holder::* member)
    {
        std::ptrdiff_t offset; // which is all that a pointer to a data member holds
        // Stops the build on platforms where such a pointer has another size, as the memcpy below
        // would then copy the wrong number of bytes.
        static_assert(sizeof member == sizeof offset);
        std::memcpy(&offset, &member, sizeof offset);
        description.AddField(
            {Detail::SpellingOf<T>(name), &ValueTypeOf<std::remove_cv_t<Value>>(), offset, &Detail::TypeStorage<T>});
    }

    template <template <class...> class List, class... Functions>
    static void AddOperations(Type::Description& description, List<Functions...>)
    {
        (AddOperation<Functions::pointer>(description, Functions::name), ...);
    }

    // The function is a template argument, so each operation gets its own Call and a plain
    // function pointer is enough to reach it.
    template <auto Function, class Argument = typename Detail::OperationTraits<decltype(Function)>::Argument>
    static void AddOperation(Type::Description& description, const char* name)
    {
        Operation operation{name, nullptr, &Call<Function, Argument>, 0};
        if constexpr (!std::is_void_v<Argument>)
            operation.Argument = &ValueTypeOf<Argument>();
        description.AddOperation(operation);
    }

    // The caller must pass a T and, if the operation has an argument, a value of exactly that
    // type, since nothing is checked here. The argument is passed as const, and the result of the
    // function is dropped.
    template <auto Function, class Argument>
    static void Call(void* object, const void* argument)
    {
        if constexpr (std::is_void_v<Argument>)
            static_cast<void>((static_cast<T*>(object)->*Function)());
        else
            static_cast<void>((static_cast<T*>(object)->*Function)(*static_cast<const Argument*>(argument)));
    }
};

}
