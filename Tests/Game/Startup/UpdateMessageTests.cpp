/*
 * Checks which update message MessageFor picks for a player who comes from an older version.
 */
#include <gmock/gmock.h>

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Game/Startup/Updates/MigrationGenericPopup.h"
#include "Game/Startup/Updates/ProcessUpdateVersionCommand.h"
#include "Game/Startup/Updates/UpdateVersionSettings.h"

using namespace Engine;
using namespace Vardun;

TEST(UpdateMessageTest, IsTheLatestThatIsMeantForThePlayer)
{
    Platform::Current().Device->Version = "2.0.1";
    UpdateVersionSettings settings;
    const auto text = [&](int from) {
        const auto message = ProcessUpdateVersionCommand::MessageFor(from, settings);
        return message ? message->UpdateMessage : "nothing";
    };
    EXPECT_EQ(text(130), "nothing");
    // From 130 both 150 and 200 are news and 120 is not. The highest wins wherever it stands in
    // the list, and {0} becomes the device's version.
    settings.VersionUpdates = {{120, Orlamet::TextReference::Create("a")},
                               {200, Orlamet::TextReference::Create("{0} is here")},
                               {150, Orlamet::TextReference::Create("c")}};
    EXPECT_EQ(text(130), "2.0.1 is here");
    settings.ShowDefault = true;
    settings.DefaultUpdateMessage = Orlamet::TextReference::Create("News");
    // Nothing is newer than 201, so the default message steps in.
    EXPECT_EQ(text(201), "News");
    Platform::Reset();
}
