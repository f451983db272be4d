/*
 * Checks that the atlas packs pictures tightly, keeps their pixels while pages are added, and
 * gives away the room of pictures that are no longer drawn. A test lends room and fills it with
 * one plain colour, then looks for that colour in a page read back from the atlas or in a small
 * target that the painter has drawn. The atlas is shared by the whole process, so the fixture
 * empties it before and after each test.
 */
#include "Engine/Art/Atlas.h"

#include <random>

#include <gtest/gtest.h>

#include "Engine/Drawing/Painter.h"
#include "Engine/Drawing/Shapes.h"
#include "Engine/Drawing/Window.h"

using namespace Engine;

namespace
{

// The lowest byte of the colour comes first, which is the order ColourAt reads: 0x112233 becomes
// 33, 22, 11 and an alpha of 255.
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

using Lent = std::weak_ptr<Atlas::Room>;

class AtlasTest : public testing::Test
{
protected:
    AtlasTest()
    {
        Window::Open({.Width = 64, .Height = 64});
        Atlas::Clear();
        Atlas::SetWindowScale(1.0f);
    }
    ~AtlasTest() override
    {
        Atlas::Clear();
        Window::Close();
    }

    // The weak reference does not keep the room alive, so a test can see with expired() when the
    // atlas takes it back.
    static Lent Add(int width, int height, std::uint32_t colour)
    {
        const auto room = Atlas::Lend({width, height});
        Atlas::Fill(room, Atlas::Prepare(Plain(width, height, colour)));
        return room;
    }

    /// The colour that the painter shows of it, over black.
    std::uint32_t Draw(const Lent& lent)
    {
        // The room must not have expired, as lock() would then give null.
        const SpriteFrame frame = lent.lock()->Frame;
        const auto target = Texture::Target(4, 4);
        std::vector<Vertex> corners;
        AddQuad(corners, Placement(1, 0, 0, 1, 0, 0), {glm::vec2(-1.0f), glm::vec2(1.0f)},
                Paint(frame, Pack(Colour::White)));
        m_Painter.Begin(target.get(), glm::mat4(1.0f));
        m_Painter.Add({.Corners = corners, .Own = frame.Own.get()});
        m_Painter.End();
        return ColourAt(target->ReadPixels(), 1, 1);
    }

    Painter m_Painter;
};

}

TEST_F(AtlasTest, PicturesKeepTheirPixelsAndEdgesBesideOthers)
{
    // A fixed seed, so that each run packs the same pictures.
    std::mt19937 random(7);
    std::vector<Lent> rooms;
    long area = 0;
    while (Atlas::Pages() < 4)
    {
        // Many letters and icons, few large pictures.
        const unsigned largest = random() % 8 == 0 ? Atlas::LargestSide : 160;
        const int width = static_cast<int>(1 + random() % largest);
        const int height = static_cast<int>(1 + random() % largest);
        // Counting from 1 gives each picture its own colour and leaves 0 for empty room.
        rooms.push_back(Add(width, height, static_cast<std::uint32_t>(rooms.size() + 1)));
        area += width * height;
    }
    // The loop stops once the fourth page is begun, so three pages are the measure and 60 percent
    // of their area must be covered.
    EXPECT_GT(area, 3L * Atlas::PageSize * Atlas::PageSize * 6 / 10) << "Pages are filled badly.";

    std::vector<Pixels> pages;
    for (int page = 0; page < Atlas::Pages(); ++page)
        pages.push_back(Atlas::Read(page));
    for (std::size_t i = 0; i < rooms.size(); ++i)
    {
        const Atlas::Room& room = *rooms[i].lock();
        const Pixels& page = pages[room.Frame.Page];
        const glm::ivec2 low = room.Low;
        // One past the last pixel: room at 1 with a size of 2 covers 1 and 2, and its border
        // pixels are 0 and 3.
        const glm::ivec2 high = low + room.Size;
        // One pixel beyond the edge is what a smooth picture mixes in.
        for (const glm::ivec2& corner : {low - 1, glm::ivec2(low.x - 1, high.y), glm::ivec2(high.x, low.y - 1), high})
            ASSERT_EQ(ColourAt(page, corner.x, corner.y), i + 1);
        ASSERT_EQ(ColourAt(page, (low.x + high.x) / 2, (low.y + high.y) / 2), i + 1);
    }
}

TEST_F(AtlasTest, TheDeviceKeepsPicturesWhenPagesAreAdded)
{
    const Lent first = Add(600, 1000, 0x112233);
    EXPECT_EQ(Draw(first), 0x112233u);
    // This ends only if undrawn room is not given out again while no new frame begins.
    while (Atlas::Pages() < 5)
        Atlas::Lend({1000, 1000});
    EXPECT_EQ(Draw(Add(1000, 1000, 0x445566)), 0x445566u);
    EXPECT_EQ(Draw(first), 0x112233u);
}

TEST_F(AtlasTest, WhatIsNotDrawnMakesWayForWhatIsNew)
{
    for (const glm::ivec2& size : {glm::ivec2(1000, 1000), glm::ivec2(1920, 1080)})
    {
        const Lent shown = Add(size.x, size.y, 0x112233);
        const Lent hidden = Add(size.x, size.y, 0x445566);
        EXPECT_EQ(Draw(hidden), 0x445566u);
        const int pages = Atlas::Pages();
        const unsigned version = Atlas::Version();
        for (int frame = 0; frame < 40; frame++)
        {
            m_Painter.NewFrame();
            // Asked before lending, since Lend may take the hidden room and hand it out as fresh,
            // with the old colour still in it unless it is cleared.
            const bool wasThere = !hidden.expired();
            const Lent fresh = Atlas::Lend(size);
            ASSERT_FALSE(shown.expired());
            EXPECT_EQ(Draw(shown), 0x112233u);
            if (wasThere && hidden.expired())
                EXPECT_EQ(Draw(fresh), 0u) << "Room is clear until it is filled.";
        }
        EXPECT_TRUE(hidden.expired());
        EXPECT_NE(Atlas::Version(), version);
        EXPECT_EQ(Atlas::Pages(), pages);
    }
}
