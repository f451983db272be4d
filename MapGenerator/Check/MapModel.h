#pragma once

#include <string>
#include <vector>

#include "Engine/Tiles/CellBox.h"
#include "Game/Map/State/IMapGateService.h"

namespace Engine
{
class SceneObject;
}

namespace Vardun
{
class MapInteractablesSettings;
}

namespace Generator
{

/// An object of a map, as far as getting through the map goes.
struct Thing
{
    enum class Part
    {
        Plain,
        Key,
        Gate,
        Toll, // the barrier for gems, or the gate of a promotion
        Goal  // the portal, the exit or the boss
    };

    int Id = 0;
    std::string Name;
    Part Is = Part::Plain;
    bool Counts = false; // as progress
    int Guard = -1;
    Vardun::GateKeyType KeyType{};
    int Price = 0;                    // of a gate, in keys
    std::vector<glm::ivec2> UsedFrom; // the cells from which it is within reach
    std::vector<glm::ivec2> Blocks;   // until it has been used
};

/// What a map's scene comes to when it is played: read from its real objects, colliders and walk map.
struct MapModel
{
    /// Of a map that has its settings. Its objects are used up by this.
    MapModel(Engine::SceneObject& scene, const Vardun::MapInteractablesSettings& settings, int barrierId);

    Engine::CellBox Bounds;
    std::vector<std::uint8_t> Obstacles; // those that stay, by cell
    glm::ivec2 Origin{0};
    std::vector<Thing> Things;
};

}
