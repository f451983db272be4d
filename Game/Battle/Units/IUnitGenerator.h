#pragma once

#include <memory>
#include <vector>

#include "Packages/Services/IService.h"

namespace Engine
{
class Place;
}

namespace Vardun
{

class BattleContext;
class Cell;
class ICellHolder;
class IPlayerSetup;
class IUnit;
class IUnitStack;
class ObstaclesSetup;

/// Brings units into a battle and takes them back. It owns them all.
class IUnitGenerator : public virtual Orlamet::IService
{
public:
    /// Where a unit of this side may appear now; may be empty.
    virtual std::vector<Cell*> GetPlayerSpawnCells(BattleContext& context, int playerNumber) = 0;
    /// Both armies, each in its order. Not yet in `BattleContext::Units`, not yet initialised.
    virtual std::vector<IUnit*> SpawnPlayerUnits(BattleContext& context) = 0;
    /// None when it does not fit there.
    virtual IUnit* SpawnUnit(BattleContext& context, int playerNumber, std::shared_ptr<IUnitStack> stack,
                             Cell& cell) = 0;
    /// The unit may be used again for another stack, but not before the next battle is prepared.
    virtual void DestroyUnit(IUnit& unit) = 0;
};

/// Puts obstacles on the battlefield and takes them away.
class IObstacleGenerator : public virtual Orlamet::IService
{
public:
    virtual void SpawnObstacles(BattleContext& context, const ObstaclesSetup& setup) = 0;
    virtual void DestroyObstacles(BattleContext& context) = 0;
};

struct UnitCreatedEventArgs
{
    Engine::Place* unit = nullptr;
};

}
