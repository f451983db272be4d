#pragma once

namespace Vardun
{

/// Where a battle comes from. It travels with the battle's set-up and its result.
class BattleSourceData
{
public:
    virtual ~BattleSourceData() = default;
};

class ArenaSourceData : public BattleSourceData
{
public:
    explicit ArenaSourceData(int arenaRank) : ArenaRank(arenaRank) {}

    const int ArenaRank;
};

class MapSourceData : public BattleSourceData
{
public:
    MapSourceData(int interactableId, int mapId) : InteractableId(interactableId), MapId(mapId) {}

    int InteractableId;
    int MapId;
};

class EventSourceData : public BattleSourceData
{
public:
    explicit EventSourceData(int eventId) : EventId(eventId) {}

    int EventId;
};

// A battle without a source is none of the three.

inline bool IsArena(const BattleSourceData* source)
{
    return dynamic_cast<const ArenaSourceData*>(source) != nullptr;
}

inline bool IsMap(const BattleSourceData* source)
{
    return dynamic_cast<const MapSourceData*>(source) != nullptr;
}

inline bool IsEvent(const BattleSourceData* source)
{
    return dynamic_cast<const EventSourceData*>(source) != nullptr;
}

}
