#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "Engine/Types/ValueType.h"

namespace Engine
{

/// The text is no JSON, is too deep or too large, or holds something that does not fit the record.
class JsonError : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// Records as JSON text: compact, fields in declared order under their exact names, enumerations as numbers, whole
/// numbers exact to 64 bits. Reading ignores unknown members and leaves missing ones as they are.
class Json
{
public:
    template <class T>
    static std::string Write(const T& value)
    {
        return WriteValue(&value, ValueTypeOf<T>());
    }

    /// None for empty text; throws JsonError for broken text.
    template <class T>
    static std::optional<T> Read(std::string_view text)
    {
        T value{};
        return ReadValue(text, &value, ValueTypeOf<T>()) ? std::optional<T>(std::move(value)) : std::nullopt;
    }
    /// Over the present values. False for empty text.
    template <class T>
    static bool ReadInto(std::string_view text, T& value)
    {
        return ReadValue(text, &value, ValueTypeOf<T>());
    }

    static std::string WriteValue(const void* value, const ValueType& type);
    static bool ReadValue(std::string_view text, void* value, const ValueType& type);
};

}
