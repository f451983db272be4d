/*
 * Draws the loaded map small, puts a marker on it for each object that has a layer, and keeps the
 * player's tile under the figure's mark. MapLoaded builds all this for one map, and AfterFrame
 * then follows the pictures, the tile and the heading. m_MapObject is the switch: while it is
 * null, nothing is drawn anew. Unload has to run while the old map still exists, since it takes
 * the handler off it.
 */
#include "Game/Map/Screens/MiniMapView.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Tiles/CellBox.h"
#include "Game/Map/Objects/InteractableTrigger.h"
#include "Game/Map/Walking/IWorldMapMovement.h"
#include "Game/Map/World/IWorldMap.h"
#include "Game/Map/World/MiniMapData.h"

namespace Vardun
{

ENGINE_TYPE(InteractableLayer);
ENGINE_TYPE(MiniMapView);

void MiniMapView::MapLoaded(IWorldMap& map)
{
    // The screen may report the same map more than once; the markers and the handler are then
    // kept.
    if (m_MapObject == &map)
        return;
    Unload();
    Owner().SetActive(map.MiniMap().Active());
    // A map whose minimap is off leaves m_MapObject null, so AfterFrame does nothing.
    if (!Owner().IsActive())
        return;
    m_MapObject = &map;
    m_PlayerMovement = map.Player().Get<IWorldMapMovement>();
    m_MapSize = map.MiniMap().Size();
    // In interface units: at a scale of 4, a map of 100 by 80 tiles makes layers of 400 by 320.
    for (const Engine::Ref<Engine::UIPlace>& layer : MapTransforms)
        layer->Resize(Scale * m_MapSize);
    SetInteractables();
    AfterFrame();
}

void MiniMapView::Unload()
{
    if (m_MapObject)
        m_MapObject->Interactables().OnInteractableDestroyed.Remove(this, &MiniMapView::OnInteractableDestroyed);
    m_MapObject = nullptr;
    // Forgotten so that the next map sets its pivot even if the player stands on a tile of the
    // same number.
    m_PlayerTile.reset();
}

void MiniMapView::SetInteractables()
{
    for (Engine::SceneObject* marker : Interactales->Owner().Children())
        Engine::Destroy(marker);
    m_Interactables.clear();
    for (const Engine::Ref<IMapInteractable>& object : m_MapObject->Interactables().Interactables())
        if (object && !object->MonoObject().IsDoomed() && !object->MonoObject().Owner().IsDoomedInScene())
            AddMarker(*object);
    m_MapObject->Interactables().OnInteractableDestroyed.Add(this, &MiniMapView::OnInteractableDestroyed);
}

void MiniMapView::AddMarker(IMapInteractable& object)
{
    const MapInetractableType type = m_MapObject->Interactables().GetObjectType(object.Id());
    if (type == MapInetractableType::Other && dynamic_cast<InteractableTrigger*>(&object))
        return; // there is nothing to see
    const auto layer =
        std::ranges::find_if(InteractablesSetup, [type](const InteractableLayer& one) { return one.IsType(type); });
    if (layer == InteractablesSetup.end() || !layer->Prefab)
        return Orlamet::LogOf<MiniMapView>().Warn(
            Engine::Format("Not found minimap prefab fo {0} {1}", object.Name(), type));

    Engine::UIPlace& marker = Engine::MakeCopy(*layer->Prefab, &Interactales->Owner());
    const glm::vec2 tile = Engine::CentreOf(m_MapObject->GetTilePositionNormalized(object.WorldPosition()));
    marker.Owner().Name = Engine::Format("{0}_{1}", marker.Owner().Name, object.Id());
    marker.Owner().SetActive(true);
    // Counted from the middle of the map: for 100 by 80 tiles at a scale of 4, a tile centre of
    // (60.5, 40.5) gives (42, 2).
    marker.SetAnchoredPosition(Scale * (tile - m_MapSize * 0.5f));
    m_Interactables[object.Id()] = &marker.Owner();
}

void MiniMapView::OnInteractableDestroyed(IMapInteractable& object)
{
    // A castle keeps its marker.
    if (m_MapObject->Interactables().GetBuildingType(object.Id()) == InteractableBuildingType::Castle)
        return;
    // An object that never got a marker yields an empty node, and nothing happens.
    if (const auto marker = m_Interactables.extract(object.Id()))
        Engine::Destroy(marker.mapped().Get());
}

void MiniMapView::AfterFrame()
{
    if (!m_MapObject || !m_MapObject->Active())
        return;
    const auto show = [](Engine::TextureImage& image, const std::shared_ptr<Engine::Texture>& picture) {
        if (image.Picture() != picture)
            image.SetPicture(picture);
    };
    show(*Terrain, m_MapObject->MiniMap().TerainLayer());
    show(*FogOfWar, m_MapObject->MiniMap().FOW());
    UpdateMapPosition();
    // Zero degrees is up: a velocity of (1, 0) gives -90, to the right. A standing figure keeps
    // its last heading.
    if (const glm::vec2 velocity = m_PlayerMovement->Velocity(); velocity != glm::vec2(0.0f))
        PlayerObject->SetLocalTurn(glm::degrees(std::atan2(-velocity.x, velocity.y)));
}

void MiniMapView::UpdateMapPosition()
{
    const glm::ivec2 tile = m_MapObject->GetPlayerTilePositionNormalized();
    // The pivot is the tile's share of the map, so the layers slide instead of the mark: 60.5 of
    // 100 tiles gives 0.605.
    if (std::exchange(m_PlayerTile, tile) != tile)
        for (const Engine::Ref<Engine::UIPlace>& layer : MapTransforms)
            layer->SetPivot(Engine::CentreOf(tile) / m_MapSize);
}

void MiniMapView::Slide(bool isVisible)
{
    constexpr float seconds = 0.35f;
    constexpr float gap = 10.0f;
    if (std::exchange(m_Visible, isVisible) == isVisible)
        return;
    Engine::UIPlace& place = *Owner().Get<Engine::UIPlace>();
    // Noted once, before the first slide; read during a slide, it would make the resting place
    // drift. Hidden, a panel of height 300 shown at -20 goes to 290.
    if (!m_ShownY)
        m_ShownY = place.AnchoredPosition().y;
    m_Sliding.Kill();
    m_Sliding =
        Engine::MoveAnchoredTo(place, Engine::Axis::Y, *m_ShownY + (isVisible ? 0.0f : place.Size().y + gap), seconds)
            .SetEase(Engine::Ease::OutQuint);
}

}
