#pragma once

#include <bit>
#include <stdexcept>
#include <string>
#include <string_view>

#include "Engine/Types/ValueType.h"

namespace Orlamet
{

/// A member could not take, or give, a value.
class PropertyMappingException : public std::runtime_error
{
public:
    PropertyMappingException(const Engine::Type& type, std::string_view fieldName, std::string_view value,
                             std::string_view reason);
};

/// Reaches the members of described records by their fields and names.
class PropertyHelper
{
public:
    /// A value of any type, where it lies.
    struct Value
    {
        const void* Address;
        const Engine::ValueType* Type;
    };

    /// The description of a member; none when it has none.
    template <class T, class V>
    static const Engine::Field* GetExpressionField(V T::* member)
    {
        return FieldAt(Engine::TypeOf<T>(), std::bit_cast<std::ptrdiff_t>(member)); // such a pointer is an offset
    }

    /// A value of another type is converted by way of its text; empty text gives the member's default. Without a field
    /// nothing happens. Throws PropertyMappingException.
    static void SetPropertyField(void* target, Value value, const Engine::Field* field);

    template <class T, class V, class Given>
    static void SetPropertyValue(T& target, const Given& value, V T::* member)
    {
        SetPropertyField(&target, {&value, &Engine::ValueTypeOf<Given>()}, GetExpressionField(member));
    }

    /// At the end of a path of member names with dots between. Throws std::invalid_argument.
    template <class T>
    static Value GetDeepPropertyValue(const T& instance, std::string_view path)
    {
        return Follow({&instance, &Engine::ValueTypeOf<T>()}, path);
    }

private:
    static const Engine::Field* FieldAt(const Engine::Type& type, std::ptrdiff_t offset);
    static Value Follow(Value reached, std::string_view path);
};

}
