/*
 * Drives the local cloud, the desktop device and the sign-in and consent services through the
 * calls the engine makes on them. Their answers are tasks, and Await steps frames until one is
 * done, so delays pass in frame time and not in real time. The cloud's nodes lie in one file
 * inside the test's own folder, so a second LocalCloud made in the same test plays another device
 * or a later start. Who may read a node hangs on the user who signed in, and that user depends on
 * the data folder and the hardware id, which the tests change between sign-ins.
 */
#include "Engine/Platform/Platform.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <thread>

#include <gtest/gtest.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Platform/Local/DesktopDevice.h"
#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Local/LocalServices.h"
#include "Engine/Platform/PlatformError.h"
#include "Engine/Tasks/Waits.h"
#include "Tests/TestFolder.h"

using namespace Engine;

namespace
{

class PlatformTest : public testing::Test
{
protected:
    PlatformTest() { setenv("VARDUN_CLOUD", (m_Folder + "/Cloud.db").c_str(), 1); }
    ~PlatformTest() override
    {
        Frames::Reset();
        unsetenv("VARDUN_CLOUD");
    }

    // Steps at most 100 frames of 0.1, which is ten seconds of frame time, and throws if the task
    // is still open then. A task that is already done costs no frame. Taking the result through
    // the awaiter also rethrows what the task failed with, which the EXPECT_THROW checks rely on.
    template <typename T>
    static T Await(Task<T> task)
    {
        for (int frame = 0; frame < 100 && !task.IsDone(); ++frame)
            Frames::Step(0.1);
        if (!task.IsDone())
            throw std::runtime_error("No answer came.");
        return task.operator co_await().await_resume();
    }

    TestFolder m_Test;
    // Must stand below m_Test, because members are initialised in the order of their declaration
    // and this one copies the path. Both are ready before the constructor's body uses them.
    std::string m_Folder = m_Test.Path;
};

using CloudTest = PlatformTest;

}

TEST_F(CloudTest, KeepsNodesForAllDevices)
{
    const auto cloud = std::make_shared<LocalCloud>();
    EXPECT_EQ(Await(cloud->Read("user")), "");
    EXPECT_TRUE(Await(cloud->Write("user", R"({"c": 7, "gi": "abc"})")));
    // Writing to a path below a node changes just that member: c goes from 7 to 8 and gi stays, as
    // the read through the other cloud shows.
    EXPECT_TRUE(Await(cloud->Write("user/c", "8")));
    // Text that is not JSON is refused and leaves the stored node as it was. The empty path is
    // refused too, even with valid JSON.
    EXPECT_FALSE(Await(cloud->Write("user", "{broken")));
    EXPECT_FALSE(Await(cloud->Write("", "{}")));

    const auto other = std::make_shared<LocalCloud>();
    EXPECT_EQ(Await(other->Read("user")), R"({"c":8,"gi":"abc"})");
    // A read gives back JSON, so a string comes with its quotes. A member that does not exist
    // reads as the empty text, not as nullopt.
    EXPECT_EQ(Await(other->Read("user/gi")), "\"abc\"");
    EXPECT_EQ(Await(other->Read("user/zid")), "");
    EXPECT_TRUE(Await(other->Clear("user")));
    EXPECT_EQ(Await(cloud->Read("user")), "");
}

TEST_F(CloudTest, KeepsNodesForTheirOwner)
{
    Platform::Reset();
    // The hardware id has to be in place before the sign-in, since the user is found from it when
    // no CloudUser.txt is there.
    const auto signIn = [](const std::string& machine) {
        Platform::Current().Device->HardwareId = machine;
        const auto cloud = std::make_shared<LocalCloud>();
        Await(cloud->SignIn());
        return cloud;
    };
    const auto owner = signIn("one");
    EXPECT_TRUE(owner->Put("old", "1")); // from a time without owners
    EXPECT_TRUE(Await(owner->Write("user", "1")));

    // The data folder still holds CloudUser.txt, and that outweighs the new hardware id: the user
    // stays the same. Once the file is deleted, machine "two" becomes somebody else, while "one"
    // finds its old user again.
    EXPECT_EQ(Await(signIn("another machine, with a copy of the data")->Read("user")), "1");
    DataFolder().Delete("CloudUser.txt");
    const auto stranger = signIn("two");
    // A refused read gives nullopt, which differs from the empty text of a missing node. The
    // refusal also covers paths below the owned node.
    EXPECT_EQ(Await(stranger->Read("user")), std::nullopt);
    EXPECT_EQ(Await(stranger->Read("user/c")), std::nullopt);
    EXPECT_FALSE(Await(stranger->Write("user/c", "2")));
    EXPECT_EQ(Await(stranger->Read("old")), "1");
    DataFolder().Delete("CloudUser.txt");
    EXPECT_EQ(Await(signIn("one")->Read("user")), "1");
    Platform::Reset();
}

