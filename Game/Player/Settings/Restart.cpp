#include "Game/Player/Settings/Restart.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/FirstScenes.h"
#include "Game/Map/World/TilemapDataTransfer.h"
#include "Game/Online/Cloud/FirebaseBoothstrap.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

namespace
{

/// The loaded scenes are gone, and with them the services; the rest goes when this frame ends.
void BeginAnew()
{
    Engine::Frames::Restart([] { OpenLoadingScene().Forget(); });
}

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
    TilemapDataTransfer::DeleteMapAlterations();
    co_await Engine::Scenes::Replace("Cleanup");
    if (FirebaseBoothstrap* cloud = FirebaseBoothstrap::Instance())
        co_await cloud->ClearData(false);
    BeginAnew();
}

}
