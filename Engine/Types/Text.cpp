#include "Engine/Types/Text.h"

#include "Engine/Text/Format.h"
#include "Engine/Text/Unicode.h"

namespace Engine
{

namespace
{

/// A plus is a sign like the minus, but the standard's parser does not know it.
std::string_view WithoutPlus(std::string_view text)
{
    return text.starts_with('+') && !text.starts_with("+-") ? text.substr(1) : text;
}

template <class Number>
bool ParseWhole(std::string_view text, void* value, const ValueType& type)
{
    text = WithoutPlus(text);
    Number number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() && SetWholeNumber(value, type, number);
}

template <class Number>
bool ParseReal(std::string_view text, void* value)
{
    std::string pointed(WithoutPlus(text));
    if (const std::size_t comma = pointed.find(','); comma != std::string::npos)
        pointed[comma] = '.';
    Number number = 0;
    const char* last = pointed.data() + pointed.size();
    const auto [end, error] = std::from_chars(pointed.data(), last, number);
    if (error != std::errc() || end != last || pointed.empty())
        return false;
    *static_cast<Number*>(value) = number;
    return true;
}

}

bool HasTextForm(const ValueType& type)
{
    if (type.Kind == ValueKind::Optional)
        return HasTextForm(type.Element());
    return type.Kind <= ValueKind::Enumeration || (type.Kind == ValueKind::Record && type.Class->HasText());
}

std::string ValueToText(const void* value, const ValueType& type)
{
    switch (type.Kind)
    {
    case ValueKind::Bool:
        return *static_cast<const bool*>(value) ? "True" : "False";
    case ValueKind::Integer: {
        const std::int64_t number = WholeNumberIn(value, type);
        return type.IsSigned ? std::to_string(number) : std::to_string(static_cast<std::uint64_t>(number));
    }
    case ValueKind::Real:
        return type.Size == sizeof(float) ? ExactText(*static_cast<const float*>(value))
                                          : ExactText(*static_cast<const double*>(value));
    case ValueKind::Text:
        return *static_cast<const std::string*>(value);
    case ValueKind::Enumeration:
        return type.Names().Text(WholeNumberIn(value, type));
    case ValueKind::Optional: {
        std::pair<std::string, const ValueType*> found{{}, &type.Element()};
        type.Walk(const_cast<void*>(value), &found, [](void* context, const void*, void* element) {
            auto& [text, elementType] = *static_cast<decltype(found)*>(context);
            text = ValueToText(element, *elementType);
        });
        return found.first;
    }
    case ValueKind::Record:
        return type.Class->HasText() ? type.Class->ToText(value) : std::string();
    default:
        return {};
    }
}

bool ValueFromText(std::string_view text, void* value, const ValueType& type)
{
    if (type.Kind == ValueKind::Text)
    {
        *static_cast<std::string*>(value) = text;
        return true;
    }
    text = Trim(text);
    switch (type.Kind)
    {
    case ValueKind::Bool: {
        const bool isTrue = EqualIgnoringCase(text, "true") || text == "1";
        if (!isTrue && !EqualIgnoringCase(text, "false") && text != "0")
            return false;
        *static_cast<bool*>(value) = isTrue;
        return true;
    }
    case ValueKind::Integer:
        return type.IsSigned ? ParseWhole<std::int64_t>(text, value, type)
                             : ParseWhole<std::uint64_t>(text, value, type);
    case ValueKind::Real:
        return type.Size == sizeof(float) ? ParseReal<float>(text, value) : ParseReal<double>(text, value);
    case ValueKind::Enumeration: {
        const std::optional<std::int64_t> number = type.Names().Parse(text);
        return number && SetWholeNumber(value, type, *number);
    }
    case ValueKind::Optional:
        type.Clear(value);
        return text.empty() || ValueFromText(text, type.Append(value, nullptr), type.Element());
    case ValueKind::Record:
        return type.Class->FromText(text, value);
    default:
        return false;
    }
}

}
