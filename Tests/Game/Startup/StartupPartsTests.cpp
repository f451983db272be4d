#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Drawing/Camera.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Platform/DesktopDevice.h"
#include "Engine/Platform/LocalCloud.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Map/Objects/IInteractable.h"
#include "Game/Core/Saving/GameStateDataService.h"
#include "Game/Core/ChannelId.h"
#include "Game/Startup/CommandService.h"
#include "Game/Startup/Scenes/MonoBoothstrapSceneRoot.h"
#include "Game/Startup/Scenes/SceneCameras.h"
#include "Game/Startup/Start.h"
#include "Game/Startup/VardunGameContext.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Startup/Updates/MigrationGenericPopup.h"
#include "Game/Startup/Updates/ProcessUpdateVersionCommand.h"
#include "Game/Core/Settings/UpdateVersionSettings.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Persistence/PersistenceManager.h"
#include "Packages/Persistence/PlayerPrefsPersistenceService.h"
#include "Packages/Services/DependencyManager.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/ServiceContext.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::Messages;
using testing::ElementsAre;

namespace
{

/// Finishes at once, or when it is told to.
class Probe final : public Orlamet::Command
{
public:
    Probe(std::string name, int priority, std::vector<CommandCategories> categories, std::vector<std::string>& log)
        : Command(priority, CategoryNames(categories), true), m_Name(std::move(name)), m_Log(log)
    {
    }
    std::string CMDName() const override { return m_Name; }

private:
    Task<> OnExecute() override
    {
        m_Log.push_back(m_Name);
        Finish();
        return {};
    }

    std::string m_Name;
    std::vector<std::string>& m_Log;
};

/// Says what is done to it.
class Part : public Component, public IInitializableContext, public Orlamet::IStarteable
{
public:
    static inline std::string Log;

    void Initialize(IVardunGameContext&) override { Log += Owner().Name + "+ "; }
    void DeInitialize() override { Log += Owner().Name + "- "; }
    void OnStart() override { Log += Owner().Name + "! "; }

    BOOST_DESCRIBE_CLASS(Part, (Component), (), (), ())
};
ENGINE_TYPE(Part);

class ServicePart final : public Part, public virtual Orlamet::IService
{
    BOOST_DESCRIBE_CLASS(ServicePart, (Part), (), (), ())
};
ENGINE_TYPE(ServicePart);

class GameTest : public testing::Test
{
protected:
    GameTest()
    {
        Game.Start();
        Game.ArriveHome();
    }
    Orlamet::ILocator& Services() { return VardunGameContext::Instance()->ServiceLocator(); }

    Driver Game;
};

}

TEST_F(GameTest, CommandsRunWhenTheirMomentHasCome)
{
    auto& commands = dynamic_cast<CommandService&>(*Services().Get<ICommandService>());
    std::vector<std::string> log;
    const auto add = [&](const char* name, int priority, std::vector<CommandCategories> categories) {
        commands.AddCommand(std::make_shared<Probe>(name, priority, std::move(categories), log));
    };
    add("home", 5, {CommandCategories::EnterMainScreen});
    add("home first", 50, {CommandCategories::EnterMainScreen});
    add("arena", 5, {CommandCategories::ArenaChanged});
    add("reward", 5, {CommandCategories::RewardAcquired});
    Messages::Publish(ChannelId::ARENA_MOVED, {.Current = 1, .MovedTo = 2});
    Messages::Publish(ChannelId::REWARDS_ACQUIRED, RewardsAcquiredArgs::Create({}, RewardSource::Battle, -1, "x"));
    EXPECT_THAT(log, ElementsAre("arena", "reward"));
    log.clear();
    Game.Tap("TopBar/Settings");
    Game.WaitFor("SettingsPopup");
    EXPECT_THAT(log, ElementsAre()) << "a popup has no moment of its own";
    Game.Tap("SettingsPopup/Frame/Close");
    Game.WaitUntilGone("SettingsPopup");
    EXPECT_THAT(log, ElementsAre("home first", "home"));
}

TEST_F(GameTest, ServicesAreFoundFromTheRemoteConfigurationOn)
{
    EXPECT_NE(dynamic_cast<VardunRemoteConfigService*>(Services().GetAll<Orlamet::IService>().front()), nullptr);
    const IVardunGameState& state = VardunGameContext::Instance()->GameState();
    EXPECT_TRUE(state.GameInitialised());
    EXPECT_FALSE(state.AutoFightEnabled() || state.TrophyEnabled() || state.NavigationUnlocked(GameNavigation::Map));
}

TEST(SceneRootTest, BringsServicesAndParts)
{
    Driver game;
    ServiceContext context;
    Part::Log.clear();
    const auto scene = Scenes::Add("Parts");
    game.Step();
    auto& root = *Scenes::First<MonoBoothstrapSceneRoot>();
    root.ProcessObjects();
    root.RegisterServices(context);
    EXPECT_EQ(context.Services.GetAll<Orlamet::IService>().size(), 1u);
    context.Services.Initialize();
    root.Initialize(context);
    root.OnStart();
    Destroy(&root.Owner());
    game.Step();
    EXPECT_EQ(Part::Log, "service+ plain+ listed+ plain! plain- listed- ") << "nobody looks at children";
}

