/*
 * Refuses interval setups without battles, hands the powers of all opponents to the ranged
 * collection so that it can fit them to the player's army, and creates the game mode from its
 * definition.
 */
#include "Game/Progress/Events/Modes/IntervalBattleSettings.h"

#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Progress/Events/Modes/IntervalBattleGameMode.h"

namespace Vardun
{

ENGINE_TYPE(IntervalSetup);
ENGINE_TYPE(IntervalBattleSetup);
ENGINE_TYPE(IntervalBattleRangeSettings);
ENGINE_TYPE(IntervalBattleRangedSetup);
ENGINE_TYPE(IntervalBattleSettings);
ENGINE_TYPE(IntervalBattleGameModeDefinition);

void IntervalBattleSetup::CheckFields()
{
    const auto isEmpty = [](const IntervalSetup& interval) { return interval.BattlesSetup.empty(); };
    if (IntervalsSetup.empty() || std::ranges::any_of(IntervalsSetup, isEmpty))
        throw std::invalid_argument("Every interval needs a battle, and one interval there must be");
}

std::vector<float*> IntervalBattleRangedSetup::PowersOf(IntervalBattleSetup& setup) const
{
    // These point into the given setup itself, so the powers that GetSettings writes through them
    // land in its copy; they hold only while the battle lists are not resized.
    std::vector<float*> powers;
    for (IntervalSetup& interval : setup.IntervalsSetup)
        for (OpponentGenerationSetup& opponent : interval.BattlesSetup)
            powers.push_back(&opponent.ArmyPower);
    return powers;
}

std::unique_ptr<IEventGame> IntervalBattleGameModeDefinition::GetEventGame() const
{
    return std::make_unique<IntervalBattleGameMode>(*this);
}

}
