/*
 * Sends real requests to a local TestServer and checks redirects, form encoding, limits, overlap
 * and refused addresses. Requests are tasks that advance with the frames, so Await steps frames
 * until the one it was given is done. The server's callback answers by path and runs on other
 * threads than the test.
 */
#include "Engine/Network/Web.h"

#include <thread>

#include <gtest/gtest.h>

#include "Engine/Objects/Frames.h"
#include "Tests/Engine/TestServer.h"

using namespace Engine;

namespace
{

WebAnswer Await(Task<WebAnswer> task)
{
    // Steps frames for all open requests, not just this one; the short sleep leaves time for the
    // transfer.
    while (!task.IsDone())
    {
        Frames::Step(0.001);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // Takes the result from the awaiter by hand, as this function is no coroutine.
    return task.operator co_await().await_resume();
}

}

TEST(Web, GetsAndPosts)
{
    TestServer server([](const std::string& request) {
        if (request.starts_with("GET /missing "))
            return Page("not here", "404 Not Found");
        if (request.starts_with("GET /moved "))
            return std::string("HTTP/1.1 302 Found\r\nLocation: /there\r\nContent-Length: 0\r\n\r\n");
        // Echoes the request line and the body, which shows the method, the path and the encoded
        // form in one string.
        return Page(request.substr(0, request.find("\r\n")) + request.substr(request.find("\r\n\r\n") + 4));
    });
    EXPECT_EQ(Await(Web::Get(server.Address + "/moved")).Body, "GET /there HTTP/1.1");
    EXPECT_EQ(Await(Web::PostForm(server.Address + "/coupon", {{"code", "a&b=ö"}, {"id", "1"}})).Body,
              "POST /coupon HTTP/1.1code=a%26b%3D%C3%B6&id=1");
    const WebAnswer missing = Await(Web::Get(server.Address + "/missing"));
    // An error status still counts as a connection and keeps its body; only IsGood turns false.
    EXPECT_EQ(missing.Status, 404);
    EXPECT_TRUE(missing.HasConnection());
    EXPECT_FALSE(missing.IsGood());
    EXPECT_EQ(missing.Body, "not here");
}

TEST(Web, KeepsItsLimits)
{
    TestServer server([](const std::string& request) {
        if (request.starts_with("GET /slow "))
            std::this_thread::sleep_for(std::chrono::milliseconds(300));
        if (request.starts_with("GET /round "))
            return std::string("HTTP/1.1 302 Found\r\nLocation: /round\r\nContent-Length: 0\r\n\r\n");
        return Page(std::string(100000, 'x'));
    });
    EXPECT_FALSE(Await(Web::Get(server.Address + "/slow", {.Seconds = 0.1f})).HasConnection());
    // The path leads back to itself, so only the limit ends the chase.
    EXPECT_FALSE(Await(Web::Get(server.Address + "/round", {.Redirects = 3})).HasConnection());
    // One byte too few for the body: the answer fails and nothing of it is kept. First, used
    // below, also cuts the body but counts as success.
    const WebAnswer large = Await(Web::Get(server.Address, {.Bytes = 99999}));
    EXPECT_FALSE(large.HasConnection());
    EXPECT_EQ(large.Body, "");
    EXPECT_EQ(Await(Web::Get(server.Address, {.Bytes = 100000})).Body.size(), 100000u);
    const WebAnswer first = Await(Web::Get(server.Address, {.First = 80}));
    EXPECT_EQ(first.Status, 200);
    EXPECT_EQ(first.Body.size(), 80u);
}

TEST(Web, RequestsOverlap)
{
    // Each answer waits until three requests are open, so sending them one by one would never
    // finish. Declared before the server, the counter outlives the threads that use it.
    std::atomic<int> open = 0;
    TestServer server([&](const std::string&) {
        ++open;
        while (open < 3)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return Page("all");
    });
    Task<WebAnswer> first = Web::Get(server.Address);
    Task<WebAnswer> second = Web::Get(server.Address);
    EXPECT_EQ(Await(Web::Get(server.Address)).Body, "all");
    EXPECT_EQ(Await(std::move(first)).Body, "all");
    EXPECT_EQ(Await(std::move(second)).Body, "all");
}

TEST(Web, SpeaksPlainlyOnlyToThisMachine)
{
    // The second address has the loopback only as a user name; its host is what follows the @. The
    // last one is local, but its connection fails.
    for (const std::string address : {"http://192.0.2.1/", "http://127.0.0.1@192.0.2.1/", "file:///etc/passwd",
                                      "ftp://localhost/", "", "http://127.0.0.1:1"})
    {
        const WebAnswer answer = Await(Web::Get(address, {.Seconds = 2.0f}));
        EXPECT_FALSE(answer.HasConnection()) << address;
        EXPECT_NE(answer.Problem, "") << address;
        // A timeout would mean that the request was tried and waited for instead of turned down.
        EXPECT_NE(answer.Problem, "Timeout was reached") << address;
    }
}
