#include "Game/Startup/Start.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Game/Online/Cloud/FirebaseBoothstrap.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

namespace
{

/// Without its first scenes there is no game, and nothing to show a message with.
Engine::Task<> Open(std::string scene)
{
    try
    {
        co_await Engine::Scenes::Replace(scene);
    }
    catch (const std::exception& error)
    {
        Engine::Logger::For("Start").Error("The game cannot start: ", error.what());
        Engine::Platform::Current().Device->Quit();
    }
}

/// The loaded scenes are gone, and with them the services; the rest goes when this frame ends.
void BeginAnew()
{
    Engine::Frames::Restart([] { OpenLoadingScene().Forget(); });
}

}

void StartGame()
{
    Open("First").Forget();
}

Engine::Task<> OpenLoadingScene()
{
    return Open("Loading");
}

Engine::Task<> RestartGame()
{
    Orlamet::Messages::Publish(ChannelId::BEFORE_RESTART_GAME);
    co_await Engine::Scenes::Replace("Cleanup");
    BeginAnew();
}

Engine::Task<> RestartWithoutProfile()
{
    Orlamet::Messages::Publish(ChannelId::CLEAR_PROFILE);
    Orlamet::Messages::Publish(ChannelId::BEFORE_RESTART_GAME);
    co_await Engine::Scenes::Replace("Cleanup");
    if (FirebaseBoothstrap* cloud = FirebaseBoothstrap::Instance())
        co_await cloud->ClearData(false);
    BeginAnew();
}

}
