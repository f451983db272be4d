#pragma once

#include <memory>
#include <vector>

#include "Engine/Objects/Ref.h"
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
class HeroSpell;
class IUnit;

enum class SpellType
{
    Attack,
    Buff,
    Heal,
    Debuff
};

BOOST_DESCRIBE_ENUM(SpellType, Attack, Buff, Heal, Debuff)

/// A unit as a spell sees it.
struct SpellTarget
{
    IUnit* Target = nullptr;
    bool CanBeTragetted = false;
    float Resistance = 0.0f; // percent

    /// From a resistance of 100 on, the unit cannot be chosen.
    static SpellTarget Of(IUnit& unit, float resistance) { return {&unit, resistance < 100.0f, resistance}; }

    /// Of the same unit, whatever they resist.
    friend bool operator==(const SpellTarget& a, const SpellTarget& b) { return a.Target == b.Target; }
    std::string ToString() const;
};

/// Who casts, how strongly and from where: all that a spell needs which finds its targets by itself.
struct SpellContext
{
    SpellContext(Vardun::BattleContext& battleContext, int castingPlayer, const SpellCardStats& spellStats,
                 Engine::SceneObject* spellOrigin);
    SpellContext(const SpellContext& other);
    virtual ~SpellContext();

    Vardun::BattleContext& BattleContext;
    int CastingPlayer;
    SpellCardStats SpellStats;
    Engine::Ref<Engine::SceneObject> SpellOrigin; // none without a screen
};

/// The cast of an `ITargetedSpell`.
struct TargetedSpellContext final : SpellContext
{
    TargetedSpellContext(const SpellContext& cast, const SpellTarget& target) : SpellContext(cast), Target(target) {}

    SpellTarget Target;
};

/// The cast of an `IAreaSpell`.
struct AreaSpellContext final : SpellContext
{
    AreaSpellContext(const SpellContext& cast, Cell& target) : SpellContext(cast), Target(&target) {}

    Cell* Target; // the middle of the area
};

/// What a spell does. Most let the player choose: they are an `ITargetedSpell` or an `IAreaSpell`, too.
///     const SpellContext cast(context, player.PlayerNumber, spell.Stats(), context.SpellOrigin());
///     co_await spell.Spell->CastAsync(TargetedSpellContext(cast, target), token, false);
///     player.SpellCast(spell);
class ISpell
{
public:
    virtual ~ISpell() = default;

    /// That of its card.
    virtual int Id() const = 0;
    virtual const HeroSpell& Definition() const = 0;
    virtual Vardun::SpellType SpellType() const = 0;
    /// Over when the spell has done its work; a cancelled one ends quietly. The caller pays the mana. A silent cast is
    /// not seen to leave its caster or to arrive. The context is copied.
    virtual Engine::Task<> CastAsync(const SpellContext& castContext, Engine::CancelToken token, bool silent) const = 0;
};

/// Is cast on one unit.
class ITargetedSpell
{
public:
    virtual ~ITargetedSpell() = default;
    /// All whom it is meant for, also those who cannot be chosen.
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

/// A spell that leaves something on its target.
class ILastingSpellEffect
{
public:
    virtual ~ILastingSpellEffect() = default;
    /// The unit carries it now.
    virtual bool IsAffected(const IUnit& unit) const = 0;
};

}
