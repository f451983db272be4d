#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include <glm/vec2.hpp>

#include "Engine/Drawing/Edition.h"
#include "Engine/Numbers/Colour.h"

namespace Engine
{

enum class TextureFilter
{
    Point,
    Smooth
};

enum class TextureWrap
{
    Clamp,
    Repeat
};

/// Pixels as the program holds them: four bytes each, lowest row first, colours not multiplied by alpha.
struct Pixels
{
    int Width = 0;
    int Height = 0;
    std::vector<std::uint8_t> Bytes;
};

/// A picture on the graphics device; it can also be drawn into. Made without a device it only keeps its size.
class Texture
{
public:
    static constexpr int LargestSide = 8192;

    static std::shared_ptr<Texture> FromPixels(const Pixels& pixels, TextureFilter filter = TextureFilter::Smooth,
                                               TextureWrap wrap = TextureWrap::Clamp);
    /// PNG or JPEG. None when the bytes are neither or the picture is larger than 8192 pixels a side.
    static std::shared_ptr<Texture> FromFile(std::span<const std::uint8_t> bytes);
    /// For pixels that are still being made: it is clear until they are set.
    static std::shared_ptr<Texture> Awaited(const glm::ivec2& size, TextureWrap wrap = TextureWrap::Clamp);
    /// Something to draw into, clear at first.
    static std::shared_ptr<Texture> Target(int width, int height, TextureFilter filter = TextureFilter::Smooth);
    /// A target for what goes into the window pixel by pixel. For one that takes copies it lies in memory as that does:
    /// then the processor copies it 40 times as fast.
    static std::shared_ptr<Texture> LikeWindow(const glm::ivec2& size);
    /// A target for a while, with whatever was drawn into it before. It is lent again when its last holder lets go.
    static std::shared_ptr<Texture> Borrow(int width, int height);
    ~Texture();

    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return m_Width; }
    int Height() const { return m_Height; }
    unsigned Handle() const { return m_Handle; }
    /// What the device draws into when this texture is the target.
    unsigned Frame() const;

    /// Takes the size of the pixels.
    void SetPixels(const Pixels& pixels);
    /// The same for those that `Premultiply` has seen.
    void SetMultiplied(const Pixels& pixels);
    /// Waits for the device: for captures and tests, not for every frame.
    Pixels ReadPixels() const;
    void SetWrap(TextureWrap wrap);

    /// Grows with every change. No other texture has had the number.
    std::uint64_t LastChange() const { return m_Edition.Number(); }
    /// Something else is drawn into it.
    void NoteChange() const { m_Edition.Renew(); }

private:
    Texture(int width, int height, TextureFilter filter, TextureWrap wrap);

    int m_Width = 0;
    int m_Height = 0;
    unsigned m_Handle = 0;
    mutable unsigned m_Frame = 0;
    mutable Edition m_Edition;
};

/// Colours multiplied by alpha, as textures hold them: scaled pictures then show no fringes. `Texture` does so itself.
void Premultiply(Pixels& pixels);
void Unpremultiply(Pixels& pixels);

/// Decodes PNG or JPEG bytes; empty pixels when that fails or a side is longer than a texture's may be.
Pixels DecodePicture(std::span<const std::uint8_t> bytes);
std::vector<std::uint8_t> EncodePng(const Pixels& pixels);

}
