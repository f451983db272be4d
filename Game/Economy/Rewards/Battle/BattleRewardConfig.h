#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Core/Currencies/CurrencyChange.h"

namespace Vardun
{

class ArenaRankConfiguration;
class IBattleProgressService;
struct PlayerResult;

/// What every battle brings, apart from what stands on the map.
class BattleRewardConfig : public Engine::Asset
{
public:
    float ExperienceFactor = 1.0f; // for a whole army that is beaten, of its power
    const ArenaRankConfiguration* ArenaProgressConfig = nullptr;

    /// Hero experience for the opponent's losses, also after a lost battle.
    CurrencyChange GetBattleXP(const PlayerResult& player, const PlayerResult& opponent) const;
    /// Of an arena battle: the experience, then the trophies won or lost, never more than the player has.
    GameCurrencyRewards GetRewards(const PlayerResult& player, const PlayerResult& opponent,
                                   IBattleProgressService& battleProgress, int trophies) const;

private:
    BOOST_DESCRIBE_CLASS(BattleRewardConfig, (Engine::Asset), (ExperienceFactor, ArenaProgressConfig), (), ())
};

}
