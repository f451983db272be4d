#pragma once

#include "Game/Map/World/IWorldMap.h"
#include "Game/Map/World/MapInteractables.h"

namespace Engine
{
class Files;
class TileCells;
class TileLayer;
}

namespace Vardun
{

class CameraControl;
class IWorldMapMovement;
class PinchAndZoom;
struct MapInstance;

/// The root of "Map/World". The map service sets it up; the map screen has it shown and hidden.
class VardunWorldMap final : public Engine::Component, public IWorldMap, public IInitializableContext
{
public:
    VardunWorldMap();
    ~VardunWorldMap() override;

    Engine::Event<> OnShow;
    Engine::Event<> OnHide;

    MapInteractables& Interactables() const override { return *m_Interactables; }
    Vardun::InteractablesDetector* InteractablesDetector() const override { return m_Detector.get(); }
    FogOfWarMapService* FogOfWar() const override { return m_FogOfWar.get(); }
    MiniMapData& MiniMap() const override;
    Engine::Camera& MapCamera() const override;
    bool Active() const override { return Owner().IsActiveInScene(); }

    Engine::SceneObject& Player() const override { return *m_Figure; }
    Engine::Place& PlayerTransform() const override { return m_Figure->GetPlace(); }
    glm::vec3 PlayerPosition() const override;

    glm::vec3 GetGridPosition(const glm::vec3& worldPosition) const override;
    glm::ivec2 GetTilePositionNormalized(const glm::vec3& worldPosition) const override;
    glm::ivec2 GetPlayerTilePositionNormalized() const override { return GetTilePositionNormalized(PlayerPosition()); }
    glm::vec3 ToInterface(const glm::vec3& worldPosition) const override;

    void Show() override;
    void Hide() override;
    /// Ends when all that is seen from there can be shown.
    Engine::Task<> GatherPictures(glm::vec2 position);
    void DropPictures() override;

    /// Where the figure stands in the file.
    const glm::vec3& Origin() const { return m_Origin; }
    IWorldMapMovement& Movement() const;
    PinchAndZoom& Zoom() const;

    // In the order of a load:
    void Initialize(IVardunGameContext& context) override;
    /// What the state says was used is seen, whatever the file says.
    void MakeFog(const Engine::Files& folder, const MapData& state);
    /// With the camera.
    void PlaceFigure(const glm::vec3& position);
    void SetupCurrentMap(const MapInstance& map);
    void DeInitialize() override;

private:
    void Created() override { m_Origin = PlayerPosition(); }
    void EachFrame() override;
    void UpdateFog();

    Engine::Ref<MapInteractables> m_Interactables;
    Engine::Ref<MiniMapData> m_MiniMap;
    Engine::Ref<Engine::TileCells> m_TileGrid;
    Engine::Ref<Engine::TileLayer> m_Fog;
    Engine::Ref<Engine::SceneObject> m_Figure;
    Engine::Ref<CameraControl> m_CameraControl;

    glm::vec3 m_Origin{0.0f};
    std::optional<glm::ivec2> m_SeenFrom;
    std::unique_ptr<FogOfWarMapService> m_FogOfWar;
    std::unique_ptr<Vardun::InteractablesDetector> m_Detector;
    std::vector<Engine::Ref<IInitializableContext>> m_Initialized;

    BOOST_DESCRIBE_CLASS(VardunWorldMap, (Engine::Component), (), (),
                         (m_Interactables, m_MiniMap, m_TileGrid, m_Fog, m_Figure, m_CameraControl))
};

}
