#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

#include "Engine/Text/Unicode.h"

namespace Orlamet
{

/// The hash that channels, command categories, pools and saved timers know texts by.
inline std::int32_t GetDeterministicHashCode(std::string_view text)
{
    return Engine::StableHash(text);
}

/// A text that is compared by its hash alone.
class HashString
{
public:
    HashString(std::string text) : m_Text(std::move(text)), m_Hash(GetDeterministicHashCode(m_Text)) {}
    HashString(const char* text) : HashString(std::string(text)) {}

    const std::string& ToString() const { return m_Text; }
    std::int32_t GetHashCode() const { return m_Hash; }

    friend bool operator==(const HashString& a, const HashString& b) { return a.m_Hash == b.m_Hash; }

private:
    std::string m_Text;
    std::int32_t m_Hash;
};

}

template <>
struct std::hash<Orlamet::HashString>
{
    std::size_t operator()(const Orlamet::HashString& text) const noexcept
    {
        return static_cast<std::uint32_t>(text.GetHashCode());
    }
};
