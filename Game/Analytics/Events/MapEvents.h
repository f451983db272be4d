#pragma once

#include "Game/Map/State/MapInstance.h"
#include "Packages/Analytics/AnalyticsEventWithStorageBase.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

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
