/*
 * Turns bytes into base64 and back, and packs and unpacks them with zlib. Broken input gives none,
 * while zlib failing to do its work throws bad_alloc. The functions share no state.
 */
#include "Engine/Storage/Packing.h"

#include <openssl/evp.h>
#include <zlib.h>

namespace Engine
{

namespace
{

int ValueOfLetter(char letter)
{
    static constexpr std::string_view Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    // Built once, at the first call; -1 marks what is not in the alphabet. The cast to unsigned
    // keeps a negative char from being a negative index.
    static const std::array<std::int8_t, 256> values = [] {
        std::array<std::int8_t, 256> all;
        all.fill(-1);
        for (std::size_t value = 0; value < Letters.size(); ++value)
            all[static_cast<std::uint8_t>(Letters[value])] = static_cast<std::int8_t>(value);
        return all;
    }();
    return values[static_cast<std::uint8_t>(letter)];
}

}

std::string ToBase64(std::span<const std::uint8_t> bytes)
{
    // Four letters for each begun group of three: 4 bytes need (4 + 2) / 3 * 4 = 8.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0'); // OpenSSL ends it with a zero
    EVP_EncodeBlock(reinterpret_cast<std::uint8_t*>(text.data()), bytes.data(), static_cast<int>(bytes.size()));
    text.pop_back();
    return text;
}

std::optional<std::vector<std::uint8_t>> FromBase64(std::string_view text)
{
    std::vector<std::uint8_t> bytes;
    bytes.reserve(text.size() / 4 * 3);
    std::uint32_t group = 0;
    int letters = 0;
    int padding = 0;
    for (const char letter : text)
    {
        if (letter == ' ' || letter == '\t' || letter == '\r' || letter == '\n')
            continue;
        const int value = letter == '=' ? 0 : ValueOfLetter(letter);
        if (value < 0 || (padding > 0 && letter != '='))
            return {};
        padding += letter == '=';
        // Four letters fill the lower 24 bits. Older ones move up and out, so the group needs no
        // reset.
        group = group << 6 | static_cast<std::uint32_t>(value);
        if (++letters % 4 == 0)
            for (int shift = 16; shift >= 0; shift -= 8)
                bytes.push_back(static_cast<std::uint8_t>(group >> shift));
    }
    if (letters % 4 != 0 || padding > 2)
        return {};
    // Padding went in as zero bits and made bytes too many: "QQ==" gave three, and two of them go.
    bytes.resize(bytes.size() - static_cast<std::size_t>(padding));
    return bytes;
}

std::vector<std::uint8_t> Compress(std::span<const std::uint8_t> bytes)
{
    uLongf size = compressBound(bytes.size());
    std::vector<std::uint8_t> packed(size);
    if (compress2(packed.data(), &size, bytes.data(), bytes.size(), Z_BEST_COMPRESSION) != Z_OK)
        throw std::bad_alloc(); // the only way it can fail
    packed.resize(size);
    return packed;
}

std::optional<std::vector<std::uint8_t>> Decompress(std::span<const std::uint8_t> bytes, std::size_t limit)
{
    z_stream stream = {};
    stream.next_in = const_cast<std::uint8_t*>(bytes.data());
    stream.avail_in = static_cast<uInt>(bytes.size());
    if (inflateInit(&stream) != Z_OK)
        throw std::bad_alloc();
    std::vector<std::uint8_t> plain;
    int result = Z_OK;
    // One byte of room beyond the limit tells a text of just that size from a longer one.
    while (result == Z_OK && plain.size() <= limit)
    {
        const std::size_t done = plain.size();
        // The room doubles from 4096 bytes: with a limit of 5000 it is 4096, then 5001.
        plain.resize(std::min(std::max<std::size_t>(done * 2, 4096), limit + 1));
        stream.next_out = plain.data() + done;
        stream.avail_out = static_cast<uInt>(plain.size() - done);
        result = inflate(&stream, Z_NO_FLUSH);
        plain.resize(plain.size() - stream.avail_out);
    }
    inflateEnd(&stream);
    // Input that ends early stops the loop as well, since inflate reports an error once it can
    // make no progress.
    if (result != Z_STREAM_END || plain.size() > limit)
        return {};
    return plain;
}

}
