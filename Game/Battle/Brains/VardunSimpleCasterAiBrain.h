#pragma once

#include "Game/Battle/Brains/VardunSimpleAiPlayerBrain.h"

namespace Vardun
{

/// The simple brain, with a hero who now and then casts any spell first.
class VardunSimpleCasterAiBrain final : public VardunSimpleAiPlayerBrain
{
public:
    using VardunSimpleAiPlayerBrain::VardunSimpleAiPlayerBrain;

    float CastChance = 0.2f; // each time a unit plays, until the hero has cast in this turn

    Engine::Task<> PlayAsync(BattleContext& context, Engine::CancelToken token) override;

private:
    Engine::Task<> CastSpellAsync(BattleContext& context, Engine::CancelToken token);
};

}
