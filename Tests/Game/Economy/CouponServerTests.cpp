/*
 * Runs the coupon client against a local web server and checks that only a reply encrypted with
 * the shared key yields a chest. Replies arrive while frames are stepped, so they are gathered by
 * code and compared as a whole.
 */
#include <thread>

#include <gmock/gmock.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Packing.h"
#include "Game/Economy/Rewards/Gifts/CouponServers.h"
#include "Packages/Persistence/Crypto.h"
#include "Tests/Engine/TestServer.h"

using namespace Engine;
using namespace Vardun;

TEST(CouponServerTest, BelievesOnlyWhatIsScrambledWithItsKey)
{
    constexpr std::string_view key = "0123456789abcdef";
    const std::string plain =
        std::string(32, 'x') + std::string(Orlamet::Crypto::SaltIndicator) + "{0}" + R"({"ChestId":13})";
    const std::string scrambled = ToBase64(*EncryptOldRecord(BytesOf(plain), BytesOf(key)));
    TestServer web([&](const std::string& request) {
        // The ampersand in the code must arrive escaped, or the request does not end this way and
        // gets the plain reply.
        return request.ends_with("k=A%26B") ? Page(scrambled) : Page(R"({"ChestId":5})", "403 Forbidden");
    });
    UserGiftsSettings settings;
    settings.Url = web.Address + "/coupon";
    settings.ResponseKey = key;
    UserGiftsSettings unsafe;
    unsafe.Url = "http://example.invalid/coupon";

    std::map<std::string, int> answers;
    WebCouponServer server(settings);
    WebCouponServer refused(unsafe);
    // This callback must not run: a third entry would fail the comparison.
    refused.Ask("A&B", [&](std::optional<int>) { answers["in the clear"] = 1; });
    // The code is copied because the callback runs after its turn of the loop; -1 stands for no
    // chest.
    for (const std::string code : {"A&B", "OTHER"})
        server.Ask(code, [&, code](std::optional<int> chest) { answers[code] = chest.value_or(-1); });
    // Gives up after 20000 rounds of at least a millisecond.
    for (int frame = 0; frame < 20000 && answers.size() < 2; frame++)
    {
        Frames::Step(0.001);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_EQ(answers, (std::map<std::string, int>{{"A&B", 13}, {"OTHER", -1}}));
}
