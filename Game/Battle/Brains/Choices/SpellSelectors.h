/*
 * Declares how a computer player chooses a spell: first list the possible ones, then select from
 * that list. The random selector fixes both steps, and the classes below it only decide through
 * IsMeant which spells belong. Selectors hold no state of the battle, so one object can serve both
 * a condition and the action that follows it.
 */
#pragma once

#include <functional>

#include "Game/Battle/Spells/ISpell.h"

namespace Vardun
{

class DynamicHeroSpell;

/// Picks a spell of the hero whose unit plays now. It changes nothing.
class ISpellSelector
{
public:
    using Filter = std::function<bool(const DynamicHeroSpell&)>;
    using Spells = std::vector<const DynamicHeroSpell*>;

    virtual ~ISpellSelector() = default;
    /// Only those that the hero can pay, in the order of the book.
    virtual Spells GetPossibleSpells(const BattleContext& context, const Filter& targetsFilter = {}) const = 0;
    /// None from none.
    virtual const DynamicHeroSpell* SelectSpell(const Spells& spells, BattleContext& context) const = 0;

private:
    BOOST_DESCRIBE_CLASS(ISpellSelector, (), (), (), ())
};

class RandomSpellSelector : public ISpellSelector
{
public:
    // Final, so that a derived selector cannot drop the check of mana; it changes IsMeant instead.
    Spells GetPossibleSpells(const BattleContext& context, const Filter& targetsFilter = {}) const final;
    // It picks from the list as given and does not check mana or type again, so pass it what
    // GetPossibleSpells returned.
    const DynamicHeroSpell* SelectSpell(const Spells& spells, BattleContext& context) const final;

protected:
    // Asked for each spell that the hero can pay; here everything passes.
    virtual bool IsMeant(const ISpell& spell) const { return true; }

private:
    BOOST_DESCRIBE_CLASS(RandomSpellSelector, (ISpellSelector), (), (), ())
};

/// Any of some types.
class SpellTypeSpellSelector : public RandomSpellSelector
{
public:
    // With no types, no spell is meant, which is the opposite of the base class.
    explicit SpellTypeSpellSelector(std::vector<SpellType> types = {}) : m_Types(std::move(types)) {}

protected:
    bool IsMeant(const ISpell& spell) const override;

private:
    // Order and duplicates do not matter, since it is only searched for a match.
    std::vector<SpellType> m_Types;

    // The private list is named here so that code working from the Boost.Describe data can find
    // it.
    BOOST_DESCRIBE_CLASS(SpellTypeSpellSelector, (RandomSpellSelector), (), (), (m_Types))
};

class AttackSpellSelector final : public SpellTypeSpellSelector
{
public:
    AttackSpellSelector() : SpellTypeSpellSelector({SpellType::Attack}) {}

private:
    BOOST_DESCRIBE_CLASS(AttackSpellSelector, (SpellTypeSpellSelector), (), (), ())
};

class HealSpellSelector final : public SpellTypeSpellSelector
{
public:
    HealSpellSelector() : SpellTypeSpellSelector({SpellType::Heal}) {}

private:
    BOOST_DESCRIBE_CLASS(HealSpellSelector, (SpellTypeSpellSelector), (), (), ())
};

class BuffSpellSelector final : public SpellTypeSpellSelector
{
public:
    BuffSpellSelector() : SpellTypeSpellSelector({SpellType::Buff}) {}

private:
    BOOST_DESCRIBE_CLASS(BuffSpellSelector, (SpellTypeSpellSelector), (), (), ())
};

class DebuffSpellSelector final : public SpellTypeSpellSelector
{
public:
    DebuffSpellSelector() : SpellTypeSpellSelector({SpellType::Debuff}) {}

private:
    BOOST_DESCRIBE_CLASS(DebuffSpellSelector, (SpellTypeSpellSelector), (), (), ())
};

/// Despite its name: buffs and debuffs for a single unit.
class MassSpellSelector final : public SpellTypeSpellSelector
{
public:
    // Both types pass the base check; the override below then narrows them further.
    MassSpellSelector() : SpellTypeSpellSelector({SpellType::Debuff, SpellType::Buff}) {}

private:
    bool IsMeant(const ISpell& spell) const override;

    BOOST_DESCRIBE_CLASS(MassSpellSelector, (SpellTypeSpellSelector), (), (), ())
};

}