TEST_F(CloudTest, OpensTheNodesOfAnAccountOnlyForItsTokens)
{
    // Each name gets a data folder of its own and with it a user of its own, while the cloud file
    // stays shared through the environment variable. The folder is set before the platform is
    // reset, so that the new services start out with it.
    const auto onDevice = [this](const std::string& name) {
        SetDataFolder(m_Folder + "/" + name);
        Platform::Reset();
        Await(Platform::Current().Cloud->SignIn());
        return Platform::Current().Cloud;
    };
    LocalSignIn network("some");
    const auto first = onDevice("First");
    const std::string token = Await(network.SignIn());
    // Without a linked account there is nobody to write for, so this fails. After the link the
    // same call succeeds.
    EXPECT_FALSE(Await(first->WriteForAccount("shared", "1")));
    EXPECT_EQ(Await(first->LinkAccount(token)), "some-player");
    EXPECT_TRUE(Await(first->WriteForAccount("shared", "1")));
    EXPECT_TRUE(Await(first->Write("own", "1")));

    const auto second = onDevice("Second");
    EXPECT_THROW(Await(second->LinkAccount("some-player")), PlatformError) << "an id proves nothing";
    EXPECT_THROW(Await(second->LinkAccount(token)), PlatformError) << "nor does a used token";
    EXPECT_EQ(Await(second->Read("shared")), std::nullopt);
    // A fresh token of the same network leads to the same account, which opens what was written
    // for the account. The node "own" was written with plain Write and stays with the first user.
    Await(second->LinkAccount(Await(network.SignIn())));
    EXPECT_EQ(Await(second->Read("shared")), "1");
    EXPECT_EQ(Await(second->Read("own")), std::nullopt);
    EXPECT_TRUE(Await(second->UnlinkAccount()));
    EXPECT_FALSE(Await(second->Write("shared", "2")));
    Platform::Reset();
}

TEST_F(CloudTest, OutlivesTheDataAndCacheFolders)
{
    // Without the variable the cloud picks its own place for the file. That place must lie outside
    // both folders removed below, or the node would be lost.
    unsetenv("VARDUN_CLOUD");
    EXPECT_TRUE(Await(std::make_shared<LocalCloud>()->Write("lasting", "1")));
    std::filesystem::remove_all(DataFolder().Root());
    std::filesystem::remove_all(CacheFolder().Root());
    EXPECT_EQ(Await(std::make_shared<LocalCloud>()->Read("lasting")), "1");
}

TEST_F(CloudTest, KeepsItsFileInAFolderThatStandsInItsPlace)
{
    std::filesystem::create_directories(m_Folder + "/Cloud.db");
    EXPECT_TRUE(Await(std::make_shared<LocalCloud>()->Write("user", "1")));
    EXPECT_EQ(Await(std::make_shared<LocalCloud>()->Read("user")), "1");
}

TEST_F(CloudTest, TellsNotReadFromEmpty)
{
    const auto cloud = std::make_shared<LocalCloud>();
    cloud->Mood = CloudMood::Fails;
    EXPECT_EQ(Await(cloud->Read("user")), std::nullopt);
    EXPECT_FALSE(Await(cloud->Write("user", "1")));
    EXPECT_THROW(Await(cloud->SignIn()), PlatformError);
    EXPECT_FALSE(cloud->IsSignedIn());

    // A silent cloud leaves the task open. Within gives up after two seconds, or 20 of Await's
    // frames, but does not use up the read, so the same task can still be answered once the mood
    // changes.
    cloud->Mood = CloudMood::Silent;
    Task<std::optional<std::string>> read = cloud->Read("user");
    EXPECT_FALSE(Await(Within(read, 2.0f)));
    cloud->Mood = CloudMood::Answers;
    EXPECT_EQ(Await(std::move(read)), "");
}

TEST_F(CloudTest, DropsWritesThatAreStillOnTheirWay)
{
    auto cloud = std::make_shared<LocalCloud>();
    cloud->Delay = 1.0f;
    Task<bool> first = cloud->Write("user", "1");
    // One frame of 0.1 is less than the delay of 1.0, so the first write is still under way when
    // it is dropped. The second starts after the drop and is not touched by it.
    Frames::Step(0.1);
    cloud->DropUnsent();
    Task<bool> second = cloud->Write("user", "2");
    cloud.reset(); // what is on its way needs nobody
    EXPECT_FALSE(Await(std::move(first)));
    EXPECT_TRUE(Await(std::move(second)));
    EXPECT_EQ(Await(std::make_shared<LocalCloud>()->Read("user")), "2");
}

