/*
 * Downloads pictures from a test server and checks how remote sprites are shared, cached, retried
 * and named. The tests set what the server answers and tell pictures apart by their width, which
 * OutcomeOf returns as text in the same way as an error message. Game time moves by stepped frames
 * while the server answers in real time, so waiting has to advance both. The request counter shows
 * whether a picture came from the server or from the cache.
 */
#include <atomic>
#include <thread>

#include <gmock/gmock.h>

#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Time/Time.h"
#include "Packages/CrossPromo/RemoteSprite.h"
#include "Tests/Engine/TestServer.h"
#include "Tests/TestFolder.h"

namespace Orlamet
{
namespace
{

using Fetch = Engine::Task<const Engine::Sprite*>;

class RemoteSpriteTest : public testing::Test
{
protected:
    void TearDown() override { Engine::Frames::Reset(); }

    // Makes one row of pixels with four bytes each, all 255: width 3 takes 12 bytes.
    static std::string Png(int width)
    {
        return std::string(Engine::TextOf(Engine::EncodePng({width, 1, std::vector<std::uint8_t>(4 * width, 255)})));
    }

    /// The width of the picture, or what went wrong.
    static std::string OutcomeOf(const Fetch& fetch)
    {
        std::string outcome;
        const auto wait = [&]() -> Engine::Task<> {
            try
            {
                outcome = std::to_string(static_cast<int>((co_await fetch)->Size().x));
            }
            catch (const std::exception& error)
            {
                outcome = error.what();
            }
        };
        Engine::Task<> waiting = wait();
        // Each round gives the game 0.1 s and the server at least 1 ms. After 30,000 rounds, or
        // 3,000 game seconds, it gives up, and the outcome stays empty.
        for (int frame = 0; frame < 30'000 && !waiting.IsDone(); frame++)
        {
            Engine::Frames::Step(0.1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        // The coroutine refers to locals of this function, so it has to be let go before they
        // disappear.
        waiting.Drop();
        return outcome;
    }

    const Engine::TestFolder Folder;
    std::atomic<int> Requests = 0;
    std::string Answer = Engine::Page(Png(3));
    // Declared after Requests and Answer because members are destroyed in reverse order: the
    // handler uses both and must not outlive them.
    Engine::TestServer Web{[this](const std::string&) {
        Requests++;
        return Answer;
    }};
};

TEST_F(RemoteSpriteTest, IsDownloadedOnceForAllAndThenComesFromTheCache)
{
    RemoteSprite picture(Web.Address + "/a.png", 0, 0);
    const Fetch first = picture.FetchAsync();
    const Fetch second = picture.FetchAsync();
    EXPECT_EQ(picture.Status(), RemoteSpriteStatus::Loading);
    EXPECT_EQ(OutcomeOf(first) + OutcomeOf(second), "33");
    EXPECT_TRUE(picture.FetchAsync().IsDone());

    picture.Unload();
    EXPECT_EQ(picture.Sprite(), nullptr);
    // Unload cleared the sprite but not the cached file, so the request count stays at 1.
    EXPECT_EQ(OutcomeOf(picture.FetchAsync()), "3");
    EXPECT_EQ(Requests, 1);
}

TEST_F(RemoteSpriteTest, RecoversFromWhatIsNoPictureOrTooLargeAOne)
{
    RemoteSprite picture(Web.Address + "/a.png", 0, 0);
    // The second body is a real picture, one pixel wider than the limit, and must end in the same
    // error as the text.
    for (const std::string& body : {std::string("<html>"), Png(RemoteSprite::LargestSide + 1)})
    {
        Answer = Engine::Page(body);
        EXPECT_EQ(OutcomeOf(picture.FetchAsync()), "Invalid image data.");
        EXPECT_EQ(picture.Status(), RemoteSpriteStatus::Failed);
    }
    Answer = Engine::Page(Png(5));
    EXPECT_EQ(OutcomeOf(picture.FetchAsync()), "5");
    // The cache must hold the good answer, with nothing left of the two bad ones.
    EXPECT_EQ(Engine::CacheFolder().ReadText(picture.CacheName()), Png(5));
}

TEST_F(RemoteSpriteTest, TriesAgainWithGrowingPausesWhenOneWaiterHasGivenUp)
{
    Answer = Engine::Page("", "503 Busy");
    RemoteSprite picture(Web.Address, 4, 4000);
    const double start = Engine::Time::Game();
    // The timeout ends this one wait, not the download, which goes on for the next waiter.
    EXPECT_EQ(OutcomeOf(picture.LoadWithTimeoutAsync(8.0f)), "Cancelled");
    EXPECT_EQ(picture.Status(), RemoteSpriteStatus::Loading);
    EXPECT_EQ(OutcomeOf(picture.FetchAsync()), "RemoteSprite [" + Web.Address + "] failed after 5 attempts.");
    // One attempt and four repeats make five requests. The pauses between them grow by 4 s each:
    // 4, 8, 12 and 16, together at least 40 s.
    EXPECT_EQ(Requests, 5);
    EXPECT_GE(Engine::Time::Game() - start, 4 + 8 + 12 + 16);
}

TEST_F(RemoteSpriteTest, NoAddressGivesAFileNameThatCannotBeWritten)
{
    EXPECT_EQ(RemoteSprite("https://a.org/b?.png", 0, 0).CacheName(), "aHR0cHM6Ly9hLm9yZy9iPy5wbmc.img");
    // An extension counts if it ends the path and is short: queries, host names and folders with
    // dots do not supply one. The two long addresses test the length of the name. At 27 characters
    // for 20 bytes, as above, the 188 bytes of the first would take 251 characters, and ".jpg"
    // makes 255, the limit of many file systems.
    const std::pair<std::string, std::string> cases[] = {{"https://a.org/b.png?c=d.e", ".png"},
                                                         {"https://a.org", ".img"},
                                                         {"https://a.org/b./../c", ".img"},
                                                         {"https://a.org/b.toolong", ".img"},
                                                         {"no address", ".img"},
                                                         {"https://a.org/" + std::string(170, 'b') + ".jpg", ".jpg"},
                                                         {"https://a.org/" + std::string(900, 'b') + ".jpg", ".jpg"}};
    for (const auto& [address, extension] : cases)
    {
        const std::string name = RemoteSprite(address, 0, 0).CacheName();
        EXPECT_THAT(name, testing::MatchesRegex("[-_A-Za-z0-9]+\\" + extension)) << address;
        EXPECT_TRUE(Engine::CacheFolder().Write(name, "x")) << address;
    }
}

}
}
