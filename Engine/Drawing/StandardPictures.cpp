/*
 * Computes small textures by name on first request and keeps them until the program ends. A name
 * not yet known goes to Make, which either hands a shade function to Paint, evaluated once per
 * pixel of a square, or returns a single flat pixel.
 */
#include "Engine/Drawing/StandardPictures.h"

#include <glm/common.hpp>

#include "Engine/Drawing/Texture.h"

namespace Engine
{

namespace
{

constexpr int Side = 64;

template <typename Shade>
std::shared_ptr<Texture> Paint(Shade shade)
{
    Pixels pixels{Side, Side, std::vector<std::uint8_t>(4 * Side * Side, 255)};
    for (int y = 0; y < Side; y++)
    {
        for (int x = 0; x < Side; x++)
        {
            // A shade may be one number, spread over three channels, or a colour. Clamping comes
            // first because Ember exceeds 1, and a float beyond the range of a byte has no defined
            // conversion.
            const glm::vec3 colour = glm::clamp(glm::vec3(shade(x, y)), 0.0f, 1.0f) * 255.0f;
            for (int channel = 0; channel < 3; channel++)
                pixels.Bytes[4 * (y * Side + x) + channel] = static_cast<std::uint8_t>(colour[channel]);
        }
    }
    return Texture::FromPixels(pixels, TextureFilter::Smooth, TextureWrap::Repeat);
}

/// One value for each cell of a grid that repeats.
float CellValue(int x, int y, int cells)
{
    // The remainder makes the picture repeat: with 4 cells, column 4 gets the value of column 0.
    // Unsigned arithmetic lets the products wrap.
    std::uint32_t hash = (x % cells) * 374761393u + (y % cells) * 668265263u + cells * 2246822519u;
    hash = (hash ^ (hash >> 13)) * 1274126177u;
    return static_cast<float>((hash ^ (hash >> 16)) & 0xffff) / 65535.0f;
}

/// Four grids, each finer and fainter than the one before.
float Roughness(int x, int y)
{
    float sum = 0.0f;
    float weight = 0.5f;
    for (int cells = 4; cells <= 32; cells *= 2, weight /= 2.0f)
    {
        // With 4 cells, pixel 24 lies at 1.5: cell 1, halfway to cell 2.
        const glm::vec2 place = glm::vec2(x, y) * (static_cast<float>(cells) / Side);
        const glm::ivec2 cell(place);
        const glm::vec2 part = glm::smoothstep(0.0f, 1.0f, place - glm::vec2(cell));
        const float low = glm::mix(CellValue(cell.x, cell.y, cells), CellValue(cell.x + 1, cell.y, cells), part.x);
        const float high =
            glm::mix(CellValue(cell.x, cell.y + 1, cells), CellValue(cell.x + 1, cell.y + 1, cells), part.x);
        sum += glm::mix(low, high, part.y) * weight;
    }
    return sum;
}

/// Every brightness is as frequent as any other: what follows the pattern then spreads evenly.
std::shared_ptr<Texture> MakeNoise()
{
    std::vector<float> ranks;
    for (int i = 0; i < Side * Side; i++)
        ranks.push_back(Roughness(i % Side, i / Side));
    std::ranges::sort(ranks);
    return Paint([&](int x, int y) {
        // The rank is the number of smaller values, so equal ones share a brightness. Divided by
        // 4095, the lowest value becomes 0.
        const auto rank = std::ranges::lower_bound(ranks, Roughness(x, y)) - ranks.begin();
        return static_cast<float>(rank) / static_cast<float>(ranks.size() - 1);
    });
}

glm::vec3 Ember(int x, int y)
{
    // Heat falls from 1 at the left to 0 at the right. At 0.5, red is 1.25 and is clamped to 1,
    // green is 0.35 and blue about 0.03, so red fades last.
    const float heat = 1.0f - static_cast<float>(x) / (Side - 1);
    return {heat * 2.5f, heat * heat * 1.4f, std::pow(heat, 5.0f)};
}

std::shared_ptr<Texture> Make(std::string_view name)
{
    if (name == "noise")
        return MakeNoise();
    if (name == "diagonal")
        return Paint([](int x, int y) { return static_cast<float>(x + y) / (2 * Side - 2); });
    if (name == "embers")
        return Paint(Ember);
    // A name that matches nothing above gives white.
    const std::uint8_t level = name == "clear" ? 0 : 255;
    return Texture::FromPixels({1, 1, {level, level, level, level}});
}

}

const Texture& StandardPicture(std::string_view name)
{
    static std::map<std::string, std::shared_ptr<Texture>, std::less<>> s_Pictures;
    const auto known = s_Pictures.find(name);
    // Entries are not erased, and a map does not move them, so the reference stays valid as others
    // are added.
    return *(known != s_Pictures.end() ? known : s_Pictures.emplace(name, Make(name)).first)->second;
}

}
