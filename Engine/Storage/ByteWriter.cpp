/*
 * Puts a text behind its length; a set top bit announces another group, so 300 becomes AC 02.
 */
#include "Engine/Storage/ByteWriter.h"

namespace Engine
{

void ByteWriter::WriteText(std::string_view text)
{
    std::size_t length = text.size();
    for (; length >= 0x80; length >>= 7)
        m_Bytes.push_back(static_cast<std::uint8_t>(length | 0x80));
    m_Bytes.push_back(static_cast<std::uint8_t>(length));
    m_Bytes.insert(m_Bytes.end(), text.begin(), text.end());
}

}
