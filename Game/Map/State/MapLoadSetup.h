#pragma once

#include <memory>
#include <optional>
#include <vector>

#include <glm/vec2.hpp>

#include "Engine/Time/DateTime.h"

namespace Vardun
{

class MapInteractablesSettings;

/// Which map to load, and how.
struct MapLoadSetup
{
    int MapId = -1;                                                               // -1 is the one played last
    std::shared_ptr<const MapInteractablesSettings> InteractableSettingsOverride; // none: the map's own
    bool OverridePlayerPos = false;
    glm::vec2 PlayerPosOverride{0.0f};
    std::vector<int> RefreshFinishedInteractables; // these can be used again
    std::optional<Engine::DateTime> EventStart;    // what was done on it in another event is forgotten
};

}
