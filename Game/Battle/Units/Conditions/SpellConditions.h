/*
 * Declares the conditions that pick out spells: by one card, by a group of cards or by spell type.
 * Each is an asset that can test a spell and describe itself, and SpellConditions joins several of
 * them into one answer. The lists hold plain pointers, so the assets must outlive them.
 */
#pragma once

#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Battle/Units/Conditions/ConditionList.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Vardun
{

class ISpellCondition
{
public:
    virtual ~ISpellCondition() = default;
    virtual bool IsConditionMet(const DynamicHeroSpell& target) const = 0;
};

/// A rule that tells spells apart.
class SpellCondition : public Engine::Asset, public ISpellCondition
{
public:
    virtual std::string GetDescription() const = 0;
    /// It names exactly one spell.
    virtual bool SingleSpell() const { return false; }

private:
    BOOST_DESCRIBE_CLASS(SpellCondition, (Engine::Asset), (), (), ())
};

class SpecificSpellCondition : public SpellCondition
{
public:
    // Must be set before GetDescription, which follows it without a check.
    const SpellCard* Spell = nullptr;

    bool IsConditionMet(const DynamicHeroSpell& target) const override { return target.Card == Spell; }
    std::string GetDescription() const override { return Spell->Name(); }
    // Lets a list with this as its sole condition use the singular noun.
    bool SingleSpell() const override { return true; }

private:
    BOOST_DESCRIBE_CLASS(SpecificSpellCondition, (SpellCondition), (Spell), (), ())
};

class SpellGroupCondition : public SpellCondition
{
public:
    // Supplies the words for the whole group, as the cards themselves are not listed in the text.
    Orlamet::LocalizedTermId Description;

    bool IsConditionMet(const DynamicHeroSpell& target) const override;
    std::string GetDescription() const override { return Description.GetTranslation(); }
    const std::vector<const SpellCard*>& Spells() const { return m_Spells; }

private:
    std::vector<const SpellCard*> m_Spells;

    BOOST_DESCRIBE_CLASS(SpellGroupCondition, (SpellCondition), (Description), (), (m_Spells))
};

class SpellTypeCondition : public SpellCondition
{
public:
    Vardun::SpellType SpellType = Vardun::SpellType::Attack;

    bool IsConditionMet(const DynamicHeroSpell& target) const override
    {
        // Reads the type from the spell, not the card, so target.Spell must not be null.
        return target.Spell->SpellType() == SpellType;
    }
    std::string GetDescription() const override;

private:
    BOOST_DESCRIBE_CLASS(SpellTypeCondition, (SpellCondition), (SpellType), (), ())
};

/// Which spells a rule is about.
class SpellConditions : public ConditionList<SpellCondition>
{
public:
    // With no conditions the answer depends on the join: "and" accepts every spell, "or" none.
    bool IsConditionMet(const DynamicHeroSpell& target) const;
    std::string GetDescription() const;

private:
    BOOST_DESCRIBE_CLASS(SpellConditions, (ConditionList<SpellCondition>), (), (), ())
};

}
