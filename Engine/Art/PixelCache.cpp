#include "Engine/Art/PixelCache.h"

#include <filesystem>

#include <openssl/sha.h>
#include <zlib.h>

#include "Engine/Storage/Files.h"

namespace Engine
{

namespace
{

const std::string Folder = "Pictures";
/// Counted up when `Svg::Draw` draws differently.
constexpr std::string_view Method = "-1";
constexpr std::uintmax_t LargestFolder = 256 << 20;

std::string PathOf(std::string_view source, const glm::ivec2& size)
{
    std::array<unsigned char, SHA256_DIGEST_LENGTH> digest;
    SHA256(reinterpret_cast<const unsigned char*>(source.data()), source.size(), digest.data());
    constexpr std::string_view digits = "0123456789abcdef";
    std::string path = Folder + '/';
    for (const unsigned char byte : std::span(digest).first(16))
    {
        path += digits[byte >> 4];
        path += digits[byte & 15];
    }
    return path + '-' + std::to_string(size.x) + 'x' + std::to_string(size.y) + std::string(Method);
}

std::size_t BytesOf(const glm::ivec2& size)
{
    return static_cast<std::size_t>(size.x) * size.y * 4;
}

/// Pictures for windows and versions of long ago gather here; once in a while all begins anew.
void Tidy()
{
    std::uintmax_t sum = 0;
    std::error_code error;
    for (const auto& file : std::filesystem::directory_iterator(CacheFolder().Root() + '/' + Folder, error))
        sum += file.file_size(error);
    if (sum > LargestFolder)
        CacheFolder().DeleteFolder(Folder);
}

}

Pixels PixelCache::Find(std::string_view source, const glm::ivec2& size)
{
    const auto file = CacheFolder().ReadBytes(PathOf(source, size));
    if (!file)
        return {};
    Pixels pixels{size.x, size.y, std::vector<std::uint8_t>(BytesOf(size))};
    uLongf length = pixels.Bytes.size();
    const bool isWhole = uncompress(pixels.Bytes.data(), &length, file->data(), file->size()) == Z_OK;
    return isWhole && length == pixels.Bytes.size() ? pixels : Pixels();
}

void PixelCache::Keep(std::string_view source, const Pixels& pixels)
{
    static const bool isTidy = (Tidy(), true);
    static_cast<void>(isTidy);
    uLongf length = compressBound(pixels.Bytes.size());
    std::vector<std::uint8_t> file(length);
    if (compress2(file.data(), &length, pixels.Bytes.data(), pixels.Bytes.size(), Z_BEST_SPEED) == Z_OK)
        CacheFolder().Write(PathOf(source, {pixels.Width, pixels.Height}), std::span(file).first(length));
}

}
