#pragma once

#include "Game/Battle/Brains/BaseAiPlayerBrain.h"

namespace Vardun
{

/// The opponent of a first battle: it walks up to the player's units and never strikes.
class NonAttackingAiBrain final : public BaseAiPlayerBrain
{
public:
    explicit NonAttackingAiBrain(const IPowerCalculatorService* powerCalculator = nullptr, int playerNumber = 1)
        : BaseAiPlayerBrain(powerCalculator, playerNumber)
    {
    }

    Engine::Task<> PlayAsync(BattleContext& context, Engine::CancelToken token) override;
};

}
