/*
 * Takes numbers and texts off the front of a view that shrinks with each read. Reads go through
 * `Take`, and a failed one empties the view, which makes later ones fail too.
 */
#include "Engine/Storage/ByteReader.h"

namespace Engine
{

std::optional<std::string_view> ByteReader::ReadText()
{
    std::uint64_t length = 0;
    for (int shift = 0; shift < 35; shift += 7)
    {
        const std::optional<std::uint8_t> group = Read<std::uint8_t>();
        if (!group)
            return {};
        // The bytes AC 02 give 0x2C, then 2 << 7: 44 + 256 = 300.
        length |= std::uint64_t{*group & 0x7Fu} << shift;
        if (*group < 0x80)
        {
            const std::optional<std::span<const std::uint8_t>> bytes = Take(length);
            if (!bytes)
                return {};
            return std::string_view(reinterpret_cast<const char*>(bytes->data()), bytes->size());
        }
    }
    m_Left = {};
    return {};
}

std::optional<std::span<const std::uint8_t>> ByteReader::Take(std::size_t count)
{
    if (count > m_Left.size())
    {
        m_Left = {};
        return {};
    }
    const std::span<const std::uint8_t> bytes = m_Left.first(count);
    m_Left = m_Left.subspan(count);
    return bytes;
}

}
