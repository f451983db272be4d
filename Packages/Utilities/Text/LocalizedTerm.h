#pragma once

#include <string>
#include <string_view>

namespace Orlamet
{

/// A text that code shows, by its term. It reads as the text in the player's language; empty when that has none.
class LocalizedTerm
{
public:
    constexpr explicit LocalizedTerm(std::string_view term) : m_Term(term) {}

    constexpr std::string_view Term() const { return m_Term; }
    operator const std::string&() const;
    operator std::string_view() const { return static_cast<const std::string&>(*this); }

private:
    std::string_view m_Term;
};

}
