#pragma once

#include <optional>

#include "Game/Map/MapMessages.h"
#include "Game/Map/Objects/IInteractable.h"

namespace Vardun
{

class MapInteractablesSettings;

/// The objects of a map.
class IMapInteractables
{
public:
    virtual ~IMapInteractables() = default;

    /// It has left the list.
    Engine::Event<IMapInteractable&> OnInteractableDestroyed;

    /// In the order of the scene, inactive ones too.
    virtual const std::vector<Engine::Ref<IMapInteractable>>& Interactables() const = 0;
    /// None when there is no such object, or not any more.
    virtual IMapInteractable* Find(int id) const = 0;
    /// None when the objects hold their values themselves.
    virtual const MapInteractablesSettings* InteractableSettings() const = 0;

    // These know objects that are gone, too.
    virtual MapInetractableType GetObjectType(int id) const = 0;
    virtual std::optional<InteractableBuildingType> GetBuildingType(int id) const = 0;
};

}
