/*
 * Describes the maps that events are played on and the objects that stand on them, chosen by the
 * power of the player's army. A game mode definition points to a MapModeSetting, which names the
 * map and the path of the ranged objects. From these, GetPowerDefinition makes a copy whose
 * battles are fitted to the given power. The definitions also create the game modes, and the modes
 * keep a reference to them, so a definition must outlive its games.
 */
#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/Settings/MapSettings.h"
#include "Game/Progress/Events/Modes/RangedSettings.h"
#include "Game/Progress/Events/TimedEventGameModeDefinition.h"

namespace Vardun
{

struct MapInteractablesRangeSettings : RangeBasedSettings<MapInteractablesSettings>
{
    BOOST_DESCRIBE_CLASS(MapInteractablesRangeSettings, (RangeBasedSettings), (), (), ())
};

class MapInteractablesRangedSettings final
    : public RangedBaseSettingsCollection<MapInteractablesSettings, MapInteractablesRangeSettings>
{
public:
    // Multiplies a battle's power after the army's surplus was added. For a range from 100 to 200,
    // a written power of 50, a score of 130 and a modifier of 1.5, the battle gets (130 - 100 +
    // 50) * 1.5 = 120.
    float BattlePowerModifier = 1.0f;

private:
    std::vector<float*> PowersOf(MapInteractablesSettings& objects) const override;
    float PowerModifier() const override { return BattlePowerModifier; }

    BOOST_DESCRIBE_CLASS(MapInteractablesRangedSettings, (RangedBaseSettingsCollection), (BattlePowerModifier), (), ())
};

/// The map of an event, and what stands on it for armies of every strength.
class MapModeSetting final : public Engine::Asset
{
public:
    // Must be set, as Environment() reads through it without asking.
    const MapSettings* EvenMap = nullptr;
    const MapInteractablesSettings* SettingsTemplate = nullptr; // for designers; the game does not read it

    /// Read on first use.
    const MapInteractablesRangedSettings& PowerRangeDefinitions() const;
    // Each call makes a new copy, so the caller may change it without touching the shared settings
    // or another game's objects.
    std::shared_ptr<MapInteractablesSettings> GetPowerDefinition(float playerArmyPower) const
    {
        return PowerRangeDefinitions().GetSettings(playerArmyPower);
    }
    const BattleEnvironmentSetup& Environment() const { return *EvenMap->BattleEnvironment; }

private:
    // A path and not a pointer, so that the ranges are loaded only when PowerRangeDefinitions() is
    // called.
    std::string m_PowerRangeDefinitions; // their path

    BOOST_DESCRIBE_CLASS(MapModeSetting, (Engine::Asset), (EvenMap, SettingsTemplate), (), (m_PowerRangeDefinitions))
};

class MapGameModeDefinition final : public BattleGameModeDefinition
{
public:
    std::string EventMapVisualPrefab; // the path of its template
    // The type is written with its namespace because the member has the same name and hides it
    // inside this class. It must be set before GetEventGame(), since the game mode reads through
    // it when it is made.
    const Vardun::MapModeSetting* MapModeSetting = nullptr;

    std::unique_ptr<IEventGame> GetEventGame() const override;
    const BattleEnvironmentSetup& Environment() const override { return MapModeSetting->Environment(); }
    std::vector<std::shared_ptr<const ICombatModification>> BattleModifications() const override;

private:
    BOOST_DESCRIBE_CLASS(MapGameModeDefinition, (BattleGameModeDefinition), (EventMapVisualPrefab, MapModeSetting), (),
                         ())
};

class RefreshingMapGameModeDefinition final : public BattleGameModeDefinition
{
public:
    std::string VisualPrefab; // the path of its template
    // Also the number of intervals that the game mode reports; CheckFields refuses anything below
    // 1.
    int RefreshIntervalsCount = 1;
    const MapModeSetting* MapSetting = nullptr;
    // Handed to the map on the first entry of an interval whose refresh is due; later entries in
    // that interval leave them as they are.
    std::vector<int> RefreshingInteractableIds; // these come back with each interval

    std::unique_ptr<IEventGame> GetEventGame() const override;
    const BattleEnvironmentSetup& Environment() const override { return MapSetting->Environment(); }
    std::vector<std::shared_ptr<const ICombatModification>> BattleModifications() const override;

    void CheckFields() override;

private:
    BOOST_DESCRIBE_CLASS(RefreshingMapGameModeDefinition, (BattleGameModeDefinition),
                         (VisualPrefab, RefreshIntervalsCount, MapSetting, RefreshingInteractableIds), (), ())
};

/// An object on the map of an event is used up; false while the event does not run.
class MapModeObjectExhaustedConditionDefinition final : public ConditionDefinition
{
public:
    std::shared_ptr<Orlamet::Condition> GetCondition() const override;

private:
    // Must be set, or GetCondition() throws. Only maps that are played once can be named here, not
    // those that are refreshed.
    const MapGameModeDefinition* m_Map = nullptr;
    int m_ObjectId = 0;

    BOOST_DESCRIBE_CLASS(MapModeObjectExhaustedConditionDefinition, (ConditionDefinition), (), (), (m_Map, m_ObjectId))
};

}
