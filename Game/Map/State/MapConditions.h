#pragma once

#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Map/State/IMapDataManager.h"
#include "Game/Map/State/IMapService.h"

namespace Vardun
{

/// The player has been to the first map of this rank.
class MapRankReached final : public ServiceCondition<IMapDataManager>
{
public:
    explicit MapRankReached(int mapRank) : m_MapRank(mapRank) {}

    bool IsTrue() override;

private:
    int m_MapRank;
};

class MapIsLoaded final : public ServiceCondition<IMapService>
{
public:
    explicit MapIsLoaded(int mapId) : m_MapId(mapId) {}

    bool IsTrue() override { return Service().LoadedMapId() == m_MapId; }

private:
    int m_MapId;
};

/// The figure has come to an object of the loaded map.
class FigureIsBeside final : public ServiceCondition<IMapService>
{
public:
    explicit FigureIsBeside(int objectId) : m_ObjectId(objectId) {}

    bool IsTrue() override;

private:
    int m_ObjectId;
};

/// An object is used up, or still there. Neither holds on a map that the player has never seen.
class MapObjectExhaustedCondition final : public ServiceCondition<IMapDataManager>
{
public:
    MapObjectExhaustedCondition(int mapId, int objectId, bool shouldBeExhausted)
        : m_MapId(mapId), m_ObjectId(objectId), m_ShouldBeExhausted(shouldBeExhausted)
    {
    }

    bool IsTrue() override;

private:
    int m_MapId;
    int m_ObjectId;
    bool m_ShouldBeExhausted;
};

}
