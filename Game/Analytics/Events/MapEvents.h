#pragma once

#include "Game/Analytics/Statistics/BattleSessionStatistics.h"
#include "Game/Map/State/MapInstance.h"
#include "Packages/Analytics/AnalyticsEventWithStorageBase.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class BattleResult;
class IMapService;

/// A visit to a map has ended, unless the map is a hidden one.
class MapPlayAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void HandleMapEnter(int mapId);
    void HandleMapLeft(int mapId);

    Orlamet::ITimeService* m_Time = nullptr;
    IMapService* m_MapService = nullptr;
    std::optional<MapInstance> m_CurrentMap;
    float m_MapOpenTime = 0.0f;
};

struct MapUnlockStatistics
{
    BattleSessionStatistics MapStatistics;
    std::string Map; // its scene

    BOOST_DESCRIBE_CLASS(MapUnlockStatistics, (), (MapStatistics, Map), (), ())
};

/// A new map is reached: how the battles went on the one that was the newest until now. The hidden maps of dungeons
/// and events are only side trips: they neither end its count nor add to it.
class MapUnlockAnalyticsEvent final : public Orlamet::AnalyticsEventWithStorageBase
{
public:
    using AnalyticsEventWithStorageBase::AnalyticsEventWithStorageBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnMapLoaded(int mapId, bool firstLoad);
    void OnBattleResult(const BattleResult& result);
    void SendLastMap();

    IMapService* m_MapService = nullptr;
    std::optional<MapUnlockStatistics> m_LastMap;
    bool m_HasLatestMapLoaded = false;
};

/// The barrier of a map was opened for gems.
class MapVipGateUnlockAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnObjectExhausted(int id);

    IMapService* m_MapService = nullptr;
};

}
