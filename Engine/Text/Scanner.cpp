/*
 * Reads by cutting each understood piece off the front of one view; a method that fails returns
 * before the cut, so another reading can be tried from the same place.
 */
#include "Engine/Text/Scanner.h"

namespace Engine
{

bool Scanner::Take(char letter)
{
    return Take(std::string_view(&letter, 1));
}

bool Scanner::Take(std::string_view word)
{
    if (!m_Rest.starts_with(word))
        return false;
    m_Rest.remove_prefix(word.size());
    return true;
}

void Scanner::SkipSpaces()
{
    // When only spaces are left the search gives npos, and the minimum cuts them all.
    m_Rest.remove_prefix(std::min(m_Rest.find_first_not_of(' '), m_Rest.size()));
}

std::optional<int> Scanner::Digits(std::size_t least, std::size_t most)
{
    // Digits beyond the most are left for the next call: "2024" with a most of 2 gives 20.
    const std::size_t count = std::min({m_Rest.find_first_not_of("0123456789"), m_Rest.size(), most});
    if (count < least || count == 0)
        return std::nullopt;
    int number = 0;
    for (const char digit : m_Rest.substr(0, count))
        number = number * 10 + (digit - '0');
    m_Rest.remove_prefix(count);
    return number;
}

std::optional<float> Scanner::Number()
{
    float number = 0.0f;
    const auto [end, error] = std::from_chars(m_Rest.data(), m_Rest.data() + m_Rest.size(), number);
    if (error != std::errc())
        return std::nullopt;
    m_Rest.remove_prefix(static_cast<std::size_t>(end - m_Rest.data()));
    return number;
}

}
