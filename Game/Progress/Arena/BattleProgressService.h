#pragma once

#include "Game/Progress/Arena/IBattleProgressService.h"

namespace Vardun
{

/// Everybody is a new player: skirmishes do not count, and there are no other battles yet.
class BattleProgressService final : public IBattleProgressService
{
public:
    BattleProgressState& Progress() override { return m_Progress; }

private:
    BattleProgressState m_Progress;
};

}
