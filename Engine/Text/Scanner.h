#pragma once

#include <cstddef>
#include <optional>
#include <string_view>

namespace Engine
{

/// Reads a short text from left to right, piece by piece. What does not fit is left where it is.
class Scanner
{
public:
    explicit Scanner(std::string_view text) : m_Rest(text) {}

    bool IsAtEnd() const { return m_Rest.empty(); }
    std::string_view Rest() const { return m_Rest; }

    bool Take(char letter);
    bool Take(std::string_view word);
    void SkipSpaces();

    /// A whole number without a sign, of so many digits (9 at most).
    std::optional<int> Digits(std::size_t least, std::size_t most);
    /// A real number with a decimal point, "inf" included.
    std::optional<float> Number();

private:
    std::string_view m_Rest;
};

}
