/*
 * Draws points, lines, boxes and triangles into a square picture of four bytes a pixel. Shapes
 * come in world units and InPixels converts them, while Plot already takes pixels. The drawing
 * shapes all end in Plot, which clips and blends; Cover writes nothing itself and hands its pixels
 * to a callback, so callers can shade them their own way.
 */
#include "MapGenerator/Preview/Sketch.h"

#include "Engine/Tiles/CellBox.h"

namespace Generator
{

namespace
{

std::size_t ByteOf(const Engine::Pixels& picture, int x, int y)
{
    // Rows follow each other without gaps: pixel (3, 2) at width 10 starts at byte (2 * 10 + 3) *
    // 4 = 92.
    return (static_cast<std::size_t>(y) * static_cast<std::size_t>(picture.Width) + static_cast<std::size_t>(x)) * 4;
}

float TwiceArea(const glm::vec2& a, const glm::vec2& b, float x, float y)
{
    // Signed: the sign tells on which side of the line from a to b the point lies, and zero means
    // on it.
    return (b.x - a.x) * (y - a.y) - (b.y - a.y) * (x - a.x);
}

}

Engine::Colour PixelOf(const Engine::Pixels& picture, int x, int y)
{
    const std::uint8_t* bytes = &picture.Bytes.at(ByteOf(picture, x, y));
    return {bytes[0] / 255.0f, bytes[1] / 255.0f, bytes[2] / 255.0f, bytes[3] / 255.0f};
}

Sketch::Sketch(int size, const glm::vec2& low, float side)
    : m_Picture{size, size}, m_Low(low), m_PixelsPerUnit(static_cast<float>(size) / side)
{
    // The offset of the row just past the last is the size of the whole picture in bytes. 255
    // everywhere is opaque white.
    m_Picture.Bytes.assign(ByteOf(m_Picture, 0, size), 255);
}

void Sketch::Plot(const glm::ivec2& pixel, const Engine::Colour& colour)
{
    if (pixel.x < 0 || pixel.y < 0 || pixel.x >= m_Picture.Width || pixel.y >= m_Picture.Height)
        return;
    // Red with alpha 0.5 over white gives (1, 0.5, 0.5). The colour is made opaque before mixing
    // so that the picture itself does not turn transparent.
    const Engine::Colour blended =
        colour.A < 1.0f ? Engine::Lerp(PixelOf(m_Picture, pixel.x, pixel.y), colour.WithAlpha(1.0f), colour.A) : colour;
    const Engine::PackedColour packed = Engine::Pack(blended);
    std::memcpy(&m_Picture.Bytes[ByteOf(m_Picture, pixel.x, pixel.y)], &packed, sizeof(packed));
}

void Sketch::Line(const glm::vec2& from, const glm::vec2& to, const Engine::Colour& colour)
{
    const glm::vec2 start = InPixels(from);
    const glm::vec2 way = InPixels(to) - start;
    // One step more than the longer axis has whole pixels, so no step skips a pixel: a way of (10,
    // 3) takes 11 steps. It also keeps the divisor above zero when both ends coincide.
    const int steps = static_cast<int>(std::max(std::abs(way.x), std::abs(way.y))) + 1;
    for (int step = 0; step <= steps; step++)
        Plot(Engine::CellAt(start + way * (static_cast<float>(step) / static_cast<float>(steps))), colour);
}

void Sketch::Box(const glm::vec2& low, const glm::vec2& high, const Engine::Colour& colour)
{
    for (const glm::ivec2 pixel : Engine::CellBox{glm::round(InPixels(low)), glm::round(InPixels(high))})
        Plot(pixel, colour);
}

void Sketch::Triangle(const glm::vec2& a, const glm::vec2& b, const glm::vec2& c, const Engine::Colour& colour)
{
    Cover(a, b, c, [&](const glm::ivec2& pixel, const glm::vec3&) { Plot(pixel, colour); });
}

void Sketch::Cover(const glm::vec2& a, const glm::vec2& b, const glm::vec2& c,
                   const std::function<void(const glm::ivec2&, const glm::vec3&)>& visit) const
{
    constexpr float overlap = -1e-4f; // so that no pixel is lost between two triangles
    const glm::vec2 first = InPixels(a);
    const glm::vec2 second = InPixels(b);
    const glm::vec2 third = InPixels(c);
    // Also signed. Dividing the part areas by it makes the shares positive inside for either
    // winding, so triangles facing both ways are covered.
    const float whole = TwiceArea(first, second, third.x, third.y);
    if (whole == 0.0f)
        return;
    const Engine::CellBox around =
        Engine::CellBox::Covering(glm::min(glm::min(first, second), third), glm::max(glm::max(first, second), third));
    // Cut before the loop, so a huge triangle costs no more than the picture, and callers may
    // index buffers of that size.
    for (const glm::ivec2 pixel : around.CutTo({{0, 0}, {m_Picture.Width, m_Picture.Height}}))
    {
        // Measured at the middle of the pixel. For the pixel corners (0,0), (4,0), (0,4), pixel
        // (0,0) gets shares 0.75, 0.125 and 0.125.
        const float x = static_cast<float>(pixel.x) + 0.5f;
        const float y = static_cast<float>(pixel.y) + 0.5f;
        const float ofA = TwiceArea(second, third, x, y) / whole;
        const float ofB = TwiceArea(third, first, x, y) / whole;
        if (ofA >= overlap && ofB >= overlap && 1.0f - ofA - ofB >= overlap)
            visit(pixel, {ofA, ofB, 1.0f - ofA - ofB});
    }
}

}
