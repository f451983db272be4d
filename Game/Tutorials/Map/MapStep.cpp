/*
 * Gives map steps their shared moves: finding objects, panning, asking for a tap and walking. Each
 * works on the map, camera and navigation registered among the tutorial's dependencies, so
 * BeforeStart must have run first. Walking is a loop around navigation, because a pause or message
 * can end a single walk early; each loop has its own rule for giving up.
 */
#include "Game/Tutorials/Map/MapStep.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Physics2D/Collider.h"
#include "Engine/Tasks/TaskScope.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Map/Objects/IInteractable.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/Walking/PlayerMapNavigation.h"
#include "Game/Map/World/CameraControl.h"
#include "Game/Map/World/IWorldMap.h"
#include "Game/Tutorials/Map/MapTutorialCommand.h"
#include "Packages/Screens/Overlay.h"

namespace Vardun
{

void MapStep::BeforeStart()
{
    AsyncTutorialStep::BeforeStart();
    // A map that the command has registered is kept. Only without one is the loaded map looked up,
    // and that cancels when there is none.
    if (Orlamet::ILocator& dependencies = m_TutorialContext->TutorialDependencyLocator();
        !dependencies.Has<IWorldMap>())
        RegisterLoadedMap(*m_TutorialContext);
}

IMapInteractable* MapStep::FindObject(int id) const
{
    return Dependency<IWorldMap>().Interactables().Find(id);
}

bool MapStep::IsUsedUp(const IMapInteractable& object) const
{
    // Objects that do not use their id as an active id never count as used up, whatever the map's
    // data says.
    return object.UseAsActiveId() && !Service<IMapService>().CurrentMap()->Data->IsActive(object.Id());
}

Engine::Task<> MapStep::PanTo(glm::vec2 position, float seconds)
{
    auto& camera = Dependency<CameraControl>();
    // Free look has to be set first, so that the camera is no longer tied to the figure while the
    // tween moves it. It is not set back here.
    camera.SetState(CameraState::FreeLook);
    co_await Engine::TweenTo(camera, &CameraControl::CameraPosition, &CameraControl::SetCameraPosition, position,
                             seconds);
    m_TutorialOverlay->InvalidateLastClick(); // an impatient tap must not dismiss what was not yet said
}

Orlamet::FocusRect MapStep::ClickableArea(IMapInteractable& target) const
{
    constexpr glm::vec2 Size(250.0f);
    // The window is centred on the collider, not on the object's position: a body from (2, 4) to
    // (6, 10) has its middle at (4, 7). Its size is fixed, however large the object is.
    const Engine::Area& body = target.MonoObject().Owner().Get<Engine::Collider>()->Reach();
    const glm::vec3 middle = Dependency<IWorldMap>().ToInterface({0.5f * (body.Low + body.High), 0.0f});
    return {m_TutorialOverlay->Owner().GetPlace().ToLocal(middle), Size};
}

void MapStep::SetupClickableArea(IMapInteractable& target) const
{
    // Shifts the guide from the window's middle: a centre at (100, 50) puts it at (124, 20).
    constexpr glm::vec2 ToFingertip(24.0f, -30.0f);
    const Orlamet::FocusRect window = ClickableArea(target);
    m_TutorialOverlay->SetTarget(window);
    m_TutorialOverlay->WithClickGuide().WithLoacaPosition({window.Centre + ToFingertip, 0.0f}).Show();
}

Engine::Task<> MapStep::AskForTap(Engine::Ref<IMapInteractable> target, Avatar avatar)
{
    constexpr float PanSeconds = 0.8f;
    Say(avatar);
    Dependency<PlayerMapNavigation>().Stop();
    co_await Engine::NextFrame();
    co_await Engine::NextFrame();
    // Half the overlay's width and height, so 1000 by 800 gives 500 by 400. The camera pans only
    // if the object's window does not touch this area; an object already well in view leaves it
    // where it is.
    const Orlamet::FocusRect middleOfScreen{.Size = 0.5f * m_TutorialOverlay->Owner().Get<Engine::UIPlace>()->Size()};
    if (!ClickableArea(*target).Overlaps(middleOfScreen))
        co_await PanTo(target->WorldPosition(), PanSeconds);

    // The camera may still be catching up with the figure.
    const Engine::Task<> tap = m_TutorialOverlay->WaitForTargetClick();
    // The wait for the tap runs beside this loop, which places the window anew in every frame
    // until the tap has come.
    while (!tap.IsDone())
    {
        SetupClickableArea(*target);
        co_await Engine::NextFrame();
    }
    co_await tap;
    m_TutorialOverlay->Default();
}

bool MapStep::IsMapFree() const
{
    return Dependency<IWorldMap>().Active() && Screens().GetOnStack<MapScreen>(true) && !Orlamet::Overlay::IsAnyOpen();
}

Engine::Task<> MapStep::WaitUntilMapIsFree()
{
    while (!IsMapFree())
        co_await Engine::NextFrame();
}

Engine::Task<> MapStep::WalkTo(glm::vec3 position)
{
    constexpr float NearEnough = 1.0f;
    const auto wayLeft = [&] {
        return glm::distance(glm::vec2(Dependency<IWorldMap>().PlayerPosition()), glm::vec2(position));
    };
    // Another try is made only while the last one brought the figure nearer. From 10 units away, a
    // walk that ends at 6 is followed by a second; if that also ends at 6, the loop gives up. The
    // huge first value lets the first try through.
    for (float before = std::numeric_limits<float>::max(); wayLeft() > NearEnough && wayLeft() < before;)
    {
        before = wayLeft();
        co_await WaitUntilMapIsFree();
        co_await Dependency<PlayerMapNavigation>().MoveWithTarget(position);
    }
}

Engine::Task<> MapStep::WalkUpTo(Engine::Ref<IMapInteractable> target)
{
    const Engine::CancelSource walk;
    Engine::TaskScope watch;
    // MoveToAsync may never finish when the way is barred, so a second task watches the figure and
    // cancels the walk.
    watch.Run(CancelWhenStuck(walk));
    for (;;)
    {
        co_await WaitUntilMapIsFree();
        try
        {
            co_await Dependency<PlayerMapNavigation>().MoveToAsync(target->InteractionPoint(), walk.Token(),
                                                                   target->InteractionRadius());
            co_return;
        }
        catch (const Engine::OperationCancelled&)
        {
            // Two things end up here. If the watcher cancelled, this throws on to the caller; if
            // only the single move was interrupted, it does nothing and the loop sets off again.
            walk.Token().ThrowIfCancelled();
        }
    }
}

Engine::Task<> MapStep::CancelWhenStuck(Engine::CancelSource walk)
{
    constexpr float Patience = 3.0f;
    const Engine::Ref<IWorldMap> map = &Dependency<IWorldMap>();
    // Position is compared every 3 seconds, and an empty first value makes sure of one full wait.
    // A figure at x = 5, then 8, then 8 again is given up at the third look. Standing still does
    // not count while the map is covered or inactive. The map is tested first, since the other
    // checks need it; if it is gone, the walk is cancelled too.
    for (std::optional<glm::vec3> before; map && (!IsMapFree() || map->PlayerPosition() != before);)
    {
        before = map->PlayerPosition();
        co_await Engine::WaitGame(Patience);
    }
    walk.Cancel();
}

}
