#pragma once

#include "Engine/Objects/Ref.h"
#include "Game/Battle/BattleContext.h"

namespace Vardun
{

class IUnitStack;
class UnitEffectPrefab;

/// Brings a stack into a running battle: summoned, raised or converted. It plays from the next turn on.
///     context.Action.ModifyBattleActions.push_back(
///         std::make_shared<SpawnUnitAction>(stack, result.GetDeathPosition(dead), 0)->WithEffect(effect));
class SpawnUnitAction final : public IModifyBattleAction, public std::enable_shared_from_this<SpawnUnitAction>
{
public:
    /// Without a cell, or when nothing fits there any more, it comes anywhere in the side's spawn area.
    SpawnUnitAction(std::shared_ptr<IUnitStack> newUnit, Cell* atPosition, int playerNumber);
    ~SpawnUnitAction() override;

    /// Is shown on the cell before the unit stands there.
    std::shared_ptr<SpawnUnitAction> WithEffect(Engine::Ref<UnitEffectPrefab> effect);

    Engine::Task<> Execute(BattleContext& context, IUnitGenerator* unitGenerator,
                           IObstacleGenerator* obstacleGenerator) override;

    /// Anywhere in the side's spawn area; none where the kind fits nowhere.
    static Cell* ChooseSpawnCell(BattleContext& context, IUnitGenerator& unitGenerator, int playerNumber,
                                 const IUnitTemplate& kind);

private:
    /// None where the unit fits nowhere.
    Cell* FindPosition(BattleContext& context, IUnitGenerator& unitGenerator) const;
    /// Looks for room in the same column: up to its end, then on from the same distance downwards.
    Cell* TryToAdjustSpawnLocation(const BattleContext& context) const;
    bool CheckSpawnCells(const BattleContext& context, Cell& cell) const;

    std::shared_ptr<IUnitStack> m_NewUnit;
    Cell* m_AtPosition;
    int m_PlayerNumber;
    Engine::Ref<UnitEffectPrefab> m_SpawnEffectPrefab;
};

}
