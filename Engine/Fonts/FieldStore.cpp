/*
 * Keeps letter fields in memory by font and glyph, backed by a file of records that is only
 * appended to while running. The constructor reads the file up to the first record that does not
 * hold up and cuts off the rest. Add() then writes each new field behind the last one and puts it
 * into the map that Find() searches.
 */
#include "Engine/Fonts/FieldStore.h"

#include <filesystem>
#include <fstream>

#include <zlib.h>

namespace Engine
{

namespace
{

/// Changes with everything that changes the fields of the same fonts.
constexpr std::uint16_t Version = 1;

// Written to the file byte for byte, followed by Size[0] * Size[1] values. The members fill 24
// bytes without padding, so a 10 by 12 field takes 24 + 120 = 144 bytes. Another order or type
// changes the format and needs a new Version.
struct Record
{
    std::uint32_t Check = 0; // of all that follows
    std::uint16_t Version = 0;
    std::uint16_t Resolution = 0;
    std::uint64_t Key = 0;
    std::int16_t Low[2] = {};
    std::uint16_t Size[2] = {};
};

std::uint32_t CheckOf(const Record& record, std::span<const std::uint8_t> values)
{
    constexpr size_t skipped = sizeof(record.Check);
    uLong sum = crc32(0, reinterpret_cast<const Bytef*>(&record) + skipped, sizeof(record) - skipped);
    // For a null pointer, which an empty span may have, crc32 returns its starting value and the
    // sum so far would be lost.
    if (!values.empty())
        sum = crc32(sum, values.data(), static_cast<uInt>(values.size()));
    return static_cast<std::uint32_t>(sum);
}

std::uint64_t KeyOf(std::string_view font, unsigned glyph)
{
    const uLong sum = crc32(0, reinterpret_cast<const Bytef*>(font.data()), static_cast<uInt>(font.size()));
    // The font's checksum fills the upper 32 bits and the glyph the lower, so glyphs of one font
    // never share a key.
    return static_cast<std::uint64_t>(sum) << 32 | glyph;
}

}

FieldStore::FieldStore(std::string path) : m_Path(std::move(path))
{
    if (!m_Path.empty())
        Read();
}

void FieldStore::Read()
{
    std::ifstream file(m_Path, std::ios::binary | std::ios::ate);
    if (!file)
        return;
    std::vector<char> bytes(static_cast<size_t>(file.tellg()));
    file.seekg(0);
    file.read(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    size_t used = 0;
    Record record;
    while (bytes.size() - used >= sizeof(record))
    {
        // Copied, since a record may begin at any byte after values of odd length.
        std::memcpy(&record, bytes.data() + used, sizeof(record));
        const size_t begin = used + sizeof(record);
        const size_t size = static_cast<size_t>(record.Size[0]) * record.Size[1];
        // The size is checked against what remains before the values are touched; the loop's
        // condition keeps the subtraction from wrapping.
        if (record.Version != Version || size > bytes.size() - begin)
            break;
        const std::span values(reinterpret_cast<const std::uint8_t*>(bytes.data()) + begin, size);
        if (CheckOf(record, values) != record.Check)
            break;
        // A later record with the same key replaces the earlier one.
        m_Fields[record.Key] = {record.Resolution,
                                {record.Low[0], record.Low[1]},
                                {record.Size[0], record.Size[1]},
                                std::vector<std::uint8_t>(values.begin(), values.end())};
        used = begin + size;
    }
    std::error_code ignored;
    // Reading stops at the first bad record, so anything appended behind it would never be found
    // again. A file whose first record has another version is emptied.
    if (used < bytes.size())
        std::filesystem::resize_file(m_Path, used, ignored);
}

const LetterField* FieldStore::Find(std::string_view font, unsigned glyph) const
{
    const auto found = m_Fields.find(KeyOf(font, glyph));
    return found == m_Fields.end() ? nullptr : &found->second;
}

const LetterField& FieldStore::Add(std::string_view font, unsigned glyph, LetterField field)
{
    Record record;
    record.Version = Version;
    record.Resolution = static_cast<std::uint16_t>(field.Resolution);
    record.Key = KeyOf(font, glyph);
    for (int i = 0; i < 2; ++i)
    {
        record.Low[i] = static_cast<std::int16_t>(field.Low[i]);
        record.Size[i] = static_cast<std::uint16_t>(field.Size[i]);
    }
    record.Check = CheckOf(record, field.Values);
    if (!m_Path.empty())
    {
        // In one piece, for other processes may write too.
        std::string bytes(reinterpret_cast<const char*>(&record), sizeof(record));
        bytes.append(field.Values.begin(), field.Values.end());
        std::ofstream file(m_Path, std::ios::binary | std::ios::app);
        file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    }
    // References into an unordered_map survive later insertions; adding the same key again
    // overwrites the field in place.
    return m_Fields[record.Key] = std::move(field);
}

}
