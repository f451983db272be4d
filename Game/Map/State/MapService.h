#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/State/IMapService.h"

namespace Engine
{
class Scene;
}

namespace Vardun
{

class IPersistentDataPathProvider;
class MapDataManager;
class VardunWorldMap;
struct ObjectPickupArgs;

class MapService final : public IMapService, public IInitializableContext
{
public:
    MapService(const MapSettingsCollection& mapSettings, MapDataManager& data)
        : m_MapSettings(mapSettings), m_DataManager(data)
    {
    }

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    int LoadedMapId() const override { return m_Current ? m_Current->MapId : -1; }
    const MapInstance* CurrentMap() const override { return m_Current ? &*m_Current : nullptr; }
    IWorldMap* LoadedMap() const override;
    int LastMapPlayed() const override;

    MapInstance GetMap(int mapId) const override;
    std::vector<MapInstance> GetMaps(int newMapUnlock) const override;
    const MapSettings* GetMaxRankMapIdReached() const override;

    Engine::Task<> LoadMap(MapLoadSetup setup) override;
    Engine::Task<> UnloadCurrentMap() override;
    Engine::Task<> ClearMap(int mapId) override;

    void UseUp(int mapId, int interactableId) override;
    void ShowMap() override;
    void HideMap() override;
    bool ClaimProgressReward(int index) override;
    void MovePlayerToOrigin() override;
    void SaveState() override;

private:
    class Turn;

    Engine::Task<> SetUp(const MapLoadSetup& setup);
    void TakeState(const std::vector<int>& refreshed);
    Engine::Task<> PlaceFigure(const MapLoadSetup& setup);
    Engine::Task<> Unload();
    void RemoveScene();
    void Forget(int mapId);

    void NotePosition();
    void OnExhausted(int interactableId);
    void OnPickup(const ObjectPickupArgs& pickup);
    void OnActivateGate(int interactableId);

    const MapSettingsCollection& m_MapSettings;
    MapDataManager& m_DataManager;
    IVardunGameContext* m_Context = nullptr;
    IPersistentDataPathProvider* m_Files = nullptr;

    Engine::Scene* m_Scene = nullptr;
    Engine::Ref<VardunWorldMap> m_World;
    std::optional<MapInstance> m_Current;
    std::shared_ptr<MapData> m_State;
    std::unordered_set<int> m_Counting; // the ids that count as progress
    bool m_IsFigurePlaced = false;
    std::optional<float> m_Zoom; // of the last map that was seen

    int m_NextTurn = 0;
    std::shared_ptr<int> m_PresentTurn = std::make_shared<int>(0);
};

}
