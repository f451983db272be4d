#pragma once

#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Progress/Events/Modes/EventBattles.h"
#include "Game/Progress/Events/Modes/RangedSettings.h"
#include "Game/Progress/Events/TimedEventGameModeDefinition.h"
#include "Game/Progress/Opponents/IOpponentGeneratorService.h"

namespace Vardun
{

struct IntervalSetup
{
    std::vector<OpponentGenerationSetup> BattlesSetup;
    std::vector<RankReachedRewards> IntervalRewards; // by the battles won in it
};
BOOST_DESCRIBE_STRUCT(IntervalSetup, (), (BattlesSetup, IntervalRewards))

/// The intervals for armies of one range. All ranges of an event have equally many intervals and battles.
class IntervalBattleSetup final : public Engine::Asset
{
public:
    std::vector<IntervalSetup> IntervalsSetup;
    std::vector<RankReachedRewards> Rewards; // by the intervals completed; only the best is given, at the end

    void CheckFields() override;

private:
    BOOST_DESCRIBE_CLASS(IntervalBattleSetup, (Engine::Asset), (IntervalsSetup, Rewards), (), ())
};

struct IntervalBattleRangeSettings : RangeBasedSettings<IntervalBattleSetup>
{
    BOOST_DESCRIBE_CLASS(IntervalBattleRangeSettings, (RangeBasedSettings), (), (), ())
};

class IntervalBattleRangedSetup final
    : public RangedBaseSettingsCollection<IntervalBattleSetup, IntervalBattleRangeSettings>
{
    std::vector<float*> PowersOf(IntervalBattleSetup& setup) const override;

    BOOST_DESCRIBE_CLASS(IntervalBattleRangedSetup, (RangedBaseSettingsCollection), (), (), ())
};

class IntervalBattleSettings final : public EventBattleSettings
{
public:
    const IntervalBattleRangedSetup* IntervalsSetup = nullptr;
    CurrencyChange IntervalUnlockCost; // of one battle out of its turn

private:
    BOOST_DESCRIBE_CLASS(IntervalBattleSettings, (EventBattleSettings), (IntervalsSetup, IntervalUnlockCost), (), ())
};

class IntervalBattleGameModeDefinition final : public BattleGameModeDefinition
{
public:
    std::string EventVisualPrefab; // the path of its template
    const IntervalBattleSettings* ModeSetup = nullptr;

    std::unique_ptr<IEventGame> GetEventGame() const override;
    const BattleEnvironmentSetup& Environment() const override { return *ModeSetup->EnvironmentTempalte; }
    std::vector<std::shared_ptr<const ICombatModification>> BattleModifications() const override
    {
        return ModeSetup->Modifications();
    }

private:
    BOOST_DESCRIBE_CLASS(IntervalBattleGameModeDefinition, (BattleGameModeDefinition), (EventVisualPrefab, ModeSetup),
                         (), ())
};

}
