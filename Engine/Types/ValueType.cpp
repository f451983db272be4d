#include "Engine/Types/ValueType.h"

namespace Engine
{

namespace
{

bool SameLetters(std::string_view a, std::string_view b)
{
    return std::ranges::equal(a, b,
                              [](unsigned char x, unsigned char y) { return std::tolower(x) == std::tolower(y); });
}

}

const Enumeration::Entry* Enumeration::Find(std::int64_t value) const
{
    const auto found = std::ranges::find(Entries, value, &Entry::Value);
    return found == Entries.end() ? nullptr : &*found;
}

const Enumeration::Entry* Enumeration::Find(std::string_view name) const
{
    const auto found = std::ranges::find_if(Entries, [&](const Entry& entry) { return SameLetters(entry.Name, name); });
    return found == Entries.end() ? nullptr : &*found;
}

}
