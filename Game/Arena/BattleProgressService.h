#pragma once

#include "Game/Arena/IBattleProgressService.h"

namespace Vardun
{

/// Everybody is a new player: there are no battles to win yet.
class BattleProgressService final : public IBattleProgressService
{
public:
    BattleProgressState& Progress() override { return m_Progress; }

private:
    BattleProgressState m_Progress;
};

}
