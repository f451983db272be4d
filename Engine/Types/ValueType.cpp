/*
 * Reads and writes whole numbers of several sizes through one description, and turns enumeration
 * values into names and back. The size and sign in the description pick a C++ type, and the bytes
 * are copied to or from a variable of that type. Names are looked up in declared order, so the
 * first of several entries with the same number gives its name.
 */
#include "Engine/Types/ValueType.h"

#include "Engine/Text/Unicode.h"

namespace Engine
{

namespace
{

/// Calls a function with a value of the very type that the description tells of.
template <class Function>
auto WithWhole(const ValueType& type, Function function)
{
    switch (type.Size)
    {
    case 1:
        return type.IsSigned ? function(std::int8_t()) : function(std::uint8_t());
    case 2:
        return type.IsSigned ? function(std::int16_t()) : function(std::uint16_t());
    case 4:
        return type.IsSigned ? function(std::int32_t()) : function(std::uint32_t());
    default:
        return type.IsSigned ? function(std::int64_t()) : function(std::uint64_t());
    }
}

template <class Number>
bool SetWhole(void* value, const ValueType& type, Number number)
{
    return WithWhole(type, [&](auto known) {
        // The check comes before the copy, so a failed call leaves the target as it was: 300 or -1
        // for an unsigned single byte returns false.
        if (!std::in_range<decltype(known)>(number))
            return false;
        known = static_cast<decltype(known)>(number);
        std::memcpy(value, &known, sizeof known);
        return true;
    });
}

}

void Enumeration::Add(std::string_view name, std::int64_t value)
{
    if (name.ends_with('_'))
        name.remove_suffix(1);
    Entries.push_back({name, value});
}

const Enumeration::Entry* Enumeration::Find(std::int64_t value) const
{
    const auto found = std::ranges::find(Entries, value, &Entry::Value);
    return found == Entries.end() ? nullptr : &*found;
}

const Enumeration::Entry* Enumeration::Find(std::string_view name) const
{
    const auto found =
        std::ranges::find_if(Entries, [&](const Entry& entry) { return EqualIgnoringCase(entry.Name, name); });
    return found == Entries.end() ? nullptr : &*found;
}

std::string Enumeration::Text(std::int64_t value) const
{
    if (const Entry* entry = Find(value))
        return std::string(entry->Name);
    std::string names;
    std::int64_t rest = value;
    // With flags A = 1, B = 2 and C = 4, 5 gives "A, C", but 9 leaves 8 in the rest and becomes
    // "9". An entry of 0 is skipped because it would match any value.
    for (const Entry& entry : Entries)
        if (entry.Value != 0 && (value & entry.Value) == entry.Value)
        {
            names.append(names.empty() ? "" : ", ").append(entry.Name);
            rest &= ~entry.Value;
        }
    return rest == 0 && !names.empty() ? names : std::to_string(value);
}

std::optional<std::int64_t> Enumeration::Parse(std::string_view text) const
{
    std::int64_t value = 0;
    while (true)
    {
        // Without a further comma this is the text's end, which makes the present part the last.
        // An empty part, as after a closing comma, is no number and fails the whole text.
        const std::size_t comma = std::min(text.find(','), text.size());
        const std::string_view name = Trim(text.substr(0, comma));
        std::int64_t number = 0;
        if (const Entry* entry = Find(name))
            value |= entry->Value;
        else if (const auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), number);
                 error == std::errc() && end == name.data() + name.size() && Allows(number))
            value |= number;
        else
            return std::nullopt;
        if (comma == text.size())
            return value;
        text.remove_prefix(comma + 1);
    }
}

bool Enumeration::Allows(std::int64_t value) const
{
    std::int64_t known = 0;
    for (const Entry& entry : Entries)
    {
        if (entry.Value == value)
            return true;
        known |= entry.Value;
    }
    // A negative entry sets the sign bit in the joined value, so no joining is allowed then: with
    // -1 declared, every number would pass. With 1, 2 and 4, 5 passes and 8 does not.
    return Entries.empty() || (known >= 0 && (value & ~known) == 0);
}

std::int64_t WholeNumberIn(const void* value, const ValueType& type)
{
    return WithWhole(type, [&](auto known) {
        std::memcpy(&known, value, sizeof known);
        return static_cast<std::int64_t>(known);
    });
}

bool SetWholeNumber(void* value, const ValueType& type, std::int64_t number)
{
    return SetWhole(value, type, number);
}

bool SetWholeNumber(void* value, const ValueType& type, std::uint64_t number)
{
    return SetWhole(value, type, number);
}

}
