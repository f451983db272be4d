#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "Engine/Types/ValueType.h"

namespace Engine
{

/// Whether a value is written as one word: a bool, a number, an enumeration, a text, or a class with a text of its own.
bool HasTextForm(const ValueType& type);

/// "True", the shortest exact number with a decimal point, enumerations by name. Empty for what has no such form.
std::string ValueToText(const void* value, const ValueType& type);
/// Reads that in any letter case, with a decimal comma, too. False when the text does not fit.
bool ValueFromText(std::string_view text, void* value, const ValueType& type);

template <class T>
std::string ToText(const T& value)
{
    return ValueToText(&value, ValueTypeOf<T>());
}

template <class T>
std::optional<T> FromText(std::string_view text)
{
    T value{};
    return ValueFromText(text, &value, ValueTypeOf<T>()) ? std::optional<T>(std::move(value)) : std::nullopt;
}

}
