/*
 * Declares the modules that earn from play, each with a filter fixed at construction and a
 * calculator for one sort of deed. The private handlers react while a run is on; the public
 * GetPoints methods answer the same pricing question at any time, with no message needed and
 * nothing earned. The lists can be read from outside but not changed, so what counts stays the
 * same from OnStart to OnFinish.
 */
#pragma once

// Points for fights, chests, currencies, dungeons and the things on maps.

#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Progress/Challenges/Kinds/ChallengeModule.h"
#include "Game/Progress/Challenges/Points/PlayPoints.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Vardun
{

class BattleResult;
class VardunRewardChest;

/// For every battle in the arena, won or lost.
class FightArenaChallengeModule final : public CalculatorChallengeModule<ArenaFightChallengePointsContext>
{
public:
    using CalculatorChallengeModule::CalculatorChallengeModule;

    void OnStart(const CurrentChallengeData& data) override;
    void OnFinish(const CurrentChallengeData& data) override;
    // Needs no Initialize, since it uses the calculator alone; the same holds for the other
    // GetPoints methods here.
    int GetPoints(bool win, int arena) const { return m_PointCalculator->GetPoints({.Win = win, .Arena = arena}); }

private:
    void OnBattleResulted(const BattleResult& result);
};

// Earns for opening a chest whose id is among its own, however the player came by it.
class OpenChestsChallengeModule final : public CalculatorChallengeModule<ChestChallengePointsContext>
{
public:
    OpenChestsChallengeModule(std::vector<const VardunRewardChest*> chests, Calculator calculator);

    void OnStart(const CurrentChallengeData& data) override;
    void OnFinish(const CurrentChallengeData& data) override;
    const std::vector<const VardunRewardChest*>& Chests() const { return m_Chests; }
    // Prices any chest, even one not in the list; the filter sits in OnChestOpened.
    int GetPoints(const RewardChest& chest) const { return m_PointCalculator->GetPoints({.Chest = &chest}); }

private:
    void OnChestOpened(const RewardChest& chest);

    // Pointers to chests that the module does not own.
    std::vector<const VardunRewardChest*> m_Chests;
};

/// For every gain of its currencies, whatever it comes from; or for every loss.
class CurrencyObtainedChallengeModule final : public CalculatorChallengeModule<CurrencyObtainedChallengePointsContext>
{
public:
    // The direction is set once for all the currencies: a run that should count gains of one and
    // losses of another needs two modules.
    CurrencyObtainedChallengeModule(std::vector<const GameCurrency*> currencies, bool forSpending,
                                    Calculator calculator);

    void OnStart(const CurrentChallengeData& data) override;
    void OnFinish(const CurrentChallengeData& data) override;
    const std::vector<const GameCurrency*>& Currencies() const { return m_Currencies; }
    // Expects the size of the change as a positive number, which is what OnBalanceChanged passes
    // for gains and losses alike.
    int GetPoints(const GameCurrency& currency, int change) const;

private:
    // Takes the base type of a currency, as that is what the event sends; the body casts it back.
    void OnBalanceChanged(const Orlamet::ValueStateScriptableObject<int>& currency,
                          const Orlamet::ValueChange<int>& balance);

    // Must stay as it is during a run, or OnFinish would miss a currency that OnStart had
    // subscribed to.
    std::vector<const GameCurrency*> m_Currencies;
    bool m_ForSpending;
};

// Goes by the class of the dungeon, so finishing the same dungeon again earns again.
class DungeonFinishedChallengeModule final : public CalculatorChallengeModule<DungeonClassChallengePointsContext>
{
public:
    DungeonFinishedChallengeModule(std::vector<DungeonClass> classes, Calculator calculator);

    void OnStart(const CurrentChallengeData& data) override;
    void OnFinish(const CurrentChallengeData& data) override;
    const std::vector<DungeonClass>& Classes() const { return m_Classes; }
    int GetPoints(DungeonClass dungeonClass) const { return m_PointCalculator->GetPoints({.Class = dungeonClass}); }

private:
    void OnDungeonFinished(int dungeonId, DungeonClass dungeonClass);

    // Empty means that no dungeon counts, not that all do.
    std::vector<DungeonClass> m_Classes;
};

/// For every object that the player uses up on one of its maps.
class PickMapInteractablesChallengeModule final : public CalculatorChallengeModule<MapInteractableTypePointsContext>
{
public:
    // Wants ids, not map settings; the challenge kinds convert their lists first.
    PickMapInteractablesChallengeModule(std::vector<int> mapIds, Orlamet::LocalizedTermId mapsName,
                                        Calculator calculator);

    void OnStart(const CurrentChallengeData& data) override;
    void OnFinish(const CurrentChallengeData& data) override;
    /// What the player calls them all.
    const Orlamet::LocalizedTermId& MapsName() const { return m_MapsName; }
    // Lends the calculator for reading, so its prices can be inspected; the reference must not be
    // kept beyond the module.
    const ChallengePointCalculator<MapInteractableTypePointsContext>& Calc() const { return *m_PointCalculator; }
    // Does not check the map, so it also prices objects of a kind that may not occur on the listed
    // maps.
    int GetPoints(MapInetractableType objectType, std::optional<InteractableBuildingType> buildingType) const;

private:
    void OnObjectExhausted(int mapId, int objectId, MapInetractableType objectType,
                           std::optional<InteractableBuildingType> buildingType);

    // Compared with the map id in each message about a used-up object.
    std::vector<int> m_MapIds;
    Orlamet::LocalizedTermId m_MapsName;
};

}
