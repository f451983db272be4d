#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string_view>
#include <type_traits>

namespace Engine
{

/// Reads what a `ByteWriter` wrote. What is not there in full gives none, and so does everything after it.
class ByteReader
{
public:
    /// The bytes stay with the caller, who keeps them as long as the reader and the texts it gives.
    explicit ByteReader(std::span<const std::uint8_t> bytes) : m_Left(bytes) {}

    /// Little-endian.
    template <std::integral Number>
    std::optional<Number> Read()
    {
        const std::optional<std::span<const std::uint8_t>> bytes = Take(sizeof(Number));
        if (!bytes)
            return {};
        std::make_unsigned_t<Number> value = 0;
        for (std::size_t place = 0; place < sizeof(Number); ++place)
            value |= static_cast<std::make_unsigned_t<Number>>((*bytes)[place]) << (8 * place);
        return static_cast<Number>(value);
    }

    /// After its length in bytes, in groups of 7 bits, the lowest first.
    std::optional<std::string_view> ReadText();

    std::size_t Left() const { return m_Left.size(); }

private:
    std::optional<std::span<const std::uint8_t>> Take(std::size_t count);

    std::span<const std::uint8_t> m_Left;
};

}
