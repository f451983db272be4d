/*
 * Changes maps and what stands on them through the map service. The cheats that clear battles,
 * resources, chests and buildings gather the matching objects of the shown map and run their own
 * follow-up behaviours with a made-up result, as if the player had used them. Unlocking and
 * refreshing load maps, which takes time, so they run as tasks that go on after the call has
 * returned. Full progress is reached by messages instead, one for each active object.
 */
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Core/ChannelId.h"
#include "Game/Developer/Cheats/Cheats.h"
#include "Game/Developer/DeveloperTools.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Map/Objects/Afterwards/BattleEndBehaviours.h"
#include "Game/Map/Objects/Afterwards/ScriptedAfterBehaviours.h"
#include "Game/Map/Objects/Afterwards/UsedUpBehaviours.h"
#include "Game/Map/Objects/Behaviours/ScreenBehaviours.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/State/IMapGateService.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/Walking/PlayerMapNavigation.h"
#include "Game/Map/World/FogOfWarMapService.h"
#include "Game/Map/World/VardunWorldMap.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun::Cheats
{

namespace
{

using MapObjects = std::vector<Engine::Ref<IMapInteractable>>;

IMapService& Maps()
{
    return DeveloperTools::Service<IMapService>();
}

/// None unless it is shown.
VardunWorldMap* ShownMap()
{
    // A map can be loaded and yet hidden, so being active is checked too. The cast gives null for
    // no map as well as for one of another type.
    auto* map = dynamic_cast<VardunWorldMap*>(Maps().LoadedMap());
    return map && map->Active() ? map : nullptr;
}

/// The portal to the latest map, or else what leads home.
const Engine::SceneObject* WayOut(const VardunWorldMap& map)
{
    const ChangeMapBehaviour* latest = nullptr;
    const Engine::SceneObject* home = nullptr;
    for (const Engine::Ref<IMapInteractable>& interactable : map.Interactables().Interactables())
    {
        const Engine::SceneObject& object = interactable->MonoObject().Owner();
        // The highest map id wins: of portals to maps 2, 5 and 3 the one to 5 is taken. Between
        // equal ids the first found stays.
        if (const auto* portal = object.Get<ChangeMapBehaviour>();
            portal && (!latest || portal->MapId() > latest->MapId()))
            latest = portal;
        // Both behaviours must sit on the same object, and the first such object is kept.
        if (!home && object.Get<ShowMainScreenInteractionFinishedBehaviour>() &&
            object.Get<ExhaustObjectAfterBehaviour>())
            home = &object;
    }
    return latest ? &latest->Owner() : home;
}

/// A building is only taken for a building, whatever other lists it stands in.
template <class Entry>
MapObjects ListedIn(std::vector<Entry> MapInteractablesSettings::* list)
{
    const VardunWorldMap* map = ShownMap();
    const MapInteractablesSettings* settings = map ? map->Interactables().InteractableSettings() : nullptr;
    if (!settings)
        return {};
    // The callers get a list of their own, so they can finish objects while they loop over it.
    MapObjects listed;
    for (const Engine::Ref<IMapInteractable>& object : map->Interactables().Interactables())
    {
        // An object that stands among the battles but also has a building type is left out here
        // and found only through the list of buildings.
        const bool counts =
            std::is_same_v<Entry, BuildingInteractableSettings> || !settings->GetBuildingType(object->Id());
        if (counts && std::ranges::count(settings->*list, object->Id(), &Entry::Id) > 0)
            listed.push_back(object);
    }
    return listed;
}

/// Whoever did not fight has no result to see.
bool ShowsResult(const IInteractionFinishedBehaviour& behaviour)
{
    const auto* end = dynamic_cast<const BattleEndAfterBehaviour*>(&behaviour);
    return end && !end->IsFinale();
}

/// Runs what follows a use of the object, but shows no result of a battle.
Engine::Task<> RunAfterwards(Engine::Ref<IMapInteractable> object, std::shared_ptr<IInteractionResult> result)
{
    // Object and result are taken by value, since the task can outlive the caller's variables. The
    // reference may be empty, and then there is nothing to run.
    if (!object)
        co_return;
    // Lives in the task until the last behaviour has finished, as they are handed a reference to
    // it.
    const InteractionResultsCollection results({std::move(result)});
    std::vector<Engine::Task<>> running;
    for (auto* behaviour : object->MonoObject().Owner().GetAll<IInteractionFinishedBehaviour>())
        if (!ShowsResult(*behaviour))
            running.push_back(behaviour->OnInteractionFinished(results, *object));
    // Waits only after all behaviours have been called, so none is held back by the one before it.
    for (const Engine::Task<>& task : running)
        co_await task;
}

void FinishBattle(const Engine::Ref<IMapInteractable>& object)
{
    // A victory without rewards: the list handed to the result is empty.
    BattleStatistics statistics;
    statistics.PlayerOneResult.Win = true;
    const auto result = std::make_shared<BattleResult>(statistics, std::vector<std::shared_ptr<IRewardSetup>>());
    RunAfterwards(object, std::make_shared<BattleInteractionResult>(result, true)).Forget();
}

void PickupResource(const Engine::Ref<IMapInteractable>& object)
{
    RunAfterwards(object, std::make_shared<PickupResult>()).Forget();
}

Engine::Task<> VisitEveryMap(IMapService& maps, Orlamet::IScreenHolder& screens)
{
    co_await screens.CloseUntil(BattleScreen::ID).WaitForFinish();
    // Read before the loop, because loading other maps may change which was played last.
    const int current = maps.LastMapPlayed();
    for (const MapInstance& map : maps.GetMaps())
        if (!map.IsPlayable)
        {
            // Maps that are already playable are skipped. The state is saved while the map is
            // still loaded, and it is unloaded before the next one comes.
            co_await maps.LoadMap({.MapId = map.MapId});
            maps.SaveState();
            co_await maps.UnloadCurrentMap();
        }
    co_await maps.LoadMap({.MapId = current});
    maps.HideMap(); // the home screen is on top
}

Engine::Task<> EnterAnew(IMapService& maps, Orlamet::IScreenHolder& screens)
{
    // Kept in a local, since the same id is needed for clearing and, later, for showing the map
    // again.
    const int mapId = maps.LoadedMapId();
    co_await maps.ClearMap(mapId);
    screens.Close(MapScreen::ID);
    screens.Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = mapId}, .ForceMapReload = true});
}

}

