#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "Engine/Types/JsonValue.h"
#include "Engine/Types/ValueType.h"

namespace Engine
{

/// The text is no JSON, is too deep or too large, or holds something that does not fit the record.
class JsonError : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

enum class JsonComments
{
    Refused,
    Allowed
};

/// How the members of a text are matched with those of a record.
enum class JsonNames
{
    Exact,
    AnyCase
};

/// Records as JSON text: compact, fields in declared order under their exact names, enumerations as numbers, whole
/// numbers exact to 64 bits. Reading ignores unknown members and leaves missing ones as they are. A shared record of a
/// derived class carries its name as "type"; an asset is written as its path and not read back.
class Json
{
public:
    static constexpr std::size_t Deepest = 100;
    static constexpr std::size_t Largest = 64 << 20;

    template <class T>
    static std::string Write(const T& value)
    {
        return WriteValue(&value, ValueTypeOf<T>());
    }

    /// None for empty text; throws JsonError for broken text.
    template <class T>
    static std::optional<T> Read(std::string_view text, JsonNames names = JsonNames::Exact)
    {
        T value{};
        return ReadValue(text, &value, ValueTypeOf<T>(), names) ? std::optional<T>(std::move(value)) : std::nullopt;
    }
    /// Over the present values. False for empty text.
    template <class T>
    static bool ReadInto(std::string_view text, T& value, JsonNames names = JsonNames::Exact)
    {
        return ReadValue(text, &value, ValueTypeOf<T>(), names);
    }

    static std::string WriteValue(const void* value, const ValueType& type);
    static bool ReadValue(std::string_view text, void* value, const ValueType& type,
                          JsonNames names = JsonNames::Exact);

    /// For documents that no class describes; throws JsonError for broken text.
    static JsonValue Parse(std::string_view text, JsonComments comments = JsonComments::Refused);
    /// The same text with line breaks and indents, for people.
    static std::string Indent(std::string_view text);
};

}
