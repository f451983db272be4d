/*
 * Stores drawn pictures as zstd files and reads them back. Both ways build the same path from a
 * digest of the source text, the size and the method mark, so a changed drawing or size just
 * misses. Find takes no lock; Keep compresses first and locks only to tidy and write.
 */
#include "Engine/Art/PixelCache.h"

#include <filesystem>
#include <mutex>

#include <zstd.h>

#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Packing.h"

namespace Engine
{

namespace
{

const std::string Folder = "Pictures";
/// Counted up when `Svg::Draw` draws differently, or the files change their form.
constexpr std::string_view Method = "-2";
constexpr std::uintmax_t LargestFolder = 256 << 20;

std::string PathOf(std::string_view source, const glm::ivec2& size)
{
    const auto digest = Sha256(BytesOf(source));
    // Half of the digest gives 32 hex digits, so a picture of 64 x 48 ends in "-64x48-2" after
    // them.
    return Folder + '/' + ToHex(std::span(digest).first(16)) + '-' + std::to_string(size.x) + 'x' +
           std::to_string(size.y) + std::string(Method);
}

std::size_t LengthOf(const glm::ivec2& size)
{
    // The cast comes first, so the whole product is computed in size_t: as int, 32768 x 16384 x 4
    // would overflow.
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
    // zstd reports errors as huge sizes, so this one comparison catches broken data, a failed
    // checksum and a wrong length.
    if (ZSTD_decompress(pixels.Bytes.data(), pixels.Bytes.size(), file->data(), file->size()) != pixels.Bytes.size())
        return {};
    return pixels;
}

void PixelCache::Keep(std::string_view source, const Pixels& pixels)
{
    const std::unique_ptr<ZSTD_CCtx, decltype(&ZSTD_freeCCtx)> packer(ZSTD_createCCtx(), ZSTD_freeCCtx);
    ZSTD_CCtx_setParameter(packer.get(), ZSTD_c_compressionLevel, 1);
    ZSTD_CCtx_setParameter(packer.get(), ZSTD_c_checksumFlag, 1);
    const std::size_t most = ZSTD_compressBound(pixels.Bytes.size());
    const auto file = std::make_unique_for_overwrite<std::uint8_t[]>(most);
    const std::size_t length = ZSTD_compress2(packer.get(), file.get(), most, pixels.Bytes.data(), pixels.Bytes.size());
    if (ZSTD_isError(length))
        return;
    const std::string path = PathOf(source, {pixels.Width, pixels.Height});

    static std::mutex s_Writing; // two pictures may be drawn from the same text
    static std::once_flag s_Tidied;
    const std::lock_guard lock(s_Writing);
    // Runs before the first write, so that the picture kept now is not swept away with the old
    // ones.
    std::call_once(s_Tidied, Tidy);
    CacheFolder().Write(path, std::span(file.get(), length));
}

}
