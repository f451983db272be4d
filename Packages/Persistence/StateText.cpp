/*
 * Turns a value of a described type into the text a store keeps, and back. IsSimple chooses the
 * way for both directions, so what was written plainly is also read plainly, and the rest goes
 * through JSON.
 */
#include "Packages/Persistence/StateText.h"

#include "Engine/Numbers/Decimal.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Types/Json.h"
#include "Engine/Types/Text.h"

namespace Orlamet
{

using Engine::ValueKind;

namespace
{

bool IsSimple(const Engine::ValueType& type)
{
    return type.Kind <= ValueKind::Enumeration || *type.Info == typeid(Engine::Decimal);
}

/// "#1f", "0x1f" and "&h1f", as some old records have their numbers. Empty: no such text.
std::string FromHexadecimal(std::string_view text)
{
    for (const std::string_view mark : {"#", "0x", "0X", "&h", "&H"})
        if (text.starts_with(mark))
        {
            // "0x1f" leaves "1f" and gives "31". Requiring the end rejects "#1fz", where parsing
            // stops at the z; a bare mark or a number beyond 64 bits gives an error, and so the
            // empty text.
            const std::string_view digits = text.substr(mark.size());
            std::uint64_t number = 0;
            const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number, 16);
            if (error == std::errc() && end == digits.data() + digits.size())
                return std::to_string(number);
        }
    return {};
}

}

std::string StateToText(const void* state, const Engine::ValueType& type)
{
    return IsSimple(type) ? Engine::ValueToText(state, type) : Engine::Json::WriteValue(state, type);
}

bool StateFromText(const std::string& text, void* state, const Engine::ValueType& type)
{
    // Kinds from Optional on read "null" as a value of their own. For other JSON kinds it means no
    // record, and the state stays untouched.
    const bool mayBeNull = type.Kind >= ValueKind::Optional;
    if (!IsSimple(type))
        return (mayBeNull || Engine::Trim(text) != "null") && Engine::Json::ReadValue(text, state, type);
    if (Engine::ValueFromText(text, state, type))
        return true;
    if (type.Kind == ValueKind::Integer)
        if (const std::string decimal = FromHexadecimal(Engine::Trim(text));
            !decimal.empty() && Engine::ValueFromText(decimal, state, type))
            return true;
    throw std::invalid_argument("The text is not a valid value for " + Engine::Type(*type.Info).FullName() + ".");
}

}