void UnlockMaps()
{
    VisitEveryMap(Maps(), DeveloperTools::Screens()).Forget();
}

void RefreshMap()
{
    if (!Maps().CurrentMap())
        return;
    DeveloperTools::Service<IMapGateService>().ResetKeyCounts(); // it knows only those of a loaded map
    EnterAnew(Maps(), DeveloperTools::Screens()).Forget();
}

void EndMap()
{
    VardunWorldMap* map = ShownMap();
    const Engine::SceneObject* wayOut = map ? WayOut(*map) : nullptr;
    if (!wayOut)
        return;
    // Stopped before the figure is moved, so that a walk under way does not carry it off from the
    // way out.
    if (auto* navigation = map->Player().Get<PlayerMapNavigation>())
        navigation->Stop();
    map->PlaceFigure(wayOut->GetPlace().Position());
}

void ClearMapBattles()
{
    std::ranges::for_each(ListedIn(&MapInteractablesSettings::Battles), &FinishBattle);
}

void ClearMapResources()
{
    std::ranges::for_each(ListedIn(&MapInteractablesSettings::Resources), &PickupResource);
}

void ClearMapChests()
{
    std::ranges::for_each(ListedIn(&MapInteractablesSettings::Chests), &PickupResource);
}

void ClearMapBuildings()
{
    // A building may be waiting for a pickup or for a battle, so it gets both results. Neither
    // task waits for the other.
    for (const Engine::Ref<IMapInteractable>& building : ListedIn(&MapInteractablesSettings::Buildings))
    {
        PickupResource(building);
        FinishBattle(building);
    }
}

void ClearMapFogOfWar()
{
    // The loaded map is enough here; unlike for the objects, it need not be shown.
    const IWorldMap* map = Maps().LoadedMap();
    if (map && map->FogOfWar())
        map->FogOfWar()->Reveal(glm::vec2(0.0f), glm::vec2(500.0f));
}

void SetMapProgressFull()
{
    const MapInstance* map = Maps().CurrentMap();
    if (!map || !map->Data)
        return;
    const std::vector<int> active = map->Data->ActiveInteractables; // the listeners shorten the map's own list
    // Goes from the last to the first: 3, 7, 9 are published as 9, 7, 3.
    for (auto id = active.rbegin(); id != active.rend(); ++id)
        Orlamet::Messages::Publish(ChannelId::Map::EXHAUST_INTERACTABLE, *id);
}

}
