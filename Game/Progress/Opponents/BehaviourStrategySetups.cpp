/*
 * Turns the strategies that designers write into the objects that play them, with a new one made
 * at each call.
 */
#include "Game/Progress/Opponents/BehaviourStrategySetups.h"

namespace Vardun
{

ENGINE_TYPE(BehaviourStrategySetup);
ENGINE_TYPE(CombatBehaviourStrategySetup);
ENGINE_TYPE(SpellTypeWeight);
ENGINE_TYPE(CastingBehaviourStrategySetup);

std::shared_ptr<IBehaviourStrategy> CombatBehaviourStrategySetup::GetStrategy() const
{
    return std::make_shared<FightWaitFlightStrategy>(WaitChance);
}

std::shared_ptr<IBehaviourStrategy> CastingBehaviourStrategySetup::GetStrategy() const
{
    std::vector<SpellTypeSelector> selectors;
    // One selector is made per row, in order, so two rows of the same type stay two selectors with
    // their own weights.
    for (const auto& [type, weight] : SpellWeights)
        selectors.push_back({std::make_shared<SpellTypeSpellSelector>(std::vector{type}), weight});
    return std::make_shared<WeightedCastingStrategy>(std::move(selectors));
}

}
