#pragma once

#include "Game/Core/IGameStatsTrackingService.h"

namespace Vardun
{

/// There is nothing to count yet but skirmishes, and they do not count.
class GameStatsTrackingService final : public IGameStatsTrackingService
{
public:
    const Vardun::GameStats& GameStats() const override { return m_GameStats; }

private:
    Vardun::GameStats m_GameStats;
};

}
