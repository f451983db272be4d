/*
 * Tests the reachability check for web pages and the component that reports a lost or regained
 * connection. The first test runs a small local server and asks it both by a blocking call and by
 * a task. The second drives the frame clock by hand and switches the local online service to
 * failing and back.
 */
#include "Packages/Web/InternetChecker.h"

#include <gtest/gtest.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Platform/Local/LocalServices.h"
#include "Engine/Platform/Platform.h"
#include "Tests/Engine/TestServer.h"

using namespace Engine;
using Orlamet::WebHelper;

TEST(WebHelper, ReadsTheBeginningOfGoodPagesOnly)
{
    const TestServer server([](const std::string& request) {
        // Cuts the path out of the request line: "GET /late HTTP/1.1" loses its first five
        // characters and ends at the next space, which leaves "late".
        const std::string path = request.substr(5, request.find(' ', 5) - 5);
        if (path == "301")
            return std::string("HTTP/1.1 301 Moved\r\nLocation: /200\r\nContent-Length: 0\r\n\r\n");
        // The mark begins after 78 spaces and is expected to be missed, so a mark counts only near
        // the beginning.
        if (path == "late")
            return Page(std::string(78, ' ') + "mark");
        return Page(path == "204" ? "" : "a mark", path + " Status");
    });
    EXPECT_EQ(WebHelper::GetHtmlFromUri(server.Address + "/200", 3), "a m");
    // The page has six characters, so asking for eight fills up with two zero characters.
    EXPECT_EQ(WebHelper::GetHtmlFromUri(server.Address + "/200", 8), std::string("a mark\0\0", 8));
    EXPECT_EQ(WebHelper::GetHtmlFromUri("no address"), "");

    for (const std::string path : {"200", "298", "204", "299", "301", "404", "late"})
    {
        const Orlamet::InternetProbe probe{server.Address + "/" + path, "mark"};
        const bool isGood = path == "200" || path == "298";
        EXPECT_EQ(WebHelper::CheckInternetReachability(probe), isGood) << path;
        const Task<bool> check = WebHelper::CheckInternetReachabilityAsync(probe);
        while (!check.IsDone())
            Frames::Step(0.001);
        EXPECT_EQ(check.operator co_await().await_resume(), isGood) << path;
    }
}

TEST(InternetChecker, TellsOfChangesOnly)
{
    Platform::Reset();
    bool& isOffline = dynamic_cast<LocalOnlineServices&>(*Platform::Current().OnlineServices).IsFailing;
    isOffline = true;
    auto& checker = MakeObject("Internet").Add<Orlamet::InternetChecker>();
    std::string heard;
    checker.OnConnectionStatusChanged.Add(
        [&](Orlamet::IInternetCheckService&, bool on) { heard += on ? "on " : "off "; });
    checker.OnConnectionRestored.Add([&](Orlamet::IInternetCheckService&) { heard += "restored "; });
    const auto after = [&](double seconds) {
        Frames::Step(seconds);
        Frames::Step(0.0);
        return std::exchange(heard, {});
    };
    EXPECT_EQ(after(0.0), "off ");
    isOffline = false;
    // Nine seconds bring no news, but the two that follow make eleven and do.
    EXPECT_EQ(after(9.0), "");
    EXPECT_EQ(after(2.0), "on restored ");
    EXPECT_TRUE(checker.HasInternetConnection());
    EXPECT_EQ(after(11.0), "");

    isOffline = true;
    // Coming back from a pause checks at once, without waiting for the interval.
    Frames::Pause(true);
    Frames::Pause(false);
    EXPECT_EQ(after(0.0), "off ");
    Frames::Reset();
    Platform::Reset();
}
