#include "Game/Map/State/MapService.h"

#include "Engine/Objects/Scenes.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/ByteReader.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/Settings/PickableItemTypes.h"
#include "Game/Map/State/EnginePersistentDataPathProvider.h"
#include "Game/Map/State/MapDataManager.h"
#include "Game/Map/Walking/IWorldMapMovement.h"
#include "Game/Map/World/FogOfWarMapService.h"
#include "Game/Map/World/MapInteractables.h"
#include "Game/Map/World/PinchAndZoom.h"
#include "Game/Map/World/VardunWorldMap.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

/// A place in the queue of those that load and unload; the next one's turn comes when it is gone.
class MapService::Turn
{
public:
    explicit Turn(MapService& service) : m_Present(service.m_PresentTurn), m_Number(service.m_NextTurn++) {}
    Turn(const Turn&) = delete;
    ~Turn() { ++*m_Present; }

    Engine::Task<> Come() const
    {
        while (*m_Present < m_Number)
            co_await Engine::NextFrame();
    }

private:
    std::shared_ptr<int> m_Present; // a restart takes the service away first
    int m_Number;
};

void MapService::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    Orlamet::Require(context.ServiceLocator(), m_Files);
    m_DataManager.OnSaving.Add(this, &MapService::NotePosition);
    Orlamet::Messages::Subscribe(ChannelId::Map::EXHAUST_INTERACTABLE, this, &MapService::OnExhausted);
    Orlamet::Messages::Subscribe(ChannelId::Map::PICKUP_OBJECT, this, &MapService::OnPickup);
    Orlamet::Messages::Subscribe(ChannelId::Map::ACTIVATE_GATE, this, &MapService::OnActivateGate);
    Orlamet::Messages::Subscribe(ChannelId::APPLICATION_EXIT, this, &MapService::SaveState);
}

void MapService::DeInitialize()
{
    m_DataManager.OnSaving.Remove(this, &MapService::NotePosition);
    Orlamet::Messages::Unsubscribe(ChannelId::Map::EXHAUST_INTERACTABLE, this, &MapService::OnExhausted);
    Orlamet::Messages::Unsubscribe(ChannelId::Map::PICKUP_OBJECT, this, &MapService::OnPickup);
    Orlamet::Messages::Unsubscribe(ChannelId::Map::ACTIVATE_GATE, this, &MapService::OnActivateGate);
    Orlamet::Messages::Unsubscribe(ChannelId::APPLICATION_EXIT, this, &MapService::SaveState);
    if (m_World)
        m_World->DeInitialize();
    m_World = nullptr;
}

IWorldMap* MapService::LoadedMap() const
{
    return m_World.Get();
}

int MapService::LastMapPlayed() const
{
    return m_DataManager.CurrentMapId();
}

MapInstance MapService::GetMap(int mapId) const
{
    const MapSettings* settings = m_MapSettings.TryGet(mapId);
    if (!settings)
        throw std::out_of_range(Engine::Format("There is no map {0}", mapId));
    const std::shared_ptr<MapData> data = m_DataManager.Find(mapId);
    return {mapId, settings->MapRank, settings, data, data != nullptr, mapId == LoadedMapId()};
}

std::vector<MapInstance> MapService::GetMaps(int newMapUnlock) const
{
    std::vector<MapInstance> maps;
    for (const MapSettings* settings : m_MapSettings.AllMaps())
        if (!settings->Hidden)
        {
            MapInstance& map = maps.emplace_back(GetMap(settings->Id));
            map.IsNew = !map.Data && map.MapId == newMapUnlock;
            map.IsPlayable |= map.IsNew;
        }
    return maps;
}

const MapSettings* MapService::GetMaxRankMapIdReached() const
{
    const MapSettings* highest = nullptr;
    for (const MapSettings* map : m_MapSettings.AllMaps())
        if (m_DataManager.LoadMap(map->Id) && (!highest || map->MapRank > highest->MapRank))
            highest = map;
    return highest;
}

Engine::Task<> MapService::LoadMap(MapLoadSetup setup)
{
    const Turn turn(*this);
    co_await turn.Come();
    if (setup.MapId == -1)
        setup.MapId = LastMapPlayed();
    MapInstance before = GetMap(setup.MapId);
    const bool isOfAnotherEvent = before.Data && setup.EventStart && !before.Data->MayBeOf(*setup.EventStart);
    if (isOfAnotherEvent)
        before.Data = nullptr;
    const bool isFirstLoad = !before.Data || before.IsRemade();
    const int previous = LoadedMapId();
    co_await Unload();
    if (isOfAnotherEvent)
        Forget(setup.MapId);
    try
    {
        co_await SetUp(setup);
    }
    catch (const std::exception&)
    {
        RemoveScene();
        if (!before.Data)
            m_DataManager.Delete(setup.MapId);
        throw;
    }

    m_State->Land = m_Current->Settings->Land;
    if (setup.EventStart)
        m_State->EventStart = *setup.EventStart;
    m_DataManager.SetCurrentMap(setup.MapId);
    m_DataManager.Save();
    if (previous != -1 && !m_Current->Settings->Hidden)
        Orlamet::Messages::Publish(ChannelId::Map::MAP_CROSSED, previous, setup.MapId, isFirstLoad);
    Orlamet::Messages::Publish(ChannelId::Map::MAP_LOADED, setup.MapId, isFirstLoad);
}

