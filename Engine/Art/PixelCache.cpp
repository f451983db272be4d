#include "Engine/Art/PixelCache.h"

#include <filesystem>

#include <zlib.h>

#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Packing.h"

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
    const auto digest = Sha256(BytesOf(source));
    return Folder + '/' + ToHex(std::span(digest).first(16)) + '-' + std::to_string(size.x) + 'x' +
           std::to_string(size.y) + std::string(Method);
}

std::size_t LengthOf(const glm::ivec2& size)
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
    Pixels pixels{size.x, size.y, std::vector<std::uint8_t>(LengthOf(size))};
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
