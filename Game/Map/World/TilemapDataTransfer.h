#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{
class TileLayer;
}

namespace Vardun
{

class DisableInteractionAfterBehaviour;
class VardunWorldMap;

namespace TileMap
{

/// The file that tells which reveals have grown to their end. All maps share it.
struct MapAlterations
{
    std::string SceneName;
    std::vector<std::string> InterestsList; // names of objects

    BOOST_DESCRIBE_CLASS(MapAlterations, (), (SceneName, InterestsList), (), ())
};

}

/// How land changes around a point, ring by ring.
struct RingGrowth
{
    float Radius = 6.0f;
    float LayerDelay = 0.3f;   // from one pair of layers to the next
    float GrowthDelay = 0.15f; // from one ring to the next

    BOOST_DESCRIBE_CLASS(RingGrowth, (), (Radius, LayerDelay, GrowthDelay), (), ())
};

/// A further point that grows at the same time.
struct SubGrowth : RingGrowth
{
    Engine::Ref<Engine::Place> PointOfInterest;

    BOOST_DESCRIBE_CLASS(SubGrowth, (RingGrowth), (PointOfInterest), (), ())
};

/// An object around which the land changes once it is used up.
struct ProgressiveTilemapInterest : RingGrowth
{
    Engine::Ref<DisableInteractionAfterBehaviour> PointOfInterest;
    std::vector<SubGrowth> SubPoints;

    BOOST_DESCRIBE_CLASS(ProgressiveTilemapInterest, (RingGrowth), (PointOfInterest, SubPoints), (), ())
};

/// Changes the land of a map by copying hidden layers onto those that are seen. What has grown to its end is there at
/// once whenever the map is shown; what was cut short grows again.
class TilemapDataTransfer final : public Engine::Component
{
public:
    /// Forgets all reveals of all maps.
    static void DeleteMapAlterations();
    /// What its reveals are recorded as. No two of all maps may be called the same.
    std::vector<std::string> InterestNames() const;

private:
    using LayerList = std::vector<Engine::Ref<Engine::TileLayer>>;

    /// One growth about one centre.
    struct Growth
    {
        RingGrowth Rings;
        glm::ivec2 Centre{0};
        bool IsInstant = false;
        std::optional<std::string> RecordedAs; // none for a sub-point, which nothing stops
    };

    void Created() override;
    void Destroyed() override { m_IsGone = true; }
    bool ArePairsWhole() const;
    void OnShow();
    void OnHide();

    static std::string GetFilePath();
    void LoadData();
    void SaveData() const;
    bool IsRecorded(const std::string& name) const;
    void AddInterest(const std::string& name);

    void ActionTriggerProgressive();
    Engine::Task<> TriggerRadiusProgressive(const ProgressiveTilemapInterest& interest, bool instant);
    Engine::Task<> TriggerRefreshRadiusProgressive(Growth growth, bool copyAll);
    Engine::Task<> TransferTileDataInRadiusProgressive(Growth growth, std::size_t pair, bool copyAll);
    void TransferRing(const glm::ivec2& centre, int ring, std::size_t pair, bool copyAll);

    LayerList m_SourceTilemaps; // only where the target has a tile
    LayerList m_TargetTilemaps;
    LayerList m_CopyAllSourceTilemaps; // everywhere, empty cells too
    LayerList m_CopyAllTargetTilemaps;
    bool m_UseProgressive = false;
    std::vector<ProgressiveTilemapInterest> m_PointOfInterests;
    Engine::Ref<VardunWorldMap> m_WorldMap;
    std::vector<int> m_DeleteTargetIndex; // pairs whose target is cleared before it is written

    TileMap::MapAlterations m_MapData;
    double m_ReplayLockedUntil = 0.0;
    bool m_Hidden = false;
    bool m_IsGone = false;

    BOOST_DESCRIBE_CLASS(TilemapDataTransfer, (Engine::Component), (), (),
                         (m_SourceTilemaps, m_TargetTilemaps, m_CopyAllSourceTilemaps, m_CopyAllTargetTilemaps,
                          m_UseProgressive, m_PointOfInterests, m_WorldMap, m_DeleteTargetIndex))
};

}