Engine::Task<> MapService::SetUp(const MapLoadSetup& setup)
{
    const MapSettings& settings = *GetMap(setup.MapId).Settings;
    m_Scene = co_await Engine::Scenes::Add(settings.SceneName);
    for (Engine::SceneObject* root : m_Scene->Roots())
        if (!m_World)
            m_World = root->Get<VardunWorldMap>();
    if (!m_World)
        throw MapLoadingException("Root object of map " + settings.SceneName + " could not be found");
    m_Current = GetMap(setup.MapId);
    m_Current->IsPlayable = m_Current->IsCurrent = true;

    MapInteractables& objects = m_World->Interactables();
    if (setup.InteractableSettingsOverride)
        objects.OverrideSettings(setup.InteractableSettingsOverride);
    else if (const MapInteractablesSettings* own = settings.InteractableSettings())
        objects.OverrideSettings({std::shared_ptr<void>(), own}); // the content store keeps them
    m_World->Initialize(*m_Context);
    if (m_Zoom)
        m_World->Zoom().SetCurrentZoom(*m_Zoom);

    TakeState(setup.RefreshFinishedInteractables);
    m_World->MakeFog(m_Files->Folder(), *m_State);
    objects.LoadProgress(*m_State);

    co_await Engine::NextFrame(); // what is gone blocks no more
    co_await PlaceFigure(setup);
    m_World->SetupCurrentMap(*m_Current);
}

/// The scene may have changed since the state was saved, so everything is counted anew.
void MapService::TakeState(const std::vector<int>& refreshed)
{
    const bool isRemade = m_Current->IsRemade();
    const bool isFirst = !m_Current->Data || isRemade;
    m_State = m_Current->Data ? m_DataManager.Find(LoadedMapId()) : m_DataManager.Add(LoadedMapId());
    if (isRemade && m_Current->Settings->ProgressRewards)
        for (int i = 0; i < std::ssize(m_Current->Settings->ProgressRewards->Rewards); i++)
            ClaimProgressReward(i); // what he has earned on the old land
    if (isFirst)
    {
        m_State->PlayerPosition.reset();
        const std::vector<std::uint8_t> stamp = Engine::Random::SecretBytes(sizeof m_State->FogStamp);
        m_State->FogStamp = *Engine::ByteReader(stamp).Read<std::uint32_t>();
    }
    m_Current->Data = m_State;

    std::unordered_set<int> active(m_State->ActiveInteractables.begin(), m_State->ActiveInteractables.end());
    active.insert(refreshed.begin(), refreshed.end());
    m_State->ActiveInteractables.clear();
    m_State->ProgresInteractablesCount = m_State->ProgressIgnore = 0;
    m_Counting.clear();
    for (const Engine::Ref<IMapInteractable>& object : m_World->Interactables().Interactables())
    {
        const bool counts = object->CountsAsMapProgress();
        if (counts && m_Counting.insert(object->Id()).second)
            m_State->ProgresInteractablesCount++;
        if (object->UseAsActiveId() && (isFirst || active.erase(object->Id()) > 0))
        {
            m_State->ActiveInteractables.push_back(object->Id());
            m_State->ProgressIgnore += counts ? 0 : 1;
        }
    }
}

Engine::Task<> MapService::PlaceFigure(const MapLoadSetup& setup)
{
    const glm::vec3 origin = m_World->Origin();
    const std::optional<glm::vec2> wished = setup.OverridePlayerPos ? setup.PlayerPosOverride : m_State->PlayerPosition;
    glm::vec3 position = wished ? glm::vec3(*wished, 0.0f) : origin;
    if (wished && !co_await m_World->Movement().IsNavigablePositionAsync(position, origin))
        position = origin;
    co_await m_World->GatherPictures(position);
    m_World->PlaceFigure(position);
    m_IsFigurePlaced = true;
}

Engine::Task<> MapService::UnloadCurrentMap()
{
    const Turn turn(*this);
    co_await turn.Come();
    co_await Unload();
}

Engine::Task<> MapService::Unload()
{
    if (!m_Scene)
        co_return;
    HideMap();
    co_await Engine::NextTurn(); // whoever asked may be a part of the scene
    SaveState();
    RemoveScene();
}

