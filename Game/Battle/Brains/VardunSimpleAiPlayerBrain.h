#pragma once

#include "Game/Battle/Brains/BaseAiPlayerBrain.h"

namespace Vardun
{

/// Attacks whomever it can reach, at random; else it goes to where it could attack.
class VardunSimpleAiPlayerBrain : public BaseAiPlayerBrain
{
public:
    explicit VardunSimpleAiPlayerBrain(const IPowerCalculatorService* powerCalculator = nullptr, int playerNumber = 1)
        : BaseAiPlayerBrain(powerCalculator, playerNumber)
    {
    }

    Engine::Task<> PlayAsync(BattleContext& context, Engine::CancelToken token) override;

private:
    std::vector<IUnit*> GetEnemiesInRange(const BattleContext& context, const IUnit& unit) const;
    Engine::Task<> AttackRandomEnemy(BattleContext& context, IUnit& attacker, std::vector<IUnit*> enemies,
                                     Engine::CancelToken token);
};

}
