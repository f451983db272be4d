#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Game/Map/MapMessages.h"
#include "MapGenerator/Flow/RegionPlan.h"

namespace Generator
{

/// Which of the templates of one kind of object is wanted.
enum class PrefabForm
{
    Plain,
    Sideways, // it closes a way that runs left and right
    Paid,     // it lies behind a price, and is no part of progress
    Event
};
BOOST_DESCRIBE_ENUM(PrefabForm, Plain, Sideways, Paid, Event)

template <class T>
struct InteractablePrefab
{
    T Key{};
    PrefabForm Id = PrefabForm::Plain;
    Engine::Ref<Engine::SceneObject> Prefab; // a template of the folder "Map"
    /// What its line in a scene says beside its id: "Component.field". It gets where the object leads.
    std::string Field;

    BOOST_DESCRIBE_CLASS(InteractablePrefab, (), (Key, Id, Prefab, Field), (), ())
};

using ObjectPrefab = InteractablePrefab<SpotKind>;
using BuildingTypePrefab = InteractablePrefab<Vardun::InteractableBuildingType>;

/// The templates of all that stands on generated maps.
class MapInteractablesPrefabSettings : public Engine::Asset
{
public:
    std::vector<ObjectPrefab> Objects;
    std::vector<BuildingTypePrefab> Buildings;

    /// Of this form, else the plain one; a SetupError when there is neither.
    ObjectPrefab PrefabOf(SpotKind kind, PrefabForm form) const;

    BOOST_DESCRIBE_CLASS(MapInteractablesPrefabSettings, (Engine::Asset), (Objects, Buildings), (), ())
};

/// None for what is no building.
std::optional<Vardun::InteractableBuildingType> BuildingTypeOf(SpotKind kind);

}