void MapService::RemoveScene()
{
    if (m_World)
        m_World->DeInitialize();
    m_World = nullptr;
    m_Current.reset();
    m_State.reset();
    m_IsFigurePlaced = false;
    if (m_Scene)
        Engine::Scenes::Remove(*std::exchange(m_Scene, nullptr));
}

Engine::Task<> MapService::ClearMap(int mapId)
{
    const Turn turn(*this);
    co_await turn.Come();
    if (mapId == LoadedMapId())
        co_await Unload();
    Forget(mapId);
}

void MapService::Forget(int mapId)
{
    m_DataManager.Delete(mapId);
    m_DataManager.Save();
    m_Files->Folder().Delete(FogOfWarMapService::FileOf(mapId));
}

void MapService::UseUp(int mapId, int interactableId)
{
    const std::shared_ptr<MapData> state = m_DataManager.Find(mapId);
    const MapSettings* settings = m_MapSettings.TryGet(mapId);
    if (!state || !settings)
        return;
    const MapInteractables* objects = mapId == LoadedMapId() ? &m_World->Interactables() : nullptr;
    const bool wasActive = std::erase(state->ActiveInteractables, interactableId) > 0;
    if (wasActive && objects && !m_Counting.contains(interactableId)) // a load counts anew
        state->ProgressIgnore--;
    m_DataManager.Save();

    Orlamet::Messages::Publish(ChannelId::Map::MAP_PROGRESS_CHANGED, mapId);
    if (!wasActive)
        return;
    auto type = MapInetractableType::Other;
    std::optional<InteractableBuildingType> building;
    if (objects)
    {
        type = objects->GetObjectType(interactableId);
        building = objects->GetBuildingType(interactableId);
    }
    else if (const MapInteractablesSettings* entries = settings->InteractableSettings())
    {
        type = entries->GetInteractableType(interactableId);
        building = entries->GetBuildingType(interactableId);
    }
    Orlamet::Messages::Publish(ChannelId::Map::MAP_OBJECT_EXHAUSTED, mapId, interactableId, type, building);
}

void MapService::ShowMap()
{
    if (!m_World || !m_IsFigurePlaced)
        return;
    m_World->Show();
    Orlamet::Messages::Publish(ChannelId::Map::CHANGE_VISIBILITY, true);
}

void MapService::HideMap()
{
    if (!m_World || !m_IsFigurePlaced)
        return;
    m_Zoom = m_World->Zoom().CurrentZoom();
    m_World->Hide();
    Orlamet::Messages::Publish(ChannelId::Map::CHANGE_VISIBILITY, false);
}

bool MapService::ClaimProgressReward(int index)
{
    const MapProgressRewards* rewards = m_State ? m_Current->Settings->ProgressRewards : nullptr;
    if (!rewards || index < 0 || index >= std::ssize(rewards->Rewards) || m_State->IsClaimed(index))
        return false;
    const ProgressReward& reward = rewards->Rewards[static_cast<std::size_t>(index)];
    if (m_Current->Progress() < reward.Portion)
        return false;

    auto& rewardService = Orlamet::Require<IVardunRewardService>(m_Context->ServiceLocator());
    m_State->ProgressRewardsClaimed.push_back(index);
    m_DataManager.Save();
    rewardService.OpenChest(*reward.RewardChest, m_Current->MapRank, "Map_Progress");
    return true;
}

void MapService::MovePlayerToOrigin()
{
    if (!m_World)
        return;
    m_World->PlaceFigure(m_World->Origin());
    m_World->Movement().MoveToDestination(m_World->Origin());
}

void MapService::SaveState()
{
    if (!m_World || !m_State)
        return;
    m_DataManager.Save();
    if (FogOfWarMapService* fog = m_World->FogOfWar())
        fog->Save();
}

/// Whenever the record is written, so that it agrees with the movement points.
void MapService::NotePosition()
{
    if (m_World && m_IsFigurePlaced)
        m_State->PlayerPosition = m_World->PlayerPosition();
}

void MapService::OnExhausted(int interactableId)
{
    if (m_World && m_State)
        UseUp(LoadedMapId(), interactableId);
}

void MapService::OnPickup(const ObjectPickupArgs& pickup)
{
    const glm::vec3 from = m_World ? m_World->ToInterface(pickup.WorldPosition) : pickup.WorldPosition;
    for (const IPickupItem* item : pickup.PickedItems)
        if (const auto* type = dynamic_cast<const CurrencyPickableItemType*>(&item->Type()))
        {
            type->Currency->Add(item->Count());
            Orlamet::Messages::Publish(ChannelId::CURRENCY_CHANGE_UI, {type->Currency, item->Count()}, from);
        }
}

void MapService::OnActivateGate(int interactableId)
{
    if (IMapInteractable* gate = m_World ? m_World->Interactables().Find(interactableId) : nullptr)
        gate->Interact();
}

}
