#pragma once

#include <concepts>
#include <cstdint>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Engine
{

/// Numbers and texts one after the other, for a `ByteReader`.
class ByteWriter
{
public:
    /// Little-endian.
    template <std::integral Number>
    void Write(Number number)
    {
        auto value = static_cast<std::make_unsigned_t<Number>>(number);
        for (std::size_t place = 0; place < sizeof(Number); ++place)
            m_Bytes.push_back(static_cast<std::uint8_t>(value >> (8 * place)));
    }

    /// Its length in bytes, in groups of 7 bits, the lowest first; then the bytes.
    void WriteText(std::string_view text);

    const std::vector<std::uint8_t>& Bytes() const { return m_Bytes; }

private:
    std::vector<std::uint8_t> m_Bytes;
};

}
