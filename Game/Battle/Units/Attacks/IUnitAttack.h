#pragma once

#include <memory>

#include <boost/describe/enum.hpp>

#include "Engine/Tasks/Task.h"
#include "Game/Battle/Grid/CellList.h"
#include "Game/Battle/Units/Attacks/AttackResult.h"

namespace Vardun
{

class BattleContext;

/// What a resistance may be against.
enum class DamageSource
{
    Melee,
    Ranged,
    Magic
};
BOOST_DESCRIBE_ENUM(DamageSource, Melee, Ranged, Magic)

/// Whom a unit can attack, from where, and how it does. Each unit has a copy of its own.
class IUnitAttack
{
public:
    virtual ~IUnitAttack() = default;

    /// The attacker must first stand on one of its attack positions.
    virtual bool NeedPositioning() const = 0;
    virtual const IDamageCalculator& DamageCalculator() const = 0;
    virtual bool Ranged() const = 0;

    virtual Engine::Task<> OnUnitEnteredBattle(BattleContext& context, IUnit& unit) = 0;
    virtual bool CanAttack(const BattleContext& context, const IUnit& myself) const = 0;
    virtual bool IsInAttackRange(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                 Cell& cell) const = 0;
    /// With both where they stand, or on these positions.
    virtual bool IsUnitReachableForAttack(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                          const CellSet& reachable) const = 0;
    virtual bool IsUnitReachableForAttack(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                          Cell& attackerPosition, Cell& defenderPosition,
                                          const CellSet& reachable) const = 0;
    /// With the target where it stands, or on another cell.
    virtual std::vector<Cell*> GetAttackPositions(const BattleContext& context, const IUnit& myself,
                                                  const IUnit& target, const CellSet& reachable,
                                                  Cell* targetPosition = nullptr) const = 0;
    virtual bool CanAttackTargetFrom(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                     Cell& fromCell) const = 0;
    virtual AttackPrewiev GetAttackPreview(BattleContext& context, IUnit& myself, IUnit& target) = 0;
    virtual Engine::Task<AttackResult> Attack(BattleContext& context, IUnit& myself, IUnit& target,
                                              Engine::CancelToken token) = 0;
    /// None when it was cancelled before the blow.
    virtual Engine::Task<std::optional<AttackResult>> CounterAttack(BattleContext& context, IUnit& myself,
                                                                    IUnit& target, Engine::CancelToken token) = 0;
    /// The unit has arrived.
    virtual void UnitMoved(BattleContext& context, IUnit& myself, const std::vector<Cell*>& path) = 0;
    virtual void SetEnabled(bool attackEnabled) = 0;
};

/// Something special about a unit that begins with its battle.
class IBattleUnitEffect
{
public:
    virtual ~IBattleUnitEffect() = default;
    virtual Engine::Task<> OnUnitEnteredBattle(BattleContext& context, IUnit& unit) { return {}; }
};

/// What an ability adds to a unit's attacks.
class IUnitAttackEffect : public IBattleUnitEffect
{
public:
    /// The new factor of the damage.
    virtual float AdjustDamageModificator(BattleContext& context, IUnit& myself, IUnit& target, float modificator,
                                          bool preview)
    {
        return modificator;
    }
    virtual Engine::Task<> BeforeAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                           IUnitAttack& attack, Engine::CancelToken token)
    {
        return {};
    }
    virtual Engine::Task<> AfterAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                          IUnitAttack& attack, Engine::CancelToken token)
    {
        return {};
    }
};

/// Attacks to which effects can be added.
class IHaveAttackEffects
{
public:
    virtual ~IHaveAttackEffects() = default;
    virtual std::vector<std::shared_ptr<IUnitAttackEffect>>& Effects() = 0;
};

}
