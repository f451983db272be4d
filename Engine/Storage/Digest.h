#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Engine
{

/// For names and keys that stored data is known by; it protects nothing.
std::array<std::uint8_t, 16> Md5(std::span<const std::uint8_t> bytes);
std::array<std::uint8_t, 32> Sha256(std::span<const std::uint8_t> bytes);

/// HMAC with SHA-256: only who has the key can make it.
std::array<std::uint8_t, 32> Sign(std::span<const std::uint8_t> bytes, std::span<const std::uint8_t> key);

/// Two lower-case digits a byte.
std::string ToHex(std::span<const std::uint8_t> bytes);

/// AES-ECB with PKCS7 padding, for records of old versions only: equal blocks stay recognisable. Keys have 16, 24 or 32
/// bytes; none for another key, and for bytes that were not written with this one.
std::optional<std::vector<std::uint8_t>> EncryptOldRecord(std::span<const std::uint8_t> bytes,
                                                          std::span<const std::uint8_t> key);
std::optional<std::vector<std::uint8_t>> DecryptOldRecord(std::span<const std::uint8_t> bytes,
                                                          std::span<const std::uint8_t> key);

}
