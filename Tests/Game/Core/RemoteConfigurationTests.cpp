/*
 * Reads the remote configuration from a local cloud with no document, a broken one and a partial
 * one, and checks which values come from the fallback.
 */
#include <gmock/gmock.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Platform/Local/LocalCloud.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Tests/TestFolder.h"

using namespace Engine;
using namespace Vardun;

TEST(RemoteConfigurationTest, FallsBackWhereTheServerSaysNothingOrNonsense)
{
    const TestFolder folder;
    const auto read = [&](const char* document) {
        // The reads use the same database file, so the one without a document has to come first,
        // before a setting is stored.
        const auto cloud = std::make_shared<LocalCloud>(folder.Path + "/Cloud.db");
        if (document)
            cloud->PutSetting("server_config", document);
        VardunRemoteConfigService service({.Version = 3, .MovementRestricted = true});
        const Task<> task = service.Initialize(*cloud);
        // Up to a minute of game time, so a task that hangs fails the test instead of blocking it.
        for (int frame = 0; frame < 600 && !task.IsDone(); frame++)
            Frames::Step(0.1);
        EXPECT_TRUE(task.IsDone() && !task.HasFailed());
        return service.Config();
    };
    EXPECT_EQ(read(nullptr).ToString(),
              "Version: 3, TestingGroup: 0, Roi360Enabled: False, MovementRestricted: True, CrossPromos: 0");
    // Cut-off JSON counts like no document, and the fallback's version 3 remains.
    EXPECT_EQ(read("{\"TestingGroup\":").Version, 3);
    const RemoteConfiguration config =
        read(R"({"TestingGroup":2,"CrossPromoItems":[{"ImageUrl":"http://a"},{"ImageUrl":"https://a"}]})");
    EXPECT_EQ(config.TestingGroup, 2);
    // A readable document replaces the fallback as a whole, so the 3 is not mixed in.
    EXPECT_EQ(config.Version, 0) << "what a document leaves out is as in a new one";
    EXPECT_EQ(config.AdTimerMinutes, 180);
    EXPECT_EQ(config.CrossPromoItems[0].ImageUrl, "") << "unsafe";
    EXPECT_EQ(config.CrossPromoItems[1].ImageUrl, "https://a");
    Frames::Reset();
}
