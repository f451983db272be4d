/*
 * Declares the points rules for deeds of play, each as a context, a settings class and a
 * calculator. The settings hold editable lists or numbers, and GetCalculator turns them into a
 * calculator that answers GetPoints for one context at a time. Most calculators copy their list
 * into a PointsTable, which finds an entry by key and refuses duplicates. Those for arena fights
 * and map objects also refer back to their settings, which ties their lifetime to them.
 */
#pragma once

// What fights, chests, currencies, dungeons and the things on maps are worth.

#include <optional>
#include <vector>

#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Map/Dungeons/DungeonClass.h"
#include "Game/Map/MapMessages.h"
#include "Game/Progress/Challenges/Points/ChallengePointsSettings.h"
#include "Game/Progress/Challenges/Points/PointsTable.h"

namespace Vardun
{

// Only pointers to these two appear below, so the full types are needed just where a chest's type
// is read.
class RewardChest;
class RewardChestType;

// A battle in the arena.

struct ArenaFightChallengePointsContext : IChallengePointsContext
{
    bool Win = false;
    int Arena = 0;
};

class ArenaFightChallengePointsSettings final : public ChallengePointsSettings<ArenaFightChallengePointsContext>
{
public:
    int WinPoints = 0;
    int LosePoints = 0;

    // The caller owns the returned calculator, but it refers to this object and must not outlive
    // it.
    PointCalculatorOf<ArenaFightChallengePointsContext> GetCalculator() const override;

private:
    // The lists stand for bases, public, protected and private members. Both numbers are public,
    // so they belong in the second one.
    BOOST_DESCRIBE_CLASS(ArenaFightChallengePointsSettings, (ChallengePointsSettings<ArenaFightChallengePointsContext>),
                         (WinPoints, LosePoints), (), ())
};

class ArenaFightChallengePointCalculator final : public ChallengePointCalculator<ArenaFightChallengePointsContext>
{
public:
    explicit ArenaFightChallengePointCalculator(const ArenaFightChallengePointsSettings& settings)
        : m_Settings(settings)
    {
    }

    int GetPoints(const ArenaFightChallengePointsContext& fight) const override;

private:
    // Read again on each GetPoints, so a change to WinPoints or LosePoints shows at once in
    // calculators that exist already.
    const ArenaFightChallengePointsSettings& m_Settings;
};

// A chest.

struct ChestChallengePointsContext : IChallengePointsContext
{
    // Borrowed, and must be set before GetPoints, which reads the chest's type through it.
    const RewardChest* Chest = nullptr;
};

struct ChestTypePoints
{
    // Serves as the key of the table, so two entries with the same pointer make the building of
    // the calculator throw.
    const RewardChestType* Type = nullptr;
    int Points = 0;

    BOOST_DESCRIBE_CLASS(ChestTypePoints, (), (Type, Points), (), ())
};

class ChestTypeChallengePointsSettings final : public ChallengePointsSettings<ChestChallengePointsContext>
{
public:
    std::vector<ChestTypePoints> TypePoints;

    PointCalculatorOf<ChestChallengePointsContext> GetCalculator() const override;

private:
    BOOST_DESCRIBE_CLASS(ChestTypeChallengePointsSettings, (ChallengePointsSettings<ChestChallengePointsContext>),
                         (TypePoints), (), ())
};

class ChestTypeChallengePointsCalculator final : public ChallengePointCalculator<ChestChallengePointsContext>
{
public:
    explicit ChestTypeChallengePointsCalculator(const ChestTypeChallengePointsSettings& settings);

