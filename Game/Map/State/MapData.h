#pragma once

#include <optional>
#include <vector>

#include <boost/describe/class.hpp>
#include <glm/vec2.hpp>

#include "Game/Map/Story/StoryMoment.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

/// What is saved of a map that the player has been to.
class MapData
{
public:
    int MapId = -1;
    int ProgresInteractablesCount = 0;    // objects that count as progress, used or not
    int ProgressIgnore = 0;               // active ones that do not count
    std::vector<int> ActiveInteractables; // those that are not used up
    std::vector<int> ProgressRewardsClaimed;
    std::optional<glm::vec2> PlayerPosition;
    std::uint32_t FogStamp = 0; // tells the fog file of this state from any other
    int Land = 1;               // that of the `MapSettings` when the map was begun
    std::vector<StoryMoment> StoryTold;
    Orlamet::SerializableDateTime EventStart; // of the event for which the map was begun, if it is an event's

    /// From 0 to 1.
    float Progress() const
    {
        if (ProgresInteractablesCount < 1)
            return 0.0f;
        const auto left = static_cast<float>(std::ssize(ActiveInteractables) - ProgressIgnore);
        const auto count = static_cast<float>(ProgresInteractablesCount);
        return std::clamp((count - left) / count, 0.0f, 1.0f);
    }
    bool IsActive(int interactableId) const { return std::ranges::count(ActiveInteractables, interactableId) > 0; }
    bool IsClaimed(int rewardIndex) const { return std::ranges::count(ProgressRewardsClaimed, rewardIndex) > 0; }
    bool WasTold(StoryMoment moment) const { return std::ranges::count(StoryTold, moment) > 0; }
    /// Older records do not say whose they are.
    bool MayBeOf(Engine::DateTime eventStart) const
    {
        return EventStart == eventStart || EventStart == Engine::DateTime();
    }

private:
    BOOST_DESCRIBE_CLASS(MapData, (),
                         (MapId, ProgresInteractablesCount, ProgressIgnore, ActiveInteractables, ProgressRewardsClaimed,
                          PlayerPosition, FogStamp, Land, StoryTold, EventStart),
                         (), ())
};

/// The saved record.
struct MapsData
{
    int CurrentMapId = -1;
    std::vector<MapData> Maps;

    BOOST_DESCRIBE_CLASS(MapsData, (), (CurrentMapId, Maps), (), ())
};

}
