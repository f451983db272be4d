#pragma once

#include <memory>

#include "Engine/Events/Event.h"
#include "Game/Map/State/IMapDataManager.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class MapSettingsCollection;

/// Keeps the record of the maps. Only the map service and the storyteller change it.
class MapDataManager final : public IMapDataManager,
                             public Orlamet::PersistentObjectBase<MapsData>,
                             public Orlamet::IInitializable<Orlamet::IGameContext>,
                             public Orlamet::IPrioritizedStarteable
{
public:
    explicit MapDataManager(const MapSettingsCollection& mapSettings) : m_MapSettings(mapSettings) {}

    /// The record is about to be written.
    Engine::Event<> OnSaving;

    void Initialize(Orlamet::IGameContext& context) override { RegisterToManagerOf(context); }
    void DeInitialize() override {}
    /// Before the services whose conditions ask for maps.
    int Priority() const override { return 1; }
    void OnStart() override { Load(); }

    const MapData* LoadMap(int mapId) const override { return Find(mapId).get(); }
    std::shared_ptr<MapData> Find(int mapId) const;
    std::shared_ptr<MapData> Add(int mapId);
    void Delete(int mapId);

    /// The first map, until another that is not hidden was played.
    int CurrentMapId() const;
    void SetCurrentMap(int mapId);

    std::string Key() const override { return "Map_Data_v2"; }
    void OnLoadSuccessful(MapsData record) override;
    void OnLoadUnSuccessful() override { OnLoadSuccessful({}); }
    std::optional<MapsData> OnSave() override;

private:
    bool IsListed(int mapId) const;

    const MapSettingsCollection& m_MapSettings;
    int m_CurrentMapId = -1;
    std::vector<std::shared_ptr<MapData>> m_Maps;
};

}
