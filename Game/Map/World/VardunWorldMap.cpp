/*
 * Ties a map's camera, figure, interactables, fog and target detector together and leads them
 * through the map's life. Initialize prepares the parts and may build the detector, so
 * SetupCurrentMap has to follow it to have any effect. MakeFog builds the fog from saved state,
 * and Show and Hide switch the map and raise the events others listen to. In between, EachFrame
 * reveals the fog around the figure and lets the detector prune its targets. Fog and detector are
 * both optional, which is why their uses are guarded.
 */
#include "Game/Map/World/VardunWorldMap.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Land/LandView.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Place.h"
#include "Engine/Tiles/TileCells.h"
#include "Engine/Tiles/TileLayer.h"
#include "Game/Map/Objects/InteractionBehaviours.h"
#include "Game/Map/State/MapInstance.h"
#include "Game/Map/Walking/IWorldMapMovement.h"
#include "Game/Map/World/CameraControl.h"
#include "Game/Map/World/FogOfWarMapService.h"
#include "Game/Map/World/InteractablesDetector.h"
#include "Game/Map/World/MiniMapData.h"
#include "Game/Map/World/PinchAndZoom.h"
#include "Packages/Services/INeed.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

ENGINE_TYPE(VardunWorldMap);

VardunWorldMap::VardunWorldMap() = default;
VardunWorldMap::~VardunWorldMap() = default;

MiniMapData& VardunWorldMap::MiniMap() const
{
    return *m_MiniMap;
}

Engine::Camera& VardunWorldMap::MapCamera() const
{
    return m_CameraControl->MapCamera();
}

IWorldMapMovement& VardunWorldMap::Movement() const
{
    return *Engine::Ref(m_Figure->Get<IWorldMapMovement>());
}

PinchAndZoom& VardunWorldMap::Zoom() const
{
    return *Engine::Ref(m_CameraControl->Owner().Get<PinchAndZoom>());
}

glm::vec3 VardunWorldMap::PlayerPosition() const
{
    return PlayerTransform().Position();
}

glm::vec3 VardunWorldMap::GetGridPosition(const glm::vec3& worldPosition) const
{
    return {Engine::CentreOf(Engine::CellAt(worldPosition)), 0.0f};
}

glm::ivec2 VardunWorldMap::GetTilePositionNormalized(const glm::vec3& worldPosition) const
{
    // Counts cells from the grid's lower corner: with that corner at (-10, -4), the cell (-7, 0)
    // becomes (3, 4).
    return Engine::CellAt(worldPosition) - m_TileGrid->Bounds().Low;
}

glm::vec3 VardunWorldMap::ToInterface(const glm::vec3& worldPosition) const
{
    // The way leads through the screen, from the map's camera to the main one. Without a main
    // camera the screen position itself is returned.
    const glm::vec3 screen = MapCamera().WorldToScreen(worldPosition);
    const Engine::Camera* camera = Engine::Camera::Main();
    return {glm::vec2(camera ? camera->ScreenToWorld(screen) : screen), 0.0f};
}

void VardunWorldMap::Initialize(IVardunGameContext& context)
{
    // The camera control is handed out before the parts are initialised, so they can already rely
    // on it there.
    for (auto* needy : m_Figure->GetAll<Orlamet::INeed<CameraControl>>())
        needy->ProvideMe(*m_CameraControl);
    for (const Engine::SceneObject* object : {&m_CameraControl->Owner(), m_Figure.Get()})
        for (IInitializableContext* part : object->GetAll<IInitializableContext>())
        {
            part->Initialize(context);
            // Noted only after its Initialize has returned, so DeInitialize addresses just the
            // parts that got that far.
            m_Initialized.emplace_back(part);
        }
    m_Interactables->Initialize(context);

    auto& time = Orlamet::Require<Orlamet::ITimeService>(context.ServiceLocator());
    // A figure without this component gets no detector, and SetupCurrentMap and EachFrame then
    // pass over it.
    if (const auto* seeking = m_Figure->GetBelow<InteractablesSeeking>())
        m_Detector = std::make_unique<Vardun::InteractablesDetector>(
            seeking->Radius, Engine::Layers::Mask(seeking->DetectionMask), seeking->RepathDelay, time);
}

