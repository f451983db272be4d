/*
 * Blurs a picture by averaging along the rows and then along the columns, as often as asked. A
 * running sum makes the work for a pixel independent of the radius.
 */
#include "Packages/Legacy/Screens/LinearBlur.h"

namespace Orlamet
{

Engine::Pixels LinearBlur::Blur(Engine::Pixels image, int radius, int iterations)
{
    for (int i = 0; i < iterations; i++)
        image = OneDimensialBlur(OneDimensialBlur(image, radius, true), radius, false);
    return image;
}

Engine::Pixels LinearBlur::OneDimensialBlur(const Engine::Pixels& image, int radius, bool horizontal)
{
    const int lines = horizontal ? image.Height : image.Width;
    const int length = horizontal ? image.Width : image.Height;
    const int window = 2 * radius + 1;
    // Starts at 255 throughout; the loops write three channels, so the fourth keeps that value.
    Engine::Pixels result{image.Width, image.Height, std::vector<std::uint8_t>(image.Bytes.size(), 255)};
    for (int line = 0; line < lines && length > 0; line++)
    {
        const auto byteOf = [&](int along) {
            along = std::clamp(along, 0, length - 1);
            return 4 * static_cast<std::size_t>(horizontal ? line * image.Width + along : along * image.Width + line);
        };
        const auto pixel = [&](int along) {
            const std::uint8_t* bytes = &image.Bytes[byteOf(along)];
            return glm::ivec3(bytes[0], bytes[1], bytes[2]);
        };
        glm::ivec3 sum(0);
        for (int along = -radius; along <= radius; along++)
            sum += pixel(along);
        for (int along = 0; along < length; along++)
        {
            // Adding the radius, half the window rounded down, rounds to the nearest: with radius
            // 2 a sum of 13 gives (13 + 2) / 5 = 3.
            for (int channel = 0; channel < 3; channel++)
                result.Bytes[byteOf(along) + channel] = static_cast<std::uint8_t>((sum[channel] + radius) / window);
            // Moves the window by one: at 4 with radius 2, pixel 7 enters and pixel 2 leaves.
            sum += pixel(along + radius + 1) - pixel(along - radius);
        }
    }
    return result;
}

}
