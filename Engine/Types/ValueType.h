#pragma once

#include <cstddef>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>

#include "Engine/Types/ClassDescription.h"

namespace Engine
{

class Object;
template <class T>
class Ref;

enum class ValueKind : std::uint8_t
{
    Bool,
    Integer,
    Real,
    Text,
    Enumeration,
    Record, // a described class, or one with a text or JSON form of its own
    List,
    Map,
    Optional,
    Link,   // Ref<T>: a scene object, a component, or a template by one of them
    Asset,  // const T*: what the content store gives by path
    Shared, // std::shared_ptr<T>: a record of its own, possibly of a derived class
    Weak    // std::weak_ptr<T>: neither written nor read
};

/// Names and numbers of an enumeration, in declared order.
struct Enumeration
{
    struct Entry
    {
        std::string_view Name;
        std::int64_t Value;
    };
    std::vector<Entry> Entries;

    const Entry* Find(std::int64_t value) const;
    /// In any letter case.
    const Entry* Find(std::string_view name) const;

    /// The value's name; for joined flags theirs, with commas between; else the number.
    std::string Text(std::int64_t value) const;
    /// Reads what `Text` writes, in any letter case.
    std::optional<std::int64_t> Parse(std::string_view text) const;
    /// Whether it is a declared value or joins declared flags.
    bool Allows(std::int64_t value) const;
};

/// An object from its very beginning, with its true class (none when that was never entered).
struct WholeObject
{
    void* Address = nullptr;
    const Type* Class = nullptr;
};

/// How values of one C++ type are copied, walked and built without knowing the type. What reads, writes and clones
/// records, assets and templates is written once, over this.
struct ValueType
{
    ValueKind Kind;
    std::uint16_t Size;
    bool IsSigned = false;
    const std::type_info* Info = nullptr;

    void* (*New)() = nullptr; // a default value on the heap
    void (*Delete)(void*) = nullptr;
    void (*Copy)(void* to, const void* from) = nullptr; // none: cannot be copied

    // The class of a record, or the one that a link, an asset or a shared record points to.
    const Type* Class = nullptr;
    const Engine::Enumeration& (*Names)() = nullptr;

    // Lists and maps; an optional is a list of none or one.
    const ValueType* (*Element)() = nullptr;
    const ValueType* (*Key)() = nullptr;
    std::size_t (*Count)(const void* container) = nullptr;
    void (*Clear)(void* container) = nullptr;
    void* (*Append)(void* container, const void* key) = nullptr; // a new element (at the key); the present one of a map
    void (*Walk)(void* container, void* context,
                 void (*visit)(void* context, const void* key, void* element)) = nullptr;

    // Links, assets and shared records.
    void* (*Target)(const void* pointer) = nullptr;         // as the pointer's own class
    WholeObject (*Whole)(const void* pointer) = nullptr;    // as it really is; assets and shared records
    Object* (*LinkedObject)(const void* link) = nullptr;    // links only
    bool (*LinkTo)(void* link, Object* object) = nullptr;   // false when the object is of another class
    void (*PointTo)(void* pointer, void* target) = nullptr; // assets: target as the pointer's own class
    // Shared and weak pointers: to an object that was made as the real class, or to none.
    void (*Hold)(void* pointer, const std::shared_ptr<void>& object, const Type& real) = nullptr;
};

/// Whole numbers and enumerations of any size. An unsigned 64-bit number comes as its bits.
std::int64_t WholeNumberIn(const void* value, const ValueType& type);
/// False, and nothing changed, when the number does not fit.
bool SetWholeNumber(void* value, const ValueType& type, std::int64_t number);
bool SetWholeNumber(void* value, const ValueType& type, std::uint64_t number);

namespace Detail
{

template <class T>
struct IsList : std::false_type
{
};
template <class T, class A>
struct IsList<std::vector<T, A>> : std::true_type
{
};
template <class T>
struct IsOptional : std::false_type
{
};
template <class T>
struct IsOptional<std::optional<T>> : std::true_type
{
};
template <class T>
struct IsShared : std::false_type
{
};
template <class T>
struct IsShared<std::shared_ptr<T>> : std::true_type
{
};
template <class T>
struct IsWeak : std::false_type
{
};
template <class T>
struct IsWeak<std::weak_ptr<T>> : std::true_type
{
};
template <class T>
struct IsLink : std::false_type
{
};
template <class T>
struct IsLink<Ref<T>> : std::true_type
{
};
template <class T>
concept MapLike = requires(T map, typename T::key_type key) {
    typename T::mapped_type;
    map[key];
    map.clear();
};

template <class T>
WholeObject WholeOf(const T* object)
{
    if (!object)
        return {};
    if constexpr (std::is_polymorphic_v<T>)
        return {const_cast<void*>(dynamic_cast<const void*>(object)), Types::Of(typeid(*object))};
    else
        return {const_cast<std::remove_const_t<T>*>(object), &TypeOf<T>()};
}

template <class Pointer, class Target>
void HoldShared(void* pointer, const std::shared_ptr<void>& object, const Type& real)
{
    auto* target = object ? static_cast<Target*>(real.Upcast(object.get(), TypeOf<Target>())) : nullptr;
    *static_cast<Pointer*>(pointer) = target ? std::shared_ptr<Target>(object, target) : nullptr;
}

template <class E>
const Enumeration& NamesOf()
{
    static const Enumeration names = [] {
        Enumeration result;
        if constexpr (boost::describe::has_describe_enumerators<E>::value)
            boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto entry) {
                std::string_view name = entry.name;
                if (name.ends_with('_')) // a word that C++ or a system header has taken
                    name.remove_suffix(1);
                result.Entries.push_back({name, static_cast<std::int64_t>(entry.value)});
            });
        return result;
    }();
    return names;
}

