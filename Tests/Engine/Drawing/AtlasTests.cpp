#include "Engine/Art/Atlas.h"

#include <random>

#include <gtest/gtest.h>

#include "Engine/Drawing/Painter.h"
#include "Engine/Drawing/Window.h"

using namespace Engine;

namespace
{

Pixels Plain(int width, int height, std::uint32_t colour)
{
    Pixels pixels{width, height, std::vector<std::uint8_t>(static_cast<std::size_t>(width) * height * 4)};
    for (std::size_t i = 0; i < pixels.Bytes.size(); i += 4)
    {
        pixels.Bytes[i] = static_cast<std::uint8_t>(colour);
        pixels.Bytes[i + 1] = static_cast<std::uint8_t>(colour >> 8);
        pixels.Bytes[i + 2] = static_cast<std::uint8_t>(colour >> 16);
        pixels.Bytes[i + 3] = 255;
    }
    return pixels;
}

std::uint32_t ColourAt(const Pixels& pixels, int x, int y)
{
    const std::uint8_t* at = &pixels.Bytes.at((static_cast<std::size_t>(y) * pixels.Width + x) * 4);
    return at[0] | at[1] << 8 | at[2] << 16;
}

}

TEST(AtlasTest, PicturesKeepTheirPixelsAndEdgesBesideOthers)
{
    Window::Open({.Width = 64, .Height = 64});
    Atlas::Clear();
    std::mt19937 random(7);
    std::vector<Atlas::Place> places;
    long area = 0;
    while (Atlas::Pages() < 3)
    {
        // Many letters and icons, few large pictures.
        const unsigned largest = random() % 8 == 0 ? Atlas::LargestSide : 160;
        const int width = static_cast<int>(1 + random() % largest);
        const int height = static_cast<int>(1 + random() % largest);
        places.push_back(Atlas::Add(Plain(width, height, static_cast<std::uint32_t>(places.size() + 1))));
        area += width * height;
    }
    EXPECT_GT(area, 2L * Atlas::PageSize * Atlas::PageSize * 7 / 10) << "Pages are filled badly.";

    std::vector<Pixels> pages;
    for (int page = 0; page < Atlas::Pages(); ++page)
        pages.push_back(Atlas::Read(page));
    for (std::size_t i = 0; i < places.size(); ++i)
    {
        const auto& [page, low, size] = places[i];
        const glm::ivec2 high = low + size;
        // One pixel beyond the edge is what a smooth picture mixes in.
        for (const glm::ivec2& corner : {low - 1, glm::ivec2(low.x - 1, high.y), glm::ivec2(high.x, low.y - 1), high})
            ASSERT_EQ(ColourAt(pages[page], corner.x, corner.y), i + 1);
        ASSERT_EQ(ColourAt(pages[page], low.x + size.x / 2, low.y + size.y / 2), i + 1);
    }
    Atlas::Clear();
    Window::Close();
}

TEST(AtlasTest, TheDeviceKeepsPicturesWhenPagesAreAdded)
{
    Window::Open({.Width = 64, .Height = 64});
    Atlas::Clear();
    const auto draw = [](const Atlas::Place& place) {
        const auto target = Texture::Target(4, 4);
        const glm::vec2 at = (glm::vec2(place.Low) + glm::vec2(place.Size) / 2.0f) / float(Atlas::PageSize);
        std::array<Vertex, 4> corners;
        for (int i = 0; i < 4; ++i)
        {
            corners[i].Position = {i / 2 ? 1.0f : -1.0f, i == 1 || i == 2 ? 1.0f : -1.0f};
            corners[i].Picture = at;
            corners[i].Page = static_cast<float>(place.Page);
        }
        Painter painter;
        painter.Begin(target.get(), glm::mat4(1.0f));
        painter.Add({.Corners = corners});
        painter.End();
        return ColourAt(target->ReadPixels(), 1, 1);
    };
    const Atlas::Place first = Atlas::Add(Plain(600, 1000, 0x112233));
    EXPECT_EQ(draw(first), 0x112233u);
    Atlas::Place last = first;
    while (last.Page < 3)
        last = Atlas::Add(Plain(1000, 1000, 0x445566));
    EXPECT_EQ(draw(last), 0x445566u);
    EXPECT_EQ(draw(first), 0x112233u);
    Atlas::Replace(first, Plain(600, 1000, 0x778899));
    EXPECT_EQ(draw(first), 0x778899u);
    Atlas::Clear();
    Window::Close();
}
