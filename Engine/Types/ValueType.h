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

    /// A name loses the underscore that ends it because C++ or a system header has taken the word.
    void Add(std::string_view name, std::int64_t value);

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
    const ValueType& (*Element)() = nullptr;
    const ValueType& (*Key)() = nullptr;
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

template <template <class...> class List, class... Enumerators>
Enumeration EnumerationOf(List<Enumerators...>)
{
    Enumeration names;
    (names.Add(Enumerators::name, static_cast<std::int64_t>(Enumerators::value)), ...);
    return names;
}

template <class E>
const Enumeration& NamesOf()
{
    static const Enumeration names = [] {
        if constexpr (boost::describe::has_describe_enumerators<E>::value)
            return EnumerationOf(boost::describe::describe_enumerators<E>());
        else
            return Enumeration();
    }();
    return names;
}

template <class T>
void CopyOf(void* to, const void* from)
{
    *static_cast<T*>(to) = *static_cast<const T*>(from);
}

using Visit = void (*)(void* context, const void* key, void* element);

// What follows are the functions of a ValueType, for each kind. They have names because a lambda costs the compiler
// three functions, and there are thousands of these.

template <class T, class Item = typename T::value_type>
struct ListAccess
{
    static_assert(!std::is_same_v<Item, bool>, "a list of bools has no elements to point to: use std::uint8_t");

    static std::size_t Count(const void* list) { return static_cast<const T*>(list)->size(); }
    static void Clear(void* list) { static_cast<T*>(list)->clear(); }
    static void* Append(void* list, const void*) { return &static_cast<T*>(list)->emplace_back(); }
    static void Walk(void* list, void* context, Visit visit)
    {
        for (Item& item : *static_cast<T*>(list))
            visit(context, nullptr, &item);
    }
};

template <class T>
struct OptionalAccess
{
    static std::size_t Count(const void* value) { return static_cast<const T*>(value)->has_value(); }
    static void Clear(void* value) { static_cast<T*>(value)->reset(); }
    static void* Append(void* value, const void*) { return &static_cast<T*>(value)->emplace(); }
    static void Walk(void* value, void* context, Visit visit)
    {
        if (T& optional = *static_cast<T*>(value))
            visit(context, nullptr, &*optional);
    }
};

template <class T>
struct MapAccess
{
    static std::size_t Count(const void* map) { return static_cast<const T*>(map)->size(); }
    static void Clear(void* map) { static_cast<T*>(map)->clear(); }
    static void* Append(void* map, const void* key)
    {
        return &(*static_cast<T*>(map))[*static_cast<const typename T::key_type*>(key)];
    }
    static void Walk(void* map, void* context, Visit visit)
    {
        for (auto&& [key, item] : *static_cast<T*>(map))
            visit(context, &key, const_cast<typename T::mapped_type*>(&item));
    }
};

template <class T>
struct LinkAccess
{
    static void* Target(const void* link) { return static_cast<const Ref<T>*>(link)->Get(); }
    static Object* LinkedObject(const void* link) { return static_cast<const Ref<T>*>(link)->GetObject(); }
    static bool LinkTo(void* link, Object* object)
    {
        T* target = dynamic_cast<T*>(object);
        *static_cast<Ref<T>*>(link) = target;
        return target != nullptr || object == nullptr;
    }
};

/// `Pointer` is a plain, shared or weak pointer to a T.
template <class Pointer, class T>
struct PointerAccess
{
    static void* Target(const void* pointer) { return const_cast<T*>(Get(pointer)); }
    static WholeObject Whole(const void* pointer) { return WholeOf(Get(pointer)); }
    static void PointTo(void* pointer, void* target) { *static_cast<Pointer*>(pointer) = static_cast<T*>(target); }
    static void Hold(void* pointer, const std::shared_ptr<void>& object, const Type& real)
    {
        T* target = object ? static_cast<T*>(real.Upcast(object.get(), TypeOf<T>())) : nullptr;
        *static_cast<Pointer*>(pointer) = target ? std::shared_ptr<T>(object, target) : nullptr;
    }

private:
    static const T* Get(const void* pointer)
    {
        if constexpr (IsWeak<Pointer>::value)
            return static_cast<const Pointer*>(pointer)->lock().get();
        else if constexpr (IsShared<Pointer>::value)
            return static_cast<const Pointer*>(pointer)->get();
        else
            return *static_cast<const Pointer*>(pointer);
    }
};

template <class Access, class Item>
void SetContainer(ValueType& type, ValueKind kind)
{
    type.Kind = kind;
    type.Element = &ValueTypeOf<Item>;
    type.Count = &Access::Count;
    type.Clear = &Access::Clear;
    type.Append = &Access::Append;
    type.Walk = &Access::Walk;
}

template <class T>
ValueType MakeValueType()
{
    ValueType type{ValueKind::Record, static_cast<std::uint16_t>(sizeof(T))};
    type.Info = &typeid(T);
    if constexpr (std::is_default_constructible_v<T>)
        type.New = &NewOf<T>;
    type.Delete = &DeleteOf<T>;
    if constexpr (std::is_copy_assignable_v<T>)
        type.Copy = &CopyOf<T>;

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
        SetContainer<ListAccess<T>, typename T::value_type>(type, ValueKind::List);
    else if constexpr (IsOptional<T>::value)
        SetContainer<OptionalAccess<T>, typename T::value_type>(type, ValueKind::Optional);
    else if constexpr (IsLink<T>::value)
    {
        using Access = LinkAccess<typename T::Target>;
        type.Kind = ValueKind::Link;
        type.Class = &TypeOf<typename T::Target>();
        type.Target = &Access::Target;
        type.LinkedObject = &Access::LinkedObject;
        type.LinkTo = &Access::LinkTo;
    }
    else if constexpr (IsShared<T>::value || IsWeak<T>::value)
    {
        using Target = std::remove_const_t<typename T::element_type>;
        using Access = PointerAccess<T, Target>;
        type.Kind = IsWeak<T>::value ? ValueKind::Weak : ValueKind::Shared;
        type.Class = &DescribeClass<Target>::Get();
        if constexpr (IsShared<T>::value)
            type.Target = &Access::Target;
        type.Whole = &Access::Whole;
        type.Hold = &Access::Hold;
    }
    else if constexpr (std::is_pointer_v<T>)
    {
        static_assert(std::is_const_v<std::remove_pointer_t<T>>, "only assets are pointed to, and nobody changes them");
        using Target = std::remove_const_t<std::remove_pointer_t<T>>;
        using Access = PointerAccess<T, Target>;
        type.Kind = ValueKind::Asset;
        type.Class = &TypeOf<Target>();
        type.Target = &Access::Target;
        type.Whole = &Access::Whole;
        type.PointTo = &Access::PointTo;
    }
    else if constexpr (MapLike<T>)
    {
        SetContainer<MapAccess<T>, typename T::mapped_type>(type, ValueKind::Map);
        type.Key = &ValueTypeOf<typename T::key_type>;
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
