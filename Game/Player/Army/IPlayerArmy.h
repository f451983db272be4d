#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "Game/Battle/Units/Armies.h"
#include "Game/Cards/Units/VardunUnitCard.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class CardsPlayerHero;
class IUnitTemplateCondition;
class UnitHealingTimer;

/// The player's units: a stack for each unit card, as large as he has copies. Heroes and battles work on these very
/// stacks. The wounded come back with time, or for gold. Every change of a count is saved.
class IPlayerArmy : public virtual Orlamet::IService
{
public:
    using Stacks = std::vector<std::shared_ptr<CardUnitStack>>;

    /// Whether a hero leads them or not.
    virtual const UnitCardArmy& Army() const = 0;
    virtual std::vector<ArmyStackCard> GetCardArmy() const = 0;
    /// The same for those that a hero leads.
    virtual std::vector<ArmyStackCard> GetCardArmy(const UnitCardArmy& army) const = 0;

    /// Joins the stack of the same card, if there is one.
    virtual void AddStack(std::shared_ptr<CardUnitStack> stack) = 0;
    /// The card's stack takes its present form and level.
    virtual void ChangeVariant(const VardunUnitCard& card) = 0;
    /// The same, and grows with its copies: the new units are well.
    virtual void ChangeStack(const VardunUnitCard& card, int countChange) = 0;

    /// For nothing.
    virtual void HealUnit(CardUnitStack& stack, int healCount) = 0;
    virtual void HealArmy(const Stacks& stacks) = 0;
    /// For gold, wholly or not at all. The source names the screen.
    virtual bool TryToHealUnit(const std::shared_ptr<CardUnitStack>& stack, std::string_view source) = 0;
    virtual bool TryToHealArmy(const Stacks& stacks, std::string_view source) = 0;
    /// Gold for one unit, and for all that are missing.
    virtual float GetUnitHealingCost(const CardUnitStack& stack) const = 0;
    virtual int GetArmyHealCost(const Stacks& stacks) const = 0;

    /// None when the stack is not healing.
    virtual std::shared_ptr<UnitHealingTimer> GetUnitHealing(const CardUnitStack& stack) const = 0;
    /// The timer of the hero's stack that will be whole last, or none.
    virtual std::shared_ptr<UnitHealingTimer> GetLatestHealingUnit(const CardsPlayerHero& hero) const = 0;
    /// Nobody heals during a battle; afterwards its losses do, too.
    virtual void PauseHealing(const CardsPlayerHero& hero) = 0;
    virtual void ResumeHealing(const CardsPlayerHero& hero) = 0;

    /// The power of the strongest stacks that a hero has slots for, all of them whole.
    virtual float GetArmyScore() const = 0;
    /// The same without the stacks that a constraint bars.
    virtual float GetArmyScore(std::span<const IUnitTemplateCondition* const> constraints) const = 0;
};

}
