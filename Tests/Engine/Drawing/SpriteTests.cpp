/*
 * Checks how sprites get their pixels: a frame is asked for by scale, drawn or taken from the
 * pixel cache, and placed on the atlas or, if large, in a texture of its own. Atlas and window
 * scale outlive a single test, so the fixture clears the one before each test and resets the other
 * after it. Where pictures may come late, tests collect from the studio before they look at the
 * outcome.
 */
#include "Engine/Art/Sprite.h"

#include <filesystem>
#include <future>

#include <gtest/gtest.h>

#include "Engine/Art/Atlas.h"
#include "Engine/Art/Look.h"
#include "Engine/Art/PixelCache.h"
#include "Engine/Art/Studio.h"
#include "Engine/Art/Svg.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Storage/Files.h"
#include "Engine/Time/Deadline.h"
#include "Tests/TestFolder.h"

using namespace Engine;

namespace
{

class SpriteTest : public testing::Test
{
protected:
    SpriteTest() { Atlas::Clear(); }
    ~SpriteTest() override
    {
        Frames::Reset();
        Sprite::SetWindowScale(1.0f);
    }

    static glm::ivec2 PixelsOf(const SpriteFrame& frame)
    {
        // Low and High are fractions of a page. The cast cuts off, so 0.5 is added to make 199.99
        // pixels 200 and not 199.
        return glm::ivec2((frame.High - frame.Low) * static_cast<float>(Atlas::PageSize) + 0.5f);
    }

    TestFolder m_Folder;
};

}

TEST_F(SpriteTest, KnowSizeAndBorders)
{
    const Sprite* tab = Sprite::Load("tab-off");
    EXPECT_EQ(tab, Sprite::Load("tab-off"));
    EXPECT_EQ(tab->Size(), glm::vec2(200, 104));
    EXPECT_EQ(tab->Borders(), glm::vec4(44, 12, 44, 40));
    EXPECT_EQ(Sprite::Load("textures/leather")->Size(), glm::vec2(512, 512));
    EXPECT_TRUE(Sprite::Exists("Icons/pikeman"));
    // This and the next are only beginnings of names that exist, so a name has to match as a
    // whole.
    EXPECT_FALSE(Sprite::Exists("Icons/pikema"));
    EXPECT_FALSE(Sprite::Exists("tab"));
}

TEST_F(SpriteTest, GetThePixelsTheyCover)
{
    const Sprite* token = Sprite::Load("tokens/token-castle");
    const SpriteFrame& natural = token->Frame(1.0f);
    EXPECT_EQ(PixelsOf(natural), glm::ivec2(200, 232));
    // 232 * 0.68 = 157.76 is rounded to 158.
    EXPECT_EQ(PixelsOf(token->Frame(0.68f)), glm::ivec2(136, 158));
    EXPECT_EQ(PixelsOf(token->Frame(2.0f)), glm::ivec2(400, 464));
    // Scale 0 still gives one pixel, not an empty picture.
    EXPECT_EQ(PixelsOf(token->Frame(0.0f)), glm::ivec2(1, 1));
    for (int i = 0; i < 50; i++)
        token->Frame(1.5f + static_cast<float>(i) * 0.001f);
    // An exact answer would be 196 pixels wide. Comparing addresses also shows that the frame has
    // not moved while other sizes were added.
    EXPECT_EQ(&natural, &token->Frame(0.98f)) << "Something that grows slowly takes a size that is nearly right.";

    const Sprite* glow = Sprite::Load("fx/glow");
    EXPECT_EQ(PixelsOf(glow->Frame(0.3f)), glm::ivec2(128)) << "What is soft comes in a few sizes only.";
    EXPECT_EQ(&glow->Frame(1.1f), &glow->Frame(9.0f));

    Sprite::SetWindowScale(0.7f);
    // The frame made for 0.68 is close, with 136 pixels, but is not taken here.
    EXPECT_EQ(PixelsOf(token->Frame(0.7f)), glm::ivec2(140, 162)) << "A window that has settled gets exact sizes.";

    const SpriteFrame& large = Sprite::Load("book-spread")->Frame(0.7f);
    ASSERT_TRUE(large.Own);
    EXPECT_EQ(large.Own->Width(), 1036);

    // A shared pointer would itself keep the texture alive, so only a weak one can tell that it is
    // gone.
    const std::weak_ptr<Texture> texture = large.Own;
    Atlas::Clear();
    EXPECT_TRUE(texture.expired()) << "A large picture goes with the atlas.";
}

TEST_F(SpriteTest, AMissingPictureIsToldOnceAndStillDrawn)
{
    int lines = 0;
    const int number =
        Logger::Attach([&](const LogLine& line) { lines += line.Text.find("nowhere") != std::string::npos; });
    const Sprite* missing = Sprite::Load("nowhere");
    EXPECT_EQ(missing, Sprite::Load("nowhere"));
    // Lines have to be delivered while the listener is still attached. It must be detached before
    // the test ends, because it writes to a local variable.
    Logger::Deliver();
    Logger::Detach(number);
    EXPECT_EQ(lines, 1);
    EXPECT_GT(PixelsOf(missing->Frame(1.0f)).x, 8);
}

