#pragma once

#include "Game/Core/IGameStatsTrackingService.h"

namespace Vardun
{

/// Nothing is counted yet.
class GameStatsTrackingService final : public IGameStatsTrackingService
{
public:
    const Vardun::GameStats& GameStats() const override { return m_GameStats; }

private:
    Vardun::GameStats m_GameStats;
};

}