template <class T>
ValueType MakeValueType()
{
    ValueType type{ValueKind::Record, static_cast<std::uint16_t>(sizeof(T))};
    type.Info = &typeid(T);
    if constexpr (std::is_default_constructible_v<T>)
        type.New = []() -> void* { return new T(); };
    type.Delete = [](void* value) { delete static_cast<T*>(value); };
    if constexpr (std::is_copy_assignable_v<T>)
        type.Copy = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };

    if constexpr (std::is_same_v<T, bool>)
        type.Kind = ValueKind::Bool;
    else if constexpr (std::is_enum_v<T>)
    {
        type.Kind = ValueKind::Enumeration;
        type.IsSigned = std::is_signed_v<std::underlying_type_t<T>>;
        type.Names = &NamesOf<T>;
    }
    else if constexpr (std::is_integral_v<T>)
    {
        type.Kind = ValueKind::Integer;
        type.IsSigned = std::is_signed_v<T>;
    }
    else if constexpr (std::is_floating_point_v<T>)
        type.Kind = ValueKind::Real;
    else if constexpr (std::is_same_v<T, std::string>)
        type.Kind = ValueKind::Text;
    else if constexpr (IsList<T>::value)
    {
        using Item = typename T::value_type;
        static_assert(!std::is_same_v<Item, bool>, "a list of bools has no elements to point to: use std::uint8_t");
        type.Kind = ValueKind::List;
        type.Element = [] { return &ValueTypeOf<Item>(); };
        type.Count = [](const void* list) { return static_cast<const T*>(list)->size(); };
        type.Clear = [](void* list) { static_cast<T*>(list)->clear(); };
        type.Append = [](void* list, const void*) -> void* { return &static_cast<T*>(list)->emplace_back(); };
        type.Walk = [](void* list, void* context, void (*visit)(void*, const void*, void*)) {
            for (Item& item : *static_cast<T*>(list))
                visit(context, nullptr, &item);
        };
    }
    else if constexpr (IsOptional<T>::value)
    {
        using Item = typename T::value_type;
        type.Kind = ValueKind::Optional;
        type.Element = [] { return &ValueTypeOf<Item>(); };
        type.Count = [](const void* value) -> std::size_t { return static_cast<const T*>(value)->has_value(); };
        type.Clear = [](void* value) { static_cast<T*>(value)->reset(); };
        type.Append = [](void* value, const void*) -> void* { return &static_cast<T*>(value)->emplace(); };
        type.Walk = [](void* value, void* context, void (*visit)(void*, const void*, void*)) {
            if (*static_cast<T*>(value))
                visit(context, nullptr, &**static_cast<T*>(value));
        };
    }
    else if constexpr (IsLink<T>::value)
    {
        using Target = typename T::Target;
        type.Kind = ValueKind::Link;
        type.Class = &TypeOf<Target>();
        type.Target = [](const void* link) -> void* { return static_cast<const T*>(link)->Get(); };
        type.LinkedObject = [](const void* link) -> Object* { return static_cast<const T*>(link)->GetObject(); };
        type.LinkTo = [](void* link, Object* object) {
            Target* target = nullptr;
            if constexpr (std::is_base_of_v<Target, Object>)
                target = object;
            else
                target = dynamic_cast<Target*>(object);
            *static_cast<T*>(link) = target;
            return target != nullptr || object == nullptr;
        };
    }
    else if constexpr (IsShared<T>::value)
    {
        using Target = std::remove_const_t<typename T::element_type>;
        type.Kind = ValueKind::Shared;
        type.Class = &DescribeClass<Target>::Get();
        type.Target = [](const void* pointer) -> void* {
            return const_cast<Target*>(static_cast<const T*>(pointer)->get());
        };
        type.Whole = [](const void* pointer) { return WholeOf(static_cast<const T*>(pointer)->get()); };
        type.Hold = &HoldShared<T, Target>;
    }
    else if constexpr (IsWeak<T>::value)
    {
        using Target = std::remove_const_t<typename T::element_type>;
        type.Kind = ValueKind::Weak;
        type.Class = &DescribeClass<Target>::Get();
        type.Whole = [](const void* pointer) { return WholeOf(static_cast<const T*>(pointer)->lock().get()); };
        type.Hold = &HoldShared<T, Target>;
    }
    else if constexpr (std::is_pointer_v<T>)
    {
        using Target = std::remove_const_t<std::remove_pointer_t<T>>;
        static_assert(std::is_const_v<std::remove_pointer_t<T>>, "only assets are pointed to, and nobody changes them");
        type.Kind = ValueKind::Asset;
        type.Class = &TypeOf<Target>();
        type.Target = [](const void* pointer) -> void* { return const_cast<Target*>(*static_cast<const T*>(pointer)); };
        type.Whole = [](const void* pointer) { return WholeOf(*static_cast<const T*>(pointer)); };
        type.PointTo = [](void* pointer, void* target) { *static_cast<T*>(pointer) = static_cast<Target*>(target); };
    }
    else if constexpr (MapLike<T>)
    {
        using Key = typename T::key_type;
        using Item = typename T::mapped_type;
        type.Kind = ValueKind::Map;
        type.Element = [] { return &ValueTypeOf<Item>(); };
        type.Key = [] { return &ValueTypeOf<Key>(); };
        type.Count = [](const void* map) -> std::size_t { return static_cast<const T*>(map)->size(); };
        type.Clear = [](void* map) { static_cast<T*>(map)->clear(); };
        type.Append = [](void* map, const void* key) -> void* {
            return &(*static_cast<T*>(map))[*static_cast<const Key*>(key)];
        };
        type.Walk = [](void* map, void* context, void (*visit)(void*, const void*, void*)) {
            for (auto&& [key, item] : *static_cast<T*>(map))
                visit(context, &key, const_cast<Item*>(&item));
        };
    }
    else if constexpr (requires { typename T::DescribedAs; }) // its first base, which holds all that is described
        type.Class = &TypeOf<typename T::DescribedAs>();
    else
        type.Class = &DescribeClass<T>::Get();
    return type;
}

}

template <class T>
const ValueType& ValueTypeOf()
{
    static const ValueType type = Detail::MakeValueType<T>();
    return type;
}

/// The declared name of an enumeration's value; empty when it has none.
template <class E>
std::string_view EnumName(E value)
{
    const auto* entry = Detail::NamesOf<E>().Find(static_cast<std::int64_t>(value));
    return entry ? entry->Name : std::string_view();
}

/// In any letter case.
template <class E>
std::optional<E> EnumNamed(std::string_view name)
{
    const auto* entry = Detail::NamesOf<E>().Find(name);
    return entry ? std::optional<E>(static_cast<E>(entry->Value)) : std::nullopt;
}

/// All values in declared order.
template <class E>
std::vector<E> EnumValues()
{
    std::vector<E> values;
    for (const auto& entry : Detail::NamesOf<E>().Entries)
        values.push_back(static_cast<E>(entry.Value));
    return values;
}

}
