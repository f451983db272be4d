#pragma once

#include "Game/Map/State/IMapGateService.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class IMapService;

/// The keys that the player holds on one map.
struct MapGateData
{
    int MapId = -1;
    int ProgressKeys = 0;
    int TreasureKeys = 0;

    int& Keys(GateKeyType type) { return type == GateKeyType::Progress ? ProgressKeys : TreasureKeys; }

    BOOST_DESCRIBE_CLASS(MapGateData, (), (MapId, ProgressKeys, TreasureKeys), (), ())
};

/// The saved record.
struct MapGatesData
{
    std::vector<MapGateData> Data;

    BOOST_DESCRIBE_CLASS(MapGatesData, (), (Data), (), ())
};

class MapGateService final : public IMapGateService,
                             public Orlamet::PersistentObjectBase<MapGatesData>,
                             public Orlamet::IInitializable<Orlamet::IGameContext>,
                             public Orlamet::IStarteable
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override { Load(); }

    int GetKeyCount(GateKeyType type) const override;
    void AddKey(GateKeyType type, int amount) override;
    void ResetKeyCounts() override;

    std::string Key() const override { return "MapGate_Data"; }
    void OnLoadSuccessful(MapGatesData record) override;
    void OnLoadUnSuccessful() override { m_Maps.clear(); }
    std::optional<MapGatesData> OnSave() override;

private:
    void OnMapLoaded(int mapId, bool isFirstLoad);

    IMapService* m_MapService = nullptr;
    std::map<int, MapGateData> m_Maps;
};

}
