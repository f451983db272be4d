/*
 * Reads single attributes from the first tag of an SVG and has SDL_image draw the text. Plain
 * searches take the place of an XML parser, so values must stand in double quotes. Draw puts a tag
 * with the wanted pixel size before the content, and Reduce brings the result into our form.
 */
#include "Engine/Art/Svg.h"

#include <SDL_image.h>

namespace Engine
{

namespace
{

/// Thin lines of small pictures are drawn at twice the size and then averaged.
constexpr int LargestDoubled = 256 * 256;

// The tag comes without its closing '>', on which Draw relies. Without "<svg" the second search
// starts at npos and fails as well, so the result is empty.
std::string_view RootTag(std::string_view text)
{
    const std::size_t begin = text.find("<svg");
    const std::size_t end = text.find('>', begin);
    return end == text.npos ? std::string_view() : text.substr(begin, end - begin);
}

std::string_view Attribute(std::string_view tag, std::string_view name)
{
    // The space in front keeps "width" from being found inside "stroke-width".
    const std::string key = ' ' + std::string(name) + "=\"";
    const std::size_t found = tag.find(key);
    if (found == tag.npos)
        return {};
    const std::size_t begin = found + key.size();
    return tag.substr(begin, tag.find('"', begin) - begin);
}

float Number(std::string_view text)
{
    // Stays 0 when no number is found; what follows one is ignored, so "96px" gives 96.
    float number = 0.0f;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

/// Averages blocks of `factor` x `factor` pixels and turns the picture over: ours begins with the lowest row.
Pixels Reduce(const SDL_Surface& drawn, int factor)
{
    Pixels pixels{drawn.w / factor, drawn.h / factor, {}};
    pixels.Bytes.resize(static_cast<std::size_t>(pixels.Width) * pixels.Height * 4);
    std::uint8_t* to = pixels.Bytes.data();
    for (int y = pixels.Height - 1; y >= 0; --y)
    {
        for (int x = 0; x < pixels.Width; ++x, to += 4)
        {
            unsigned sum[4] = {};
            for (int row = 0; row < factor; ++row)
            {
                const auto* from = static_cast<const std::uint8_t*>(drawn.pixels) +
                                   static_cast<std::size_t>(y * factor + row) * drawn.pitch + x * factor * 4;
                for (int column = 0; column < factor; ++column, from += 4)
                {
                    // Colours are weighted by their alpha, or clear pixels would darken the edges.
                    // One opaque red pixel among three clear ones gives red 255 and alpha (255 +
                    // 2) / 4 = 64.
                    sum[0] += from[0] * from[3];
                    sum[1] += from[1] * from[3];
                    sum[2] += from[2] * from[3];
                    sum[3] += from[3];
                }
            }
            // Wholly clear blocks keep the zeros from resize, which also avoids a division by
            // zero.
            if (sum[3] > 0)
            {
                for (int i = 0; i < 3; ++i)
                    to[i] = static_cast<std::uint8_t>((sum[i] + sum[3] / 2) / sum[3]);
                const unsigned count = factor * factor;
                to[3] = static_cast<std::uint8_t>((sum[3] + count / 2) / count);
            }
        }
    }
    return pixels;
}

}

glm::vec2 Svg::Size(std::string_view text)
{
    const std::string_view tag = RootTag(text);
    return {Number(Attribute(tag, "width")), Number(Attribute(tag, "height"))};
}

float Svg::SoftGrowth(std::string_view text)
{
    return Number(Attribute(RootTag(text), "data-soft"));
}

Pixels Svg::Draw(std::string_view text, const glm::ivec2& size)
{
    const std::string_view tag = RootTag(text);
    if (tag.empty() || size.x < 1 || size.y < 1)
        return {};
    // 256 x 256 is still drawn at 512 x 512; 257 x 256 is drawn as it is.
    const int factor = size.x * size.y <= LargestDoubled ? 2 : 1;
    // A first tag of our own fits the picture into whole pixels.
    std::string drawing = "<svg width=\"" + std::to_string(size.x * factor) + "\" height=\"" +
                          std::to_string(size.y * factor) + "\" preserveAspectRatio=\"none\" viewBox=\"";
    drawing += Attribute(tag, "viewBox");
    drawing += '"';
    // Only the viewBox is carried over from the old tag. The text goes on at its '>', which closes
    // the new one.
    drawing += text.substr(tag.data() + tag.size() - text.data());

    // The stream reads straight from the string, which must live until the drawing is done.
    SDL_RWops* file = SDL_RWFromConstMem(drawing.data(), static_cast<int>(drawing.size()));
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> drawn(IMG_LoadSVG_RW(file), SDL_FreeSurface);
    SDL_RWclose(file);
    return drawn ? Reduce(*drawn, factor) : Pixels();
}

}
