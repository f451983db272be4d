/*
 * Prepares the map for a tutorial and gives it back afterwards. On the way in, each class calls
 * its base first, because the camera and navigation it changes are registered there; on the way
 * out it undoes its own change before calling the base. Without a map screen or a loaded map, the
 * start is cancelled by an exception.
 */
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

void RegisterLoadedMap(ITutorialContext& context)
{
    // The cast gives null both when no map is loaded and when it is of another type, and either
    // cancels.
    auto* map = dynamic_cast<VardunWorldMap*>(Orlamet::Require<IMapService>(context.ServiceLocator()).LoadedMap());
    if (!map)
        throw Engine::OperationCancelled();
    context.TutorialDependencyLocator().Register({map, map->Owner().GetBelow<CameraControl>(Engine::Search::All),
                                                  &map->Zoom(), map->Player().Get<PlayerMapNavigation>()});
}

Engine::Task<> MapLockTutorialCommand::OnBeforeStart()
{
    co_await TutorialCommand::OnBeforeStart();
    m_MapScreen = Screens().GetOnStack<MapScreen>(false);
    if (!m_MapScreen)
        throw Engine::OperationCancelled();
    // This must come before the camera is asked for, as it is what puts the camera among the
    // dependencies.
    RegisterLoadedMap(*m_TutorialContext);
    Dependencies().Get<CameraControl>()->DragEnabled = false;
}

Engine::Task<> MapLockTutorialCommand::OnBeforeFinish()
{
    if (auto* camera = Dependencies().Get<CameraControl>()) // it goes with its map
        camera->DragEnabled = true;
    co_await TutorialCommand::OnBeforeFinish();
}

Engine::Task<> OpeningTutorialCommand::OnBeforeFinish()
{
    if (m_MapScreen)
    {
        // The last step tells how the tutorial ended: not completed means no battle is coming, so
        // the bars are shown here. The plus buttons are hidden in both cases.
        if (!TutorialSteps().back()->Completed) // else the battle already comes over the map, which is whole afterwards
            m_MapScreen->SetUiVisible(true);
        m_MapScreen->SetPlusButtonsVisible(false);
    }
    co_await MapLockTutorialCommand::OnBeforeFinish();
}

Engine::Task<> MapTutorialCommand::OnBeforeStart()
{
    co_await TutorialCommand::OnBeforeStart();
    const Engine::Ref<MapScreen> screen = Screens().GetOnStack<MapScreen>(false);
    // The screen can be there before its map is. The Ref is tested in every round, so the wait
    // also ends when the screen goes, and the base call below then cancels.
    while (screen && screen->CurrentMap() == -1)
        co_await Engine::NextFrame();
    co_await MapLockTutorialCommand::OnBeforeStart();
    Dependencies().Get<CameraControl>()->SetState(CameraState::Player);
}

Engine::Task<> GuidedMapTutorialCommand::OnBeforeStart()
{
    co_await MapTutorialCommand::OnBeforeStart();
    // Steps still work, since they call Interact on the object themselves instead of going through
    // a click in navigation.
    Dependencies().Get<PlayerMapNavigation>()->AllowInteract(false);
}

Engine::Task<> GuidedMapTutorialCommand::OnBeforeFinish()
{
    // The navigation belongs to the map and may be gone with it; then there is nothing to allow
    // again.
    if (auto* navigation = Dependencies().Get<PlayerMapNavigation>())
        navigation->AllowInteract(true);
    co_await MapTutorialCommand::OnBeforeFinish();
}

}
