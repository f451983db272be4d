/*
 * Describes the settings of a tower event, from the event's definition down to the single floors.
 * The definition points to the mode's settings, these to a collection of towers by army range, and
 * each tower lists its opponents and chests. The collection gives its base class the powers and
 * the modifier to work with, and the definition makes the game that plays the tower.
 */
#pragma once

#include "Game/Progress/Events/Modes/EventBattles.h"
#include "Game/Progress/Events/Modes/RangedSettings.h"
#include "Game/Progress/Events/TimedEventGameModeDefinition.h"
#include "Game/Progress/Opponents/IOpponentGeneratorService.h"

namespace Vardun
{

/// A tower for armies of one range.
class TowerBattleSetup final : public Engine::Asset
{
public:
    // The size is the number of floors, and CheckFields demands at least two.
    std::vector<OpponentGenerationSetup> OponentsSetups; // one a floor, from the ground up
    // Ranks count floors won, from 1: the game looks for its next chest at CurrentRank() + 1.
    std::vector<RankReachedRewards> Rewards;

    void CheckFields() override;

private:
    BOOST_DESCRIBE_CLASS(TowerBattleSetup, (Engine::Asset), (OponentsSetups, Rewards), (), ())
};

struct TowerBattleRangeSettings : RangeBasedSettings<TowerBattleSetup>
{
    BOOST_DESCRIBE_CLASS(TowerBattleRangeSettings, (RangeBasedSettings), (), (), ())
};

class TowerBattleRangedSettings final : public RangedBaseSettingsCollection<TowerBattleSetup, TowerBattleRangeSettings>
{
public:
    float BattlePowerModifier = 1.0f;

private:
    std::vector<float*> PowersOf(TowerBattleSetup& tower) const override;
    float PowerModifier() const override { return BattlePowerModifier; }

    BOOST_DESCRIBE_CLASS(TowerBattleRangedSettings, (RangedBaseSettingsCollection), (BattlePowerModifier), (), ())
};

class TowerBattleSettings final : public EventBattleSettings
{
public:
    const TowerBattleRangedSettings* BattleSetup = nullptr;

private:
    BOOST_DESCRIBE_CLASS(TowerBattleSettings, (EventBattleSettings), (BattleSetup), (), ())
};

class TowerBattleGameModeDefinition final : public BattleGameModeDefinition
{
public:
    std::string EventMapVisualPrefab; // the path of its template
    // Must be set before Environment or BattleModifications is called, as both go through it
    // without a test.
    const TowerBattleSettings* ModeSetup = nullptr;

    std::unique_ptr<IEventGame> GetEventGame() const override;
    const BattleEnvironmentSetup& Environment() const override { return *ModeSetup->EnvironmentTempalte; }
    std::vector<std::shared_ptr<const ICombatModification>> BattleModifications() const override
    {
        return ModeSetup->Modifications();
    }

private:
    BOOST_DESCRIBE_CLASS(TowerBattleGameModeDefinition, (BattleGameModeDefinition), (EventMapVisualPrefab, ModeSetup),
                         (), ())
};

}