TEST_F(CloudTest, RemoteSettingsCountOnceActivatedAndStay)
{
    const auto cloud = std::make_shared<LocalCloud>();
    cloud->SetDefaults({{"server_config", "usual"}});
    cloud->PutSetting("server_config", "remote");
    // Activate tells whether it brought anything new: false before a fetch, true for the first
    // call after it, and false again when repeated. Until then a fetched value stays hidden behind
    // the default.
    EXPECT_FALSE(cloud->Activate());
    Await(cloud->Fetch());
    EXPECT_EQ(cloud->Text("server_config"), "usual");
    EXPECT_TRUE(cloud->Activate());
    EXPECT_FALSE(cloud->Activate());

    // A new object whose fetch fails still reads "remote", so activated settings are stored and do
    // not depend on a fetch in the same run. A name with neither value nor default reads as the
    // empty text.
    const auto later = std::make_shared<LocalCloud>();
    later->Mood = CloudMood::Fails;
    EXPECT_THROW(Await(later->Fetch()), PlatformError);
    EXPECT_EQ(later->LastFetch(), RemoteSettings::FetchState::Failure);
    EXPECT_EQ(later->Text("server_config"), "remote");
    EXPECT_EQ(later->Text("other"), "");
}

TEST_F(PlatformTest, ADeviceKeepsItsIdAndOpensOnlySafeAddresses)
{
    const std::string id = DesktopDevice().InstallationId();
    EXPECT_EQ(id.size(), 36u);
    EXPECT_EQ(DesktopDevice().InstallationId(), id);
    // The id lives in this file alone: while it exists, new device objects repeat the id, and
    // without it another one is made.
    DataFolder().Delete("Installation.txt");
    EXPECT_NE(DesktopDevice().InstallationId(), id);

    // An opener that writes down what it was given.
    std::ofstream(m_Folder + "/xdg-open") << "#!/bin/sh\nprintf '%s\\n' \"$#\" \"$1\" > " + m_Folder + "/part\nmv " +
                                                 m_Folder + "/part " + m_Folder + "/opened\n";
    std::filesystem::permissions(m_Folder + "/xdg-open", std::filesystem::perms::all);
    const std::string path = std::getenv("PATH");
    // Puts the test folder first in the search path, so that this xdg-open is found before one of
    // the system.
    setenv("PATH", (m_Folder + ":" + path).c_str(), 1);
    // Waits in real time, up to 500 times 10 ms or five seconds, because the opener is a process
    // of its own and frames don't move it. The script moves its finished file into place, so a
    // file that exists is complete. Deleting it makes the next call wait for a new one.
    const auto opened = [this] {
        const Files files(m_Folder);
        for (int wait = 0; wait < 500 && !files.Exists("opened"); ++wait)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        const std::string text = files.ReadText("opened").value_or("");
        files.Delete("opened");
        return text;
    };
    DesktopDevice device;
    EXPECT_TRUE(device.OpenAddress("https://example.org/?a=$(id)&b;c"));
    // The leading 1 is the number of arguments. The address arrives whole and unchanged, so no
    // shell has split it at & or ; or run the part in $( ).
    EXPECT_EQ(opened(), "1\nhttps://example.org/?a=$(id)&b;c\n");
    EXPECT_TRUE(device.WriteMail("help@example.org", "A & b", "x\ny"));
    // Everything that has a meaning in an address is escaped: @ becomes %40, a space %20, & %26
    // and the line break %0A.
    EXPECT_EQ(opened(), "1\nmailto:help%40example.org?subject=A%20%26%20b&body=x%0Ay\n");
    for (const std::string address : {"http://example.org", "file:///etc/passwd", "--help", "https://a b", ""})
        EXPECT_FALSE(device.OpenAddress(address)) << address;
    setenv("PATH", path.c_str(), 1);
}

TEST_F(PlatformTest, ServicesAreReplaceableAndCanFail)
{
    Platform::Reset();
    Platform& platform = Platform::Current();
    const auto online = std::make_shared<LocalOnlineServices>();
    online->IsFailing = true;
    platform.OnlineServices = online;
    EXPECT_THROW(Await(platform.OnlineServices->Start("production")), PlatformError);

    SocialSignIn& social = platform.SignInWith("some");
    EXPECT_FALSE(social.IsSignedIn());
    EXPECT_EQ(LocalSignIn::Redeem(Await(social.SignIn())), "some-player");
    // A second object for the same network sees the sign-in, so the state belongs to the network's
    // name and not to the object.
    EXPECT_TRUE(LocalSignIn("some").IsSignedIn());
    EXPECT_FALSE(LocalSignIn("other").IsSignedIn());
    social.SignOut();
    EXPECT_FALSE(social.IsSignedIn());

    Await(platform.ConsentForm->Update({}));
    EXPECT_FALSE(Await(platform.ConsentForm->LoadIfRequired()));
    EXPECT_EQ(platform.Device->Permission("notifications"), PermissionState::NotRequested);
    EXPECT_EQ(Await(platform.Device->RequestPermission("notifications")), PermissionState::Allowed);
    EXPECT_EQ(platform.Device->Permission("notifications"), PermissionState::Allowed);
    Platform::Reset();
}