TEST_F(SpriteTest, TheSecondStartTakesPicturesFromTheCache)
{
    Window::Open({.Width = 64, .Height = 64}); // for its device
    Window::Close();
    const Sprite* badge = Sprite::Load("badge");
    badge->Frame(1.0f);
    // Collected first, so that the finished picture is in the cache when it is looked up below.
    Studio::Collect();
    const std::string text = ContentFolder().ReadText("Art/badge.svg").value();
    const Pixels drawn = Svg::Draw(text, {64, 64});
    EXPECT_EQ(PixelCache::Find(text, {64, 64}).Bytes, drawn.Bytes);
    EXPECT_TRUE(PixelCache::Find(text + " ", {64, 64}).Bytes.empty()) << "A changed file must be drawn anew.";

    // What the cache holds is what shows: a picture drawn again would not be white.
    PixelCache::Keep(text, {64, 64, std::vector<std::uint8_t>(drawn.Bytes.size(), 255)});
    // Otherwise the sprite could answer with the frame it already has, without asking the cache.
    Atlas::Clear();
    const SpriteFrame& frame = badge->Frame(1.0f);
    const glm::ivec2 low = glm::ivec2(frame.Low * static_cast<float>(Atlas::PageSize));
    // This is the red byte of the frame's first pixel: a row has PageSize pixels of four bytes
    // each.
    EXPECT_EQ(Atlas::Read(frame.Page).Bytes[(low.y * Atlas::PageSize + low.x) * 4], 255);
}

TEST_F(SpriteTest, AnotherSizeStandsInForOneThatIsLate)
{
    const Sprite* badge = Sprite::Load("badge");
    Deadline::Begin();
    // There is no other size yet to stand in, so the first one comes as asked even after the
    // deadline has begun.
    EXPECT_EQ(PixelsOf(badge->Frame(1.0f)), glm::ivec2(64));
    Studio::CollectAll();
    // Read when all earlier work is in, so that only the larger picture can change it.
    const unsigned version = Atlas::Version();
    EXPECT_EQ(PixelsOf(badge->Frame(2.0f)), glm::ivec2(64));
    Studio::CollectAll();
    EXPECT_NE(Atlas::Version(), version);
    EXPECT_EQ(PixelsOf(badge->Frame(2.0f)), glm::ivec2(128));
}

TEST_F(SpriteTest, AFrameDoesNotWaitForASlowPicture)
{
    std::promise<Pixels> slow;
    const auto customer = std::make_shared<int>();
    auto leaving = std::make_shared<int>();
    // Shared, because two orders wait for the same result.
    const std::shared_future<Pixels> made = slow.get_future();
    Studio::Order(customer, [made] { return made.get(); }, [&](const Pixels& pixels) { *customer = pixels.Width; });
    // The callback must not capture its customer, which it would keep alive.
    Studio::Order(leaving, [made] { return made.get(); }, [](const Pixels&) { ADD_FAILURE() << "Nobody wants it."; });
    Deadline::Begin();
    EXPECT_FALSE(Studio::Collect());
    // The customer goes before its picture is ready, so its callback must not run.
    leaving.reset();
    // Must come before CollectAll, which waits for the orders that depend on it.
    slow.set_value({.Width = 7});
    Studio::CollectAll();
    EXPECT_EQ(*customer, 7);
    EXPECT_FALSE(Studio::IsBusy());
}

TEST_F(SpriteTest, AllPicturesAndNamesOfTheContentFit)
{
    // Compared with the count at the end, since earlier tests may have logged errors of their own.
    const int errors = Logger::Errors();
    const std::filesystem::path art = ContentFolder().Root() + "/Art";
    int count = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(art))
    {
        const std::string ending = file.path().extension();
        if (ending == ".svg" || ending == ".png")
        {
            const std::string name = std::filesystem::relative(file, art).replace_extension();
            const Sprite* sprite = Sprite::Load(name);
            EXPECT_GT(std::min(sprite->Size().x, sprite->Size().y), 0.0f) << name;
            // A tenth of the size is enough to have the file drawn, so that a bad one can raise an
            // error.
            if (ending == ".svg")
                sprite->Frame(0.1f);
            ++count;
        }
    }
    // An empty folder would otherwise pass without a single check.
    EXPECT_GT(count, 100);
    Studio::Collect();

    for (const char* name : {"Castle", "Dungeon", "Glacial", "Inferno", "Necropolis", "Stronghold"})
    {
        const Emblem& faction = Look::Faction(name);
        for (const std::string& picture :
             {"tokens/token-" + faction.Ending, "cards/field-" + faction.Ending, faction.Icon, faction.Arena})
        {
            EXPECT_TRUE(Sprite::Exists(picture)) << picture;
        }
    }
    for (const char* name : {"Common", "Uncommon", "Rare", "Epic", "Legendary"})
    {
        EXPECT_TRUE(Sprite::Exists("cards/frame-" + Look::Rarity(name).Ending)) << name;
        EXPECT_TRUE(Sprite::Exists(Look::Rarity(name).Icon)) << name;
    }
    EXPECT_EQ(Logger::Errors(), errors);
}