void VardunWorldMap::MakeFog(const Engine::Files& folder, const MapData& state)
{
    if (!m_Fog)
        return;
    m_FogOfWar = std::make_unique<FogOfWarMapService>(*m_Fog, folder, state.MapId, state.FogStamp);
    m_FogOfWar->RevealSightFrom(m_Origin);
    for (const Engine::Ref<IMapInteractable>& object : m_Interactables->Interactables())
    {
        for (auto* target : object->MonoObject().Owner().GetAll<ITilemapRevealTarget>())
            target->Reveal(*m_FogOfWar, *m_Fog);
        // Objects that count by their active id and are no longer active have their surroundings
        // revealed again, in addition to the sight from the origin.
        if (object->UseAsActiveId() && !state.IsActive(object->Id()))
            m_FogOfWar->RevealSightFrom(object->WorldPosition());
    }
}

void VardunWorldMap::PlaceFigure(const glm::vec3& position)
{
    Movement().Stop(true);
    PlayerTransform().SetPosition(position);
    m_CameraControl->SnapToPlayer();
    // Comes last because it reads the figure's new position.
    UpdateFog();
}

void VardunWorldMap::SetupCurrentMap(const MapInstance& map)
{
    if (m_Detector)
        m_Detector->SetupCurrentMap(Movement(), map, *this);
}

void VardunWorldMap::DeInitialize()
{
    // The interactables were initialised last and are closed down first. Parts that have been
    // destroyed meanwhile are skipped by the check below.
    m_Interactables->DeInitialize();
    for (const Engine::Ref<IInitializableContext>& part : std::exchange(m_Initialized, {}))
        if (part)
            part->DeInitialize();
    m_Detector.reset();
}

void VardunWorldMap::Show()
{
    Owner().SetActive(true);
    MapCamera().SetOn(true); // nothing was drawn while the map was loading
    UpdateFog();
    // Raised last, so listeners find the map active and its fog up to date.
    OnShow();
}

void VardunWorldMap::Hide()
{
    // This can be called while the owner is going away; then neither is the fog saved nor OnHide
    // raised.
    if (!HasOwner() || Owner().IsDoomed())
        return;
    Owner().SetActive(false);
    if (m_FogOfWar)
        m_FogOfWar->Save();
    OnHide();
}

Engine::Task<> VardunWorldMap::GatherPictures(glm::vec2 position)
{
    const Engine::Area seen = MapCamera().Seen();
    // The present extent of the view is laid around the given position: a view of 16 by 9 at (20,
    // 10) asks for the land from (12, 5.5) to (28, 14.5).
    const glm::vec2 half = (seen.High - seen.Low) * 0.5f;
    if (auto* land = dynamic_cast<Engine::LandView*>(MapCamera().SeenScenery()))
        co_await land->GatherPictures({position - half, position + half});
}

void VardunWorldMap::DropPictures()
{
    if (auto* land = dynamic_cast<Engine::LandView*>(MapCamera().SeenScenery()))
        land->DropPictures();
}

void VardunWorldMap::EachFrame()
{
    UpdateFog();
    if (m_Detector)
        m_Detector->OnUpdate();
}

void VardunWorldMap::UpdateFog()
{
    const glm::ivec2 cell = Engine::CellAt(PlayerPosition());
    // The exchange stores the new cell and gives back the old one, so sight is revealed once per
    // change of cell and not in each frame. The fog is tested first, so without it the stored cell
    // stays as it is.
    if (m_FogOfWar && std::exchange(m_SeenFrom, cell) != cell)
        m_FogOfWar->RevealSightFrom(PlayerPosition());
}

}
