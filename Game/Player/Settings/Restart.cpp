/*
 * Takes the running game down and opens the loading scene again, with or without the player's
 * data. Both ways announce the restart while the services still exist, then end them, and only
 * then begin anew.
 */
#include "Game/Player/Settings/Restart.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/FirstScenes.h"
#include "Game/Map/World/TilemapDataTransfer.h"
#include "Game/Online/Cloud/FirebaseBoothstrap.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

namespace
{

/// They go with the loaded scenes.
Engine::Task<> EndServices()
{
    co_await Engine::Scenes::Replace("Cleanup");
    Engine::Tasks::Abandon();
}

/// The rest goes when this frame ends.
void BeginAnew()
{
    Engine::Frames::Restart([] { OpenLoadingScene().Forget(); });
}

}

Engine::Task<> RestartGame()
{
    Orlamet::Messages::Publish(ChannelId::BEFORE_RESTART_GAME);
    co_await EndServices();
    BeginAnew();
}

Engine::Task<> RestartWithoutProfile()
{
    Orlamet::Messages::Publish(ChannelId::CLEAR_PROFILE);
    Orlamet::Messages::Publish(ChannelId::BEFORE_RESTART_GAME);
    TilemapDataTransfer::DeleteMapAlterations();
    co_await EndServices();
    // Without a cloud instance there is nothing to clear there, and the restart goes on. Otherwise
    // it waits until the clearing is done.
    if (FirebaseBoothstrap* cloud = FirebaseBoothstrap::Instance())
        co_await cloud->ClearData(false);
    BeginAnew();
}

}
