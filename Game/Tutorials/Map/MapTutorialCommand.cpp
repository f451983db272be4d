#include "Game/Tutorials/Map/MapTutorialCommand.h"

#include "Engine/Tasks/Waits.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/Walking/PlayerMapNavigation.h"
#include "Game/Map/World/CameraControl.h"
#include "Game/Map/World/PinchAndZoom.h"
#include "Game/Map/World/VardunWorldMap.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

Engine::Task<> MapLockTutorialCommand::OnBeforeStart()
{
    co_await TutorialCommand::OnBeforeStart();
    m_MapScreen = Screens().GetOnStack<MapScreen>(false);
    auto& maps = Orlamet::Require<IMapService>(m_TutorialContext->ServiceLocator());
    auto* map = dynamic_cast<VardunWorldMap*>(maps.LoadedMap());
    if (!m_MapScreen || !map)
        throw Engine::OperationCancelled();

    auto* camera = map->Owner().GetBelow<CameraControl>(Engine::Search::All);
    auto* navigation = map->Player().Get<PlayerMapNavigation>();
    camera->DragEnabled = false;
    navigation->Stop();
    Dependencies().Register({camera, navigation, map, &map->Zoom()});
}

Engine::Task<> MapLockTutorialCommand::OnBeforeFinish()
{
    if (auto* camera = Dependencies().Get<CameraControl>()) // it goes with its map
        camera->DragEnabled = true;
    co_await TutorialCommand::OnBeforeFinish();
}

Engine::Task<> MapTutorialCommand::OnBeforeStart()
{
    co_await TutorialCommand::OnBeforeStart();
    const Engine::Ref<MapScreen> screen = Screens().GetOnStack<MapScreen>(false);
    while (screen->CurrentMap() == -1)
        co_await Engine::NextFrame();
    co_await MapLockTutorialCommand::OnBeforeStart();
    Dependencies().Get<CameraControl>()->SetState(CameraState::Player);
}

}
