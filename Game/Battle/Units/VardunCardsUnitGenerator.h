#pragma once

#include "Game/Battle/Units/IUnitGenerator.h"
#include "Game/Battle/Units/UnitSpawnPositionSelector.h"

namespace Vardun
{

class IBattleView;
class ObstaclesSetup;
class PlayerRanges;
class UnitAttackTypeFactory;
class UnitDefenseTypeFactory;
class VardunUnitBase;
struct MovementEventArgs;

/// What the generator works with.
struct UnitGeneratorSetup
{
    const Vardun::PlayerRanges* PlayerRanges = nullptr;
    const UnitAttackTypeFactory* AttackFactory = nullptr; // for units with cards
    const UnitDefenseTypeFactory* DefenseTypeFactory = nullptr;
    const UnitGeneratorSettings* UnitGenerationSettings = nullptr; // may be none: no formations
};

BOOST_DESCRIBE_STRUCT(UnitGeneratorSetup, (), (PlayerRanges, AttackFactory, DefenseTypeFactory, UnitGenerationSettings))

/// Puts armies and obstacles on the battlefield. Units are used again from battle to battle.
class VardunCardsUnitGenerator : public IUnitGenerator, public IObstacleGenerator
{
public:
    explicit VardunCardsUnitGenerator(const UnitGeneratorSetup& setup);
    ~VardunCardsUnitGenerator() override;

    std::vector<Cell*> GetPlayerSpawnCells(BattleContext& context, int playerNumber) override;
    std::vector<IUnit*> SpawnPlayerUnits(BattleContext& context) override;
    IUnit* SpawnUnit(BattleContext& context, int playerNumber, std::shared_ptr<IUnitStack> stack, Cell& cell) override;
    void DestroyUnit(IUnit& unit) override;

    void SpawnObstacles(BattleContext& context, const ObstaclesSetup& setup) override;
    void DestroyObstacles(BattleContext& context) override;

private:
    std::vector<Cell*> SpawnRange(const BattleContext& context, int playerNumber) const;
    void SpawnUnits(BattleContext& context, const IPlayerSetup& setup, std::vector<IUnit*>& units);
    /// Gives a unit its ways to attack, to defend and to move. False when its settings are broken.
    bool Equip(IUnit& unit) const;
    VardunUnitBase& TakeUnit();
    void UnitMoved(IUnit& unit, const MovementEventArgs& movement);

    UnitGeneratorSetup m_Setup;
    std::unique_ptr<UnitSpawnPositionSelector> m_PositionSelector;
    std::vector<std::unique_ptr<VardunUnitBase>> m_Units;
    std::vector<VardunUnitBase*> m_Free;
    IBattleView* m_View = nullptr;
    int m_UnitId = 1;
};

}
