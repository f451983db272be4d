/*
 * Registers the tower's setting types, refuses a tower that is too short, and makes the game that
 * plays one.
 */
#include "Game/Progress/Events/Modes/TowerBattleSettings.h"

#include "Game/Progress/Events/Modes/TowerBattleGameMode.h"

namespace Vardun
{

ENGINE_TYPE(TowerBattleSetup);
ENGINE_TYPE(TowerBattleRangeSettings);
ENGINE_TYPE(TowerBattleRangedSettings);
ENGINE_TYPE(TowerBattleSettings);
ENGINE_TYPE(TowerBattleGameModeDefinition);

void TowerBattleSetup::CheckFields()
{
    if (OponentsSetups.size() < 2)
        throw std::invalid_argument("A tower has at least two floors");
}

std::vector<float*> TowerBattleRangedSettings::PowersOf(TowerBattleSetup& tower) const
{
    // Addresses inside the tower's own elements: writing through them changes that tower, and they
    // hold only until OponentsSetups is resized.
    std::vector<float*> powers;
    for (OpponentGenerationSetup& opponent : tower.OponentsSetups)
        powers.push_back(&opponent.ArmyPower);
    return powers;
}

std::unique_ptr<IEventGame> TowerBattleGameModeDefinition::GetEventGame() const
{
    // The game keeps a reference to this definition, so the definition must outlive it.
    return std::make_unique<TowerBattleGameMode>(*this);
}

}
