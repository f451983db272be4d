#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Drawing/Camera.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Platform/Local/DesktopDevice.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Map/Objects/IInteractable.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Startup/CommandService.h"
#include "Game/Startup/Scenes/MonoBoothstrapSceneRoot.h"
#include "Game/Startup/Scenes/SceneCameras.h"
#include "Game/Startup/VardunGameContext.h"
#include "Packages/Messages/Messages.h"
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
    add("map", 5, {CommandCategories::MapObjectExhausted});
    Messages::Publish(ChannelId::ARENA_MOVED, {.Current = 1, .MovedTo = 2});
    Messages::Publish(ChannelId::Map::EXHAUST_INTERACTABLE, 7);
    EXPECT_THAT(log, ElementsAre("arena", "map"));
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
    const auto scene = Scenes::Add("RootWithServices");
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
