#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine
{

/// Padded, on one line.
std::string ToBase64(std::span<const std::uint8_t> bytes);
/// None when the text is anything but whole, padded base64. White space between the letters is passed over.
std::optional<std::vector<std::uint8_t>> FromBase64(std::string_view text);

/// The zlib format at its strongest level.
std::vector<std::uint8_t> Compress(std::span<const std::uint8_t> bytes);
/// Any level. None when the bytes are broken, incomplete, or hold more than the limit.
std::optional<std::vector<std::uint8_t>> Decompress(std::span<const std::uint8_t> bytes, std::size_t limit);

/// The bytes of a text, as it stands.
inline std::span<const std::uint8_t> BytesOf(std::string_view text)
{
    return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}

inline std::string_view TextOf(std::span<const std::uint8_t> bytes)
{
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

}
