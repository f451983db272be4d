#pragma once

#include <functional>

#include "Game/Battle/Spells/ISpell.h"

namespace Vardun
{

/// Chooses the unit at which the computer, or an ability, aims a spell. It changes nothing.
class ISpellTargetSelector
{
public:
    using Filter = std::function<bool(const IUnit&)>;

    virtual ~ISpellTargetSelector() = default;
    /// Those who are worth it when this side casts, in the battle's order.
    virtual std::vector<SpellTarget> GetTargets(BattleContext& context, const ITargetedSpell& spell, int playerNumber,
                                                const Filter& filter = {}) const = 0;
    /// The first of the best; none of none.
    virtual std::optional<SpellTarget> SelectTarget(const std::vector<SpellTarget>& targets, BattleContext& context,
                                                    const ITargetedSpell& spell) const = 0;

private:
    BOOST_DESCRIBE_CLASS(ISpellTargetSelector, (), (), (), ())
};

/// The strongest stack that does not yet carry what the spell leaves. It asks the battle's power calculator; in a
/// battle without a game around it, a stack's health stands for its power.
class MostPowerfullUnitSpellTargetSelector final : public ISpellTargetSelector
{
public:
    std::vector<SpellTarget> GetTargets(BattleContext& context, const ITargetedSpell& spell, int playerNumber,
                                        const Filter& filter = {}) const override;
    std::optional<SpellTarget> SelectTarget(const std::vector<SpellTarget>& targets, BattleContext& context,
                                            const ITargetedSpell& spell) const override;

private:
    BOOST_DESCRIBE_CLASS(MostPowerfullUnitSpellTargetSelector, (ISpellTargetSelector), (), (), ())
};

/// The stack that has lost most health, its fallen included.
class MostWoundedUnitSpellSelector final : public ISpellTargetSelector
{
public:
    std::vector<SpellTarget> GetTargets(BattleContext& context, const ITargetedSpell& spell, int playerNumber,
                                        const Filter& filter = {}) const override;
    std::optional<SpellTarget> SelectTarget(const std::vector<SpellTarget>& targets, BattleContext& context,
                                            const ITargetedSpell& spell) const override;

private:
    BOOST_DESCRIBE_CLASS(MostWoundedUnitSpellSelector, (ISpellTargetSelector), (), (), ())
};

/// Heals the most wounded and aims all else at the strongest; what changes movement is not wasted on shooters.
class SpellTypeSpellTargetSelector final : public ISpellTargetSelector
{
public:
    std::vector<SpellTarget> GetTargets(BattleContext& context, const ITargetedSpell& spell, int playerNumber,
                                        const Filter& filter = {}) const override;
    std::optional<SpellTarget> SelectTarget(const std::vector<SpellTarget>& targets, BattleContext& context,
                                            const ITargetedSpell& spell) const override;

private:
    const ISpellTargetSelector& SelectorFor(const ITargetedSpell& spell) const;

    MostWoundedUnitSpellSelector m_MostWoundedSelector;
    MostPowerfullUnitSpellTargetSelector m_MostPowerfullSpellSelector;

    BOOST_DESCRIBE_CLASS(SpellTypeSpellTargetSelector, (ISpellTargetSelector), (), (), ())
};

}
