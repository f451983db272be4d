#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "Game/Map/World/IMapInteractables.h"

namespace Engine
{
class Camera;
class Place;
class SceneObject;
}

namespace Vardun
{

class FogOfWarMapService;
class InteractablesDetector;
class MiniMapData;

/// The root of a map's scene.
class IWorldMap
{
public:
    virtual ~IWorldMap() = default;

    virtual IMapInteractables& Interactables() const = 0;
    /// None when the figure seeks nothing.
    virtual Vardun::InteractablesDetector* InteractablesDetector() const = 0;
    /// None on a map without fog.
    virtual FogOfWarMapService* FogOfWar() const = 0;
    virtual MiniMapData& MiniMap() const = 0;
    virtual Engine::Camera& MapCamera() const = 0;
    /// False while it is hidden.
    virtual bool Active() const = 0;

    /// The figure.
    virtual Engine::SceneObject& Player() const = 0;
    virtual Engine::Place& PlayerTransform() const = 0;
    virtual glm::vec3 PlayerPosition() const = 0;

    /// The centre of the cell.
    virtual glm::vec3 GetGridPosition(const glm::vec3& worldPosition) const = 0;
    /// The cell, counted from the map's lower left.
    virtual glm::ivec2 GetTilePositionNormalized(const glm::vec3& worldPosition) const = 0;
    virtual glm::ivec2 GetPlayerTilePositionNormalized() const = 0;
    /// The point of the screens that lies over this point of the map.
    virtual glm::vec3 ToInterface(const glm::vec3& worldPosition) const = 0;

    virtual void Show() = 0;
    virtual void Hide() = 0;
    /// For a map that stays loaded while the player is elsewhere.
    virtual void DropPictures() = 0;
};

}
