#pragma once

#include <functional>

#include "Packages/Commands/Condition.h"

namespace Vardun
{

class CardUnitStack;
class CardsPlayerHero;
class DynamicHeroSpell;
class IPlayerArmy;
class IPlayerSpellBook;
class IPlayerVardun;
struct ArmyStackCard;

/// Asks a question of the caller's about something that the player has: his hero, a stack, a spell.
template <class T>
class PlayerPredicateCondition : public Orlamet::Condition
{
public:
    explicit PlayerPredicateCondition(std::function<bool(const T&)> predicate) : m_Predicate(std::move(predicate)) {}

    void SetContexts(Orlamet::ILocator& locator) override;

protected:
    std::function<bool(const T&)> m_Predicate;
    IPlayerVardun* m_Heroes = nullptr;
    IPlayerArmy* m_Army = nullptr;
    IPlayerSpellBook* m_SpellBook = nullptr;
};

/// It holds for the chosen hero.
class PlayerHeroPredicateCondition final : public PlayerPredicateCondition<CardsPlayerHero>
{
public:
    using PlayerPredicateCondition::PlayerPredicateCondition;
    bool IsTrue() override;
};

/// It holds for a stack that the chosen hero leads.
class HaveUnitInCurrentHeroArmyPredicateCondition final : public PlayerPredicateCondition<CardUnitStack>
{
public:
    using PlayerPredicateCondition::PlayerPredicateCondition;
    bool IsTrue() override;
};

/// It holds for a stack that he does not lead.
class HaveFreeUnitPredicateCondition : public PlayerPredicateCondition<CardUnitStack>
{
public:
    using PlayerPredicateCondition::PlayerPredicateCondition;
    bool IsTrue() override;
};

/// The same, and he has a slot for it.
class HaveFreeUnitAndSlotPredicateCondition final : public HaveFreeUnitPredicateCondition
{
public:
    using HaveFreeUnitPredicateCondition::HaveFreeUnitPredicateCondition;
    bool IsTrue() override;
};

/// It holds for a spell that he has the mana for.
class HaveCastableSpellPredicateCondition final : public PlayerPredicateCondition<DynamicHeroSpell>
{
public:
    using PlayerPredicateCondition::PlayerPredicateCondition;
    bool IsTrue() override;
};

/// It holds for any unit of the player's.
class HaveUnitPredicateCondition : public PlayerPredicateCondition<ArmyStackCard>
{
public:
    using PlayerPredicateCondition::PlayerPredicateCondition;
    bool IsTrue() override;
};

/// The player has the copies and the price for a unit's next level.
class HaveUnitToUpgrade final : public HaveUnitPredicateCondition
{
public:
    HaveUnitToUpgrade();
};

}