TEST(RewardsAcquiredProviderTest, KeepsWhatTheSharedMessageForgets)
{
    RewardsAcquiredProvider provider;
    provider.Add(RewardsAcquiredArgs::Create({}, RewardSource::Chest, 7, "Chest_Slot"));
    provider.Add(RewardsAcquiredArgs::Create({}, RewardSource::Battle, -1, ""));
    EXPECT_EQ(provider.Rewards().SourceId, 7);
    provider.Consume();
    EXPECT_EQ(provider.Rewards().Source, RewardSource::Battle);
    provider.Consume();
    EXPECT_FALSE(provider.HasRewardsForProcessing());
}

TEST(FirstSceneTest, OpensTheGameWhateverBecomesOfThePermission)
{
    struct Broken final : DesktopDevice
    {
        PermissionState Permission(std::string_view) const override { throw std::runtime_error("no such service"); }
    };
    Driver game;
    Platform::Current().Device = std::make_shared<Broken>();
    game.Start();
    game.WaitFor("LoadingScreen");
}

TEST(RemoteConfigurationTest, FallsBackWhereTheServerSaysNothingOrNonsense)
{
    const TestFolder folder;
    const auto read = [&](const char* document) {
        const auto cloud = std::make_shared<LocalCloud>(folder.Path + "/Cloud.db");
        if (document)
            cloud->PutSetting("server_config", document);
        VardunRemoteConfigService service({.Version = 3, .MovementRestricted = true});
        const Task<> task = service.Initialize(*cloud);
        for (int frame = 0; frame < 600 && !task.IsDone(); frame++)
            Frames::Step(0.1);
        EXPECT_TRUE(task.IsDone() && !task.HasFailed());
        return service.Config();
    };
    EXPECT_EQ(read(nullptr).ToString(),
              "Version: 3, TestingGroup: 0, Roi360Enabled: False, MovementRestricted: True, CrossPromos: 0");
    EXPECT_EQ(read("{\"TestingGroup\":").Version, 3);
    const RemoteConfiguration config =
        read(R"({"TestingGroup":2,"CrossPromoItems":[{"ImageUrl":"http://a"},{"ImageUrl":"https://a"}]})");
    EXPECT_EQ(config.TestingGroup, 2);
    EXPECT_EQ(config.Version, 0) << "what a document leaves out is as in a new one";
    EXPECT_EQ(config.AdTimerMinutes, 180);
    EXPECT_EQ(config.CrossPromoItems[0].ImageUrl, "") << "unsafe";
    EXPECT_EQ(config.CrossPromoItems[1].ImageUrl, "https://a");
    Frames::Reset();
}

TEST(GameStateDataTest, KeepsFactsOfEachTypeByKey)
{
    const TestFolder folder;
    Orlamet::PlayerPrefsPersistenceService store;
    const auto run = [&](const auto& test) {
        Orlamet::PersistenceManager manager(store);
        ServiceContext context;
        context.Services.Register(&manager);
        GameStateDataService service(std::make_unique<Orlamet::BasicDataStorage<GameStateData>>("GameStateData"));
        service.Initialize(context);
        service.OnStart();
        test(service);
    };
    run([](GameStateDataService& facts) {
        bool claimed = true;
        EXPECT_FALSE(facts.TryGetValue("Gift", claimed));
        EXPECT_FALSE(claimed);
        facts.SetValue("Gift", false);
        facts.SetValue("Gift", true);
        facts.SetValue("Gift", 7);
    });
    EXPECT_THAT(store.GetData("GameStateData"),
                testing::StartsWith(R"({"boolKeyValuePairLists":{"Keys":["Gift"],"Values":[true]},"int)"));
    run([](GameStateDataService& facts) {
        bool claimed = false;
        int count = 0;
        std::string text;
        EXPECT_TRUE(facts.TryGetValue("Gift", claimed) && claimed);
        EXPECT_TRUE(facts.TryGetValue("Gift", count) && count == 7);
        EXPECT_FALSE(facts.TryGetValue("gift", count) || facts.TryGetValue("Gift", text));
    });
}

TEST(UpdateMessageTest, IsTheLatestThatIsMeantForThePlayer)
{
    Platform::Current().Device->Version = "2.0.1";
    UpdateVersionSettings settings;
    const auto text = [&](int from) {
        const auto message = ProcessUpdateVersionCommand::MessageFor(from, settings);
        return message ? message->UpdateMessage : "nothing";
    };
    EXPECT_EQ(text(130), "nothing");
    settings.VersionUpdates = {{120, Orlamet::TextReference::Create("a")},
                               {200, Orlamet::TextReference::Create("{0} is here")},
                               {150, Orlamet::TextReference::Create("c")}};
    EXPECT_EQ(text(130), "2.0.1 is here");
    settings.ShowDefault = true;
    settings.DefaultUpdateMessage = Orlamet::TextReference::Create("News");
    EXPECT_EQ(text(201), "News");
    Platform::Reset();
}