    int GetPoints(const ChestChallengePointsContext& opened) const override;

private:
    // Keys are addresses: the type that a chest points to must be the very object that the
    // settings list.
    PointsTable<const RewardChestType*> m_Points;
};

// An amount of a currency, gained or spent.

struct CurrencyObtainedChallengePointsContext : IChallengePointsContext
{
    // Must be set before the context is used, because GetPoints asks it for its id.
    const GameCurrency* Currency = nullptr;
    // Multiplies the points for one unit, so 0 earns nothing and a negative count gives the
    // opposite sign.
    int Count = 0;
};

class CurrencyObtainedChallengePointSettings final
    : public ChallengePointsSettings<CurrencyObtainedChallengePointsContext>
{
public:
    std::vector<CurrencyChange> CurrencyPoints; // the points for one of each

    PointCalculatorOf<CurrencyObtainedChallengePointsContext> GetCalculator() const override;

private:
    BOOST_DESCRIBE_CLASS(CurrencyObtainedChallengePointSettings,
                         (ChallengePointsSettings<CurrencyObtainedChallengePointsContext>), (CurrencyPoints), (), ())
};

class CurrencyObtainedChallengePointCalculator final
    : public ChallengePointCalculator<CurrencyObtainedChallengePointsContext>
{
public:
    explicit CurrencyObtainedChallengePointCalculator(const CurrencyObtainedChallengePointSettings& settings);

    int GetPoints(const CurrencyObtainedChallengePointsContext& amount) const override;

private:
    // Maps a currency's id to the points for one unit. The amount is applied at lookup and not
    // stored here.
    PointsTable<int> m_CurrencySetup;
};

// A finished dungeon.

struct DungeonClassChallengePointsContext : IChallengePointsContext
{
    DungeonClass Class{};
};

struct DungeonClassPoints
{
    DungeonClass Class{};
    int Points = 0;

    BOOST_DESCRIBE_CLASS(DungeonClassPoints, (), (Class, Points), (), ())
};

class DungeonClassChallengePointsSettings final : public ChallengePointsSettings<DungeonClassChallengePointsContext>
{
public:
    // The order does not matter, since the entries go into a map. A class may be listed once.
    std::vector<DungeonClassPoints> ClassPoints;

    PointCalculatorOf<DungeonClassChallengePointsContext> GetCalculator() const override;

private:
    BOOST_DESCRIBE_CLASS(DungeonClassChallengePointsSettings,
                         (ChallengePointsSettings<DungeonClassChallengePointsContext>), (ClassPoints), (), ())
};

class DungeonClassChallengePointCalculator final : public ChallengePointCalculator<DungeonClassChallengePointsContext>
{
public:
    explicit DungeonClassChallengePointCalculator(const DungeonClassChallengePointsSettings& settings);

    int GetPoints(const DungeonClassChallengePointsContext& dungeon) const override;

private:
    // The table is a std::map, so the key type needs an ordering with <.
    PointsTable<DungeonClass> m_Setup;
};

// An object of a map that is used up.

struct MapInteractableTypePointsContext : IChallengePointsContext
{
    MapInetractableType ObjectType{};
    // Empty for an object without a building type, which is then valued by ObjectType alone.
    std::optional<InteractableBuildingType> BuildingType;
};

struct MapInetractableTypePoints
{
    MapInetractableType Type{};
    int Points = 0;

    BOOST_DESCRIBE_CLASS(MapInetractableTypePoints, (), (Type, Points), (), ())
};

struct MapInetractableBuldingTypePoints
{
    InteractableBuildingType Type{};
    int Points = 0;

    BOOST_DESCRIBE_CLASS(MapInetractableBuldingTypePoints, (), (Type, Points), (), ())
};

class MapInteractableTypePointsSettings final : public ChallengePointsSettings<MapInteractableTypePointsContext>
{
public:
    // Also the fallback for a building whose type has no entry in BuildingTypesOveride.
    std::vector<MapInetractableTypePoints> Types;
    std::vector<MapInetractableBuldingTypePoints> BuildingTypesOveride; // these hold over the above

    PointCalculatorOf<MapInteractableTypePointsContext> GetCalculator() const override;

private:
    BOOST_DESCRIBE_CLASS(MapInteractableTypePointsSettings, (ChallengePointsSettings<MapInteractableTypePointsContext>),
                         (Types, BuildingTypesOveride), (), ())
};

class MapInteractableTypeCalculator final : public ChallengePointCalculator<MapInteractableTypePointsContext>
{
public:
    explicit MapInteractableTypeCalculator(const MapInteractableTypePointsSettings& settings);

    // Returns a reference into the settings, not a copy, so it is valid only as long as they are.
    const MapInteractableTypePointsSettings& Settings() const { return m_Settings; }
    int GetPoints(const MapInteractableTypePointsContext& object) const override;

private:
    const MapInteractableTypePointsSettings& m_Settings;
    // Kept apart from m_BuildingPoints because the two have different key types. The same building
    // type may not be listed twice, but an object type and a building type can both match one
    // object.
    PointsTable<MapInetractableType> m_Points;
    PointsTable<InteractableBuildingType> m_BuildingPoints;
};

}
