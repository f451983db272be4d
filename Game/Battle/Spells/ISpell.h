#pragma once

#include <memory>
#include <vector>

#include "Engine/Tasks/Task.h"
#include "Game/Battle/Units/Attacks/AttackResult.h"
#include "Game/Cards/Spells/SpellCard.h"

namespace Engine
{
class SceneObject;
}

namespace Vardun
{

class BattleContext;
class Cell;
class IUnit;

enum class SpellType
{
    Attack,
    Buff,
    Heal,
    Debuff
};

BOOST_DESCRIBE_ENUM(SpellType, Attack, Buff, Heal, Debuff)

struct SpellTarget
{
    IUnit* Target = nullptr;
    bool CanBeTragetted = true;
    float Resistance = 0.0f; // percent
};

/// Who casts, how strongly and from where.
struct SpellContext
{
    BattleContext& Context;
    int PlayerNumber;
    const SpellCardStats& Stats;
    Engine::SceneObject* Origin; // none without a screen
    /// For targeted spells.
    SpellTarget Target;
    /// For area spells.
    Cell* TargetCell = nullptr;
};

/// What a spell does. Most let the player choose: they are an `ITargetedSpell` or an `IAreaSpell`, too.
class ISpell
{
public:
    virtual ~ISpell() = default;
    virtual Vardun::SpellType SpellType() const = 0;
    /// Over when the effect was applied. Costs no mana.
    virtual Engine::Task<> CastAsync(SpellContext context, Engine::CancelToken token, bool silent) const = 0;
};

/// Is cast on one unit.
class ITargetedSpell
{
public:
    virtual ~ITargetedSpell() = default;
    virtual std::vector<SpellTarget> GetAvailableTargets(BattleContext& context, int playerNumber) const = 0;
};

/// Is aimed at a cell.
class IAreaSpell
{
public:
    virtual ~IAreaSpell() = default;
    virtual std::vector<Cell*> GetAreaOfEffect(BattleContext& context, Cell& cell, int playerNumber,
                                               const SpellCardStats& stats) const = 0;
    virtual std::vector<SpellTarget> GetTargetsInArea(BattleContext& context, Cell& cell, int playerNumber,
                                                      const SpellCardStats& stats) const = 0;
};

/// A spell that can tell what it would do to a unit.
class ICanPreview
{
public:
    virtual ~ICanPreview() = default;
    virtual AttackPrewiev CalculatePreview(const SpellTarget& target, const SpellCardStats& stats) const = 0;
};

/// A spell as designers made it.
class HeroSpell : public Engine::Asset, public ISpell
{
public:
    const SpellCard* Card = nullptr;

private:
    BOOST_DESCRIBE_CLASS(HeroSpell, (Engine::Asset), (Card), (), ())
};

}
