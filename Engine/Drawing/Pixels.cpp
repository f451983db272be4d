/*
 * Turns PNG and JPEG bytes into RGBA pixels, turns pixels back into PNG, and converts colours
 * between plain and premultiplied alpha. The size a file claims is read from its head first, and
 * decoding goes on only when both sides fit a texture. Pixels keep their bottom row first while
 * files and SDL surfaces begin at the top, so decoding and encoding each turn the rows over.
 */
#include <SDL_image.h>

#include "Engine/Drawing/PictureSize.h"
#include "Engine/Drawing/Texture.h"

namespace Engine
{

namespace
{

struct Extent
{
    int Width = 0;
    int Height = 0;
};

int BigEndian(std::span<const std::uint8_t> bytes, std::size_t at, int count)
{
    std::uint32_t value = 0;
    for (int i = 0; i < count; i++)
        value = value << 8 | bytes[at + i];
    // A number too big for an int, such as 0x80000000, becomes the largest int and not a negative
    // one, so DecodePicture's limit still refuses it.
    return value > 0x7fffffff ? 0x7fffffff : static_cast<int>(value);
}

bool IsPng(std::span<const std::uint8_t> bytes)
{
    constexpr std::uint8_t Mark[] = {0x89, 'P', 'N', 'G'};
    return bytes.size() > 24 && std::equal(std::begin(Mark), std::end(Mark), bytes.begin());
}

/// Read before the picture is decoded: a small file can claim gigabytes.
Extent ReadExtent(std::span<const std::uint8_t> bytes)
{
    if (IsPng(bytes))
        return {BigEndian(bytes, 16, 4), BigEndian(bytes, 20, 4)};
    if (bytes.size() < 4 || bytes[0] != 0xff || bytes[1] != 0xd8)
        return {};
    std::size_t at = 2;
    while (at + 9 < bytes.size() && bytes[at] == 0xff)
    {
        const int mark = bytes[at + 1];
        // Marks from 0xc0 to 0xcf begin a frame, except for 0xc4, 0xc8 and 0xcc, which hold no
        // picture size.
        const bool isFrame = mark >= 0xc0 && mark <= 0xcf && mark != 0xc4 && mark != 0xc8 && mark != 0xcc;
        if (isFrame)
            return {BigEndian(bytes, at + 7, 2), BigEndian(bytes, at + 5, 2)};
        // A segment's length counts its own two bytes but not the mark: with a length of 16 at
        // byte 2, the next mark is at byte 20. A second 0xff is mere padding, passed one byte at a
        // time.
        at += mark == 0xff ? 1 : 2 + BigEndian(bytes, at + 2, 2);
    }
    return {};
}

}

void Premultiply(Pixels& pixels)
{
    // A pointer of its own lets the compiler take many pixels at once.
    std::uint8_t* const end = pixels.Bytes.data() + pixels.Bytes.size() / 4 * 4;
    for (std::uint8_t* pixel = pixels.Bytes.data(); pixel != end; pixel += 4)
    {
        const int alpha = pixel[3];
        for (int channel = 0; channel < 3; channel++)
            pixel[channel] = static_cast<std::uint8_t>((pixel[channel] * alpha + 127) / 255);
    }
}

void Unpremultiply(Pixels& pixels)
{
    for (std::size_t i = 0; i + 3 < pixels.Bytes.size(); i += 4)
    {
        std::uint8_t* pixel = &pixels.Bytes[i];
        const int alpha = pixel[3];
        // Pixels with no alpha stay as they are, as nothing can be divided by 0. Rounding costs a
        // little: 200 at alpha 128 is premultiplied to 100 and comes back as 199.
        for (int channel = 0; alpha != 0 && channel < 3; channel++)
            pixel[channel] = std::min(255, (pixel[channel] * 255 + alpha / 2) / alpha);
    }
}

glm::ivec2 PictureSize(std::span<const std::uint8_t> bytes)
{
    const Extent extent = ReadExtent(bytes);
    return {extent.Width, extent.Height};
}

Pixels DecodePicture(std::span<const std::uint8_t> bytes)
{
    const Extent extent = ReadExtent(bytes);
    const auto fits = [](int side) { return side > 0 && side <= Texture::LargestSide; };
    if (!fits(extent.Width) || !fits(extent.Height))
        return {};
    SDL_RWops* file = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    SDL_Surface* read = IMG_LoadTyped_RW(file, 1, IsPng(bytes) ? "PNG" : "JPG");
    if (read == nullptr)
        return {};
    const int row = 4 * read->w;
    Pixels pixels{read->w, read->h, std::vector<std::uint8_t>(std::size_t(row) * read->h)};
    // This surface borrows the memory of the vector, so freeing it below leaves the pixels alone.
    SDL_Surface* ours =
        SDL_CreateRGBSurfaceWithFormatFrom(pixels.Bytes.data(), read->w, read->h, 32, row, SDL_PIXELFORMAT_RGBA32);
    // Otherwise the alpha would be blended into the empty target instead of copied.
    SDL_SetSurfaceBlendMode(read, SDL_BLENDMODE_NONE);
    bool isWhole = true;
    for (int y = 0; y < read->h; y++)
    {
        const SDL_Rect from{0, y, read->w, 1};
        SDL_Rect to{0, read->h - 1 - y};
        isWhole = isWhole && SDL_BlitSurface(read, &from, ours, &to) == 0;
    }
    SDL_FreeSurface(read);
    SDL_FreeSurface(ours);
    return isWhole ? std::move(pixels) : Pixels();
}

std::vector<std::uint8_t> EncodePng(const Pixels& pixels)
{
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, pixels.Width, pixels.Height, 32, SDL_PIXELFORMAT_RGBA32);
    if (surface == nullptr || pixels.Bytes.empty())
        return {};
    const std::size_t row = std::size_t(4) * pixels.Width;
    for (int y = 0; y < pixels.Height; y++)
        std::memcpy(static_cast<std::uint8_t*>(surface->pixels) + std::size_t(surface->pitch) * y,
                    &pixels.Bytes[row * (pixels.Height - 1 - y)], row);
    // What cannot be compressed grows a little.
    std::vector<std::uint8_t> bytes(pixels.Bytes.size() + pixels.Bytes.size() / 64 + 65536);
    SDL_RWops* file = SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size()));
    // The 0 keeps the file open, for its position tells how many bytes were written.
    const bool isSaved = IMG_SavePNG_RW(surface, file, 0) == 0;
    bytes.resize(isSaved ? static_cast<std::size_t>(SDL_RWtell(file)) : 0);
    SDL_RWclose(file);
    SDL_FreeSurface(surface);
    return bytes;
}

}
