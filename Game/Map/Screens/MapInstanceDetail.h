/*
 * Declares a list of maps: a row with its own copy of a map, and the panel that fills such rows. A
 * tap goes from the row's Click to the row's OnMapClick, whose listeners the panel copied in when
 * it set the row up. The id of a row is that of the map it holds.
 */
#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Game/Map/State/MapInstance.h"
#include "Packages/Panels/GenericRecyclablePrefabPanel.h"
#include "Packages/Services/IIdentificable.h"

namespace Vardun
{

/// A map as a row of a list: "Map/Screens/MapRow".
class MapInstanceDetail final : public Engine::Component, public Orlamet::IIdentificable
{
public:
    Engine::Event<const MapInstance&> OnMapClick;
    Engine::BoundEvent<> OnNewMap;

    int Id() const override { return m_Map.MapId; }
    // Does nothing, since the id comes with the map and changes through SetMapInstance alone.
    void SetId(int) override {}

    void SetMapInstance(const MapInstance& map);
    void ResetUnlock();
    void SetLocked(bool locked);
    void SetSelected(bool selected) { SelectedObject->SetActive(selected); }
    void SetNew(bool isNew);
    void SetCompleted(bool completed);
    /// In percent.
    float GetProgress() const { return m_Map.Progress() * 100.0f; }
    void RefreshProgress();
    // Listeners get the map as it was at the last SetMapInstance.
    void Click() { OnMapClick(m_Map); }

private:
    Engine::Ref<Engine::Image> Graphic;
    Engine::Ref<Engine::Label> NameLabel;
    Engine::Ref<Engine::Label> PercentageLabel;
    Engine::Ref<Engine::SceneObject> LockedObject; // optional
    Engine::Ref<Engine::SceneObject> SelectedObject;
    std::vector<Engine::Ref<Engine::SceneObject>> CompletedOverlay;
    // Switched off at each SetMapInstance. Empty entries are allowed.
    std::vector<Engine::Ref<Engine::SceneObject>> HideOnSet;

    MapInstance m_Map;

    BOOST_DESCRIBE_CLASS(MapInstanceDetail, (Engine::Component), (OnNewMap, Click), (),
                         (Graphic, NameLabel, PercentageLabel, LockedObject, SelectedObject, CompletedOverlay,
                          HideOnSet))
};

class MapInstancePanel final : public Orlamet::GenericRecyclablePrefabPanel<MapInstance, MapInstanceDetail>
{
public:
    /// A row tells those who listen when it is made.
    Engine::Event<const MapInstance&> OnMapClick;

    /// None when the map has no row.
    MapInstanceDetail* GetInstance(int mapId) const { return InstanceOf(mapId); }

private:
    using Panel = GenericRecyclablePrefabPanel;

    void SetupPrefab(const MapInstance& map, MapInstanceDetail& row) override;
    // Only the map is new here; the listeners from SetupPrefab stay as they are.
    void UpdatePrefab(const MapInstance& map, MapInstanceDetail& row) override { row.SetMapInstance(map); }

    BOOST_DESCRIBE_CLASS(MapInstancePanel, (Panel), (), (), ())
};

}
