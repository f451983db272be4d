#pragma once

#include "Game/Battle/Units/Defenses/BasicDefense.h"

namespace Vardun
{

class HeroSpell;

/// Some spells, or all, cannot touch the unit.
class SpellImunityDefense : public AbilityTriggeringDefense
{
public:
    std::vector<const HeroSpell*> ImuneSpells; // none: all

    bool IsAbility() const override { return true; }
    /// With "{0}" for the names of the spells.
    std::string GetDescription() const override;
    float GetMagicResistance(const ISpell& spell) const override;
    void ShowMagicResistance(BattleContext& context, IUnit& myself, const ISpell& spell) const override;

protected:
    /// Percent, against those spells.
    virtual float GetResistance() const { return 100.0f; }
    std::string SpellNames() const;

private:
    bool IsAgainst(const ISpell& spell) const;

    BOOST_DESCRIBE_CLASS(SpellImunityDefense, (AbilityTriggeringDefense), (ImuneSpells), (), ())
};

/// Some spells, or all, harm the unit less.
class SpellResistanceDefense final : public SpellImunityDefense
{
public:
    float Resistance = 0.0f; // percent

    void SetAsAbility(const UnitAbilityStats* abilityValues) override;
    /// The text is filled twice: "{0}" is the names of the spells, "{{0}}" the percentage.
    std::string GetDescription() const override;

protected:
    float GetResistance() const override { return Resistance; }

private:
    BOOST_DESCRIBE_CLASS(SpellResistanceDefense, (SpellImunityDefense), (Resistance), (), ())
};

}
