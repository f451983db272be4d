#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Platform/Local/LocalCloud.h"
#include "Packages/FirebaseBridge/FirebaseInitialisationService.h"
#include "Packages/FirebaseBridge/FirebaseRemoteConfigBridge.h"
#include "Tests/TestFolder.h"

using namespace Orlamet;
using testing::ElementsAre;

namespace
{

struct Bridge : IFirebaseInitialisationBridge
{
    explicit Bridge(const FirebaseResult& result) : Result(result) {}
    Engine::Task<FirebaseResult> CheckAndFixDependenciesAsync() override { co_return Result; }
    // Held by reference so that a test can change the outcome after handing the bridge over. The
    // variable must therefore outlive the bridge.
    const FirebaseResult& Result;
};

struct Service : IFirebaseService
{
    Service(int number, std::vector<int>& told) : Number(number), Told(told) {}
    void OnFirebaseInitialised() override
    {
        // The number is noted before the throw, so a faulty service still shows up in the record,
        // and the one after it must be told as well.
        Told.push_back(Number);
        if (Number == 2)
            throw std::runtime_error("cannot use it");
    }
    int Number;
    std::vector<int>& Told;
};

}

TEST(FirebaseBridgeTest, TellsEachServiceOnceInOrder)
{
    std::vector<int> told;
    Service first(1, told), faulty(2, told), third(3, told), late(4, told);
    FirebaseResult result = FirebaseResult::Fail;
    FirebaseInitialisationService service(std::make_unique<Bridge>(result));
    for (Service* one : {&first, &faulty, &third})
        service.AddService(*one);
    service.Initialise().Forget();
    // A failed attempt tells nobody, but it does not use up the services: the next successful one
    // still reaches them.
    service.Tick();
    EXPECT_TRUE(told.empty());

    result = FirebaseResult::Sucess;
    service.Initialise().Forget();
    EXPECT_TRUE(told.empty()) << "not before the next frame";
    service.Tick();
    service.Tick();
    // A service added after the notice went out is told at once, without another tick.
    service.AddService(late);
    EXPECT_THAT(told, ElementsAre(1, 2, 3, 4));
}

TEST(FirebaseBridgeTest, TellsHowAFetchEnded)
{
    Engine::TestFolder folder;
    const auto cloud = std::make_shared<Engine::LocalCloud>();
    cloud->PutSetting("key", "remote");
    FirebaseRemoteConfigBridge bridge(*cloud);
    bridge.SetDefaults({{"key", "usual"}});
    // Steps frames until the task is done and returns whether it ended without an error. A task
    // that waits for something other than frames would keep this loop running for ever.
    const auto finish = [](const auto& task) {
        while (!task.IsDone())
            Engine::Frames::Step(0.1);
        return !task.HasFailed();
    };
    cloud->Mood = Engine::CloudMood::Fails;
    // A plain fetch swallows the failure and reports it through the status, whereas fetching with
    // activation passes it on through the task.
    EXPECT_TRUE(finish(bridge.FetchAsync()));
    EXPECT_EQ(bridge.LastFetchStatus(), FirebaseFetchStatus::Failure);
    EXPECT_FALSE(finish(bridge.FetchAndActivateAsync()));

    cloud->Mood = Engine::CloudMood::Answers;
    EXPECT_TRUE(finish(bridge.FetchAsync()));
    EXPECT_EQ(bridge.LastFetchStatus(), FirebaseFetchStatus::Success);
    // Fetched values stay hidden behind the defaults until they are activated.
    EXPECT_EQ(cloud->Text("key"), "usual");
    EXPECT_TRUE(finish(bridge.FetchAndActivateAsync()));
    EXPECT_EQ(cloud->Text("key"), "remote");
    Engine::Frames::Reset();
}
