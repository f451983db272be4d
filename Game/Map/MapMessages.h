/*
 * Defines the kinds of map objects and buildings, and two messages that the map sends. Each
 * message is filled by its Create, which writes every field of the object from Instance() and
 * returns a reference to it. A receiver that needs the values later should copy them, as another
 * Create may refill that object.
 */
#pragma once

#include <span>
#include <string>
#include <vector>

#include <boost/describe/enum.hpp>
#include <glm/vec3.hpp>

#include "Game/Core/StaticArgs.h"

namespace Vardun
{

class IPickupItem;

/// Kinds of map objects; one may be several.
enum class MapInetractableType
{
    // The other values are single bits and can be added up: a battle with a chest is 1 + 4 = 5.
    // Other has no bit, so a mask can't find it.
    Other = 0,
    Battle = 1,
    Resource = 2,
    Chest = 4,
    Building = 8,
    Portal = 16
};
BOOST_DESCRIBE_ENUM(MapInetractableType, Other, Battle, Resource, Chest, Building, Portal)

enum class InteractableBuildingType
{
    Castle,
    Mine,
    Shrine,
    Utopia,
    BattleBuilding
};
BOOST_DESCRIBE_ENUM(InteractableBuildingType, Castle, Mine, Shrine, Utopia, BattleBuilding)

/// Something on the map has something to say.
struct MapInfoDialogArgs : StaticArgs<MapInfoDialogArgs>
{
    std::string Caption;
    std::string Description;

    static const MapInfoDialogArgs& Create(std::string caption, std::string description)
    {
        MapInfoDialogArgs& args = Instance();
        args.Caption = std::move(caption);
        args.Description = std::move(description);
        return args;
    }
};

/// The player has picked something up.
struct ObjectPickupArgs : StaticArgs<ObjectPickupArgs>
{
    glm::vec3 WorldPosition{0.0f};
    std::vector<const IPickupItem*> PickedItems;

    static const ObjectPickupArgs& Create(const glm::vec3& worldPosition, std::span<const IPickupItem* const> items)
    {
        ObjectPickupArgs& args = Instance();
        args.WorldPosition = worldPosition;
        // Replaces the former list. Only the pointers are copied, so the items have to live as
        // long as the message is read.
        args.PickedItems.assign(items.begin(), items.end());
        return args;
    }
};

}
