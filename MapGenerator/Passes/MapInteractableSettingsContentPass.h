#pragma once

#include "Engine/Objects/Scenes.h"
#include "Game/Map/Objects/InteractableClickObject.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/World/InteractablesHelper.h"
#include "MapGenerator/Export/SceneText.h"
#include "MapGenerator/Filling/ContentGeneratorPass.h"

namespace Generator
{

class MapInteractablesPrefabSettings;
struct StockedSpot;

/// The values of a run's objects, as its data keeps them.
using GeneratedSettings = std::shared_ptr<Vardun::MapInteractablesSettings>;

/// Makes the object of every spot and its entries in the map's interactable settings.
class MapInteractableSettingsContentPass : public ContentGeneratorPass
{
public:
    const MapInteractablesPrefabSettings* Prefabs = nullptr;

    void GenerateContent(MapModulesData& data, const MapContentSetup& setup, Engine::SceneObject& parent, int layer,
                         TileList& usedTiles) const override;

    /// Hands an object its settings, then gives it their id and its place.
    template <class T>
    static Vardun::MapInteractableObject& SetupObject(MapModulesData& data, const T& settings, const MapTile& gridTile,
                                                      int layer, Vardun::MapInteractableObject& resourceObject)
    {
        Vardun::InteractablesHelper::LoadSettingsForObject(resourceObject, settings);
        return SetupMonoObject(data, settings.Id, gridTile, layer, resourceObject);
    }
    static Vardun::MapInteractableObject& SetupMonoObject(MapModulesData& data, int id, const MapTile& tile, int layer,
                                                          Vardun::MapInteractableObject& object);

protected:
    virtual GeneratedSettings NewSettings() const;

private:
    Engine::SceneObject& MakeObject(MapModulesData& data, const StockedSpot& spot, Engine::SceneObject& parent) const;
    /// Pictures keep their order among each other, above that of the layer.
    static void Place(const MapModulesData& data, const MapTile& tile, int layer, Engine::SceneObject& object);

    BOOST_DESCRIBE_CLASS(MapInteractableSettingsContentPass, (ContentGeneratorPass), (Prefabs), (), ())
};

/// The same for a dungeon, whose battles are as strong as the army that unlocks it.
class DungeonInteractablesGenerator : public MapInteractableSettingsContentPass
{
public:
    void GenerateContent(MapModulesData& data, const MapContentSetup& setup, Engine::SceneObject& parent, int layer,
                         TileList& usedTiles) const override;

private:
    GeneratedSettings NewSettings() const override;

    template <class T>
    static std::vector<T*> GetDungeonOwnedComponents(const MapFlow& dungeon)
    {
        std::vector<T*> owned = Engine::Scenes::AllOf<T>();
        std::erase_if(owned, [&](const T* component) {
            const auto* record = component->Owner().template Get<PlacedObject>();
            return !record || record->Flow != &dungeon;
        });
        return owned;
    }

    BOOST_DESCRIBE_CLASS(DungeonInteractablesGenerator, (MapInteractableSettingsContentPass), (), (), ())
};

}
