#pragma once

#include "Game/Analytics/IGameStatsTrackingService.h"

namespace Vardun
{

/// There are no battles to count yet.
class GameStatsTrackingService final : public IGameStatsTrackingService
{
public:
    const Vardun::GameStats& GameStats() const override { return m_GameStats; }

private:
    Vardun::GameStats m_GameStats;
};

}
